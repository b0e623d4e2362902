/*
 * Moves a socket's content along legs with Ride, a bare transform with Shuttle and whole objects
 * between rooms with RoomHop, and checks where everything ends when the way is cut short. The
 * constructor sets a seat at the top of a slope, with the rider and the owner to its left. The
 * tests advance stage time by hand and compare positions with top, bend and foot.
 */
namespace Wrenfold.Tests;

/// <summary>What drives, slides and goes into other rooms.</summary>
public sealed class RideTests : IDisposable
{
    readonly Location location = new();
    readonly WFSocket seat;
    readonly WFDraggableObject rider;
    readonly WFClickableObject owner;
    readonly Vector2 top, bend, foot;

    public RideTests()
    {
        top = location.Middle();
        (bend, foot) = (top + new Vector2(2, -0.5f), top + new Vector2(4, -1));
        seat = Location.Socket("seat", top);
        rider = Location.Thing("rider", top - new Vector2(4, 0));
        owner = Location.Clickable<WFClickableObject>("owner", top - new Vector2(8, 0));
        location.stage.Wait(1);
    }

    public void Dispose() => location.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoeverIsTakenOffOnTheWayIsCarriedNoFurtherAndTheNextRidesToTheEnd(bool movesSeat)
    {
        var arrivals = 0;
        var slide = new Ride(owner, seat, movesSeat);
        seat.OnReceivedObject += (_, thing) => slide.Start(thing, on =>
        {
            arrivals++;
            seat.Discard(on);
        }, new(bend, 0.8f), new(foot, 0.8f));
        seat.Receive(rider);
        location.stage.Wait(0.4f);
        // After 0.4 s of the first 0.8 s leg the rider is still short of the bend, so the drag
        // takes it off in the middle of the way.
        Assert.InRange(rider.WorldPositionX, top.X + 0.5f, bend.X);
        location.finger.Drag(rider, top - new Vector2(5, 0));
        location.stage.Wait(1.5f);
        Assert.InRange(rider.WorldPositionX, top.X - 5.5f, top.X - 4.5f);
        // No arrival is reported for a rider taken off, and the seat is back at the top even when
        // it travelled along.
        Assert.Equal((0, false, top), (arrivals, slide.IsRunning, seat.WorldPosition));

        seat.Receive(rider);
        location.stage.Wait(2.5f);
        Assert.Equal((1, top), (arrivals, seat.WorldPosition));
        Assert.Equal(foot.X, rider.WorldPositionX, 0.01f);
    }

    [Fact]
    public void WhoeverIsTappedAtTheEndStaysThereAndRidesAgainFromTheTop()
    {
        var slide = new Ride(owner, seat);
        seat.OnReceivedObject += (_, thing) => slide.Start(thing, null, new(bend, 0.5f), new(foot, 0.5f));
        // The second round drags the rider from the foot to the top while it still belongs to the
        // seat, and that must count as being received anew.
        for (var round = 0; round < 2; round++)
        {
            location.finger.Drag(rider, top).Rest(0.2f);
            Assert.True(slide.IsRunning);
            location.stage.Wait(1.2f);
            location.finger.Tap(rider).Rest(0.2f);
            Assert.Equal((false, seat, foot), (slide.IsRunning, rider.CurrentSocketParent, rider.WorldPosition));
        }
    }

    [Fact]
    public void ASaveFindsTheRiderAtTheEnd()
    {
        var slide = new Ride(owner, seat, isLocked: true);
        seat.Receive(rider);
        slide.Start(rider, null, new(bend, 1), new(foot, 1));
        location.stage.Wait(0.2f);
        Assert.False(rider.Works);
        // Saving 0.2 s into a 2 s ride puts the rider at the foot at once; its lock is gone two
        // frames later.
        location.Save();
        Assert.Equal(foot, rider.WorldPosition);
        location.stage.Frames(2);
        Assert.True(rider.Works);
    }

    [Theory]
    [InlineData("time")]
    [InlineData("save")]
    [InlineData("hidden")]
    public void ADriveEndsAtItsGoalOnceHoweverItEnds(string end)
    {
        var car = new SceneObject("car").Transform;
        var (drives, bumps) = (0, 0);
        var shuttle = new Shuttle(owner, car).Locks(owner);
        shuttle.Put(top);
        void Arrived()
        {
            // From its end it can set off anew.
            if (++drives == 2) shuttle.Go(null, new Leg(top));
        }
        // The leg without a place is a pause of 0.2 s at the bend, so the whole drive takes 1.2 s.
        Assert.True(shuttle.Go(Arrived, new(bend, 0.5f, Ease.InSine) { Then = () => bumps++ }, new(null, 0.2f), new(foot, 0.5f)));
        location.stage.Wait(0.3f);
        Assert.False(owner.Works || shuttle.Go(Arrived, new Leg(top, 1)));
        Assert.InRange(car.Position.X, top.X + 0.1f, bend.X);
        if (end == "save") location.Save();
        else if (end == "hidden") owner.Active = false;
        else location.stage.Wait(1.2f);
        // The car stands at the foot and Arrived has run once in all three cases, but the bend's
        // Then is skipped when a save or a hidden owner cuts the drive off at 0.3 s.
        Assert.Equal((foot, 1, end == "time" ? 1 : 0), (car.Position.Flat(), drives, bumps));
        owner.Active = true;
        location.stage.Frames(2);
        // This arrival raises drives to 2, so Arrived starts another drive from inside the
        // callback and the car ends at the top, not at the bend.
        Assert.True(owner.Works && shuttle.Go(Arrived, new Leg(bend, 0.1f)));
        location.stage.Wait(0.3f);
        Assert.Equal(top, car.Position.Flat());
    }

    [Fact]
    public void WhatGoesToAnotherRoomTakesItsRidersAndTheCameraAlong()
    {
        var there = WFRoom.rooms.Find(static room => room.RoomTag.RoomName == "Second")!;
        there.SaveHierarchy = new("things", there.Object);
        var lift = new SceneObject("lift");
        lift.Transform.Position = top.At(2);
        seat.Transform.Parent = lift.Transform;
        seat.Receive(rider);
        location.stage.Wait(0.5f);
        RoomHop.To(lift, location.Middle("Second"));
        Assert.Equal(("Second", there.SaveHierarchy), (location.cameras.currentRoom!.RoomName, lift.Parent));
        Assert.Equal(location.Middle("Second"), rider.WorldPosition);

        RoomHop.To(rider.Object, top, withCamera: false);
        location.stage.Wait(1);
        // Moved by itself, the rider leaves its seat and drops to the floor, while the camera
        // stays in the second room.
        Assert.Equal((null, "Second"), (rider.CurrentSocketParent, location.cameras.currentRoom!.RoomName));
        Assert.InRange(rider.WorldPositionY, Location.Floor, Location.Floor + 1);
    }
}
