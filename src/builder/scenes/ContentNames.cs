using Wrenfold.Engine;

namespace Wrenfold.Builder;

/// <summary>All names that content can refer to.</summary>
/// <param name="files">By type, what other builders make.</param>
/// <param name="places">The folders of the places, whose own names come first there.</param>
sealed class ContentNames(Dictionary<Type, HashSet<string>> files, IReadOnlySet<string> places)
{
    public readonly NameIndex<ContentFile> Templates = new(places), Assets = new(places);

    /// <summary>All that other builders make, and the places.</summary>
    public IEnumerable<string> Others => files.OrderBy(one => one.Key.Name).SelectMany(one => one.Value.Order(StringComparer.Ordinal).Prepend(one.Key.Name)).Concat(places.Order(StringComparer.Ordinal));

    /// <summary>The full name of an asset of that type, or null. Pictures are looked for later, when all are known.</summary>
    public string? Find(Type type, string name, string folder)
    {
        if (type == typeof(Sprite)) return name;
        if (type == typeof(Template)) return Templates.Find(name, folder)?.Name;
        if (Assets.Find(name, folder) is { } asset && ContentOf(type, asset)) return asset.Name;
        return files.TryGetValue(type, out var known) && known.Contains(name) ? name : null;
    }

    public IEnumerable<string> Of(Type type)
    {
        var written = type == typeof(Template) ? Templates.All.Values : Assets.All.Values.Where(asset => ContentOf(type, asset));
        return written.SelectMany(file => new[] { file.Name, Path.GetFileName(file.Name) }).Concat(files.GetValueOrDefault(type, []));
    }

    /// <summary>Says what a name could mean when that is too much; null when it is clear, or nobody's.</summary>
    public static string? Doubt(NameIndex<ContentFile> index, Node wanted, string folder) => index.Meant(wanted.Text, folder) is not { Count: > 1 } several ? null
        : $"{wanted.What} can mean {string.Join(" or ", several.Select(name => $"{name} in {index.All[name].Root.File}"))}: write more of the name";

    static bool ContentOf(Type type, ContentFile asset) =>
        asset.Class!.Type.IsAssignableTo(type) || type == typeof(Material) && asset.Class.Type == typeof(MaterialContent);
}
