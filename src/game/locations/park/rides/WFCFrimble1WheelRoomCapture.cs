namespace Wrenfold.Custom;

/// <summary>The camera of the big wheel.</summary>
public sealed class WFCFrimble1WheelRoomCapture : WFCMallPhoto
{
    /// <summary>A photograph is as large as this, times the two that follow.</summary>
    public Sprite? template;
    public float widthMultiplier = 1, heightMultiplier = 1;
    public int quality = 3;

    public Sprite? Capture() => CaptureAs(template, widthMultiplier, heightMultiplier, quality);
}
