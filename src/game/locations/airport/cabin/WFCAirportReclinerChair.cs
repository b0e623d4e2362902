namespace Wrenfold.Custom.Airport;

/// <summary>A chair whose back goes down at a tap, and up again. Whoever sits in it falls asleep.</summary>
public sealed class WFCAirportReclinerChair : WFBehaviour
{
    const float Time = 0.3f;

    /// <summary>Where no finger and no eye comes.</summary>
    static readonly Vector2 away = new(0, 200);

    /// <summary>Degrees of the back.</summary>
    public float reclinerRotUp, reclinerRotDown;

    /// <summary>The button, as it looks while somebody can lie and while somebody can sit.</summary>
    public RObject layButtonOn = new(), sitButtonOn = new();
    public WFClickableObject? clickable;

    /// <summary>What is there only while the back is down.</summary>
    public SceneObject? socketObjectSleep;
    public RObject recliner = new();
    public SceneObject? blanket;
    public WFSocket? socketSit, socketSleep;

    /// <summary>What lies on the blanket falls off as the back goes up.</summary>
    public WFPlacementCollider? mattress;

    /// <summary>What the last tap asked for, and how it is.</summary>
    public bool sit, isUp = true;

    protected override void Started()
    {
        // A chair that content has renewed is upright, whoever was lying in it.
        isUp &= socketSleep.Live()?.Object.FirstBelow<WFDraggableObject>(inactiveToo: true) == null;
        sit = isUp;
        Taps.Hear(this, clickable, ClickedButton);
        WhileHeld.In(this, socketSleep, _ => Cover(true), _ => Cover(false));
        RefWait.When(this, () => Show(0), recliner, layButtonOn, sitButtonOn);
    }

    void ClickedButton()
    {
        sit = !sit;
        ChangeCharState();
    }

    public void ChangeCharState()
    {
        isUp = sit;
        Show(Time);
    }

    void Show(float time)
    {
        var (used, hidden) = isUp ? (socketSit, socketSleep) : (socketSleep, socketSit);
        if (socketObjectSleep.Live() is { } bed) bed.Active = true;
        Put(used, Vector2.Zero);
        var guest = hidden.Live()?.FirstChild;
        Seats.Move(hidden, used);
        Put(hidden, away);
        if (socketObjectSleep.Live() is { } shown) shown.Active = !isUp;
        mattress.Live()?.SetUsable(!isUp);
        if (isUp) guest?.Object.First<WFECharacterController>()?.OpenCharacterEyes(false);
        OneShown.Either(!isUp, layButtonOn.Target, sitButtonOn.Target);
        if (recliner.Target is not { } back) return;
        var angle = isUp ? reclinerRotUp : reclinerRotDown;
        // With somebody in it the back is there at once, as they are.
        if (time == 0 || guest != null)
        {
            Glide.Stop(this, back);
            back.Transform.LocalAngles = new(0, 0, angle);
        }
        else Glide.Angle(this, back, angle, time, Ease.OutSine);
    }

    void Cover(bool isUsed)
    {
        if (blanket.Live() is { } cover) cover.Active = isUsed;
    }

    static void Put(WFSocket? place, Vector2 at) => place.Live()?.LocalPosition = at;
}
