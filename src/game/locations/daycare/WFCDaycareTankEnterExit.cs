namespace Wrenfold.Custom;

/// <summary>The way into the hamsters' tank and out of it: all fingers let go of what they hold.</summary>
public sealed class WFCDaycareTankEnterExit : WFBehaviour
{
    protected override void Started() => Taps.Hear(this, Object.First<WFClickableObject>(), static () => WFCameraManager.Instance?.DropAllObjects());
}
