namespace Wrenfold.Custom;

/// <summary>A switch that muffles all that sounds in some things: a lid over them, a door before them.</summary>
public sealed class WFCMallSoundBlock : WFBehaviour
{
    /// <summary>A muffled sound, and how loud it was.</summary>
    public sealed class Sound
    {
        public SoundSource audio;
        public float volume;

        public Sound(SoundSource audio, float volume, float multiplier)
        {
            (this.audio, this.volume) = (audio, volume);
            audio.Volume *= multiplier;
        }
    }

    public WFClickableObject? clickable;
    public RObject[] checkobjects = [];
    public float soundMultiplier = 0.25f;
    public bool isBlocked;
    [Unsaved] public List<Sound> sounds = [];

    readonly List<SoundSource> found = [];

    protected override void Started()
    {
        Touches.Hear(this, clickable, down: Toggle);
        SetSounds(isBlocked);
        // What is saved muffled would be muffled twice the next day, and never be as loud as before.
        SaveCare.Of(this).Settle(UnBlockSounds);
    }

    /// <summary>Many a thing makes its sound only when it is heard for the first time.</summary>
    protected override void Frame()
    {
        if (isBlocked) BlockSounds();
    }

    void Toggle(object sender, Vector2 position) => SetSounds(!isBlocked);

    public void SetSounds(bool value)
    {
        isBlocked = value;
        if (value) BlockSounds();
        else UnBlockSounds();
    }

    public void BlockSounds()
    {
        found.Clear();
        foreach (var thing in checkobjects) thing?.Target?.AllBelow(false, found);
        foreach (var source in found)
            if (!IsMuffled(source)) sounds.Add(new(source, source.Volume, soundMultiplier));
    }

    bool IsMuffled(SoundSource source)
    {
        foreach (var sound in sounds)
            if (sound.audio == source) return true;
        return false;
    }

    public void UnBlockSounds()
    {
        foreach (var sound in sounds)
            if (sound.audio.Live() is { } source) source.Volume = sound.volume;
        sounds.Clear();
    }
}
