using Wrenfold.Custom.Hospital;

namespace Wrenfold.Bench;

/// <summary>Rooms in which everything that answers a finger has just been pressed, some of them full of one thing.</summary>
static class BusyRooms
{
    const int Frames = 200;

    static readonly (string Place, string Room, string? Filled, int Count)[] rooms =
    [
        ("park", "ParkGate", null, 0), ("park", "Moles", null, 0), ("park", "FruitCatch", null, 0), ("airport", "Cabin", null, 0),
        ("hospital", "Ward", null, 0), ("hospital", "Lobby", "hospital/lobby/hospital-balloon", 40), ("hotel", "Pool", "home/pool/beach-duck", 40),
    ];

    internal static void Run()
    {
        using var device = new NoDriver();
        foreach (var (place, room, filled, count) in rooms)
        {
            Home.Open(room, place);
            var (shown, middle) = (WFCameraManager.Instance!.currentRoom!.room!, WFCameraBounds.Instance!.WorldPosition);
            for (var i = 0; i < count; i++)
            {
                var one = Resources.Get<Template>(filled!)!.Copy(new Vector3(middle.X + 0.25f * (i - count / 2), 5 + i % 5 * 0.4f, 0), parent: shown.Object);
                one.First<WFCHospitalBalloon>()?.SetFree(0.1f);
            }
            var pressed = 0;
            foreach (var one in shown.Object.AllBelow<WFClickableObject>())
            {
                if (!one.Object.IsShown || one.Object.Has<WFRoomNavigator>()) continue;
                BusyKitchen.Press(one.Object);
                pressed++;
            }
            // What fell, rose or was handed out comes to rest.
            for (var i = 0; i < 150; i++) World.Step();
            Console.WriteLine($"busy: {Measure.Frames(Frames)} in {room}, {pressed} pressed");
            World.End();
        }
    }
}
