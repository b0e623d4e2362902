/*
 * Sends the balloon lift between the lobby and the upper hall and checks that people, pets,
 * luggage and the luggage cart travel with it. Each floor has its own stop with buttons, while the
 * basket is looked up by one name wherever it is. Passengers count as aboard when they hang below
 * the basket in the hierarchy, and as arrived when their X lies in the range of the upper stop.
 * Several tests reopen the game after or during a ride, so the position of the lift and its load
 * must be kept together.
 */
using Wrenfold.Custom.Hotel;
using Wrenfold.Extensions;

namespace Wrenfold.Tests;

/// <summary>The lift of the hotel, with whoever and whatever is in it.</summary>
public sealed class LiftTests() : InPlace("hotel")
{
    static WFCHotelElevator Stop(string room) => The<WFCHotelElevator>(room + "/things/balloon-lift");

    /// <summary>
    /// Computed at each use because the basket moves between the floors; a stored point would be
    /// wrong after a ride.
    /// </summary>
    static Vector2 InBasket => The<Transform>("basket").Position.Flat() + new Vector2(0, 0.2f);

    /// <summary>
    /// The rest of 1.3 seconds lets the lift react before the next step. A test that wants to
    /// interrupt a ride taps the button itself with a shorter rest.
    /// </summary>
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
        // People and things are held differently: the cook goes under "place", the suitcase under
        // "floor". Both must be the same again after the ride back down.
        Assert.Equal("place", cook.Object.Parent?.Name);
        Assert.Equal("floor", suitcase.Object.Parent?.Name);
        stage.Wait(6);
        Press("Lobby", "leaves/left");
        Press("Lobby", "floors/up");
        stage.Wait(2);
        Assert.Equal("UpperHall", Cameras.currentRoom?.RoomName);
        Assert.True(Stop("UpperHall").isOnFloor);
        Assert.False(Stop("Lobby").isOnFloor);
        // Being attached to the basket is not enough: their world position must have moved as
        // well, into the range around the upper stop.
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

    [Fact]
    public void AVisitingDogComesAlongAlsoWhenTheDayEndsOnTheWay()
    {
        Open("Lobby");
        // The copy gets a name of its own by which Pet can find it, also after the game has been
        // reopened.
        Resources.Get<Template>("pets/dog")!.Copy(new Vector3(Stop("Lobby").WorldPositionX + 3, 0.5f, 0)).Name = "visitor";
        stage.Wait(1);
        Press("Lobby", "call-button");
        Carry(Pet("visitor"), InBasket + new Vector2(0.3f, 0.3f));
        var basket = The<Transform>("basket");
        Assert.True(Pet("visitor").Transform.IsWithin(basket));
        // Waits 0.3 seconds instead of the 1.3 of Press, so the lift is still on its way when the
        // room is opened again. It must then have arrived upstairs with the dog in it.
        finger.Tap(At("Lobby/things/balloon-lift/floors/up")).Rest(0.3f);

        Open("UpperHall", 0.95f);
        Assert.True(Stop("UpperHall").isOnFloor);
        Assert.True(Pet("visitor").Transform.IsWithin(The<Transform>("basket")));
        Press("UpperHall", "call-button");
        // The rim hides the rest of it.
        finger.Down(Pet("visitor").Head!.Bounds.Centre.Flat()).Rest(0.2f).Move(Stop("UpperHall").WorldPosition + new Vector2(2.2f, -0.3f)).Rest(0.2f).Up().Rest(6);
        Assert.False(Pet("visitor").Transform.IsWithin(The<Transform>("basket")));
    }

    /// <param name="height">How far a finger brings it: right in, or only onto the sill.</param>
    [Theory]
    [InlineData(2.3f)]
    [InlineData(1.75f)]
    public void TheLuggageCartRollsInWithWhatIsOnItAndOutAgainUpstairs(float height)
    {
        // Fetches the cart at each call, since the one from before a reopening is no longer the
        // one in the room.
        static WFEDrivable Cart() => The<WFEDrivable>("luggage-cart");
        // By its frame: beside that a finger finds the luggage.
        void Drive(Vector2 to, float time = 1.5f)
        {
            var grip = new Vector2(0.9f, 1.6f);
            // The grip is added to both start and target, so the cart itself ends up at the given
            // point and not 0.9 to the side of it.
            finger.Down(Cart().WorldPosition + grip).Rest(0.1f).Move(to + grip).Rest(time).Up().Rest(0.3f);
        }

        Open("Lobby", 0.5f);
        stage.Wait(1);
        var lift = Stop("Lobby").WorldPosition;
        // The lift has not been called yet, so although the finger goes up to 3 the cart must stop
        // in front of it, at about 1.5.
        Drive(lift with { Y = 3 });
        Assert.InRange(Cart().WorldPositionY, 1.4f, 1.6f);
        Press("Lobby", "call-button");
        Drive(lift with { Y = height });
        Assert.True(Cart().Transform.IsWithin(The<Transform>("basket")), $"{Cart().WorldPosition}");
        Press("Lobby", "floors/up");
        stage.Wait(2);
        Open("UpperHall", 0.95f);
        Assert.InRange(Cart().WorldPositionX, 180, 200.5f);
        Assert.Equal("floor", Thing("Suitcase").Object.Parent?.Name);
        // Exactly one cart may exist after the ride. A second would mean that the lobby had kept
        // or restored its own.
        Assert.Single(Scenes.All<WFEDrivable>());
        Press("UpperHall", "call-button");
        Drive(Stop("UpperHall").WorldPosition with { Y = 1 });
        Assert.False(Cart().Transform.IsWithin(The<Transform>("basket")));
        // The wait shows that the cart stays where it was put, at about 1, and does not roll back
        // or get fetched by the lift.
        stage.Wait(6);
        Assert.InRange(Cart().WorldPositionY, 0.9f, 1.1f);

        // Held at a door, it rolls through.
        var door = The<WFRoomNavigator>("UpperHall/things/way-right").WorldPosition;
        finger.Down(Cart().WorldPosition + new Vector2(0.9f, 1.6f)).Rest(0.1f).Move(door + new Vector2(0, 1.5f)).Rest(2.5f).Up().Rest(1);
        Assert.Equal("GuestRoom", Cameras.currentRoom?.RoomName);
        Open("Lobby", 0.5f);
        // Reopening the lobby must not bring back a cart at its first place: there is still one,
        // and the room above it in the hierarchy is the guest room.
        Assert.Single(Scenes.All<WFEDrivable>());
        Assert.Equal("GuestRoom", Cart().Object.FirstAbove<WFRoom>()?.Name);
    }

    [Fact]
    public void WhatLiesOnTheLuggageCartStaysOnItWhereverThatRolls()
    {
        Open("Lobby", 0.4f);
        var (cart, suitcase) = (The<WFEDrivable>("luggage-cart"), Thing("Suitcase"));
        void Roll(float height)
        {
            var grip = new Vector2(0.9f, 1.6f);
            finger.Down(cart.WorldPosition + grip).Rest(0.1f).Move(cart.WorldPosition with { Y = height } + grip).Rest(1).Up().Rest(1);
        }

        Roll(0.4f);
        // Set down beside the cart first, then lifted onto it, so that its place on the cart comes
        // from being dropped there.
        Carry(suitcase, cart.WorldPosition + new Vector2(3, 0));
        Carry(suitcase, cart.WorldPosition + new Vector2(-0.3f, 1));
        foreach (var height in (ReadOnlySpan<float>)[1.5f, 0.4f])
        {
            Roll(height);
            Assert.Equal("floor", suitcase.Object.Parent?.Name);
            // The local height is measured from the cart's floor, so it must stay between 0 and
            // 0.05 whether the cart is driven up to 1.5 or down to 0.4.
            Assert.InRange(suitcase.LocalPosition.Y, 0, 0.05f);
        }
    }

    /// <summary>From a seated hand it would hang out of sight.</summary>
    [Fact]
    public void WhoeverSitsDownOnTheLuggageCartPutsTheirSuitcaseBesideThem()
    {
        Open("Lobby", 0.5f);
        var (guest, suitcase, seat) = (Person("hotel-cook"), Thing("Suitcase"), The<WFSocket>("luggage-cart/seat"));
        Assert.True(guest.socketData.leftHand!.Receive(suitcase));
        Carry(guest, seat.WorldPosition);
        stage.Wait(1);
        // Compares both at once: the guest sits in the seat, and the suitcase has left the hand
        // for the floor of the cart.
        Assert.Equal((seat, "floor"), (guest.DraggableObject.CurrentSocketParent, suitcase.Object.Parent?.Name));
    }
}
