namespace Wrenfold.Custom;

/// <summary>Turns all that the socket beside it receives: whoever lies in a pram leans back.</summary>
public class WFCMallReceivedRotation : WFResponse
{
    public float rotation;

    protected override void Started() => SaveCare.Of(this).Refresh(_ => HandleChildren());

    protected override void Removed()
    {
        base.Removed();
        StopAll();
    }

    /// <summary>A load has put them straight. What they wear and hold stays as it is.</summary>
    public void HandleChildren()
    {
        if (GetObject<WFSocket>() is not { } socket) return;
        foreach (var held in socket.DraggablesList.ToArray()) OnReceivedObject(socket, held);
    }

    protected override void OnReceivedObject(object sender, WFDraggableObject draggable)
    {
        base.OnReceivedObject(sender, draggable);
        Run(SetRotationZero(draggable));
    }

    Steps SetRotationZero(WFDraggableObject draggable)
    {
        yield return Wait.EndOfFrame;
        if (draggable.Live() is { CurrentSocketParent: { } socket } && socket == GetObject<WFSocket>()) draggable.LocalRotation = rotation;
    }
}
