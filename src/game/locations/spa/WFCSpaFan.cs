/*
 * Drives sound, wind and the turning blades from one switch callback, so that all of them follow
 * the same state. The switch begins with the stored isOn, which each change writes back.
 */
namespace Wrenfold.Custom;

/// <summary>The blades of a fan, which a tap on it starts and stops.</summary>
public sealed class WFCSpaFan : WFBehaviour
{
    const float Speed = -360;

    public SoundClip? loop;
    public bool isOn;

    protected override void Started()
    {
        var sound = new OwnedSound(Transform.Parent ?? Transform, loop, loop: true);
        var wind = Object.FirstBelow<WFEInstantiateParticleSystem>();
        var blades = new Spin(this, Transform, Speed);
        _ = new TapSwitch(this, Object.FirstAbove<WFClickableObject>(), isOn, on =>
        {
            isOn = on;
            sound.Set(on);
            wind?.Set(on);
            blades.Set(on);
            // Comes after the spin is switched off, so that the blades rest upright.
            if (!on) LocalRotation = 0;
        });
    }
}
