namespace Wrenfold.Custom;

/// <summary>One of several sounds when its object appears.</summary>
public sealed class WFCFrimble1OnEnableSounds : EnableSound
{
    public SoundClip[] sounds = [];

    protected override SoundClip? Clip => sounds.Length > 0 ? Chance.Pick(sounds) : null;
}
