/*
 * Waits for the handle, then lets each tap toggle it between 0 and 180 degrees. The handle reports
 * its state to Run, which stores it and switches water and sound.
 */
namespace Wrenfold.Custom;

/// <summary>A tap turns the handle, and the water runs or stops. It runs on the next day.</summary>
public sealed class WFCSpaShower : WFBehaviour
{
    const float TurnTime = 1, OpenAngle = 180;

    public bool isOn;
    public WFEInstantiateParticleSystem? particle;

    /// <summary>The handle.</summary>
    public RObject rotateThis = new();

    public SoundClip? loop;

    TwoPlaces? handle;
    OwnedSound? sound;

    protected override void Started() => RefWait.When(this, Join, rotateThis);

    void Join()
    {
        sound ??= new(this, loop, loop: true);
        handle = new TwoPlaces(this, isOn, TurnTime, turned: Run).Turn(rotateThis.Target!.Transform, 0, OpenAngle).Locks(Object.First<BoxCollider>());
        Taps.Hear(this, Object.First<WFClickableObject>(), handle.Toggle, TapMoment.Release);
        // The handle is created already open here, so the water is started by hand.
        if (isOn) Run(true);
    }

    void Run(bool on)
    {
        isOn = on;
        particle.Live()?.Set(on);
        sound!.Set(on);
    }

    /// <summary>
    /// Before Join has made the handle, this call has no effect.
    /// </summary>
    public void CallChangeState(bool active) => handle?.Set(active);
}
