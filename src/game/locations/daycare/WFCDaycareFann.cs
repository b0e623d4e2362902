namespace Wrenfold.Custom;

/// <summary>A fan. A tap switches it on and off; its blades stop where they are.</summary>
public sealed class WFCDaycareFann : WFBehaviour
{
    const float Speed = 300;

    /// <summary>Its blades.</summary>
    public SceneObject? go;

    /// <summary>Its breeze.</summary>
    public SoundClip? sound;
    [Stored] bool isOn;

    protected override void Started()
    {
        var blades = new Spin(this, go.Live()?.Transform, Speed);
        var breeze = new OwnedSound(this, sound, loop: true, volume: 0.4f);
        _ = new TapSwitch(this, Object.First<WFClickableObject>(), isOn, on =>
        {
            isOn = on;
            breeze.Set(on);
            blades.Set(on);
        });
    }
}
