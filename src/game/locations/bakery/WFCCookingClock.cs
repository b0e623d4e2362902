/*
 * Turns the hand through one full circle in the time given to StartTimer, with a repeating tick,
 * until TweenComplete ends the ticking and rings. StopTimer halts only the hand and sets it
 * upright; the tick and the bell are ended by StopSounds, so breaking off a run takes both.
 */
namespace Wrenfold.Custom.Bakery;

/// <summary>A kitchen clock: its hand goes round once, ticking, and then it rings.</summary>
public sealed class WFCCookingClock : WFBehaviour
{
    public SceneObject? clockHand;
    public SoundClip? tickSound, ringSound;

    OwnedSound? _tickAC, _ringAC;

    protected override void Started()
    {
        _tickAC = new(this, tickSound);
        _ringAC = new(this, ringSound);
        // Wherever a save has caught it, it begins upright.
        Turn(0);
    }

    public void StartTimer(float time)
    {
        StopTimer();
        Glide.Value(this, 0, -360, Turn, time, Ease.InOutSine, TweenComplete);
        CallEvery(nameof(playTickSound), 1, 1);
    }

    void TweenComplete()
    {
        CancelCalls(nameof(playTickSound));
        // At -360 the hand already looks upright, so going back to 0 shows no jump.
        Turn(0);
        _tickAC?.Stop();
        _ringAC?.Play();
    }

    void playTickSound() => _tickAC?.Play();

    public void StopTimer()
    {
        Glide.Stop(this);
        Turn(0);
    }

    public void StopSounds()
    {
        _ringAC?.Stop();
        _tickAC?.Stop();
        CancelCalls(nameof(playTickSound));
    }

    void Turn(float angle)
    {
        if (clockHand.Live() is { } hand) hand.Transform.LocalAngles = new(0, 0, angle);
    }
}
