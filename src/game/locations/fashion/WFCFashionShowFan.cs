namespace Wrenfold.Custom;

/// <summary>A fan. Its switch tells whether it turns, also on the next morning.</summary>
public sealed class WFCFashionShowFan : WFBehaviour
{
    public SoundClip? sound;

    /// <summary>The pictures of its switch.</summary>
    public Sprite? on, off;
    public SpriteDisplay? button;
    public WFEInstantiateParticleSystem? particle;

    protected override void Started()
    {
        var hum = new OwnedSound(this, sound, loop: true);
        var blades = Object.First<WFEObjectAnimation>();
        _ = new TapSwitch(this, Object.First<WFClickableObject>(), button.Live() is { } shown && on.Live() != null && shown.Sprite == on, isOn =>
        {
            hum.Set(isOn);
            if (button.Live() is { } picture) picture.Sprite = isOn ? on : off;
            particle.Live()?.Set(isOn);
            if (blades == null) return;
            blades.StandStill();
            if (isOn) blades.PlayTheAnimation();
        });
    }
}
