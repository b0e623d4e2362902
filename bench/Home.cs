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

    /// <summary>What a frame costs while nobody plays, with all that is drawn, in the fullest room of each place.</summary>
    internal static void Rooms()
    {
        using var device = new NoDriver();
        Resources.Open();
        var places = Resources.Places.ToArray();
        World.End();
        foreach (var place in places)
        {
            Open(GPSMap.RoomName, place);
            var (fullest, most) = ("", new Measure());
            foreach (var room in WFGeneralGameManager.Instance!.rooms)
            {
                WFCameraManager.Instance!.GoToRoom(room, 0.5f, 0);
                var measure = Measure.Frames(150);
                if (measure.Milliseconds > most.Milliseconds) (fullest, most) = (room.RoomName, measure);
            }
            Table.Frame(place, most, fullest);
            World.End();
        }
    }

    internal static void Headless()
    {
        Open("LivingRoom");
        Table.Row("headless", 1000 / Measure.Frames(600).Milliseconds, "frames a s");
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
        Table.Row("room-change", slowest, "ms", 33, "the slowest frame");
        World.End();
    }
}
