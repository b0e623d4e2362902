namespace Wrenfold.Custom;

/// <summary>The scratch on a car.</summary>
public sealed class WFCGarageScrech : WFBehaviour
{
    public bool scrached;
    public SpriteDisplay? scrach1, scrach2;
}
