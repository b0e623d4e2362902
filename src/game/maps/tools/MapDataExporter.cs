using System.Globalization;
using System.Text;

namespace Wrenfold.GPS;

/// <summary>What somebody has drawn of a map so far.</summary>
[Record]
public sealed class GPSMapData
{
    public GPSBuildingData[] buildings = [];

    /// <summary>The place of a waypoint in this list is its number.</summary>
    public GPSWaypointData[] waypoints = [];
    public Sprite? backgroundTexture;
}

[Record]
public sealed class GPSBuildingData(Vector2 position, string name)
{
    public string name = name;

    /// <summary>The app that it stands for.</summary>
    public int gameID;
    public Sprite? texture;
    public Vector2 position = position;

    /// <summary>The number of the waypoint at its door.</summary>
    public int waypoint;

    public GPSBuildingData() : this(default, "") { }
}

[Record]
public sealed class GPSWaypointData(Vector2 position)
{
    [Record]
    public record struct WaypointNeighbor(int index)
    {
        public int index = index;
    }

    public Vector2 position = position;
    public int index;
    public WaypointNeighbor[] neighbors = [];

    public GPSWaypointData() : this(default) { }
}

/// <summary>For those who draw maps: keeps what they draw in a file, and writes its waypoints as a line of text.</summary>
public sealed class MapDataExporter : Behaviour
{
    const string Folder = "GPSJson", DataFile = "mapData.json", WaypointFile = "waypoints.txt";

    /// <summary>Each object below it is a waypoint.</summary>
    public Transform? waypointParent;
    [Unsaved] public string sharedJsonPath = "";
    [Unsaved] public string jsonString = "";
    public GPSMapData gpsMapData = new();

    string DataPath => Path.Combine(sharedJsonPath, DataFile);

    public void ReadWaypoints()
    {
        if (waypointParent.Live() is not { } parent) return;
        gpsMapData.waypoints = new GPSWaypointData[parent.Children.Count];
        for (var i = 0; i < parent.Children.Count; i++) gpsMapData.waypoints[i] = new(parent.Children[i].LocalPosition.Flat());
    }

    public void Save()
    {
        FindFolder();
        Directory.CreateDirectory(sharedJsonPath);
        SafeFile.Write(DataPath, Json.Write(gpsMapData, indented: true));
    }

    public void Load()
    {
        FindFolder();
        if (!File.Exists(DataPath)) return;
        jsonString = File.ReadAllText(DataPath);
        Json.ReadInto(gpsMapData, jsonString);
    }

    void FindFolder()
    {
        WFCDebugLogDisplayer.OwnPrinter(Folders.Own);
        sharedJsonPath = Path.Combine(Folders.Own, Folder);
    }

    public void ExportWaypoints()
    {
        WFCDebugLogDisplayer.OwnPrinter(Folders.Own);
        var line = new StringBuilder();
        for (var i = 0; i < gpsMapData.waypoints.Length; i++)
        {
            var (place, neighbours) = (gpsMapData.waypoints[i].position, gpsMapData.waypoints[i].neighbors);
            WFCDebugLogDisplayer.OwnPrinter(i.ToString(CultureInfo.InvariantCulture));
            // With a point on every device: a decimal comma would part the numbers anew.
            line.Append(CultureInfo.InvariantCulture, $"{(i > 0 ? "|" : "")}{place.X},{place.Y}/{string.Join(',', neighbours.Select(static one => one.index))}");
        }
        SafeFile.Write(Path.Combine(Folders.Own, WaypointFile), line.Length == 0 ? "" : line.Append('\n').ToString());
    }
}
