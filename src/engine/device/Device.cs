namespace Wrenfold.Engine;

/// <summary>The services of the device that the game runs on. A program for another system, or a test, puts in its own.</summary>
public static class Device
{
    public static IDeviceFacts Facts { get; set; } = new DesktopFacts();
    public static IApps Apps { get; set; } = new DesktopApps();
    public static IHostFiles HostFiles { get; set; } = new DesktopHostFiles();
    public static IReviews Reviews { get; set; } = new DesktopReviews();
    public static IAnalytics Analytics { get; set; } = new DesktopAnalytics();
}
