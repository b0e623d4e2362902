namespace Wrenfold.Extensions;

/// <summary>Whatever is put into a fire place lights its fire, or one that it brings along.</summary>
public sealed class WFEFirePlaceSocket : WFBehaviour
{
    public WFEFire? fire;
    WFSocket? sock;

    protected override void Started()
    {
        if (Fill(out sock)) Sockets.Hear(this, sock, HandleReceived);
    }

    void HandleReceived(object sender, WFDraggableObject draggable) => (draggable.Object.FirstBelow<WFEFire>() ?? fire.Live())?.FireUp();
}
