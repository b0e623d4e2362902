namespace Wrenfold.Costum.Mall;

/// <summary>Draws what moves about by itself before all that stands higher, and behind all that stands lower.</summary>
public sealed class WFCMallUpdateOrder : WFBehaviour
{
    WFDraggableObject? thing;
    SpriteDisplay? picture;

    /// <summary>By which a finger finds the picture.</summary>
    SortGroup? group;

    protected override void Started()
    {
        Fill(out group);
        if (Fill(out thing) || Fill(out picture)) return;
        WFCDebugLogDisplayer.OwnPrinter(Name + " has neither a WFDraggableObject nor a picture.", this);
    }

    protected override void Frame()
    {
        if (thing.Live() is { Physics.SupportCollider: { } foot } moved) moved.SortingOrder = WFUtilities.GetOrderByY(foot.Bounds.Bottom);
        else if (picture.Live() is { } shown)
        {
            shown.SortingOrder = WFUtilities.GetOrderByY(shown.Bounds.Bottom);
            group.Live()?.SortingOrder = shown.SortingOrder;
        }
    }
}
