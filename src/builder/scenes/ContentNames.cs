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

    /// <summary>The full name of what a wrong name was probably meant to be.</summary>
    public string? NearestOf(Type type, string wrong) => type == typeof(Template) ? NearestIn(Templates, wrong)
        : NearestIn(Assets, wrong, asset => ContentOf(type, asset)) ?? Nearest.To(wrong, files.GetValueOrDefault(type, []));

    public static string? NearestIn(NameIndex<ContentFile> index, string wrong, Func<ContentFile, bool>? fits = null)
    {
        var names = index.All.Values.Where(file => fits?.Invoke(file) != false).Select(file => file.Name).ToList();
        var nearest = Nearest.To(wrong, names.Concat(names.Select(Path.GetFileName))!);
        return nearest == null ? null : names.Find(name => name == nearest) ?? names.Find(name => name.EndsWith($"/{nearest}"));
    }

    /// <summary>Says what a name could mean when that is too much; null when it is clear, or nobody's.</summary>
    public static string? Doubt(NameIndex<ContentFile> index, Node wanted, string folder) => index.Meant(wanted.Text, folder) is not { Count: > 1 } several ? null
        : $"{wanted.What} can mean {string.Join(" or ", several.Take(2).Select(name => $"{name} in {index.All[name].Root.File}"))}{(several.Count > 2 ? ", among others" : "")}: write more of the name";

    static bool ContentOf(Type type, ContentFile asset) =>
        asset.Class!.Type.IsAssignableTo(type) || type == typeof(Material) && asset.Class.Type == typeof(MaterialContent);
}
