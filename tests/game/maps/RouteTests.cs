using GraphCollection;

namespace Wrenfold.Tests;

public sealed class RouteTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>Points by name and place, and roads such as "a-b".</summary>
    static (GPSPathFinder Finder, Func<string, GPSPathPoint> Point) Town(string points, string roads)
    {
        var town = new SceneObject("town") { Active = false };
        var all = new Dictionary<string, GPSPathPoint>();
        foreach (var point in points.Split(' '))
        {
            if (point.Split(':') is not [var name, var x, var y]) throw new FormatException(point);
            var place = new SceneObject(name, town);
            place.Transform.Position = new(float.Parse(x), float.Parse(y), 0);
            all[name] = place.Add<GPSPathPoint>();
        }
        foreach (var road in roads.Split(' ')) all[road.Split('-')[0]].Conections.Add(all[road.Split('-')[1]]);
        var finder = town.Add<GPSPathFinder>();
        town.Active = true;
        return (finder, name => all[name]);
    }

    [Theory]
    [InlineData("a:0:0 b:4:0 c:4:3 d:9:3", "a-b c-b a-c c-d", "a", "d", "a c d")]
    [InlineData("a:0:0 b:4:0 c:4:3 d:9:3", "a-b b-a c-b b-c c-d", "d", "a", "d c b a")]
    [InlineData("a:0:0 b:4:0", "a-b", "a", "a", "a")]
    [InlineData("a:0:0 b:4:0 c:9:9 d:8:8", "a-b c-d", "a", "c", "")]
    // Three points in one spot: no road between them has a length.
    [InlineData("a:0:0 b:4:0 c:4:0.001 d:4:0.002 e:8:0", "a-b b-c c-d d-b c-e", "a", "e", "a b c e")]
    public void TheShortestWayLeadsFromPointToPoint(string points, string roads, string from, string to, string way)
    {
        var (finder, point) = Town(points, roads);
        Assert.Equal(way, string.Join(' ', finder.CalculateBestPath(point(from), point(to)).Select(static one => one.Name)));
    }
}
