namespace Wrenfold.Engine;

/// <summary>A shader with values for it. All displays that share a material change with it.</summary>
public sealed class Material : EngineObject
{
    static Material? plain, line, surface;
    string[] keywords = [];

    public Material(Shader shader) => (Shader, Name) = (shader, shader.Name);

    public Material(string shader) : this(Shader.Get(shader)) { }

    public Material(Material other) : this(other.Shader)
    {
        Name = other.Name;
        Properties.CopyFrom(other.Properties);
        (Keywords, Queue, Mask) = (other.Keywords, other.Queue, other.Mask);
    }

    /// <summary>What displays use that name no material.</summary>
    public static Material Plain => plain ??= new("Sprite");

    /// <summary>The one for lines: it smooths their edges.</summary>
    public static Material Line => line ??= new("Line");

    /// <summary>The one for meshes.</summary>
    public static Material Surface => surface ??= new("Surface");

    public Shader Shader { get; }
    public Properties Properties { get; } = new();

    /// <summary>Switches of the shader: each is a defined name in its text.</summary>
    public string[] Keywords
    {
        get => keywords;
        set
        {
            keywords = value;
            Variant = string.Join(' ', value);
        }
    }

    internal string Variant { get; private set; } = "";

    /// <summary>Kept for saves; displays are ordered by their layers.</summary>
    public int Queue { get; set; } = 3000;

    public bool IsInstanced { get; set; }

    /// <summary>Shows whatever bears this material only inside masks, or outside, unless the display says so itself.</summary>
    public MaskInteraction Mask { get; set; }

    public Color Color
    {
        get => Properties.Has(colorNumber) ? Properties.Color(colorNumber) : Color.White;
        set => Properties.Set(colorNumber, value);
    }

    /// <summary>The picture of lines and meshes, and the part of it that they show. It has to be a texture of its own, not a page of an atlas.</summary>
    public TextureUse Picture
    {
        get => Properties.Texture(pictureNumber);
        set => Properties.Set(pictureNumber, value);
    }

    static readonly int colorNumber = Properties.Number("_Color"), pictureNumber = Properties.Number("_Picture");
}
