/*
 * Switches showObj on while a pointer is down, and off again on release, on removal and whenever
 * SaveCare settles, all through Show.
 */
namespace Wrenfold.Custom.Hotel;

/// <summary>Somebody looks out as long as a finger rests here.</summary>
public sealed class WFCShowObjectOnClick : WFInteractive
{
    public Transform? showObj;

    protected override void Started() => SaveCare.Of(this).Settle(() => Show(false));

    protected override void OnPointerDown(object sender, Vector2 position) => Show(true);

    protected override void OnPointerUp(object sender, Vector2 position) => Show(false);

    protected override void Removed()
    {
        base.Removed();
        // Removed in mid-press, it could otherwise leave showObj visible.
        Show(false);
    }

    void Show(bool shows)
    {
        // With showObj unset or no longer live, nothing happens, so removal may come after its
        // end.
        if (showObj.Live() is { } shown) shown.Object.Active = shows;
    }
}
