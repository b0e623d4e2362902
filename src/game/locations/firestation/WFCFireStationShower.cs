namespace Wrenfold.Custom.FireStation;

/// <summary>A shower. Its handle turns half round, and the water runs until it turns back.</summary>
public sealed class WFCFireStationShower : WFBehaviour
{
    const float Time = 1, Open = 180;

    public bool isOn;

    /// <summary>The water.</summary>
    public WFEInstantiateParticleSystem? particle;
    public RObject rotateThis = new();

    protected override void Started()
    {
        isOn = false;
        var tap = Object.First<WFClickableObject>();
        RefWait.When(this, () =>
        {
            var handle = new TwoPlaces(this, false, Time, turned: ChangeState).Turn(rotateThis.Target?.Transform, 0, Open);
            // Still there for a finger while it turns, or a second tap would open the doors behind it.
            Taps.Hear(this, tap, () =>
            {
                if (!handle.IsMoving) handle.Toggle();
            }, TapMoment.Release);
        }, rotateThis);
    }

    void ChangeState(bool active)
    {
        isOn = active;
        if (particle.Live() is { } shower) shower.Set(active);
    }
}
