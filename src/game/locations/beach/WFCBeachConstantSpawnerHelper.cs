namespace Wrenfold.Custom;

/// <summary>Stands what comes out on its foot, and before what lies higher.</summary>
public sealed class WFCBeachConstantSpawnerHelper : WFBehaviour
{
    public bool calculateFromBase;

    protected override void Started()
    {
        if (calculateFromBase) HandOut.Of(this, Object.First<WFConstantSpawner>())?.OnOut(AlterPosition);
    }

    static void AlterPosition(WFDraggableObject thing)
    {
        if (thing.Transform.Parent is not { } spot) return;
        // It still grows, and has no size yet.
        var size = thing.Scale;
        thing.Scale = Vector2.One;
        var foot = WFUtilities.CalculateBoundsFromRenderers(thing.Object).yMin;
        thing.Transform.Position = new(thing.WorldPositionX, thing.WorldPositionY + spot.Position.Y - foot, 0);
        thing.SortingOrder = WFUtilities.GetOrderByY(thing.Physics.SupportBottom);
        thing.Scale = size;
    }
}
