namespace Wrenfold.Custom.Hotel;

/// <summary>A place that takes no luggage: neither bags nor gift boxes, and no great cakes.</summary>
public sealed class WFCIgnoreBag : WFBehaviour
{
    protected override void Started()
    {
        if (Fill<WFSocket>(out var socket)) SocketFilter.Refuse(this, socket, HandleIgnore);
    }

    static bool HandleIgnore(WFDraggableObject thing) =>
        thing.Object.Has<WFEBag>() || thing.Object.Has<WFEScannedSuitcase>() || thing.Object.Has<WFEMallGiftBox>() || thing.Object.Tag.Contains("bigcake", StringComparison.OrdinalIgnoreCase);
}
