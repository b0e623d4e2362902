namespace Wrenfold.Core;

/// <summary>Gives furniture its place among things that move about: what stands lower lies in front.</summary>
public sealed class WFStandsAtHeight : WFBehaviour
{
    protected override void Created()
    {
        if (Fill<SortGroup>(out var group)) group.SortingOrder = WFUtilities.GetOrderByY(WorldPositionY);
    }
}
