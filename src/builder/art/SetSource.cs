using System.Text.Json;

namespace Wrenfold.Builder;

/// <summary>The installed set of small things, "set/teddy-bear" and 1,500 more. Each has its place in its middle, with ":foot" where it stands, and with ":hook" where it hangs.</summary>
public sealed class SetSource(string icons) : IDrawingSource
{
    /// <summary>What a finger can hold, at a view 1,080 high.</summary>
    const float Size = 112;

    const float Field = 32;
    const string Folder = "set/";

    /// <summary>At the end of a name: the drawing has its place where it stands.</summary>
    public const string Foot = ":foot";

    /// <summary>The same for what hangs, and swings.</summary>
    const string Hook = ":hook";

    readonly Lazy<JsonElement> set = new(() => JsonDocument.Parse(File.ReadAllBytes(icons)).RootElement);

    public IEnumerable<string> Names => set.Value.GetProperty("icons").EnumerateObject().Select(icon => Folder + icon.Name);

    public Drawing? Find(string name)
    {
        var (plain, height) = name.EndsWith(Foot) ? (name[..^Foot.Length], Field - 1) : name.EndsWith(Hook) ? (name[..^Hook.Length], 1) : (name, Field / 2);
        if (Shapes(plain) is not { } shapes) return null;
        return new($"<g transform=\"scale({Size / Field})\">{shapes}</g>", 0, 0, Size, Size, new(Size / 2, Size * height / Field));
    }

    /// <summary>What a drawing of the set is made of, in its own field of 32 by 32, for larger drawings that show it.</summary>
    public string? Shapes(string name) =>
        name.StartsWith(Folder) && set.Value.GetProperty("icons").TryGetProperty(name[Folder.Length..], out var icon) ? icon.GetProperty("body").GetString() : null;
}
