/*
 * Turns the .jsonc files under locations, templates and assets into a list of ContentFile records,
 * and enters templates and assets in the ContentNames it was given. ReadAll takes the three
 * folders in turn: Read parses the files, OneOrSeveral splits those that hold several things, and
 * AddTemplate and AddAsset check and register each. What is wrong goes to build.Mistakes and
 * reading goes on, so one run can report many mistakes.
 */
using Wrenfold.Engine;

namespace Wrenfold.Builder;

/// <summary>Finds all content files and what is in them. A file holds one thing, or several by name.</summary>
sealed class ContentReader(Build build, ContentNames names)
{
    readonly List<ContentFile> found = [];
    /// <summary>
    /// The raw bytes of each parsed file by its path. SumOf cuts a node's own text out of them, so
    /// a file must be in here before any of its nodes is summed.
    /// </summary>
    readonly Dictionary<string, byte[]> texts = [];

    public List<ContentFile> ReadAll()
    {
        foreach (var (name, root) in Read("locations"))
        {
            // A list called "objects" makes a scene; any other file here is a room's template.
            // Scenes are not entered in the names.
            if (root["objects"] is { Kind: NodeKind.List }) found.Add(new(EntryKind.Scene, name, root) { Sum = SumOf(root) });
            else AddTemplate(name, root, isRoom: true);
        }
        foreach (var (name, root) in Read("templates"))
        {
            if (build.Places.Contains(name)) RefusePlace(name, root, "templates");
            foreach (var (one, node) in OneOrSeveral("templates", name, root)) AddTemplate(one, node, isRoom: false);
        }
        foreach (var (name, root) in Read("assets"))
        {
            var assets = OneOrSeveral("assets", name, root).ToList();
            // The one file that a place has of its own has the table of its rooms.
            if (build.Places.Contains(name) && !assets.Exists(one => one.Node[nameof(WFGeneralGameManager)] != null)) RefusePlace(name, root, "assets");
            foreach (var (one, node) in assets) AddAsset(one, node);
        }
        return found;
    }

    IEnumerable<(string Name, Node Root)> Read(string folder)
    {
        // Files are parsed in parallel, but AsOrdered hands them on in the order of build.Files,
        // so the same one of two equal names comes first each time.
        var read = build.Files(folder, "*.jsonc").AsParallel().AsOrdered().Select(file =>
        {
            var text = File.ReadAllBytes(file);
            return (File: file, Text: text, Root: Node.Read(text, file, build.Mistakes));
        });
        foreach (var (file, text, root) in read)
        {
            if (root == null) continue;
            texts[file] = text;
            if (root.Kind == NodeKind.Object) yield return (Path.ChangeExtension(Path.GetRelativePath(Path.Combine(build.Content, folder), file), null).Replace('\\', '/'), root);
            else build.Mistakes.Add(new(file, root.Line), "a content file is an object in { }");
        }
    }

    /// <summary>
    /// Place counts as well as text: a node pushed down by one line gets a new sum though its own
    /// bytes are the same.
    /// </summary>
    string SumOf(Node node) => new Inputs().Text($"{node.File} {node.Line} {node.Source.Start}").Bytes(texts[node.File].AsSpan(node.Source)).Key();

    /// <summary>What all share would count as belonging to the place, and be gone from all others.</summary>
    void RefusePlace(string name, Node shared, string what) =>
        build.Mistakes.Add(new(shared.File, shared.Line), $"all places share these {what}, but one is called \"{name}\" as well: give either another name, such as {what}/{name}/things");

    /// <summary>
    /// With "templates": { "cup": {} } in kitchen.jsonc this gives "kitchen/cup", and other fields
    /// of the root are passed over. Without such an object the whole root is the one thing,
    /// "kitchen".
    /// </summary>
    static IEnumerable<(string Name, Node Node)> OneOrSeveral(string key, string name, Node root) =>
        root[key] is { Kind: NodeKind.Object } several ? several.Fields.Select(field => ($"{name}/{field.Name}", field.Value)) : [(name, root)];

    void AddTemplate(string name, Node root, bool isRoom)
    {
        var file = new ContentFile(EntryKind.Template, name, root, isRoom) { Sum = SumOf(root) };
        if (names.Templates.Add(name, file)) found.Add(file);
        else build.Mistakes.Add(new(root.File, root.Line), $"there is another template \"{name}\"");
    }

    /// <summary>An asset is an object with one field: its class, and the values in it.</summary>
    void AddAsset(string name, Node root)
    {
        if (root.Fields is not [var (type, line, values)])
        {
            build.Mistakes.Add(new(root.File, root.Line), "an asset is written as { \"ItsClass\": { ... } }");
            return;
        }
        if (!ClassTable.TryFind(type, out var info) || !IsAsset(info))
        {
            build.Mistakes.Add(new(root.File, line), $"there is no kind of asset {type}", Nearest.To(type, ClassTable.All.Where(IsAsset).Select(one => one.Name)));
            return;
        }
        if (values is { Kind: NodeKind.Text, Text: BodyRows.Wanted }) values = Node.Read(BodyRows.Json, values.File, build.Mistakes)!;
        // The sum is taken from root, since values may by now come from the generated JSON, whose
        // positions do not fit the bytes kept for this file.
        var file = new ContentFile(EntryKind.Asset, name, values, Class: info) { Sum = SumOf(root) };
        if (names.Assets.Add(name, file)) found.Add(file);
        else build.Mistakes.Add(new(root.File, root.Line), $"there is another asset \"{name}\"");
    }

    static bool IsAsset(ClassInfo info) => info.CanMake && info.Type.IsAssignableTo(typeof(EngineObject)) && !info.Type.IsAssignableTo(typeof(Component));
}
