namespace Wrenfold.Custom.Cinema;

/// <summary>A rack that shows a pile of magazines as long as some are left.</summary>
public sealed class WFCCinemaMagazineHolder : WFBehaviour
{
    public SpriteDisplay? magazineSr;
    public WFClickSpawner? magazineSpawner;

    /// <summary>Takes them back.</summary>
    public WFSocket? deleteMagazinesSocket;

    protected override void Started()
    {
        HandOut.Of(this, magazineSpawner)?.WhenEmpty(empty => Show(!empty || deleteMagazinesSocket.Live() is { Count: > 0 }));
        if (deleteMagazinesSocket.Live() is not { } rack) return;
        DelegateDraggable come = (_, _) => Show(true), leave = (_, _) => Show(magazineSpawner.Live() is { AvailItemsCount: > 0 });
        rack.OnReceivedObject += come;
        rack.OnRemovedObject += leave;
        AtEnd(() =>
        {
            rack.OnReceivedObject -= come;
            rack.OnRemovedObject -= leave;
        });
    }

    void Show(bool filled)
    {
        if (magazineSr.Live() is { } pile) pile.Enabled = filled;
    }
}
