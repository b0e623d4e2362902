using System.Diagnostics;

namespace Wrenfold.Bench;

/// <summary>
/// How long a frame of the present world takes, and how much memory it leaves to be cleared away: a quiet one, and all of
/// them on the average. Three of four leave as much or more; in a game that is played, something begins, ends or bumps
/// into another in every second one.
/// </summary>
readonly record struct Measure(double Milliseconds, long Bytes, long AverageBytes)
{
    /// <param name="before">What the test itself does before each frame, such as moving fingers; it does not count.</param>
    internal static Measure Frames(int frames, Action? before = null)
    {
        var left = new long[frames];
        var spent = 0L;
        // The first half only warms up.
        for (var frame = -frames; frame < frames; frame++)
        {
            before?.Invoke();
            var bytes = GC.GetAllocatedBytesForCurrentThread();
            var begin = Stopwatch.GetTimestamp();
            World.Step();
            if (frame < 0) continue;
            spent += Stopwatch.GetTimestamp() - begin;
            left[frame] = GC.GetAllocatedBytesForCurrentThread() - bytes;
        }
        Array.Sort(left);
        return new(spent * 1000.0 / Stopwatch.Frequency / frames, left[frames / 4], left.Sum() / frames);
    }
}
