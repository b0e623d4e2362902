namespace Wrenfold.Extensions;

/// <summary>A dish with something on it lies in no pile, and takes nothing while others lie on it.</summary>
public sealed class WFEDisableStackable : WFBehaviour
{
    public RComponent stackable = new(), socket = new();
    [Unsaved] public WFEStackable? myStackable;
    [Unsaved] public WFSocket? mySocket;

    protected override void Started() => Run(Listen());

    Steps Listen()
    {
        while (!stackable.IsAssigned() || !socket.IsAssigned()) yield return Wait.Frame;
        if (!socket.GetTarget(out mySocket)) WFCDebugLogDisplayer.OwnPrinter("WFEDisableStack socket is null", this);
        else if (!stackable.GetTarget(out myStackable)) WFCDebugLogDisplayer.OwnPrinter("WFEDisableStack stackable is null", this);
        else
        {
            Sockets.Hear(this, mySocket, Decide, Decide, before: MySocket_OnBeforeReceivedObject, discard: Decide);
            myStackable!.DecideStacking();
        }
    }

    internal bool IsLaden => mySocket.Live() is { Count: > 0 };

    void Decide(object sender, WFDraggableObject thing) => myStackable.Live()?.DecideStacking();

    void MySocket_OnBeforeReceivedObject(object sender, WFDraggableObject thing)
    {
        if (mySocket!.Object.First<PhysicsBody>() is { Works: false }) mySocket.RemoveOnBeforeRecieveObject(thing);
    }
}
