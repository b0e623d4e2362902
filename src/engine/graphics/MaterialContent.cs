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
        foreach (var value in Values) material.Properties.Set(value.Name, (Vector4?)value.Color ?? value.Vector ?? new(value.Number, 0, 0, 0));
        return material;
    }
}

/// <summary>A value for a shader: the one of the three that is set.</summary>
[Record]
public sealed class MaterialValue
{
    public string Name = "";
    public float Number;
    public Color? Color;
    public Vector4? Vector;
}
