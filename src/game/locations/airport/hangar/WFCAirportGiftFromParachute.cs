namespace Wrenfold.Custom.Airport;

/// <summary>A small gift that floats before the machine. A tap sends it in there, and the machine has one thing more to choose from.</summary>
public sealed class WFCAirportGiftFromParachute : TapReaction
{
    const float Low = 2.33f, FloatTime = 2, FlightTime = 1;

    /// <summary>Where the machine takes it in.</summary>
    static readonly Vector2 pos = new(471.47f, 2.96f);

    /// <summary>Its first child is how it looks while it is locked, the second one afterwards.</summary>
    public SceneObject? stuffToUnlock;
    public WFCAirportPaintUnlockableSaver? paintSaver;
    public WFCAirportStickerUnlockableSaver? stickerSaver;

    readonly WorkLock gone;
    bool isTaken;

    public WFCAirportGiftFromParachute() => gone = new(this);

    protected override void Started()
    {
        Run(Fly());
        var high = WorldPositionY;
        SaveCare.Of(this).Settle(() =>
        {
            if (isTaken) Glide.Finish(this);
            // Saved half-way down, it would float less and less from day to day.
            else WorldPositionY = high;
        });
    }

    Steps Fly()
    {
        yield return 1;
        if (!isTaken) Tweens.MoveTo(Object, new() { Y = Low, Time = FloatTime, Ease = Ease.InOutSine, Loop = Loop.BackAndForth, Owner = this });
    }

    protected override void Tapped(Vector2 position)
    {
        if (isTaken) return;
        isTaken = true;
        gone.Take(Object.First<BoxCollider>());
        Glide.Stop(this);
        Glide.Scale(this, Object, Vector2.Zero, FlightTime, Ease.InSine, () => Active = false);
        Glide.Place(this, Object, pos, FlightTime, Ease.InSine);
        Unlock();
    }

    void Unlock()
    {
        var entry = stuffToUnlock!.Transform;
        (entry.Children[0].Object.Active, entry.Children[1].Object.Active) = (false, true);
        var index = entry.SiblingIndex;
        WFCDebugLogDisplayer.OwnPrinter($"Unlocked item: {stuffToUnlock.Name} ({index})", this);
        paintSaver.Live()?.Unlock(index);
        stickerSaver.Live()?.Unlock(index);
    }
}
