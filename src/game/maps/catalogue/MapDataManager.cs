/*
 * Decides which catalogue of places is in use, and keeps its text and version in Preferences under
 * two keys. Initialize works out the local version and asks the server for its own; success and
 * failure both raise OnMapDataVersionsRetrieved, whose handler compares the two numbers and then
 * downloads, loads the stored text or takes the one from Resources. Each of these paths ends in
 * LoadMapData, which alone fills mapData for the properties.
 */
using System.Text.Json;

namespace Ferrowind;

/// <summary>
/// Keeps the catalogue of all places: the one from the server when that is newer, else the last that was fetched, else the one
/// that came with the program.
/// </summary>
public sealed class MapDataManager : Behaviour
{
    const string VersionKey = "MAP_DATA_VERSION", DataKey = "MAP_DATA";
    const string VersionPath = "map_data_version", DataPath = "map_data";
    const int HostId = 1;

    /// <summary>Of the map-data server. Without one nobody is asked.</summary>
    public string address = "";
    [Unsaved] public int onlineVersion, localVersion;
    [Unsaved] MapData? mapData;
    [Unsaved] bool mapDataLoaded;
    [Unsaved] MapDataItem? homeGameDetails;

    /// <summary>The text of a newer version, until its catalogue is here as well.</summary>
    string? newVersion;

    public static MapDataManager? Instance { get; private set; }

    /// <summary>The version is known, or there is none to be had.</summary>
    public event Action? OnMapDataVersionsRetrieved;

    public MapDataItem[] GetMapDataItems => mapData?.games ?? [];

    public bool MapDataLoaded => mapDataLoaded;

    /// <summary>
    /// With no catalogue loaded, a fresh home entry is built on each call. With one that lacks the
    /// host's id, the entry from the last call is returned, which is null if there was none.
    /// </summary>
    public MapDataItem? GetHomeGameDetails
    {
        get
        {
            if (GetMapDataItems.Length == 0) return homeGameDetails = new()
            {
                game_id = HostId, game_name = "home", android_app_id = CoreAppUtils.CoreAppIdentifier,
                is_published_googleplay = true, is_published_appstore = true, is_published_amazon = true,
            };
            return homeGameDetails = Array.Find(GetMapDataItems, static item => item.game_id == HostId) ?? homeGameDetails;
        }
    }

    protected override void Created() => Instance = this;

    public void Initialize()
    {
        // The handler is added and localVersion set before the request, because the answer raises
        // the event and the handler compares against localVersion; with no address, failure comes
        // without any download.
        OnMapDataVersionsRetrieved += HandleOnMapDataRetrieved;
        localVersion = GetLocalMapDataVersion();
        RetrieveMapDataVersionOnline();
    }

    public int GetLocalMapDataVersion()
    {
        var shipped = Resources.Text("MapData/" + VersionPath) ?? "";
        var own = Read<MapDataVersion>(shipped)?.version ?? 0;
        // A stored 6 against a shipped 5 stays and is returned. A stored 3 gives way: 5 becomes
        // the stored version and the catalogue is emptied, so an equal online version then leads
        // to the shipped catalogue.
        if (Read<MapDataVersion>(Preferences.Text(VersionKey)) is { } known && known.version >= own) return known.version;
        // A newer program brings a newer catalogue along.
        SaveMapDataVersion(shipped);
        SaveMapData("");
        return own;
    }

    public void RetrieveMapDataVersionOnline() => Run(YDownloadTextFromUrl(VersionPath, OnMapVersionSuccess, OnMapVersionFail));

    public void RetreiveMapDataOnline() => Run(YDownloadTextFromUrl(DataPath, OnMapDataSuccess, OnMapDataFail));

    public void RetrieveMapDataLocal()
    {
        SaveMapData(Resources.Text("MapData/" + DataPath) ?? "");
        LoadMapData();
    }

    public void LoadMapData()
    {
        mapData = Read<MapData>(Preferences.Text(DataKey));
        mapDataLoaded = mapData != null;
    }

    public void SaveMapDataVersion(string text) => Preferences.Set(VersionKey, text);

    public void SaveMapData(string text) => Preferences.Set(DataKey, text);

    /// <summary>An answer that is no catalogue, such as a page that asks for a login, is none.</summary>
    static T? Read<T>(string text) where T : class
    {
        try
        {
            return text.Length == 0 ? null : Json.Read<T>(text);
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or FormatException)
        {
            Log.Warning($"The catalogue of places cannot be read: {error.Message}");
            return null;
        }
    }

    void OnMapVersionSuccess(string text)
    {
        if (Read<MapDataVersion>(text) is not { } found)
        {
            OnMapVersionFail("no version");
            return;
        }
        Log.Info("RETRIEVE MAP DATA VERSION ONLINE - SUCCESS");
        onlineVersion = found.version;
        // Kept only with its catalogue, else a failed download would count as done.
        if (onlineVersion > localVersion) newVersion = text;
        else SaveMapDataVersion(text);
        OnMapDataVersionsRetrieved?.Invoke();
    }

    void OnMapVersionFail(string error)
    {
        Log.Info($"RETRIEVE MAP DATA VERSION ONLINE - FAIL: {error}");
        // Taking the local version as the online one makes the handler find them equal, so it
        // loads the stored catalogue, or the shipped one if none can be read.
        onlineVersion = GetLocalMapDataVersion();
        OnMapDataVersionsRetrieved?.Invoke();
    }

    void HandleOnMapDataRetrieved()
    {
        Log.Info($"ONLINE VERSION: {onlineVersion}/ LOCAL VERSION: {localVersion}");
        if (localVersion < onlineVersion)
        {
            Log.Info("Should get map data online");
            RetreiveMapDataOnline();
        }
        else if (localVersion > onlineVersion)
        {
            Log.Info("Should get map data localy");
            RetrieveMapDataLocal();
        }
        else if (Read<MapData>(Preferences.Text(DataKey)) != null)
        {
            Log.Info("Map data was already downloaded -> should use map data from server");
            LoadMapData();
        }
        else
        {
            Log.Info("Local equal with online version -> use local map data");
            RetrieveMapDataLocal();
        }
    }

    void OnMapDataSuccess(string text)
    {
        // Checked before saving, so an unreadable answer leaves the last stored catalogue in
        // place.
        if (Read<MapData>(text) == null)
        {
            OnMapDataFail("no catalogue");
            return;
        }
        Log.Info($"RETRIEVE MAP DATA ONLINE - SUCCESS: {text}");
        SaveMapData(text);
        // With 3 stored and 7 online, only this step makes 7 the stored version. After a failed
        // download 3 stays, so the next comparison finds the server newer again.
        if (newVersion != null) SaveMapDataVersion(newVersion);
        LoadMapData();
    }

    void OnMapDataFail(string error)
    {
        Log.Info($"RETRIEVE MAP DATA ONLINE - FAIL: {error}");
        LoadMapData();
        // The catalogue from an earlier fetch comes first; the shipped one is written over it only
        // when that is empty or unreadable.
        if (!mapDataLoaded) RetrieveMapDataLocal();
    }

    /// <summary>
    /// An empty address ends in onFail without a request, so callers treat it like a failed
    /// download. Trailing slashes are trimmed, so the address may be given with or without one.
    /// </summary>
    Steps YDownloadTextFromUrl(string name, Action<string>? onSuccess, Action<string>? onFail)
    {
        if (address.Length == 0)
        {
            onFail?.Invoke("");
            yield break;
        }
        using var request = new WebRequest($"{address.TrimEnd('/')}/gps/{name}.json");
        yield return Wait.Until(request.Send());
        if (request.Error != WebError.None) onFail?.Invoke(request.ErrorText);
        else onSuccess?.Invoke(request.Text);
    }
}
