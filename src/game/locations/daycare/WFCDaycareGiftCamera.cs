namespace Wrenfold.Custom;

/// <summary>For a gift that hearts bring.</summary>
public sealed class WFCDaycareGiftCamera : DaycareGiftCamera;
