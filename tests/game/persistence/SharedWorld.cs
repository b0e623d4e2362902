namespace Wrenfold.Tests;

/// <summary>A folder that outlasts the apps that are opened on it, one after the other.</summary>
public sealed class SharedWorld(string folder) : IDisposable
{
    public SharedWorld() : this(Directory.CreateTempSubdirectory("wrenfold-world-").FullName) { }

    public string Folder => folder;

    public Location? App { get; private set; }

    public string Files => Path.Combine(folder, "shared", "group.wrenfold4");

    /// <summary>Opens an app whose first room holds a few things, and lets it load what was saved.</summary>
    public Location Open(string game = "WfHere", Action<SceneObject>? furnish = null, int edition = 0, Action? beforeLoad = null)
    {
        Close();
        App = new();
        Folders.Use(folder);
        AppFileInterface.SetDefaultInterface();
        AppFileInterface.FileInterface.Initialize(FrameworkDirectories.GetVersion());
        App.game.GameName = game;
        App.game.enableSharing = true;
        foreach (var room in WFRoom.rooms)
        {
            var hierarchy = new SceneObject("Things", room.Object);
            while (room.Transform.Children[0] is var child && child.Object != hierarchy) child.Put(hierarchy.Transform);
            room.SaveHierarchy = hierarchy;
            hierarchy.Add<RoomEdition>().pieces = [new() { name = "shelf", look = edition }];
        }
        (furnish ?? Furnish)(Hierarchy());
        WFSharing.Instance.SetupSharing();
        beforeLoad?.Invoke();
        WFSharing.Instance.Load(this);
        App.stage.Frames(3);
        return App;
    }

    public void Close()
    {
        App?.Dispose();
        App = null;
    }

    public static SceneObject Hierarchy(string room = "First") => WFRoom.rooms.Find(one => one.RoomTag.RoomName == room)!.SaveHierarchy!;

    static void Furnish(SceneObject room)
    {
        for (var i = 1; i <= 3; i++) Put($"thing{i}", i, room, i * 3);
    }

    /// <summary>Puts a thing with an identity into a room, at a place along its floor.</summary>
    public static WFDraggableObject Put(string name, int id, SceneObject room, float x)
    {
        var thing = Location.Thing(name, new(100 + x, Location.Floor + 0.5f));
        thing.Object.Add<WFIdentifier>().ID = id;
        WFUtilities.SetParent(thing.Object, room);
        return thing;
    }

    public static void Save() => WFSharing.Instance.Save(nameof(SharedWorld));

    /// <summary>The things of a room with their places, as one line.</summary>
    public static string Things(string room = "First") => string.Join(" ", Hierarchy(room).AllBelow<WFDraggableObject>(inactiveToo: true)
        .OrderBy(static thing => thing.Object.Name).Select(static thing => FormattableString.Invariant($"{thing.Object.Name}:{thing.WorldPositionX - 100:0.#}")));

    public void Dispose()
    {
        Close();
        Directory.Delete(folder, recursive: true);
    }
}
