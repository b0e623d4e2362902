namespace Wrenfold.Core;

/// <summary>A part of a way: to a place of the world, or a rest where it is, in some seconds. Without time it is a jump.</summary>
public readonly record struct Leg(Vector2? To, float Time = 0, Ease Ease = default)
{
    /// <summary>What comes at its end: a bump, another room. What is cut short leaves it out.</summary>
    public Action? Then { get; init; }

    /// <summary>How large the thing is at its end, if that changes on the way.</summary>
    public Vector2? Scale { get; init; }

    /// <summary>The place between start and end at a share of the way, if that is not straight.</summary>
    public Func<Vector2, Vector2, float, Vector2>? Bend { get; init; }

    /// <summary>To a place in the measures of something that stays where it is, at an even speed.</summary>
    public static Leg Within(Transform space, Vector2 to, float time) => new(space.ToWorld(to.At(0)).Flat(), time, Ease.Linear);
}

/// <summary>One thing on its way along some legs. However that ends, unless it is called off, the thing is at the last place.</summary>
sealed class Way(WFBehaviour owner)
{
    Leg[] legs = [];
    Transform? thing;
    Action? arrived;

    public bool IsOpen { get; private set; }

    /// <summary>None while it rests.</summary>
    public Routine? Run { get; private set; }

    public void Go(Transform moved, Action? then, Leg[] along)
    {
        (thing, arrived, legs, IsOpen) = (moved, then, along, true);
        if (owner.Object.IsShown && Array.Exists(along, static leg => leg.Time > 0)) Run = owner.Run(Move());
        else Arrive();
    }

    public void CallOff()
    {
        IsOpen = false;
        Run?.Stop();
    }

    public void Finish() => Run?.Stop();

    Steps Move()
    {
        try
        {
            foreach (var leg in legs)
            {
                var (from, size) = (thing.Live()?.Position.Flat() ?? default, thing.Live()?.LocalScale.Flat() ?? default);
                for (var time = 0f; time < leg.Time; time += Clock.FrameTime)
                {
                    var share = leg.Ease.At(time / leg.Time);
                    if (leg.To is { } to) Put(leg.Bend?.Invoke(from, to, share) ?? Maths.Blend(from, to, share));
                    if (leg.Scale is { } wanted) Size(Maths.Blend(size, wanted, share));
                    yield return Wait.Frame;
                }
                if (leg.To is { } end) Put(end);
                if (leg.Scale is { } last) Size(last);
                leg.Then?.Invoke();
            }
        }
        finally
        {
            Arrive();
        }
    }

    void Put(Vector2 place)
    {
        if (thing.Live() is { } moved) moved.Position = place.At(moved.Position.Z);
    }

    void Size(Vector2 scale)
    {
        if (thing.Live() is { } moved) moved.LocalScale = scale.At(moved.LocalScale.Z);
    }

    void Arrive()
    {
        if (!IsOpen) return;
        IsOpen = false;
        if (Array.FindLast(legs, static leg => leg.To != null).To is { } place) Put(place);
        if (Array.FindLast(legs, static leg => leg.Scale != null).Scale is { } size) Size(size);
        if (owner.Live() != null) arrived?.Invoke();
    }
}
