namespace Wrenfold.Engine;

/// <summary>All running content machines.</summary>
public static class ContentMachines
{
    internal static void Step() { }
}
