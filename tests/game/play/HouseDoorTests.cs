namespace Wrenfold.Tests;

/// <summary>Whoever arrives before a house is let in by its own door, and comes out before it again.</summary>
public sealed class HouseDoorTests() : InPlace("home")
{
    /// <summary>As much of it is seen to either side of its middle.</summary>
    const float Seen = 0.7f;

    [Theory]
    [InlineData("home", "front-door", "Hall")]
    [InlineData("mall", "entrance/way-in", "GroundFloor")]
    [InlineData("garage", "house-of-lifts/taken", "Garage", false)]
    [InlineData("preschool", "door", "Classroom", false)]
    [InlineData("school", "door", "Corridor")]
    [InlineData("daycare", "bear-house/way-in", "LearnRoom")]
    [InlineData("airport", "terminal/way-in", "CheckIn")]
    [InlineData("street", "skate-house/door", "SkateShop")]
    [InlineData("hospital", "clinic", "Lobby")]
    [InlineData("police", "station/doors", "EntranceRoom", false)]
    [InlineData("hotel", "revolving-door", "Lobby")]
    [InlineData("spa", "moon-house", "CareRoom")]
    [InlineData("contest", "hairshop/way-in", "Salon")]
    [InlineData("fashion", "gownhouse/way-in", "HairStudio")]
    [InlineData("bakery", "things/way-in", "Counter")]
    [InlineData("grandparents", "door", "Parlour", false)]
    [InlineData("beach", "hut/way-in", "BeachStore")]
    [InlineData("apartment", "entrance/way-in", "MediaRoom")]
    [InlineData("petstore", "pet-house/way-in", "PetShop")]
    [InlineData("cinema", "cinema-house/way-in", "Foyer")]
    [InlineData("museum", "gate", "SpaceRoom")]
    [InlineData("haunted", "haunted-house/way-in", "HauntedStairs")]
    [InlineData("dance", "handstand-house/way-in", "DanceHall")]
    public void TheDoorOfTheHouseLeadsIn(string place, string door, string inside, bool isNextToStreet = true)
    {
        for (var day = 1; day <= 2; day++)
        {
            Arrive(place);
            var (street, way) = (Room, The<WFRoomNavigator>(door));
            Assert.True(IsInView(way), "It is out of view on arrival.");
            GoIn(way);
            Assert.Equal(inside, Room);
            if (!isNextToStreet) continue;
            GoBack(street);
            Assert.True(IsInView(way), "One comes out far from it.");
        }
    }

    [Fact]
    public void WhoeverLeavesTheIceParlourStandsBeforeItAgain()
    {
        Arrive("stores");
        var (street, house) = (Room, The<WFRoomNavigator>("icehouse-far"));
        WFCameraManager.Instance!.GoToRoom(house.goToRoom!, house.startLocation, 0);
        stage.Wait(1.5f);
        GoBack(street);
        Assert.True(IsInView(house));
    }

    /// <summary>Whoever stands there comes along, and where nobody stands a finger goes through.</summary>
    [Theory]
    [InlineData("contest", "hairshop", "stand")]
    [InlineData("fashion", "gownhouse", "stand")]
    [InlineData("beach", "hut", "inside")]
    [InlineData("apartment", "entrance", "stand")]
    [InlineData("petstore", "pet-house", "doorway")]
    [InlineData("cinema", "cinema-house", "doorway")]
    [InlineData("dance", "handstand-house", "doorway")]
    [InlineData("daycare", "bear-house", "doorway")]
    [InlineData("haunted", "haunted-house", "tongue-seats")]
    public void ADoorwayLeadsInWithWhoeverStandsThere(string place, string house, string doorway)
    {
        Arrive(place);
        var (street, socket) = (Room, The<WFSocket>($"{house}/{doorway}"));
        if (socket.Count == 0)
        {
            var girl = Resources.Get<Template>("people/child-girl")!.Copy(new Vector3(socket.WorldPositionX + 1.2f, 0.4f, 0)).First<WFDraggableObject>()!;
            stage.Wait(1);
            // Some doors open only for a finger.
            if (place is "dance" or "daycare") finger.Tap(MiddleOf(socket)).Rest(1.5f);
            finger.Down(MiddleOf(girl)).Rest(0.3f).Move(socket.WorldPosition + finger.Place - girl.WorldPosition + new Vector2(0, 0.3f)).Rest(0.2f).Up().Rest(1);
        }
        var guest = Assert.Single(socket.DraggablesList);
        GoIn(The<WFRoomNavigator>(house + "/way-in"));
        Assert.NotEqual(street, Room);
        Assert.Equal(Room, guest.Object.FirstAbove<WFRoom>()?.Object.Name);
        Assert.True(Places.IsInReach(guest));
        GoBack(street);
        GoIn(socket);
        Assert.NotEqual(street, Room);
    }

    void Arrive(string place)
    {
        Visit(place, "MainMenu");
        // The narrowest window shows the least of the street.
        (Screen.Width, Screen.Height) = (1024, 768);
        var play = The<WFRoomNavigator>("menu/play");
        Cameras.GoToRoom(play.goToRoom!, play.startLocation, 0);
        stage.Wait(1.5f);
    }

    /// <summary>The leaves of some doors slide aside first.</summary>
    void GoIn(Component door)
    {
        var street = Room;
        for (var tap = 0; tap < 2 && Room == street; tap++) finger.Tap(MiddleOf(door)).Rest(1.5f);
    }

    void GoBack(string street)
    {
        var back = Cameras.currentRoom!.room!.Object.AllBelow<WFRoomNavigator>().Find(way => way.goToRoom?.RoomName == street && IsInView(way));
        Assert.NotNull(back);
        finger.Tap(MiddleOf(back)).Rest(1.5f);
        Assert.Equal(street, Room);
    }

    static string Room => Cameras.currentRoom!.RoomName;

    static bool IsInView(Component way) =>
        way.Object.IsShown && MiddleOf(way) is var at && WFCameraBounds.Instance!.Rect is var view && at.X > view.xMin + Seen && at.X < view.xMax - Seen && at.Y > view.yMin && at.Y < view.yMax;
}
