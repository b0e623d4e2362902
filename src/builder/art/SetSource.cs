using System.Text.Json;

namespace Wrenfold.Builder;

/// <summary>The installed set of small things, "set/teddy-bear" and 1,500 more. Each has its own place in its middle.</summary>
public sealed class SetSource(string icons) : IDrawingSource
{
    /// <summary>What a finger can hold, at a view 1,080 high.</summary>
    const float Size = 112;

    const float Field = 32;
    const string Folder = "set/";

    readonly Lazy<JsonElement> set = new(() => JsonDocument.Parse(File.ReadAllBytes(icons)).RootElement);

    public IEnumerable<string> Names => set.Value.GetProperty("icons").EnumerateObject().Select(icon => Folder + icon.Name);

    public Drawing? Find(string name)
    {
        if (!name.StartsWith(Folder)) return null;
        if (!set.Value.GetProperty("icons").TryGetProperty(name[Folder.Length..], out var icon)) return null;

        var body = icon.GetProperty("body").GetString();
        return new($"<g transform=\"scale({Size / Field})\">{body}</g>", 0, 0, Size, Size, new(Size / 2));
    }
}
