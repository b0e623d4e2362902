namespace Wrenfold.Custom.Bakery;

/// <summary>
/// An oven for pizza. Shut in, one is baked after five seconds. Nobody tells it to stop: five seconds later it smokes, and
/// then the alarm rings.
/// </summary>
public sealed class WFCOvenDoorSocketHandler : WFBehaviour
{
    const float COOK_DURATION = 5, BURN_PIZZA_AFTER = 5, START_SPRINKLERS_AFTER = 3, LongestTap = 0.35f;
    const string PIZZA_ROOM_NAME = "PizzaRoom";

    static readonly Color Burnt = new(0.7f, 0.5f, 0.4f);

    public WFSocket? socket;

    /// <summary>The door: shut in its first frame, open in its last one.</summary>
    public WFEClickObjectAnimation? objectAnimation;
    public RComponent rSmokePS = new(), rFirePS = new();
    public RObject rSmokeDetector = new();
    public RComponent rClock = new(), rBurnedPizzaFirePS = new();

    WFEInstantiateParticleSystem? smokePS, firePS, _burnedPizzaFirePS;
    WFCCookingClock? clock;
    WFEFire? _fireRefference;
    InRoom? room;

    /// <summary>The door fell shut while nobody was in the room.</summary>
    bool waits;

    /// <summary>A pizza has begun to bake here, and was neither taken out nor burnt yet. A night does not save it.</summary>
    [Stored] bool isBaking;
    bool isTimed;
    (WFDraggableObject? Pizza, double At) lifted;

    WFCCreatePizzaHandler? Pizza => socket.Live()?.FirstChild?.Object.First<WFCCreatePizzaHandler>();

    protected override void Started() => RefWait.When(this, Join, rSmokePS, rFirePS, rClock);

    void Join()
    {
        smokePS = rSmokePS.GetTarget<WFEInstantiateParticleSystem>();
        firePS = rFirePS.GetTarget<WFEInstantiateParticleSystem>();
        clock = rClock.GetTarget<WFCCookingClock>();
        _burnedPizzaFirePS = rBurnedPizzaFirePS.GetTarget<WFEInstantiateParticleSystem>();
        firePS.Live()?.Play();
        Sockets.Hear(this, socket, HandlePutIn, HandleTakenOut);
        // What was shut in last evening is in there still.
        if (objectAnimation.Live() is { } door) new StateGate(this, isOpen: true).WhenOpen(socket).Then(ToggleSocket).Follow(door);
        room = new(this, static name => name == PIZZA_ROOM_NAME, shows =>
        {
            if (shows && isBaking) BakeOn();
            else if (shows && waits) StartCooking();
        });
        AtEnd(StopTimers);
    }

    void ToggleSocket(bool open)
    {
        waits = !open;
        if (waits && room?.Shows == true) StartCooking();
    }

    public void StartCooking()
    {
        waits = false;
        if (Pizza is not { } pizza) return;
        if (pizza.cooked)
        {
            if (pizza.spawners.Live() is { } slices) slices.Active = false;
            return;
        }
        if (isBaking || !pizza.SearchRecipe() || firePS.Live()?.particleSys.Live() is not { IsEmitting: true }) return;
        isBaking = true;
        BakeOn();
    }

    void BakeOn()
    {
        if (isTimed) return;
        isTimed = isBaking = Pizza != null;
        if (Pizza is { cooked: true }) CallLater(nameof(BurnPizza), BURN_PIZZA_AFTER);
        else if (isBaking)
        {
            CallLater(nameof(CookDoneHandler), COOK_DURATION);
            clock.Live()?.StartTimer(COOK_DURATION);
        }
    }

    public void CookDoneHandler()
    {
        if (Pizza is { } pizza && pizza.SearchRecipe()) pizza.CookPiza();
        CallLater(nameof(BurnPizza), BURN_PIZZA_AFTER);
    }

    public void BurnPizza()
    {
        smokePS.Live()?.Play();
        clock.Live()?.StopSounds();
        CallLater(nameof(StartSprinklers), START_SPRINKLERS_AFTER);
    }

    public void StartSprinklers()
    {
        isBaking = false;
        rSmokeDetector.Target?.First<ContentMachine>()?.GoTo("OnTrigger");
        if (Pizza is { } pizza)
        {
            pizza.slicesTint = Burnt;
            pizza.Object.FirstBelow<WFSprites>()?.TintColors(Burnt);
        }
        if (_fireRefference.Live() == null && (Object.FirstOwn<WFEFire>() ?? WFUtilities.FindComponent<WFEFire>()) is { } fire)
        {
            _fireRefference = fire;
            fire.OnFireEnd += HandleFireEnd;
            AtEnd(() => fire.OnFireEnd -= HandleFireEnd);
        }
        _burnedPizzaFirePS.Live()?.Play();
    }

    void HandleFireEnd(object sender) => StopSmokePS();

    public void StopSmokePS()
    {
        smokePS.Live()?.particleSys.Live()?.Stop();
        smokePS.Live()?.particleSys.Live()?.Clear();
        _burnedPizzaFirePS.Live()?.Set(false);
    }

    /// <summary>A raw pizza covers most of the open door: a tap on it, which only lifts it, shuts it in.</summary>
    void HandlePutIn(object sender, WFDraggableObject pizza)
    {
        if (lifted.Pizza == pizza && Clock.Now - lifted.At < LongestTap && Pizza is { cooked: false } && objectAnimation.Live() is { isPlaying: false } door) door.PlayAnimation(true);
    }

    void HandleTakenOut(object sender, WFDraggableObject pizza)
    {
        lifted = (pizza, Clock.Now);
        isBaking = false;
        StopTimers();
        firePS.Live()?.Play();
    }

    void StopTimers()
    {
        isTimed = false;
        CancelCalls(nameof(CookDoneHandler));
        CancelCalls(nameof(BurnPizza));
        CancelCalls(nameof(StartSprinklers));
        clock.Live()?.StopTimer();
        clock.Live()?.StopSounds();
        StopSmokePS();
    }
}
