namespace Wrenfold.Custom;

/// <summary>Has several sounds. Each tap plays another one.</summary>
public sealed class WFCHomeClickSound : TapReaction
{
    public enum Style { sequence, random }

    public SoundClip[] sounds = [];
    public Style sequence;
    int next;

    protected override void Tapped(Vector2 position)
    {
        if (sounds.Length == 0) return;
        WFSoundManager.Instance?.Play(sounds[sequence == Style.random ? Chance.Int(0, sounds.Length) : next]);
        if (sequence == Style.sequence) next = (next + 1) % sounds.Length;
    }
}
