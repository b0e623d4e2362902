namespace Wrenfold.Custom.Cinema;

/// <summary>A rack that shows a pile of magazines as long as some are left.</summary>
public sealed class WFCCinemaMagazineHolder : WFBehaviour
{
    public SpriteDisplay? magazineSr;
    public WFClickSpawner? magazineSpawner;

    /// <summary>Takes them back, also those that stood on a shelf: they are there again after a while.</summary>
    public WFSocket? deleteMagazinesSocket;

    protected override void Started()
    {
        HandOut.Of(this, magazineSpawner)?.WhenEmpty(empty => Show(!empty || deleteMagazinesSocket.Live() is { Count: > 0 }));
        Bin.In(this, deleteMagazinesSocket);
        Sockets.Hear(this, deleteMagazinesSocket, (_, _) => Show(true), (_, _) => Show(magazineSpawner.Live() is { AvailItemsCount: > 0 }));
    }

    void Show(bool filled)
    {
        if (magazineSr.Live() is { } pile) pile.Enabled = filled;
    }
}
