namespace Wrenfold.Core;

/// <summary>A part of a way: to a place of the world, or a rest where it is, in some seconds. Without time it is a jump.</summary>
public readonly record struct Leg(Vector2? To, float Time = 0, Ease Ease = default)
{
    /// <summary>What comes at its end: a bump, another room. What is cut short leaves it out.</summary>
    public Action? Then { get; init; }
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
                var from = thing.Live()?.Position.Flat() ?? default;
                for (var time = 0f; time < leg.Time; time += Clock.FrameTime)
                {
                    if (leg.To is { } to) Put(Maths.Blend(from, to, leg.Ease.At(time / leg.Time)));
                    yield return Wait.Frame;
                }
                if (leg.To is { } end) Put(end);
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

    void Arrive()
    {
        if (!IsOpen) return;
        IsOpen = false;
        for (var i = legs.Length - 1; i >= 0; i--)
        {
            if (legs[i].To is not { } last) continue;
            Put(last);
            break;
        }
        if (owner.Live() != null) arrived?.Invoke();
    }
}
