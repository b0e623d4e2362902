/*
 * Turns the points below this object into a weighted graph once, in Created, and answers route
 * queries from it. The node table built there translates points into graph nodes and the solver's
 * result is turned back into points, so a query makes sense only after Created and only between
 * points that were collected then.
 */
using GraphCollection;

namespace Wrenfold.Custom;

/// <summary>Knows the roads of the town, made of the points below it, and finds the shortest way.</summary>
public sealed class GPSPathFinder : Behaviour
{
    [Unsaved] Dijkstra<GPSPathPoint> dijkstra = new([]);
    [Unsaved] Dictionary<GPSPathPoint, GraphNode<GPSPathPoint>> pointToNode = [];
    [Unsaved] GPSPathPoint[] points = [];

    public GPSPathPoint[] Points { get => points; private set => points = value; }

    protected override void Created()
    {
        Points = [.. Object.AllBelow<GPSPathPoint>()];
        ConfigureDijkstraAlgorithm(out dijkstra, out pointToNode, points);
    }

    public static void ConfigureDijkstraAlgorithm(out Dijkstra<GPSPathPoint> dijkstra, out Dictionary<GPSPathPoint, GraphNode<GPSPathPoint>> pointToNode, GPSPathPoint[] points)
    {
        pointToNode = points.ToDictionary(static point => point, static point => new GraphNode<GPSPathPoint>(point));
        // The nodes all exist before the first edge is added, so a point may lead to one that
        // comes later in the array; a connection to a point outside the array throws. The cost is
        // the distance in hundredths, cut to a whole number: 1.239 units become 123.
        foreach (var point in points)
            foreach (var other in point.Conections)
                pointToNode[point].AddNeighbour(pointToNode[other], (int)(100 * Vector3.Distance(point.Transform.Position, other.Transform.Position)));
        dijkstra = new(pointToNode.Values);
    }

    public List<GPSPathPoint> CalculateBestPath(GPSPathPoint startPoint, GPSPathPoint endPoint) => CalculateBestPath(dijkstra, pointToNode, startPoint, endPoint);

    public static List<GPSPathPoint> CalculateBestPath(Dijkstra<GPSPathPoint> dijkstra, Dictionary<GPSPathPoint, GraphNode<GPSPathPoint>> pointToNode, GPSPathPoint startPoint, GPSPathPoint endPoint) =>
        dijkstra.FindShortestPathBetween(pointToNode[startPoint], pointToNode[endPoint]).ConvertAll(static node => node.Value);
}
