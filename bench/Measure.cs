using System.Diagnostics;

namespace Wrenfold.Bench;

/// <summary>How long a frame of the present world takes, and how much memory it leaves to be cleared away.</summary>
readonly record struct Measure(double Milliseconds, long Bytes)
{
    /// <param name="before">What the test itself does before each frame, such as moving fingers; it does not count.</param>
    internal static Measure Frames(int frames, Action? before = null)
    {
        // The first half only warms up.
        var (spent, left) = (0L, 0L);
        for (var frame = -frames; frame < frames; frame++)
        {
            before?.Invoke();
            var bytes = GC.GetAllocatedBytesForCurrentThread();
            var begin = Stopwatch.GetTimestamp();
            World.Step();
            if (frame < 0) continue;
            spent += Stopwatch.GetTimestamp() - begin;
            left += GC.GetAllocatedBytesForCurrentThread() - bytes;
        }
        return new(spent * 1000.0 / Stopwatch.Frequency / frames, left / frames);
    }
}
