namespace Wrenfold.Engine;

/// <summary>The scenes of one location, out of the content packs.</summary>
sealed class ContentScenes(IReadOnlyList<ContentPack> packs, string location) : ISceneSource
{
    internal const string ForAll = "common/";

    readonly List<(ContentPack Pack, ContentEntry Entry)> scenes =
    [
        .. from pack in packs
           from entry in pack.Entries
           where entry.Kind == EntryKind.Scene && (entry.Name.StartsWith(location + "/") || entry.Name.StartsWith(ForAll))
           orderby entry.Number, entry.Name
           select (pack, entry)
    ];

    public IReadOnlyList<string> SceneNames => field ??= [.. scenes.Select(scene => Path.GetFileName(scene.Entry.Name))];

    public void Fill(Scene scene)
    {
        Resources.Use(location);
        var (pack, entry) = scenes[scene.Number];
        pack.Fill(entry, scene);
    }
}
