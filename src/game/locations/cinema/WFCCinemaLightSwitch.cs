namespace Wrenfold.Custom.Cinema;

/// <summary>Turns the light below it on and off, with whoever flies around it.</summary>
public sealed class WFCCinemaLightSwitch : WFBehaviour
{
    const float Pause = 0.9f;

    public bool isOn;

    protected override void Started()
    {
        var button = Object.First<WFClickableObject>();
        // It may have a picture of its own, which stays.
        var light = Object.AllBelow<SpriteDisplay>(inactiveToo: true).Find(one => one.Object != Object);
        var pause = new WorkLock(this);
        _ = new TapSwitch(this, button, isOn, on =>
        {
            isOn = on;
            if (light.Live() is { } shown) shown.Object.Active = on;
        }, _ => pause.For(Pause, button));
    }
}
