/*
 * Plays Clip through a ClipRun of its own: Play starts the run, and Animators steps the
 * switched-on players, which moves it by game time until it is over or Stop is called.
 */
namespace Wrenfold.Engine;

/// <summary>Plays one clip on its object.</summary>
public class ClipPlayer : Behaviour
{
    public AnimationClip? Clip;
    public bool PlaysAtStart = true;
    public float Speed = 1;

    readonly ClipRun run;

    public ClipPlayer() => run = new(this);

    public bool IsPlaying { get; private set; }

    /// <summary>Plays from the beginning.</summary>
    public void Play()
    {
        run.Start(Clip.Live());
        IsPlaying = Clip.Live() != null;
    }

    public void Play(AnimationClip clip)
    {
        Clip = clip;
        Play();
    }

    /// <summary>Leaves everything as it stands.</summary>
    public void Stop() => IsPlaying = false;

    protected internal override void SwitchedOn() => Animators.Players.Join(this);

    protected internal override void SwitchedOff() => Animators.Players.Leave(this);

    protected internal override void Started()
    {
        // A clip that was already started by a Play before this call is not begun anew.
        if (PlaysAtStart && !IsPlaying) Play();
    }

    internal void Step()
    {
        if (!IsPlaying) return;
        run.Advance(Clock.FrameTime * Speed);
        // An event during Advance may have called Play; IsOver then speaks of the new run, which
        // plays on.
        if (run.IsOver) IsPlaying = false;
    }

    internal void Settle()
    {
        if (!IsPlaying) return;
        run.Settle();
        if (run.IsOver) IsPlaying = false;
    }
}
