using System.Globalization;

namespace Wrenfold.Custom.Home;

/// <summary>A taxi with a driver in front and its guests behind him.</summary>
public sealed class WFCHomeTaxiCar : WFBehaviour
{
    const float Turn = 30, DrivingSmoke = 80, RestingSmoke = 30;

    /// <summary>The first one is the driver's.</summary>
    public WFSocket[] frontSeat = [], backSeat = [];

    /// <summary>Its first frame is the closed one.</summary>
    public WFEClickObjectAnimation? door;
    public SpriteDisplay[] wheels = [];
    public WFEInstantiateParticleSystem? smokePart;
    [Unsaved] public bool isRunning;

    public bool HasGuests => Array.Exists(backSeat, static seat => seat.Live() is { Count: > 0 });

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

    public void CloseDoor()
    {
        if (door.Live() is { index: not 0 } open) open.PlayAnimation(false);
    }

    Steps YRunwheel()
    {
        while (isRunning && wheels.Length > 0)
            foreach (var wheel in wheels)
            {
                if (wheel.Live() is not { } turned) continue;
                turned.Transform.LocalAngles += new Vector3(0, 0, Turn);
                yield return Wait.Frame;
            }
    }
}

/// <summary>A button with two pictures. Each press shows the other one.</summary>
public sealed class WFCHomeTaxiButton : WFInteractive
{
    public SpriteDisplay? button;
    public Sprite? onButton, offButton;
    public bool isOn;

    protected override void OnPointerDown(object sender, Vector2 position) => CallTaxi();

    public void CallTaxi()
    {
        isOn = !isOn;
        button.Live()?.Sprite = isOn ? onButton : offButton;
    }
}
