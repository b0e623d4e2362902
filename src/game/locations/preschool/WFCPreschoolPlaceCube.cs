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
        Sockets.Hear(this, socket, (_, _) => MoveUp());
        foreach (var place in sockets) Sockets.HearGone(this, place, _ => MoveUp());
    }

    void MoveUp()
    {
        if (socket.Live()?.FirstChild is not { } waiting || Array.Find(sockets, static place => place.Live() is { Count: 0 }) is not { } free) return;
        socket!.Remove(waiting);
        free.Receive(waiting);
    }
}
