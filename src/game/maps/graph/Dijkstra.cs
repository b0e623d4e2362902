namespace GraphCollection;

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
