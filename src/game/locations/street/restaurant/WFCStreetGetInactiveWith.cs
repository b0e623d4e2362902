namespace Wrenfold.Custom.Street;

/// <summary>With each tap, one thing shows exactly when the other one was hidden.</summary>
public sealed class WFCStreetGetInactiveWith : WFBehaviour
{
    public SceneObject? getInactivityFrom, setInactiveTo;

    protected override void Started()
    {
        if (!Fill<WFClickableObject>(out var button)) return;
        Taps.Hear(this, button, () =>
        {
            if (getInactivityFrom.Live() is { } shown && setInactiveTo.Live() is { } other) other.Active = !shown.Active;
        });
        button.SimulatePointerDown(default);
    }
}
