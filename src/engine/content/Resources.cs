namespace Wrenfold.Engine;

/// <summary>Everything that content brought along, by name and kind. A thing is loaded when it is first asked for.</summary>
public static class Resources
{
    const string MainPack = "world.pack";

    static readonly List<ContentPack> packs = [];
    static readonly Dictionary<string, Material> materials = [];

    /// <summary>Opens the content that came with the program.</summary>
    public static void Open()
    {
        SoundLibrary.Open(Path.Combine(Folders.Shipped, "sounds"));
        Add(ContentPack.Open(Path.Combine(Folders.Shipped, MainPack)));
    }

    /// <summary>Adds a pack; what it holds wins over the same names in those before it.</summary>
    public static void Add(ContentPack pack) => packs.Insert(0, pack);

    /// <summary>Closes a pack, and unloads what came from it if that is to go too.</summary>
    public static void Drop(ContentPack pack, bool unload)
    {
        packs.Remove(pack);
        pack.Close(unload);
    }

    /// <summary>The scenes of a location and those that all locations share.</summary>
    public static ISceneSource ScenesOf(string location) => new ContentScenes(packs, location);

    public static T? Get<T>(string name) where T : EngineObject => (T?)Get(typeof(T), name);

    public static EngineObject? Get(Type type, string name)
    {
        if (type == typeof(Sprite)) return Atlases.Find(name);
        if (type == typeof(SoundClip)) return SoundLibrary.Find(name);
        if (type == typeof(Material)) return GetMaterial(name);
        foreach (var pack in packs)
            if (pack.Get(type, name) is { } found) return found;
        return null;
    }

    /// <summary>All templates or assets of a kind whose names begin with a folder.</summary>
    public static List<T> All<T>(string folder = "") where T : EngineObject
    {
        var found = new List<T>();
        foreach (var entry in packs.SelectMany(pack => pack.Entries))
            if (entry.Kind != EntryKind.Scene && entry.Name.StartsWith(folder) && Get<T>(entry.Name) is { } one) found.Add(one);
        return found;
    }

    /// <summary>A text file of the content, or null.</summary>
    public static string? Text(string name)
    {
        var path = Path.Combine(Folders.Shipped, "texts", name + ".txt");
        return File.Exists(path) ? File.ReadAllText(path) : null;
    }

    /// <summary>All text files of a folder, such as "Languages", in the order of their names.</summary>
    public static IEnumerable<string> Texts(string folder)
    {
        var path = Path.Combine(Folders.Shipped, "texts", folder);
        return Directory.Exists(path) ? Directory.GetFiles(path, "*.txt").Order(StringComparer.Ordinal).Select(File.ReadAllText) : [];
    }

    /// <summary>Lets go of one; whoever asks for it again gets a new one.</summary>
    public static void Unload(EngineObject asset)
    {
        if (asset is SoundClip clip) clip.Unload();
        else if (!packs.Exists(pack => pack.Unload(asset))) Log.Warning($"{asset} is no resource that could be unloaded.");
    }

    /// <summary>Gives the memory of everything back that nobody refers to.</summary>
    public static void UnloadUnused()
    {
        foreach (var pack in packs) pack.UnloadUnused();
    }

    static Material? GetMaterial(string name)
    {
        if (materials.TryGetValue(name, out var known)) return known;
        return Shader.Find(name) is { } shader ? materials[name] = new(shader) : null;
    }

    internal static void Reset()
    {
        foreach (var pack in packs) pack.Close(unload: true);
        packs.Clear();
        materials.Clear();
        Atlases.Reset();
    }
}
