namespace Wrenfold.Custom.Street;

/// <summary>Frees memory every so many frames.</summary>
public sealed class WFCForceGarbageCollector : WFBehaviour
{
    public float frameCount = 30;

    protected override void Frame()
    {
        if (Clock.FrameNumber % frameCount == 0) GC.Collect();
    }
}
