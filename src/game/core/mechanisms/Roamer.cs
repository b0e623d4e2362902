namespace Wrenfold.Core;

/// <summary>
/// Somebody who waits, goes somewhere, and waits again: a fish, a beetle, a robot.
/// It wanders from wherever a save has found it.
/// <code>swimming = new(this, Transform, () => pond.Inside(), speed: 1) { Turned = right => picture.MirrorX = right };
/// swimming.Start();</code>
/// </summary>
/// <param name="next">Where to in the world. Asked before each way.</param>
/// <param name="speed">Units a second.</param>
/// <param name="shortest">Seconds of rest before each way, at least and at most.</param>
public sealed class Roamer(WFBehaviour owner, Transform thing, Func<Vector2> next, float speed, float shortest = 0, float longest = 0)
{
    readonly OneRun run = new(owner);

    /// <summary>Told before each way whether it leads to the right.</summary>
    public Action<bool>? Turned { get; init; }

    public bool IsRunning => run.IsRunning;

    public void Start() => run.Start(Roam(), WhileRunning.Ignore);

    /// <summary>It stays where it is.</summary>
    public void Stop() => run.Stop();

    Steps Roam()
    {
        while (true)
        {
            yield return Chance.Float(shortest, longest);
            var goal = next();
            if (goal.X != thing.Position.X) Turned?.Invoke(goal.X > thing.Position.X);
            while (thing.Live() != null && thing.Position.Flat() != goal)
            {
                thing.Position = Maths.StepTo(thing.Position.Flat(), goal, speed * Clock.FrameTime).At(thing.Position.Z);
                yield return Wait.Frame;
            }
        }
    }
}
