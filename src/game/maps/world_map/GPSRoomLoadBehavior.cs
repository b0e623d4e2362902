/*
 * Answers WFSharing's question whether the map room may load, and after a save puts this map's
 * version into the shared state file. Started looks once whether the map is here, which decides
 * both the answer and whether this place writes the version at all.
 */
namespace Wrenfold.Custom;

/// <summary>Knows whether cars from other places may drive in here, and tells the others the version of this map.</summary>
public sealed class GPSRoomLoadBehavior : Behaviour
{
    [Stored] int _version = 10;
    bool _iHaveGPSData;

    public int Version => _version;

    protected override void Started()
    {
        WFSharing.shouldLoad += ShouldLoad;
        AtEnd(() => WFSharing.shouldLoad -= ShouldLoad);
        _iHaveGPSData = GPSMap.instance.Live() != null;
        if (_iHaveGPSData)
        {
            WFSharing.onAfterSave += AfterSave;
            AtEnd(() => WFSharing.onAfterSave -= AfterSave);
        }
    }

    public bool WillNeverLoad() => WFGameManager.IsLowEndDevice();

    /// <summary>
    /// A low-end device refuses whatever else holds. A place with the map agrees without reading
    /// the file; elsewhere a file with version 9 refuses when this one is 10.
    /// </summary>
    public bool ShouldLoad() =>
        !WillNeverLoad() && (_iHaveGPSData || GPSStateData.TryLoadStateData(AppFileInterface.FileInterface, out var state) && state.Version == Version);

    bool ShouldLoad(WFRoom room) => room.RoomTag.RoomName != GPSMap.RoomName || ShouldLoad();

    void AfterSave()
    {
        // Begins with the stored state, so that the entries about a car under way survive the
        // rewrite.
        if (!GPSStateData.TryLoadStateData(AppFileInterface.FileInterface, out var state)) state = new();
        if (state.Version == Version) return;
        state.Version = Version;
        GPSStateData.SaveStateData(AppFileInterface.FileInterface, state);
    }
}
