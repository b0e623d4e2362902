namespace Wrenfold.Tests;

/// <summary>People look in the morning as they did in the evening.</summary>
public sealed class WornOvernightTests : IDisposable
{
    static readonly string[] clothes = ["raincoat", "trainers", "cat-ears", "sunglasses", "scarf", "mittens", "fairy-wings", "plaits", "moustache"];

    readonly string folder = Directory.CreateTempSubdirectory("wrenfold-home-").FullName;
    Stage stage = new();

    void Open(string room)
    {
        Folders.Use(folder);
        Places.Open(stage);
        WFCameraManager.Instance!.GoToRoom(room, 0.5f, 0);
        stage.Frames(60);
    }

    SceneObject Somebody(string room)
    {
        Open(room);
        var body = Resources.Get<Template>("people/child-girl")!.Copy(new Vector3(WFCameraBounds.Instance!.WorldPositionX, 1.1f, 0));
        body.Name = "somebody";
        stage.Frames(20);
        return body;
    }

    SceneObject TheNextDay(string room)
    {
        World.Pause(true);
        stage.Dispose();
        stage = new();
        Open(room);
        return Scenes.All<WFECharacterController>().Find(person => person.Name == "somebody")!.Object;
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
        var body = Somebody(room);
        foreach (var name in clothes)
        {
            var thing = Resources.Get<Template>("clothes/" + name)!.Copy(new Vector3(body.Transform.Position.X + 3, 2, 0)).First<WFDraggableObject>()!;
            stage.Frames(2);
            Assert.True(body.AllBelow<WFSocket>().Find(slot => slot.Works && thing.ContainsSocketTag(slot.socketTag) != null && !slot.Name.EndsWith("-hand"))!.Receive(thing), name);
        }
        if (seat != null)
            Assert.True(Scenes.All<WFSocket>().Find(socket => socket.socketTag.name == seat && socket.Count == 0 && socket.Object.Path.StartsWith(room))!.Receive(body.First<WFDraggableObject>()!));
        stage.Wait(2);
        var evening = WardrobeTests.Look(body);

        WardrobeTests.AssertSame(evening, TheNextDay(room), "a night");
    }

    /// <summary>It covered its wearer, whom no finger could take any more.</summary>
    [Fact]
    public void AWornSatchelIsNoLargerToTheTouch()
    {
        static Vector2 Touched(SceneObject body) => body.AllBelow<WFDraggableObject>().Find(static one => one.Name.StartsWith("satchel"))!.Physics.DraggableCollider!.Bounds.Size.Flat();

        var body = Somebody("Wardrobe");
        var thing = Resources.Get<Template>("clothes/satchel")!.Copy(new Vector3(body.Transform.Position.X + 3, 2, 0)).First<WFDraggableObject>()!;
        stage.Frames(2);
        Assert.True(body.First<WFECharacterController>()!.socketData.accesory!.Receive(thing));
        stage.Wait(1);
        var evening = Touched(body);
        Assert.Equal(evening, Touched(TheNextDay("Wardrobe")), static (a, b) => Vector2.Distance(a, b) < 0.05f);
    }

    static WFDraggableObject Give(SceneObject body, string name, Func<WFECharacterController.CharacterSocketData, WFSocket?> place)
    {
        var thing = Resources.Get<Template>("clothes/" + name)!.Copy(body.Transform.Position).First<WFDraggableObject>()!;
        Assert.True(place(body.First<WFECharacterController>()!.socketData)!.Receive(thing), name);
        return thing;
    }

    [Fact]
    public void AWigUnderAHatFallsOffAtBedtimeOnTheSecondDayToo()
    {
        var body = Somebody("Bedroom");
        Give(body, "pink-wig", static places => places.wig);
        Give(body, "cap", static places => places.hat);
        stage.Wait(1);
        body = TheNextDay("Bedroom");
        body.First<WFECharacterController>()!.ChangeState(CharState.Sleeping, false);
        Assert.Empty(body.First<WFECharacterController>()!.socketData.wig!.Object.AllBelow<WFEWig>(inactiveToo: true));
    }

    [Fact]
    public void AParachuteInAHandIsFoldedInTheMorning()
    {
        static string Shown(SceneObject body) => string.Join(", ", body.AllBelow<WFEParachuteFixer>().Single().Object.AllBelow<SpriteDisplay>().Select(static picture => picture.Name));

        var body = Somebody("Hall");
        Give(body, "parachute", static places => places.leftHand);
        stage.Wait(1);
        var evening = Shown(body);
        Assert.Equal(evening, Shown(TheNextDay("Hall")));
    }

    [Fact]
    public void ADiaperThatWasJustUsedWorksTheNextDay()
    {
        Somebody("ChildrenRoom");
        // As it is while it fades away.
        foreach (var diaper in Scenes.All<WFEDiaper>()) diaper.Enabled = false;
        TheNextDay("ChildrenRoom");
        Assert.NotEmpty(Scenes.All<WFEDiaper>());
        Assert.All(Scenes.All<WFEDiaper>(), static diaper => Assert.True(diaper.IsOn));
    }

    [Fact]
    public void WhoHidesInTheTepeeComesOutIntoTheLight()
    {
        var body = Somebody("ChildrenRoom");
        Assert.True(Scenes.First<WFEShadingCharacters>()!.Object.First<WFSocket>()!.Receive(body.First<WFDraggableObject>()!));
        body = TheNextDay("ChildrenRoom");
        var look = body.FirstBelow<SpriteDisplay>()!;
        Assert.Equal("Shaded", look.SharedMaterial?.Name);
        body.First<WFDraggableObject>()!.CurrentSocketParent!.DiscardAll();
        Assert.Null(look.SharedMaterial);
    }
}
