namespace Wrenfold.Custom;

/// <summary>Keeps cakes that carry others out of the socket beside it.</summary>
public sealed class WFCBakeryDontAcceptDecoratedCakes : WFBehaviour
{
    protected override void Created() => RefuseStacked(this);

    internal static void RefuseStacked(WFBehaviour owner)
    {
        if (owner.Fill<WFSocket>(out var sock)) SocketFilter.Refuse(owner, sock, static thing => thing.Object.First<WFCBakeryCakeHandlerv2>() is { accepted: > 0 });
    }
}
