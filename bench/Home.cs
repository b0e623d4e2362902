using System.Diagnostics;

namespace Wrenfold.Bench;

/// <summary>The real places, without a window.</summary>
static class Home
{
    internal static void Open(string room, string place = "home")
    {
        Resources.Open();
        Scenes.Source = Resources.ScenesOf(place);
        Scenes.Load(1);
        for (var frames = 0; WFGameManager.Instance is not { gameStarted: true } && frames < 300; frames++) World.Step();
        WFCameraManager.Instance!.GoToRoom(room, 0.5f, 0);
        for (var i = 0; i < 60; i++) World.Step();
    }

    /// <summary>What a frame costs in each room while nobody plays, with all that is drawn.</summary>
    internal static void Rooms()
    {
        using var device = new NoDriver();
        var most = 0.0;
        foreach (var (place, first) in new[] { ("home", "LivingRoom"), ("mall", "Plaza"), ("park", "ParkGate") })
        {
            Open(first, place);
            foreach (var room in WFGeneralGameManager.Instance!.rooms)
            {
                WFCameraManager.Instance!.GoToRoom(room, 0.5f, 0);
                var measure = Measure.Frames(300);
                most = Math.Max(most, measure.Milliseconds);
                Console.WriteLine($"room: {measure} in {room.RoomName}");
            }
            World.End();
        }
        Console.WriteLine(FormattableString.Invariant($"fullest-room: {most:0.00} ms (goal: 2)"));
    }

    internal static void Headless()
    {
        Open("LivingRoom");
        Console.WriteLine(FormattableString.Invariant($"headless: {1000 / Measure.Frames(600).Milliseconds:0} frames a second"));
        World.End();
    }

    /// <summary>The slowest frame from the press on a door until the next room has stood for a moment.</summary>
    internal static void RoomChange()
    {
        Open("LivingRoom");
        var slowest = 0.0;
        for (var i = 0; i < 20; i++)
        {
            WFCameraManager.Instance!.GoToRoom(i % 2 == 0 ? "Hall" : "LivingRoom", 0.5f, 0);
            for (var frame = 0; frame < 10; frame++)
            {
                var begin = Stopwatch.GetTimestamp();
                World.Step();
                if (i > 1) slowest = Math.Max(slowest, Stopwatch.GetElapsedTime(begin).TotalMilliseconds);
            }
        }
        Console.WriteLine(FormattableString.Invariant($"room-change: {slowest:0.00} ms for the slowest frame (one lasts 33.3 ms)"));
        World.End();
    }
}
