namespace Wrenfold.Builder;

/// <summary>All drawings of all sources, by name.</summary>
public sealed class Drawings(params IDrawingSource[] sources)
{
    public IEnumerable<string> Names => sources.SelectMany(static source => source.Names);

    public Drawing? Find(string name)
    {
        foreach (var source in sources)
            if (source.Find(name) is { } drawing)
                return drawing;
        return null;
    }

    public string? NearestTo(string name) => Nearest.To(name, Names);
}
