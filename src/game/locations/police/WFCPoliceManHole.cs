namespace Wrenfold.Custom.Police;

/// <summary>
/// The lever of the manhole. Down, and the cover over the cellar slides apart and a ladder comes down; up, and all goes back. A brick
/// beside it blocks it.
/// </summary>
public sealed class WFCPoliceManHole : WFBehaviour
{
    const float Speed = 2, LeftShut = 3.781f, RightShut = 4.407f, LeftOpen = 2.8f, RightOpen = 5.25f;
    const float CoverTime = 1.2f, LadderTime = 0.7f, Thud = 0.45f;

    /// <summary>The halves of the cover, as seen from the cellar.</summary>
    public RObject left = new(), right = new();
    public RObject bricksGo = new(), brickSocket = new(), brickSocket1 = new();
    public RComponent ledderSocket = new(), rledder = new();

    /// <summary>The top of the ladder, and where it comes out.</summary>
    public RObject charUp = new(), charRoomPos = new();
    public WFGeneralGameManager.RoomInformations? room;

    /// <summary>Shows that somebody can climb.</summary>
    public RObject arrow = new();

    /// <summary>The cover as seen from outside, its first two children, and the way down, which is there only while it is open.</summary>
    public RObject holeOutside = new(), goToBasement = new();
    public SoundClip? closeSound, openSound, ledderSound;
    public event Action? OnLadderActivated;

    readonly WorkLock work;
    OwnedSound? ac, ac2, ac3;
    WFEObjectAnimation? ledder;
    StateGate? foot;
    Routine? run;
    bool onOff;

    public WFCPoliceManHole() => work = new(this);

    protected override void Started()
    {
        (ac, ac2, ac3) = (new(this, closeSound), new(this, openSound), new(this, ledderSound));
        SaveCare.Of(this).Settle(() => run?.Stop());
        RefWait.When(this, Join, left, right, ledderSocket, rledder, charUp, charRoomPos, arrow, holeOutside, goToBasement, brickSocket, brickSocket1);
    }

    void Join()
    {
        if (!Fill(out WFEClickObjectAnimation? lever) || ledderSocket.GetTarget<WFSocket>() is not { } socket) return;
        ledder = rledder.GetTarget<WFEObjectAnimation>();
        FrameEnds.Hear(this, lever, last: LeverAnim_onEndAnimReached, first: LeverAnim_onStartAnimReached);
        var grip = Object.First<BoxCollider>();
        foreach (var place in (ReadOnlySpan<RObject>)[brickSocket, brickSocket1])
            new StateGate(this).WhenShut(grip).Follow(place.Target?.First<WFSocket>(), static brick => brick.Sprites.Live() is { Object.IsShown: true });
        foot = new StateGate(this).WhenOpen(socket.Collider);
        Climb.On(this, socket, charUp.Target!.Transform, charRoomPos.Target!.Transform, room);
        onOff = lever.IsOpen();
        Rest();
    }

    void LeverAnim_onEndAnimReached(object sender) => Turn(true);

    void LeverAnim_onStartAnimReached(object sender) => Turn(false);

    void Turn(bool open)
    {
        run?.Stop();
        onOff = open;
        ShowOutside();
        run = Run(open ? Open() : Shut());
        work.Until(run, Object.First<BoxCollider>());
    }

    Steps Open()
    {
        try
        {
            ac2!.Play();
            Slide(LeftOpen, RightOpen);
            yield return CoverTime;
            ac3!.Play();
            ledder.Live()?.PlayTheAnimation();
            yield return LadderTime;
        }
        finally
        {
            Rest();
        }
        OnLadderActivated?.Invoke();
    }

    Steps Shut()
    {
        try
        {
            foot?.Set(false);
            arrow.Target?.Active = false;
            ac3!.Play();
            ledder.Live()?.PlayTheAnimation();
            yield return CoverTime;
            Slide(LeftShut, RightShut);
            yield return Thud;
            ac!.Play();
            yield return LadderTime;
        }
        finally
        {
            Rest();
        }
    }

    void Slide(float toLeft, float toRight)
    {
        foreach (var (half, x) in (ReadOnlySpan<(RObject, float)>)[(left, toLeft), (right, toRight)])
            if (half.Target is { } cover) Glide.LocalPlace(this, cover, new(x, cover.Transform.LocalPosition.Y), ease: Ease.InSine, speed: Speed);
    }

    /// <summary>However a movement ended, all is where it was going.</summary>
    void Rest()
    {
        if (this.Live() == null) return;
        Glide.Stop(this);
        Put(left, onOff ? LeftOpen : LeftShut);
        Put(right, onOff ? RightOpen : RightShut);
        ledder.Put(onOff);
        foot?.Set(onOff);
        arrow.Target?.Active = onOff;
        ShowOutside();
    }

    static void Put(RObject half, float x)
    {
        if (half.Target?.Transform is { } cover) cover.LocalPosition = cover.LocalPosition with { X = x };
    }

    void ShowOutside()
    {
        if (holeOutside.Target?.Transform.Children is { Count: > 1 } covers) covers[0].Object.Active = covers[1].Object.Active = !onOff;
        goToBasement.Target?.Active = onOff;
    }
}
