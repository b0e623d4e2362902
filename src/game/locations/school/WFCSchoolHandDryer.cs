namespace Wrenfold.Custom;

/// <summary>Blows until it is tapped again.</summary>
public sealed class WFCSchoolHandDryer : WFBehaviour
{
    public SoundClip? onLoop;

    /// <summary>It blows, also on the next morning.</summary>
    public bool isOn;

    protected override void Started()
    {
        var blowing = new OwnedSound(this, onLoop, loop: true);
        var air = Object.FirstBelow<WFEInstantiateParticleSystem>();
        _ = new TapSwitch(this, Object.First<IInput>(), isOn, on =>
        {
            isOn = on;
            blowing.Set(on);
            air?.Set(on);
        });
    }
}
