namespace Wrenfold.Custom;

/// <summary>While something is on its way into a socket, the button beside it takes no part in physics.</summary>
public class WFCHomeDisableOnReceiving : WFBehaviour
{
    public WFSocket? mySocket;
    readonly Hold receiving = new();

    protected override void Started()
    {
        // Whoever is taken back on the way never arrives.
        Sockets.Hear(this, mySocket, MySocket_OnReceivedObject, MySocket_OnReceivedObject, before: MySocket_OnBeforeReceivedObject);
    }

    protected override void Removed() => receiving.Release();

    void MySocket_OnBeforeReceivedObject(object sender, WFDraggableObject draggable)
    {
        if (Object.First<WFClickableObject>()?.ClickableBody is { } body) receiving.Take(body);
    }

    void MySocket_OnReceivedObject(object sender, WFDraggableObject draggable) => receiving.Release();
}
