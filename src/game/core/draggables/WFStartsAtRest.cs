namespace Wrenfold;

/// <summary>Stands its thing on the surface right below it, so that content only has to say roughly where. Far from any it falls.</summary>
public sealed class WFStartsAtRest : WFBehaviour
{
    protected override void Started()
    {
        if (Fill<WFDraggableObject>(out var thing) && thing.DoNotHaveASocketParent() && !WFSharing.isLoading) thing.SettleDown();
    }
}
