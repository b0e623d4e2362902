namespace Wrenfold.Extensions;

/// <summary>
/// A stop with a button. The first press calls the car, the next one sends it off, with whoever sits in it. Whoever is left in a
/// car out of view is driven up when the child comes by.
/// </summary>
public abstract class CarCall : WFBehaviour, IRoadPlace
{
    const float Hurry = 0.15f;

    public SpriteDisplay? lightSprite;
    public SoundClip? arriveSound, departSound;

    /// <summary>The two pictures of the sign. The first one stays while the car is here.</summary>
    public Sprite? sprite1, sprite2;
    public float delay = 1;
    public WFClickableObject? button;

    /// <summary>How far from here the car waits out of view, stops, and is out of view again.</summary>
    public float startoffset, stopoffset, startoffset2;

    /// <summary>The share of its way that it drives in a second.</summary>
    public float speed;
    public CalledCar? car;

    /// <summary>The driver.</summary>
    public RComponent rbellboy = new();
    [Unsaved] public bool switchlights = true;

    Routine? blinking;
    Shuttle? drive;

    /// <summary>The car is here, or on its way here.</summary>
    [Stored] public bool carcalled { get; private set; }

    /// <summary>Behind another car nobody would find the button.</summary>
    (float X, float Width)? IRoadPlace.Taken => button.Live() is { } pressed && WFUtilities.CalculateBoundsFromRenderers(pressed.Object) is var seen ? (seen.center.X, seen.width) : null;

    protected override void Started()
    {
        if (button.Live() is { } pressed)
        {
            Touches.Hear(this, pressed, up: HandleClick);
            pressed.SetCollider(true);
        }
        drive = new(this, car.Live()?.Transform);
        RefWait.When(this, FollowDriver, rbellboy);
        drive.Put(At(carcalled ? stopoffset : startoffset));
        ShowButton();
        if (carcalled) Show(sprite1);
        else Blink();
        var home = Object.FirstAbove<WFRoom>()?.RoomTag.RoomName;
        _ = new InRoom(this, room => room == home, shows => FetchGuests(shows));
    }

    void HandleClick(object sender, Vector2 position) => Call(false);

    /// <param name="onlyCall">A car that is here stays.</param>
    public void Call(bool onlyCall)
    {
        if (carcalled && onlyCall) return;
        carcalled = !carcalled;
        if (carcalled)
        {
            blinking?.Stop();
            switchlights = false;
            Run(MakeRoom());
            Sound(arriveSound);
        }
        else
        {
            Leave();
            DrivesOff();
        }
        SetOff();
    }

    /// <summary>Another car comes. Without guests this one leaves, and leads nowhere.</summary>
    internal void MakeWay()
    {
        if (!carcalled || car.Live() is not { HasGuests: false }) return;
        carcalled = false;
        // It may still be on its way here.
        drive!.Stop();
        Leave();
        SetOff();
    }

    void Leave()
    {
        Sound(departSound);
        car.Live()?.CloseDoor();
        Blink();
    }

    void SetOff()
    {
        button.Live()?.SetCollider(false);
        ShowButton();
        SeatDriver();
        MoveCar();
    }

    /// <summary>One car at a time stands on the road. In the morning the others take their places a moment later.</summary>
    static Steps MakeRoom()
    {
        yield return Wait.Frame;
        foreach (var waiting in Scenes.All<GPSMapCar>()) waiting.HideCar();
    }

    void Sound(SoundClip? clip)
    {
        if (car.Live() is { } moving) WFSoundManager.Instance?.Play(clip, 1, is3D: true, target: moving.Transform);
    }

    /// <summary>At the wheel he waits for the next call, and not in the tray.</summary>
    void FollowDriver()
    {
        if (car.Live()?.frontSeat is not [{ } wheel, ..]) return;
        Sockets.Hear(this, wheel, (_, one) => Follow(one, true), (_, one) => Follow(one, false));
        foreach (var one in wheel.DraggablesList) Follow(one, true);

        void Follow(WFDraggableObject one, bool isAtWheel)
        {
            if (rbellboy.GetTarget<WFECharacterController>() is { } driver && driver.DraggableObject == one) driver.KeepFromTray(isAtWheel);
        }
    }

    /// <summary>Wherever he is. Only out of a child's hand he isn't taken.</summary>
    void SeatDriver()
    {
        if (car.Live()?.frontSeat is not [{ } seat, ..] || seat.Count > 0 || !rbellboy.GetTarget<WFECharacterController>(out var driver) || driver!.DraggableObject.IsMoving) return;
        if (driver.IsInMenu()) driver.PullOutFromMenu();
        driver.DraggableObject.CurrentSocketParent?.Remove(driver.DraggableObject);
        seat.Receive(driver.DraggableObject);
    }

    void MoveCar()
    {
        if (carcalled)
        {
            car.Live()?.ResetParticle();
            drive!.Go(Arrive, new(At(startoffset)), new(At(stopoffset), 1 / speed, Ease.Linear));
            return;
        }
        car.Live()?.StartCar();
        var faster = Chance.Int(0, 2) == 1 ? Hurry : 0;
        drive!.Go(Arrive, new(At(startoffset2), 1 / (speed + faster), Ease.Linear), new(At(startoffset)));
    }

    void Arrive()
    {
        car.Live()?.StopCar();
        if (carcalled) Show(sprite1);
        button.Live()?.SetCollider(true);
    }

    Vector2 At(float offset) => new(WorldPositionX + offset, car.Live()?.WorldPositionY ?? 0);

    void Blink()
    {
        switchlights = true;
        blinking?.Stop();
        blinking = Run(YSwitchLights());
    }

    Steps YSwitchLights()
    {
        while (switchlights)
        {
            Show(sprite1);
            yield return delay;
            Show(sprite2);
            yield return delay;
        }
    }

    /// <summary>The car comes by itself as well: whatever else the button shows.</summary>
    private protected virtual void ShowButton() { }

    private protected virtual void DrivesOff() { }

    void Show(Sprite? sign) => lightSprite.Live()?.Sprite = sign;

    private protected bool IsDriving => drive is { IsMoving: true };

    private protected void FetchGuests(bool isSeen)
    {
        if (isSeen && !carcalled && !IsDriving && car.Live() is { HasGuests: true }) Call(true);
    }
}
