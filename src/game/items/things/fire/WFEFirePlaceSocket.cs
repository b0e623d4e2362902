namespace Wrenfold.Extensions;

/// <summary>Whatever is put into a fire place lights its fire.</summary>
public sealed class WFEFirePlaceSocket : WFBehaviour
{
    public WFEFire? fire;
    WFSocket? sock;

    protected override void Started()
    {
        if (Fill(out sock)) Sockets.Hear(this, sock, HandleReceived);
    }

    void HandleReceived(object sender, WFDraggableObject draggable) => fire.Live()?.FireUp();
}
