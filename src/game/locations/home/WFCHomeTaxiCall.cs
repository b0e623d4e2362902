namespace Wrenfold.Custom.Home;

/// <summary>
/// A taxi stop. The first press calls the taxi, the next one sends it off, with whoever sits in it, to the town.
/// Whoever is left in a taxi out of view is driven up when the child comes by.
/// </summary>
public sealed class WFCHomeTaxiCall : WFBehaviour
{
    const int MapScene = 2;
    const float Hurry = 0.15f;

    public SpriteDisplay? lightSprite;
    public SoundClip? arriveSound, departSound;

    /// <summary>The two pictures of the sign. The first one stays while the taxi is here.</summary>
    public Sprite? sprite1, sprite2;
    public float delay = 1;
    public WFClickableObject? button;

    /// <summary>How far from here the taxi waits out of view, stops, and is out of view again.</summary>
    public float startoffset, stopoffset, startoffset2;

    /// <summary>The share of its way that it drives in a second.</summary>
    public float speed;
    public WFCHomeTaxiCar? car;

    /// <summary>The driver.</summary>
    public RComponent rbellboy = new();

    /// <summary>Seconds from the start to the town.</summary>
    public float mapDelay = 1;
    [Unsaved] public bool switchlights = true;

    Routine? blinking;
    Shuttle? drive;

    /// <summary>The taxi is here, or on its way here.</summary>
    [Stored] public bool carcalled { get; private set; }

    protected override void Started()
    {
        if (button.Live() is { } pressed)
        {
            pressed.OnPointerUp += HandleButton;
            pressed.SetCollider(true);
        }
        drive = new(this, car.Live()?.Transform);
        drive.Put(At(carcalled ? stopoffset : startoffset));
        ShowButton();
        if (carcalled) Show(sprite1);
        else Blink();
        var home = Object.FirstAbove<WFRoom>()?.RoomTag.RoomName;
        _ = new InRoom(this, room => room == home, shows => FetchGuests(shows));
    }

    void HandleButton(object sender, Vector2 position) => CallTaxi(false);

    /// <param name="onlyCall">A taxi that is here stays.</param>
    public void CallTaxi(bool onlyCall)
    {
        if (carcalled && onlyCall) return;
        carcalled = !carcalled;
        if (carcalled)
        {
            blinking?.Stop();
            switchlights = false;
            Sound(arriveSound);
        }
        else
        {
            Sound(departSound);
            car.Live()?.CloseDoor();
            Blink();
            Run(OpenMap(mapDelay));
        }
        button.Live()?.SetCollider(false);
        ShowButton();
        SeatDriver();
        MoveCar();
    }

    void Sound(SoundClip? clip)
    {
        if (clip.Live() != null && car.Live() is { } taxi) WFSoundManager.Instance?.Play(clip, 1, is3D: true, target: taxi.Transform);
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
            drive!.Go(Arrive, new(At(startoffset)), new(At(stopoffset), 1 / speed));
            return;
        }
        car.Live()?.StartCar();
        var faster = Chance.Int(0, 2) == 1 ? Hurry : 0;
        drive!.Go(Arrive, new(At(stopoffset)), new(At(startoffset2), 1 / (speed + faster)), new(At(startoffset)));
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

    /// <summary>A press changes its picture already, but the taxi also comes by itself.</summary>
    void ShowButton()
    {
        if (button.Live()?.Object.First<WFCHomeTaxiButton>() is { } look && look.isOn != carcalled) look.CallTaxi();
    }

    void Show(Sprite? sign) => lightSprite.Live()?.Sprite = sign;

    /// <summary>Everybody is saved in the taxi, and comes back with it.</summary>
    Steps OpenMap(float openMapDelay)
    {
        yield return openMapDelay;
        if (SideScene.CanLeave(this) && Scenes.Load(MapScene) != null)
        {
            if (car.Live() is { } taxi) WFCHomeTaxiRiders.TakeAlong(taxi);
            yield break;
        }
        while (drive is { IsMoving: true }) yield return Wait.Frame;
        FetchGuests(true);
    }

    void FetchGuests(bool isSeen)
    {
        if (isSeen && !carcalled && drive is not { IsMoving: true } && car.Live() is { HasGuests: true }) CallTaxi(true);
    }
}
