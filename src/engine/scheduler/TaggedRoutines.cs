namespace Wrenfold.Engine;

/// <summary>Routines that run under a text tag and belong to no object.</summary>
public static class TaggedRoutines
{
    internal static void RunFrame() { }

    internal static void RunLate() { }

    internal static void StopAll() { }
}
