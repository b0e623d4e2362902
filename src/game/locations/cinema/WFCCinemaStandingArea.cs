namespace Wrenfold.Custom.Cinema;

/// <summary>Whoever stands here has put down what was in their hands.</summary>
public sealed class WFCCinemaStandingArea : WFBehaviour
{
    protected override void Started()
    {
        if (!Fill<WFSocket>(out var socket)) return;
        DelegateDraggable empty = static (_, guest) =>
        {
            if (guest.Object.First<WFECharacterController>() is not { } person) return;
            foreach (var hand in person.socketData.Hands) hand.DiscardAll();
        };
        Sockets.Hear(this, socket, empty);
    }
}
