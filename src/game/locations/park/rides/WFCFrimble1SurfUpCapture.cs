namespace Wrenfold.Custom;

/// <summary>The camera of the surf ride: what it sees comes onto the screen of a booth at once.</summary>
public sealed class WFCFrimble1SurfUpCapture : WFCMallPhoto
{
    public RComponent photoBooth = new();

    /// <summary>A photograph is as large as this, times the two that follow.</summary>
    public Sprite? template;
    public float widthMultiplier = 1, heightMultiplier = 1;
    public int quality = 3;

    public void Capture()
    {
        if (photoBooth.GetTarget<WFCFrimble1SurfUpPhotoBooth>() is { } booth) booth.SetScreen(CaptureAs(template, widthMultiplier, heightMultiplier, quality));
    }
}
