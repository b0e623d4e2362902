using System.Globalization;

namespace Wrenfold.Engine;

public enum PropertyKind : byte { Color, Vector, Float, Range, Texture }

/// <summary>A value that a shader takes, and what it is when nobody sets it.</summary>
public sealed record ShaderProperty(string Name, PropertyKind Kind, Vector4 Default)
{
    public int Number { get; } = Properties.Number(Name);
}

/// <summary>
/// How the pixels of a display are worked out: a GLSL text with a function <c>vec4 paint()</c>. Its uniforms are the
/// properties that materials set. Two materials with the same shader share this object.
/// </summary>
public sealed class Shader
{
    static readonly Dictionary<string, Shader?> known = [];

    Shader(string name, string source)
    {
        (Name, Source) = (name, source);
        foreach (var line in source.Split('\n'))
            if (line.StartsWith("uniform ") && !line.Contains('[')) Properties.Add(Read(line));
        // Which part of a picture is told together with the picture.
        Properties.RemoveAll(property => Properties.Exists(other => other.Kind == PropertyKind.Texture && property.Name == other.Name + "_Part"));
        // The colour that every material has: it is worked into the tint before the shader begins.
        if (!Properties.Exists(static property => property.Name == "_Color")) Properties.Insert(0, new("_Color", PropertyKind.Color, Vector4.One));
    }

    public string Name { get; }
    public string Source { get; }
    public List<ShaderProperty> Properties { get; } = [];

    /// <summary>The shader of that name, or null when there is none.</summary>
    public static Shader? Find(string name)
    {
        if (known.TryGetValue(name, out var shader)) return shader;
        var file = PathOf(name);
        return known[name] = File.Exists(file) ? new(name, File.ReadAllText(file)) : null;
    }

    internal static Shader Get(string name) =>
        Find(name) ?? throw new FileNotFoundException($"{PathOf(name)} is missing.");

    /// <summary>All that content brought along.</summary>
    public static IEnumerable<string> Names => Folders.NamesOf("shaders", ".glsl");

    static string PathOf(string name) => Path.Combine(Folders.Shipped, "shaders", name + ".glsl");

    /// <summary>Such as "uniform vec4 _Shade = vec4(0.4, 0.2, 0.3, 1); // vector".</summary>
    static ShaderProperty Read(string line)
    {
        var words = line.Split([' ', '=', '(', ')', ',', ';'], StringSplitOptions.RemoveEmptyEntries);
        var kind = words[1] switch
        {
            "float" => words[^1] == "range" ? PropertyKind.Range : PropertyKind.Float,
            "vec4" => words[^1] == "vector" ? PropertyKind.Vector : PropertyKind.Color,
            _ => PropertyKind.Texture,
        };
        if (kind == PropertyKind.Texture) return new(words[2], kind, new(0, 0, 1, 1));

        Span<float> parts = stackalloc float[4];
        var count = 0;
        foreach (var word in words.AsSpan(3))
            if (count < 4 && float.TryParse(word, CultureInfo.InvariantCulture, out var number)) parts[count++] = number;
        // As in GLSL, one number stands for all four.
        if (count == 1 && kind is PropertyKind.Color or PropertyKind.Vector) parts.Fill(parts[0]);
        return new(words[2], kind, new(parts));
    }
}
