namespace Wrenfold.Custom;

/// <summary>Deals its colours out to the parts of a catwalk, anew with each press.</summary>
public sealed class WFCFashionShowCatwalkColorChange : TapReaction
{
    /// <summary>At least one for each part.</summary>
    public List<Color> colorToChange = [];
    public SpriteDisplay[] changeTargets = [];

    readonly List<Color> temp = [];

    protected override void Started() => ChangeColor();

    protected override void Tapped(Vector2 position) => ChangeColor();

    void ChangeColor()
    {
        temp.Clear();
        temp.AddRange(colorToChange);
        Chance.Shuffle(temp);
        for (var i = 0; i < Math.Min(temp.Count, changeTargets.Length); i++)
            if (changeTargets[i].Live() is { } part) part.Color = temp[i];
    }
}
