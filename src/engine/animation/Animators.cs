namespace Wrenfold.Engine;

/// <summary>All running animators.</summary>
public static class Animators
{
    internal static void Step() { }
}
