namespace Wrenfold.Custom.FarmHouse;

/// <summary>Burns logs: the first one lights it, another one makes it big. After two minutes it is out. A tap lights it or puts it out.</summary>
public sealed class WFCFirePlace : WFBehaviour
{
    const string Log = "Log";
    const float BurningTime = 120;

    public WFSocket? logSocket;
    public List<WFEInstantiateParticleSystem> partInst = [];
    public WFEInstantiateParticleSystem? bigFire, bigFire1;
    public SoundClip? sound;
    public bool fireIsOn;

    /// <summary>What else shows while it burns, and while it is big.</summary>
    public SceneObject? fireLook, bigLook;

    [Stored] bool isBig;
    readonly OneRun burning;
    OwnedSound? ac;

    public WFCFirePlace() => burning = new(this);

    protected override void Started()
    {
        ac = new(this, sound, loop: true);
        Taps.Hear(this, Object.FirstBelow<WFClickableObject>(), Tap);
        Sockets.Hear(this, logSocket, Feed);
        // It burns on in the morning.
        Show(fireIsOn, isBig);
        if (fireIsOn) burning.Start(StopFire());
    }

    void Tap()
    {
        if (fireIsOn) PutOut();
        else Light();
    }

    void Feed(object sender, WFDraggableObject fuel)
    {
        if (!fuel.Name.Contains(Log, StringComparison.OrdinalIgnoreCase))
        {
            logSocket!.DiscardAll();
            return;
        }
        fuel.DestroyMe();
        if (fireIsOn) Show(true, big: true);
        else Light();
    }

    void Light()
    {
        Show(true, big: false);
        burning.Start(StopFire());
    }

    public Steps StopFire()
    {
        yield return BurningTime;
        Show(false, big: false);
    }

    void PutOut()
    {
        burning.Stop();
        Show(false, big: false);
    }

    void Show(bool on, bool big)
    {
        (fireIsOn, isBig) = (on, big);
        ac!.Set(on);
        foreach (var flame in partInst) flame.Live()?.Set(on);
        bigFire.Live()?.Set(big);
        bigFire1.Live()?.Set(big);
        if (fireLook.Live() is { } fire) fire.Active = on;
        if (bigLook.Live() is { } flames) flames.Active = big;
    }
}
