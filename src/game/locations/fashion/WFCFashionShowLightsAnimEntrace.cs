namespace Wrenfold.Custom;

/// <summary>The lamps at the entrance: a slow wave, a runner, darkness.</summary>
public sealed class WFCFashionShowLightsAnimEntrace() : LampString(0.5f, alternates: false);
