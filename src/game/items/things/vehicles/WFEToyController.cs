namespace Wrenfold.Extensions;

/// <summary>The pad of a toy that flies: four buttons on a background that takes the touches beside them.</summary>
public sealed class WFEToyController : WFBehaviour
{
    public WFClickableObject? up, down, left, right;
}
