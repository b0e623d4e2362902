namespace Wrenfold.Custom.Cinema;

/// <summary>The lamps of the gate: a tap sets them running, the next one puts them out.</summary>
public sealed class WFCCinemaGateLights : WFBehaviour
{
    public bool isOn;

    protected override void Started() => _ = new TapSwitch(this, Object.First<IInput>(), isOn, on =>
    {
        isOn = on;
        for (var i = 0; i < Math.Min(2, Transform.Children.Count); i++) Transform.Children[i].Object.Active = on;
        Object.First<AnimatorComponent>()?.Play(on ? "Gate" : "Default", 0);
    });
}
