using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Wrenfold.Desktop;

/// <summary>How the system hands out memory: to drivers without a graphics card, which keep pictures there, and to the world.</summary>
static partial class NativeMemory
{
    const int TrimThreshold = -1, Step = -2, MapThreshold = -3, MostArenas = -8;

    const int LargePages = 14, OneLargePage = 25;
    const nint LargePage = 2 << 20;

    /// <summary>All that is made until the first room stands, with room to spare.</summary>
    const nint FirstWorld = 64 << 20;

    /// <summary>The files that are read for it, a few of which are held at once.</summary>
    const nint FirstFiles = 16 << 20;

    const int FirstDriver = 16 << 20, BeyondBeginning = 1_000_000, UsualStep = 128 << 10;

    /// <summary>From this size on things lie elsewhere, as files do.</summary>
    const int LargeObject = 85_000;

    /// <summary>Most Linux systems have settings of their own that are no good for a game.</summary>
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
            TakeForDriver();
            TakeForWorld();
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            // Some Linuxes have a smaller library of their own.
        }
    }

    /// <summary>
    /// Each small page of new memory stops whoever first writes to it, ten thousand times before the first room stands. Taken at
    /// once, the place of the first objects comes in large pages, as does that of the files.
    /// </summary>
    static void TakeForWorld()
    {
        // The first collection, which comes with the saved world, gives back what was too much.
        if (!GC.TryStartNoGCRegion(FirstWorld + FirstFiles, FirstFiles)) return;
        TakeBehind(new object(), 2 * FirstWorld);
        TakeBehind(GC.AllocateUninitializedArray<byte>(LargeObject), FirstFiles);
    }

    /// <summary>What the driver and the libraries fill up to the first room comes in large pages, too.</summary>
    static void TakeForDriver()
    {
        SetOption(Step, FirstDriver);
        // More than there is yet, so that their place grows.
        var newest = Marshal.AllocHGlobal(BeyondBeginning);
        Advise(newest & -LargePage, FirstDriver, LargePages);
        Marshal.FreeHGlobal(newest);
    }

    /// <summary>What the start has left of that goes back.</summary>
    public static void EndStart()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            SetOption(Step, UsualStep);
            Trim(UsualStep);
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            // As above.
        }
    }

    /// <summary>What is taken begins somewhere behind the newest object. Where nothing is, a wish does no harm.</summary>
    static void TakeBehind(object newest, nint size)
    {
        var place = Unsafe.As<object, nint>(ref newest) & -LargePage;
        Advise(place, size, LargePages);
        // The first of them has been written to already.
        Advise(place, LargePage, OneLargePage);
    }

    [LibraryImport("libc.so.6", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);

    [LibraryImport("libc.so.6", EntryPoint = "malloc_trim")]
    private static partial int Trim(nint rest);

    [LibraryImport("libc.so.6", EntryPoint = "madvise")]
    private static partial int Advise(nint place, nint size, int wish);
}
