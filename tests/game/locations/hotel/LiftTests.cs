using Wrenfold.Custom.Hotel;

namespace Wrenfold.Tests;

/// <summary>The lift of the hotel, with whoever and whatever is in it.</summary>
public sealed class LiftTests() : InPlace("hotel")
{
    static WFCHotelElevator Stop(string room) => The<WFCHotelElevator>(room + "/things/balloon-lift");

    static Vector2 InBasket => The<Transform>("basket/place").Position.Flat();

    void Press(string room, string button)
    {
        finger.Tap(At($"{room}/things/balloon-lift/{button}")).Rest(1.3f);
    }

    [Fact]
    public void WhoeverStandsInItAndWhatLiesInItComesAlongAlsoOverNight()
    {
        Open("Lobby");
        Press("Lobby", "call-button");
        Assert.True(Stop("Lobby").isOnFloor);
        var cook = Person("hotel-cook");
        var suitcase = Thing("Suitcase");
        Carry(suitcase, InBasket + new Vector2(0.5f, 0.2f));
        // Its lower half lies behind the arrows.
        suitcase.Object.First<WFEScannedSuitcase>()!.Open();
        stage.Wait(5);
        Press("Lobby", "call-button");
        BringIn(cook, InBasket + new Vector2(-0.4f, 0.3f));
        Assert.Equal("place", cook.Object.Parent?.Name);
        Assert.Equal("floor", suitcase.Object.Parent?.Name);
        stage.Wait(6);
        Press("Lobby", "leaves/left");
        Press("Lobby", "floors/up");
        stage.Wait(2);
        Assert.Equal("UpperHall", Cameras.currentRoom?.RoomName);
        Assert.True(Stop("UpperHall").isOnFloor);
        Assert.False(Stop("Lobby").isOnFloor);
        Assert.InRange(cook.WorldPositionX, 180, 200.5f);
        Assert.InRange(suitcase.WorldPositionX, 180, 200.5f);

        Open("UpperHall", 0.95f);
        Assert.True(Stop("UpperHall").isOnFloor);
        Assert.InRange(Person("hotel-cook").WorldPositionX, 180, 200.5f);
        Press("UpperHall", "call-button");
        Press("UpperHall", "floors/down");
        stage.Wait(2);
        Assert.True(Stop("Lobby").isOnFloor);
        Assert.Equal("place", Person("hotel-cook").Object.Parent?.Name);
        Assert.Equal("floor", Thing("Suitcase").Object.Parent?.Name);
    }
}
