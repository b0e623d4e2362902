namespace Wrenfold.Custom.Bakery;

/// <summary>Lets the socket beside it take only pizzas.</summary>
public sealed class WFCBkaeryAcceptOnlyPizzaSocket : WFBehaviour
{
    protected override void Created()
    {
        if (Fill<WFSocket>(out var sock)) SocketFilter.Refuse(this, sock, static thing => !thing.Object.Has<WFCCreatePizzaHandler>());
    }
}
