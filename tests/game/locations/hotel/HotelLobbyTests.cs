/*
 * Taps and carries its way through the driveway and the lobby of the hotel: the revolving door,
 * the palm, the alarm bell, the computer, the piano stairs, the coffee machine and the sweets.
 * Each test opens one of the two rooms, acts with a simulated finger and checks the state after a
 * wait. Where a room is opened twice, the second time checks what goes on after the game was
 * closed, and objects are fetched again by name.
 */
using Wrenfold.Custom;
using Wrenfold.Custom.Hotel;
using Wrenfold.Extensions;

namespace Wrenfold.Tests;

/// <summary>What answers a tap in the hall of the hotel.</summary>
public sealed class HotelLobbyTests() : InPlace("hotel")
{
    /// <summary>
    /// The tap beside the guest turns the door and leads into the lobby. That the guest is not in
    /// the menu shows that they came through the door along with the view.
    /// </summary>
    [Fact]
    public void WhoeverStandsInTheRevolvingDoorComesIn()
    {
        Open("Driveway", 0.5f);
        var guest = Person("boy-on-holiday");
        BringIn(guest, At("revolving-door") + new Vector2(-3, -0.8f));
        Carry(guest, At("revolving-door"));
        finger.Tap(At("revolving-door") + new Vector2(-0.95f, 2.5f)).Rest(2);
        Assert.Equal("Lobby", Cameras.currentRoom?.RoomName);
        Assert.False(guest.IsInMenu());
    }

    /// <summary>The way to the menu hangs lower on its trunk.</summary>
    [Fact]
    public void AFingerReachesTheCoconutsBeforeTheHotel()
    {
        Open("Driveway", 0);
        finger.Tap(At("palm/coconuts")).Rest(1);
        Assert.Equal("Driveway", Cameras.currentRoom?.RoomName);
        // The room being unchanged shows that the hotel did not take the tap, and the spawned
        // object shows that the coconuts did.
        Assert.NotNull(The<WFClickSpawner>("palm/coconuts").SpawnedDraggable);
    }

    /// <summary>
    /// The ringing has to survive a reopening without another tap. The last tap must clear both the
    /// animation and isOn.
    /// </summary>
    [Fact]
    public void AnAlarmRingsUntilItIsTappedAgainAndAlsoTomorrow()
    {
        Open("Lobby", 0);
        stage.Wait(1);
        finger.Tap(At("gong-bell"));
        stage.Wait(0.5f);
        Assert.True(The<WFEObjectAnimation>("gong-bell").isPlaying);
        Open("Lobby", 0);
        stage.Wait(1);
        Assert.True(The<WFEObjectAnimation>("gong-bell").isPlaying);
        finger.Tap(At("gong-bell"));
        stage.Wait(0.5f);
        Assert.False(The<WFEObjectAnimation>("gong-bell").isPlaying);
        Assert.False(The<WFCHotelAlarmSound>("gong-bell").isOn);
    }

    [Fact]
    public void SomeTypingBringsTheNextPageOfTheComputer()
    {
        Open("Lobby", 0);
        stage.Wait(1);
        var computer = The<WFCComputer>("computer");
        // The page turns on every second tap: the first leaves page 0, the second brings 1, the
        // fourth 2, and the sixth wraps round to 0.
        foreach (var page in new[] { 0, 1, 1, 2, 2, 0 })
        {
            finger.Tap(computer.WorldPosition + new Vector2(0, 0.4f));
            stage.Wait(0.5f);
            Assert.Equal(page, computer.curScreen);
        }
    }

    [Fact]
    public void AStairOfThePianoShinesWhileAFingerRestsOnIt()
    {
        Open("Lobby", 0.7f);
        stage.Wait(1);
        var lit = The<Transform>("key-1/lit").Object;
        finger.Down(At("key-1") + new Vector2(-0.1f, 0.3f)).Rest(0.6f);
        Assert.True(lit.IsShown);
        finger.Up().Rest(0.2f);
        Assert.False(lit.IsShown);
    }

    /// <summary>
    /// State 0 is the empty cup and the last index of foodSprites the full one. Filling begins
    /// before the room is reopened and must be complete five seconds afterwards, with a new cup
    /// standing in the place of the first.
    /// </summary>
    [Fact]
    public void TheMachineFillsAnEmptyCupAndTheNextOneStandsReady()
    {
        Open("Lobby", 1);
        stage.Wait(2);
        var cup = The<WFSocket>("cup-place").FirstChild!;
        var coffee = cup.Object.First<WFEFoodItem>()!;
        Assert.Equal(0, coffee.currentState);
        Carry(cup, At("hotel-coffee-machine/place"));
        finger.Tap(At("hotel-coffee-machine/button"));
        stage.Wait(0.5f);
        // The game closes before the cup is full.
        Open("Lobby", 1);
        stage.Wait(5);
        // The old reference belongs to the room before it was reopened, so the cup is fetched
        // again from the machine.
        coffee = The<WFSocket>("hotel-coffee-machine/place").FirstChild!.Object.First<WFEFoodItem>()!;
        Assert.Equal(coffee.foodSprites.Count - 1, coffee.currentState);
        Assert.Equal(1, The<WFSocket>("cup-place").Count);
        var place = At("hotel-coffee-machine");
        // Clears the place first. Otherwise the pot below could be refused merely because the cup
        // is still there.
        Carry(coffee.GetObject<WFDraggableObject>()!, new(place.X - 2, 1));
        Assert.Equal(0, The<WFSocket>("hotel-coffee-machine/place").Count);
        // A friend's pot, which it could not fill.
        var pot = Resources.Get<Template>("home/drinks/coffee-pot")!.Copy(new Vector3(place.X - 1, 1, 0)).First<WFDraggableObject>()!;
        stage.Wait(0.5f);
        Carry(pot, At("hotel-coffee-machine/place"));
        Assert.Null(pot.CurrentSocketParent);
    }

    [Fact]
    public void SweetsComeAgainWithAHeartForEach()
    {
        Open("Lobby", 0.7f);
        stage.Wait(2);
        var shelf = The<WFSocket>("sweets");
        // Counts the visible ones among the first three signs, which must match the number of
        // sweets on the shelf at every step.
        int Hearts() => Enumerable.Range(0, 3).Count(i => The<Transform>("signs").Children[i].Object.IsShown);
        Assert.Equal((3, 3), (shelf.Count, Hearts()));
        Carry(shelf.FirstChild!, new(shelf.WorldPositionX - 1, 1), 0.5f);
        Assert.Equal((2, 2), (shelf.Count, Hearts()));
        // Time for the missing sweet to grow back, together with its heart.
        stage.Wait(8);
        Assert.Equal((3, 3), (shelf.Count, Hearts()));
    }
}
