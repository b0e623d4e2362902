using Wrenfold.Engine;

namespace Wrenfold.Builder;

/// <summary>
/// Finds the names that mean something of another file, or of another object, and that nothing there has. In play they
/// would only do nothing.
/// </summary>
static class NameChecks
{
    public static void Run(List<BuiltEntry> built, ContentNames names, Mistakes mistakes)
    {
        var found = new Findings(mistakes);
        var machines = new MachineCheck(found);
        foreach (var entry in built)
        {
            if (entry.File.Class?.Type == typeof(AnimatorContent)) AnimatorCheck.Look(entry.File, found);
            foreach (var thing in entry.Tops.SelectMany(top => top.All))
            {
                machines.Look(thing);
                AnimatorCheck.Look(thing, names, found);
            }
            if (entry.File.Kind == EntryKind.Scene) RoomCheck.Look(entry, names, found);
        }
        machines.LookAtEvents();
        TagCheck.Look(built.SelectMany(entry => entry.Links.Tags), found);
    }
}

/// <summary>Names each mistake once, though its template stands in many rooms.</summary>
sealed class Findings(Mistakes mistakes)
{
    readonly HashSet<(string File, int Line, string Message)> known = [];

    public void Add(Node at, string path, string message, string? nearest = null) => Add(new(at.File, at.Line, path), message, nearest);

    public void Add(FilePlace at, string message, string? nearest = null)
    {
        if (known.Add((at.File, at.Line, message))) mistakes.Add(at, message, nearest);
    }
}

static class NodeLists
{
    /// <summary>The items of a list; a single value stands for a list of one.</summary>
    public static IEnumerable<Node> Each(this Node? node) => node switch
    {
        null or { Kind: NodeKind.Null } => [],
        { Kind: NodeKind.List } => node.Items,
        _ => [node],
    };

    /// <summary>A field of a record, whose first one can stand for the whole.</summary>
    public static Node? First(this Node node, string field) => node.Kind == NodeKind.Object ? node[field] : node;
}
