using System.Text.Json;

namespace Wrenfold.Core;

/// <summary>
/// The few small records that are kept apart from the world: this game's own, and one that all games share. A file holds
/// a line with the name of each record and a line with its fields.
/// </summary>
[CommonManager]
public sealed class WFSaveManager : ManagerSingleton<WFSaveManager>
{
    const string FILENAME = "Save.json";

    [Unsaved] public CommonData commonData = new();
    [Unsaved] public DailyGifts dailyGifts = new();
    [Unsaved] public UpdateInformations versioning = new();
    [Unsaved] public RoomInformations roomInformations = new();
    bool started;

    /// <summary>What the common file held when it was last read or written here. Another app may have changed it since.</summary>
    string knownCommon = "";

    /// <summary>What all games share.</summary>
    [Record]
    public sealed class CommonData
    {
        /// <summary>Counts how often everything was forgotten, so that the others notice.</summary>
        public int lastReset;

        /// <summary>The app that left while its map was showing.</summary>
        public string showInFront = "";

        /// <summary>Whoever was sent away for good. Each game may still have them in its files.</summary>
        public List<ShareInformation> sentAway = [];
    }

    [Record]
    public sealed class RoomInformations
    {
        /// <summary>The last room left that was not the start room; empty = none.</summary>
        public string lastRoom = "";

        /// <summary>Where the camera was in it, as a share of its width.</summary>
        public float lastRoomPosition;
    }

    static IFileInterface Files => AppFileInterface.FileInterface;

    /// <summary>The file of this game, whose folder exists from then on.</summary>
    public static string LocalPath()
    {
        var folder = Path.Combine(Files.BasePath, WFGameManager.ThisGame);
        if (!Files.DirectoryExists(folder)) Files.CreateDirectory(folder);
        return Path.Combine(folder, FILENAME);
    }

    public static string GeneralPath() => Path.Combine(Files.BasePath, FILENAME);

    public static bool SaveExists() => Files.FileExists(LocalPath());

    public static void DeleteSave() => Files.DeleteFile(LocalPath());

    /// <summary>A failure is logged, and the old values stay on the disk.</summary>
    public void Save()
    {
        try
        {
            if (!WFSharing.Instance.IsBehind) Files.WriteAllLines(LocalPath(), ["dailyGifts", Json.Write(dailyGifts), "versioning", Json.Write(versioning), "roomInformations", Json.Write(roomInformations)]);
            var isThere = Files.FileExists(GeneralPath());
            if (isThere && Json.Write(commonData) == knownCommon) return;
            if (isThere) TakeOverFromOthers();
            var common = Json.Write(commonData);
            Files.WriteAllLines(GeneralPath(), ["commonData", common]);
            knownCommon = common;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error("DISK IS FULL ON SAVE :" + error.Message);
        }
    }

    /// <summary>Two apps may run at once: whom the other one sent away stays away, and so does a world that it has forgotten.</summary>
    void TakeOverFromOthers()
    {
        var others = new CommonData();
        Read(GeneralPath(), others);
        if (others.lastReset == commonData.lastReset) commonData.sentAway = [.. others.sentAway.Union(commonData.sentAway)];
        commonData.lastReset = Math.Max(others.lastReset, commonData.lastReset);
    }

    /// <summary>How often everything was forgotten, also by places that are open beside this one. Null while another program holds the file.</summary>
    internal static int? CountResets()
    {
        var common = new CommonData();
        try
        {
            if (Files.FileExists(GeneralPath())) Instance?.Read(GeneralPath(), common);
            return common.lastReset;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    /// <summary>What was written last has not reached the disk.</summary>
    internal void WriteAgain() => knownCommon = "";

    /// <summary>Lays what is on the disk over the present values.</summary>
    public void Load()
    {
        try
        {
            var isNew = !SaveExists();
            if (!isNew) Read(LocalPath(), commonData);
            if (Files.FileExists(GeneralPath())) Read(GeneralPath(), commonData);
            knownCommon = Json.Write(commonData);
            if (isNew) Save();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Cannot read {FILENAME}: {error.Message}");
        }
    }

    void Read(string path, CommonData common)
    {
        var lines = Files.ReadAllLines(path);
        for (var i = 0; i + 1 < lines.Length; i += 2)
        {
            object? record = lines[i] switch
            {
                "commonData" => common,
                "dailyGifts" => dailyGifts,
                "versioning" => versioning,
                "roomInformations" => roomInformations,
                _ => null,
            };
            if (record == null) continue;
            try
            {
                Json.ReadInto(record, lines[i + 1]);
            }
            catch (Exception error) when (error is JsonException or InvalidOperationException)
            {
                Log.Warning($"{lines[i]} in {path} is damaged: {error.Message}");
            }
        }
    }

    public override void HandleStart()
    {
        started = true;
        WFGameManager.Instance!.focused += HandleFocus;
        WFGameManager.Instance.unfocused += HandleUnfocus;
        Load();
        if (versioning.gameName == WFGameManager.ThisGame && versioning.lastReset == commonData.lastReset) return;
        if (versioning.lastReset != commonData.lastReset)
        {
            // Everything was forgotten in another place.
            roomInformations = new();
            WFSoundManager.Instance?.PlayGiftSound("Reset");
        }
        versioning.gameName = WFGameManager.ThisGame;
        versioning.lastReset = commonData.lastReset;
        Save();
    }

    void HandleFocus(object sender)
    {
        if (!started) return;
        Load();
        if (commonData.showInFront != Device.Facts.AppIdentifier) return;
        roomInformations.lastRoom = "";
        roomInformations.lastRoomPosition = 0;
        commonData.showInFront = "";
        Save();
    }

    void HandleUnfocus(object sender) => Save();

    public override void HandleDisable() => Save();
}
