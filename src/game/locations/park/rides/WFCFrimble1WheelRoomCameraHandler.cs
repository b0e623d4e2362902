/*
 * Waits until the reference to the wheel can be resolved, then has each start of its animation ask
 * the carts for a photograph of the lowest one.
 */
namespace Wrenfold.Custom;

/// <summary>Has a photograph taken each time the big wheel begins to turn.</summary>
public sealed class WFCFrimble1WheelRoomCameraHandler : WFBehaviour
{
    public RComponent rWheel = new();
    [Unsaved] public WFCMallAnim? wheel;

    protected override void Started() => RefWait.When(this, Join, rWheel);

    void Join()
    {
        wheel = rWheel.GetTarget<WFCMallAnim>();
        if (wheel.Live() is not { } turning) return;
        turning.OnPlayAnimation += Photograph;
        // Unhooks from the wheel it was hooked to, even if the field has changed since.
        AtEnd(() => turning.OnPlayAnimation -= Photograph);
    }

    static void Photograph(object sender) => WFCFrimble1WheelCart.TriggerMakeCapture();
}
