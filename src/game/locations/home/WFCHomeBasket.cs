namespace Wrenfold.Custom.Home;

/// <summary>The opening of a basket. Whatever is let go over it, or falls onto its rim, drops in.</summary>
public sealed class WFCHomeBasket : WFInteractive
{
    /// <summary>How long the rim lets things through.</summary>
    public float colliderEnableDelay = 0.1f;

    /// <summary>The rim.</summary>
    public Collider? colliderr;

    readonly WorkLock swallowing;
    WFSocket? socket;
    float gravityScale = 1;

    public WFCHomeBasket() => swallowing = new(this);

    protected override void Started()
    {
        if (Fill(out socket)) Sockets.Hear(this, socket, Socket_OnReceivedObject, before: Socket_OnBeforeReceivedObject);
    }

    void Socket_OnBeforeReceivedObject(object sender, WFDraggableObject draggable) => gravityScale = draggable.Physics.Body.GravityScale;

    void Socket_OnReceivedObject(object sender, WFDraggableObject draggable)
    {
        swallowing.For(colliderEnableDelay, colliderr);
        socket!.DiscardAll();
        draggable.Physics.Body.GravityScale = gravityScale;
    }
}
