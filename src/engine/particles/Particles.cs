namespace Wrenfold.Engine;

/// <summary>All living particle effects.</summary>
public static class Particles
{
    internal static void Step() { }
}
