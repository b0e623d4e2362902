namespace Wrenfold.Custom.Airport;

/// <summary>
/// Lets the plane take off and land while its engine runs. Whether the plane flies is told by <see cref="inAir"/> alone:
/// cabin, cockpit and control room all show that.
/// </summary>
public sealed class WFCAirportSpeedLever : WFBehaviour
{
    /// <summary>Where the handle is in the world, and how far it leans.</summary>
    const float TakeOffX = 328.043f, MiddleX = 328.133f, LandingX = 328.166f, Lean = 10;

    /// <summary>Seconds of the clouds' trip, and of their way home; they come from the middle of the window.</summary>
    const float CloudTime = 3, CloudsHome = 1.5f, CloudsFrom = 323.61f;

    public float timeToMoveLever = 1;

    /// <summary>How long the plane rises or sinks. Doors stay locked meanwhile.</summary>
    public float timeToMovePlane = 4;

    /// <summary>What passes by the windows, and the door that is locked. Each may be missing.</summary>
    public RComponent movingBGScript = new(), rSpawnRandom = new(), rDoorScript = new();
    public WFCAirportEngineButton? buttonScript;

    /// <summary>Written by the engine button.</summary>
    public bool engine;
    public bool inAir;
    public SoundClip? pilotLandingSound;

    readonly OneRun course;
    readonly WorkLock busy;
    LampRow? blinking;
    WFClickableObject? clickable;
    SceneObject lever = null!, landIcon = null!, takeOffIcon = null!;

    /// <summary>The pull that a finger has begun has brought something about.</summary>
    bool hasActed;

    public WFCAirportSpeedLever() => (course, busy) = (new(this), new(this));

    internal bool IsBusy => busy.Busy;

    WFCAirportTakeOffLandSign? Sign => Scenes.ByName("Takeofflandsign")?.First<WFCAirportTakeOffLandSign>();

    protected override void Started()
    {
        (lever, landIcon, takeOffIcon) = (Transform.Children[0].Object, Transform.Children[1].Object, Transform.Children[2].Object);
        landIcon.Active = takeOffIcon.Active = false;
        lever.Transform.Position = lever.Transform.Position with { X = MiddleX };
        lever.Transform.LocalAngles = Vector3.Zero;
        blinking = new(this, [lever.Transform.Children[0].Object]);
        if (engine) StartBlink();
        else StopBlink();
        if (Fill(out clickable)) Touches.Hear(this, clickable, down: ClickedLever, drag: DraggedLever);
    }

    void ClickedLever(object sender, Vector2 position)
    {
        hasActed = engine;
        TakeAction();
    }

    /// <summary>Somebody else may start the engine while it is pulled.</summary>
    void DraggedLever(object sender, Vector2 position)
    {
        if (hasActed || !engine) return;
        hasActed = true;
        TakeAction();
    }

    /// <summary>Up, or down again. Without its engine the plane stays where it is, and the handle only rattles.</summary>
    public void TakeAction()
    {
        if (busy.Busy) return;
        if (!engine)
        {
            Tweens.PunchAngles(lever, new() { Z = Lean, Time = 0.6f, Owner = this });
            return;
        }
        buttonScript.Live()?.StopTween();
        busy.For(timeToMovePlane + timeToMoveLever, Object.First<BoxCollider>(), buttonScript.Live()?.Object.First<BoxCollider>());
        inAir = !inAir;
        rDoorScript.GetTarget<WFCAirportEmergencyDoor>()?.BlockDoor(timeToMovePlane);
        WFCAirportPlaneStateSynchManager.Instance.Live()?.TakeAction(inAir);
        WFCAirportControlRoomPlaneManager.Instance.Live()?.TakeAction();
        course.Start(NotTakingActions());
    }

    Steps NotTakingActions()
    {
        var (land, clouds) = (movingBGScript.GetTarget<WFCAirportMovingBG>(), rSpawnRandom.GetTarget<WFCAirportSpawnRandom>());
        Sign?.Show(inAir);
        (inAir ? takeOffIcon : landIcon).Active = true;
        if (inAir)
        {
            MoveLever(TakeOffX, Lean);
            land?.TakeOff();
            clouds?.StartSpawnPublic(CloudTime, "x", CloudsFrom);
        }
        else
        {
            if (WFSoundManager.Instance?.Play(pilotLandingSound, is3D: true, target: Transform) is { } voice) voice.MaxDistance = 10;
            MoveLever(LandingX, -Lean);
            land?.Land();
            clouds?.StopRandomSpawning(CloudsHome, "x");
        }
        yield return timeToMovePlane;
        MoveToMiddle();
    }

    /// <summary>What the cockpit's window shows when nothing moves.</summary>
    internal void ShowWindow()
    {
        movingBGScript.GetTarget<WFCAirportMovingBG>()?.Show(inAir);
        if (rSpawnRandom.GetTarget<WFCAirportSpawnRandom>() is not { } clouds) return;
        if (inAir) clouds.StartSpawnPublic(CloudTime, "x", CloudsFrom);
        else clouds.StopRandomSpawning(0, "");
    }

    public void MoveToMiddle() => MoveLever(MiddleX, 0, ResetCollider);

    void ResetCollider() => landIcon.Active = takeOffIcon.Active = false;

    void MoveLever(float x, float angle, Action? then = null)
    {
        Tweens.MoveTo(lever, new() { X = x, Time = timeToMoveLever, Ease = Ease.Linear, Owner = this, Then = then });
        Tweens.RotateTo(lever, new() { Z = angle, Time = timeToMoveLever, Ease = Ease.Linear, Owner = this });
    }

    /// <summary>The light on the handle tells that the engine runs.</summary>
    public void StartBlink() => blinking?.Blink(1, 1);

    public void StopBlink() => blinking?.Set(false);
}
