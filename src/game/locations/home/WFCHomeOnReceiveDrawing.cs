namespace Wrenfold.Custom;

/// <summary>A frame for drawings. What is drawn on one that hangs in it comes to life, each in its own way.</summary>
public sealed class WFCHomeOnReceiveDrawing : WFBehaviour
{
    WFSocket? socket;
    ContentMachine? fsm;

    protected override void Started()
    {
        if (Fill(out socket)) Sockets.Hear(this, socket, HandleReceived, HandleRemoved);
    }

    void HandleReceived(object sender, WFDraggableObject drawing)
    {
        fsm = drawing.Object.First<ContentMachine>();
        Run(Wake());
    }

    void HandleRemoved(object sender, WFDraggableObject drawing) => StopAll();

    Steps Wake()
    {
        yield return Wait.EndOfFrame;
        fsm.Live()?.Send("ev0");
    }
}
