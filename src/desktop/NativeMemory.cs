using System.Runtime.InteropServices;

namespace Wrenfold.Desktop;

/// <summary>Settings of the system's own memory, where the pictures of drivers without a graphics card lie.</summary>
static class NativeMemory
{
    const int MapThreshold = -3;

    /// <summary>
    /// Pictures come and go with the rooms. The C library of most Linux systems would keep the place of large ones for itself
    /// after the first of them has gone; a fixed threshold makes it give them back.
    /// </summary>
    public static void GiveBackLargeBlocks()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            SetOption(MapThreshold, 1 << 20);
        }
        catch (EntryPointNotFoundException)
        {
            // Other C libraries give memory back by themselves.
        }
    }

    [DllImport("libc", EntryPoint = "mallopt")]
    static extern int SetOption(int option, int value);
}
