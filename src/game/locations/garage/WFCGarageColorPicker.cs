namespace Wrenfold.Custom;

/// <summary>Paints the car on its podium.</summary>
public sealed class WFCGarageColorPicker : WFBehaviour
{
    [Unsaved] public WFCGarageCarColor? carColor;
}
