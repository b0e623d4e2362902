namespace Wrenfold.Custom;

/// <summary>A small ride that circles for a while with whoever sits down in it.</summary>
public sealed class WFCMallSlotMachine : WFBehaviour
{
    public WFSocket? socket;

    /// <summary>What circles: the seat, and so its rider.</summary>
    public Transform? moveThis;

    /// <summary>Seconds of a ride, and from the arrival to its beginning.</summary>
    public float duration = 10, delay;

    /// <summary>Where the moving part rests.</summary>
    public Vector2 defPos;
    public WFCMallSoundManager? soundManager;
    public SpriteDisplay? empty, occupied;

    /// <summary>Nobody is picked up while it moves.</summary>
    public bool ignoreDraggable;

    /// <summary>In radians, as the speed in a second.</summary>
    [Unsaved] public float angle;
    public float speed = MathF.Tau / 5;

    /// <summary>How far it moves in each frame.</summary>
    public float radius = 5;

    readonly OneRun ride;
    readonly WorkLock rider;

    public WFCMallSlotMachine() => (ride, rider) = (new(this), new(this));

    protected override void Started() => Run(Begin());

    Steps Begin()
    {
        SaveCare.Of(this).Settle(HandleBeforeSave);
        if (moveThis.Live() != null) Sockets.Hear(this, socket, Socket_OnReceivedObject, Socket_OnRemovedObject);
        Touches.Hear(this, Object.First<WFClickableObject>(), down: Wake);
        SetThingsOnStart();
        // Whoever sat there over night has sat down again by then.
        yield return 0.5f;
        HandleBeforeSave();
    }

    /// <summary>Whoever still sits there after a night or a pause rides again.</summary>
    void Wake(object sender, Vector2 position)
    {
        if (!ride.IsRunning && socket.Live()?.FirstChild is { } sitter) Begin(sitter);
    }

    protected override void AppPaused(bool paused) => HandleBeforeSave();

    protected override void AppFocused(bool focused) => HandleBeforeSave();

    void HandleBeforeSave()
    {
        StopRide();
        SetThingsOnStart();
    }

    void SetThingsOnStart()
    {
        angle = 0;
        if (moveThis.Live() is { } moving) moving.LocalPosition = defPos.At(moving.LocalPosition.Z);
        SetSigns(true);
        soundManager.Live()?.Stop(0);
    }

    void SetSigns(bool value) => OneShown.Either(value, empty, occupied);

    void StopRide()
    {
        ride.Stop();
        ComeToRest();
    }

    void ComeToRest()
    {
        rider.Release();
        soundManager.Live()?.Stop(0);
    }

    void Socket_OnReceivedObject(object sender, WFDraggableObject item) => Begin(item);

    void Begin(WFDraggableObject item)
    {
        if (!item.Object.Has<WFECharacterController>()) return;
        ride.Start(Ride(item));
        SetSigns(false);
    }

    void Socket_OnRemovedObject(object sender, WFDraggableObject item)
    {
        SetSigns(true);
        StopRide();
    }

    Steps Ride(WFDraggableObject character)
    {
        yield return delay;
        soundManager.Live()?.Play(0);
        if (ignoreDraggable) rider.Take(character.Physics.DraggableCollider);
        angle %= 360;
        for (var end = Clock.Now + duration; Clock.Now < end;)
        {
            angle += speed * Clock.FrameTime;
            var (sin, cos) = MathF.SinCos(angle);
            moveThis!.Position += new Vector3(cos, sin, 0) * radius;
            yield return Wait.Frame;
        }
        ComeToRest();
    }
}
