/*
 * Measures dragging in a bare room built in code, in two ways: Pile lets one finger carry a stack
 * of plates, Run lets ten fingers drag single things across others and across slots. Both call
 * MakeRoom first, because touches need its camera, then fill the room through AddThing, and Run
 * also through AddSocket. Objects are put together while inactive and switched on once complete.
 * After a few steps the fingers go down, and the measured callback moves them.
 */
namespace Wrenfold.Bench;

/// <summary>Ten fingers that drag things over 300 others and 200 slots.</summary>
static class Dragging
{
    const string Tag = @"Bench\Slot";
    const int Fingers = 10;

    /// <summary>One finger that carries thirty plates over two hundred other plates.</summary>
    internal static void Pile()
    {
        MakeRoom();
        var sprite = new Sprite(new Texture(50, 50));
        // Thirty to a row, 0.4 apart, with rows 0.7 apart: plate 65 is in column 5 of row 2, at
        // (6, 1.9). The first thirty become the stack, which leaves 200 to carry it over.
        var plates = Enumerable.Range(0, 230).Select(i => AddThing(new(4 + i % 30 / 2.5f, 0.5f + i / 30 * 0.7f), sprite, pile: true)).ToList();
        for (var i = 0; i < 5; i++) World.Step();
        var lowest = plates[0].Object.First<WFEStackable>()!;
        foreach (var plate in plates.Take(30).Skip(1))
        {
            plate.Object.First<WFEStackable>()!.AddToStackParent(lowest, null);
            lowest.Parent_RefreshStack();
        }
        for (var i = 0; i < 5; i++) World.Step();

        // The thing's touch area reaches 0.25 from its centre, so 0.2 below is still on it.
        Finger.Feed(PointerPhase.Began, lowest.WorldPosition - new Vector2(0, 0.2f));
        var time = 0f;
        var measure = Measure.Frames(300, () =>
        {
            time += 0.05f;
            // The finger stays between 5 and 15 across and 1.5 and 6.5 up, inside the room. The
            // factor 1.3 keeps it from tracing the same ellipse over and over.
            Finger.Feed(PointerPhase.Moved, new(10 + 5 * MathF.Sin(time), 4 + 2.5f * MathF.Cos(time * 1.3f)));
        });
        // The stack list leaves out the lowest plate itself, hence the one added.
        Table.Frame("pile", measure, $"{lowest.stack.Count + 1} plates {(lowest.Object.First<WFDraggableObject>()!.IsMoving ? "carried" : "left behind")}");
        World.End();
    }

    internal static void Run()
    {
        MakeRoom();
        var sprite = new Sprite(new Texture(50, 50));
        // Twenty-five to a row: slot 30 is in column 5 of row 1, at (6.5, 1.8).
        for (var i = 0; i < 200; i++) AddSocket(new(4 + i % 25 / 2f, 1 + i / 25 * 0.8f));
        var things = Enumerable.Range(0, 300).Select(i => AddThing(new(4 + i % 30 / 2.5f, 0.5f + i / 30 * 0.7f), sprite)).ToList();
        for (var i = 0; i < 5; i++) World.Step();

        // Every seventh thing gets a finger, so no two fingers start on the same one. The id keeps
        // the touches apart and must be the same in the moves below.
        for (var i = 0; i < Fingers; i++) Finger.Feed(PointerPhase.Began, things[i * 7].WorldPosition, i);
        var time = 0f;
        var measure = Measure.Frames(300, () =>
        {
            time += 0.05f;
            // Adding i spreads the fingers along the path instead of letting them travel on top of
            // each other.
            for (var i = 0; i < Fingers; i++) Finger.Feed(PointerPhase.Moved, new(10 + 5 * MathF.Sin(time + i), 4 + 2.5f * MathF.Cos(time * 1.3f + i)), i);
        });
        Table.Frame("touch", measure, $"{WFCameraManager.Instance!.GetNumberOfInputs()} things held");
        World.End();
    }

    /// <summary>
    /// The game object stays inactive until camera, managers and start room are in place, so its
    /// components come alive with all of them set.
    /// </summary>
    static void MakeRoom()
    {
        var game = new SceneObject("game") { Active = false };
        var camera = new SceneObject("camera", game);
        // Ten is the middle of the room, whose right limit is 20.
        camera.Transform.LocalPosition = new(10, 3.84f, -32000);
        camera.Add<WFCameraBounds>();
        var manager = game.Add<WFGameManager>();
        manager.gameCamera = camera.Add<Camera>();
        var row = new WFGeneralGameManager.RoomInformations { RoomName = "Room", rightLimit = 20, DisableSliderInThisRoom = true };
        manager.managers = [new WFCameraManager(), new WFGeneralGameManager { rooms = [row], startRoom = row }];
        game.Active = true;
    }

    static void AddSocket(Vector2 place)
    {
        var slot = new SceneObject("slot") { Active = false, Layer = Layers.Number("L_INTERACTIVE") };
        slot.Transform.Position = place.At(0);
        var area = slot.Add<BoxCollider>();
        (area.IsTrigger, area.Size) = (true, new(0.4f));
        slot.Add<SortGroup>();
        // The same tag is given to the things in AddThing, which is what pairs them with the
        // slots.
        slot.Add<WFSocket>().socketTag = new(Tag);
        slot.Active = true;
    }

    static WFDraggableObject AddThing(Vector2 place, Sprite sprite, bool pile = false)
    {
        var thing = new SceneObject("thing") { Active = false, Layer = Layers.Number("L_INTERACTIVE") };
        thing.Transform.Position = place.At(0);
        // Without gravity the things stay in their grid, as there is no floor here.
        thing.Add<PhysicsBody>().GravityScale = 0;
        var area = thing.Add<BoxCollider>();
        (area.IsTrigger, area.Size) = (true, new(0.5f));
        // A second, smaller collider, which is solid, unlike the touch area above.
        thing.Add<BoxCollider>().Size = new(0.3f, 0.1f);
        thing.Add<WFPhysics>();
        thing.Add<SortGroup>();
        var draggable = thing.Add<WFDraggableObject>();
        draggable.socketTags = [new(new(Tag), Vector2.Zero, 0, false)];
        var look = new SceneObject("look", thing);
        look.Add<WFSprites>();
        look.Add<SpriteDisplay>().Sprite = sprite;
        if (pile) thing.Add<WFEStackable>().ID = "plate";
        thing.Active = true;
        // Done once the object is active; from then on collisions don't push it about.
        draggable.Physics.Kinematic = true;
        return draggable;
    }
}
