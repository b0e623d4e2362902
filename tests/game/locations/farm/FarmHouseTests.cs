/*
 * Tries out the farm's yard, kitchen and bathroom by finger: chopping and burning logs, baking,
 * drawers and doors, the tub and the toilet. A test opens a room, carries or taps things and reads
 * sockets, colliders and drawing order to see what came of it. Open in the middle of a test closes
 * the game and starts it again, and what was going on must then be found finished or kept. Go only
 * changes the room, and people from the room left behind can wait in the tray, from which BringIn
 * takes them. Block and SplitLogs serve the chopping tests.
 */
using Wrenfold.Custom;
using Wrenfold.Custom.FarmHouse;

namespace Wrenfold.Tests;

/// <summary>From the tree to the fire, and what else stands about in yard, kitchen and bathroom.</summary>
public sealed class FarmHouseTests() : InPlace("farm")
{
    static WFSocket Block => The<WFSocket>("block/top");

    /// <summary>
    /// The basket's logs have the same name, so those lying in its pile are left out and only
    /// freshly split ones count.
    /// </summary>
    static int SplitLogs => Scenes.All<WFDraggableObject>().Count(static thing => thing.Name.StartsWith("Log_split") && thing.CurrentSocketParent?.Name != "pile");

    [Fact]
    public void WaterRunsIntoTheBasinBesideBothOfItsKnobs()
    {
        Open("FarmBath", 0);
        var water = At("counter-honey/sink/spout").X;
        foreach (var knob in (string[])["hot", "cold"])
        {
            var seen = The<SpriteDisplay>("counter-honey/sink/" + knob).Bounds;
            // The water is taken as a strip 0.05 wide to each side of the spout. A knob fails only
            // if it reaches into the strip from both sides, which means that it covers part of it.
            Assert.False(seen.Left < water + 0.05f && seen.Right > water - 0.05f, knob);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AnAxeSplitsALogIntoThree(bool closesInTheMiddle)
    {
        Open("FarmYard", 0.1f);
        var axe = The<WFDraggableObject>("Axe_");
        Assert.Equal(Block, axe.CurrentSocketParent);
        // The axe starts in the block, so it is first laid aside to leave the block empty.
        Carry(axe, At("block") + new Vector2(1.5f, -1));
        // Nothing to chop: nothing happens.
        Carry(axe, At("block/axe-place"));
        Assert.NotEqual("axe-place", axe.CurrentSocketParent?.Name);
        // The axe may have gone back into the block after the vain blow, and it would then be in
        // the log's way.
        if (Block.Count > 0) Carry(axe, At("block") + new Vector2(1.5f, -1));

        var log = The<WFDraggableObject>("Log_big");
        Carry(log, At("block/top") + new Vector2(0, 0.2f));
        Assert.Equal(Block, log.CurrentSocketParent);
        Carry(axe, At("block/axe-place"), wait: 0.5f);
        Assert.Equal("axe-place", axe.CurrentSocketParent?.Name);
        // While it is being chopped the log cannot be taken away, because its collider is off. The
        // last check of the test makes sure that this does not outlast the next opening.
        Assert.False(log.Physics.DraggableCollider!.Works);
        // Closing half a second into the chopping must give the same as waiting for its end: an
        // empty block and three pieces.
        if (closesInTheMiddle) Open("FarmYard", 0.1f);
        else stage.Wait(2);
        Assert.Equal((0, 3), (Block.Count, SplitLogs));
        Open("FarmYard", 0.1f);
        Assert.True(The<WFDraggableObject>("Log_big").Physics.DraggableCollider!.Works);
    }

    [Fact]
    public void AnAxeInTheBlockMakesRoomForALogAndThenSplitsIt()
    {
        Open("FarmYard", 0.1f);
        var (axe, log) = (The<WFDraggableObject>("Axe_"), The<WFDraggableObject>("Log_big"));
        Carry(log, At("block/top") + new Vector2(0, 0.2f), wait: 1);
        // The log has taken the block and the axe was put out of it, without anybody moving the
        // axe first.
        Assert.Equal((Block, null), (log.CurrentSocketParent, axe.CurrentSocketParent));
        Carry(axe, At("block/axe-place"), wait: 3);
        Assert.Equal((0, 3), (Block.Count, SplitLogs));
    }

    [Fact]
    public void EachPieceOfTwoSplitLogsIsSeen()
    {
        Open("FarmYard", 0.1f);
        var axe = The<WFDraggableObject>("Axe_");
        foreach (var log in Scenes.All<WFDraggableObject>().Where(static thing => thing.Name.StartsWith("Log_big")).ToArray())
        {
            // The axe still stands at the block from the round before, or from the start, and has
            // to go before the next log is laid there.
            Carry(axe, At("block") + new Vector2(2, -1.5f));
            Carry(log, At("block/top") + new Vector2(0, 0.2f));
            Carry(axe, At("block/axe-place"), wait: 4);
        }
        var pieces = Scenes.All<WFDraggableObject>().Where(static thing => thing.Name.StartsWith("Log_split") && thing.CurrentSocketParent == null && thing.Object.IsShown).ToArray();
        // Two logs of three pieces each. The basket's logs do not count, since they sit in a
        // socket.
        Assert.Equal(6, pieces.Length);
        Assert.All(pieces, one => Assert.DoesNotContain(pieces, other => other != one && other.Physics.SeenBounds.Overlaps2D(one.Physics.SeenBounds)));
    }

    [Fact]
    public void SoapWashesADogInTheTinTubAndFloatsThere()
    {
        Open("FarmBath");
        var tub = At("tintub");
        var dog = Resources.Get<Template>("pets/dog")!.Copy((tub + new Vector2(-2.5f, -0.7f)).At(0)).First<WFEPetController>()!;
        stage.Wait(0.5f);
        // Makes the dog dirty directly, as a fresh copy cannot be relied on to be so. The patterns
        // becoming null is then the sign that the washing is done.
        dog.SetDirtPatterns();
        Carry(dog, tub + new Vector2(-0.8f, 1.3f));
        Assert.NotNull(dog.DraggableObject.CurrentSocketParent);
        var soap = Thing("soap");
        var belly = MiddleOf(dog);
        finger.Down(MiddleOf(soap)).Rest(0.3f).Move(belly);
        // Rubs to and fro fifteen times, three seconds in all, since the soap has to move over the
        // dog and not just touch it.
        for (var rubs = 0; rubs < 15; rubs++) finger.Move(belly + new Vector2(0.15f, 0), 0.1f).Move(belly, 0.1f);
        Assert.Null(dog.dirtPatterns);
        finger.Move(tub + new Vector2(0, 1.5f)).Up().Rest(1.5f);
        // Let go above the water, the soap must lie in the tub's surface socket, and its picture
        // must have its full red, so no tint is left on it.
        Assert.Equal(("surface", 1), (soap.CurrentSocketParent?.Name, soap.Sprites!.MainSprite!.Color.R));
    }

    [Fact]
    public void TheBasketShowsWhatIsInIt()
    {
        Open("FarmYard", 0.1f);
        var bucket = The<WFCLogBucket>("log-bucket");
        // The index follows the number of logs in the basket: two at first, one after a log is
        // taken out, and still one after reopening.
        Assert.Equal(2, bucket.index);
        var log = bucket.socket!.FirstChild!;
        Carry(log, At("log-bucket") + new Vector2(1.6f, -1));
        Assert.Equal(1, bucket.index);
        // The log taken out must show its own picture, which is off while it lies in the basket.
        Assert.Single(Scenes.All<WFDraggableObject>(), one => one.Name.StartsWith("Log_split") && one.CurrentSocketParent == null && one.Sprites!.Active);
        Open("FarmYard", 0.1f);
        Assert.Equal(1, The<WFCLogBucket>("log-bucket").index);
    }

    [Fact]
    public void ALogInTheWheelbarrowLiesInSight()
    {
        Open("FarmYard", 0.1f);
        var log = The<WFCLogBucket>("log-bucket").socket!.FirstChild!;
        Carry(log, At("wheelbarrow") + new Vector2(0, 0.4f));
        Assert.Equal("tub", log.CurrentSocketParent?.Name);
        // At least the upper half of the log must stand out above the barrow's picture.
        Assert.True(MiddleOf(log).Y > The<SpriteDisplay>("wheelbarrow/look/picture").Bounds.Top);
    }

    [Fact]
    public void ABurntLogComesBackIntoTheBasketAndNotBeforeIt()
    {
        Open("FarmYard", 0.1f);
        var bucket = The<WFCLogBucket>("log-bucket");
        var log = bucket.socket!.FirstChild!;
        log.DestroyMe();
        // The log needs time to come back. Then the basket counts two again and the log's own
        // picture is off, so it is not drawn a second time before the basket.
        stage.Wait(40);
        Assert.Equal((2, bucket.socket, false), (bucket.index, log.CurrentSocketParent, log.Sprites!.Active));
    }

    [Fact]
    public void LogsKeepTheFireForTwoMinutesAndATapPutsItOut()
    {
        Open("FarmKitchen", 0);
        var fire = The<WFCFirePlace>("hearth");
        finger.Tap(At("hearth") + new Vector2(0, 1)).Rest(0.3f);
        // The fire burns when the kitchen opens, so the first tap puts it out. What burns later
        // was lit by the log.
        Assert.False(fire.fireIsOn);
        var pile = The<WFSocket>("FarmKitchen/things/log-bucket/pile");
        Carry(pile.FirstChild!, At("hearth") + new Vector2(0, 0.6f));
        Assert.Equal((true, false), (fire.fireIsOn, fire.bigLook!.Active));
        stage.Wait(100);
        // FirstChild is asked again, as the first log has left the pile. The second one makes the
        // fire large.
        Carry(pile.FirstChild!, At("hearth") + new Vector2(0, 0.6f));
        Assert.Equal((true, true), (fire.fireIsOn, fire.bigLook!.Active));
        // 100 and 20 seconds make two minutes since the first log. Both looks are out by then, so
        // the second log makes the fire larger but does not make it last longer.
        stage.Wait(20);
        Assert.Equal((false, false), (fire.fireIsOn, fire.bigLook!.Active));
    }

    [Fact]
    public void ALogFromHomeLiesInTheBasketAndBurnsToo()
    {
        Open("FarmKitchen", 0);
        // Puts the fire out first, or the last check would hold without the log having burnt.
        finger.Tap(At("hearth") + new Vector2(0, 1)).Rest(0.3f);
        var log = Resources.Get<Template>("home/things/log")!.Copy(The<Transform>("FarmKitchen/things").Object).First<WFDraggableObject>()!;
        // Placed beside the hearth so that the finger has to carry it into the basket, which must
        // accept it though it comes from another place.
        log.WorldPosition = At("hearth") + new Vector2(3, 0);
        Carry(log, At("FarmKitchen/things/log-bucket/pile"));
        Assert.Equal("pile", log.CurrentSocketParent?.Name);
        Carry(log, At("hearth") + new Vector2(0, 0.6f));
        Assert.True(The<WFCFirePlace>("hearth").fireIsOn);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void BiscuitsBakeInFiveSeconds(bool closesInTheMiddle)
    {
        Open("FarmKitchen", 0);
        var button = At("bakeoven/button");
        finger.Tap(button).Rest(1);
        Assert.True(The<WFCFarmHouseOvenButton>("button").isOn);
        // Neither button nor door answers meanwhile.
        finger.Tap(button).Rest(0.3f).Tap(At("bakeoven/door") + new Vector2(0, 0.4f)).Rest(0.5f);
        Assert.True(The<WFCFarmHouseOvenButton>("button").isOn);
        // About 1.8 seconds have passed since the button was pressed, so four more go beyond the
        // five of baking. Closing the game instead must count as having finished.
        if (closesInTheMiddle) Open("FarmKitchen", 0);
        else stage.Wait(4);
        Assert.False(The<WFCFarmHouseOvenButton>("button").isOn);

        finger.Tap(At("bakeoven/door") + new Vector2(0, 0.4f)).Rest(0.5f);
        // Opening the door clears the mark that something has been cooked, so the same baking is
        // not reported twice.
        Assert.False(The<WFCFarmHouseOvenButton>("button").hasCooked);
        var mold = The<WFSocket>("bakeoven/oven").FirstChild!;
        Carry(mold, At("bakeoven") + new Vector2(2.2f, -1));
        // Counted before the mold is emptied, because other cookies may already exist. One tap
        // must add exactly three and hide the baked ones in the mold.
        var before = Scenes.All<WFDraggableObject>().Count(static thing => thing.Name.StartsWith("cookie") && thing != null);
        finger.Tap(MiddleOf(mold)).Rest(1.5f);
        Assert.Equal(before + 3, Scenes.All<WFDraggableObject>().Count(static thing => thing.Name.StartsWith("cookie")));
        Assert.False(mold.Object.First<BiscuitMold>()!.baked!.Active);
        // All three lie beside it, in full sight.
        Assert.DoesNotContain(Scenes.All<WFDraggableObject>(), thing => thing != mold && thing.Name.StartsWith("cookie") && thing.Object.IsShown && thing.Physics.SeenBounds.Overlaps2D(mold.Physics.SeenBounds));
    }

    [Fact]
    public void SmallThingsOfTheKitchenAnswer()
    {
        Open("FarmKitchen", 0.95f);
        var lights = The<WFCFarmHouseLightSwitch>("lights");
        // The switch turns off the lamp with it, while a tap on the lamp itself lights it again
        // without the switch.
        finger.Tap(At("lights/switch") + new Vector2(0, 0.3f)).Rest(0.2f);
        Assert.Equal((false, false), (lights.isOn, lights.lights[0].Active));
        finger.Tap(At("lights/lamp") + new Vector2(0, 0.4f)).Rest(0.2f);
        Assert.True(lights.lights[0].Active);

        // A magnet stops at the edge of its board, and slides along it.
        finger.Down(At("magnetboard/hen")).Rest(0.1f).Move(At("magnetboard") + new Vector2(4, 0.8f)).Rest(0.1f).Up().Rest(0.1f);
        Assert.Equal(At("magnetboard/highest").X, At("magnetboard/hen").X, 0.01f);
        // The one pushed last lies over the others.
        finger.Down(At("magnetboard/ladybird")).Rest(0.1f).Move(At("magnetboard/hen")).Rest(0.1f).Up().Rest(0.1f);
        Assert.True(The<SortGroup>("magnetboard/ladybird").SortingOrder > The<SortGroup>("magnetboard/hen").SortingOrder);

        Go("FarmKitchen", 0.7f);
        var place = The<WFSocket>("drawer/place");
        // What lies in a shut drawer cannot be grasped: its collider works only while the drawer
        // is open, and that must also be so after reopening.
        Assert.False(place.FirstChild!.Physics.DraggableCollider!.Works);
        finger.Tap(At("commode/drawer")).Rest(1);
        Assert.True(place.FirstChild!.Physics.DraggableCollider!.Works);
        Open("FarmKitchen", 0.7f);
        Assert.True(The<WFSocket>("drawer/place").FirstChild!.Physics.DraggableCollider!.Works);
    }

    [Fact]
    public void WhatLooksOutOverADrawerIsTakenByWhatIsSeenOfIt()
    {
        Open("FarmKitchen", 0.4f);
        var (honey, drawer) = (The<WFDraggableObject>("honey"), At("counter-teal/drawers-2/lower"));
        finger.Tap(drawer).Rest(1);
        Carry(honey, drawer + new Vector2(0, 0.1f));
        // The path names the objects above it, so "lower" in it means that the honey hangs in that
        // drawer.
        Assert.Contains("lower", honey.Object.Path);

        // Grasps a point just above the drawer's front, where only the honey is seen. It has to
        // come out by that, and the drawer must not take the touch for itself.
        finger.Down(drawer + new Vector2(0, 0.2f)).Rest(0.3f).Move(drawer + new Vector2(0, -1.2f)).Rest(0.2f).Up().Rest(1);
        Assert.DoesNotContain("lower", honey.Object.Path);
        // A second tap in the same place shuts it.
        finger.Tap(drawer).Rest(1);
        Assert.False(The<WFEDoor>("drawers-2/lower").isOpen);
    }

    [Fact]
    public void ADrawerShutsByItsHandleWhateverStandsBehindIt()
    {
        Open("FarmKitchen", 0.6f);
        finger.Tap(At("commode/drawer")).Rest(1);
        var honey = The<WFDraggableObject>("honey");
        Carry(honey, At("drawer/place") + new Vector2(0, 0.1f));
        Assert.Equal("place", honey.CurrentSocketParent?.Name);
        // The honey now stands right behind the handle and must not catch the tap meant for the
        // drawer.
        finger.Tap(At("commode/drawer")).Rest(0.5f);
        Assert.True(The<WFCFarmHouseDrawer>("commode/drawer").isClosed);
    }

    [Fact]
    public void APotOfHoneyHasALickForEverybody()
    {
        Open("FarmKitchen", 0.5f);
        var honey = The<WFDraggableObject>("honey");
        var eater = Person("farm-boy");
        BringIn(eater, new(honey.WorldPositionX - 2, 1));
        // A person may have several hover regions, and the mouth is found by its tag.
        var mouth = eater.Object.AllBelow<WFHovering>().Find(static region => region.hoverTag == @"DefaultHover\CharMouth")!;
        var licks = 0;
        honey.Object.First<WFEFoodItem>()!.OnConsumed += _ => licks++;
        // Moves the finger by the distance from honey to mouth and not to the mouth itself, so the
        // pot arrives there wherever it was grasped. Eight seconds then allow for three to six
        // licks, a range because their timing is not exact.
        finger.Down(MiddleOf(honey)).Rest(0.2f).Move(finger.Place + mouth.WorldPosition - honey.WorldPosition).Rest(8).Up();
        Assert.InRange(licks, 3, 6);
    }

    [Fact]
    public void WhatIsLetGoALittleTooLowBehindAnOpenDoorStandsOnItsBoard()
    {
        Open("FarmKitchen", 0.4f);
        var (honey, board) = (The<WFDraggableObject>("honey"), At("counter-teal/cupboard-3/board"));
        finger.Tap(board + new Vector2(0, 0.4f)).Rest(1);
        // The finger holds the honey by its middle, so the way from its foot to its middle is
        // added to the board's place. Taking off 0.2 leaves the foot that much below the board,
        // and it must still come to stand on it.
        var low = board + MiddleOf(honey) - new Vector2(honey.WorldPositionX, honey.Physics.SupportBottom) - new Vector2(0, 0.2f);
        finger.Down(MiddleOf(honey)).Rest(0.3f).Move(low).Rest(0.3f).Up().Rest(1.5f);
        Assert.Contains("cupboard-3/board", honey.Object.Path);
    }

    [Fact]
    public void WhatIsTooLargeForACounterShowsBeforeItsUpperDrawerAndWithinItsCupboard()
    {
        Open("FarmKitchen", 0.4f);
        var (lower, upper) = (The<SortGroup>("counter-teal/drawers-2/lower"), The<SortGroup>("counter-teal/drawers-2/upper"));
        // While both are shut the upper drawer is drawn before the lower one. Opening the lower
        // one must turn this round, or the upper would cover what stands in it.
        Assert.True(WFUtilities.IsAInFront(upper, lower));
        finger.Tap(At("counter-teal/drawers-2/lower")).Rest(1);
        Assert.True(WFUtilities.IsAInFront(lower, upper));
        // A board's sort group needs a window, which keeps large things from showing outside their
        // cupboard or drawer.
        Assert.NotNull(The<SortGroup>("counter-teal/cupboard-3/board").Window);
        Assert.NotNull(The<SortGroup>("counter-teal/drawers-2/lower/board").Window);
    }

    [Fact]
    public void NobodyInTheTinTubHasAHandFreeAlsoAfterAWalkAndTomorrow()
    {
        Open("FarmBath");
        var tub = At("tintub/seat");
        BringIn(Person("farm-vet"), tub - new Vector2(0.7f, 0));
        BringIn(Person("farm-boy"), tub + new Vector2(0.7f, 0));
        Check(free: false);
        Go("FarmKitchen");
        // In the tray their hands work again, although both still count as sitting in the tub.
        // Going back must therefore take the hands away once more.
        Check(free: true);
        Go("FarmBath");
        Check(free: false);
        Open("FarmBath");
        Check(free: false);
        Go("FarmKitchen");
        var vet = Person("farm-vet");
        BringIn(vet, WFCameraBounds.Instance!.WorldPosition with { Y = 0.8f });
        // Taken out of the tray in another room, the vet gives up her seat. The tub then holds
        // one, and the boy who stayed still has no hand free.
        Assert.Equal((false, true, true), (vet.IsInMenu(), vet.socketData.leftHand!.Works, vet.socketData.rightHand!.Works));
        Go("FarmBath");
        Assert.Equal((1, false), (The<WFSocket>("tintub/seat").Count, Person("farm-boy").socketData.leftHand!.Works));

        static void Check(bool free)
        {
            Assert.Equal(2, The<WFSocket>("tintub/seat").Count);
            foreach (var name in (string[])["farm-vet", "farm-boy"])
            {
                var slots = Person(name).socketData;
                Assert.Equal((free, free), (slots.leftHand!.Works, slots.rightHand!.Works));
            }
        }
    }

    [Fact]
    public void ABrushScrubsOnlyWhereItReachesTheBowl()
    {
        Open("FarmBath", 0);
        Vector2 bowl = At("heartloo/seat") + new Vector2(0, 0.3f), door = At("heartloo/door") + new Vector2(0.9f, 0.5f), lid = At("heartloo/lid") + new Vector2(0, 0.4f);
        // The door is shut at first, so the brush cannot reach the bowl.
        Assert.False(Scrubs());
        finger.Tap(door).Rest(0.5f);
        Assert.True(Scrubs());
        finger.Tap(lid).Rest(0.5f);
        Assert.False(Scrubs());
        // The lid stays down overnight.
        Open("FarmBath", 0);
        Assert.False(Scrubs());
        finger.Tap(lid).Rest(0.5f);
        // The door was not touched since the reopening, so raising the lid is enough only if the
        // door stayed open overnight as well.
        Assert.True(Scrubs());

        bool Scrubs()
        {
            var (brush, toilet) = (The<WFDraggableObject>("toiletbrush"), The<Transform>("heartloo").Object);
            finger.Down(MiddleOf(brush)).Rest(0.3f).Move(bowl, 0.3f).Rest(0.2f);
            // Read while the finger still holds the brush over the bowl. Afterwards the brush is
            // carried away and must have left the toilet, so that each call starts from the same
            // state.
            var isIn = brush.Object.Parent == toilet;
            finger.Move(At("heartloo") + new Vector2(2.6f, -0.8f), 0.3f).Up().Rest(0.5f);
            Assert.NotEqual(toilet, brush.Object.Parent);
            return isIn;
        }
    }

    [Fact]
    public void OnlyWhoeverStandsUpFlushes()
    {
        Open("FarmBath", 0);
        finger.Tap(At("heartloo/door") + new Vector2(0.9f, 0.5f)).Rest(0.5f);
        var vet = Person("farm-vet");
        BringIn(vet, At("heartloo/seat"));
        var body = vet.DraggableObject.Physics.DraggableCollider!.Bounds;
        // A point low on the body, 0.3 above its lower edge, where a tap meets the person and
        // could be mistaken for one on the toilet.
        var knees = new Vector2(body.Centre.X, body.Bottom + 0.3f);
        finger.Tap(knees).Rest(0.3f);
        Assert.Equal(("seat", null), (vet.DraggableObject.CurrentSocketParent?.Name, Heard("flush")));
        // The finger is not lifted before the check, so leaving the seat is what flushes, and not
        // being let go.
        finger.Down(knees).Rest(0.3f).Move(At("heartloo") + new Vector2(3, 0));
        Assert.NotNull(Heard("flush"));
    }

    [Fact]
    public void NobodyIsHeardOnTheToiletFromTheTray()
    {
        Open("FarmBath", 0);
        finger.Tap(At("heartloo/door") + new Vector2(0.9f, 0.5f)).Rest(0.5f);
        var vet = Person("farm-vet");
        BringIn(vet, At("heartloo/seat"));
        Go("FarmKitchen");
        Assert.True(vet.IsInMenu());
        // What began before she went.
        stage.Wait(2);
        for (var wait = 0; wait < 80; wait++)
        {
            stage.Wait(0.1f);
            Assert.Null(Heard("blub"));
        }
    }

    [Fact]
    public void WhoeverSitsBehindTheShutDoorCanBeTakenOutOfTheTray()
    {
        Open("FarmBath", 0);
        var (vet, seat, door) = (Person("farm-vet"), The<WFSocket>("heartloo/seat"), At("heartloo/door") + new Vector2(0.9f, 0.5f));
        finger.Tap(door).Rest(0.5f);
        BringIn(vet, seat.WorldPosition);
        Assert.Same(vet.DraggableObject, seat.FirstChild);
        // The open door is tapped at another spot than the shut one, left of its place and not
        // right of it.
        finger.Tap(At("heartloo/door") - new Vector2(0.3f, 0)).Rest(0.5f);
        Assert.False(vet.DraggableObject.Physics.DraggableCollider!.Works);
        Go("FarmKitchen");
        Go("FarmBath", 0);
        // The vet stays behind the shut door after leaving the room and coming back, so her
        // collider must still be off.
        Assert.False(vet.DraggableObject.Physics.DraggableCollider.Works);
        Go("FarmKitchen");
        BringIn(vet, WFCameraBounds.Instance!.WorldPosition with { Y = 0.8f });
        Assert.False(vet.IsInMenu());
        // Coming out of the tray frees the seat and switches her collider on again. Otherwise she
        // would stand in the kitchen and nobody could take hold of her.
        Assert.Equal(0, seat.Count);
        Assert.True(vet.DraggableObject.Physics.DraggableCollider.Works);
    }
}
