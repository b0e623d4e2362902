namespace Wrenfold.Engine;

/// <summary>All cameras, in the order in which they draw.</summary>
public static class Cameras
{
    internal static void Draw() { }
}
