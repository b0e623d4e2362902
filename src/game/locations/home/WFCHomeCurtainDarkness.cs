namespace Wrenfold.Custom;

/// <summary>The further this curtain is drawn, the darker is the room.</summary>
public sealed class WFCHomeCurtainDarkness : WFECurtainSliding
{
    public WFSprites? darkness;

    protected override void Draw(float width)
    {
        base.Draw(width);
        if (darkness.Live() is not { } dark) return;
        var drawn = (width - minFloat) / (maxFloat - minFloat);
        foreach (var display in dark.Object.AllBelow<SpriteDisplay>(inactiveToo: true)) display.Color = Color.White with { A = drawn };
    }
}
