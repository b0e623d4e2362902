namespace Wrenfold.Engine;

/// <summary>The services of the device that the game runs on. A program for another system, or a test, puts in its own.</summary>
public static class Device
{
    static Device() => Reset();

    public static IDeviceFacts Facts { get; set; }
    public static IApps Apps { get; set; }
    public static IHostFiles HostFiles { get; set; }
    public static IReviews Reviews { get; set; }
    public static IAnalytics Analytics { get; set; }

    internal static void Reset()
    {
        Facts = new DesktopFacts();
        Apps = new DesktopApps();
        HostFiles = new DesktopHostFiles();
        Reviews = new DesktopReviews();
        Analytics = new DesktopAnalytics();
    }
}
