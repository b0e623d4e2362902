namespace Wrenfold.Custom;

/// <summary>Swings while it is held over certain sockets, and goes on in one that takes it. Its sound comes with the movement of the finger.</summary>
public sealed class WFEOnDragRotate : WFInteractive
{
    /// <summary>Seconds before every swing.</summary>
    public float startDelay;

    /// <summary>From one end to the other, in degrees, and how long that takes. 0 = it stays still.</summary>
    public float angle, duration = 1;

    /// <summary>The sign of the first swing.</summary>
    public int direction = 1;
    public List<WFTagsDefinitions.SensitiveType> sockets = [];

    /// <summary>How it was turned before.</summary>
    [Unsaved] public float lastRotation;
    [Unsaved] public bool isRotating;

    /// <summary>Flies out of it meanwhile.</summary>
    public WFEInstantiateParticleSystem? iPs;

    /// <summary>Also as soon as it is picked up.</summary>
    public bool playOnPointerDown = true;
    public SoundClip? sound;

    /// <summary>For how many seconds the sound plays.</summary>
    public float lengthInPercent = 1;
    [Unsaved] public WFAudioController? soundController;

    /// <summary>It jumps onto the socket, as long as its sound has not ended once.</summary>
    public bool snap;
    [Unsaved] public WFDraggableObject? myDraggable;

    /// <summary>Where the finger let go. The way from there into the socket ends no swing.</summary>
    [Unsaved] public WFSocket? pointerUpSocket;
    [Unsaved] public bool overSocketUp;

    readonly Swing swing;

    public WFEOnDragRotate() => swing = new(this);

    protected override void Started()
    {
        myDraggable = GetObject<WFDraggableObject>();
        if (sound.Live() != null) soundController = new OwnedSound(this, sound, loop: true).Controller;
        if (iPs.Live() != null && Effect is { } effect)
        {
            effect.Play();
            effect.Stop();
        }
        SaveCare.Of(this).Settle(Stop);
    }

    ParticleEffect? Effect
    {
        get
        {
            if (iPs.Live() is not { } owner) return null;
            if (owner.particleSys.Live() is { } effect) return effect;
            WFCDebugLogDisplayer.OwnPrinterError("The particle system is null!!", this);
            return null;
        }
    }

    public void PlayParticleSystem()
    {
        if (Effect is { IsEmitting: false } effect) effect.Play();
    }

    public void StopParticleSystem() => Effect?.Stop();

    bool IsMine(WFSocket? socket) => socket.Live() is { } one && sockets.Contains(one.socketTag);

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (playOnPointerDown) PlayParticleSystem();
    }

    protected override void OnPointerDrag(object sender, Vector2 position) => PlaySoundController();

    void PlaySoundController()
    {
        if (soundController.Live() is not { IsPlaying: false } controller) return;
        controller.Play();
        CancelCalls(nameof(InvokeStopSoundController));
        CallLater(nameof(InvokeStopSoundController), lengthInPercent);
    }

    void InvokeStopSoundController()
    {
        StopSoundController();
        snap = false;
    }

    void StopSoundController() => soundController.Live()?.Stop();

    protected override void OnOverSocketHold(object sender, WFSocket socket)
    {
        if (!IsMine(socket)) return;
        PlayParticleSystem();
        if (angle != 0 && !isRotating)
        {
            isRotating = true;
            lastRotation = WorldRotation;
            swing.Start(myDraggable!.CurrentSocketTag?.rotate ?? 0, angle, duration, direction, startDelay);
        }
        if (snap) WorldPosition = socket.WorldPosition + (myDraggable!.CurrentSocketTag?.offset ?? Vector2.Zero);
    }

    protected override void OnOverSocketUp(object sender, WFSocket socket) => (pointerUpSocket, overSocketUp) = (socket, true);

    protected override void OnBeforeSocketReceive(object sender, WFSocket socket) => pointerUpSocket = null;

    protected override void OnOverSocketExit(object sender, WFSocket socket) => Leave(socket);

    protected override void OnRemovedFromSocket(object sender, WFSocket socket) => Leave(socket);

    void Leave(WFSocket socket)
    {
        if (!IsMine(pointerUpSocket)) StopRotate(socket);
    }

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        // Packed away, it is quiet.
        if (socket.Object.Parent?.Parent is not { Parent: { } outer } bag) return;
        if (bag.Name.Contains("Paper bag") || outer.Name.Contains("Suitcase")) StopParticleSystem();
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        if (!overSocketUp) pointerUpSocket = null;
        overSocketUp = false;
        if (IsMine(myDraggable!.CurrentSocketParent)) return;
        StopSoundController();
        // A place that did not take it after all was not left before.
        Stop();
    }

    void StopRotate(WFSocket socket)
    {
        if (!IsMine(socket)) return;
        StopParticleSystem();
        Stop();
    }

    /// <summary>Also before a save, which would keep it half turned.</summary>
    void Stop()
    {
        if (!isRotating) return;
        isRotating = false;
        swing.Stop();
        WorldRotation = lastRotation;
    }

    protected override void SwitchedOff() => Stop();
}
