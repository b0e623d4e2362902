namespace Wrenfold.Custom;

/// <summary>Shuts the lid of a sarcophagus when whoever lies below has shown what they can do.</summary>
public sealed class WFCMuseumMummySkeletonController : WFBehaviour
{
    public WFEClickObjectAnimation? skeletonOrMummy;
    public WFCMuseumSarcophag? sarDoor;

    /// <summary>What they hold. Nothing gets there through the lid.</summary>
    public WFSocket? arms;
    readonly WorkLock covered, shut;

    public WFCMuseumMummySkeletonController() => (covered, shut) = (new(this), new(this));

    protected override void Started()
    {
        FrameEnds.Hear(this, skeletonOrMummy, last: HandleReached);
        if (!sarDoor!.isOpened) ShutIn();
        sarDoor.OnOpening += HandleOnOpen;
        sarDoor.OnClosing += HandleOnClose;
        AtEnd(() =>
        {
            sarDoor.OnOpening -= HandleOnOpen;
            sarDoor.OnClosing -= HandleOnClose;
        });
    }

    void HandleReached(object sender) => sarDoor.Live()?.MovingAnimation();

    /// <summary>The second of two quick presses would go through the lid, which would shut as soon as it is open.</summary>
    void HandleOnOpen(object sender)
    {
        shut.Release();
        covered.For(WFCMuseumSarcophag.SlideTime, skeletonOrMummy.Live()?.Object.First<WFClickableObject>());
    }

    void HandleOnClose(object sender)
    {
        skeletonOrMummy!.StandStill();
        ShutIn();
    }

    void ShutIn() => shut.Take(arms.Live()?.Collider);
}
