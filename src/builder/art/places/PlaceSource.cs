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
            Points = piece.Points,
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
        var text = File.ReadAllText(file);
        JsonDocument document;
        try
        {
            document = JsonDocument.Parse(text, new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true });
        }
        catch (JsonException e)
        {
            mistakes.Add(new(file, (int)(e.LineNumber ?? 0) + 1), "this is not valid JSON");
            return;
        }

        using (document)
            foreach (var entry in document.RootElement.EnumerateObject())
            {
                var at = new Place(file, text[..text.IndexOf($"\"{entry.Name}\"", StringComparison.Ordinal)].Count(letter => letter == '\n') + 1, entry.Name);
                if (Draw(entry.Value, at, mistakes) is not { } piece) continue;
                if (!drawings.TryAdd(entry.Name, (piece, null))) mistakes.Add(at, "another drawing has this name");
                foreach (var part in piece.Parts)
                    if (part.Name != "") drawings.TryAdd($"{entry.Name}/{part.Name}", (piece, part));
            }
    }

    static Piece? Draw(JsonElement line, Place at, Mistakes mistakes)
    {
        var name = line.TryGetProperty("draw", out var draw) ? draw.GetString()! : "";
        if (!Functions.TryGetValue(name, out var function))
        {
            mistakes.Add(at, $"nothing draws \"{name}\"", Nearest.To(name, Functions.Keys));
            return null;
        }

        var parameters = function.GetParameters();
        var values = parameters.Select(parameter => parameter.HasDefaultValue ? parameter.DefaultValue : "").ToArray();
        foreach (var given in line.EnumerateObject())
        {
            if (given.Name == "draw") continue;
            var i = Array.FindIndex(parameters, parameter => parameter.Name == given.Name);
            if (i < 0) mistakes.Add(at, $"\"{name}\" has no \"{given.Name}\", only {string.Join(", ", parameters.Select(parameter => parameter.Name))}");
            else values[i] = given.Value.Deserialize(parameters[i].ParameterType);
        }

        try
        {
            return (Piece)function.Invoke(null, values)!;
        }
        catch (TargetInvocationException e) when (e.InnerException is ArgumentException wrong)
        {
            mistakes.Add(at, wrong.Message);
            return null;
        }
    }
}
