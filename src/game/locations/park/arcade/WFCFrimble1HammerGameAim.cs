/*
 * Sends its object back and forth between two limits, each move starting the opposite one when it
 * arrives. StartMove begins the run, PauseMove freezes it so that Power can be read where it
 * stands, and StopMove lets it slide back to the lower end. The lights read isMovingUp as it
 * passes, so the flag is set before each move.
 */
namespace Wrenfold.Custom;

/// <summary>Runs up and down a scale. Where it stops, it says how strong a hit is.</summary>
public sealed class WFCFrimble1HammerGameAim : WFCFrimble1HammerGameIndicator
{
    const string Move = "move";

    public Transform? limit_lower, limit_upper;
    public float speed = 1;
    public Ease easetype = Ease.Linear;
    public SoundClip? aimLoopSound;

    /// <summary>Kept for saves.</summary>
    public string tweenName_Move = "", tweenName_Finish = "";
    WFAudioController? aimLoopSoundController;
    /// <summary>
    /// Measured once at start. With a length of 4 and the aim 3 from the lower end, Power is 0.75.
    /// While it is 0, Power is 0 too.
    /// </summary>
    float moveDistance;

    /// <summary>From 0 at the lower end to 1.</summary>
    public float Power => limit_lower.Live() is { } lower && moveDistance > 0 ? Vector3.Distance(Transform.Position, lower.Position) / moveDistance : 0;

    protected override void Started()
    {
        aimLoopSoundController = WFSoundManager.Instance?.AllocForCustomUse(aimLoopSound, lockController: true);
        if (aimLoopSoundController.Live() is { } sound) sound.Loop = true;
        UpdateMoveDistance();
        SaveCare.Of(this).Settle(Rest);
        Rest();
    }

    /// <summary>At the lower end, where every day begins.</summary>
    void Rest()
    {
        StopMove();
        // StopMove has just started a slide to the lower end under no name, so everything on the
        // object is stopped before the position is set.
        Tweens.Stop(Object);
        if (limit_lower.Live() is { } lower) Transform.Position = lower.Position;
    }

    void UpdateMoveDistance()
    {
        if (limit_lower.Live() is { } lower && limit_upper.Live() is { } upper) moveDistance = Vector3.Distance(lower.Position, upper.Position);
    }

    public void SetEnabled(bool on)
    {
        if (on) StartMove();
        else StopMove();
    }

    public void StartMove()
    {
        aimLoopSoundController.Live()?.Play();
        // A hit leaves the named move paused, so it is woken before the next run starts under the
        // same name.
        Tweens.Resume(Object);
        MoveUp();
    }

    public void MoveUp()
    {
        isMovingUp = true;
        MoveTo(limit_upper, Move, MoveDown);
    }

    public void MoveDown()
    {
        isMovingUp = false;
        MoveTo(limit_lower, Move, MoveUp);
    }

    void MoveTo(Transform? limit, string? name, Action? then)
    {
        if (limit.Live() is { } end) Tweens.MoveTo(Object, new() { Name = name, To = end.Position, Speed = speed, Ease = easetype, Owner = this, Then = then });
    }

    public void PauseMove()
    {
        aimLoopSoundController.Live()?.Stop();
        Tweens.Pause(Object, Move);
    }

    public void StopMove()
    {
        aimLoopSoundController.Live()?.Stop();
        isMovingUp = false;
        Tweens.Stop(Object, Move);
        // Without a follow-up the aim stays at the lower end, and without a name this slide is not
        // the one that PauseMove asks for.
        MoveTo(limit_lower, null, null);
    }
}
