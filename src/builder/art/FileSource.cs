using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Wrenfold.Builder.Art;

namespace Wrenfold.Builder;

/// <summary>
/// SVG files: content/art/toys/kite.svg is "art/toys/kite", and its outermost group with the id "tail" is "art/toys/kite/tail".
/// A hidden group is another state of a part: it is drawn by its own name only.
/// </summary>
/// <remarks>
/// A part turns around its `data-pivot`. The drawing's own place is 0,0, or the middle of a page that begins there.
/// &lt;use href="set/cat"/> shows a drawing of the set, 32 wide and high; with a `fill` all of it has that colour.
/// What is wider than a view has `data-tiles="6,5"`: so many columns and rows, whose names are numbers from "1". They all share the
/// drawing's own place, and only those that are seen take memory.
/// `data-border="20,0,20,0"` is how much at the left, bottom, right and top stays unstretched when the picture is sliced.
/// </remarks>
public sealed partial class FileSource(string folder, SetSource set) : IDrawingSource
{
    const string Folder = "art/";

    readonly Dictionary<string, Page?> pages = [];

    public IEnumerable<string> Names =>
        Directory.Exists(folder)
            ? Directory.EnumerateFiles(folder, "*.svg", SearchOption.AllDirectories)
                .Select(file => Folder + Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/'))
                .Concat(pages.SelectMany(page => page.Value?.Parts.Keys.Select(part => $"{page.Key}/{part}") ?? []))
            : [];

    public Drawing? Find(string name)
    {
        if (!name.StartsWith(Folder)) return null;
        if (Open(name) is { } page) return page.Whole;
        var end = name.LastIndexOf('/');
        return Open(name[..end])?.Parts.GetValueOrDefault(name[(end + 1)..]);
    }

    Page? Open(string name)
    {
        if (pages.TryGetValue(name, out var page)) return page;
        var file = Path.Combine(folder, name.Length > Folder.Length ? name[Folder.Length..] + ".svg" : "");
        return pages[name] = File.Exists(file) ? Read(Load(file)) : null;
    }

    /// <summary>With what it shows of the set.</summary>
    XElement Load(string file)
    {
        var svg = XElement.Load(file, LoadOptions.PreserveWhitespace);
        var count = 0;
        foreach (var use in svg.Descendants().Where(static one => one.Name.LocalName == "use" && one.Attribute("href") != null).ToList())
        {
            var name = use.Attribute("href")!.Value;
            if (name.StartsWith('#')) continue;
            var shapes = set.Shapes(name) ?? throw new InvalidDataException($"{file} shows \"{name}\", which is not in the set.");
            if (use.Attribute("fill") is { } colour) shapes = Colour().Replace(shapes, colour.ToString());
            // What one drawing fills and cuts with must not be mistaken for another's.
            var shown = XElement.Parse($"<g xmlns=\"{svg.Name.NamespaceName}\" xmlns:xlink=\"http://www.w3.org/1999/xlink\">{Identity().Replace(shapes, $"$0-{++count}")}</g>");
            shown.Add(use.Attributes().Where(static one => one.Name != "href"));
            use.ReplaceWith(shown);
        }
        return svg;
    }

    [GeneratedRegex("""(id="|url\(#|href="#)[^")]+""")]
    private static partial Regex Identity();

    [GeneratedRegex("fill=\"(?!none)[^\"]+\"")]
    private static partial Regex Colour();

    /// <summary>
    /// Writes into a file, as its viewBox, how much room it takes. Without one it is measured in each build, and other programs show
    /// only what lies right of and below 0,0.
    /// </summary>
    public void Frame(string file)
    {
        var svg = XElement.Load(file, LoadOptions.PreserveWhitespace);
        var all = Load(file);
        foreach (var group in all.Elements()) group.SetAttributeValue("display", null);
        svg.SetAttributeValue("viewBox", string.Join(' ', Measure(all).Select(number => number.ToString(CultureInfo.InvariantCulture))));
        File.WriteAllText(file, svg.ToString(SaveOptions.DisableFormatting) + "\n");
    }

    static Page Read(XElement svg)
    {
        var groups = svg.Elements().Where(element => element.Name.LocalName == "g" && Id(element) != "").ToList();
        var hidden = groups.Where(group => group.Attribute("display")?.Value == "none").ToHashSet();
        foreach (var group in hidden) group.SetAttributeValue("display", null);

        var box = svg.Attribute("viewBox") is { } view ? ToNumbers(view.Value, 4) : Measure(svg);
        if (box is not [_, _, > 0, > 0]) throw new FormatException("nothing fits into its viewBox");
        Vector2 pivot = box is [0, 0, ..] ? new(box[2] / 2, box[3] / 2) : default;

        var border = svg.Attribute("data-border") is { } edges ? new Vector4(ToNumbers(edges.Value, 4)) : default;

        // Whatever lies outside the groups, such as colours that they share, belongs to every part.
        var common = string.Concat(svg.Elements().Where(element => element.Name.LocalName is "defs" or "style"));
        var whole = Draw(string.Concat(svg.Elements().Except(hidden)), pivot);
        return new(whole, svg.Attribute("data-tiles") is { } tiles
            ? Cut(whole, ToNumbers(tiles.Value, 2))
            : groups.ToDictionary(Id, group => Draw(common + group, group.Attribute("data-pivot") is { } turns ? new(ToNumbers(turns.Value, 2)) : pivot)));

        Drawing Draw(string inner, Vector2 around) => new(inner, box[0], box[1], box[2], box[3], around) { Border = border };
    }

    static Dictionary<string, Drawing> Cut(Drawing whole, float[] count)
    {
        var (columns, width, height) = ((int)count[0], whole.Width / count[0], whole.Height / count[1]);
        return Enumerable.Range(0, columns * (int)count[1]).ToDictionary(
            static i => $"{i + 1}",
            i => whole with { Left = whole.Left + i % columns * width, Top = whole.Top + i / columns * height, Width = width, Height = height, IsTile = true });
    }

    /// <summary>Where something is seen in any state, in whole numbers. Only drawing it tells: cuts and masks hide much of the outlines.</summary>
    static float[] Measure(XElement svg)
    {
        const float field = 8192, density = 1 / 8f;
        var all = string.Concat(svg.Elements());
        if (Raster.Draw(new(all, -field / 2, -field / 2, field, field, default), density) is not { } seen) return [-1, -1, 2, 2];
        return [seen.X / density - field / 2, field / 2 - (seen.Y + seen.Height) / density, seen.Width / density, seen.Height / density];
    }

    static string Id(XElement element) => element.Attribute("id")?.Value ?? "";

    static float[] ToNumbers(string text, int count)
    {
        var numbers = Array.ConvertAll(text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries), static number => float.Parse(number, CultureInfo.InvariantCulture));
        return numbers.Length == count ? numbers : throw new FormatException($"\"{text}\" should be {count} numbers");
    }

    sealed record Page(Drawing Whole, Dictionary<string, Drawing> Parts);
}
