/*
 * Logs the drag and socket events passed to its handlers. A release over a socket also sets isIn,
 * and from then on the object's local depth is put back to zero.
 */
namespace Wrenfold.Core;

/// <summary>Writes what a draggable goes through into the log, for those who build content.</summary>
public sealed class CustomScript : WFBehaviour
{
    public Sprite? sprite;
    public bool isIn;

    public void HandleDrag() => WFCDebugLogDisplayer.OwnPrinter("drag");
    public void HandleSocketEnter(WFSocket socket) => WFCDebugLogDisplayer.OwnPrinter("socket enter " + socket.Name);
    public void HandleSocketExit(WFSocket socket) => WFCDebugLogDisplayer.OwnPrinter("socket exit " + socket.Name);
    public void HandleSocketDrag(WFSocket socket) => WFCDebugLogDisplayer.OwnPrinter("socket drag " + socket.Name);
    /// <summary>
    /// Takes ground contacts without logging them.
    /// </summary>
    public void HandleGround(Collider collider) { }

    public void HandleSocketUp(WFSocket socket)
    {
        WFCDebugLogDisplayer.OwnPrinter("socket up " + socket.Name);
        isIn = true;
    }

    protected override void LateFrame()
    {
        // Only Z is written; X and Y stay as they are.
        if (isIn) LocalPositionZ = 0;
    }
}
