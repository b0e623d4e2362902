namespace Wrenfold.Custom;

/// <summary>The paint of a car.</summary>
public sealed class WFCGarageCarColor : WFBehaviour, IHeir
{
    public Color color = Color.White;

    /// <summary>The parts of its body that are painted.</summary>
    public SpriteDisplay[] sprites = [];

    /// <summary>Its pictures over the bays are painted too.</summary>
    public RObject[] preview = [];

    protected override void Started() => UpdateColor();

    void IHeir.Inherit(Component former) => color = ((WFCGarageCarColor)former).color;

    public void UpdateColor()
    {
        foreach (var part in sprites)
            if (part.Live() != null) part.Color = color;
        foreach (var picture in preview)
            if (picture.Target?.First<SpriteDisplay>() is { } shown) shown.Color = color;
    }
}
