namespace Wrenfold.Custom.BeautyContest;

/// <summary>A tap starts a tune that goes on until the next one.</summary>
public sealed class WFCBeautyContestPlaySoundLoopOnClick : WFBehaviour
{
    public SoundClip? sound;
    public float volume = 1, pitch = 1;
    public bool playOnAwake;

    protected override void Started()
    {
        var tune = new OwnedSound(this, sound, loop: true, volume: volume);
        tune.Controller?.Pitch = pitch;
        if (playOnAwake) tune.Play();
        Taps.Hear(this, Object.FirstBelow<WFClickableObject>(), () => tune.Set(!tune.Playing));
    }
}
