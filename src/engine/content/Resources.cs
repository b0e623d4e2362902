namespace Wrenfold.Engine;

/// <summary>Everything that content brought along, by name and kind. A thing is loaded when it is first asked for.</summary>
public static class Resources
{
    const string MainPack = "world.pack";

    static readonly List<ContentPack> packs = [];
    static readonly Dictionary<string, Material> materials = [];
    static Dictionary<int, (Type Type, string Name)>? numbers;
    static NameIndex<string>? templates;
    static bool knowsAllPlaces;
    static string? usedLocation;

    /// <summary>Opens the content that came with the program.</summary>
    public static void Open()
    {
        ContentList.Check(Folders.Shipped);
        SoundLibrary.Open(Path.Combine(Folders.Shipped, "sounds"));
        Add(ContentPack.Open(Path.Combine(Folders.Shipped, MainPack)));
    }

    /// <summary>Adds a pack; what it holds wins over the same names in those before it.</summary>
    public static void Add(ContentPack pack)
    {
        packs.Insert(0, pack);
        ForgetNames();
    }

    /// <summary>Closes a pack, and unloads what came from it if that is to go too.</summary>
    public static void Drop(ContentPack pack, bool unload)
    {
        packs.Remove(pack);
        pack.Close(unload);
        ForgetNames();
    }

    /// <summary>The places that have scenes of their own, each an app to start.</summary>
    public static IEnumerable<string> Places => packs.SelectMany(static pack => pack.Entries)
        .Where(static entry => entry.Kind == EntryKind.Scene && entry.Name.Contains('/') && !entry.Name.StartsWith(ContentScenes.ForAll))
        .Select(static entry => entry.Name[..entry.Name.IndexOf('/')]).Distinct().Order();

    /// <summary>The scenes of a location and those that all locations share.</summary>
    public static ISceneSource ScenesOf(string location) => new ContentScenes(packs, location);

    public static T? Get<T>(string name) where T : EngineObject => (T?)Get(typeof(T), name);

    public static EngineObject? Get(Type type, string name)
    {
        if (type == typeof(Sprite)) return Atlases.Find(name);
        if (type == typeof(SoundClip)) return SoundLibrary.Find(name);
        if (type == typeof(FilmClip)) return FilmLibrary.Find(name);
        if (type == typeof(Material)) return GetMaterial(name);
        if (type == typeof(Font)) return Font.Find(name);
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

    /// <summary>The one template whose name ends so; null when several places have their own.</summary>
    public static Template? TemplateFor(string name)
    {
        if (templates == null)
        {
            templates = new(Places.ToHashSet());
            foreach (var entry in packs.SelectMany(static pack => pack.Entries))
                if (entry.Kind == EntryKind.Template) templates.Add(entry.Name, entry.Name);
        }
        return templates.Find(name) is { } full ? Get<Template>(full) : null;
    }

    /// <summary>A text of the content, such as "MapData/map_data"; null when there is none.</summary>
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

    /// <summary>The number that stands for something of the content in every save; 0 for what was made in play.</summary>
    public static int NumberOf(EngineObject asset)
    {
        if (EntryOf(asset) is { } entry) return Number(asset.GetType(), entry.Name);
        return asset is Sprite or SoundClip or FilmClip or Material or Font && Get(asset.GetType(), asset.Name) == asset ? Number(asset.GetType(), asset.Name) : 0;
    }

    /// <summary>What <see cref="NumberOf"/> gave this number to; null when the content no longer has it.</summary>
    public static EngineObject? ByNumber(int number)
    {
        numbers ??= ListNumbers();
        if (!numbers.ContainsKey(number) && OpenAllPlaces()) numbers = ListNumbers();
        return numbers.TryGetValue(number, out var known) ? Get(known.Type, known.Name) : null;
    }

    /// <summary>For what belongs to another place, such as the foam of a toothbrush that somebody brought along.</summary>
    internal static EngineObject? GetFromAnywhere(Type type, string name) => Get(type, name) ?? (OpenAllPlaces() ? Get(type, name) : null);

    /// <summary>False when they are open already.</summary>
    static bool OpenAllPlaces()
    {
        if (knowsAllPlaces) return false;
        knowsAllPlaces = true;
        Atlases.UseAll();
        numbers = null;
        return true;
    }

    /// <summary>Makes the pictures of a location available. Those of others that are open stay until it changes: things that came along wear them in each of its scenes.</summary>
    internal static void Use(string location)
    {
        if (location == usedLocation) return;
        usedLocation = location;
        Atlases.Use(location);
        ForgetNames();
        knowsAllPlaces = false;
    }

    static int Number(Type type, string name)
    {
        var number = TextHash.Add(TextHash.Of(type.Name), ' ');
        foreach (var unit in name) number = TextHash.Add(number, unit);
        return number;
    }

    static Dictionary<int, (Type, string)> ListNumbers()
    {
        var list = new Dictionary<int, (Type Type, string Name)>();
        foreach (var sprite in Atlases.Names) Add(typeof(Sprite), sprite);
        foreach (var clip in SoundLibrary.Clips) Add(typeof(SoundClip), clip.Name);
        foreach (var film in FilmLibrary.Names) Add(typeof(FilmClip), film);
        foreach (var font in Font.Names) Add(typeof(Font), font);
        foreach (var shader in Shader.Names) Add(typeof(Material), shader);
        foreach (var entry in packs.SelectMany(pack => pack.Entries))
        {
            if (entry.Kind == EntryKind.Template) Add(typeof(Template), entry.Name);
            if (entry.Kind != EntryKind.Asset || !ClassTable.TryFind(entry.Class, out var info)) continue;
            Add(info.Type, entry.Name);
            if (info.Type == typeof(MaterialContent)) Add(typeof(Material), entry.Name);
        }
        return list;

        void Add(Type type, string name)
        {
            if (!list.TryAdd(Number(type, name), (type, name)) && list[Number(type, name)] != (type, name))
                Log.Error($"{type.Name} {name} and {list[Number(type, name)]} have the same number in saves: one needs another name.");
        }
    }

    /// <summary>Whether <see cref="UnloadUnused"/> gives memory back at once. Where one world follows the other, as in tests, that takes longer than it is worth.</summary>
    public static bool CollectAtOnce { get; set; } = true;

    /// <summary>Gives the memory of everything back that nobody refers to.</summary>
    public static void UnloadUnused()
    {
        foreach (var pack in packs) pack.UnloadUnused();
        SoundLibrary.UnloadUnused();
        Texture.DropSpare();
        // Only saves name things by them, and the next one that is read may be far off.
        numbers = null;
        // A child waits for this: only when there is much to gain.
        if (CollectAtOnce) GC.Collect(GC.MaxGeneration, GCCollectionMode.Optimized);
    }

    /// <summary>One that content describes, or the plain one of a shader.</summary>
    static Material? GetMaterial(string name)
    {
        if (materials.TryGetValue(name, out var known)) return known;
        if (Get<MaterialContent>(name) is { } content)
        {
            var full = EntryOf(content)!.Name;
            return materials[name] = full == name ? content.Make(full) : GetMaterial(full)!;
        }
        return Shader.Find(name) is { } shader ? materials[name] = new(shader) : null;
    }

    static ContentEntry? EntryOf(EngineObject asset)
    {
        foreach (var pack in packs)
            if (pack.EntryOf(asset) is { } entry) return entry;
        return null;
    }

    internal static void Reset()
    {
        foreach (var pack in packs) pack.Close(unload: true);
        packs.Clear();
        materials.Clear();
        usedLocation = null;
        ForgetNames();
    }

    /// <summary>What a name or a number means depends on all that is open.</summary>
    static void ForgetNames() => (numbers, templates) = (null, null);
}
