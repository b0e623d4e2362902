namespace Wrenfold.Core;

/// <summary>The lower front of a vehicle: a finger there means the vehicle or its door, not the legs of whoever sits behind it.</summary>
public sealed class FrontPanel : WFBehaviour
{
    public Vector2 size;

    /// <summary>From the foot of the vehicle to the middle of the panel.</summary>
    public Vector2 middle;

    bool Covers(Vector2 place) => Vector2.Abs(WorldToLocal(place) - middle) is var away && away.X <= size.X / 2 && away.Y <= size.Y / 2;

    /// <summary>Whether something sits behind such a panel, as seen at a place.</summary>
    internal static bool Hides(SceneObject thing, Vector2 place)
    {
        for (var holder = thing.Parent; holder != null; holder = holder.Parent)
            if (holder.First<FrontPanel>() is { } panel && panel.Covers(place)) return true;
        return false;
    }
}
