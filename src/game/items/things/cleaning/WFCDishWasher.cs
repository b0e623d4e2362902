/*
 * Runs one wash each time the door shuts on a filled rack. The door animation drives the state:
 * its last frame marks the door open, its first one marks it closed and, with something in the
 * rack, starts the timed routine. That routine cleans the rack's content halfway through and ends
 * in ResetDishWasher, which plays the door animation again to open it. Saving goes through the
 * same cleaning and reset without the waiting.
 */
namespace Wrenfold.Custom;

/// <summary>
/// Closed with dishes inside it washes them, and opens by itself. When the game is closed meanwhile, the dishes are clean on the next morning.
/// </summary>
public sealed class WFCDishWasher : WFBehaviour
{
    const float BeepInterval = 0.5f;

    /// <summary>The rack.</summary>
    public WFSocket? socket;

    /// <summary>One shines while it washes, the other while it rests.</summary>
    public SceneObject? onLight, offLight;
    public WFEInstantiateParticleSystem? bubbleParticles, sparkleParticles;
    public SpriteDisplay? timerSR;

    /// <summary>At rest, in the second half of a wash, and in the first one.</summary>
    public Sprite[] timerSprites = [];

    /// <summary>Seconds.</summary>
    public float timeToWash = 10;

    /// <summary>What a name must contain, in lower case, so that the rack takes the thing.</summary>
    public string[] allowedNames = [];
    public SoundClip? beepSound, workingSound;
    public bool isOpen;

    readonly OneRun washing;
    StateGate? rackDoor;
    OwnedSound? acWorking;
    WFClickableObject? doorClickable;
    WFEObjectAnimation? doorAnimation;
    bool isRunning;

    public WFCDishWasher() => washing = new(this);

    protected override void Started()
    {
        acWorking = new(this, workingSound, loop: true);
        if (Fill(out doorClickable)) Touches.Hear(this, doorClickable, up: HandleDoorClicked);
        if (Fill(out doorAnimation)) FrameEnds.Hear(this, doorAnimation, last: HandleOnDoorOpen, first: HandleOnDoorClose);
        Sockets.Hear(this, socket, before: HandleOnBeforeReceiveObject, leave: HandleOnRemovedObject);
        // The gate starts from the current isOpen; after that the two door handlers set flag and
        // gate together, and have to stay in step.
        rackDoor = new StateGate(this, isOpen).WhenOpen(socket);
        SetRunningIndicator(true);
        SaveCare.Of(this).Settle(HandleOnBeforSave);
    }

    void HandleOnBeforeReceiveObject(object sender, WFDraggableObject draggable)
    {
        if (CanEnter(draggable))
        {
            DiscardFoodFrom(draggable);
            EnableStackable(draggable, false);
            if (!HasStack(draggable)) return;
        }
        // Reached by a thing whose name does not fit and by one that carries a stack; the latter
        // has already lost its loose food.
        socket!.Discard(draggable);
    }

    void HandleOnRemovedObject(object sender, WFDraggableObject draggable) => EnableStackable(draggable, true);

    /// <summary>
    /// The thing's name is lowered, the entries are not: "plate" admits "Plate_Blue", while "Plate"
    /// matches nothing. An empty list refuses everything.
    /// </summary>
    bool CanEnter(WFDraggableObject draggable) => Array.Exists(allowedNames, draggable.Name.ToLowerInvariant().Contains);

    static bool HasStack(WFDraggableObject draggable) => draggable.Object.First<WFEStackable>() is { stack.Count: > 0 };

    static void EnableStackable(WFDraggableObject draggable, bool state)
    {
        if (draggable.Object.FirstBelow<WFEStackable>(inactiveToo: true) is { } stackable) stackable.Enabled = state;
    }

    /// <summary>What lies on a plate stays there until it is washed off.</summary>
    static void DiscardFoodFrom(WFDraggableObject draggable)
    {
        foreach (var place in draggable.Object.AllBelow<WFSocket>())
        {
            if (place.Object.Has<WFEPlate>()) continue;
            foreach (var food in place.Object.AllBelow<WFEFoodItem>())
                if (food.GetObject<WFDraggableObject>() is { } thing) place.Discard(thing);
        }
    }

    void HandleDoorClicked(object sender, Vector2 position)
    {
        // A click during a wash is ignored, so the door stays shut until the cycle ends.
        if (!isRunning) doorAnimation.Live()?.PlayTheAnimation();
    }

    void HandleOnDoorOpen(object sender)
    {
        isOpen = true;
        SetRunningIndicator(true);
        rackDoor!.Set(isOpen);
    }

    void HandleOnDoorClose(object sender)
    {
        isOpen = false;
        rackDoor!.Set(isOpen);
        // An empty rack starts no wash, and the door then stays shut until it is clicked.
        if (socket.Live() is not { Count: > 0 }) return;
        SetRunningIndicator(false);
        washing.Start(StartWashing());
    }

    void SetRunningIndicator(bool rests) => OneShown.Either(!rests, onLight, offLight);

    void ShowTimer(int picture)
    {
        if (timerSR.Live() is { } timer && picture < timerSprites.Length) timer.Sprite = timerSprites[picture];
    }

    void Beep() => WFSoundManager.Instance?.Play(beepSound, is3D: true, target: Transform);

    /// <summary>
    /// With timeToWash at 10 the dishes are clean after about 5 seconds, the closing beeps come at
    /// about 10, 10.5 and 11, and only then does the reset clear isRunning.
    /// </summary>
    Steps StartWashing()
    {
        StartDishWasher();
        yield return timeToWash * 0.5f;
        CleanDishes();
        yield return timeToWash * 0.5f;
        Beep();
        yield return BeepInterval;
        Beep();
        yield return BeepInterval;
        Beep();
        StopDishWasher();
    }

    void StartDishWasher()
    {
        isRunning = true;
        acWorking!.Play();
        Beep();
        bubbleParticles.Live()?.Play();
        ShowTimer(2);
    }

    void CleanDishes()
    {
        ShowTimer(1);
        if (socket.Live() is not { } rack) return;
        foreach (var dish in rack.DraggablesList) Dishes.Clean(dish);
    }

    void StopDishWasher() => ResetDishWasher();

    void ResetDishWasher()
    {
        washing.Stop();
        acWorking!.Stop();
        SetRunningIndicator(true);
        ShowTimer(0);
        bubbleParticles.Live()?.Stop();
        isRunning = false;
        // Outside a save a closed door opens even over an empty rack; during a save it opens only
        // when something is inside. The flag isOpen follows later, in HandleOnDoorOpen.
        if (isOpen || WFSharing.beforeSave && socket.Live() is not { Count: > 0 }) return;
        doorAnimation.Live()?.PlayTheAnimation();
        if (socket.Live() is { Count: > 0 }) sparkleParticles.Live()?.Play();
    }

    /// <summary>Nobody finds dirty dishes behind a closed door in the morning.</summary>
    void HandleOnBeforSave()
    {
        // Needs no running wash, so dishes in an open rack are cleaned too. The reset comes second
        // because CleanDishes leaves the halfway picture on the timer.
        CleanDishes();
        ResetDishWasher();
    }
}
