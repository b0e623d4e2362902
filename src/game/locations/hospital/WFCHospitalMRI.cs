namespace Wrenfold.Custom.Hospital;

/// <summary>Two arrows that send the bed of a scanner in and out, as long as that is switched on.</summary>
public sealed class WFCHospitalMRI : WFBehaviour
{
    /// <summary>The left one calls the bed out, the right one sends it in.</summary>
    public WFClickableObject? leftBut, rightBut;

    /// <summary>Its machine hears "isTrue" for in and "isFalse" for out.</summary>
    public RObject rbed = new();

    /// <summary>Its machine knows "isOn".</summary>
    public RObject rbutton = new();
    public SoundClip? sound;

    readonly StateGate gate;
    ContentMachine? bed, power;
    OwnedSound? motor;
    InRoom? room;

    public WFCHospitalMRI() => gate = new(this);

    bool isOn => power.Live()?.Find<SwitchVariable>("isOn") is { Value: true };

    protected override void Started()
    {
        room = new(this);
        gate.WhenOpen(leftBut, rightBut);
        Hear(leftBut, "isFalse");
        Hear(rightBut, "isTrue");
        RefWait.When(this, Join, rbed, rbutton);
        SaveCare.Of(this).Settle(() => motor?.Stop());
    }

    void Join()
    {
        bed = rbed.Target?.First<ContentMachine>();
        power = rbutton.Target?.First<ContentMachine>();
        motor ??= new(this, sound, loop: true);
    }

    protected override void Frame()
    {
        if (room is { Shows: true }) gate.Set(isOn);
    }

    void Hear(WFClickableObject? arrow, string way)
    {
        if (arrow.Live() is not { } button) return;
        // A quick tap may be over before it counts as held.
        DelegatePosition down = (_, _) =>
        {
            motor?.Set(true);
            MoveBed(way);
        };
        DelegatePosition hold = (_, _) => MoveBed(way), up = (_, _) => motor?.Stop();
        Touches.Hear(this, button, down: down, hold: hold, up: up);
    }

    /// <summary>"Send" would also answer to what content sends the desk's own machine.</summary>
    void MoveBed(string way)
    {
        if (isOn) bed.Live()?.Send(way);
    }
}
