namespace Wrenfold.Custom;

/// <summary>The other places of the family that are on this device.</summary>
public static class GPSAppHandler
{
    /// <summary>In the identifiers of all places.</summary>
    const string Family = "lanterby.";

    static List<string> _installedApplications = [];

    public static void GetInstalledApplications() => _installedApplications = [.. Device.Apps.Installed.Where(static name => name.Contains(Family))];

    public static bool CheckIfGameIsInstalled(string package) => _installedApplications.Contains(package);

    /// <summary>False when it did not start.</summary>
    public static bool OpenApplication(string package)
    {
        if (Device.Apps.Launch(package)) return true;
        WFCDebugLogDisplayer.OwnPrinter($"Can't open application.\n{package}");
        return false;
    }

    /// <summary>Saves everything and opens another place, which has the world from then on. False when it did not start.</summary>
    public static bool LeaveFor(string package)
    {
        var game = WFGameManager.Instance!;
        WFSaveManager.Instance?.Save();
        WFSharing.Instance.Save(game);
        // Nothing may be saved over what the other place does.
        game.IsPaused = true;
        if (OpenApplication(package)) return true;
        game.ApplicationUnpause();
        return false;
    }
}
