namespace Wrenfold.Core;

/// <summary>
/// A heart that a tap sends to the hearts bar: it pops, leaves a burst behind, flies to the slot that the bar names and counts
/// there. While the bar is out of view it only shrinks away.
/// </summary>
public abstract class CollectibleHeart : WFInteractive
{
    const float PopSpeed = 6, Popped = 1.5f, Burst = 3, Arrived = 0.05f;
    const int TopMost = 32767;

    /// <summary>World units a second, and how fast it grows when it appears.</summary>
    public float animationSpeed = 13;

    /// <summary>What the bar shows, and what this place counts for itself. Each gets one.</summary>
    public CurrencyType? heartShared, heartHome;

    readonly List<(Layered Picture, int Order)> orders = [];
    List<SpriteDisplay> _renderers = [];
    Collider? _collider2D;

    /// <summary>Tapped, and not counted yet.</summary>
    bool isDue;

    protected abstract bool FliesToBar { get; }

    protected override void Created()
    {
        base.Created();
        _collider2D = Object.First<Collider>();
        _renderers = Object.All<SpriteDisplay>();
        foreach (var picture in Object.All<Layered>()) orders.Add((picture, picture.SortingOrder));
        SetTouchable(false);
    }

    // A night that begins while it flies costs nobody a heart.
    protected override void Started() => SaveCare.Of(this).Settle(ArriveNow);

    /// <summary>Shows it where it stands, ready to be tapped.</summary>
    public virtual void EnableMe()
    {
        StopAll();
        isDue = false;
        Scale = Vector2.One;
        if (Object.IsShown) Run(YSetScale(1));
        foreach (var (picture, order) in orders) picture.SortingOrder = order;
        SetTouchable(true);
    }

    protected override void OnPointerDown(object sender, Vector2 position) => SendToMenu();

    public void SendToMenu()
    {
        StopAll();
        SetTouchable(false);
        isDue = !FliesToBar || WFHeartsUI.Instance is not { IsParked: true };
        WFSoundManager.Instance?.PlayGiftSound("PickHeart");
        Run(YGoToMenu());
    }

    public Steps YSetScale(float targetScale) => Grow(targetScale, animationSpeed);

    Steps Grow(float target, float speed)
    {
        var from = Scale;
        for (var counter = 0f; counter <= 1;)
        {
            counter += speed * Clock.FrameTime;
            Scale = Maths.Blend(from, new Vector2(target), counter);
            yield return Wait.Frame;
        }
    }

    public Steps YGoToMenu()
    {
        var bar = FliesToBar ? WFHeartsUI.Instance : null;
        bar?.OpenHeartBar();
        var way = bar == null ? 0 : WayTo(bar).Length();
        yield return Wait.Inner(Grow(Popped, PopSpeed));
        Object.Copy().First<CollectibleHeart>()!.Fade(PopSpeed);
        yield return Wait.Inner(Grow(1, PopSpeed));
        if (bar is { IsParked: true } && !isDue)
        {
            yield return Wait.Inner(Grow(0, PopSpeed));
            Gone();
            yield break;
        }
        foreach (var (picture, _) in orders) picture.SortingOrder = TopMost;
        while (bar != null && WayTo(bar) is var left && left.Length() > Arrived && left.Length() < way + 1)
        {
            WorldPosition = Maths.StepTo(WorldPosition, WorldPosition + left, animationSpeed * Clock.FrameTime);
            Scale = new(WayTo(bar).Length() / way);
            yield return Wait.Frame;
        }
        Arrive();
    }

    /// <summary>Asked anew each time: others may arrive meanwhile, and the bar slides.</summary>
    Vector2 WayTo(WFHeartsUI bar) => bar.GetNextPosition().Position.Flat() - WorldPosition;

    void ArriveNow()
    {
        if (!isDue) return;
        StopAll();
        Arrive();
    }

    void Arrive()
    {
        isDue = false;
        if (heartHome.Live() is { } home) home.Amount++;
        if (heartShared.Live() is { } shared) shared.Amount++;
        WFSaveManager.Instance?.Save();
        Gone();
    }

    /// <summary>It has been collected, or lost its way.</summary>
    protected abstract void Gone();

    /// <summary>Turns this copy into the burst that a heart leaves behind.</summary>
    public virtual void Fade(float speed)
    {
        Object.NeverSaved = true;
        StopAll();
        Run(IE_Fade(speed));
    }

    Steps IE_Fade(float speed)
    {
        for (var counter = 0f; counter <= 1;)
        {
            counter += speed * Clock.FrameTime;
            Scale = new(Maths.Blend(Popped, Burst, counter));
            SetVisible(true);
            foreach (var picture in _renderers) picture.Color = picture.Color with { A = 1 - counter };
            yield return Wait.Frame;
        }
        Object.Remove();
    }

    protected void SetVisible(bool visible)
    {
        foreach (var picture in _renderers) picture.Enabled = visible;
    }

    protected void SetTouchable(bool touchable)
    {
        if (_collider2D.Live() is { } touched) touched.Enabled = touchable;
    }
}
