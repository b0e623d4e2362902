namespace Wrenfold.Custom;

/// <summary>A radio that plays its one song, with a lamp and dancing notes, until it is pressed again.</summary>
public sealed class WFCGarageRadio : WFBehaviour
{
    public WFEInstantiateParticleSystem? ps;
    public SoundClip? loop;
    public bool isOn;
    public SceneObject? LED;

    protected override void Started()
    {
        var music = new OwnedSound(this, loop, loop: true);
        _ = new TapSwitch(this, Object.First<IInput>(), isOn, on =>
        {
            isOn = on;
            music.Set(on);
            ps.Live()?.Set(on);
            if (LED.Live() is { } lamp) lamp.Active = on;
        });
    }
}
