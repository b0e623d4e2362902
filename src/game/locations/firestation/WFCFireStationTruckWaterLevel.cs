namespace Wrenfold.Custom.FireStation;

/// <summary>The tank of a fire engine. Hose and cannon empty it, and it fills again little by little.</summary>
public sealed class WFCFireStationTruckWaterLevel : WFBehaviour
{
    internal const float Empty = 0.02f;

    /// <summary>Shares of the tank in a second.</summary>
    const float Flow = 0.03f, Inflow = 0.1f;
    const float Pause = 0.2f;

    public bool isThereWater = true;
    public WFCFireStationWaterCannonLever? waterCannon;
    public WFCFireStationTruckHose? waterPipe;

    /// <summary>The first thing in it: as high as the water stands.</summary>
    [Unsaved] public SpriteDisplay? waterSprite;

    /// <summary>What floats on it.</summary>
    public Transform? floating;

    /// <summary>The wheel of the inlet. Turned open it lets water in.</summary>
    public WFEClickObjectAnimation? anim;
    public SoundClip? sound;

    /// <summary>The wheel cannot be turned while the tank is full, or while water flows out of it.</summary>
    public RComponent rg = new();

    /// <summary>Water flows out of the cannon, and out of the hose.</summary>
    [Unsaved] public bool water1, water2;

    readonly OneRun draining, filling;
    readonly WorkLock inlet;
    OwnedSound? ac;
    float surface;

    public WFCFireStationTruckWaterLevel() => (draining, filling, inlet) = (new(this), new(this), new(this));

    public float Level
    {
        get => waterSprite.Live()?.Transform.LocalScale.Y ?? 0;
        private set
        {
            if (waterSprite.Live() is not { } water) return;
            water.Transform.LocalScale = water.Transform.LocalScale with { Y = value };
            if (floating.Live() is { } duck) duck.LocalPosition = duck.LocalPosition with { Y = water.Transform.LocalPosition.Y + surface * value };
        }
    }

    protected override void Started()
    {
        ac = new(this, sound, loop: true);
        waterSprite = Transform.Children[0].Object.First<SpriteDisplay>();
        if (waterSprite.Live()?.Sprite is { } water) surface = water.Local.Y + water.Local.Height;
        Level = Level;
        // What had flowed in by the evening can be used.
        isThereWater = Level > Empty;
        RefWait.When(this, CloseInlet, rg);
        if (anim.Live() is not { } wheel) return;
        FrameEnds.Hear(this, wheel, last: TurnOn, first: TurnOff);
        // It was left open in the evening.
        if (wheel.index > 0) TurnOn(wheel);
    }

    void TurnOn(object sender)
    {
        isThereWater = false;
        FillTank();
    }

    void TurnOff(object sender)
    {
        isThereWater = Level > Empty;
        filling.Stop();
    }

    public void DrainingWater()
    {
        filling.Stop();
        draining.Start(Drain());
    }

    /// <summary>It also ends what flows in, unless the wheel is open.</summary>
    public void StopDraining()
    {
        if (water1 || water2) return;
        draining.Stop();
        if (isThereWater) filling.Stop();
    }

    /// <summary>Asked for twice, it fills faster.</summary>
    public void FillTank() => filling.Start(Fill(), WhileRunning.Beside);

    public void SetWater1(bool on)
    {
        water1 = on;
        Pour();
    }

    public void SetWater2(bool on)
    {
        water2 = on;
        Pour();
    }

    void Pour()
    {
        StopDraining();
        CloseInlet();
    }

    void CloseInlet()
    {
        inlet.Release();
        if (water1 || water2 || Level >= 1) inlet.Take(rg.GetTarget<PhysicsBody>());
    }

    Steps Drain()
    {
        while (Level > Empty)
        {
            yield return Wait.Frame;
            Level -= Flow * Clock.FrameTime;
        }
        isThereWater = false;
        waterPipe.Live()?.StopWater();
        waterCannon.Live()?.NoWater();
        CloseInlet();
    }

    Steps Fill()
    {
        yield return Pause;
        ac!.Set(true);
        try
        {
            // The hose may take some of it again before the next look.
            while ((Level = MathF.Min(1, Level + Inflow * Clock.FrameTime)) < 1) yield return Wait.Frame;
        }
        finally
        {
            ac.Stop();
        }
        isThereWater = true;
        CloseInlet();
        if (anim.Live() is { isInOriginalState: false } wheel) wheel.PlayAnimation(true);
        filling.Stop();
    }
}
