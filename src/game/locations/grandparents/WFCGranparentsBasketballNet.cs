/*
 * Passes a ball from the upper socket to the exit socket, which lets it go at once. The gravity
 * scale is noted before the upper socket receives the ball and given back after the exit has
 * discarded it. Both handlers share the one gravityScale field, so it holds the value of the
 * latest ball.
 */
namespace Wrenfold.Custom.Grandparents;

/// <summary>A ball that is put into the net falls through it.</summary>
public sealed class WFCGranparentsBasketballNet : WFBehaviour
{
    [Unsaved] public WFSocket? socket;
    [Unsaved] public float gravityScale;

    /// <summary>The rim, which opens for the ball.</summary>
    public RObject RCollider = new();
    public WFSocket? exitSocket;
    public float colliderEnableDelay;

    readonly WorkLock open;

    public WFCGranparentsBasketballNet() => open = new(this);

    protected override void Started()
    {
        if (!Fill(out socket) || exitSocket.Live() is not { } exit) return;
        Sockets.Hear(this, socket, HandleOnReceivedObject, before: HandleOnBeforeReceivedObject);
        Sockets.Hear(this, exit, HandleExitOnReceivedObject);
    }

    /// <summary>
    /// A ball without a physics body counts as 1.
    /// </summary>
    void HandleOnBeforeReceivedObject(object sender, WFDraggableObject ball) => gravityScale = ball.Object.First<PhysicsBody>()?.GravityScale ?? 1;

    void HandleOnReceivedObject(object sender, WFDraggableObject ball)
    {
        open.For(colliderEnableDelay, RCollider.Target?.First<Collider>());
        socket!.DiscardAll();
        exitSocket!.Receive(ball);
    }

    void HandleExitOnReceivedObject(object sender, WFDraggableObject ball)
    {
        exitSocket!.DiscardAll();
        // A noted scale of zero or less is not written back; the ball then keeps the one it has.
        if (gravityScale > 0) ball.Object.First<PhysicsBody>()?.GravityScale = gravityScale;
    }
}
