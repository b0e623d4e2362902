namespace Wrenfold.Custom.Police;

/// <summary>
/// The patrol car. When the gate to the street has opened it drives off with everybody in it, and comes back, if somebody
/// sits at the wheel, both tyres are on and it stands on the ground.
/// </summary>
public sealed class WFCPoliceCarController : WFBehaviour
{
    const float Home = 9.81f, Away = 24, Speed = 5, Ignition = 2.5f, Pause = 5, HeardBefore = 1.5f;

    /// <summary>What of the gate shows when it is open.</summary>
    const int OpenFrame = 4;

    /// <summary>A tyre that is on, and an empty place for one, among the other parts of the car.</summary>
    const int MountedOrder = 33, EmptyOrder = 85;

    /// <summary>The gate to the street: its children are its frames.</summary>
    public RObject door = new();
    public WFSocket? leftTireSocket, rightTireSocket, frontSitSocket;

    /// <summary>Where its tyres touch the ground.</summary>
    public Transform? leftPivot, rightPivot;
    public SoundClip? driveAwaySound, driveBackSound, engineStartSound;
    public WFCCarJack? carJack;

    readonly WorkLock work;
    readonly OneRun smoking;
    Shuttle? drive;
    OwnedSound? ac, ac2, ac3;
    WFEInstantiateParticleSystem? particle;
    WFEClickObjectAnimation? doorAnim;

    /// <summary>Behind the car, and also on the next morning.</summary>
    [Stored] bool gateShutsItself;

    public WFCPoliceCarController() => (work, smoking) = (new(this), new(this));

    bool IsReady => leftTireSocket.Live() is { Count: > 0 } && rightTireSocket.Live() is { Count: > 0 } && frontSitSocket.Live() is { Count: > 0 }
        && LocalRotation == 0 && carJack.Live() is not { IsPlaced: true };

    protected override void Started()
    {
        FillFromCildren(out particle);
        (ac, ac2, ac3) = (new(this, engineStartSound), new(this, driveAwaySound), new(this, driveBackSound, loop: true));
        drive = new(this, Transform);
        foreach (var region in Object.AllBelow<WFHovering>(inactiveToo: true))
        {
            region.draggableIgnoreInterogations += IgnoreCharacter;
            AtEnd(() => region.draggableIgnoreInterogations -= IgnoreCharacter);
        }
        foreach (var place in (ReadOnlySpan<WFSocket?>)[leftTireSocket, rightTireSocket]) Sockets.Hear(this, place, TireCame, TireLeft);
        LocalPosition = new(Home, LocalPositionY);
        RefWait.When(this, Join, door);
    }

    void Join()
    {
        if (door.Target?.First<WFEClickObjectAnimation>() is not { } gate) return;
        doorAnim = gate;
        FrameEnds.Hear(this, gate, last: DoorAnim_onEndAnimReached, first: DoorAnim_onStartAnimReached);
    }

    static bool IgnoreCharacter(WFDraggableObject draggable, Vector2 position) => draggable.Object.First<WFECharacterController>() != null;

    static void TireCame(object sender, WFDraggableObject tire) => ((IRequireOrderAndLayerUpdate)sender).SortingOrder = MountedOrder;

    static void TireLeft(object sender, WFDraggableObject tire) => ((IRequireOrderAndLayerUpdate)sender).SortingOrder = EmptyOrder;

    void DoorAnim_onEndAnimReached(object sender)
    {
        if (drive is { IsMoving: false } && IsReady) DriveOut();
    }

    void DoorAnim_onStartAnimReached(object sender)
    {
        EnableButton();
        smoking.Stop();
        ac3?.Stop();
        particle.Live()?.Set(false);
        // Whoever got in while the gate stood open presses to drive, not to shut it.
        if (!gateShutsItself && IsReady) CallLater(nameof(OpenGate), 0);
        gateShutsItself = false;
    }

    void OpenGate() => doorAnim.Live()?.PlayAnimation(true);

    void DriveOut()
    {
        var doors = Object.AllBelow<WFEClickObjectAnimation>(inactiveToo: true);
        foreach (var one in doors) one.Shut();
        // Neither its doors nor the gate, nor the jack's places under it.
        work.Take([doorAnim!.Object.First<Collider>(), .. doors.SelectMany(static one => one.Object.AllBelow<Collider>(inactiveToo: true))]);
        carJack.Live()?.ShowSpots(false);
        particle.Live()?.Set(true);
        ac?.Play();

        var (home, away) = (PlaceAt(Home), PlaceAt(Away));
        var time = (Away - Home) / Speed;
        drive!.Go(EnableButton,
            new(null, Ignition) { Then = SetOff },
            new(away, time, Ease.InSine) { Then = CallMoveBack },
            new(null, Pause - HeardBefore) { Then = EngineSound },
            new(null, HeardBefore),
            new(home, time, Ease.OutSine));
    }

    Vector2 PlaceAt(float x) => (Transform.Parent?.ToWorld(new(x, LocalPositionY, 0)) ?? new(x, LocalPositionY, 0)).Flat();

    void SetOff()
    {
        ac?.Stop();
        ac2?.Play();
        smoking.Start(ParticleSystemWait());
    }

    Steps ParticleSystemWait()
    {
        yield return 2.3f;
        particle.Live()?.Set(false);
        yield return 4.1f;
        particle.Live()?.Set(true);
    }

    void CallMoveBack() => ac2?.Stop();

    void EngineSound() => ac3?.Play();

    /// <summary>Ready for the next drive. An open gate closes behind it.</summary>
    void EnableButton()
    {
        carJack.Live()?.ShowSpots(true);
        work.Release();
        ac2?.Stop();
        if (doorAnim.Live() is not { isPlaying: false } gate || gate.Transform.Children is not { Count: > OpenFrame } frames || !frames[OpenFrame].Object.Active) return;
        gateShutsItself = true;
        gate.PlayAnimation(true);
    }
}
