/*
 * Builds the smallest game in which a test can carry, drop and click things. The constructor makes
 * the stage, fills the room table, starts the managers, adds the rooms and sends the camera to the
 * room "First". After that a test places its own surfaces, things, sockets and clickables with the
 * static helpers and moves them with the finger. Objects are put together while inactive and
 * switched on last, so that their components go live with their fields set.
 */
namespace Wrenfold.Tests;

/// <summary>
/// A small location for one test: a menu room and two play rooms, each with a floor line at height 1, and one finger.
/// </summary>
public sealed class Location : IDisposable
{
    public const float RoomWidth = 27.3f, Floor = 1;

    public readonly Stage stage;
    public readonly Finger finger;
    public readonly WFGameManager game;
    public readonly WFGeneralGameManager rooms = new();
    public readonly WFCameraManager cameras = new();

    public Location(int seed = 1)
    {
        stage = new(seed);
        // This instance is static, so a fresh one keeps a test from inheriting the state of the
        // one before.
        RuntimeGameInformations.Instance = new();
        finger = stage.Finger();
        Screen.Width = 1280;
        Screen.Height = 720;

        // Rooms start 100 units apart and are 27.3 wide: "First" reaches from 100 to 127.3.
        rooms.rooms = [Row("MainMenu", 0), Row("First", 1), Row("Second", 2)];
        rooms.startRoom = rooms.rooms[0];
        rooms.generateHeartsFirstTime = rooms.generateHeartsTime = 1000;

        var home = new SceneObject("Game") { Active = false };
        var camera = new SceneObject("Camera", home);
        camera.Transform.LocalPosition = new(0, 3.84f, -32000);
        camera.Add<WFCameraBounds>();
        home.Add<WFNet>();
        game = home.Add<WFGameManager>();
        game.gameCamera = camera.Add<Camera>();
        game.managers = [cameras, rooms, new WFSoundManager(), new WFPoolManager(), new WFSaveManager()];
        // The managers and the camera have to be in their fields by now.
        home.Active = true;

        foreach (var row in rooms.rooms) AddRoom(row);
        stage.Frames(2);
        // The start room is the menu, so the camera has to be sent to a play room. One more frame
        // lets the change take effect.
        cameras.GoToRoom("First", 0.5f, 0);
        stage.Frames(1);
    }

    /// <summary>
    /// For "First" this is (100 + 127.3) / 2 = 113.65, at height 3, two units above the floor.
    /// </summary>
    public Vector2 Middle(string room = "First") => new(rooms.ReturnReferencedRoom(room)! is var row ? (row.leftLimit + row.rightLimit) / 2 : 0, 3);

    static WFGeneralGameManager.RoomInformations Row(string name, int index) =>
        new() { RoomName = name, leftLimit = index * 100, rightLimit = index * 100 + RoomWidth };

    static void AddRoom(WFGeneralGameManager.RoomInformations row)
    {
        var room = new SceneObject(row.RoomName) { Active = false };
        room.Add<WFRoom>().RoomTag = new() { RoomName = row.RoomName };
        room.Active = true;
        // The floor is twice as wide as its room and reaches 13.65 beyond either side. In "First"
        // it runs from 86.35 to 140.95, clear of the next floor, which begins at 186.35.
        Surface("Floor", room, new((row.leftLimit + row.rightLimit) / 2, Floor), RoomWidth * 2, "L_FLOOR");
    }

    /// <summary>A line on which things stand.</summary>
    public static WFPlacementCollider Surface(string name, SceneObject? parent, Vector2 place, float width, string layer)
    {
        var surface = new SceneObject(name, parent) { Active = false, Layer = Layers.Number(layer) };
        // Set after the parent, and as a place in the world, so callers need not reckon with where
        // the parent stands.
        surface.Transform.Position = place.At(0);
        surface.Add<SortGroup>().SortingLayer = SortingLayer.S_INTERACTIVE;
        // Points are relative to the surface, with its place in the middle.
        surface.Add<EdgeCollider>().Points = [new(-width / 2, 0), new(width / 2, 0)];
        var placement = surface.Add<WFPlacementCollider>();
        surface.Active = true;
        return placement;
    }

    /// <summary>A box one unit wide and high that a finger can carry.</summary>
    public static WFDraggableObject Thing(string name, Vector2 place, Action<WFDraggableObject>? set = null)
    {
        var thing = new SceneObject(name) { Active = false, Layer = Layers.Number("L_INTERACTIVE") };
        thing.Transform.Position = place.At(0);
        thing.Add<PhysicsBody>();
        thing.Add<BoxCollider>().IsTrigger = true;
        // The foot covers heights from -0.5 to -0.3 around the centre, so its lower edge is that
        // of the unit box. It is solid, while the box above is a trigger.
        var foot = thing.Add<BoxCollider>();
        foot.Size = new(0.8f, 0.2f);
        foot.Offset = new(0, -0.4f);
        thing.Add<WFPhysics>();
        var draggable = thing.Add<WFDraggableObject>();
        // The same tag as in Socket, so a thing fits a socket unless a test changes one of them.
        draggable.socketTags = [new(new(Tag), Vector2.Zero, 0, false)];
        var pictures = new SceneObject("pictures", thing);
        pictures.Add<WFSprites>();
        pictures.Add<SpriteDisplay>().Sprite = Square;
        // Comes after the defaults, so a test can override them, and before the object goes live.
        set?.Invoke(draggable);
        thing.Active = true;
        return draggable;
    }

    public const string Tag = @"Test\Slot";

    public static WFSocket Socket(string name, Vector2 place, Action<WFSocket>? set = null)
    {
        var slot = new SceneObject(name) { Active = false, Layer = Layers.Number("L_INTERACTIVE") };
        slot.Transform.Position = place.At(0);
        slot.Add<BoxCollider>().IsTrigger = true;
        var socket = slot.Add<WFSocket>();
        socket.socketTag = new(Tag);
        socket.GoToAnchorX = socket.GoToAnchorY = true;
        set?.Invoke(socket);
        slot.Active = true;
        return socket;
    }

    /// <summary>A switch or a door, one unit wide and high.</summary>
    public static T Clickable<T>(string name, Vector2 place, Action<T>? set = null) where T : WFClickableObject, new()
    {
        var thing = new SceneObject(name) { Active = false, Layer = Layers.Number("L_INTERACTIVE") };
        thing.Transform.Position = place.At(0);
        thing.Add<BoxCollider>().IsTrigger = true;
        var clickable = thing.Add<T>();
        set?.Invoke(clickable);
        thing.Active = true;
        return clickable;
    }

    static Sprite Square => new(new Texture(100, 100));

    /// <summary>Everybody comes to rest as for a save, and plays on. Nothing is written.</summary>
    public void Save()
    {
        // Stays switched on for the rest of the test.
        game.enableSharing = true;
        WFSharing.Instance.Save(this);
    }

    public void Dispose() => stage.Dispose();
}
