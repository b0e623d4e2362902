/*
 * Switches the turning blade and its looping sound together through Set.
 */
namespace Wrenfold.Custom.FireStation;

/// <summary>The tail rotor of a helicopter.</summary>
public sealed class WFCFireStationBottomBlade : WFBehaviour
{
    /// <summary>Seconds for a round.</summary>
    public float rotatingwind = 1;
    public Transform? rotatingblade;
    public SoundClip? sound;

    Spin? turning;
    OwnedSound? ac;

    /// <summary>
    /// The minus sets the direction, and a longer round means a slower turn: 2 gives -179.5. Until
    /// this has run, Set does nothing.
    /// </summary>
    protected override void Started() => (turning, ac) = (new(this, rotatingblade, -359 / rotatingwind), new(this, sound, loop: true));

    public void StartRotating() => Set(true);

    public void StopRotating() => Set(false);

    void Set(bool on)
    {
        turning?.Set(on);
        ac?.Set(on);
    }
}
