/*
 * Drags things with a simulated finger and lets go of them over baskets, buckets, a bed, a
 * trampoline and other receivers, then checks where they ended up by parent, socket contents or
 * position. Carry is the usual drag and waits until the thing has settled; tests that need an
 * interruption or another grip drive the finger themselves. Opening the same room again stands for
 * the next day, so things are mostly looked up by name again afterwards.
 */
using Wrenfold.Custom.Home;

namespace Wrenfold.Tests;

/// <summary>Baskets, gadgets and garden toys of the home under a finger, from one day to the next.</summary>
public sealed class HomeThingsTests : AtHome
{
    /// <summary>
    /// Searched anew at each use, so it is also right after the room has been reopened.
    /// </summary>
    static Collider Rim => Scenes.All<WFCHomeBasket>()[0].colliderr!;

    void Carry(WFDraggableObject thing, Vector2 to)
    {
        // The finger holds the middle of the thing, but "to" is meant for its own position, so the
        // difference is added. A thing at (2, 1) with its middle at (2, 1.4), carried to (5, 3),
        // needs the finger at (5, 3.4). The last rest lets it fall and settle.
        finger.Down(MiddleOf(thing)).Rest(0.3f).Move(to + MiddleOf(thing) - thing.WorldPosition).Rest(0.3f).Up().Rest(1.5f);
    }

    [Fact]
    public void WhatComesHomeIsCarriedInThroughTheFrontDoorAndNotWhenItPasses()
    {
        Open("FrontYard");
        foreach (var name in (string[])["sparkler", "big-brother"])
        {
            // The first guest leaves the test in the hall, so the second one has to start outside
            // again.
            Go("FrontYard");
            var (guest, door) = (Thing(name), Scenes.All<WFRoomNavigator>().Find(static one => one.Name == "front-door" && one.goToRoom?.RoomName == "Hall")!);
            // Sweeps across the whole door without stopping, which must not change the room; only
            // the rest in front of it does.
            finger.Down(MiddleOf(guest)).Rest(0.3f).Move(door.WorldPosition + new Vector2(-1.5f, 1.5f)).Move(door.WorldPosition + new Vector2(1.5f, 1.5f), 2.5f);
            Assert.Equal("FrontYard", Cameras.currentRoom!.RoomName);
            finger.Move(door.WorldPosition + new Vector2(0, 1.5f)).Rest(1.5f);
            Assert.Equal("Hall", Cameras.currentRoom!.RoomName);
            // The guest is still on the finger after the change of room and is put down inside the
            // view.
            finger.Move(WFCameraBounds.Instance!.WorldPosition + new Vector2(0, -2)).Rest(0.3f).Up().Rest(1.5f);
            Assert.Equal("Hall", guest.Object.FirstAbove<WFRoom>()?.RoomTag.RoomName);
        }
    }

    [Fact]
    public void TheToyBasketSwallowsWhatIsDroppedOverItOrOntoItsRim()
    {
        Open("ChildrenRoom", 0.85f);
        var opening = Place("toy-basket", "opening");
        var (car, ball) = (Thing("toy-car"), Thing("volleyball"));
        Carry(car, opening.WorldPosition + new Vector2(0.1f, 0.5f));
        // The ball is let fall by code from higher up and to the side, to meet the rim where the
        // car went in from above.
        ball.WorldPosition = opening.WorldPosition + new Vector2(-0.2f, 1.2f);
        ball.BeginDrop();
        stage.Wait(2);
        foreach (var toy in new[] { car, ball })
            Assert.Equal((toy.Name, 0, "things", "toy-basket"), (toy.Name, opening.Count, toy.Object.Parent?.Name, toy.Object.Parent?.Parent?.Name));
        Assert.True(Rim.Works);

        // It is closed in the middle of a gulp.
        finger.Down(MiddleOf(car)).Rest(0.3f).Move(opening.WorldPosition + new Vector2(0, 1)).Rest(0.3f).Up().Rest(0.05f);
        Open("ChildrenRoom", 0.85f);
        stage.Wait(1);
        Assert.True(Rim.Works);
        Assert.Equal("things", Thing("toy-car").Object.Parent?.Name);
    }

    [Fact]
    public void LaundryLiesInAPileOfWhichOnlyTheTopCanBeTaken()
    {
        static WFSocket Basket() => Place("laundry-basket", "laundry");
        // Lists the laundry from bottom to top with whether each piece can be grabbed; only the
        // last one should say true.
        static (string, bool)[] Pile() => [.. Basket().DraggablesList.OrderBy(static one => one.WorldPositionY).Select(static one => (one.Name, one.Physics.DraggableCollider!.Works))];

        Open("Bathroom", 0.95f);
        Assert.Equal([("jumper", false), ("pyjamas", true)], Pile());
        Carry(Thing("pyjamas"), Basket().WorldPosition + new Vector2(-2, -1.2f));
        Assert.Equal([("jumper", true)], Pile());
        Carry(Thing("pyjamas"), Basket().WorldPosition + new Vector2(0, 0.7f));
        // The hair rollers are offered too, but do not appear in the next day's pile: the basket
        // does not keep them.
        Carry(Thing("hair_rollers"), Basket().WorldPosition + new Vector2(0, 0.7f));

        Open("Bathroom", 0.95f);
        Assert.Equal([("jumper", false), ("pyjamas", true)], Pile());
        // The jumper lay under the pyjamas with its collider off, and emptying the basket has to
        // turn it on again.
        Basket().DiscardAll();
        Assert.True(Thing("jumper").Physics.DraggableCollider!.Works);
    }

    [Fact]
    public void SmallThingsRideInABucketAndASpongeIsRinsedThere()
    {
        Open("Workshop", 0.2f);
        // Gives "slot:thing" pairs, which shows that the sponge gets a slot of its own and does
        // not mix with the small things.
        string Contents() => string.Join(" ", Thing("bucket").Object.AllBelow<WFSocket>().SelectMany(static slot => slot.DraggablesList.Select(thing => $"{slot.Name}:{thing.Name}")));
        Vector2 Mouth() => Thing("bucket").WorldPosition + new Vector2(0, 0.75f);
        Carry(Thing("battery"), Mouth());
        Assert.Equal("things:battery", Contents());
        Carry(Thing("sponge"), Mouth());
        Assert.Equal("inside:sponge things:battery", Contents());
        var front = Thing("bucket").WorldPosition + new Vector2(0, 0.2f);
        // Gripped low at the front, so the finger takes the bucket and not its contents, which
        // must ride along.
        finger.Down(front).Rest(0.3f).Move(front + new Vector2(1.5f, 0)).Rest(0.3f).Up().Rest(1.5f);
        Assert.Equal(front.X + 1.5f, Thing("bucket").WorldPositionX, 0.3f);
        Open("Workshop", 0.2f);
        Assert.Equal("inside:sponge things:battery", Contents());
        foreach (var name in (string[])["sponge", "battery"]) Carry(Thing(name), Mouth() + new Vector2(2, 0));
        Assert.Equal("", Contents());
    }

    [Fact]
    public void AMopStandsInABucket()
    {
        Open("Bathroom", 0.5f);
        var (mop, bucket) = (Thing("mop"), Thing("bucket"));
        var grip = mop.Physics.SeenBounds.Centre.Flat();
        // Places the mop's lower end 0.7 above the bucket. With the grip at 1.5, the lower end at
        // 0.2 and the bucket at 0.3, the finger goes to 0.3 + 0.7 + 1.3 = 2.3.
        finger.Down(grip).Rest(0.3f).Move(new Vector2(bucket.WorldPositionX, bucket.WorldPositionY + 0.7f + grip.Y - mop.Physics.SeenBounds.Bottom), 0.8f).Rest(0.3f).Up().Rest(1.5f);
        Assert.Equal("bucket/inside", $"{mop.CurrentSocketParent?.Object.Parent!.Name}/{mop.CurrentSocketParent?.Name}");
    }

    [Fact]
    public void WhatLiesOnTheBreakfastTrayComesAlongToTheBed()
    {
        Open("Bedroom", 0.05f);
        var (tray, frame) = (Thing("bed-tray"), Thing("photo-frame-heart"));
        Carry(frame, tray.WorldPosition + new Vector2(0.5f, 0.5f));
        // The tray is held near its own position, away from the frame to the right. The path then
        // has to show the frame within the tray and the tray within the bed.
        finger.Down(tray.WorldPosition + new Vector2(0, 0.15f)).Rest(0.3f).Move(At("wide-bed") + new Vector2(0.8f, 1.3f), 0.8f).Rest(0.3f).Up().Rest(1.5f);
        Assert.Contains("/wide-bed/things/bed-tray/things/", frame.Object.Path);
    }

    [Fact]
    public void ThreeJumpOnTheTrampolineAndTheFourthFliesOff()
    {
        // A toy that merely lies on top has no vertical speed and does not count.
        static bool Jumps(WFDraggableObject toy) => toy.Object.Parent?.Name == "top" && toy.Physics.Velocity.Y != 0;

        Open("Garden", 0.66f);
        var top = Scenes.All<WFCHomeJump>()[0].placement!.WorldPosition;
        WFDraggableObject[] toys = [Thing("sand-bucket"), Thing("sand-shovel"), Thing("sand-star"), Thing("sand-fish")];
        // The order matters: the first three take the places, and the fourth must find none and
        // land on the line near the ground.
        foreach (var toy in toys) Carry(toy, top + new Vector2(0.1f, 0.8f));
        stage.Wait(3);
        Assert.Equal([true, true, true, false], toys.Select(Jumps));
        Assert.Equal("line", toys[3].Object.Parent!.Name);
        Assert.InRange(toys[3].WorldPositionY, 0, 2);

        Open("Garden", 0.66f);
        stage.Wait(2);
        Assert.True(Jumps(Thing("sand-bucket")));
        // Whoever catches it has made room for another one.
        Carry(Thing("sand-bucket"), top + new Vector2(-2.5f, -1.6f));
        Assert.False(Jumps(Thing("sand-bucket")));
        Carry(Thing("sand-fish"), top + new Vector2(0.1f, 0.8f));
        stage.Wait(2);
        Assert.True(Jumps(Thing("sand-fish")));
    }

    [Fact]
    public void ACanTurnsItsSpoutAwayFromTheButtForAsLongAsItIsThere()
    {
        // Both the point the water comes from and the picture must be turned, so turning just one
        // of them reads as false.
        static bool LooksLeft() => Thing("watering-can") is var can && can.Object.First<WFEWateringCan>()!.wateringPoint.X < 0 && can.Sprites!.Transform.Children[0].LocalScale.X < 0;

        Open("Garden", 0.2f);
        var place = Place("water-butt", "place").WorldPosition;
        Assert.False(LooksLeft());
        Carry(Thing("watering-can"), place + new Vector2(0, 1.4f));
        Assert.True(LooksLeft());
        Open("Garden", 0.2f);
        Assert.True(LooksLeft());
        Carry(Thing("watering-can"), place + new Vector2(3, -0.8f));
        Assert.False(LooksLeft());
    }

    [Fact]
    public void NobodyGoesIntoTheCompostWithTheStoolThatTheySitOn()
    {
        Open("Garden", 0.8f);
        var heap = The<WFSocket>("compost/heap");
        // Brings the heap into view first, as the finger can only work on what the camera shows.
        Go("Garden", Cameras.currentRoom!.ShareOf(heap.WorldPositionX));
        var stool = Resources.Get<Template>("footstool")!.Copy(new Vector3(heap.WorldPositionX - 3, 0.9f, 0)).First<WFDraggableObject>()!;
        var cat = Resources.Get<Template>("pets/cat")!.Copy(new Vector3(heap.WorldPositionX - 5, 0.9f, 0)).First<WFDraggableObject>()!;
        stage.Wait(1);
        // The cat is seated by a direct call, and the stool is then offered to the heap with her
        // on it; a count of 0 means it was refused.
        Assert.True(stool.Object.FirstBelow<WFSocket>()!.Receive(cat));
        Carry(stool, heap.WorldPosition);
        Assert.Equal(0, heap.Count);
    }

    /// <summary>Nothing stays on them. Whatever is over them in the evening still belongs to the room.</summary>
    [Fact]
    public void AToyThatIsHeldOverTheBalloonsWhenTheGameIsClosedIsThereTheNextDay()
    {
        Open("ChildrenRoom", 1);
        var toy = Thing("toy-airplane");
        // The shift the toy needs is added to the finger's present place, and it is worked out
        // after the rest, when the toy has already been picked up. The finger is not lifted, so
        // the game closes with the toy in the air.
        finger.Down(MiddleOf(toy)).Rest(0.7f).Move(finger.Place + At("balloon-sky/bob") + new Vector2(0, 0.7f) - toy.WorldPosition).Rest(0.2f);
        Assert.True(toy.IsMoving);
        Open("ChildrenRoom", 1);
        Assert.Contains(Scenes.All<WFDraggableObject>(), static one => one.Name == "toy-airplane");
    }
}
