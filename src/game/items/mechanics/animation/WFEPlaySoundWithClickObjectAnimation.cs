namespace Wrenfold.Extensions;

/// <summary>Music that goes with the frames beside it, from the touch that starts them until they come to an end.</summary>
public sealed class WFEPlaySoundWithClickObjectAnimation : WFInteractive
{
    public SoundClip? dancingSound;
    public bool isPlaying;
    OwnedSound? ac;
    WFEClickObjectAnimation? frames;

    protected override void Started()
    {
        if (dancingSound.Live() == null || !Fill(out frames))
        {
            Log.Info("contact me.", this);
            return;
        }
        ac = new(this, dancingSound, loop: true);
        FrameEnds.Hear(this, frames, last: Finish);
        frames.onResetAnim += Finish;
        AtEnd(() => frames.onResetAnim -= Finish);
        if (isPlaying) ac.Play();
    }

    protected override void OnPointerDown(object sender, Vector2 position) => Begin();

    protected override void OnTapped(object sender, Vector2 position) => Begin();

    void Begin()
    {
        if (isPlaying || ac == null) return;
        ac.Play();
        isPlaying = true;
    }

    /// <summary>A touch that stops the frames on their way is no end that they tell of.</summary>
    protected override void Frame()
    {
        if (isPlaying && frames.Live() is { isPlaying: false }) Finish(this);
    }

    void Finish(object sender)
    {
        isPlaying = false;
        ac?.Stop();
    }
}
