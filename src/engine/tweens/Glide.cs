namespace Wrenfold.Engine;

/// <summary>
/// A value from here to there in a time, for the component that wants it: its glides end with it, and it can stop or
/// finish all of them. They end on the exact value. A glide that another one replaces calls no <c>then</c>.
/// For everything else see <see cref="Tweens"/>.
/// <code>Glide.Place(this, lid, openAt, time: 0.5f, then: Ring);</code>
/// </summary>
public static class Glide
{
    /// <summary>To a place of the world; the depth stays.</summary>
    public static void Place(Component owner, SceneObject thing, Vector2 to, float time = 1, Ease ease = default, Action? then = null, float speed = 0) =>
        Tweens.MoveTo(thing, new() { InPlane = to, Time = time, Speed = speed, Ease = ease, Then = then, Owner = owner });

    /// <summary>To a place in relation to the parent; the depth stays.</summary>
    public static void LocalPlace(Component owner, SceneObject thing, Vector2 to, float time = 1, Ease ease = default, Action? then = null, float speed = 0) =>
        Tweens.MoveTo(thing, new() { InPlane = to, Time = time, Speed = speed, Ease = ease, Then = then, Owner = owner, Local = true });

    /// <summary>To an angle in relation to the parent, the shorter way.</summary>
    public static void Angle(Component owner, SceneObject thing, float to, float time = 1, Ease ease = default, Action? then = null, float speed = 0) =>
        Tweens.RotateTo(thing, new() { Z = to, Time = time, Speed = speed, Ease = ease, Then = then, Owner = owner, Local = true });

    public static void Scale(Component owner, SceneObject thing, Vector2 to, float time = 1, Ease ease = default, Action? then = null) =>
        Tweens.ScaleTo(thing, new() { InPlane = to, Time = time, Ease = ease, Then = then, Owner = owner });

    /// <summary>The alpha of the object and all below it.</summary>
    public static void Alpha(Component owner, SceneObject thing, float to, float time = 1, Ease ease = default, Action? then = null) =>
        Tweens.Fade(thing, to, new() { Time = time, Ease = ease, Then = then, Owner = owner });

    /// <summary>The colour of the object and all below it.</summary>
    public static void Tint(Component owner, SceneObject thing, Color to, float time = 1, Ease ease = default, Action? then = null) =>
        Tweens.Tint(thing, to, new() { Time = time, Ease = ease, Then = then, Owner = owner });

    /// <summary>Any number, handed to a method in each step.</summary>
    public static void Value(Component owner, float from, float to, Action<float> take, float time = 1, Ease ease = default, Action? then = null, float speed = 0) =>
        Tweens.Value(owner, from, to, take, new() { Time = time, Speed = speed, Ease = ease, Then = then, Owner = owner });

    /// <summary>Stops what this component has started, on everything or on one object, where it is.</summary>
    public static void Stop(Component owner, SceneObject? thing = null) => Tweens.StopOf(owner, thing);

    /// <summary>Takes all of its glides to their ends at once, and calls what was to come then.</summary>
    public static void Finish(Component owner) => Tweens.FinishOf(owner);
}
