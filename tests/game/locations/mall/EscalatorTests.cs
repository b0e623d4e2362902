namespace Wrenfold.Tests;

/// <summary>People ride between the floors, and whoever is on the way when the day ends is somewhere in the morning.</summary>
public sealed class EscalatorTests() : InPlace("mall")
{
    static WFCMallEscalator Escalator => Scenes.First<WFCMallEscalator>()!;

    static string Shown => Cameras.currentRoom!.RoomName;

    void Open() => Open("GroundFloor", 0.5f);

    static WFDraggableObject Rider(string name) => Assert.Single(Scenes.All<WFECharacterController>(inactiveToo: true), one => one.Name == name).DraggableObject;

    static string? RoomOf(string name) => Rider(name).Object.FirstAbove<WFRoom>()?.Object.Name;

    /// <summary>Takes somebody by the middle and lets go on the step that waits.</summary>
    void Board(string name)
    {
        var person = Rider(name);
        var middle = MiddleOf(person);
        var step = Array.Find(Escalator.sockets, static step => step.Count == 0)!;
        finger.Down(middle).Rest(0.1f).Move(step.WorldPosition + middle - person.WorldPosition + new Vector2(0, 0.5f), 0.4f).Rest(0.1f).Up().Rest(0.3f);
        Assert.Contains(Escalator.sockets, step => step.FirstChild == person);
    }

    static void AssertStands(string name, string room)
    {
        var person = Rider(name);
        Assert.Equal(room, RoomOf(name));
        Assert.True(Places.IsInReach(person));
        Assert.NotNull(person.CurrentPlacementParent);
        // On the floor, or on the counter that stood below.
        Assert.InRange(person.Physics.SupportBottom, 0, 3.3f);
    }

    [Fact]
    public void SomebodyRidesUpWithTheCameraAndDownAgain()
    {
        Open();
        var sound = Escalator.soundManagers[0];
        foreach (var (from, to) in ((string, string)[])[("GroundFloor", "TopFloor"), ("TopFloor", "GroundFloor")])
        {
            Board("clown");
            Assert.True(sound.IsPlaying());
            Assert.Equal(from, Shown);
            stage.Wait(4);
            Assert.Equal(to, Shown);
            stage.Wait(5);
            AssertStands("clown", to);
            Assert.True(Rider("clown").Object.First<Creature>()!.Visibility.IsObjectVisible());
            Assert.False(sound.IsPlaying());
            Assert.Null(Room.lastNavigator);
        }
    }

    [Fact]
    public void WhoeverIsLetGoALittleBeforeTheStairsGetsOn()
    {
        Open();
        // Before the caterpillar's face, and between the landing and the mat upstairs.
        foreach (var (way, to) in ((float, string)[])[(-1.3f, "TopFloor"), (0.9f, "GroundFloor")])
        {
            var person = Rider("clown");
            var middle = MiddleOf(person);
            var step = Escalator.sockets[0].WorldPosition;
            finger.Down(middle).Rest(0.1f).Move(step + middle - person.WorldPosition + new Vector2(way, 0.3f), 0.4f).Rest(0.1f).Up().Rest(9);
            AssertStands("clown", to);
        }
    }

    [Fact]
    public void WhoeverIsPutHalfwayUpTheStairsRidesFromTheFoot()
    {
        Open();
        var person = Rider("clown");
        var middle = MiddleOf(person);
        finger.Down(middle).Rest(0.1f).Move(Escalator.bottom.start!.Position.Flat() + new Vector2(3.4f, 2), 0.4f).Rest(0.1f).Up().Rest(9);
        AssertStands("clown", "TopFloor");
    }

    [Fact]
    public void TheNextToArriveHidesNobody()
    {
        Open();
        string[] guests = ["clown", "guard", "mother"];
        foreach (var name in guests)
        {
            BringBack(name);
            Board(name);
            stage.Wait(9);
            AssertStands(name, "TopFloor");
        }
        var places = guests.Select(static name => Rider(name).WorldPositionX).Order().ToArray();
        Assert.True(places[1] - places[0] > 1 && places[2] - places[1] > 1, string.Join(" ", places));
    }

    [Fact]
    public void WhoeverIsTakenOffStaysAndTheStepWaitsForTheNext()
    {
        Open();
        Board("clown");
        stage.Wait(1);
        finger.Down(MiddleOf(Rider("clown"))).Rest(0.1f).Move(Escalator.bottom.start!.Position.Flat() + new Vector2(-4, -1), 0.3f).Up().Rest(4);
        Assert.Equal("GroundFloor", Shown);
        AssertStands("clown", "GroundFloor");
        Assert.All(Escalator.sockets, step => Assert.Equal(Escalator.bottom.start.Position, step.WorldPosition3));
    }

    [Fact]
    public void WhoeverIsLeftAloneOnTheWayArrivesAllTheSame()
    {
        Open();
        Board("clown");
        stage.Wait(3.5f);
        Cameras.GoToRoom("Plaza", 0.5f, 0);
        stage.Wait(6);
        Cameras.GoToRoom("TopFloor", 0, 0);
        stage.Wait(2);
        AssertStands("clown", "TopFloor");
    }

    /// <summary>On the first flight, on the second, or about to get off; and the app only goes to the background, or is closed.</summary>
    [Theory]
    [InlineData(0), InlineData(0.9f), InlineData(1.8f), InlineData(2.4f), InlineData(2.8f), InlineData(3.4f), InlineData(4.3f), InlineData(5), InlineData(5.5f), InlineData(6)]
    public void NobodyIsLostOnTheWay(float seconds)
    {
        foreach (var isNight in (bool[])[false, true])
        {
            Open();
            BringBack("clown");
            BringBack("guard");
            Board("clown");
            Board("guard");
            stage.Wait(seconds);
            if (isNight) Open();
            else
            {
                World.Pause(true);
                World.Pause(false);
            }
            stage.Wait(2);
            // Each morning the stairs begin where they did.
            if (isNight) Assert.All(Scenes.All<MovingStairs>(inactiveToo: true), static stairs => Assert.Equal(Vector3.Zero, stairs.Transform.LocalPosition));
            Assert.True(Escalator.IsAllSocketEmpty());
            foreach (var name in (string[])["clown", "guard"])
            {
                LookFor(name);
                AssertStands(name, Shown);
            }
        }
    }

    void LookFor(string name)
    {
        var x = Rider(name).Object.First<Creature>()!.Visibility.WorldPositionX;
        var room = Array.Find(WFGeneralGameManager.Instance!.rooms, room => x > room.leftLimit && x < room.rightLimit)!;
        Cameras.GoToRoom(room, room.ShareOf(x), 0);
        stage.Wait(2);
    }

    /// <summary>To the foot of the stairs, wherever it was left.</summary>
    void BringBack(string name)
    {
        LookFor(name);
        var person = Rider(name);
        Cameras.GoToRoom("GroundFloor", 0.5f, 0);
        person.WorldPosition = Escalator.bottom.start!.Position.Flat() + new Vector2(name == "guard" ? 3 : -3, -2);
        person.BeginDrop();
        stage.Wait(2);
    }
}
