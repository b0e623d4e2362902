namespace Wrenfold.Custom;

/// <summary>Makes a sound now and then, as long as something is in a socket: whoever sits in the bath splashes.</summary>
public sealed class WFCHomeReceiveSound : OccupiedSounds;
