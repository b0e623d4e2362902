namespace Wrenfold.Tests;

/// <summary>The home as it is built from content, under the fingers of a child.</summary>
public sealed class HomeTests : IDisposable
{
    readonly Stage stage = new();
    readonly Finger finger;
    bool isCleared;

    public HomeTests()
    {
        finger = stage.Finger();
        Places.Open(stage);
    }

    public void Dispose() => stage.Dispose();

    static WFCameraManager Cameras => WFCameraManager.Instance!;

    void Go(string room, float share = 0.5f)
    {
        Cameras.GoToRoom(room, share, 0);
        stage.Frames(2);
    }

    /// <summary>Looks at an object of a room, which then lies in view.</summary>
    T Look<T>(string room, string name) where T : WFBehaviour
    {
        var row = WFGeneralGameManager.Instance!.ReturnReferencedRoom(room)!;
        var found = row.room!.Object.AllBelow<T>().Find(part => part.Name == name)!;
        Go(room, row.ShareOf(found.WorldPositionX));
        return found;
    }

    /// <summary>Other things of the room don't lie in its way.</summary>
    WFDraggableObject Thing(string room, string name)
    {
        var thing = Look<WFDraggableObject>(room, name);
        if (!isCleared) Places.ClearFloors();
        isCleared = true;
        thing.Object.Active = true;
        return thing;
    }

    /// <summary>Takes a thing by its middle, so that its foot ends where it is wanted.</summary>
    void Carry(WFDraggableObject thing, Vector2 foot)
    {
        var middle = MiddleOf(thing);
        var height = middle.Y - thing.Physics.SupportCollider!.Bounds.Bottom;
        finger.Down(middle).Rest(0.35f).Move(foot + new Vector2(0, height)).Rest(0.3f).Up();
        stage.Wait(2);
    }

    [Theory]
    [InlineData("soccer-ball", 24.2f, 5.2f, "board")]
    [InlineData("soccer-ball", 14.1f, 3.2f, "top")]
    [InlineData("soccer-ball", 10.1f, 3.2f, "cushions")]
    [InlineData("soccer-ball", 23.95f, 3f, "pillow")]
    [InlineData("soccer-ball", 16f, 0.9f, "area")]
    [InlineData("soccer-ball", 12.2f, 5f, "area")]
    public void AThingComesToRestOnWhatLiesBelowIt(string name, float x, float y, string surface)
    {
        var thing = Thing("LivingRoom", name);
        Go("LivingRoom", x / 27.3f);
        thing.WorldPosition = new(180 + x, 0.9f);
        stage.Frames(2);
        Carry(thing, new(180 + x, y));
        Assert.Equal(surface, thing.Object.Parent!.Name);
        Assert.InRange(thing.WorldPositionX, 180 + x - 0.5f, 180 + x + 0.5f);
    }

    [Fact]
    public void ThePlayButtonListensAsSoonAsItShows()
    {
        Scenes.Load("Home");
        stage.WaitUntil(static () => WFGameManager.Instance is { gameStarted: false });
        stage.WaitUntil(static () => Scenes.First<RoomMainMenu>() is { btnPlay.Active: true });
        finger.Tap(Scenes.First<RoomMainMenu>()!.btnPlay!).Rest(1);
        Assert.Equal("FrontYard", Cameras.currentRoom!.RoomName);
    }

    [Fact]
    public void WhatIsLetGoOverAThingAtTheVeryFrontStaysInTheRoom()
    {
        var (remote, pillow) = (Thing("LivingRoom", "remote"), Thing("LivingRoom", "pillow-honey"));
        Go("LivingRoom", 0.35f);
        (remote.WorldPosition, pillow.WorldPosition) = (new(186, 0.9f), new(187.5f, 0.9f));
        stage.Frames(2);
        Carry(pillow, new(189, 0.06f));
        Carry(remote, new(189.4f, 0.5f));
        Assert.Equal("front-edge", remote.Object.Parent?.Name);
    }

    [Fact]
    public void ABallGoesThroughTheDoorInAHandAndIsThrownThere()
    {
        var ball = Thing("LivingRoom", "soccer-ball");
        var door = Look<WFRoomNavigator>("LivingRoom", "way-right").WorldPosition + new Vector2(0, 1.5f);
        ball.WorldPosition = door + new Vector2(-4, -2.5f);
        stage.Frames(2);
        finger.Down(MiddleOf(ball)).Move(door).Rest(1.3f);
        Assert.Equal("ChildrenRoom", Cameras.currentRoom!.RoomName);

        var view = WFCameraBounds.Instance!.WorldPosition;
        finger.Move(view).Move(view + new Vector2(3, 2), 0.1f).Up();
        var thrownFrom = ball.WorldPositionX;
        stage.Wait(3);
        Assert.True(ball.WorldPositionX > thrownFrom + 2);
        Assert.Equal("line", ball.Object.Parent!.Name);
        Assert.Equal("ChildrenRoom", ball.Object.FirstAbove<WFRoom>()!.RoomTag.RoomName);
    }

    [Fact]
    public void WhatLeavesPlayLiesInItsOldPlaceAgain()
    {
        var room = WFGeneralGameManager.Instance!.ReturnReferencedRoom("LivingRoom")!.room!;
        var things = room.Object.AllBelow<WFDraggableObject>().Where(static thing => !thing.HaveASocketParent() && !thing.Object.Has<Creature>()).ToList();
        var places = things.Select(static thing => (thing.Name, thing.WorldPosition)).ToList();
        foreach (var thing in things) thing.WorldPosition += new Vector2(1, 2);
        foreach (var thing in things) thing.DestroyMe();
        stage.Wait(2);
        Assert.Empty(things.Where((thing, i) => Vector2.Distance(thing.WorldPosition, places[i].WorldPosition) > 0.1f).Select(static thing => $"{thing.Name} {thing.WorldPosition}"));
    }

    [Fact]
    public void ASceneThatOpensFindsEmptyHands()
    {
        var ball = Thing("LivingRoom", "soccer-ball");
        finger.Down(MiddleOf(ball)).Rest(0.3f);
        Assert.True(ball.IsMoving);
        using var silence = RoomMuteBehaviour.GetHandle();
        Assert.False(ball.IsMoving);
    }

    [Fact]
    public void TheBackKeyLeadsOutOfTheHouse()
    {
        Go("ChildrenRoom");
        var rooms = new List<string>();
        for (var presses = 0; presses < 5; presses++)
        {
            stage.Press(Key.Back);
            rooms.Add(Cameras.currentRoom!.RoomName);
            Assert.Equal(presses == 4, ((DesktopFacts)Device.Facts).WantsToQuit);
        }
        Assert.Equal(["LivingRoom", "Hall", "FrontYard", "MainMenu", "MainMenu"], rooms);
        Assert.True(WFGameManager.Instance!.IsPaused);
    }

    [Theory]
    [InlineData("LivingRoom", "disc-8", "disc")]
    [InlineData("LivingRoom", "tulips", "flowers")]
    [InlineData("LivingRoom", "guitar", "place")]
    [InlineData("LivingRoom", "log", "pile")]
    [InlineData("LivingRoom", "feather-duster", "hook")]
    [InlineData("Hall", "key-heart", "heart")]
    [InlineData("Hall", "umbrella", "place-1")]
    [InlineData("Hall", "handset", "fork")]
    [InlineData("Hall", "Paper bag", "hook-4")]
    public void AThingLeavesItsSlotAndFindsOneAgain(string room, string name, string slot)
    {
        var thing = Thing(room, name);
        Carry(thing, new(thing.WorldPositionX, 0.8f));
        Assert.False(thing.HaveASocketParent());

        var socket = Look<WFSocket>(room, slot);
        thing.WorldPosition = socket.WorldPosition with { Y = 1 };
        stage.Frames(2);
        var target = socket.GetTarget(thing).Live() is { } own ? own.WorldPosition : socket.Collider!.Bounds.Centre.Flat();
        finger.Down(MiddleOf(thing)).Rest(0.35f).Move(target).Rest(0.3f).Up().Rest(0.5f);
        Assert.Equal(slot, thing.CurrentSocketParent?.Name);
    }

    [Theory]
    [InlineData("little-brother")]
    [InlineData("dog")]
    public void TheMirrorGreetsWhoeverIsHeldBeforeIt(string name)
    {
        var visitor = Thing("LivingRoom", name);
        var mirror = Look<WFHovering>("Hall", "hall-mirror");
        visitor.WorldPosition = mirror.WorldPosition + new Vector2(-3, -3.2f);
        stage.Frames(2);
        var greetings = mirror.Object.FirstBelow<ParticleEffect>()!;
        finger.Down(MiddleOf(visitor)).Rest(0.4f);
        Assert.False(greetings.IsPlaying);
        finger.Move(MiddleOf(visitor) + new Vector2(3, 1)).Rest(0.2f);
        Assert.True(greetings.IsPlaying && mirror.Object.First<SoundSource>()!.IsPlaying);
        finger.Up();
    }

    [Fact]
    public void TheLampWinksAtWhoeverLooksOutOfTheBox()
    {
        var lamp = Look<WFClickableObject>("LivingRoom", "standing-lamp").Object.First<ContentMachine>()!;
        var light = lamp.Object.FirstBelow<SpriteDisplay>()!.Object;
        finger.Tap(Look<WFClickableObject>("LivingRoom", "surprise-box").WorldPosition + new Vector2(0, 0.3f));
        stage.Frames(2);
        Assert.Equal(("winks", false), (lamp.Current, light.Active));
        stage.Wait(0.6f);
        Assert.Equal(("off", true), (lamp.Current, light.Active));
    }
}
