namespace Wrenfold.Custom;

/// <summary>An open chest stands before what swims behind its lid.</summary>
public sealed class WFCBeachTreasureChestHelper : WFBehaviour
{
    public int targetSortingOrder = 14;

    protected override void Started()
    {
        if (!Fill<SortGroup>(out var so) || !Fill<WFEClickObjectAnimation>(out var anim)) return;
        var defaultSortingOrder = so.SortingOrder;
        // In the morning all furniture has gone back to its own order.
        if (anim.IsOpen()) so.SortingOrder = targetSortingOrder;
        FrameEnds.Hear(this, anim, last: _ => so.SortingOrder = targetSortingOrder, first: _ => so.SortingOrder = defaultSortingOrder);
    }
}
