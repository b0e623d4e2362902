/*
 * Sends waypoints and buildings through both ways out of the exporter: the text line in
 * waypoints.txt, and Save followed by Load. The test switches the current culture to one with a
 * decimal comma first, so a number formatted by culture would show up in the text.
 */
using System.Globalization;
using Wrenfold.GPS;
using Neighbour = Wrenfold.GPS.GPSWaypointData.WaypointNeighbor;

namespace Wrenfold.Tests;

public sealed class MapDataExporterTests : IDisposable
{
    readonly Stage stage = new();
    /// <summary>
    /// Remembered before the test changes it, and put back in Dispose even when an assertion fails.
    /// </summary>
    readonly CultureInfo culture = CultureInfo.CurrentCulture;
    readonly MapDataExporter exporter = new SceneObject("map").Add<MapDataExporter>();

    public void Dispose()
    {
        CultureInfo.CurrentCulture = culture;
        stage.Dispose();
    }

    /// <summary>Where numbers have a comma, the line is the same.</summary>
    [Fact]
    public void WaypointsGoIntoAFileAndComeBack()
    {
        // InvariantCulture itself is read-only; its clone can be changed.
        var comma = (CultureInfo)CultureInfo.InvariantCulture.Clone();
        comma.NumberFormat.NumberDecimalSeparator = ",";
        CultureInfo.CurrentCulture = comma;
        exporter.waypointParent = new SceneObject("waypoints").Transform;
        foreach (var place in new Vector3[] { new(1.5f, 2, 0), new(-3, 0.25f, 0) })
            new SceneObject("waypoint", exporter.waypointParent.Object).Transform.LocalPosition = place;
        exporter.ReadWaypoints();
        exporter.gpsMapData.waypoints[0].neighbors = [new Neighbour(1), new Neighbour(3)];
        exporter.gpsMapData.buildings = [new(new(4, 5), "school") { gameID = 7, waypoint = 1 }];
        exporter.ExportWaypoints();
        // A waypoint is x,y/neighbours and a bar parts two of them, so one without neighbours ends
        // in its slash.
        Assert.Equal("1.5,2/1,3|-3,0.25/\n", File.ReadAllText(Path.Combine(Folders.Own, "waypoints.txt")));

        exporter.Save();
        // Emptied, so what is found afterwards must come from Load.
        exporter.gpsMapData = new();
        exporter.Load();
        Assert.Equal(("school", 7, new Vector2(4, 5)), (exporter.gpsMapData.buildings[0].name, exporter.gpsMapData.buildings[0].gameID, exporter.gpsMapData.buildings[0].position));
        Assert.Equal([1, 3], exporter.gpsMapData.waypoints[0].neighbors.Select(static one => one.index));
        Assert.Equal(new(-3, 0.25f), exporter.gpsMapData.waypoints[1].position);
    }
}
