/*
 * Carries the state of a material between the live object and a save. The constructor that takes a
 * material sorts its properties into one list per kind of value and copies keywords, queue,
 * instancing and names. GetMaterial goes the other way: it finds the shader by name, makes a new
 * material and sets the values again by property number.
 */
namespace Wrenfold.Core;

/// <summary>A material as it is saved: its shader by name, and the values that this shader takes.</summary>
[Record]
public sealed class MaterialSurrogate
{
    [Stored] List<ColorProperty> _colorProperties = [];
    [Stored] List<FloatProperty> _floatProperties = [];
    [Stored] List<TextureProperty> _textureProperties = [];
    [Stored] string[] _keywords = [];
    /// <summary>
    /// Runs parallel to the keywords: the byte at an index belongs to the keyword there, and 1
    /// means enabled.
    /// </summary>
    [Stored] byte[] _enabledKeywords = [];
    [Stored] int _renderQueue;
    [Stored] bool _enableInstancing;
    [Stored] string _shaderName = "";
    [Stored] string _name = "";

    public MaterialSurrogate() { }

    public MaterialSurrogate(Material material)
    {
        // Properties that the material does not have set are left out, so a rebuilt material keeps
        // for them what a new one of that shader starts with.
        foreach (var property in material.Shader.Properties)
            if (material.Properties.Has(property.Number)) Add(property, material.Properties);
        _keywords = material.Keywords;
        _enabledKeywords = [.. _keywords.Select(static _ => (byte)1)];
        (_renderQueue, _enableInstancing, _shaderName, _name) = (material.Queue, material.IsInstanced, material.Shader.Name, material.Name);
    }

    void Add(ShaderProperty property, Properties values)
    {
        var number = property.Number;
        // Vectors share the list of colors and ranges that of floats, so GetMaterial needs no kind
        // to set them again. A property of another kind is not saved.
        switch (property.Kind)
        {
            case PropertyKind.Color or PropertyKind.Vector:
                _colorProperties.Add(new() { NameID = number, Value = values.Color(number) });
                break;
            case PropertyKind.Float or PropertyKind.Range:
                _floatProperties.Add(new() { NameID = number, Value = values.Float(number) });
                break;
            case PropertyKind.Texture:
                var use = values.Texture(number);
                _textureProperties.Add(new() { NameID = number, Value = use.Texture, Offset = use.Offset, Scale = use.Scale });
                break;
        }
    }

    /// <summary>Null when there is no such shader any more.</summary>
    public Material? GetMaterial()
    {
        if (string.IsNullOrEmpty(_shaderName) || Shader.Find(_shaderName) is not { } shader) return null;
        var material = new Material(shader) { Name = _name, Queue = _renderQueue, IsInstanced = _enableInstancing };
        foreach (var property in _colorProperties) material.Properties.Set(property.NameID, property.Value);
        foreach (var property in _floatProperties) material.Properties.Set(property.NameID, property.Value);
        foreach (var property in _textureProperties) material.Properties.Set(property.NameID, new TextureUse(property.Value, property.Offset, property.Scale));
        // A keyword without a flag counts as off: three keywords with the flags 1 and 0 leave only
        // the first.
        material.Keywords = [.. _keywords.Where((_, i) => i < _enabledKeywords.Length && _enabledKeywords[i] == 1)];
        return material;
    }

    [Record]
    public abstract class BaseProperty
    {
        /// <summary>
        /// The shader property's number, under which the value is read from the material and set
        /// again.
        /// </summary>
        public int NameID;
    }

    [Record]
    public sealed class ColorProperty : BaseProperty
    {
        public Color Value;
    }

    [Record]
    public sealed class FloatProperty : BaseProperty
    {
        public float Value;
    }

    [Record]
    public sealed class TextureProperty : BaseProperty
    {
        public Texture? Value;
        public Vector2 Offset, Scale;
    }
}
