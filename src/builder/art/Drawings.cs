using System.Xml;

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

    /// <summary>Gives null for one that nobody has drawn or that cannot be read, and tells what is wrong and which was probably meant.</summary>
    public Drawing? Find(string name, Action<string, string?> tell)
    {
        string fault;
        try
        {
            if (Find(name) is { } drawing) return drawing;
            fault = $"there is no drawing \"{name}\"";
        }
        catch (Exception error) when (IsUnreadable(error))
        {
            fault = $"the drawing \"{name}\" cannot be read: {error.Message}";
        }
        var nearest = NearestTo(name);
        tell(fault, nearest == name ? null : nearest);
        return null;
    }

    /// <summary>Whether the fault lies with whoever wrote the drawing.</summary>
    public static bool IsUnreadable(Exception error) => error is XmlException or FormatException or ArgumentException or InvalidDataException;

    /// <summary>What follows a colon is no part of the name: a colour, or on what the drawing stands.</summary>
    public string? NearestTo(string name)
    {
        var end = name.IndexOf(':') is >= 0 and var colon ? colon : name.Length;
        return Nearest.To(name[..end], Names) is { } nearest ? nearest + name[end..] : null;
    }
}
