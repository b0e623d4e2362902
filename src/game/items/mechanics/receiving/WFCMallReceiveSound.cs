namespace Wrenfold.Custom;

/// <summary>Makes a sound now and then, as long as something is in a socket: a baby babbles in its pram.</summary>
public sealed class WFCMallReceiveSound : OccupiedSounds
{
    /// <summary>How near it is heard in full, and how far away it still is.</summary>
    public Vector2 distance;

    protected override void Place(WFAudioController played) => (played.Distance, played.MaxDistance) = (distance.X, distance.Y);
}
