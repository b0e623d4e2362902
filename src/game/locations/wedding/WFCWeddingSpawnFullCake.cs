namespace Wrenfold.Custom.Wedding;

/// <summary>A stand that never stays empty: when its cake is carried off or sent away, the next whole one comes.</summary>
public sealed class WFCWeddingSpawnFullCake : WFCCakeRespawnFull
{
    protected override void Started()
    {
        base.Started();
        if (Object.First<WFClickSpawner>()?.spawnTarget.Live()?.Object.First<WFSocket>() is not { } stand) return;
        stand.OnRemovedObject += CakeHasGone;
        AtEnd(() => stand.OnRemovedObject -= CakeHasGone);
    }

    void CakeHasGone(object sender, WFDraggableObject cake) => OfferLater();
}
