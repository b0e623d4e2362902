namespace Wrenfold.Custom.Hotel;

/// <summary>A switch on the wall, for a light that hangs somewhere else in the room.</summary>
public sealed class WFCLightSwitch : WFInteractive
{
    public RObject lightGO = new();
    public bool isOn;

    protected override void Started() => RefWait.When(this, () => TurnLight(), lightGO);

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        isOn = !isOn;
        TurnLight();
    }

    /// <returns>Whether there is a light.</returns>
    public bool TurnLight()
    {
        if (lightGO.Target is not { } light) return false;
        light.Active = isOn;
        return true;
    }
}
