namespace Wrenfold.Custom.Street;

/// <summary>Washes what is shut in, plates on edge, and opens by itself. Closed in the middle of it, the game finds clean dishes.</summary>
public sealed class WFCStreetWashingMachine : WFBehaviour
{
    const float BeepInterval = 0.5f;

    static readonly NameWords plates = new(["plate", "dish"], ignoreCase: true);

    public SceneObject? onLight, offLight;

    /// <summary>The rack.</summary>
    public WFSocket? socket;
    public BoxCollider? doorColl;

    /// <summary>Bubbles while it washes, and a sparkle at the end.</summary>
    public WFEInstantiateParticleSystem? inst, sparkleInst;
    public SpriteDisplay? timerSR;

    /// <summary>At rest, in the second half of a wash, and in the first one.</summary>
    public Sprite[] timerSprites = [];

    /// <summary>Seconds.</summary>
    public float timeToWash = 10;

    /// <summary>What the rack takes has one of these in its name.</summary>
    public string[] allowedNames = [];

    /// <summary>How far a plate is lifted when it is turned.</summary>
    public float plateMoveAmount = 0.39f;
    public SoundClip? beepSound, workingSound;

    readonly OneRun beeping;
    OwnedSound? acWorking;
    WFEClickObjectAnimation? door;
    StateGate? gate;

    public WFCStreetWashingMachine() => beeping = new(this);

    protected override void Started()
    {
        if (socket.Live() is not { } rack || !Fill(out door)) return;
        acWorking = new(this, workingSound, loop: true);
        var allowed = new NameWords(allowedNames, ignoreCase: true);
        SocketFilter.Refuse(this, rack, dish => !allowed.FindIn(dish.Name) || dish.Object.First<WFEStackable>() is { stack.Count: > 0 });
        Sockets.Hear(this, rack, Prepare, SocketRemove);
        SocketPose.In(this, rack, dish => plates.FindIn(dish.Name) ? new(Offset: new(0, plateMoveAmount), Angle: 90) : null);
        Dishes.CloseIn(this, rack);

        var washing = new WorkRun(this, timeToWash, Show, Finish).Locks(doorColl, Object.First<WFClickableObject>()).At(0.5f, Rinse);
        Show(false);
        gate = new StateGate(this).WhenOpen(rack).Follow(door).Then(open =>
        {
            if (!open && rack.Count > 0) washing.Start();
        });

        void Finish()
        {
            sparkleInst.Live()?.Play();
            door.Put(open: true);
            gate!.Set(true);
            beeping.Start(Beep(3));
        }
    }

    /// <summary>Food falls off what is put on edge, and no other dish is piled on it.</summary>
    void Prepare(object sender, WFDraggableObject dish)
    {
        if (plates.FindIn(dish.Name))
            foreach (var place in dish.Object.AllBelow<WFSocket>()) place.DiscardAll();
        Pile(dish, false);
    }

    void SocketRemove(object sender, WFDraggableObject dish) => Pile(dish, true);

    static void Pile(WFDraggableObject dish, bool can)
    {
        foreach (var stackable in dish.Object.AllBelow<WFEStackable>(inactiveToo: true)) stackable.Enabled = can;
    }

    void Show(bool works)
    {
        OneShown.Either(works, onLight, offLight);
        acWorking!.Set(works);
        inst.Live()?.Set(works);
        ShowTimer(works ? 2 : 0);
        if (works) beeping.Start(Beep(1));
    }

    void ShowTimer(int picture)
    {
        if (timerSR.Live() is { } timer && picture < timerSprites.Length) timer.Sprite = timerSprites[picture];
    }

    void Rinse()
    {
        ShowTimer(1);
        foreach (var dish in socket!.DraggablesList) Dishes.Clean(dish);
    }

    Steps Beep(int times)
    {
        while (times-- > 0)
        {
            WFSoundManager.Instance?.Play(beepSound, is3D: true, target: Transform);
            yield return BeepInterval;
        }
    }
}
