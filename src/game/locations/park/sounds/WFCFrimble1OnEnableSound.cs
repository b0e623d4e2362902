namespace Wrenfold.Custom;

/// <summary>Always the same sound when its object appears.</summary>
public sealed class WFCFrimble1OnEnableSound : EnableSound
{
    public SoundClip? sound;

    protected override SoundClip? Clip => sound;
}
