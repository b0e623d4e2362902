namespace Wrenfold.Custom.Cinema;

/// <summary>A fire that burns until somebody puts it out, and again at the next tap.</summary>
public sealed class WFCCinemaStartStopFire : WFBehaviour
{
    /// <summary>It burns, as in a new world.</summary>
    public bool isOn = true;
    public float soundVolume = 1;
    public bool setColorForParticle;
    public Color colorForParticle = Color.White;
    public SoundClip? sound;
    public WFEInstantiateParticleSystem? partInst;

    protected override void Started()
    {
        var crackling = new OwnedSound(this, sound, loop: true, volume: soundVolume);
        if (setColorForParticle && partInst.Live()?.particleSys.Live() is { } flames) flames.StartColor = colorForParticle;
        _ = new TapSwitch(this, Object.First<IInput>(), isOn, on =>
        {
            isOn = on;
            crackling.Set(on);
            partInst.Live()?.Set(on);
        });
    }
}
