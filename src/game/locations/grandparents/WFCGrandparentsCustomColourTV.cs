namespace Wrenfold.Custom.Grandparents;

/// <summary>Gives a television a new coat of paint, in whatever colour comes.</summary>
public sealed class WFCGrandparentsCustomColourTV : WFBehaviour
{
    public SpriteDisplay[] sprites = [];

    /// <summary>The last colour that came.</summary>
    public Color customColor;

    /// <summary>Called by content.</summary>
    public void SetColor()
    {
        customColor = new(Chance.Value, Chance.Value, Chance.Value);
        foreach (var sprite in sprites)
            if (sprite.Live() is { } display) display.Color = customColor;
    }
}
