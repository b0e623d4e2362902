/*
 * Hides the object at the start, shows it on pointer down and hides it again on pointer up. The
 * same hiding is also handed to SaveCare.
 */
namespace Wrenfold.Custom;

/// <summary>Shows something only while a finger holds the thing.</summary>
public sealed class WFEOnHoldObject : WFInteractive
{
    public SceneObject? myObject;

    protected override void Started()
    {
        if (myObject.Live() is not { } shown)
        {
            WFCDebugLogDisplayer.OwnPrinter(Name + "WFEOnHoldObject has no myObject!", this);
            // The pointer handlers use myObject without checking it, hence the switching off.
            Enabled = false;
            return;
        }
        shown.Active = false;
        SaveCare.Of(this).Settle(() => shown.Active = false);
    }

    protected override void OnPointerDown(object sender, Vector2 position) => myObject!.Active = true;

    protected override void OnPointerUp(object sender, Vector2 position) => myObject!.Active = false;
}
