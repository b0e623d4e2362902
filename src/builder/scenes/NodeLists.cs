namespace Wrenfold.Builder;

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
