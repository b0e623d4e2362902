namespace Wrenfold.Custom;

/// <summary>A press shows something, the next one hides it: the light of a lamp.</summary>
public sealed class WFCGarageClickableObjectOnOff : WFBehaviour
{
    public bool on;
    public SceneObject? GO;

    protected override void Started() => _ = new TapSwitch(this, Object.First<IInput>(), on, now =>
    {
        on = now;
        if (GO.Live() is { } shown) shown.Active = now;
    });
}
