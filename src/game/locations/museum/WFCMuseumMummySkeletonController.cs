namespace Wrenfold.Custom;

/// <summary>Shuts the lid of a sarcophagus when whoever lies below has shown what they can do.</summary>
public sealed class WFCMuseumMummySkeletonController : WFBehaviour
{
    public WFEClickObjectAnimation? skeletonOrMummy;
    public WFCMuseumSarcophag? sarDoor;
    readonly WorkLock covered;

    public WFCMuseumMummySkeletonController() => covered = new(this);

    protected override void Started()
    {
        FrameEnds.Hear(this, skeletonOrMummy, last: HandleReached);
        sarDoor!.OnOpening += HandleOnOpen;
        sarDoor.OnClosing += HandleOnClose;
        AtEnd(() =>
        {
            sarDoor.OnOpening -= HandleOnOpen;
            sarDoor.OnClosing -= HandleOnClose;
        });
    }

    void HandleReached(object sender) => sarDoor.Live()?.MovingAnimation();

    /// <summary>The second of two quick presses would go through the lid, which would shut as soon as it is open.</summary>
    void HandleOnOpen(object sender) => covered.For(WFCMuseumSarcophag.SlideTime, skeletonOrMummy.Live()?.Object.First<WFClickableObject>());

    void HandleOnClose(object sender) => skeletonOrMummy!.StandStill();
}
