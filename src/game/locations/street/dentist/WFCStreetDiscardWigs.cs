namespace Wrenfold.Custom.Street;

/// <summary>A place for hats, and not for hair.</summary>
public sealed class WFCStreetDiscardWigs : WFBehaviour
{
    protected override void Started() => SocketFilter.Refuse(this, Object.First<WFSocket>()!, static thing => thing.Object.First<WFEWig>() != null);
}
