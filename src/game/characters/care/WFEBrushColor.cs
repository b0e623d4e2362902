namespace Wrenfold.Extensions;

/// <summary>A colour of a palette, on its socket.</summary>
public sealed class WFEBrushColor : WFBehaviour
{
    public Color brushColor;
}
