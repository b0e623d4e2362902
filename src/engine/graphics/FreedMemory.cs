using System.Runtime.InteropServices;

namespace Wrenfold.Engine;

/// <summary>What libraries took and freed stays with the process on Linux, until it is told to give it back.</summary>
static partial class FreedMemory
{
    static bool canBeGiven = OperatingSystem.IsLinux();

    /// <summary>Since the last time, there may be megabytes of it.</summary>
    internal static bool IsMuch { get; set; }

    internal static void GiveBack()
    {
        if (!canBeGiven || !IsMuch) return;
        IsMuch = false;
        try
        {
            Trim(0);
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            // Some Linuxes have a smaller library of their own.
            canBeGiven = false;
        }
    }

    [LibraryImport("libc.so.6", EntryPoint = "malloc_trim")]
    private static partial int Trim(nuint left);
}
