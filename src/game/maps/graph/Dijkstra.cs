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

/// <summary>Finds the shortest ways through a graph.</summary>
public sealed class Dijkstra<T>(IEnumerable<GraphNode<T>> graph)
{
    readonly List<GraphNode<T>> _graph = [.. graph];
    IPriorityQueue<GraphNode<T>> _unvistedNodes = new PriorityQueue<GraphNode<T>>();

    /// <summary>The nodes from start to finish, both included; none when no way leads there.</summary>
    public List<GraphNode<T>> FindShortestPathBetween(GraphNode<T> start, GraphNode<T> finish)
    {
        Measure(start);
        if (finish.TentativeDistance != GraphNode<T>.Unreached) return WalkBack(start, finish);
        Log.Info("no path");
        return [];
    }

    void Measure(GraphNode<T> start)
    {
        _unvistedNodes = new PriorityQueue<GraphNode<T>>(new CompareNeighbour<T>());
        foreach (var node in _graph)
        {
            node.Visited = false;
            node.TentativeDistance = GraphNode<T>.Unreached;
            _unvistedNodes.Push(node);
        }
        start.TentativeDistance = 0;
        var turn = 0;
        for (var current = start; current is { TentativeDistance: < GraphNode<T>.Unreached }; current = _unvistedNodes.Pop())
        {
            foreach (var (node, distance) in current.Neighbours)
                if (!node.Visited) node.TentativeDistance = Math.Min(node.TentativeDistance, current.TentativeDistance + distance);
            if (!current.Visited) current.Turn = turn++;
            current.Visited = true;
        }
    }

    /// <summary>Only to what was settled earlier: between places that lie together a way has no length, and could lead round and round.</summary>
    static List<GraphNode<T>> WalkBack(GraphNode<T> start, GraphNode<T> finish)
    {
        var path = new List<GraphNode<T>> { finish };
        for (var last = finish; last != start; path.Add(last))
            last = last.Neighbours.Find(way => way.GraphNode.Visited && way.GraphNode.Turn < last.Turn && way.GraphNode.TentativeDistance == last.TentativeDistance - way.Distance).GraphNode;
        path.Reverse();
        return path;
    }
}

public interface IPriorityQueue<T>
{
    void Push(T item);

    /// <summary>Takes the smallest one out; nothing when it is empty.</summary>
    T? Pop();

    bool Contains(T item);
}

/// <summary>Items may change their rank while they wait: the order is made when one is asked for.</summary>
public sealed class PriorityQueue<T>(IComparer<T>? comparer = null) : IPriorityQueue<T>
{
    readonly List<T> _innerList = [];
    readonly IComparer<T> _comparer = comparer ?? Comparer<T>.Default;

    public int Count => _innerList.Count;

    public void Push(T item) => _innerList.Add(item);

    public T? Pop()
    {
        if (_innerList.Count == 0) return default;
        var first = 0;
        for (var i = 1; i < _innerList.Count; i++)
            if (_comparer.Compare(_innerList[i], _innerList[first]) < 0) first = i;
        var item = _innerList[first];
        _innerList[first] = _innerList[^1];
        _innerList.RemoveAt(_innerList.Count - 1);
        return item;
    }

    public bool Contains(T item) => _innerList.Contains(item);
}

sealed class CompareNeighbour<T> : IComparer<GraphNode<T>>
{
    public int Compare(GraphNode<T>? one, GraphNode<T>? other) => one!.TentativeDistance.CompareTo(other!.TentativeDistance);
}
