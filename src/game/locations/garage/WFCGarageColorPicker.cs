namespace Wrenfold.Custom;

/// <summary>Paints the car on its podium in one of five colours.</summary>
public sealed class WFCGarageColorPicker : WFBehaviour
{
    /// <summary>The colour that it gave last.</summary>
    public int i;
    public Color[] colors = [];

    [Unsaved] public WFCGarageCarColor? carColor;
    public WFClickableObject? left, right;

    /// <summary>The colours themselves can be pressed, too.</summary>
    public WFClickableObject[] paints = [];

    protected override void Started()
    {
        Taps.Hear(this, left, () => Paint(new Ring(colors.Length).Previous(i)));
        Taps.Hear(this, right, () => Paint(new Ring(colors.Length).Next(i)));
        for (var index = 0; index < paints.Length; index++)
        {
            var chosen = index;
            Taps.Hear(this, paints[index], () => Paint(chosen));
        }
    }

    void Paint(int index)
    {
        i = index;
        if (carColor.Live() is not { } car) return;
        car.color = colors[i];
        car.UpdateColor();
    }
}
