namespace Wrenfold.Core;

/// <summary>What identifies this app among its siblings.</summary>
public sealed class RuntimeGameInformations : DataAsset
{
    const string Android = "Android OS ";

    static RuntimeGameInformations? instance;

    public Sprite? loadingScreenMainSprite;
    public FrameworkDirectories.SharedFolderType shareFolderType;

    /// <summary>
    /// A date as <see cref="DateTime.ToBinary"/> gives it. Which rooms an update has changed does not hang on it: each knows
    /// that itself, see <see cref="RoomEdition"/>.
    /// </summary>
    public long buildDate;

    public string version = "1.00";
    public string buildVersion = "1";

    public static RuntimeGameInformations? Instance
    {
        get
        {
            if (instance.Live() is { } known) return known;
            instance = Resources.Get<RuntimeGameInformations>(nameof(RuntimeGameInformations));
            if (instance.Live() == null) Log.Error("LoadGameData.asset is inexistent!!");
            return instance;
        }
        set => instance = value;
    }

    public long BinaryBuildDate { get => buildDate; set => buildDate = value; }
    public DateTime BuildDate => Dates.Read(buildDate);
    public string Version { get => "v" + version; set => version = value; }
    public string BuildVersion { get => "b" + buildVersion; set => buildVersion = value; }
    public static string OS => "A";

    /// <summary>What the device says of its system; on a phone only the number.</summary>
    public static string OSVersion
    {
        get
        {
            var system = Device.Facts.SystemName;
            if (!system.Contains(Android)) return system;
            return system.Split('/')[0].TrimEnd().Replace(Android, "");
        }
    }
}
