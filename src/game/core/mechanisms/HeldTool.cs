namespace Wrenfold.Core;

/// <summary>
/// A tool that does something where a finger holds it: a brush on a bone, a drill on a tooth. It tells once when it comes to
/// a target and once when it leaves it, be it moved on, let go or gone.
/// <code>new HeldTool&lt;Scratch>(this, () => WorldPosition).Enter(_ => squeak.Play()).Leave(_ => squeak.Stop()).After(2, scratch => scratch.Vanish());</code>
/// </summary>
public sealed class HeldTool<T> where T : class
{
    readonly WFBehaviour owner;
    readonly Func<Vector2>? tip;
    readonly Func<SceneObject, T?> find;
    readonly LayerBits? layers;
    Action<T>? entered, held, left, done;
    float time = float.PositiveInfinity, since;
    T? target;

    /// <param name="tip">The place in the world at which it works, if not under the finger.</param>
    /// <param name="find">What on a touched object counts, if not any T.</param>
    public HeldTool(WFBehaviour owner, Func<Vector2>? tip = null, Func<SceneObject, T?>? find = null, LayerBits? layers = null)
    {
        (this.owner, this.tip, this.find, this.layers) = (owner, tip, find ?? (static touched => touched.First<T>()), layers);
        if (owner.Object.First<WFDraggableObject>() is not { } tool) return;
        Touches.Hear(owner, tool, hold: Hold, up: Release);
        owner.AtEnd(() => Turn(null));
    }

    /// <summary>What it works on right now.</summary>
    public T? Target => target.Live();

    public HeldTool<T> Enter(Action<T> step)
    {
        entered += step;
        return this;
    }

    /// <summary>In each frame over a target.</summary>
    public HeldTool<T> Hold(Action<T> step)
    {
        held += step;
        return this;
    }

    /// <summary>The place to end what the tool does. The target itself may exist no more.</summary>
    public HeldTool<T> Leave(Action<T> step)
    {
        left += step;
        return this;
    }

    /// <summary>After so many seconds in a row over one target; again only when it has left that.</summary>
    public HeldTool<T> After(float seconds, Action<T> step)
    {
        (time, done) = (seconds, step);
        return this;
    }

    void Hold(object sender, Vector2 position)
    {
        Turn(owner.Enabled ? UnderTool.Find(owner.Object, tip?.Invoke() ?? position, find, layers) : null);
        if (target is not { } under) return;
        held?.Invoke(under);
        var before = since;
        since += Clock.FrameTime;
        if (before < time && since >= time) done?.Invoke(under);
    }

    void Release(object sender, Vector2 position) => Turn(null);

    void Turn(T? next)
    {
        if (ReferenceEquals(next, target)) return;
        var last = target;
        (target, since) = (next, 0);
        if (last != null) left?.Invoke(last);
        if (next != null) entered?.Invoke(next);
    }
}
