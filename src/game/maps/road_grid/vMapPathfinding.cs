/*
 * Runs an A* search over the squares of a vMapGrid. The public FindPath turns two transforms into
 * flat places; the private one settles the cheapest open square and offers costs to its neighbours
 * until it settles the goal, then hands WayBack's list to the grid. Costs and parents are written
 * into the grid's own nodes, so searches over one grid must not overlap.
 */
namespace Wrenfold.Custom;

/// <summary>Finds the cheapest way through the streets. It keeps the last one when there is none.</summary>
public sealed class vMapPathfinding : Behaviour
{
    const int Straight = 10, Diagonal = 14;

    /// <summary>Who looks for a way, and where to.</summary>
    public Transform? seeker, target;
    [Unsaved] public vMapGrid? grid;

    readonly List<vMapNode> open = [];
    readonly HashSet<vMapNode> reached = [], closed = [];

    protected override void Created() => grid = Object.First<vMapGrid>();

    public void FindPath()
    {
        if (grid.Live() is not { } streets || seeker.Live() is not { } from || target.Live() is not { } to) return;
        FindPath(from.Position.Flat(), to.Position.Flat());
        streets.target = to.Position.Flat();
    }

    void FindPath(Vector2 from, Vector2 to)
    {
        var (start, goal) = (grid!.NodeFromWorldPoint(from), grid.NodeFromWorldPoint(to));
        open.Clear();
        reached.Clear();
        closed.Clear();
        open.Add(start);
        reached.Add(start);
        while (open.Count > 0)
        {
            var current = TakeCheapest();
            closed.Add(current);
            if (current == goal)
            {
                grid.SetCurrentPath(WayBack(start, goal));
                return;
            }
            foreach (var next in grid.GetNeighbours(current))
            {
                if (!next.walkable || closed.Contains(next)) continue;
                var cost = current.gCost + Distance(current, next) + next.penalty;
                // Nodes keep costs from earlier searches. Only a node already in reached has a
                // gCost of this one, so a new node skips the comparison.
                var isNew = reached.Add(next);
                if (isNew) open.Add(next);
                else if (cost >= next.gCost) continue;
                (next.gCost, next.hCost, next.parent) = (cost, Distance(next, goal), current);
            }
        }
    }

    vMapNode TakeCheapest()
    {
        var best = 0;
        for (var i = 1; i < open.Count; i++)
            if (open[i].fCost < open[best].fCost || open[i].fCost == open[best].fCost && open[i].hCost < open[best].hCost) best = i;
        var cheapest = open[best];
        open.RemoveAt(best);
        return cheapest;
    }

    /// <summary>
    /// Follows the parents back from the goal. The start is left out, so the list is empty when
    /// both are the same square.
    /// </summary>
    static List<vMapNode> WayBack(vMapNode start, vMapNode goal)
    {
        var way = new List<vMapNode>();
        for (var at = goal; at != start; at = at.parent!) way.Add(at);
        way.Reverse();
        return way;
    }

    /// <summary>
    /// Three columns and one row apart gives 14 * 1 + 10 * 2 = 34.
    /// </summary>
    static int Distance(vMapNode a, vMapNode b)
    {
        var (x, y) = (Math.Abs(a.gridX - b.gridX), Math.Abs(a.gridY - b.gridY));
        return Diagonal * Math.Min(x, y) + Straight * Math.Abs(x - y);
    }
}
