namespace Wrenfold.Custom.FireStation;

/// <summary>The cannon on the roof of a fire engine. Its lever turns the water on and off.</summary>
public sealed class WFCFireStationWaterCannonLever : WFInteractive
{
    const float On = 70;

    public WFClickableObject? lever;
    public SpriteDisplay? lightOn;
    public WFEInstantiateParticleSystem? particleInstantiate;

    /// <summary>The tank. Without one it sprays for show.</summary>
    public WFCFireStationTruckWaterLevel? waterLever;

    /// <summary>Nobody is at the lever in the morning.</summary>
    [Unsaved] public bool isOn;
    public Transform? waterBox;
    public Vector2 waterSize;
    public LayerBits fireLayer;
    public SoundClip? sound;

    readonly OneRun spraying;
    OwnedSound? ac;

    public WFCFireStationWaterCannonLever() => spraying = new(this);

    protected override void Started()
    {
        ac = new(this, sound, loop: true);
        Taps.Hear(this, lever, Switch);
        Show(false);
    }

    void Switch()
    {
        if (isOn || waterLever.Live() is { isThereWater: false })
        {
            NoWater();
            return;
        }
        Show(true);
        if (waterLever.Live() is not { } tank) return;
        tank.SetWater1(true);
        tank.DrainingWater();
        spraying.Start(Spray.Run(waterBox, waterSize, fireLayer, static pet => pet.removeShampooPS()));
    }

    public void NoWater()
    {
        Show(false);
        spraying.Stop();
        waterLever.Live()?.SetWater1(false);
    }

    void Show(bool on)
    {
        isOn = on;
        if (lever.Live() is { } handle) handle.LocalRotation = on ? On : 0;
        lightOn.Live()?.Enabled = on;
        particleInstantiate.Live()?.Set(on);
        ac!.Set(on);
    }
}
