namespace Wrenfold.Engine;

/// <summary>What a routine waits for: <c>yield return Wait.Frame</c>, or simply a number of seconds or another routine.</summary>
public readonly struct Wait
{
    internal enum Kinds { Frame, Seconds, EndOfFrame, PhysicsStep, Until, Routine, Inner }

    internal readonly Kinds Kind;
    internal readonly double Time;
    internal readonly object? What;

    Wait(Kinds kind, double time = 0, object? what = null) => (Kind, Time, What) = (kind, time, what);

    /// <summary>Until the next frame.</summary>
    public static Wait Frame => default;

    /// <summary>Until everything of this frame has happened and its picture is finished.</summary>
    public static Wait EndOfFrame => new(Kinds.EndOfFrame);

    public static Wait PhysicsStep => new(Kinds.PhysicsStep);

    public static Wait Seconds(float seconds) => new(Kinds.Seconds, seconds);

    public static Wait Until(Func<bool> test) => new(Kinds.Until, what: test);

    public static Wait Until(Task task) => new(Kinds.Until, what: (Func<bool>)(() => task.IsCompleted));

    /// <summary>Until another routine, which goes on by itself, has ended.</summary>
    public static Wait Until(Routine? routine) => new(Kinds.Routine, what: routine);

    /// <summary>Carries out other steps as part of this routine: they end with it.</summary>
    public static Wait Inner(Steps steps) => new(Kinds.Inner, what: steps);

    public static implicit operator Wait(float seconds) => Seconds(seconds);
    public static implicit operator Wait(Routine? routine) => Until(routine);
}
