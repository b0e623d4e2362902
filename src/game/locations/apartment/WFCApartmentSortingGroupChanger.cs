namespace Wrenfold.Custom.Apartment;

/// <summary>What opens comes before its neighbours, and goes back among them when it shuts.</summary>
public sealed class WFCApartmentSortingGroupChanger : WFBehaviour
{
    public int sortingClosed, sortingOpen;

    protected override void Started()
    {
        if (!Fill<SortGroup>(out var sortingGroup) || !Fill<WFEClickObjectAnimation>(out var anim)) return;
        // Not every opening comes from a tap.
        FrameEnds.Hear(this, anim, last: _ => sortingGroup.SortingOrder = sortingOpen, first: _ => sortingGroup.SortingOrder = sortingClosed);
    }
}
