namespace Wrenfold.Engine;

/// <summary>
/// Moves, turns, scales and tints things over time. A tween begins inside the call, or after its delay, and takes over
/// from one that writes the same coordinates. It goes on while its object is hidden and ends when that is removed.
/// </summary>
public static class Tweens
{
    static readonly List<Tween> running = [];
    static readonly Stack<Tween> spare = [];

    public static void MoveTo(SceneObject thing, in TweenPlan plan) => Start(thing, TweenKind.MoveTo, plan);

    /// <summary>Along the object's own turned axes.</summary>
    public static void MoveBy(SceneObject thing, in TweenPlan plan) => Start(thing, TweenKind.MoveBy, plan);

    /// <summary>Jumps there and travels back to where it was, as ScaleFrom does.</summary>
    public static void MoveFrom(SceneObject thing, in TweenPlan plan) => Start(thing, TweenKind.MoveFrom, plan);

    /// <summary>To angles in degrees, the shorter way; beyond a full turn as it is written.</summary>
    public static void RotateTo(SceneObject thing, in TweenPlan plan) => Start(thing, TweenKind.RotateTo, plan);

    /// <summary>By full turns: 1 is once around, counter-clockwise.</summary>
    public static void RotateBy(SceneObject thing, in TweenPlan plan) => Start(thing, TweenKind.RotateBy, plan);

    public static void ScaleTo(SceneObject thing, in TweenPlan plan) => Start(thing, TweenKind.ScaleTo, plan);
    public static void ScaleFrom(SceneObject thing, in TweenPlan plan) => Start(thing, TweenKind.ScaleFrom, plan);

    /// <summary>Gives the object and all below it a colour.</summary>
    public static void Tint(SceneObject thing, Color color, in TweenPlan plan) => Start(thing, TweenKind.Tint, plan, (Vector4)color);

    /// <summary>Changes only the alpha, of the object and all below it.</summary>
    public static void Fade(SceneObject thing, float alpha, in TweenPlan plan) => Start(thing, TweenKind.Fade, plan, new(0, 0, 0, alpha));

    /// <summary>Knocks it by an amount; it springs back. Angles and scale likewise.</summary>
    public static void PunchPlace(SceneObject thing, in TweenPlan plan) => Start(thing, TweenKind.PunchPlace, plan);

    public static void PunchAngles(SceneObject thing, in TweenPlan plan) => Start(thing, TweenKind.PunchAngles, plan);
    public static void PunchScale(SceneObject thing, in TweenPlan plan) => Start(thing, TweenKind.PunchScale, plan);

    /// <summary>Shakes it at random by up to an amount that dies away. Angles and scale likewise.</summary>
    public static void ShakePlace(SceneObject thing, in TweenPlan plan) => Start(thing, TweenKind.ShakePlace, plan);

    public static void ShakeAngles(SceneObject thing, in TweenPlan plan) => Start(thing, TweenKind.ShakeAngles, plan);
    public static void ShakeScale(SceneObject thing, in TweenPlan plan) => Start(thing, TweenKind.ShakeScale, plan);

    /// <summary>Hands a number that goes from one value to another to a method, in each step. It ends with its owner.</summary>
    public static void Value(EngineObject owner, float from, float to, Action<float> take, in TweenPlan plan) =>
        Start(owner, TweenKind.Value, plan, new(from, to, 0, 0), take);

    /// <summary>Stops those of an object, or only those of one name, and leaves it where it is.</summary>
    public static void Stop(SceneObject thing, string? name = null, bool below = false)
    {
        foreach (var tween in running)
            if (IsOn(tween, thing, below) && (name == null || tween.Plan.Name == name)) tween.HasEnded = true;
    }

    /// <summary>Stops everything. Strangers wait for their ends in vain: this is for a scene that is reset.</summary>
    public static void StopAll()
    {
        foreach (var tween in running) tween.HasEnded = true;
    }

    public static void Pause(SceneObject thing, string? name = null)
    {
        foreach (var tween in running)
            if (tween.Target == thing && (name == null || tween.Plan.Name == name)) tween.Pause();
    }

    public static void Resume(SceneObject thing, string? name = null)
    {
        foreach (var tween in running)
            if (tween.Target == thing && (name == null || tween.Plan.Name == name)) tween.Resume();
    }

    public static bool IsRunning(SceneObject thing, string? name = null)
    {
        foreach (var tween in running)
            if (!tween.HasEnded && tween.Target == thing && (name == null || tween.Plan.Name == name)) return true;
        return false;
    }

    internal static void StopOf(Component owner, SceneObject? thing)
    {
        foreach (var tween in running)
            if (tween.Plan.Owner == owner && (thing == null || tween.Target == thing)) tween.HasEnded = true;
    }

    internal static void FinishOf(Component owner)
    {
        var count = running.Count;
        for (var i = 0; i < count; i++)
            if (running[i] is { HasEnded: false, IsLive: true } tween && tween.Plan.Owner == owner) tween.Finish();
    }

    /// <summary>Ends those whose coordinates a beginning tween is about to write.</summary>
    internal static void TakeOver(Tween by)
    {
        foreach (var tween in running)
        {
            if (tween == by || !tween.HasBegun || tween.HasEnded || !tween.Clashes(by)) continue;
            if (tween.IsShift) tween.Settle();
            tween.HasEnded = true;
        }
    }

    internal static void Step()
    {
        // What starts meanwhile has begun already and steps in the next frame.
        var count = running.Count;
        var shifts = false;
        for (var i = 0; i < count; i++)
        {
            if (!running[i].IsShift) continue;
            running[i].Settle();
            shifts = true;
        }
        for (var i = 0; i < count; i++)
            if (!running[i].IsShift) running[i].Step();
        // On top of where the others have put things.
        for (var i = 0; shifts && i < count; i++)
            if (running[i].IsShift) running[i].Step();
        DropEnded();
    }

    internal static void Reset()
    {
        StopAll();
        DropEnded();
    }

    static void Start(EngineObject target, TweenKind kind, in TweenPlan plan, Vector4 goal = default, Action<float>? take = null)
    {
        if (target.IsRemoved) return;
        foreach (var other in running)
            if (!other.HasEnded && other.Target == target && other.Kind == kind && other.Plan == plan && other.Goal == goal && other.Take == take) return;
        var tween = spare.TryPop(out var used) ? used : new();
        tween.Set(target, kind, plan, goal, take);
        running.Add(tween);
        tween.TryBegin();
    }

    static bool IsOn(Tween tween, SceneObject thing, bool below)
    {
        if (tween.Target == thing) return true;
        if (!below || tween.Target is not SceneObject target) return false;
        for (var above = target.Parent; above != null; above = above.Parent)
            if (above == thing) return true;
        return false;
    }

    static void DropEnded()
    {
        var kept = 0;
        for (var i = 0; i < running.Count; i++)
        {
            if (!running[i].HasEnded)
            {
                running[kept++] = running[i];
                continue;
            }
            running[i].Clear();
            spare.Push(running[i]);
        }
        running.RemoveRange(kept, running.Count - kept);
    }
}
