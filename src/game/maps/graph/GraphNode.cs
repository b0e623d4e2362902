namespace GraphCollection;

/// <summary>A place in a graph, with the ways that lead from it.</summary>
public sealed class GraphNode<T>(T value)
{
    /// <summary>The distance of a node that nothing has reached yet.</summary>
    public const int Unreached = int.MaxValue;

    public readonly record struct Neighbour(GraphNode<T> GraphNode, int Distance);

    public List<Neighbour> Neighbours { get; } = [];
    public bool Visited { get; set; }
    public T Value => value;
    public int TentativeDistance { get; set; }

    /// <summary>The turn in which its distance was settled.</summary>
    internal int Turn { get; set; }

    /// <summary>A way leads there and back.</summary>
    public void AddNeighbour(GraphNode<T> node, int distance)
    {
        Neighbours.Add(new(node, distance));
        node.Neighbours.Add(new(this, distance));
    }
}
