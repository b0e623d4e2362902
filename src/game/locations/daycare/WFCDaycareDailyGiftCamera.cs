namespace Wrenfold.Custom;

/// <summary>For the gift of the calendar.</summary>
public sealed class WFCDaycareDailyGiftCamera : DaycareGiftCamera;
