using System.Text.Json;

namespace Wrenfold.Builder;

/// <summary>The installed set of small things, "set/teddy-bear" and 1,500 more. Each has its place in its middle, and with ":foot" where it stands.</summary>
public sealed class SetSource(string icons) : IDrawingSource
{
    /// <summary>What a finger can hold, at a view 1,080 high.</summary>
    const float Size = 112;

    const float Field = 32;
    const string Folder = "set/", Foot = ":foot";

    readonly Lazy<JsonElement> set = new(() => JsonDocument.Parse(File.ReadAllBytes(icons)).RootElement);

    public IEnumerable<string> Names => set.Value.GetProperty("icons").EnumerateObject().Select(icon => Folder + icon.Name);

    public Drawing? Find(string name)
    {
        if (!name.StartsWith(Folder)) return null;
        var stands = name.EndsWith(Foot);
        if (!set.Value.GetProperty("icons").TryGetProperty(name[Folder.Length..^(stands ? Foot.Length : 0)], out var icon)) return null;

        var body = icon.GetProperty("body").GetString();
        return new($"<g transform=\"scale({Size / Field})\">{body}</g>", 0, 0, Size, Size, stands ? new(Size / 2, Size * (Field - 1) / Field) : new(Size / 2));
    }
}
