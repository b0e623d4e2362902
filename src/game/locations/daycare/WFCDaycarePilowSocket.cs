namespace Wrenfold.Custom;

/// <summary>A pillow lies flat here, and is plump again when it is taken away.</summary>
public sealed class WFCDaycarePilowSocket : WFResponse
{
    protected override void OnReceivedObject(object sender, WFDraggableObject pillow) => StoredLook.Show(pillow, true);

    protected override void OnRemovedObject(object sender, WFDraggableObject pillow) => StoredLook.Show(pillow, false);
}
