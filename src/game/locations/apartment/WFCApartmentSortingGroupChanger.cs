namespace Wrenfold.Custom.Apartment;

/// <summary>What opens comes before its neighbours, and goes back among them when it shuts.</summary>
public sealed class WFCApartmentSortingGroupChanger : WFBehaviour
{
    public int sortingClosed, sortingOpen;

    protected override void Started()
    {
        if (!Fill<SortGroup>(out var sortingGroup) || !Fill<WFEClickObjectAnimation>(out var anim)) return;
        Taps.Hear(this, Object.First<WFClickableObject>(), () =>
        {
            if (anim.index >= 0) sortingGroup.SortingOrder = anim.index == 0 ? sortingClosed : sortingOpen;
        });
    }
}
