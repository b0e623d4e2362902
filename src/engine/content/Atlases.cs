namespace Wrenfold.Engine;

/// <summary>The atlases that are open. Each location has its own, with one for each of its rooms; one more serves all.</summary>
static class Atlases
{
    /// <summary>For what several locations use, and for the scenes that belong to every app, such as the dressing room.</summary>
    static readonly string[] forAll = ["shared", "common"];

    /// <summary>By their files. Of several drawings with one name that of the first counts for ever: things hold it, and saves know it by that name.</summary>
    static readonly OrderedDictionary<string, Atlas> open = [];

    /// <summary>Opens what a location needs, and closes what others left behind.</summary>
    internal static void Use(string location)
    {
        var folder = Path.Combine(Folders.Shipped, "atlases");
        var wanted = new HashSet<string>();
        foreach (var name in forAll.Append(location).Select(name => Path.Combine(folder, name)))
        {
            if (File.Exists(name + ".atlas")) wanted.Add(name + ".atlas");
            if (Directory.Exists(name)) wanted.UnionWith(Directory.EnumerateFiles(name, "*.atlas", SearchOption.AllDirectories));
        }

        foreach (var (path, atlas) in open.ToArray())
        {
            if (wanted.Contains(path)) continue;
            open.Remove(path);
            atlas.Remove();
        }
        foreach (var path in wanted)
            if (!open.ContainsKey(path)) open[path] = new(path);
    }

    /// <summary>Opens those of all other locations too, for things that came from there. Their pixels are only read when they show.</summary>
    internal static void UseAll()
    {
        var folder = Path.Combine(Folders.Shipped, "atlases");
        if (!Directory.Exists(folder)) return;
        foreach (var path in Directory.EnumerateFiles(folder, "*.atlas", SearchOption.AllDirectories))
            if (!open.ContainsKey(path)) open[path] = new(path);
    }

    internal static Sprite? Find(string name)
    {
        foreach (var atlas in open.Values)
            if (atlas.Sprites.TryGetValue(name, out var sprite)) return sprite;
        return null;
    }

    internal static IEnumerable<string> Names => open.Values.SelectMany(atlas => atlas.Sprites.Keys);
}
