namespace Wrenfold.Custom;

/// <summary>The further this curtain is drawn, the darker is the room.</summary>
public sealed class WFCHomeCurtainDarkness : WFECurtainSliding
{
    public WFSprites? darkness;

    /// <summary>The sun on the floor, which it keeps out.</summary>
    public WFSprites? light;

    protected override void Draw(float width)
    {
        base.Draw(width);
        var drawn = (width - minFloat) / (maxFloat - minFloat);
        Show(darkness, drawn);
        Show(light, 1 - drawn);
    }

    static void Show(WFSprites? pictures, float strength)
    {
        if (pictures.Live() is not { } shown) return;
        foreach (var display in shown.Object.AllBelow<SpriteDisplay>(inactiveToo: true)) display.Color = Color.White with { A = strength };
    }
}
