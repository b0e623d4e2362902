/*
 * Empties the hat socket of a character as soon as this bed's socket receives them; things that
 * are no character are passed over.
 */
namespace Wrenfold.Custom;

/// <summary>Nobody wears a hat in this bed.</summary>
public sealed class WFCPreschoolDiscardHatWhenSleeping : WFBehaviour
{
    protected override void Started() => Sockets.Hear(this, Object.First<WFSocket>(), HandleDraggableReceived);

    public void HandleDraggableReceived(object sender, WFDraggableObject draggable) =>
        draggable.Object.First<WFECharacterController>()?.socketData.hat.Live()?.DiscardAll();
}
