namespace Wrenfold.Extensions;

/// <summary>Keeps its places stocked without anybody asking: eggs in a nest, rolls on a tray.</summary>
public sealed class WFConstantSpawner : WFSpawnerBase
{
    const float LongPause = 120, Never = 9999;

    /// <summary>What a finger holds so near to a place may still come back to it.</summary>
    const float Near = 0.5f;

    /// <summary>A new thing grows a little too large, and settles.</summary>
    struct Popup
    {
        public WFDraggableObject Item;
        public float Speed;
        public bool Settles;
    }

    public float HangTime;

    /// <summary>The places to fill, in their order.</summary>
    public Transform[] spawnTargets = [];

    /// <summary>Any free place comes next, not the first one.</summary>
    public bool randomSpawnTarget;

    readonly List<Popup> popupAnimations = [];
    readonly List<Transform> freeTargets = [];
    readonly Predicate<IInput> isOverAFreePlace;
    Routine? loop;
    bool started;

    public WFConstantSpawner() => isOverAFreePlace = IsOverAFreePlace;

    protected override void Created()
    {
        base.Created();
        if (spawnAfterOldDestroyed && poolTransform.Live() is { Children.Count: > 1 } pool)
            Log.Error($"{this} Why do i have more childrens in pool({pool}) if spawnAfterOldDestroyed is set to true?", this);
    }

    protected override void Started()
    {
        if (spawnTargets.Length == 0)
        {
            Log.Error("You must define a spawn target!", this);
            return;
        }
        base.Started();
        SaveCare.Of(this).Settle(SettlePopups);
        started = true;
        Run(SpawnAtEndOfFrame());
    }

    protected override void SwitchedOn()
    {
        if (started) Run(SpawnAtEndOfFrame());
    }

    protected override void SwitchedOff()
    {
        loop?.Stop();
        SettlePopups();
    }

    Steps SpawnAtEndOfFrame()
    {
        yield return Wait.EndOfFrame;
        if (TimeBetweenSpawnsStart != TimeBetweenSpawnsEnd || TimeBetweenSpawnsStart is not (-1 or > Never)) SpawnAll();
    }

    /// <summary>Fills every free place now, and each that becomes free later.</summary>
    public void SpawnAll()
    {
        // Only what waits here by now: what somebody hides elsewhere, such as in a pan, stays there, and what goes back for the last one waits its time.
        for (var waiting = poolTransform.Live()?.Children.Count ?? 0; waiting > 0 && ShouldBreakWaiting() && GenerateNewItem();) waiting--;
        loop?.Stop();
        loop = Run(SpawnLoop());
    }

    Steps SpawnLoop()
    {
        while (true)
        {
            yield return Wait.Frame;
            for (var until = Clock.Now + LongPause; Clock.Now < until && !ShouldBreakWaiting();) yield return Wait.Frame;
            if (IsLastOneOut) continue;
            // Something that was only lifted may come back to its place meanwhile, and a small finger presses long.
            var due = Clock.Now + Chance.Float(TimeBetweenSpawnsStart, TimeBetweenSpawnsEnd);
            while ((Clock.Now < due || WFCameraManager.Instance?.IsAnyHeld(isOverAFreePlace) == true) && ShouldBreakWaiting()) yield return Wait.Frame;
            if (Clock.Now >= due) GenerateNewItem();
        }
    }

    bool IsOverAFreePlace(IInput held)
    {
        if (held is not WFDraggableObject { IsMoving: true } thing) return false;
        foreach (var place in spawnTargets)
            if (place.Live() != null && IsFree(place) && Vector2.Distance(thing.WorldPosition, place.Position.Flat()) < Near) return true;
        return false;
    }

    bool IsLastOneOut => spawnAfterOldDestroyed && spawnTargets.Length == 1
        && (poolTransform.Live() is not { } pool || WFPoolManager.Instance?.GetObjectFromChild(lastSpawned, pool) == null);

    /// <summary>Whether something waits, and has a place to go to.</summary>
    public bool ShouldBreakWaiting() => poolTransform.Live() is { Children.Count: > 0 } && GetSpawnTarget() != null;

    public Transform? GetSpawnTarget()
    {
        if (!randomSpawnTarget)
        {
            foreach (var target in spawnTargets)
                if (target.Live() != null && IsFree(target)) return target;
            return null;
        }
        freeTargets.Clear();
        foreach (var target in spawnTargets)
            if (target.Live() is { Children.Count: 0 }) freeTargets.Add(target);
        return freeTargets.Count > 0 ? Chance.Pick(freeTargets) : null;
    }

    internal override bool Shows(WFDraggableObject thing) => Array.Exists(spawnTargets, target => target.Live() != null && thing.Transform.IsWithin(target));

    static bool IsFree(Transform target) =>
        target.Object.First<WFSocket>() is { } socket ? socket.AcceptMultipleObjects || socket.Count < socket.maxAcceptedItems : target.Children.Count == 0;

    public override bool GenerateItem(Vector2 position)
    {
        if (GetSpawnTarget() is not { } target || TakeOut(target, out var left) is not { } item) return false;
        SortAsContentSays(item);
        if (target.Object.First<WFSocket>() is { } socket)
        {
            item.WorldPosition = new(item.startXPos, item.startYPos);
            PutInto(socket, item, playSound: false);
        }
        else item.LocalPosition = Vector2.Zero;
        item.Scale = Vector2.Zero;
        popupAnimations.Add(new() { Item = item });
        Finish(item, left);
        return true;
    }

    protected override void Frame()
    {
        for (var i = popupAnimations.Count - 1; i >= 0; i--)
        {
            var popup = popupAnimations[i];
            if (IsOver(ref popup)) popupAnimations.RemoveAt(i);
            else popupAnimations[i] = popup;
        }
    }

    /// <summary>Whoever takes it on its way has it at its own size.</summary>
    static bool IsOver(ref Popup popup)
    {
        if (popup.Item.Live() is not { Object.IsShown: true } item) return true;
        if (item.IsMoving)
        {
            item.Scale = Vector2.One;
            return true;
        }
        popup.Speed += Clock.FrameTime;
        var goal = new Vector2(popup.Settles ? 1 : 1.2f);
        item.Scale = Maths.StepTo(item.Scale, goal, popup.Speed);
        if (item.Scale != goal) return false;
        if (popup.Settles) return true;
        popup = popup with { Speed = 0, Settles = true };
        return false;
    }

    void SettlePopups()
    {
        foreach (var popup in popupAnimations) popup.Item.Live()?.ResetTransScaleAndRotationToDefault();
        popupAnimations.Clear();
    }
}
