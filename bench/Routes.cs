using System.Diagnostics;

namespace Wrenfold.Bench;

/// <summary>The way from each house of the town to each other one.</summary>
static class Routes
{
    internal static void Run()
    {
        using var device = new NoDriver();
        Home.Open(GPSMap.RoomName);
        var town = Scenes.First<GPSPathFinder>()!;
        var (count, begin) = (0, 0L);
        // The first round only warms up.
        for (var round = 0; round < 10; round++)
        {
            if (round == 1) (count, begin) = (0, Stopwatch.GetTimestamp());
            foreach (var from in town.Points)
                foreach (var to in town.Points)
                {
                    town.CalculateBestPath(from, to);
                    count++;
                }
        }
        Table.Row("route", Stopwatch.GetElapsedTime(begin).TotalMilliseconds / count, "ms", 0.1, $"over {town.Points.Length} points");
        World.End();
    }
}
