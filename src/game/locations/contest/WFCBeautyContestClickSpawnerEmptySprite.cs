namespace Wrenfold.Custom.BeautyContest;

/// <summary>Shows whether a spawner has anything left.</summary>
public sealed class WFCBeautyContestClickSpawnerEmptySprite : WFBehaviour
{
    public WFClickSpawner? spawner;
    public SpriteDisplay? spriteToDisable;

    protected override void Started() => HandOut.Of(this, spawner)?.WhenEmpty(empty => spriteToDisable.Live()?.Enabled = !empty);
}
