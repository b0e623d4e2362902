/*
 * Checks what sockets take, hold, push out and let go, and how things look and behave inside them.
 * Things reach a socket in three ways here: by a direct Receive, by being its child from the
 * start, or by a finger's drag, which also tests the search for a socket. Time has to pass on the
 * stage before most results are read, because gliding, falling and coming back take several
 * frames. The tests set up their sockets and things through Location's helpers, and the functions
 * passed in adjust them.
 */
using System.Runtime.CompilerServices;

namespace Wrenfold.Tests;

public sealed class SocketTests : IDisposable
{
    readonly Location location = new();

    Vector2 Middle => location.Middle();

    public void Dispose() => location.Dispose();

    /// <summary>
    /// A limit of -1 means no limit, so three of three stay, while 0 takes nothing. When the last
    /// one is discarded a newcomer replaces the one inside, and one remains even without a limit.
    /// </summary>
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
        for (var i = 0; i < 3; i++) socket.Receive(Location.Thing($"toy {i}", Middle + new Vector2(2 + i, 0)));
        Assert.Equal(held, socket.Count);
    }

    /// <summary>
    /// The places lie at -1.1, 0 and 1.1, and a guest takes the nearest. In the last row -0.4 gets
    /// the middle, so -0.2 is refused; 1.3 gets the right, so 0.9 is refused; and -0.8 finds the
    /// left one free. In the first row the fourth guest meets a full seat.
    /// </summary>
    [Theory]
    [InlineData("-1.1 0 1.1 0", "+++-")]
    [InlineData("-1.4 1.3 0.3", "+++")]
    [InlineData("-0.4 -0.2 1.3 0.9 -0.8", "+-+-+")]
    public void ASeatForThreeTakesWhoeverIsDroppedOnAFreePlace(string drops, string taken)
    {
        var seat = Location.Socket("seat", Middle, slot =>
        {
            // The tag is set here and handed to the guests below, so that seat and guest fit each
            // other.
            slot.socketTag = new(@"Default\CharSitArea");
            (slot.maxAcceptedItems, slot.objectsSplits, slot.GoToAnchorX) = (-1, 3, false);
            slot.Object.First<BoxCollider>()!.Size = new(3.3f, 1);
        });
        var answers = "";
        foreach (var drop in drops.Split(' '))
        {
            var place = Middle + new Vector2(float.Parse(drop, System.Globalization.CultureInfo.InvariantCulture), 0);
            var guest = Location.Thing("guest " + drop, place, guest => guest.socketTags = [new(seat.socketTag, Vector2.Zero, 0, false)]);
            answers += seat.Receive(guest) ? '+' : '-';
            // The guests have to be in their places before the next one is dropped, or it would be
            // judged against a seat still in motion.
            seat.SortCharacters();
            location.stage.Wait(1);
        }
        Assert.Equal(taken, answers);
        // Sorted by place, since the guests arrived in another order.
        Assert.Equal([-1.1f, 0, 1.1f], seat.DraggablesList.Select(guest => MathF.Round(guest.WorldPositionX - Middle.X, 2)).Order());
    }

    [Fact]
    public void WhatComesBackPushesNothingOutOfItsOldPlace()
    {
        // Whoever enters this socket pushes out the one before, so a returning thing that went
        // through the normal way in would evict its successor.
        var socket = Location.Socket("slot", Middle, slot =>
        {
            (slot.maxAcceptedItems, slot.DiscardLastItem) = (-1, true);
            slot.Object.Add<WFIdentifier>().ID = 7;
        });
        var first = Location.Thing("first", Middle, thing => thing.Transform.Put(socket.Transform));
        var next = Location.Thing("next", Middle + new Vector2(3, 0));
        // The frames give the socket time to take in the thing that was placed under it from the
        // start.
        location.stage.Frames(2);
        Assert.Same(socket, first.CurrentSocketParent);
        first.DestroyMe();
        socket.Receive(next);
        // 35 seconds outlast the return. The first thing is back by then, but outside, because its
        // place is taken.
        location.stage.Wait(35);
        Assert.Equal((socket, null), (next.CurrentSocketParent, first.CurrentSocketParent));
        socket.Remove(next);
        // Now the socket is empty, and the same way back ends inside it.
        first.DestroyMe();
        location.stage.Wait(35);
        Assert.Same(socket, first.CurrentSocketParent);
    }

    [Theory]
    [InlineData("from its place")]
    [InlineData("from elsewhere")]
    public void WhatComesBackIsAsSmallAsItsPlaceShowsIt(string start)
    {
        var socket = Location.Socket("slot", Middle, static slot => slot.Object.Add<WFIdentifier>().ID = 8);
        var ring = Location.Thing("ring", Middle, thing =>
        {
            thing.Transform.Put(socket.Transform);
            // The module goes by the socket's own tag and halves the picture while the thing is
            // held.
            thing.Object.Add<WFEScaleInSocket>().modules = [new() { socketTag = socket.socketTag, scale = 0.5f }];
        });
        location.stage.Frames(2);
        if (start == "from its place") ring.DestroyMe();
        else
        {
            socket.Remove(ring);
            // Removed first, so that the reset starts outside and the smaller scale has to be
            // applied again on arrival.
            ring.ResetToInitialPosition(true);
        }
        location.stage.Wait(35);
        Assert.Equal((socket, new Vector2(0.5f)), (ring.CurrentSocketParent, ring.Sprites!.Scale));
    }

    /// <summary>Furniture that stands further back is smaller, with all that is in it.</summary>
    [Theory]
    [InlineData("tapped")]
    [InlineData("put back later")]
    public void WhatLivesInSmallFurnitureIsSmallThereAgain(string end)
    {
        var socket = Location.Socket("slot", Middle, static slot => (slot.Object.Add<WFIdentifier>().ID, slot.Scale) = (9, new(0.8f)));
        // Keeping the local values lets the cup take on the socket's 0.8. Its own scale stays 1,
        // so its scale in the world is 0.8.
        var cup = Location.Thing("cup", Middle, thing => thing.Transform.Put(socket.Transform, Keep.Local));
        cup.LocalPosition = Vector2.Zero;
        location.stage.Wait(0.5f);
        // A short tap picks the cup up and lets it go where it was, which must not cost it the
        // smaller size.
        if (end == "tapped") location.finger.Down(cup).Rest(0.1f).Up();
        else
        {
            location.finger.Drag(cup, Middle + new Vector2(4, 0));
            location.stage.Wait(1);
            // Outside it is back at full size, so the 0.8 measured at the end was gained by the
            // return.
            Assert.Equal(1, cup.Transform.WorldScale.X, 0.01f);
            location.finger.Drag(cup, Middle);
        }
        location.stage.Wait(0.5f);
        Assert.Same(socket, cup.CurrentSocketParent);
        Assert.Equal(0.8f, cup.Transform.WorldScale.X, 0.01f);
    }

    [Fact]
    public void WhoeverIsGoneHearsNothingOfASocket()
    {
        var (socket, thing, owner) = (Location.Socket("slot", Middle), Location.Thing("toy", Middle + new Vector2(3, 0)), Location.Thing("owner", Middle - new Vector2(3, 0)));
        var heard = new List<string>();
        Sockets.Hear(owner, socket, (_, _) => heard.Add("came"), (_, _) => heard.Add("left"), before: (_, _) => heard.Add("comes"));
        socket.Receive(thing);
        socket.Remove(thing);
        // The listener passed as "before" is told ahead of the arrival itself.
        Assert.Equal(["comes", "came", "left"], heard);
        // Removed at once, because no frame passes before the next Receive. With its owner gone
        // the list has to stay at three.
        owner.Object.RemoveNow();
        socket.Receive(thing);
        Assert.Equal(3, heard.Count);
    }

    [Fact]
    public void WhatLiesInASocketAtFirstIsHeldBeforeOthersLook()
    {
        // Both animations are on, yet what was there at first neither glides nor rises: after a
        // single frame it is held, at rest and in place.
        var socket = Location.Socket("slot", Middle, slot => slot.MoveAnimation = slot.UpAnimation = true);
        var thing = Location.Thing("toy", Middle);
        WFUtilities.SetParent(thing.Object, socket.Object);
        location.stage.Frames(1);
        Assert.Same(thing, socket.FirstChild);
        Assert.True(thing.Physics.Kinematic);
        Assert.Equal(Middle, thing.WorldPosition);
    }

    /// <summary>One thing that is remembered keeps its whole room in memory.</summary>
    [Fact]
    public void WhatHasArrivedAndIsGoneIsForgotten()
    {
        var mouth = Location.Socket("mouth", Middle, slot => slot.MoveAnimation = true);
        Eat(mouth);
        // The second of three is watched, with another eaten after it. A socket that still knew
        // its latest arrival would pass, one that gathers them would not.
        var second = Eat(mouth);
        Eat(mouth);
        GC.Collect();
        Assert.False(second.IsAlive);
    }

    /// <summary>
    /// Not inlined, so that the strong reference to the apple ends with this call. In the test's
    /// own frame a leftover local could keep the apple alive through the collection.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    WeakReference Eat(WFSocket mouth)
    {
        var apple = Location.Thing("apple", Middle + new Vector2(1, 0));
        Assert.True(mouth.Receive(apple));
        // The apple has to finish its glide before it is removed, as the test is about things that
        // have arrived.
        location.stage.Wait(1);
        apple.Object.Remove();
        location.stage.Frames(2);
        return new(apple);
    }

    [Fact]
    public void WhatHangsHoldsNothingUp()
    {
        var key = Location.Thing("key", location.Middle());
        Location.Socket("hook", location.Middle()).Receive(key);
        // The ball starts right above the hanging key and must fall past it to the floor.
        var ball = Location.Thing("ball", location.Middle() + new Vector2(0, 2));
        ball.BeginDrop();
        location.stage.Wait(2);
        Assert.InRange(ball.Physics.SupportCollider!.Bounds.Bottom, Location.Floor, Location.Floor + 0.1f);
        key.CurrentSocketParent!.Discard(key);
        location.stage.Wait(2);
        // The upper limit is generous because the key may come to rest on the ball, which lies
        // below the hook.
        Assert.InRange(key.Physics.SupportCollider!.Bounds.Bottom, Location.Floor, location.Middle().Y - 0.5f);
    }

    /// <summary>
    /// The slots stand at 0, 0.4 and 0.8. A drop at 0.5 is 0.1 from the second and 0.3 from the
    /// third; one at 0.7 is the other way round.
    /// </summary>
    [Theory]
    [InlineData(0.1f, "first")]
    [InlineData(0.5f, "second")]
    [InlineData(0.7f, "third")]
    public void InARowOfLikeSlotsTheNearestIsMeant(float x, string slot)
    {
        WFSocket[] row = [.. new[] { "first", "second", "third" }.Select((name, i) => Location.Socket(name, Middle + new Vector2(0.4f * i, 0)))];
        var thing = Location.Thing("toy", Middle + new Vector2(4, 0));
        location.stage.Wait(1);
        location.finger.Drag(thing, Middle + new Vector2(x, 0));
        Assert.Equal(slot, thing.CurrentSocketParent?.Name);
    }

    [Fact]
    public void TheTimeOverASlotCountsOnce()
    {
        var slot = Location.Socket("slot", Middle);
        var thing = Location.Thing("toy", Middle + new Vector2(4, 0));
        location.stage.Wait(1);
        location.finger.Down(thing).Rest(0.2f).Move(slot.WorldPosition).Rest(1);
        // The finger rests over the slot for 1 second. If the time were added twice in a frame,
        // this would be near 2. It is read while the finger is still down.
        Assert.InRange(thing.TimeHoverSocket, 1, 1.2f);
        location.finger.Up();
    }

    [Fact]
    public void ASlotWhoseThingIsGoneTakesTheNextOne()
    {
        var slot = Location.Socket("slot", Middle, slot => slot.ignoreWhenFull = true);
        var first = Location.Thing("first", Middle);
        var second = Location.Thing("second", Middle + new Vector2(3, 0));
        location.stage.Wait(1);
        Assert.True(slot.Receive(first));
        first.Object.Remove();
        // Asked before a frame has passed, so a thing marked for removal must already count as
        // gone.
        Assert.True(slot.CanRecieve(second));
        location.stage.Frames(2);
        location.finger.Drag(second, Middle);
        Assert.Same(second, slot.FirstChild);
    }

    [Fact]
    public void ASlotForSeveralClosesWhenItIsFull()
    {
        var slot = Location.Socket("slot", Middle, slot => (slot.ignoreWhenFull, slot.maxAcceptedItems) = (true, 2));
        // The letters give starting places 3, 5 and 7 to the right, clear of the slot and of one
        // another.
        WFDraggableObject[] things = [.. "abc".Select(name => Location.Thing(name.ToString(), Middle + new Vector2(3 + 2 * (name - 'a'), 0)))];
        location.stage.Wait(1);
        foreach (var thing in things) location.finger.Drag(thing, Middle);
        // With two inside the collider is off, so the drop of c finds no slot. Taking b away
        // switches it on again, and the second try with c succeeds.
        Assert.Equal((2, false), (slot.Count, slot.Collider!.Enabled));
        location.finger.Drag(things[1], Middle + new Vector2(-4, 0));
        Assert.Equal((1, true), (slot.Count, slot.Collider.Enabled));
        location.finger.Drag(things[2], Middle);
        Assert.Equal(["a", "c"], slot.DraggablesList.Select(static held => held.Name));
    }

    /// <summary>
    /// The bench itself has no limit; it is the target on it that makes room for a newcomer by
    /// discarding the last one.
    /// </summary>
    [Fact]
    public void ATargetMakesRoomAndLeavesPeopleTheirHats()
    {
        var bench = Location.Socket("bench", Middle, bench =>
        {
            bench.maxAcceptedItems = -1;
            var target = new SceneObject("target", bench.Object).Add<WFTaggedSensitiveTarget>();
            (target.tagName, target.discardLast, target.radius) = (new(Location.Tag), true, 2);
        });
        var sitting = Location.Thing("sitting", Middle);
        // The head hangs on the sitting thing, so its hat is also within the target's reach and
        // must not be mistaken for a guest of the bench.
        var head = Location.Socket("head", Middle + new Vector2(0, 2), head => head.Object.Transform.Put(sitting.Transform));
        var hat = Location.Thing("hat", head.WorldPosition);
        var next = Location.Thing("next", Middle + new Vector2(3, 0));
        // The hat goes on first, so it is already worn when its wearer sits down.
        Assert.True(head.Receive(hat) && bench.Receive(sitting));
        location.stage.Wait(1);
        location.finger.Drag(next, Middle);
        location.stage.Wait(1);
        Assert.Same(next, Assert.Single(bench.DraggablesList));
        Assert.Equal("Floor", sitting.Object.Parent!.Name);
        Assert.Equal("head", hat.Object.Parent!.Name);
    }

    [Fact]
    public void AFailingSubscriberDoesNotKeepAThingHalfInside()
    {
        location.stage.Expect("clumsy");
        var socket = Location.Socket("slot", Middle);
        var thing = Location.Thing("toy", Middle);
        socket.OnRemovedObject += (_, _) => throw new InvalidOperationException("clumsy");
        Assert.True(socket.Receive(thing));
        // The listener throws during the removal, and still the socket has to be empty and the
        // thing without a parent afterwards.
        Assert.True(socket.Remove(thing));
        Assert.Equal((0, null), (socket.Count, thing.CurrentSocketParent));
    }

    [Fact]
    public void TwoNeighboursGoByTheTagThatAThingCarries()
    {
        var parent = new SceneObject("machine");
        parent.Transform.Position = Middle.At(0);
        // The slot shares the mouth's place and has a sorting order of 10, but its tag is not one
        // that the food carries.
        var slot = Location.Socket("slot", Middle, slot =>
        {
            slot.socketTag = new("Other");
            slot.Object.Transform.Put(parent.Transform);
            slot.SortingOrder = 10;
        });
        // Both neighbours are on the same layer, so it is the tag that has to tell them apart.
        var mouth = new SceneObject("mouth", parent) { Layer = slot.Object.Layer };
        mouth.Add<BoxCollider>().IsTrigger = true;
        mouth.Add<WFHovering>().hoverTag = new("Mouth");
        var food = Location.Thing("food", Middle + new Vector2(3, 0), thing => thing.hoverTags = [new() { hoverTag = new("Mouth") }]);
        var heard = new List<string>();
        food.OnOverHoverEnter += (_, hover) => heard.Add($"enter {hover.Name}");
        food.OnOverHoverExit += (_, hover) => heard.Add($"exit {hover.Name}");
        location.stage.Wait(1);
        location.finger.Drag(food, Middle);
        // One enter and one exit, both from the mouth: the slot next to it never shows up in
        // between.
        Assert.Equal(["enter mouth", "exit mouth"], heard);
    }

    [Fact]
    public void AHookForRacketsTakesTheOneThatStaysWhenAnotherIsCarriedOn()
    {
        var hook = Location.Socket("hook", Middle, slot =>
        {
            slot.RemoveIfDraggableIsBigger = true;
            slot.Object.Add<Custom.WFCSchoolRacketsGoBack>().draggableEnters = "racket";
        });
        var rackets = new[] { -3, 3 }.Select(aside => Location.Thing($"racket {aside}", Middle + new Vector2(aside, 0), thing => thing.Object.First<BoxCollider>()!.Size = new(1.5f))).ToList();
        location.stage.Wait(1);
        // A second finger is needed, as both rackets are in the air at the same time.
        var other = location.stage.Finger(1);
        location.finger.Down(rackets[0]).Move(Middle);
        other.Down(rackets[1]).Move(Middle);
        // The first racket has been over the hook, but is carried on and let go 3 to the left. The
        // hook must not stay reserved for it when the second racket is released there.
        location.finger.Move(Middle - new Vector2(3, 0)).Up();
        other.Up();
        Assert.Same(rackets[1], hook.FirstChild);
    }
}
