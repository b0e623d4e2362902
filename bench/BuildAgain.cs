/*
 * Starts the built content builder five times in turn from the project root and reports the median
 * wall time, process start and exit included.
 */
using System.Diagnostics;

namespace Wrenfold.Bench;

/// <summary>The content builder when nothing has changed.</summary>
static class BuildAgain
{
    internal static void Run()
    {
        var times = Enumerable.Range(0, 5).Select(_ =>
        {
            var begin = Stopwatch.GetTimestamp();
            using var builder = Process.Start(new ProcessStartInfo(Path.Combine(Launch.Root, "src/builder/bin/play/wrenfold-builder"), ["content", "built"]) { WorkingDirectory = Launch.Root })!;
            builder.WaitForExit();
            return Stopwatch.GetElapsedTime(begin).TotalMilliseconds;
        }).Order().ToList();
        // The times are sorted, so index 2 of five is the median, and one unusually slow run
        // leaves it alone.
        Table.Row("build-again", times[2], "ms", 2000);
    }
}
