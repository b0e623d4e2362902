namespace CrossPromo;

/// <summary>The other places that this device can open.</summary>
public static class ApplicationHandler
{
    public static bool IsAppInstalled(string identifier) => Device.Apps.Installed.Contains(identifier);

    public static bool OpenApp(string identifier) => GPSAppHandler.LeaveFor(identifier);
}
