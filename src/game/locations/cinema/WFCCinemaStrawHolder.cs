namespace Wrenfold.Custom.Cinema;

/// <summary>Shows as many straws as are left.</summary>
public sealed class WFCCinemaStrawHolder : WFBehaviour
{
    public List<SpriteDisplay?> strawSprites = [];

    /// <summary>The last one that shows; -1 for none.</summary>
    public short strawToDisable = 5;

    protected override void Started()
    {
        if (!Fill<WFClickSpawner>(out var spawner)) return;
        var straws = new OneShown(strawSprites);
        HandOut.Of(this, spawner)!.OnOut(_ => Show()).OnBack(_ => Show());
        Show();

        void Show()
        {
            strawToDisable = (short)(spawner.AvailItemsCount - 1);
            straws.UpTo(strawToDisable + 1);
        }
    }
}
