namespace Wrenfold.Custom.Wedding;

/// <summary>A stand that never stays empty: when its cake is carried off or sent away, the next whole one comes.</summary>
public sealed class WFCWeddingSpawnFullCake : WFCCakeRespawnFull
{
    protected override void Started()
    {
        base.Started();
        Sockets.Hear(this, Object.First<WFClickSpawner>()?.spawnTarget.Live()?.Object.First<WFSocket>(), leave: CakeHasGone);
    }

    void CakeHasGone(object sender, WFDraggableObject cake) => OfferLater();
}
