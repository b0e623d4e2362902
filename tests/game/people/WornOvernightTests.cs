/*
 * Dresses a child, optionally seats or lays her down, ends the stage and compares her with what a
 * second stage loads. The temporary folder is what links the two stages, so Open points the game
 * at it before the home is opened. xUnit makes a new instance for each case, which gives each its
 * own folder.
 */
namespace Wrenfold.Tests;

/// <summary>Whoever is dressed in the evening is so in the morning.</summary>
public sealed class WornOvernightTests : IDisposable
{
    static readonly string[] clothes = ["raincoat", "trainers", "cat-ears", "sunglasses", "scarf", "mittens", "fairy-wings", "plaits", "moustache"];

    readonly string folder = Directory.CreateTempSubdirectory("wrenfold-home-").FullName;
    /// <summary>
    /// Replaced in the middle of the test, so Dispose ends whichever stage is current, and does so
    /// before the folder is deleted.
    /// </summary>
    Stage stage = new();

    void Open(string room)
    {
        Folders.Use(folder);
        HomeTests.OpenHome(stage);
        WFCameraManager.Instance!.GoToRoom(room, 0.5f, 0);
        stage.Frames(60);
    }

    public void Dispose()
    {
        stage.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Theory]
    [InlineData("Wardrobe", null)]
    [InlineData("Hall", @"Default\CharSitArea")]
    [InlineData("Bedroom", @"Default\CharSleepAreaLeft")]
    public void ClothesAreWornAsBefore(string room, string? seat)
    {
        Open(room);
        var place = WFCameraBounds.Instance!.WorldPosition;
        var body = Resources.Get<Template>("people/child-girl")!.Copy(new Vector3(place.X, 1.1f, 0));
        // The reference belongs to the first stage; after the second opening the child is found
        // again by this name.
        body.Name = "dressed";
        stage.Frames(20);
        foreach (var name in clothes)
        {
            var thing = Resources.Get<Template>("clothes/" + name)!.Copy(new Vector3(place.X + 3, 2, 0)).First<WFDraggableObject>()!;
            stage.Frames(2);
            // Takes the first working slot whose tag the piece carries. Slots ending in "-hand"
            // are passed over, so that a piece is worn and not merely held.
            Assert.True(body.AllBelow<WFSocket>().Find(slot => slot.Works && thing.ContainsSocketTag(slot.socketTag) != null && !slot.Name.EndsWith("-hand"))!.Receive(thing), name);
        }
        // Without a seat she stays where she was put. Otherwise the socket must be empty and its
        // path must begin with the room's name, as other rooms may have sockets with the same tag.
        if (seat != null)
            Assert.True(Scenes.All<WFSocket>().Find(socket => socket.socketTag.name == seat && socket.Count == 0 && socket.Object.Path.StartsWith(room))!.Receive(body.First<WFDraggableObject>()!));
        stage.Wait(2);
        // The look is taken before the pause and the end of the stage, while the body still
        // exists.
        var evening = WardrobeTests.Look(body);

        World.Pause(true);
        stage.Dispose();
        stage = new();
        Open(room);
        WardrobeTests.AssertSame(evening, Scenes.All<WFECharacterController>().Find(person => person.Name == "dressed")!.Object, "a night");
    }
}
