using System.Runtime.InteropServices;

namespace Wrenfold.Desktop;

/// <summary>Settings of the system's own memory, where the pictures of drivers without a graphics card lie.</summary>
static class NativeMemory
{
    const int TrimThreshold = -1, MapThreshold = -3, MostArenas = -8;

    /// <summary>The C library of most Linux systems would keep more for itself than is good for a game.</summary>
    public static void Tune()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            // Pictures come and go with the rooms: a fixed threshold makes it give the place of large ones back after the first of them has gone.
            SetOption(MapThreshold, 1 << 20);
            // What the driver borrows for a frame stays, or it would be new memory with each one, which costs more than the drawing.
            SetOption(TrimThreshold, 8 << 20);
            // Hardly ever two threads ask at once, and each place of their own would have room to spare.
            SetOption(MostArenas, 1);
        }
        catch (EntryPointNotFoundException)
        {
            // Other C libraries give memory back by themselves.
        }
    }

    [DllImport("libc", EntryPoint = "mallopt")]
    static extern int SetOption(int option, int value);
}
