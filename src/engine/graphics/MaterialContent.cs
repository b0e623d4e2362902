namespace Wrenfold.Engine;

/// <summary>A material as content describes it: another one with some of its values changed.</summary>
public sealed class MaterialContent : DataAsset
{
    /// <summary>The name of a shader is that of its plain material.</summary>
    public Material Base;

    public string[] Keywords = [];
    public MaskInteraction Mask;
    public MaterialValue[] Values = [];

    internal Material Make(string name)
    {
        var material = new Material(Base) { Name = name, Mask = Mask };
        if (Keywords.Length > 0) material.Keywords = Keywords;
        foreach (var value in Values) value.GiveTo(material.Properties);
        return material;
    }
}

/// <summary>A value for a shader: the one that is set.</summary>
[Record]
public sealed class MaterialValue
{
    public string Name = "";
    public float Number;
    public Color? Color;
    public Vector4? Vector;

    /// <summary>It repeats. A vector beside it moves it, by x and y, and says how often it repeats.</summary>
    public Sprite? Picture;

    internal void GiveTo(Properties properties)
    {
        if (Picture.Live() is not { } sprite) properties.Set(Name, (Vector4?)Color ?? Vector ?? new(Number, 0, 0, 0));
        else
        {
            var part = Vector ?? new(0, 0, 1, 1);
            properties.Set(Name, new TextureUse(DrawTarget.Tile(sprite), new(part.X, part.Y), new(part.Z, part.W)));
        }
    }
}
