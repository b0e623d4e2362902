/*
 * Walks one layer through its states and plays the current state's clip on a ClipRun.
 * AnimatorComponent calls Restart first, then Step; each Step takes at most one open link, tells
 * the StateStep components, then moves the clip on. Layers share the component's values, so a
 * trigger used here is already off for the layers stepped after it.
 */
namespace Wrenfold.Engine;

/// <summary>One layer of an animator at work.</summary>
sealed class AnimatorPlayer(AnimatorComponent animator, AnimatorLayer layer)
{
    readonly ClipRun run = new(animator);
    readonly StateStep[] steps = [.. animator.Object.All<StateStep>()];
    AnimatorState? current;

    /// <summary>The state whose steps were told that it has begun.</summary>
    AnimatorState? told;
    bool isNew;

    internal AnimatorLayer Layer => layer;
    internal AnimationClip? Clip => run.Clip;

    internal AnimatorStatus Status => current == null ? new("", 0, 0) : new(current.Name, run.Length / Math.Max(Math.Abs(current.Speed), 1e-6f), run.Cycles);

    internal AnimatorState? StateOf(string name)
    {
        var plain = name.StartsWith(layer.Name, StringComparison.Ordinal) && name.Length > layer.Name.Length && name[layer.Name.Length] == '.'
            ? name.AsSpan(layer.Name.Length + 1) : name;
        foreach (var state in layer.States)
            if (plain.SequenceEqual(state.Name)) return state;
        return null;
    }

    internal void Restart()
    {
        if (layer.States.Length > 0) Enter(layer.States[0], 0);
    }

    internal void Play(AnimatorState state, float? from)
    {
        // Without a share, a state that still runs is left alone; a looping clip is never over, so
        // here only a given share restarts it.
        if (from == null && state == current && !run.IsOver) return;
        Enter(state, from ?? 0);
    }

    internal void Step(float seconds)
    {
        if (current == null) return;
        if (Way() is { } link && StateOf(link.To) is { } next)
        {
            animator.Use(link);
            Enter(next, 0);
        }
        TellSteps();
        run.Advance(seconds * current.Speed);
    }

    /// <summary>Goes on to the first state that lasts.</summary>
    internal void Settle()
    {
        // Without this bound, states whose clips end and lead to each other would go round for
        // ever.
        const int mostStates = 8;
        for (var states = 0; states < mostStates && current != null; states++)
        {
            run.Settle();
            if (!run.IsOver || Way() == null) return;
            Step(0);
        }
    }

    void Enter(AnimatorState state, float from)
    {
        current = state;
        isNew = true;
        run.Start(state.Clip.Live(), from);
    }

    AnimatorLink? Way()
    {
        // These go before the state's own links and skip the current state, or an open one would
        // restart it at each step.
        foreach (var link in layer.FromAnywhere)
            if (link.To != current!.Name && IsOpen(link)) return link;
        foreach (var link in current!.Links)
            if (IsOpen(link)) return link;
        return null;
    }

    /// <summary>
    /// A bare link waits for one full run; with conditions and After 0 it can open at once, with
    /// After 0.5 from half a run on.
    /// </summary>
    bool IsOpen(AnimatorLink link) =>
        run.Cycles >= (link.After > 0 || link.When.Length > 0 ? link.After : 1) && animator.Holds(link);

    void TellSteps()
    {
        if (steps.Length == 0) return;
        if (isNew)
        {
            foreach (var step in steps)
                if (told != null && step.State == told.Name && !step.IsRemoved) step.Left(animator);
            told = current;
            // Cleared before Entered is called, so that a Play from there sets it again and the
            // next Step reports that state.
            isNew = false;
            foreach (var step in steps)
                if (step.State == told!.Name && !step.IsRemoved) step.Entered(animator);
            return;
        }
        foreach (var step in steps)
            if (step.State == told!.Name && !step.IsRemoved) step.Updated(animator);
    }
}
