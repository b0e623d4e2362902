using Wrenfold.Engine;

namespace Wrenfold.Builder;

/// <summary>
/// Finds the names that mean something of another file, or of another object, and that nothing there has. In play they
/// would only do nothing.
/// </summary>
static class NameChecks
{
    /// <summary>In one entry.</summary>
    public static void Look(ContentFile file, List<Thing> tops, EntryLinks links, ContentNames names, Mistakes mistakes)
    {
        var machines = new MachineCheck(links, mistakes);
        if (file.Class?.Type == typeof(AnimatorContent)) AnimatorCheck.Look(file, mistakes);
        if (file.Kind == EntryKind.Scene) RoomCheck.Look(file, tops, links, names, mistakes);
        foreach (var thing in tops.SelectMany(top => top.All))
        {
            machines.Look(thing);
            AnimatorCheck.Look(thing, links, names, mistakes);
        }
    }

    /// <summary>What one entry says and another has to know.</summary>
    public static void LookAcross(List<BuiltEntry> built, Mistakes mistakes)
    {
        MachineCheck.LookAtEvents(built.ConvertAll(entry => entry.Links), mistakes);
        TagCheck.Look(built.SelectMany(entry => entry.Links.Tags), mistakes);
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
