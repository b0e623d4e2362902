namespace Wrenfold.Custom.FireStation;

/// <summary>The nozzle of a fire engine. It sprays for as long as a finger holds it and the tank has water, and then goes home.</summary>
public sealed class WFCFireStationTruckHose : WFBehaviour, ITethered
{
    /// <summary>Where it rests on the engine.</summary>
    public RComponent HoseSocket = new();
    public WFCFireStationTruckWaterLevel? waterLevel;

    /// <summary>The corners of where it reaches.</summary>
    public Transform? limitMin, limitMax;

    /// <summary>What its water meets.</summary>
    public Transform? waterBox;
    public Vector2 waterSize;
    public LayerBits fireLayer;
    public SoundClip? sound;

    readonly OneRun spraying;
    WFDraggableObject? nozzle;
    WFEHose? line;
    OwnedSound? ac;

    public WFCFireStationTruckHose() => spraying = new(this);

    WFSocket? hoseSocket => HoseSocket.GetTarget<WFSocket>();

    protected override void Started()
    {
        (ac, line) = (new(this, sound, loop: true), Object.FirstAbove<WFEHose>());
        if (!Fill(out nozzle)) return;
        Touches.Hear(this, nozzle, down: Press, hold: Hold, up: Release);
        if (limitMin.Live() is { } corner && limitMax.Live() is { } opposite) DragLimits.On(this, nozzle, DragLimits.Between(corner, opposite));
        RefWait.When(this, GoBack, HoseSocket);
    }

    /// <summary>Into its place on the engine, if that is free.</summary>
    public void GoBack()
    {
        StopWater();
        if (hoseSocket is not { Count: 0 } home || nozzle.Live() is not { } thing) return;
        Scale = Vector2.One;
        home.Receive(thing);
    }

    public void StopWater()
    {
        spraying.Stop();
        line.Live()?.SetParticle(false);
        ac!.Stop();
        waterLevel.Live()?.SetWater2(false);
    }

    void Press(object sender, Vector2 finger)
    {
        if (waterLevel.Live() is not { isThereWater: true } tank)
        {
            StopWater();
            return;
        }
        tank.SetWater2(true);
        tank.DrainingWater();
        line.Live()?.SetParticle(true);
        ac!.Set(true);
        spraying.Start(Spray.Run(waterBox, waterSize, fireLayer, static pet => pet.ResetPatterns()));
    }

    /// <summary>It looks away from the engine, and sprays as soon as the tank has filled.</summary>
    void Hold(object sender, Vector2 finger)
    {
        if (!spraying.IsRunning && waterLevel.Live() is { isThereWater: true }) Press(sender, finger);
        if (hoseSocket is { } home) Scale = new(finger.X > home.WorldPositionX ? -1 : 1, 1);
    }

    void Release(object sender, Vector2 finger) => GoBack();
}
