namespace Wrenfold.Extensions;

/// <summary>
/// A tap that fills a cup at a touch. Each cup takes one of its portions; when they are used up it is full again after a while.
/// Without a cup some drops are lost.
/// </summary>
public abstract class DrinkDispenser : WFInteractive
{
    /// <summary>It has stopped for a cup: that is full or gone, or somebody closed the tap.</summary>
    public event Delegate? OnIsFull;
    public event Delegate? OnFilling;

    public Color liquidColor = Color.White;

    /// <summary>Shows by its height how much is left.</summary>
    public SceneObject? liquidLevel;
    public SoundClip? sound, soundWithNoGlass;
    public WFEInstantiateParticleSystem? partInst;

    /// <summary>How many portions it holds, and the seconds until it is full again.</summary>
    public int refills = 10;
    public float refillInterval = 30;

    /// <summary>It runs. It never does in the morning.</summary>
    [Unsaved] public bool isOn;
    public bool refillWhenEmpty = true;
    public WFSocket? _socket;

    readonly OneRun spilling;
    OwnedSound? splashing;
    CupFiller? tap;
    int _currentLevel;

    protected DrinkDispenser() => spilling = new(this);

    /// <summary>Seconds that it runs without a cup.</summary>
    protected abstract float SpillTime { get; }

    public int CurrentLevel
    {
        get => _currentLevel;
        private set
        {
            _currentLevel = value;
            if (liquidLevel.Live() is { } level) level.Transform.LocalScale = new(1, value / (float)refills, 1);
        }
    }

    protected override void Started()
    {
        splashing = new(this, soundWithNoGlass, loop: true);
        var pouring = new OwnedSound(this, sound);
        tap = new(this, _socket, partInst, on =>
        {
            pouring.Set(on);
            Turn(on);
            if (!on) OnIsFull?.Invoke(this);
        });
        CurrentLevel = refills;
        Turn(false);
        SaveCare.Of(this).Settle(spilling.Stop);
        if (_socket.Live() is not { } place) return;
        SocketFilter.Refuse(this, place, static thing => !thing.Object.Has<WFECup>());
        Sockets.Hear(this, place, Socket_OnReceivedObject);
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (isOn)
        {
            spilling.Stop();
            tap!.Stop();
        }
        else if (CurrentLevel == 0) RefillLater();
        else if (tap!.Cup == null) spilling.Start(Spill());
        else if (!tap.Cup.IsFilled)
        {
            FillCup();
            if (--CurrentLevel == 0) RefillLater();
        }
    }

    void FillCup()
    {
        tap!.PourOnly(liquidColor);
        OnFilling?.Invoke(this);
    }

    Steps Spill()
    {
        Turn(true);
        splashing!.Set(true);
        Jet.EndAt(partInst.Live()?.particleSys, _socket.Live()?.WorldPositionY ?? WorldPositionY);
        Jet.Begin(partInst.Live()?.particleSys, liquidColor);
        try
        {
            yield return SpillTime;
        }
        finally
        {
            partInst.Live()?.Set(false);
            splashing.Set(false);
            Turn(false);
        }
    }

    /// <summary>One that comes while drops fall is filled by them.</summary>
    void Socket_OnReceivedObject(object sender, WFDraggableObject cup)
    {
        if (!spilling.IsRunning) return;
        spilling.Stop();
        if (tap!.Cup is { IsFilled: false }) FillCup();
    }

    void RefillLater()
    {
        if (refillWhenEmpty && !HasCalls(nameof(Refill))) CallLater(nameof(Refill), refillInterval);
    }

    void Refill() => CurrentLevel = refills;

    void Turn(bool on)
    {
        isOn = on;
        ShowRunning(on);
    }

    protected abstract void ShowRunning(bool on);
}
