/*
 * Opens a list of rooms one by one, fills some with copies of one thing, presses what can be
 * pressed and measures after things have settled. Each room's world is ended before the next
 * opens. Harvest then does the same for the farm's field, where beds, frog and tractor need a
 * setup of their own.
 */
using Wrenfold.Custom.FarmHouse;
using Wrenfold.Custom.Hospital;

namespace Wrenfold.Bench;

/// <summary>Rooms in which everything that answers a finger has just been pressed, some of them full of one thing.</summary>
static class BusyRooms
{
    const int Frames = 200;

    /// <summary>
    /// Filled may be null only where Count is 0, since the copying loop reads it without a check.
    /// </summary>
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
                // Forty things span from 5 left of the middle to 4.75 right, at five heights:
                // number 7 is 3.25 to the left, at height 5.8.
                var one = Resources.Get<Template>(filled!)!.Copy(new Vector3(middle.X + 0.25f * (i - count / 2), 5 + i % 5 * 0.4f, 0), parent: shown.Object);
                // Only balloons are set free; the ducks have no such component and are left as
                // they are.
                one.First<WFCHospitalBalloon>()?.SetFree(0.1f);
            }
            var pressed = 0;
            foreach (var one in shown.Object.AllBelow<WFClickableObject>())
            {
                // Whether a thing is shown is asked just before its press, because an earlier
                // press may have hidden or revealed it.
                if (!one.Object.IsShown || one.Object.Has<WFRoomNavigator>()) continue;
                Finger.Press(one.Object);
                pressed++;
            }
            // What fell, rose or was handed out comes to rest.
            for (var i = 0; i < 150; i++) World.Step();
            Table.Frame(room, Measure.Frames(Frames), $"{pressed} pressed");
            World.End();
        }
        Harvest();
    }

    /// <summary>All twelve beds bear fruit while the frog and the tractor, which drives past, spray water.</summary>
    static void Harvest()
    {
        Home.Open("Field", "farm");
        // The seeder needs its bag and its seeds before AddPlant is called for the beds below.
        var seeder = Scenes.First<WFCNewSeeder>()!;
        (seeder.currentSeedBag, seeder.numberOfSeeds) = (Scenes.All<WFESeedBag>().Find(static bag => bag.WorldPositionY > 0), 10);
        var beds = Scenes.All<WFESeedHole>();
        foreach (var bed in beds)
        {
            bed.Plow();
            seeder.AddPlant(bed.Object.First<WFSocket>()!);
        }
        for (var i = 0; i < 60; i++) World.Step();
        // Beds that haven't grown during the 60 steps are ripened by hand, so the measure has
        // fruit on them.
        foreach (var bed in beds.Where(static bed => !bed.isGrown)) bed.Ripen();
        var tractor = Scenes.First<WFCFarmHouseTractor>()!.GetObject<WFDraggableObject>()!;
        var (towBar, sprayer) = (tractor.Object.FirstBelow<WFSocket>()!, Scenes.All<WFDraggableObject>().Find(static tool => tool.Name == "water_spray")!);
        towBar.Receive(sprayer, sprayer.ContainsSocketTag(towBar.socketTag));
        // Further left it would push the plow about, and the library that moves bodies leaves garbage while one is pushed.
        tractor.WorldPosition = WFCameraBounds.Instance!.WorldPosition - new Vector2(0, 2.5f);
        // The grip is worked out from the tractor's new position, so this has to come after the
        // move.
        var (grip, time) = (tractor.WorldPosition + new Vector2(1, 0.6f), 0f);
        Finger.Feed(PointerPhase.Began, grip);
        for (var i = 0; i < 30; i++) World.Step();
        var frog = Scenes.First<WFCFarmHouseWaterSpray>()!;
        var measure = Measure.Frames(Frames, () =>
        {
            // The frog is pressed again whenever it has gone off, which keeps water in the
            // measure.
            if (!frog.isOn) Finger.Press(frog.Object);
            // The finger drives the tractor up to 2 units to either side of the grip.
            Finger.Feed(PointerPhase.Moved, grip + new Vector2(2 * MathF.Sin(time += 0.05f), 0));
        });
        Table.Frame("Field", measure, $"{beds.Count(static bed => bed.isGrown)} beds are ripe, the tractor is {(tractor.IsMoving ? "driven" : "parked")}");
        World.End();
    }
}
