using System.Diagnostics;

namespace Wrenfold.Bench;

/// <summary>The real home, without a window.</summary>
static class Home
{
    internal static void Open(string room)
    {
        Resources.Open();
        Scenes.Source = Resources.ScenesOf("home");
        Scenes.Load("Home");
        for (var frames = 0; WFGameManager.Instance is not { gameStarted: true } && frames < 300; frames++) World.Step();
        WFCameraManager.Instance!.GoToRoom(room, 0.5f, 0);
        for (var i = 0; i < 60; i++) World.Step();
    }

    /// <summary>What a frame costs in each room while nobody plays, with all that is drawn.</summary>
    internal static void Rooms()
    {
        using var device = new NoDriver();
        Open("LivingRoom");
        foreach (var room in WFGeneralGameManager.Instance!.rooms)
        {
            WFCameraManager.Instance!.GoToRoom(room, 0.5f, 0);
            Console.WriteLine($"room: {Measure.Frames(300)} in {room.RoomName}");
        }
        World.End();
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
