using System.Reflection;
using System.Text.Json;
using SkiaSharp;

namespace Wrenfold.Builder.Art.Places;

/// <summary>
/// Rooms, furniture, buildings and vehicles. Each line of content/art/*.jsonc names one: "draw" says which drawing function
/// makes it, the rest are that function's own parameters, such as "w" for its width and "c" for its colour.
/// The whole is "home/sofa"; its parts, to be placed on the same spot, are "home/sofa/back", "home/sofa/arms" and so on.
/// </summary>
public sealed class PlaceSource : IDrawingSource
{
    /// <summary>All drawing functions by name: FishTank is "fish-tank".</summary>
    static readonly Dictionary<string, MethodInfo> Functions = (
        from type in typeof(PlaceSource).Assembly.GetTypes()
        where type.Namespace == typeof(PlaceSource).Namespace && type is { IsAbstract: true, IsSealed: true }
        from method in type.GetMethods(BindingFlags.Public | BindingFlags.Static)
        where method.ReturnType == typeof(Piece)
        select method).ToDictionary(method => JsonNamingPolicy.KebabCaseLower.ConvertName(method.Name));

    readonly Dictionary<string, (Piece Piece, Part? Part)> drawings = [];

    public PlaceSource(string folder, Mistakes mistakes)
    {
        if (!Directory.Exists(folder)) return;
        foreach (var file in Directory.EnumerateFiles(folder, "*.jsonc").Order(StringComparer.Ordinal)) Read(file, mistakes);
    }

    public IEnumerable<string> Names => drawings.Keys;

    public Drawing? Find(string name)
    {
        if (!drawings.TryGetValue(name, out var found)) return null;
        var (piece, part) = found;
        var svg = part?.Svg ?? string.Concat(piece.Parts.Where(each => each.Shown).Select(each => each.Svg));
        var box = piece.Field is var (x, y, width, height) ? SKRect.Create((float)x, (float)y, (float)width, (float)height) : Room(svg);
        return new(svg, box.Left, box.Top, box.Width, box.Height, part?.Pivot ?? Vector2.Zero)
        {
            Border = piece.Border,
            IsTile = piece.Field != null
        };
    }

    /// <summary>Whole pixels, and one more on each side for soft edges.</summary>
    static SKRect Room(string svg)
    {
        var box = Bounds.Of(svg);
        return new(MathF.Floor(box.Left) - 1, MathF.Floor(box.Top) - 1, MathF.Ceiling(box.Right) + 1, MathF.Ceiling(box.Bottom) + 1);
    }

    void Read(string file, Mistakes mistakes)
    {
        foreach (var (name, line, values) in Node.Read(file, mistakes)?.Fields ?? [])
        {
            var at = new FilePlace(file, line, name);
            if (Draw(values, at, mistakes) is not { } piece) continue;
            if (!drawings.TryAdd(name, (piece, null))) mistakes.Add(at, "another drawing has this name");
            foreach (var part in piece.Parts)
                if (part.Name != "") drawings.TryAdd($"{name}/{part.Name}", (piece, part));
        }
    }

    static Piece? Draw(Node values, FilePlace at, Mistakes mistakes)
    {
        if (values["draw"]?.Text is not { } name)
        {
            mistakes.Add(at, "it needs a \"draw\", which names what draws it");
            return null;
        }
        if (!Functions.TryGetValue(name, out var function))
        {
            mistakes.Add(at, $"nothing draws \"{name}\"", Nearest.To(name, Functions.Keys));
            return null;
        }

        var parameters = function.GetParameters();
        var arguments = parameters.Select(parameter => parameter.HasDefaultValue ? parameter.DefaultValue : "").ToArray();
        foreach (var (field, line, value) in values.Fields)
        {
            if (field == "draw") continue;
            var i = Array.FindIndex(parameters, parameter => parameter.Name == field);
            if (i < 0) mistakes.Add(at with { Line = line }, $"\"{name}\" has no \"{field}\", only {string.Join(", ", parameters.Select(parameter => parameter.Name))}");
            else if (Convert(value, parameters[i].ParameterType) is { } argument) arguments[i] = argument;
            else if (value.Kind == NodeKind.Null) arguments[i] = null;
            else mistakes.Add(at with { Line = line }, $"{value.What} does not fit \"{field}\"");
        }

        try
        {
            return (Piece)function.Invoke(null, arguments)!;
        }
        catch (TargetInvocationException e) when (e.InnerException is ArgumentException wrong)
        {
            mistakes.Add(at, wrong.Message);
            return null;
        }
    }

    static object? Convert(Node value, Type type) => value.Kind switch
    {
        NodeKind.Text when type == typeof(string) => value.Text,
        // Colours of a mood.
        NodeKind.List when type == typeof(string) => string.Join(' ', value.Items.Select(item => item.Text)),
        NodeKind.Switch when type == typeof(bool) => value.IsTrue,
        NodeKind.Number when type == typeof(double) => value.Number,
        NodeKind.Number when type == typeof(int) => (int)value.Number,
        _ => null,
    };
}
