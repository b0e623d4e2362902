namespace Wrenfold.Custom.Apartment;

/// <summary>A press turns the cold air on, and off again.</summary>
public sealed class WFCApartmentAirConditioning : WFBehaviour
{
    public SoundClip? sound;

    /// <summary>Has the cold air, and shows while it blows.</summary>
    public SceneObject? inst;
    public bool isPlaying;

    protected override void Started()
    {
        var aud = new OwnedSound(this, sound, loop: true);
        _ = new TapSwitch(this, Object.First<WFClickableObject>(), isPlaying, on =>
        {
            isPlaying = on;
            aud.Set(on);
            if (inst.Live() is not { } air) return;
            air.Active = on;
            if (on) air.FirstBelow<ParticleEffect>()?.Play();
        });
    }
}
