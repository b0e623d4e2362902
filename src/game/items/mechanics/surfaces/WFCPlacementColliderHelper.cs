namespace Wrenfold.Custom;

/// <summary>Pushes back what would hang over an end of the board beside it.</summary>
public sealed class WFCPlacementColliderHelper : WFBehaviour
{
    /// <summary>How much of the board stays free at its end.</summary>
    public float offset;

    /// <summary>The first point of the board is guarded, else the second.</summary>
    public bool leftSide;

    /// <summary>The end that is nearer to the thing is guarded.</summary>
    public bool bothSide;

    WFPlacementCollider? placementCollider;
    EdgeCollider? eCollider;

    protected override void Started()
    {
        eCollider = Object.First<EdgeCollider>();
        if (Fill(out placementCollider))
        {
            placementCollider.OnCollision += PushInside;
            AtEnd(() => placementCollider.OnCollision -= PushInside);
        }
    }

    void PushInside(object sender, Contact contact)
    {
        if (contact.Object.First<WFDraggableObject>() is not { } thing || eCollider.Live() is not { Points: [var first, var second, ..] }) return;
        var width = WFUtilities.CalculateBoundsFromRenderers(thing.Object).width;
        if (width >= 2 * MathF.Abs(first.X)) return;

        var place = Transform.ToLocal(thing.WorldPosition3).Flat();
        var margin = width / 2 + offset;
        var isFirst = bothSide ? Vector2.Distance(place, first) < Vector2.Distance(place, second) : leftSide;
        var x = isFirst ? MathF.Max(place.X, first.X + margin) : MathF.Min(place.X, second.X - margin);
        if (x == place.X) return;
        var lift = WorldPositionY + eCollider!.EdgeRadius - thing.Physics.SupportCollider!.Bounds.Bottom;
        thing.WorldPosition = Transform.ToWorld(new(x, place.Y + lift, 0)).Flat();
    }
}
