namespace Wrenfold.Custom;

/// <summary>Leads to balloons that rise and pop.</summary>
public sealed class WFCBalloonMinigameStartButton : CloseUpStart;
