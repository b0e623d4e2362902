namespace Wrenfold.Custom;

/// <summary>Brings things out by itself: one after the other, or the next one when the last has left play.</summary>
public sealed class WFCMallSpawnAfterDestroy : WFClickSpawner
{
    /// <summary>How many things wait while none is out.</summary>
    public int startCount;

    protected override void Started()
    {
        base.Started();
        Init();
    }

    protected override void Removed()
    {
        base.Removed();
        OnDraggableAdded -= Base_OnDraggableAdded;
    }

    void Init()
    {
        if (!spawnAfterOldDestroyed)
        {
            Run(GenerateByTime());
            return;
        }
        OnDraggableAdded += Base_OnDraggableAdded;
        Run(Generate(0));
    }

    /// <summary>Until nothing is left.</summary>
    Steps GenerateByTime()
    {
        do yield return Pause;
        while (GenerateNewItem());
    }

    Steps Generate(float delay)
    {
        yield return delay;
        while (IsPlaceTaken) yield return Wait.Frame;
        if (IsPoolFull()) GenerateNewItem();
    }

    /// <summary>Somebody may have put something else there.</summary>
    bool IsPlaceTaken => spawnTarget.Live()?.Object.First<WFSocket>() is { maxAcceptedItems: > 0 } place && place.Count >= place.maxAcceptedItems;

    float Pause => Chance.Float(TimeBetweenSpawnsStart, TimeBetweenSpawnsEnd);

    public bool IsPoolFull() => poolTransform.Live() is { } pool && pool.Children.Count == startCount;

    void Base_OnDraggableAdded(object sender, WFBehaviour target) => Run(Generate(Pause));
}
