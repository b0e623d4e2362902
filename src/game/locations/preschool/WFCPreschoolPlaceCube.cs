namespace Wrenfold.Custom;

/// <summary>
/// A wagon with places for cubes. Wherever one is dropped, it takes the first free place; while all are taken it waits on
/// top, and moves up.
/// </summary>
public sealed class WFCPreschoolPlaceCube : WFBehaviour
{
    /// <summary>In the order in which they fill.</summary>
    public WFSocket[] sockets = [];

    /// <summary>Where those lie that wait, in its own measures.</summary>
    public Vector2[] onTop = [];

    WFSocket? socket;

    protected override void Started()
    {
        if (!Fill(out socket)) return;
        SocketPose.Row(this, socket, onTop);
        Sockets.Hear(this, socket, MoveUp);
        foreach (var place in sockets) Sockets.Hear(this, place, leave: MoveUp);
    }

    void MoveUp(object sender, WFDraggableObject cube)
    {
        if (socket.Live()?.FirstChild is not { } waiting || Array.Find(sockets, static place => place.Live() is { Count: 0 }) is not { } free) return;
        socket!.Remove(waiting);
        free.Receive(waiting);
    }
}
