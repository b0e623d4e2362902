namespace Wrenfold.Custom.Airport;

/// <summary>Whoever gets up from this seat leaves the mask behind.</summary>
public sealed class WFCAirportOxygenMaskRemover : WFResponse
{
    protected override void Started() => Sockets.HearGone(this, this, TakeOff);

    static void TakeOff(WFDraggableObject draggable)
    {
        if (draggable.Object.First<WFECharacterController>() is { socketData.mask: { } face } && face.Object.FirstBelow<WFCAirportOxygenDraggable>() != null) face.DiscardAll();
    }
}
