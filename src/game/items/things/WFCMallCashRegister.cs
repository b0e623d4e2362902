namespace Wrenfold.Custom;

/// <summary>A till. Some taps open its drawer, and so does money that is put into it; each time there is more inside. The next tap shuts it.</summary>
public sealed class WFCMallCashRegister : WFInteractive
{
    /// <summary>How far things move in a frame, and how far below the drawer they are found.</summary>
    const float Shove = 0.1f, Reach = 1;

    public SoundClip? openSound, closeSound;
    public WFClickSpawner? spawner;

    /// <summary>The drawer.</summary>
    public WFSocket? socket;
    public int numberTimesClicked, clickTimeNeeded = 3;

    /// <summary>The states of its animator.</summary>
    public string open = "open", close = "close";
    public bool isOpen;

    /// <summary>What lies here is pushed aside by the opening drawer.</summary>
    public WFPlacementCollider[] pushPlacement = [];
    public bool pushLeft;

    readonly List<Hit> hits = [];
    readonly OneRun push, stop;
    readonly WorkLock inside;
    AnimatorComponent? anim;
    bool isFilling;

    public WFCMallCashRegister() => (push, stop, inside) = (new(this), new(this), new(this));

    protected override void Started()
    {
        if (Fill(out anim)) anim.Play(isOpen ? open : close, 1);
        if (socket.Live() is not { } drawer) return;
        Sockets.Hear(this, drawer, Received);
        SetDraggablesColliders(isOpen);
    }

    protected override void OnPointerDown(object sender, Vector2 position) => TriggerCashRegister(false);

    public void TriggerCashRegister(bool forceOpen)
    {
        if (!forceOpen)
        {
            if (isOpen)
            {
                CloseCashRegister();
                return;
            }
            if (++numberTimesClicked < clickTimeNeeded) return;
        }
        OpenCashRegister();
    }

    /// <summary>What it gives itself must not open it again, without end.</summary>
    void Received(object sender, WFDraggableObject draggable)
    {
        if (!isFilling) OpenCashRegister();
    }

    public void OpenCashRegister()
    {
        numberTimesClicked = 0;
        Show(true);
        isFilling = true;
        spawner.Live()?.GenerateNewItem();
        isFilling = false;
    }

    public void CloseCashRegister() => Show(false);

    void Show(bool on)
    {
        isOpen = on;
        SetDraggablesColliders(on);
        anim.Live()?.Play(on ? open : close, 0);
        WFSoundManager.Instance?.Play(on ? openSound : closeSound);
    }

    /// <summary>Nothing is taken out of a closed drawer.</summary>
    public void SetDraggablesColliders(bool on)
    {
        inside.Release();
        if (on || socket.Live() is not { } drawer) return;
        foreach (var thing in drawer.DraggablesList) inside.Take(thing.Physics.DraggableCollider);
    }

    public void StartPushObjects()
    {
        if (pushPlacement.Length == 0 || socket.Live() is not { } drawer || !isOpen) return;
        push.Start(Push(drawer));
        if (!stop.IsRunning) stop.Start(Stop(1));
    }

    public void StopPushObjects() => stop.Start(Stop(0));

    Steps Push(WFSocket drawer)
    {
        while (isOpen)
        {
            yield return Wait.EndOfFrame;
            var bounds = drawer.Collider!.Bounds;
            var edge = (pushLeft ? bounds.Left : bounds.Right) - drawer.Collider.Offset.X;
            Probe.Ray(hits, new(edge, drawer.WorldPositionY), -Vector2.UnitY, Reach, PhysicsLayer.InteractiveMask);
            foreach (var hit in hits)
                if (hit.Collider?.Object.First<WFDraggableObject>() is { CurrentPlacementParent: { } board } thing && Array.IndexOf(pushPlacement, board) >= 0)
                    thing.WorldPositionX += pushLeft ? -Shove : Shove;
        }
    }

    Steps Stop(float delay)
    {
        yield return delay;
        push.Stop();
    }
}
