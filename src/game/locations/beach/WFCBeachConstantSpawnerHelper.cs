using Wrenfold.Extensions;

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
        // It still grows, and has no size yet.
        var size = thing.Scale;
        thing.Scale = Vector2.One;
        thing.Transform.Position = new(thing.WorldPositionX, thing.WorldPositionY + WFUtilities.CalculateBoundsFromRenderers(thing.Object).height / 2, 0);
        thing.SortingOrder = WFUtilities.GetOrderByY(thing.Physics.SupportBottom);
        thing.Scale = size;
    }
}
