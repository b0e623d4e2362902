namespace CrossPromo;

/// <summary>The other places that this device can open.</summary>
public static class ApplicationHandler
{
    public static bool IsAppInstalled(string identifier) => Device.Apps.Installed.Contains(identifier);

    /// <summary>From the middle of play, so the room is left as whenever the game goes into the background. False when it did not start.</summary>
    public static bool OpenApp(string identifier)
    {
        var game = WFGameManager.Instance;
        // Two fingers that let go at once lead to one place.
        if (game is { IsPaused: true }) return true;
        game?.ApplicationPause();
        if (GPSAppHandler.OpenApplication(identifier)) return true;
        var stop = false;
        game?.ApplicationUnpause(ref stop);
        return false;
    }
}
