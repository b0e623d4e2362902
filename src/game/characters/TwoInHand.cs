namespace Wrenfold.Extensions;

/// <summary>
/// A hand holds two things. The later one leaves enough of the first in view for a finger to take it.
/// <code>TwoInHand.In(this, hand);</code>
/// </summary>
static class TwoInHand
{
    const float Lean = 28;

    /// <summary>From now on, until the owner of the hand ends.</summary>
    /// <param name="raise">Brings each into sight where the hand itself is hidden.</param>
    internal static void In(Component owner, WFSocket hand, Action<WFDraggableObject>? raise = null)
    {
        Sockets.Hear(owner, hand, (_, thing) => HoldBeside(hand, thing, raise));
        Sockets.HearGone(owner, hand, _ => HoldAnew(hand, raise));
    }

    internal static void HoldAnew(WFSocket hand, Action<WFDraggableObject>? raise)
    {
        foreach (var held in hand.DraggablesList)
        {
            HoldAlone(hand, held);
            HoldBeside(hand, held, raise);
        }
    }

    static void HoldBeside(WFSocket hand, WFDraggableObject thing, Action<WFDraggableObject>? raise)
    {
        raise?.Invoke(thing);
        // Aside it may need another height: an armrest or a table is there.
        if (HoldAside(hand, thing)) raise?.Invoke(thing);
    }

    /// <summary>A balloon floats above the hand that holds its string, and leans about that.</summary>
    static bool IsOnString(WFSocketTag tag) => tag is { rotate: not 0, offset.Y: > 1 };

    /// <summary>To where the hand holds it when there is nothing else.</summary>
    static void HoldAlone(WFSocket hand, WFDraggableObject thing)
    {
        if (thing.ContainsSocketTag(hand.socketTag) is not { } tag) return;
        thing.LocalPosition = hand.PlaceFor(thing, tag);
        if (IsOnString(tag)) thing.LocalRotation = tag.rotate;
    }

    /// <returns>Whether it would have hidden the first.</returns>
    static bool HoldAside(WFSocket hand, WFDraggableObject thing)
    {
        if (hand.FirstChild is not { } first || first == thing) return false;
        var way = WayPast(first, thing, hand);
        if (way == 0) return false;
        if (thing.ContainsSocketTag(hand.socketTag) is { } tag && IsOnString(tag))
        {
            var turn = MathF.Sign(tag.rotate) * Lean;
            thing.LocalPosition += Maths.Turn(tag.offset, turn) - tag.offset;
            thing.LocalRotation += turn;
        }
        else thing.WorldPositionX += way;
        return true;
    }

    /// <summary>
    /// Away from the body, unless it is much shorter to the other side. A wedding cake would hide what stands beside, and comes
    /// before the body, whose head shows before it.
    /// </summary>
    static float WayPast(WFDraggableObject first, WFDraggableObject thing, WFSocket hand)
    {
        const float fingertip = 0.35f, little = 0.15f, broad = 1.2f;
        var (behind, before) = (Measure(first), Measure(thing));
        var part = Vector3.Min(behind.Size, new(fingertip * hand.Transform.WorldScale.Y));
        if (behind.Top - before.Top >= part.Y || before.Bottom - behind.Bottom >= part.Y) return 0;
        var (left, right) = (behind.Right - part.X - before.Right, behind.Left + part.X - before.Left);
        if (left >= 0 || right <= 0) return 0;
        var (outwards, inwards) = hand.WorldPositionX > hand.Transform.Parent!.Position.X ? (right, left) : (left, right);
        return before.Size.X < broad && MathF.Abs(outwards) <= MathF.Abs(inwards) + little ? outwards : inwards;
    }

    /// <summary>The box around a leaning ice cone is much wider than the cone.</summary>
    static Box Measure(WFDraggableObject thing)
    {
        var (turn, centre) = (thing.LocalRotation, thing.Physics.SeenBounds.Centre);
        thing.LocalRotation = 0;
        var size = thing.Physics.SeenBounds.Size;
        thing.LocalRotation = turn;
        return Box.Around(centre, size);
    }
}
