namespace Wrenfold.Custom.Bakery;

/// <summary>
/// A cupboard with a bed folded into it. Down, the bed takes the place of doors and shelves, and whatever lies on those waits out
/// of the way. Nobody and nothing is folded up with it: it only gives a jerk.
/// </summary>
public sealed class WFCBakeryFoldableBedWithCabinet : WFBehaviour
{
    const float OutOfTheWay = 100;

    /// <summary>Carries the bed: three frames, from up to down.</summary>
    public RObject cabinetBgWithBed = new();

    /// <summary>The doors, whose first frames are closed.</summary>
    public RObject cabinetLeft = new(), cabinetRight = new();

    /// <summary>The shelves.</summary>
    public List<Transform?> cabinetSockets = [];

    /// <summary>Where somebody sleeps.</summary>
    public WFSocket? bedSocket;
    public bool isOpen;

    WFEClickObjectAnimation? bedAnimation;
    WFClickableObject? clickable;
    WFPlacementCollider? top;
    BoxCollider? ownBoxcol;
    readonly OneRun job;
    readonly WorkLock touch;

    public WFCBakeryFoldableBedWithCabinet() => (job, touch) = (new(this), new(this));

    protected override void Started()
    {
        ownBoxcol = Object.First<BoxCollider>();
        clickable = Object.First<WFClickableObject>();
        RefWait.When(this, DoAfterLoad, cabinetBgWithBed, cabinetLeft, cabinetRight);
        SaveCare.Of(this).Settle(() =>
        {
            if (job.IsRunning) Arrange();
        });
    }

    void DoAfterLoad()
    {
        bedAnimation = cabinetBgWithBed.Target?.First<WFEClickObjectAnimation>();
        top = cabinetBgWithBed.Target?.FirstBelow<WFPlacementCollider>(inactiveToo: true);
        // Whoever was folded up with it in an older world.
        isOpen |= IsUsed;
        Taps.Hear(this, clickable, Clickable_OnPointerDown);
        FrameEnds.Hear(this, bedAnimation, first: BedAnimation_onStartAnimReached);
        Arrange();
    }

    bool IsUsed => bedSocket.Live() is { Count: > 0 } || top.Live()?.Lying.Count > 0;

    void Clickable_OnPointerDown()
    {
        if (!job.IsRunning) job.Start(DoJob());
    }

    Steps DoJob()
    {
        if (isOpen && IsUsed)
        {
            Object.First<ClipPlayer>()?.Play();
            yield break;
        }
        touch.Take(ownBoxcol);
        isOpen = !isOpen;
        top.Live()?.SetUsable(isOpen);
        yield return Wait.Inner(isOpen ? OpenTheBed() : CloseTheBed());
        Arrange();
    }

    Steps OpenTheBed()
    {
        foreach (var door in (RObject[])[cabinetLeft, cabinetRight]) yield return Wait.Inner(door.Target?.First<WFEClickObjectAnimation>().Turn(open: false) ?? Nothing());
        yield return Wait.Inner(bedAnimation.Turn(open: true));
    }

    Steps CloseTheBed()
    {
        SetSleepingPlace(false);
        yield return Wait.Inner(bedAnimation.Turn(open: false));
    }

    static Steps Nothing() { yield break; }

    /// <summary>Everything where it belongs, at once.</summary>
    void Arrange()
    {
        job.Stop();
        bedAnimation.Put(isOpen);
        foreach (var door in (ReadOnlySpan<RObject>)[cabinetLeft, cabinetRight])
            if (door.Target is { } leaf) leaf.Active = !isOpen;
        foreach (var shelf in cabinetSockets)
            if (shelf.Live() is { } place) place.LocalPosition = new(place.LocalPosition.X, isOpen ? OutOfTheWay : 0, 0);
        SetSleepingPlace(isOpen);
        if (Transform.Children[isOpen ? 0 : 1].Object.First<BoxCollider>() is { } area && ownBoxcol.Live() is { } touched) (touched.Size, touched.Offset) = (area.Size, area.Offset);
        touch.Release();
    }

    void SetSleepingPlace(bool isThere)
    {
        if (bedSocket.Live() is not { } bed) return;
        if (!isThere) bed.DiscardAll();
        bed.Active = isThere;
    }

    void BedAnimation_onStartAnimReached(object sender) => bedSocket.Live()?.DiscardAll();
}
