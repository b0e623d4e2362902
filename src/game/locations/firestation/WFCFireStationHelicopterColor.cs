/*
 * Tints the parts of a helicopter with one colour from a list, and hands the chosen index on to an
 * heir, whose Started applies it through ChangeParts(0).
 */
namespace Wrenfold.Custom.FireStation;

/// <summary>The paint of a helicopter.</summary>
public sealed class WFCFireStationHelicopterColor : WFBehaviour, IHeir
{
    public int index;
    public SpriteDisplay[] parts = [];
    public Color[] colors = [];

    protected override void Started() => ChangeParts(0);

    void IHeir.Inherit(Component former) => index = ((WFCFireStationHelicopterColor)former).index;

    public void ChangeParts(int offset)
    {
        // With three colours, index 2 and offset 1 give 3, which wraps to 0.
        index = index < 0 || index + offset >= colors.Length ? 0 : index + offset;
        SetColors();
    }

    public void SetColors()
    {
        // Only an empty list gets here with index 0 out of range.
        if (index >= colors.Length) return;
        foreach (var part in parts) part.Live()?.Color = colors[index];
    }
}
