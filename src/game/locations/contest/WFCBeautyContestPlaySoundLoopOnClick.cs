namespace Wrenfold.Custom.BeautyContest;

/// <summary>A tap starts a tune, and the notes that rise from it, until the next one.</summary>
public sealed class WFCBeautyContestPlaySoundLoopOnClick : WFBehaviour
{
    public SoundClip? sound;
    public float volume = 1, pitch = 1;
    public bool playOnAwake;

    protected override void Started()
    {
        var tune = new OwnedSound(this, sound, loop: true, volume: volume);
        tune.Controller?.Pitch = pitch;
        var notes = Object.FirstBelow<WFEInstantiateParticleSystem>();
        if (playOnAwake) Turn(true);
        Taps.Hear(this, Object.FirstBelow<WFClickableObject>(), () => Turn(!tune.Playing));

        void Turn(bool on)
        {
            tune.Set(on);
            notes.Live()?.Set(on);
        }
    }
}
