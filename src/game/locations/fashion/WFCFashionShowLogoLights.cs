namespace Wrenfold.Custom;

/// <summary>The lamps of the show's sign: a wave, a runner, every other one, darkness.</summary>
public sealed class WFCFashionShowLogoLights() : LampString(0.1f, alternates: true);
