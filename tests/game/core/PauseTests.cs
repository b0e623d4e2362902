/*
 * Pauses a world in the middle of a drag or with a failing listener, then opens another on the
 * same SharedWorld and looks at what was kept. Furnish is given to both openings, so that the
 * second has the same thing and slot to put back.
 */
namespace Wrenfold.Tests;

/// <summary>The app goes to the background while fingers are at work, and may never come back.</summary>
public sealed class PauseTests : IDisposable
{
    readonly SharedWorld world = new();

    public void Dispose() => world.Dispose();

    static WFDraggableObject Thing => Scenes.All<WFDraggableObject>().Find(thing => thing.Name == "thing1")!;

    /// <summary>A thing, and a slot into which things glide for a second.</summary>
    static void Furnish(SceneObject room)
    {
        SharedWorld.Put("thing1", 1, room, 5);
        var slot = Location.Socket("slot", new(110, 3), slot => (slot.MoveAnimation, slot.AnimSpeed) = (true, 1));
        slot.Object.Add<WFIdentifier>().ID = 2;
        WFUtilities.SetParent(slot.Object, room);
    }

    /// <summary>
    /// The rows leave the thing in the air at rest, in the air while still moving, and over the
    /// slot, whose glide lasts a second.
    /// </summary>
    [Theory]
    [InlineData(107, 5, false, "Floor")]
    [InlineData(101, 5, true, "Floor")]
    [InlineData(110, 3, false, "slot")]
    public void WhatIsHeldWhenTheAppGoesAwayIsThereTheNextDay(float x, float y, bool isThrown, string lies)
    {
        var app = world.Open(furnish: Furnish);
        app.cameras.GoToRoom("First", 0, 0);
        app.stage.Wait(1);
        // The finger is never lifted, so the pause itself has to end the drag.
        app.finger.Down(Thing).Move(new(x, y));
        if (!isThrown) app.finger.Rest(0.2f);
        World.Pause(true);

        app = world.Open(furnish: Furnish);
        app.cameras.GoToRoom("First", 0, 0);
        app.stage.Wait(3);
        // Looked up again, because Furnish has put another thing1 into the second world.
        var thing = Thing;
        Assert.Equal(lies, thing.Object.Parent?.Name);
        // A thing that can be dragged is no longer tied to yesterday's finger.
        app.finger.Drag(thing, new(106, 4));
        Assert.InRange(thing.WorldPositionX, 105.9f, 106.1f);
    }

    [Fact]
    public void AFailureAtTheEndOfTheDayCostsNothing()
    {
        var app = world.Open();
        app.stage.Expect("bad end");
        Thing.WorldPositionX += 4;
        app.cameras.onRoomChanged += _ => throw new InvalidOperationException("bad end");
        World.Pause(true);
        world.Open();
        // The move by 4 must be kept although the listener throws.
        Assert.StartsWith("thing1:7 ", SharedWorld.Things());
    }
}
