namespace Wrenfold.Custom;

/// <summary>A tap turns it on, and its lamp with it.</summary>
public sealed class WFCPreschoolAirConditioner : WFBehaviour
{
    TapSwitch? power;

    public bool isOn => power is { On: true };

    protected override void Started()
    {
        var onLight = Transform.Children[0].Object;
        power = new(this, Object.First<IInput>(), false, on => onLight.Active = on);
    }
}
