namespace Wrenfold.Custom;

/// <summary>Shuts the lid of a sarcophagus when whoever lies below has shown what they can do.</summary>
public sealed class WFCMuseumMummySkeletonController : WFBehaviour
{
    public WFEClickObjectAnimation? skeletonOrMummy;
    public WFCMuseumSarcophag? sarDoor;

    protected override void Started()
    {
        FrameEnds.Hear(this, skeletonOrMummy, last: HandleReached);
        sarDoor!.OnClosing += HandleOnClose;
        AtEnd(() => sarDoor!.OnClosing -= HandleOnClose);
    }

    void HandleReached(object sender) => sarDoor.Live()?.MovingAnimation();

    void HandleOnClose(object sender) => skeletonOrMummy!.StandStill();
}
