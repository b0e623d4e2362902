namespace Wrenfold.Custom.Cinema;

/// <summary>Turns the light below it on and off.</summary>
public sealed class WFCCinemaLightSwitch : WFBehaviour
{
    const float Pause = 0.9f;

    public bool isOn;

    protected override void Started()
    {
        var button = Object.First<WFClickableObject>();
        var light = Object.FirstBelow<SpriteDisplay>(inactiveToo: true);
        var pause = new WorkLock(this);
        _ = new TapSwitch(this, button, isOn, on =>
        {
            isOn = on;
            if (light.Live() is { } shown) shown.Enabled = on;
        }, _ => pause.For(Pause, button));
    }
}
