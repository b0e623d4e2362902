namespace Wrenfold.Tests;

public sealed class AirportTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    static void Open(Stage stage, string folder, string location)
    {
        Folders.Use(folder);
        Places.Open(stage, location);
    }

    static WFECharacterController? Find(string name) => Scenes.All<WFECharacterController>(inactiveToo: true).Find(person => person.Name == name);

    [Fact]
    public void WhoWaitsInTheTrayAtHomeWaitsAtTheAirportInTheSameClothes()
    {
        using (var home = new Stage())
        {
            Open(home, folder, "home");
            Find("father")!.ForceAddToMenu(false, true, false);
            World.Pause(true);
        }
        using var airport = new Stage();
        Open(airport, folder, "airport");
        var father = Find("father")!;
        Assert.True(father.IsInMenu());
        Assert.Equal("jumper", father.socketData.outfit!.FirstChild?.Name);
        Assert.NotNull(Find("pilot"));
    }

    [Fact]
    public void TheDressingRoomHasItsPicturesThereToo()
    {
        using var stage = new Stage();
        Open(stage, folder, "airport");
        Scenes.First<WFGoToCharacterBuilder>(inactiveToo: true)!.Clicked();
        stage.WaitUntil(static () => WFCameraManager.Instance?.currentRoom?.RoomName == "Studio" && WFGameManager.Instance is { gameStarted: true });
        var room = WFGeneralGameManager.Instance!.ReturnReferencedRoom("Studio")!.room!;
        Assert.All(new[] { "wall", "floor", "mirror", "stool" }, name => Assert.NotNull(room.Object.AllBelow<SpriteDisplay>().Find(picture => picture.Name == name)!.Sprite));
    }
}
