namespace Wrenfold.Engine;

/// <summary>Moves bodies and reports contacts.</summary>
public static class Physics
{
    internal static void Step() { }
}
