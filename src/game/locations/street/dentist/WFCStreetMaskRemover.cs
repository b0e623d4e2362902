/*
 * Sends the mask home, and makes it forget its wearer, when the character leaving this seat has
 * that very mask on; one worn by somebody else stays.
 */
namespace Wrenfold.Custom.Street;

/// <summary>Whoever leaves this seat leaves the mask there.</summary>
public sealed class WFCStreetMaskRemover : WFResponse
{
    public RComponent mask = new();

    protected override void Started() => Sockets.HearGone(this, this, TakeOff);

    void TakeOff(WFDraggableObject draggable)
    {
        var worn = mask.GetTarget<WFCStreetMask>();
        if (worn != null && draggable.Object.First<WFECharacterController>()?.socketData.mask.Live()?.FirstChild?.Object == worn.Object) worn.GoHome();
    }
}
