namespace Wrenfold.Custom.Police;

/// <summary>
/// Its button brings a fresh cup down out of the machine, which fills it. The holder and the spout go up again when the cup
/// is taken. Meanwhile the secret lift has to wait.
/// </summary>
public sealed class WFCPoliceCoffeeMachine : WFBehaviour
{
    const float SpoutUp = -0.084f, SpoutDown = -0.392f, SpoutComes = 1.5f, Pours = 2, RunsFor = 2, BesideIt = 0.9f;
    static readonly Vector2 steamPlace = new(0.002014f, 0.175f);

    /// <summary>The button.</summary>
    public WFClickableObject? clickSpawner;

    /// <summary>Shows the coffee running when it is pressed, which only the machine does.</summary>
    public WFClickableObject? clickMachine;

    /// <summary>Holds the cup.</summary>
    public WFSocket? socketMachine;

    /// <summary>How high the holder is inside the machine, and below the spout.</summary>
    public float socketMachineCurrentPos = 12.65f, socketMachineAfterPos = 11.896f;
    public WFClickSpawner? spawner;

    /// <summary>What it stands on.</summary>
    public SceneObject? counter;

    /// <summary>The spout.</summary>
    public RObject tap = new();
    [Unsaved] public bool isPouring;
    public SoundClip? loopSound;

    readonly OneRun making, sound;
    readonly WorkLock work, closed;
    OwnedSound? ac;
    HandOut? cups;

    public WFCPoliceCoffeeMachine() => (making, sound, work, closed) = (new(this), new(this), new(this), new(this));

    WFEInstantiateParticleSystem? Steam => socketMachine.Live()?.Object.FirstBelow<WFEInstantiateParticleSystem>();

    protected override void Started()
    {
        ac = new(this, loopSound, loop: true, volume: 0.65f);
        cups = HandOut.Of(this, spawner);
        Taps.Hear(this, clickSpawner, ClickSpawner_OnPointerDown);
        if (socketMachine.Live() is not { } holder) return;
        // Cups come into it through the machine alone.
        closed.Take(holder);
        holder.OnBeforeDiscardObject += PushAside;
        AtEnd(() => holder.OnBeforeDiscardObject -= PushAside);
        Sockets.HearGone(this, holder, SocketMachine_OnRemovedObject);
        SaveCare.Of(this).Settle(making.Stop).Settle(sound.Stop);
    }

    void ClickSpawner_OnPointerDown()
    {
        if (isPouring || socketMachine.Live() is not { } holder) return;
        holder.DiscardAll();
        ClearCounter();
        if (cups?.Ask() is { } cup) making.Start(StartMachine(holder, cup));
    }

    /// <summary>What nobody has taken falls down beside the machine, out of the way of the next cup.</summary>
    void PushAside(object sender, WFDraggableObject cup) => cup.WorldPositionX = WorldPositionX + (Chance.Int(0, 2) * 2 - 1) * BesideIt;

    /// <summary>A cup that was put back stands before the holder, and the next one would come down into it.</summary>
    void ClearCounter()
    {
        foreach (var thing in counter.Live()?.AllBelow<WFDraggableObject>() ?? [])
        {
            if (thing.Object.Parent != counter) continue;
            PushAside(this, thing);
            thing.BeginDrop();
        }
    }

    Steps StartMachine(WFSocket holder, WFDraggableObject cup)
    {
        isPouring = true;
        work.Take(clickSpawner, cup.Physics.DraggableCollider);
        var coffee = cup.Object.First<WFECoffeeCup>();
        try
        {
            holder.Receive(cup);
            sound.Start(StopSound());
            Glide.LocalPlace(this, holder.Object, new(holder.LocalPositionX, socketMachineAfterPos), speed: 1.3f, ease: Ease.InSine);
            while (holder.LocalPositionY != socketMachineAfterPos) yield return Wait.Frame;
            MoveSpout(SpoutDown, 0.5f);
            yield return SpoutComes;
            clickMachine.Live()?.SimulatePointerDown(clickMachine!.WorldPosition);
            clickMachine.Live()?.SimulatePointerUp(clickMachine!.WorldPosition);
            coffee.Live()?.StartGrowingCoffee();
            yield return Pours;
            Steam?.Play();
        }
        finally
        {
            Glide.Finish(this);
            holder.LocalPositionY = socketMachineAfterPos;
            if (tap.Target.Live()?.Transform is { } spout) spout.LocalPosition = spout.LocalPosition with { Y = SpoutDown };
            coffee.Live()?.FillUp();
            work.Release();
            isPouring = false;
        }
    }

    Steps StopSound()
    {
        ac!.Play();
        try
        {
            yield return RunsFor;
        }
        finally
        {
            ac.Stop();
        }
    }

    void SocketMachine_OnRemovedObject(WFDraggableObject cup)
    {
        // Another finger has asked for the next one while this was held before the machine.
        if (socketMachine!.Count > 0) return;
        socketMachine.LocalPositionY = socketMachineCurrentPos;
        MoveSpout(SpoutUp, 1.5f);
        CallLater(nameof(ParticlePos), 0.15f);
    }

    void MoveSpout(float height, float speed)
    {
        if (tap.Target.Live() is { } spout) Glide.LocalPlace(this, spout, new(spout.Transform.LocalPosition.X, height), speed: speed, ease: Ease.InSine);
    }

    /// <summary>The steam stays with the holder, wherever the cup goes.</summary>
    void ParticlePos()
    {
        if (Steam is { } steam) steam.LocalPosition = steamPlace;
    }
}
