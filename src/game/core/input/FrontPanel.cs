namespace Wrenfold.Core;

/// <summary>The lower front of a vehicle, a chest or a bag: a finger there means that or its door, not what looks out above it.</summary>
public sealed class FrontPanel : WFBehaviour
{
    /// <summary>What looks out less can be taken only through the front.</summary>
    const float Grip = 0.15f;

    public Vector2 size;

    /// <summary>From the foot of its holder to the middle of the panel.</summary>
    public Vector2 middle;

    /// <summary>It keeps things out of the hands behind it, but a finger there still means whoever sits behind it.</summary>
    public bool hidesHandsOnly;

    /// <summary>Closed doors in it. Where one has swung open, whoever sits there can be reached.</summary>
    public BoxCollider[] doors = [];

    bool LetsReach(WFDraggableObject thing) => thing.Physics.SeenBounds.Top <= Transform.ToWorld((middle + size / 2).At(0)).Y + Grip;

    bool Covers(Vector2 place) => IsWithin(WorldToLocal(place) - middle, size) && !Array.Exists(doors, door => IsOpen(door, place));

    static bool IsOpen(BoxCollider door, Vector2 place) => !door.Object.Active && IsWithin(door.Transform.ToLocal(place.At(0)).Flat() - door.Offset, door.Size);

    static bool IsWithin(Vector2 fromMiddle, Vector2 size) => MathF.Abs(fromMiddle.X) <= size.X / 2 && MathF.Abs(fromMiddle.Y) <= size.Y / 2;

    /// <summary>Whether something is behind such a panel, as seen at a place. What a rider wears or holds comes out with the rider.</summary>
    internal static bool Hides(WFDraggableObject thing, Vector2 place)
    {
        var isOnBody = false;
        for (var holder = thing.Object.Parent; holder != null; holder = holder.Parent)
        {
            if (holder.First<FrontPanel>() is { hidesHandsOnly: false } panel && panel.Covers(place) && (isOnBody || !panel.LetsReach(thing))) return true;
            isOnBody |= holder.First<WFDraggableObject>() is { IsCreature: true };
        }
        return false;
    }

    /// <summary>Whether it belongs to somebody behind such a panel, or in furniture before which a car has stopped, who cannot take anything there.</summary>
    internal static bool Hides(WFSocket hand)
    {
        var isOnBody = false;
        for (var holder = hand.Object.Parent; holder != null; holder = holder.Parent)
        {
            if (isOnBody && holder.First<FrontPanel>() is { } panel && panel.Covers(hand.WorldPosition)) return true;
            isOnBody |= holder.First<WFDraggableObject>() is { IsCreature: true };
        }
        return isOnBody && hand.Object.FirstAbove<WFStandsAtHeight>() is { Foot: var foot } && WFStandsAtHeight.Before(hand.WorldPosition, foot) is { HasMoved: true };
    }
}
