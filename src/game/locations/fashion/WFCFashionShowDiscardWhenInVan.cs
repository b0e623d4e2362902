/*
 * Empties both hands of a character when it arrives in the socket on this object; a thing without
 * a character controller is ignored.
 */
namespace Wrenfold.Custom;

/// <summary>Whoever takes this seat has empty hands then.</summary>
public sealed class WFCFashionShowDiscardWhenInVan : WFBehaviour
{
    protected override void Started() => Sockets.Hear(this, Object.First<WFSocket>(), EmptyHands);

    static void EmptyHands(object sender, WFDraggableObject thing)
    {
        if (thing.Object.First<WFECharacterController>() is not { socketData: var body }) return;
        body.leftHand.Live()?.DiscardAll();
        body.rightHand.Live()?.DiscardAll();
    }
}
