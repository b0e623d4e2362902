namespace Wrenfold.Custom;

/// <summary>A bin: whatever the socket beside it takes in is out of play at the end of the frame.</summary>
public sealed class WFCHomeDestroySocket : WFResponse
{
    protected override void OnReceivedObject(object sender, WFDraggableObject draggable) => Run(MyReceive((WFSocket)sender, draggable));

    static Steps MyReceive(WFSocket mySocket, WFDraggableObject draggable)
    {
        yield return Wait.EndOfFrame;
        if (draggable.Live() == null || !mySocket.Remove(draggable)) yield break;
        draggable.DestroyMe();
    }
}
