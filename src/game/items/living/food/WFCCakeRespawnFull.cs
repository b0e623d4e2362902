namespace Wrenfold.Custom;

/// <summary>A counter that offers whole cakes only: one that was eaten comes again when all its slices are home.</summary>
public class WFCCakeRespawnFull : WFBehaviour
{
    /// <summary>Seconds until it looks again for a whole cake.</summary>
    public float waitTime = 2;

    /// <summary>Cakes that wait out of sight for slices from other places.</summary>
    public WFDraggableObject[] missingSlice = [];

    readonly OneRun offering;
    WFClickSpawner? spawner;

    /// <summary>Here the cake stands.</summary>
    WFSocket? spwnTarSocket;

    public WFCCakeRespawnFull() => offering = new(this);

    /// <summary>A cake that was eaten yesterday hears of its slices today. Then the spawner puts it away again.</summary>
    protected override void Created()
    {
        if (!Fill(out spawner) || spawner.poolTransform.Live() is not { } pool) return;
        foreach (var cake in pool.Children) cake.Object.Active = true;
    }

    protected override void Started()
    {
        if (spawner.Live() is not { } counter || counter.spawnTarget.Live()?.Object.First<WFSocket>() is not { } place) return;
        spwnTarSocket = place;
        counter.Choice = static (waiting, _) => CakeSlices.NextWhole(waiting);
        HandOut.Of(this, counter)!.OnOut(SetSlicesBack).OnBack(TakeBack);
        SaveCare.Of(this).Refresh(BeginDay, delay: 0.2f);
    }

    static bool IsWhole(SceneObject cake) => CakeSlices.AreHome(CakeSlices.Of(cake));

    void BeginDay(bool isNew)
    {
        missingSlice = CakeSlices.SendWholeHome(missingSlice);
        if (spwnTarSocket.Live() is { Count: 0 }) offering.Start(SpawnNew(0));
    }

    void TakeBack(WFBehaviour cake)
    {
        spawner!.Refill(1);
        OfferLater();
    }

    protected void OfferLater() => offering.Start(SpawnNew(waitTime));

    Steps SpawnNew(float pause)
    {
        yield return pause;
        while (!Offer()) yield return waitTime;
    }

    bool Offer()
    {
        if (spwnTarSocket.Live() is not { Count: 0 } || spawner.Live()?.poolTransform.Live() is not { } pool) return false;
        foreach (var cake in pool.Children)
            if (IsWhole(cake.Object)) return spawner!.GenerateNewItem();
        return false;
    }

    void SetSlicesBack(WFDraggableObject cake)
    {
        if (CakeSlices.Of(cake.Object) is { } slices && !CakeSlices.CallHome(slices)) missingSlice = CakeSlices.Park(cake, spwnTarSocket!, this, missingSlice);
    }
}
