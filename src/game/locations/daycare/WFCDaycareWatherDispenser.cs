namespace Wrenfold.Custom;

/// <summary>A water dispenser. A tap lets the water run, the next one stops it.</summary>
public sealed class WFCDaycareWatherDispenser : WFBehaviour
{
    public SceneObject? water;

    /// <summary>The next tap lets it run.</summary>
    [Stored] bool isOn = true;

    protected override void Started() => _ = new TapSwitch(this, Object.First<WFClickableObject>(), !isOn, runs =>
    {
        isOn = !runs;
        if (water.Live() is { } stream) stream.Active = runs;
    });
}
