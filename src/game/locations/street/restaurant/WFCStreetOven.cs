namespace Wrenfold.Custom.Street;

/// <summary>A field of a stove. While it is on, food on it and in its pans is cooked after a moment, and a teapot steams.</summary>
public sealed class WFCStreetOven : WFInteractive
{
    const string Teapot = "teapot";
    const float GrownSize = 0.99f;

    /// <summary>A pass of cooking has found food.</summary>
    public event Action? OnOvenCooking;

    /// <summary>Seconds until food is cooked.</summary>
    public float cookDelay = 2;
    public RComponent rSocket = new();
    public SoundClip? turnOnStoveSound;
    public bool isOff = true;

    readonly OneRun cooking;
    List<WFSocket> inPans = [];
    WFSocket? hob;

    public WFCStreetOven() => cooking = new(this);

    protected override void Started() => RefWait.When(this, Join, rSocket);

    void Join()
    {
        hob = rSocket.GetTarget<WFSocket>()!;
        Sockets.Hear(this, hob, OnReceieved, OnRemoved);
        AtEnd(LeavePans);
        // A pot that was left on it in the evening.
        foreach (var pot in hob.DraggablesList) OnReceieved(hob, pot);
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        isOff = !isOff;
        if (isOff) cooking.Stop();
        else WFSoundManager.Instance?.Play(turnOnStoveSound, is3D: true, target: Transform);
        if (hob.Live() is not { FirstChild: { } pot }) return;
        Steam(pot, !isOff);
        Cook();
    }

    void OnReceieved(object sender, WFDraggableObject draggable)
    {
        foreach (var inPan in draggable.Object.AllBelow<WFSocket>())
        {
            if (inPans.Contains(inPan)) continue;
            inPans.Add(inPan);
            inPan.OnReceivedObject += DraggableOnReceive;
        }
        Steam(draggable, !isOff);
        Cook();
    }

    void OnRemoved(object sender, WFDraggableObject draggable)
    {
        Steam(draggable, false);
        LeavePans();
    }

    void LeavePans()
    {
        foreach (var inPan in inPans)
            if (inPan.Live() != null) inPan.OnReceivedObject -= DraggableOnReceive;
        inPans.Clear();
    }

    void DraggableOnReceive(object sender, WFDraggableObject draggable) => Cook();

    static void Steam(WFDraggableObject pot, bool on)
    {
        if (!pot.Name.Contains(Teapot, StringComparison.OrdinalIgnoreCase) || pot.Object.FirstBelow<ParticleEffect>() is not { } steam) return;
        if (on) steam.Play();
        else steam.Stop();
    }

    /// <summary>What comes later has a time of its own.</summary>
    void Cook()
    {
        if (!isOff) cooking.Start(YCook(), WhileRunning.Beside);
    }

    Steps YCook()
    {
        var dish = hob!.FirstChild;
        yield return cookDelay;
        if (dish.Live() is not { } pot) yield break;
        var foods = pot.Object.AllBelow<WFEFoodItem>();
        if (foods.Count > 0) OnOvenCooking?.Invoke();
        foreach (var food in foods)
        {
            // It has to be all there first.
            while (food.Live()?.GetObject<WFDraggableObject>()?.Sprites is { Scale.X: < GrownSize }) yield return Wait.Frame;
            food.Live()?.CookFood(withParticle: true);
        }
    }
}
