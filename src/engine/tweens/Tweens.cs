namespace Wrenfold.Engine;

/// <summary>All running tweens.</summary>
public static class Tweens
{
    internal static void Step() { }

    internal static void Reset() { }
}
