namespace Wrenfold.Extensions;

/// <summary>A scale. Its pointer leans over as long as something is on it: how far, nobody knows before.</summary>
public sealed class WFEWeight : WFBehaviour
{
    const float Least = -30, Most = 50;

    public RComponent rotateThis = new();
    WFSocket? sock;

    protected override void Started()
    {
        if (!Fill(out sock)) return;
        Sockets.Hear(this, sock, HandleReceived, HandleRemoved);
        // Whoever stood on it may have left from the tray to another place.
        if (sock.Count == 0) RefWait.When(this, () => Lean(0), rotateThis);
    }

    void HandleReceived(object sender, WFDraggableObject thing) => Lean(Chance.Float(Least, Most));

    void HandleRemoved(object sender, WFDraggableObject thing) => Lean(0);

    void Lean(float angle)
    {
        if (rotateThis.GetTarget<Transform>() is { } pointer) pointer.LocalAngles = new(0, 0, angle);
    }
}
