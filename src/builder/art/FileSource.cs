using System.Globalization;
using System.Xml.Linq;

namespace Wrenfold.Builder;

/// <summary>
/// SVG files drawn by hand: content/art/toys/kite.svg is "art/toys/kite". An element with the id "pivot" marks the
/// drawing's own place (else its middle), and one with an id such as "point-seat" the point "seat"; both are not drawn.
/// </summary>
public sealed class FileSource(string folder) : IDrawingSource
{
    const string Folder = "art/";

    public IEnumerable<string> Names =>
        Directory.Exists(folder)
            ? Directory.EnumerateFiles(folder, "*.svg", SearchOption.AllDirectories)
                .Select(file => Folder + Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/'))
            : [];

    public Drawing? Find(string name)
    {
        if (!name.StartsWith(Folder)) return null;
        var file = Path.Combine(folder, name[Folder.Length..] + ".svg");
        if (!File.Exists(file)) return null;

        var svg = XElement.Load(file, LoadOptions.PreserveWhitespace);
        var box = (svg.Attribute("viewBox")?.Value ?? $"0 0 {svg.Attribute("width")?.Value} {svg.Attribute("height")?.Value}")
            .Split([' ', ','], StringSplitOptions.RemoveEmptyEntries)
            .Select(number => float.Parse(number, CultureInfo.InvariantCulture)).ToArray();
        var pivot = new Vector2(box[0] + box[2] / 2, box[1] + box[3] / 2);

        var points = new Dictionary<string, Vector2>();
        foreach (var mark in svg.Descendants().ToList())
        {
            var id = mark.Attribute("id")?.Value ?? "";
            if (id == "pivot") pivot = Middle(mark);
            else if (id.StartsWith("point-")) points[id["point-".Length..]] = Middle(mark);
            else continue;
            mark.Remove();
        }

        using var inner = svg.CreateReader();
        inner.MoveToContent();
        return new(inner.ReadInnerXml(), box[0], box[1], box[2], box[3], pivot) { Points = points };
    }

    static Vector2 Middle(XElement circle) => new((float?)circle.Attribute("cx") ?? 0, (float?)circle.Attribute("cy") ?? 0);
}
