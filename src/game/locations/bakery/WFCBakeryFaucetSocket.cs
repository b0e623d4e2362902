namespace Wrenfold.Custom;

/// <summary>A socket that only cups find.</summary>
public sealed class WFCBakeryFaucetSocket : WFBehaviour
{
    protected override void Created()
    {
        if (Fill<WFSocket>(out var sock)) SocketFilter.Refuse(this, sock, static thing => !thing.Object.Has<WFECup>());
    }
}
