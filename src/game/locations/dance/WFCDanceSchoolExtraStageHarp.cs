namespace Wrenfold.Custom;

/// <summary>The moon with its strings: it needs no lamps.</summary>
public sealed class WFCDanceSchoolExtraStageHarp : WFCDanceSchoolExtraStage;
