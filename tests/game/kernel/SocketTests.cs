/*
 * Puts things into sockets and checks who is let in, where they end up and what is left after a
 * removal. Location builds the sockets and things around the middle of the view, and a callback
 * sets their fields. Receive answers at once whether a thing is taken, while places and hovering
 * need the stage to run on.
 */
namespace Wrenfold.Tests;

public sealed class SocketTests : IDisposable
{
    readonly Location location = new();

    Vector2 Middle => location.Middle();

    public void Dispose() => location.Dispose();

    [Theory]
    [InlineData(0, false, 0)]
    [InlineData(1, false, 1)]
    [InlineData(2, false, 2)]
    [InlineData(-1, false, 3)]
    [InlineData(-1, true, 1)]
    [InlineData(1, true, 1)]
    public void ASocketHoldsAsManyAsItMay(int most, bool discardsLast, int held)
    {
        var socket = Location.Socket("slot", Middle, slot => (slot.maxAcceptedItems, slot.DiscardLastItem) = (most, discardsLast));
        // Three things are offered in turn. A limit of -1 lets all three in, unless
        // DiscardLastItem is set: then one is held at a time.
        for (var i = 0; i < 3; i++) socket.Receive(Location.Thing($"toy {i}", Middle + new Vector2(2 + i, 0)));
        Assert.Equal(held, socket.Count);
    }

    [Fact]
    public void ASeatForThreeHasThreePlaces()
    {
        var seat = Location.Socket("seat", Middle, slot =>
        {
            slot.socketTag = new(@"Default\CharSitArea");
            (slot.maxAcceptedItems, slot.objectsSplits, slot.GoToAnchorX) = (-1, 3, false);
            // A width of 3.3 split in three puts the places 1.1 apart, hence the expected -1.1, 0
            // and 1.1.
            slot.Object.First<BoxCollider>()!.Size = new(3.3f, 1);
        });
        var guests = Enumerable.Range(0, 4).Select(i => Location.Thing($"guest {i}", Middle + new Vector2(i * 1.1f - 1.1f, 0), guest =>
            guest.socketTags = [new(seat.socketTag, Vector2.Zero, 0, false)])).ToList();
        // maxAcceptedItems is -1 here, so it is the three places that turn the fourth guest away.
        Assert.Equal([true, true, true, false], guests.Select(seat.Receive));
        seat.SortCharacters();
        location.stage.Wait(1);
        Assert.Equal([-1.1f, 0, 1.1f], guests.Take(3).Select(guest => MathF.Round(guest.WorldPositionX - Middle.X, 2)));
    }

    [Fact]
    public void WhatLiesInASocketAtFirstIsHeldBeforeOthersLook()
    {
        var socket = Location.Socket("slot", Middle);
        var thing = Location.Thing("toy", Middle);
        WFUtilities.SetParent(thing.Object, socket.Object);
        location.stage.Frames(1);
        Assert.Same(thing, socket.FirstChild);
        Assert.True(thing.Physics.Kinematic);
    }

    [Fact]
    public void AFailingSubscriberDoesNotKeepAThingHalfInside()
    {
        location.stage.Expect("clumsy");
        var socket = Location.Socket("slot", Middle);
        var thing = Location.Thing("toy", Middle);
        socket.OnRemovedObject += (_, _) => throw new InvalidOperationException("clumsy");
        Assert.True(socket.Receive(thing));
        Assert.True(socket.Remove(thing));
        // The throwing handler must leave neither side of the link behind: not the count in the
        // socket, nor the parent in the thing.
        Assert.Equal((0, null), (socket.Count, thing.CurrentSocketParent));
    }

    [Fact]
    public void TwoNeighboursGoByTheTagThatAThingCarries()
    {
        var parent = new SceneObject("machine");
        parent.Transform.Position = Middle.At(0);
        var slot = Location.Socket("slot", Middle, slot =>
        {
            slot.socketTag = new("Other");
            slot.Object.Transform.Put(parent.Transform);
            slot.SortingOrder = 10;
        });
        var mouth = new SceneObject("mouth", parent) { Layer = slot.Object.Layer };
        mouth.Add<BoxCollider>().IsTrigger = true;
        mouth.Add<WFHovering>().hoverTag = new("Mouth");
        var food = Location.Thing("food", Middle + new Vector2(3, 0), thing => thing.hoverTags = [new() { hoverTag = new("Mouth") }]);
        var heard = new List<string>();
        food.OnOverHoverEnter += (_, hover) => heard.Add($"enter {hover.Name}");
        food.OnOverHoverExit += (_, hover) => heard.Add($"exit {hover.Name}");
        location.stage.Wait(1);
        location.finger.Drag(food, Middle);
        // The drag ends over the mouth, so the exit comes from letting go. The exact list also
        // shows that the slot at the same spot, with its other tag, raised nothing.
        Assert.Equal(["enter mouth", "exit mouth"], heard);
    }
}
