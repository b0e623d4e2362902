namespace Wrenfold.Custom;

/// <summary>A laptop whose screen is lit as long as its lid is open.</summary>
public sealed class WFCGarageLeptopOn : WFBehaviour
{
    public SceneObject? screen;

    protected override void Started() => new StateGate(this).Then(open =>
    {
        if (screen.Live() is { } lit) lit.Active = open;
    }).Follow(Object.First<WFEClickObjectAnimation>());
}
