using System.Security.Cryptography;
using Wrenfold.Engine;

namespace Wrenfold.Builder;

/// <summary>Reads all scenes, rooms, templates and assets, checks them, and packs them into one file. Runs after the sounds and films.</summary>
public sealed class SceneBuilder : IBuilder
{
    const string Pack = "world.pack", Shared = "shared", Game = "Wrenfold";

    /// <summary>What lies in this folder of the templates or assets goes into a pack of its own, which the loader scene opens.</summary>
    const string LoadedLater = "bundle/", LaterPack = "RuntimeResources/bundlefile";

    /// <summary>The scene that can be fetched as a game of its own: into a pack, beside another for what only it would need.</summary>
    const string Fetched = "common/CharacterBuilder", FetchedPacks = "AssetBundles/CharacterBuilder/";

    public void Run(Build build)
    {
        ClassTable.Load(Game);
        var names = new ContentNames(new()
        {
            [typeof(SoundClip)] = [.. build.NamesIn("sounds", ".wav")],
            [typeof(FilmClip)] = [.. build.NamesIn("films", ".film")],
            [typeof(Material)] = [.. build.Files("shaders", "*.glsl").Select(file => Path.GetFileNameWithoutExtension(file))],
            // A family has a file for each weight: "Fredoka_500Medium".
            [typeof(Font)] = [.. build.NamesIn("fonts", ".ttf").Select(name => name.Split('_')[0])],
        }, build.Places);
        var files = new ContentReader(build, names).ReadAll();
        if (build.Mistakes.HasUnreadable) return;
        var kept = new KeptEntries(build.PathOf(".cache/entries"), BasisOf(files, names), files);
        kept.Load();
        RoomTable.FillLimits(files, names, build.Mistakes);
        var built = Make(files.Where(file => !file.IsRoom));
        // Rooms live in their scenes. Those in none are only checked.
        var inScenes = built.SelectMany(one => one.Links.Inside).ToHashSet();
        var others = Make(files.Where(file => file.IsRoom && !inScenes.Contains(file)));
        kept.Save([.. built, .. others]);
        CheckPlaced(others, built, build.Mistakes);
        CheckIdentities(built, build.Mistakes);
        NameChecks.LookAcross([.. built, .. others], build.Mistakes);
        TownCatalogue.Make(built.FindAll(one => one.File.Kind == EntryKind.Scene), build);
        UseDrawings(built, build);

        Write(build, Pack, built.FindAll(one => !one.File.Name.StartsWith(LoadedLater)));
        Write(build, LaterPack, built.FindAll(one => one.File.Name.StartsWith(LoadedLater)));
        Write(build, FetchedPacks + "scene", built.FindAll(one => one.File.Name == Fetched));
        Write(build, FetchedPacks + "data", []);

        List<BuiltEntry> Make(IEnumerable<ContentFile> some) =>
            [.. some.AsParallel().AsOrdered().Select(file => kept.Find(file) ?? new EntryMaker(file, names).Make(build.Mistakes))];
    }

    /// <summary>All names, which decide what a name means, and this program.</summary>
    static string BasisOf(List<ContentFile> files, ContentNames names)
    {
        var basis = new Inputs().Text(Record.Look(AppContext.BaseDirectory));
        foreach (var name in names.Others) basis.Text(name);
        foreach (var file in files) basis.Text($"{file.Kind} {file.Name} {file.IsRoom} {file.Class?.Name}");
        return basis.Key();
    }

    static void Write(Build build, string file, List<BuiltEntry> built)
    {
        var entries = built.ConvertAll(one => (new ContentEntry(one.File.Kind, one.File.Name, one.File.Class?.Type.FullName ?? "", one.File.Number), one.Data));
        using var pack = new MemoryStream();
        ContentPack.Write(pack, [.. built.SelectMany(one => one.Links.Assemblies).Distinct()], entries);
        var bytes = pack.ToArray();
        build.Make(file, new Inputs().Text(Convert.ToHexString(SHA256.HashData(bytes))), making => File.WriteAllBytes(making.File, bytes));
    }

    /// <summary>Where there is a scene, a room that is not in it was forgotten.</summary>
    static void CheckPlaced(List<BuiltEntry> rooms, List<BuiltEntry> built, Mistakes mistakes)
    {
        var places = built.Where(one => one.File.Kind == EntryKind.Scene).Select(one => one.File.Folder).ToHashSet();
        foreach (var room in rooms.Where(room => places.Contains(room.File.Folder)))
            mistakes.Add(new(room.File.Root.File), $"no scene beside it places this room: add {{ \"template\": \"{Path.GetFileName(room.File.Name)}\", \"at\": [..., 0] }} to one");
    }

    /// <summary>Two objects must not have the same number, unless both are copies of one template that sets it.</summary>
    static void CheckIdentities(List<BuiltEntry> built, Mistakes mistakes)
    {
        var known = new Dictionary<int, Identity>();
        foreach (var identity in built.Where(one => one.File.Kind == EntryKind.Scene).SelectMany(one => one.Links.Identities))
        {
            if (known.TryAdd(identity.Number, identity)) continue;
            var other = known[identity.Number];
            if (identity.Path == other.Path || identity.Source.Length > 0 && identity.Source == other.Source) continue;
            mistakes.Add(identity.At, $"its id {identity.Number} is that of {other.Path} too: give it an \"id\" of its own");
        }
    }

    /// <summary>
    /// Asks for the drawings: those of a template or asset in the atlas of every room that refers to it, even by way of
    /// others. When only code asks for it, they go to the location that its folder names, or to all. So does what a thing in
    /// a room has changed about its template, since code may ask for the template as it was.
    /// </summary>
    static void UseDrawings(List<BuiltEntry> built, Build build)
    {
        var entries = built.ToDictionary(one => one.File);
        var seen = new HashSet<(ContentFile File, string Atlas)>();
        var used = new HashSet<(string Drawing, string Location)>();
        var scenes = built.FindAll(one => one.File.Kind == EntryKind.Scene);
        foreach (var scene in scenes) Use(scene, "");

        var locations = scenes.Where(scene => scene.File.Number > 0).Select(scene => scene.File.Folder).ToHashSet();
        var reached = seen.Select(one => one.File).ToHashSet();
        var inside = scenes.SelectMany(scene => scene.Links.Inside).ToHashSet();
        foreach (var other in built.Where(one => !reached.Contains(one.File)))
        {
            var atlas = locations.Contains(other.File.Name.Split('/')[0]) ? other.File.Name.Split('/')[0] : Shared;
            if (!inside.Contains(other.File)) Use(other, atlas);
            else
                foreach (var (drawing, own, at) in other.Links.Drawings.Where(one => IsMissing(one.Drawing, atlas))) UseDrawing(drawing, own, atlas, at);
        }

        void Use(BuiltEntry entry, string atlas)
        {
            if (!seen.Add((entry.File, atlas))) return;
            foreach (var (drawing, own, at) in entry.Links.Drawings) UseDrawing(drawing, own, atlas, at);
            foreach (var (file, own) in entry.Links.Files) Use(entries[file], own.Length > 0 ? own : atlas);
        }

        void UseDrawing(string drawing, string own, string atlas, FilePlace at)
        {
            var into = own.Length > 0 ? own : atlas;
            used.Add((drawing, into.Split('/')[0]));
            build.Use(into, drawing, at);
        }

        bool IsMissing(string drawing, string atlas) =>
            !used.Contains((drawing, Shared)) && (atlas == Shared ? locations.Any(location => !used.Contains((drawing, location))) : !used.Contains((drawing, atlas)));
    }
}
