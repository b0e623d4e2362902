using System.Diagnostics.CodeAnalysis;

namespace Wrenfold.Custom;

/// <summary>Tells the next place which car is on its way there. All places share the file.</summary>
[Record]
public sealed class GPSStateData
{
    const string FileName_ = "GPSState.json";

    /// <summary>Of the map. 0 = nobody has written it yet.</summary>
    public int Version;

    /// <summary>The place that the car drives to; empty while none is under way.</summary>
    public string CarAppIdentifier = "";
    public string Car = "";
    public string FileName = "";

    static string PathIn(IFileInterface files) => Path.Combine(files.BasePath, FileName_);

    public static bool TryLoadStateData(IFileInterface fileInterface, [NotNullWhen(true)] out GPSStateData? stateData)
    {
        stateData = null;
        try
        {
            var path = PathIn(fileInterface);
            if (fileInterface.FileExists(path)) stateData = Json.Read<GPSStateData>(fileInterface.ReadAllText(path));
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
        return stateData != null;
    }

    public static void SaveStateData(IFileInterface fileInterface, GPSStateData stateData)
    {
        try
        {
            fileInterface.WriteAllText(PathIn(fileInterface), Json.Write(stateData));
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }
}
