/*
 * Turns the wheels and sets the smoke of a car that CarCall moves. StartCar raises the flag and
 * the smoke and runs YRunwheel under Tag; StopCar lowers the flag and ends that routine, but
 * leaves the smoke as it is until ResetParticle.
 */
using System.Globalization;

namespace Wrenfold.Extensions;

/// <summary>A car that comes to a stop when it is called, with a driver in front and its guests behind him.</summary>
public abstract class CalledCar : WFBehaviour, IRoadPlace
{
    const float Turn = 30, DrivingSmoke = 80, RestingSmoke = 30;

    /// <summary>The first one is the driver's.</summary>
    public WFSocket[] frontSeat = [], backSeat = [];
    public SpriteDisplay[] wheels = [];
    public WFEInstantiateParticleSystem? smokePart;
    [Unsaved] public bool isRunning;

    /// <summary>
    /// Only back seats count, so a car with just its driver still gives way in CarCall.MakeWay.
    /// </summary>
    public bool HasGuests => Array.Exists(backSeat, static seat => seat.Live() is { Count: > 0 });

    (float X, float Width)? IRoadPlace.Taken => HasGuests && WFUtilities.CalculateBoundsFromRenderers(Object) is var seen ? (seen.center.X, seen.width) : null;

    /// <summary>
    /// Starting and stopping must use the same tag, or the routine isn't found.
    /// </summary>
    string Tag => "hotelcar" + InstanceNumber.ToString(CultureInfo.InvariantCulture);

    protected override void Removed() => StopCar();

    public void StartCar()
    {
        isRunning = true;
        SetSmoke(DrivingSmoke);
        if (wheels.Length > 0) TaggedRoutines.Run(Tag, YRunwheel());
    }

    public void StopCar()
    {
        isRunning = false;
        if (wheels.Length > 0) TaggedRoutines.Stop(Tag);
    }

    public void ResetParticle() => SetSmoke(RestingSmoke);

    void SetSmoke(float rate)
    {
        if (smokePart.Live()?.particleSys.Live() is { } smoke) smoke.Rate = rate;
    }

    public abstract void CloseDoor();

    Steps YRunwheel()
    {
        while (isRunning && wheels.Length > 0)
            foreach (var wheel in wheels)
            {
                if (wheel.Live() is not { } turned) continue;
                turned.Transform.LocalAngles += new Vector3(0, 0, Turn);
                // The wait follows each wheel, not each round: with two live wheels, each turns 30
                // degrees every second frame.
                yield return Wait.Frame;
            }
    }
}
