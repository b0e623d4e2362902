namespace Wrenfold.Custom.Cinema;

/// <summary>Lamps that shine steadily, until a tap makes them flicker.</summary>
public sealed class WFCCinemaFlickerLights : WFBehaviour
{
    /// <summary>They shine steadily, as each morning.</summary>
    [Unsaved] public bool isOn = true;

    protected override void Started() => _ = new TapSwitch(this, Object.First<IInput>(), isOn, on =>
    {
        isOn = on;
        Object.First<AnimatorComponent>()?.Play(on ? "Default" : "Start", 0);
    });
}
