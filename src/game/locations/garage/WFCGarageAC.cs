namespace Wrenfold.Custom;

/// <summary>An air conditioner. A press wakes it, the next one sends it back to sleep.</summary>
public sealed class WFCGarageAC : WFBehaviour
{
    public bool isOn;
    public WFEInstantiateParticleSystem? ps;
    public SoundClip? Sound;

    /// <summary>Its two faces.</summary>
    public SceneObject? awake, asleep;

    protected override void Started()
    {
        var hum = new OwnedSound(this, Sound, loop: true);
        _ = new TapSwitch(this, Object.First<IInput>(), isOn, on =>
        {
            isOn = on;
            hum.Set(on);
            ps.Live()?.Set(on);
            OneShown.Either(on, awake, asleep);
        });
    }
}
