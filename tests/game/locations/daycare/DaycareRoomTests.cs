/*
 * Plays through the nap, learn, bath and train rooms of the daycare and its hamster tank, and
 * checks sleeping, toys, wagons and things that a tap turns on. A test opens a room at a share of
 * its width, acts through the finger or hands a thing straight to a socket, lets time pass, and
 * reads positions, sockets or what is shown. Opening a room again stands for the next day; a loop
 * over two days runs the same checks before and after it. The tests about what a sleeper wore or
 * held share PutToBed, which makes both person and thing and lays the person down.
 */
namespace Wrenfold.Tests;

public sealed class DaycareRoomTests() : InPlace("daycare")
{
    static WFSocket Store => The<WFSocket>("mattress-rack/store");

    [Fact]
    public void MattressesAreFetchedAndPutAway()
    {
        Open("NapRoom", 0.3f);
        // The list runs from the bottom of the rack to the top, so index 0 is the mattress that
        // the others lie on.
        var lowest = Store.DraggablesList[0];
        var second = Store.DraggablesList[1];
        var place = lowest.WorldPosition;
        Carry(lowest, new(225 + 9, 0.9f));
        Assert.Equal(3, Store.Count);
        // Compared with the old place of the lowest one: the second has sunk exactly there, so the
        // pile closes the gap.
        Assert.Equal(place, second.WorldPosition);
        // Whoever stands before the rack has no hand for a mattress.
        Carry(Person("carer"), new(At("mattress-rack").X, 0.9f));
        Carry(lowest, At("mattress-rack") + new Vector2(0, 1.5f));
        Assert.Equal(4, Store.Count);
        // A mattress that is put back goes on top, so the one that was lowest now lies above index
        // 2.
        Assert.True(lowest.WorldPositionY > Store.DraggablesList[2].WorldPositionY);
    }

    [Fact]
    public void AMattressThatIsTappedStaysAsHighAsItLay()
    {
        Open("NapRoom", 0.3f);
        stage.Wait(0.5f);
        var third = Store.DraggablesList[2];
        var height = third.WorldPositionY;
        finger.Tap(MiddleOf(third));
        // The height is checked frame by frame, starting right after the tap, because a mattress
        // that hops up and falls back would look correct at the end.
        for (var frame = 0; frame < 15; frame++)
        {
            Assert.Equal(height, third.WorldPositionY, 0.1f);
            stage.Frames(1);
        }
        Assert.True(third.HaveASocketParent());
    }

    [Fact]
    public void APrintOfAHandNeverKeepsTheColourThatItHas()
    {
        Open("LearnRoom", 0);
        var print = The<SpriteDisplay>("hand-teal");
        var first = print.Color;
        for (var i = 0; i < 25; i++)
        {
            // Each round starts from the same colour again. If the choice were left to chance and
            // could return it, 25 rounds would very probably show it, while a single tap might
            // not.
            print.Color = first;
            finger.Tap(The<WFClickableObject>("hand-teal"));
            Assert.NotEqual(first, print.Color);
        }
    }

    [Fact]
    public void EachHoleTakesItsOwnShape()
    {
        Open("LearnRoom", 0.3f);
        var hole = Place("shape-sorter", "for-circle");
        // The wrong shape comes first, while the hole is still empty, so that it cannot be refused
        // just because the hole is taken.
        Carry(Thing("shape-triangle"), hole.WorldPosition);
        Assert.Empty(hole.DraggablesList);
        Carry(Thing("shape-circle"), hole.WorldPosition);
        Assert.Equal("shape-circle", hole.FirstChild?.Name);
        Open("LearnRoom", 0.3f);
        Assert.Equal("shape-circle", Place("shape-sorter", "for-circle").FirstChild?.Name);
    }

    [Fact]
    public void APillowThatIsPutAwayWithItsMattressStaysPlump()
    {
        Open("NapRoom", 0.5f);
        // It finds the head of the mattress from its middle.
        Carry(The<WFDraggableObject>("nap-pillow"), At("mattress-lilac") + new Vector2(0.3f, 0.5f));
        Assert.False(IsPlump());
        Carry(The<WFDraggableObject>("mattress-lilac"), At("mattress-rack") + new Vector2(0, 1.5f));
        // The rack starts with four mattresses, and the lilac one that lay outside makes five.
        Assert.Equal(5, Store.Count);
        Assert.True(IsPlump());
        Open("NapRoom", 0.5f);
        Assert.True(IsPlump());

        // The plump picture is hidden while the pillow lies on a mattress in use, and shown once
        // both are in the rack.
        static bool IsPlump() => The<Transform>("nap-pillow/look/picture/plump").Object.IsShown;
    }

    [Fact]
    public void NobodyPullsAMattressFromUnderASleeper()
    {
        Open("NapRoom", 0.5f);
        var pillow = The<WFDraggableObject>("nap-pillow");
        Carry(pillow, At("mattress-lilac/Sprites/Pillow_socket") + new Vector2(0, 0.1f));
        Assert.Equal("Pillow_socket", pillow.CurrentSocketParent?.Name);
        Go("LearnRoom", 0.7f);
        CarryTo("NapRoom", 0.5f, Person("toddler-in-mint"), At("mattress-lilac/Sprites/MatressInStore_socket (1)"));
        // The second round repeats the checks after a new day. Person and mattress are looked up
        // by name inside the loop, because Open at its end comes between the rounds.
        for (var day = 1; day <= 2; day++)
        {
            Assert.Equal(CharState.Sleeping, Person("toddler-in-mint").charState);
            Assert.True(The<Transform>("mattress-lilac/look/blanket").Object.IsShown);
            var mattress = The<WFDraggableObject>("mattress-lilac");
            var place = mattress.WorldPosition;
            finger.Drag(place + new Vector2(1.3f, 0.15f), place + new Vector2(0, -0.6f)).Rest(1);
            // The places must be exactly equal, so even a small shift of the mattress under the
            // sleeper fails.
            Assert.Equal(place, mattress.WorldPosition);
            Open("NapRoom", 0.5f);
        }
        Carry(Person("toddler-in-mint"), new(225 + 9, 0.6f));
        Assert.False(The<Transform>("mattress-lilac/look/blanket").Object.IsShown);
    }

    [Fact]
    public void WhatASleeperHeldLiesInSight()
    {
        Open("LearnRoom", 0.3f);
        var sleeper = Person("toddler-in-mint");
        WFDraggableObject[] shapes = [Thing("shape-circle"), Thing("shape-star")];
        // Zip pairs the hands with the shapes in order and ends with the shorter list. Receive is
        // asserted, because a shape that was never held would make the rest of the test
        // meaningless.
        foreach (var (hand, shape) in sleeper.socketData.Hands.Zip(shapes)) Assert.True(hand.Receive(shape));
        Go("LearnRoom", 0.7f);
        CarryTo("NapRoom", 0.4f, sleeper, At("mattress-peach/Sprites/MatressInStore_socket (1)"));
        stage.Wait(1);
        Assert.Equal(CharState.Sleeping, sleeper.charState);
        // What is found at the middle of a shape must be the shape itself, so neither the sleeper
        // nor the bedding may cover it.
        Assert.All(shapes, static shape => Assert.Same(shape, Cameras.GetObjectAtPosition(MiddleOf(shape))));
    }

    /// <summary>Also not from beside the pouf, whose edge it would roll away from.</summary>
    [Theory]
    [InlineData(14.2f)]
    [InlineData(14.4f)]
    [InlineData(15)]
    [InlineData(15.7f)]
    public void NothingIsLetGoBehindWhoeverSits(float x)
    {
        Open("NapRoom", 0.7f);
        var duck = Thing("rubber-duck");
        // The cases are offsets from 225, so the duck is let go between x 239.2 and 240.7, each
        // time at a height of 4.4.
        Carry(duck, new(225 + x, 4.4f));
        Assert.Same(duck, Cameras.GetObjectAtPosition(MiddleOf(duck)));
    }

    [Fact]
    public void BeadsGoAlongTheirWiresAndNeverThroughEachOther()
    {
        Open("LearnRoom", 0.7f);
        var (first, below) = (The<BeadCircles>("bead-maze/rose"), The<BeadCircles>("bead-maze/rose 2"));
        var start = below.WorldPosition;
        // The upper bead still sits on the same wire, so this drag must not move the lower one at
        // all.
        finger.Drag(below, start + new Vector2(0, 1));
        Assert.Equal(start, below.WorldPosition);
        // Up, along the top wire and down onto the next row of beads.
        finger.Down(first).Move(first.WorldPosition + new Vector2(0, 1.2f), 0.8f).Move(new(203.6f + 0.5f, 6.2f), 0.8f).Up();
        Assert.Equal(6.181f, first.WorldPositionY, 0.001f);
        Assert.True(first.WorldPositionX > 203.2f);
        var place = first.WorldPosition;
        Open("LearnRoom", 0.7f);
        (first, below) = (The<BeadCircles>("bead-maze/rose"), The<BeadCircles>("bead-maze/rose 2"));
        Assert.Equal(place, first.WorldPosition);
        // The same drag that was blocked at the start. With the upper bead gone to another wire,
        // the lower one can now rise.
        finger.Drag(below, start + new Vector2(0, 1));
        Assert.True(below.WorldPositionY > start.Y);
    }

    [Fact]
    public void WhatATapTurnsOnIsAsItWasLeft()
    {
        Open("LearnRoom", 0.7f);
        // The height before the first tap, to which the curtain has to return at the end.
        var cloth = At("season-blind/curtain").Y;
        finger.Tap(new Vector2(190 + 7.6f, 5));
        finger.Tap(The<WFClickableObject>("water-penguin"));
        finger.Tap(new Vector2(190 + 16, 4.3f));
        for (var day = 1; day <= 2; day++)
        {
            stage.Wait(0.5f);
            Assert.Equal(7.77f, At("season-blind/curtain").Y, 0.001f);
            Assert.True(The<Transform>("water-penguin/water").Object.IsShown);
            // One angle cannot show whether the fan turns, so a second is read a moment later and
            // has to differ.
            var angle = The<Transform>("flower-fan/blades").LocalAngles.Z;
            stage.Wait(0.1f);
            Assert.NotEqual(angle, The<Transform>("flower-fan/blades").LocalAngles.Z);
            Open("LearnRoom", 0.7f);
        }
        // The curtain has gone up by now, so it is tapped at 6.35 instead of 5 to bring it down
        // again.
        finger.Tap(new Vector2(190 + 7.6f, 6.35f));
        stage.Wait(0.3f);
        Assert.Equal(cloth, At("season-blind/curtain").Y, 0.001f);
    }

    [Fact]
    public void TheBlindGoesUpAndDownByItsBall()
    {
        Open("LearnRoom", 0.7f);
        var shut = At("season-blind/curtain").Y;
        finger.Tap(At("season-blind/curtain/ball")).Rest(0.5f);
        Assert.True(At("season-blind/curtain").Y > shut);
        // The ball hangs below the curtain and moves with it, so its place is asked for again
        // before the second tap.
        finger.Tap(At("season-blind/curtain/ball")).Rest(0.5f);
        Assert.Equal(shut, At("season-blind/curtain").Y, 0.001f);
    }

    [Fact]
    public void TheHamsterRunsInItsWheelAndNothingStaysOnTheRim()
    {
        Open("HamsterTank");
        // Both are hidden in the tank only, and have to be back as soon as the child goes to
        // another room.
        Assert.False(The<Transform>("TopCornerButtons").Object.Active);
        Assert.False(The<Transform>("car-list").Object.Active);
        var hamster = Pet("hamster");
        Carry(hamster, At("running-wheel/stand") + new Vector2(0, 0.2f));
        var angle = The<Transform>("running-wheel/turns").LocalAngles.Z;
        stage.Wait(0.25f);
        Assert.NotEqual(angle, The<Transform>("running-wheel/turns").LocalAngles.Z);
        // A pet and a person are each let go up on the rim. Neither may keep a socket there, and
        // both have to come down to between 0 and 2.
        foreach (var one in (Creature[])[hamster, Person("big-sister-on-a-visit")])
        {
            Carry(one, new(409.2f + 3, 6.9f));
            Assert.Null(one.DraggableObject.CurrentSocketParent);
            Assert.InRange(one.WorldPositionY, 0, 2);
        }
        Go("BathRoom");
        Assert.True(The<Transform>("TopCornerButtons").Object.Active);
        Assert.True(The<Transform>("car-list").Object.Active);
    }

    [Fact]
    public void WhatABabyNeedsLiesBesideItOnTheChangingTable()
    {
        Open("BathRoom", 1);
        var (lotion, table) = (Thing("lotion"), At("changing-table"));
        Carry(lotion, table + new Vector2(0.8f, 2));
        // The lower edge of the lotion has to rest 1.5 above the position of the table, which
        // tells the top of the table from the ground before it.
        Assert.Equal(table.Y + 1.5f, lotion.Physics.SupportBottom, 0.1f);
    }

    [Theory]
    [InlineData("train_1")]
    [InlineData("wagon-pink")]
    public void TheHippoSendsWhatItSwallowsBackToTheLine(string name)
    {
        Open("TrainRoom", 0.7f);
        Carry(The<WFDraggableObject>(name), new(263 + 20.7f, 2.2f));
        Assert.Equal("track", The<WFDraggableObject>(name).CurrentSocketParent?.Name);
        // Once it kept wagons.
        The<WFSocket>("track").DiscardAll();
        // Builds by hand the state to be mended: the track is emptied and the wagon hangs below
        // the depot. Opening the room again has to bring it back to the track.
        WFUtilities.SetParent(The<Transform>(name).Object, The<Transform>("hippo-depot").Object);
        Open("TrainRoom", 0.7f);
        stage.Wait(1);
        Assert.Equal("track", The<WFDraggableObject>(name).CurrentSocketParent?.Name);
    }

    [Fact]
    public void AToddlerAndADuckRideInWagons()
    {
        Open("TrainRoom", 0.5f);
        Carry(Thing("rubber-duck"), At("wagon-blue/toy") + new Vector2(0, 0.1f));
        Carry(Person("toddler-in-yellow"), At("wagon-pink/passenger") + new Vector2(0, 0.1f));
        for (var day = 1; day <= 2; day++)
        {
            var toddler = Person("toddler-in-yellow");
            Assert.Equal("passenger", toddler.DraggableObject.CurrentSocketParent?.Name);
            Assert.Equal("toy", Thing("rubber-duck").CurrentSocketParent?.Name);
            var place = toddler.WorldPositionX;
            finger.Tap(Scenes.All<WFCTrain>()[0].Transform.Position.Flat() + new Vector2(0, 0.4f)).Rest(1);
            // The toddler has to come along with the wagon by more than 1; keeping the socket
            // alone would not show that they ride.
            Assert.True(toddler.WorldPositionX > place + 1);
            Open("TrainRoom", 0.5f);
        }
    }

    [Fact]
    public void WhatStandsBeforeTheLocomotiveIsNotBehindItInTheMorning()
    {
        Open("TrainRoom", 0.5f);
        Carry(Thing("rubber-duck"), new(277.35f, 1.75f));
        // The train runs for a while before the day ends, so the line has moved on from where it
        // stood when the duck was laid down.
        finger.Tap(Scenes.All<WFCTrain>()[0].Transform.Position.Flat() + new Vector2(0, 0.4f)).Rest(3);
        Open("TrainRoom", 0.5f);
        stage.Wait(1);
        // Compares the sorting groups, since what counts is which of the two is drawn in front.
        Assert.True(WFUtilities.IsAInFront(Thing("rubber-duck").SortingGroup, Thing("train_1").SortingGroup));
    }

    [Fact]
    public void TheAnimalBookIsOpenTheNextDayWhereItWasLeft()
    {
        Open("NapRoom", 0.6f);
        // Two turns lead to the page with the lion, and the third after the new day to the one
        // with the cat. A book that went back to its first page overnight would show something
        // else.
        Turn();
        Turn();
        for (var day = 1; day <= 2; day++)
        {
            Assert.Equal("lion bear frog mouse", Seen());
            Open("NapRoom", 0.6f);
        }
        Turn();
        Assert.Equal("cat dog cow pig", Seen());

        void Turn() => finger.Tap(The<WFClickableObject>("animal-book/next")).Rest(0.5f);

        // Joins the names of the shown animals in the order of the inventory, so one that is
        // missing, wrong or too many changes the text.
        static string Seen() => string.Join(' ', The<WFInventory>("animal-book").objects.Where(static one => one.IsShown).Select(static one => one.Name));
    }

    [Fact]
    public void ThreeEqualAnimalsAreHeardAndShowTheNextDay()
    {
        Open("TrainRoom", 0.7f);
        var frog = The<SoundSource>("animal-drums/croak");
        // Left and middle are tapped once each, which does not make three equal animals yet, so
        // the croak must still be silent. The second tap on the left drum completes the three
        // frogs.
        finger.Tap(The<WFClickableObject>("animal-drums/left")).Rest(0.3f).Tap(The<WFClickableObject>("animal-drums/middle")).Rest(0.3f);
        Assert.False(frog.IsPlaying);
        finger.Tap(The<WFClickableObject>("animal-drums/left")).Rest(0.1f);
        Assert.True(frog.IsPlaying);
        Open("TrainRoom", 0.7f);
        Assert.All(new[] { "left", "middle", "right" }, static drum => Assert.True(The<Transform>($"animal-drums/{drum}/frog").Object.IsShown));
        // The pictures are kept overnight but the sound is not: showing three frogs again must not
        // set off the croak.
        Assert.False(The<SoundSource>("animal-drums/croak").IsPlaying);
        finger.Tap(The<WFClickableObject>("animal-drums/right")).Rest(0.1f);
        Assert.True(The<Transform>("animal-drums/right/cow").Object.IsShown);
    }

    [Fact]
    public void TheMoonSingsUntilItsSongHasDiedAway()
    {
        Open("NapRoom", 0.7f);
        var moon = The<WFClickableObject>("music-moon");
        for (var i = 0; i < 3; i++)
        {
            finger.Tap(moon).Rest(0.5f);
            // Looked up after the tap in each round, so the test does not rely on the same audio
            // controller being there throughout.
            var song = moon.Object.FirstBelow<WFAudioController>()!;
            Assert.True(song.IsPlaying);
            finger.Tap(moon).Rest(0.5f);
            // The second tap lets the song fade and does not cut it off: shortly afterwards it
            // still plays, but below 0.9, and only after the longer rest is it silent.
            Assert.True(song is { IsPlaying: true, Volume: < 0.9f });
            finger.Rest(1.5f);
            Assert.False(song.IsPlaying);
        }
    }

    [Fact]
    public void WhatANewOutfitPushesOffInTheWheelComesOutBeforeIt()
    {
        Open("HamsterTank");
        var stand = The<WFSocket>("running-wheel/stand");
        // ShareOf turns the world x of the stand into the share that Go takes, so the wheel is in
        // view before the girl is made at the middle of the camera.
        Go("HamsterTank", Cameras.currentRoom!.ShareOf(stand.WorldPositionX));
        var girl = Resources.Get<Template>("people/child-girl")!.Copy(new Vector3(WFCameraBounds.Instance!.Rect.center.X, 1, 0)).First<WFECharacterController>()!;
        stage.Frames(3);
        Assert.True(stand.Receive(girl.DraggableObject));
        stage.Wait(1);
        var body = girl.Object.AllBelow<WFSocket>().Find(static one => one.Name == "outfit")!;
        var old = New();
        body.Receive(old);
        stage.Wait(0.3f);
        // A second copy of the same outfit pushes the first one off. As both look alike, the check
        // at the end compares the object itself and not its name.
        body.Receive(New());
        stage.Wait(5);
        // A finger at the middle of the old outfit must get that outfit and not the wheel or the
        // girl.
        Assert.Same(old, Finger.TakenAt!(MiddleOf(old)));

        WFDraggableObject New() => Resources.Get<Template>("clothes/dinosaur")!.Copy(body.WorldPosition3).First<WFDraggableObject>()!;
    }

    [Theory]
    [InlineData("people/baby-girl", "hat", "clothes/pirate-hat")]
    [InlineData("people/baby-girl", "glasses", "clothes/sunglasses")]
    [InlineData("people/child-girl", "accessory", "clothes/backpack")]
    [InlineData("people/adult-man", "left-hand", "bags/shopping-bag")]
    public void WhatASleeperTakesOffLiesBesideTheFace(string who, string part, string what)
    {
        var (sleeper, thing) = PutToBed(who, part, what);
        // The overlap is taken in two dimensions, so lying at another depth does not excuse a
        // thing that covers the face.
        Assert.False(thing.Physics.SeenBounds.Overlaps2D(sleeper.Head!.Bounds), $"It lies at {thing.WorldPosition}, the face at {sleeper.Head.Bounds.Centre}.");
        // The sleeper hangs below the socket of the bed, so the first draggable above that socket
        // is the mattress.
        var mattress = sleeper.Object.Parent!.FirstAbove<WFDraggableObject>()!;
        // Whatever has the lower bottom edge stands further in front, so the thing has to be below
        // the edge of the mattress.
        Assert.True(thing.Physics.SupportBottom < mattress.Physics.SupportBottom, $"It lies at {thing.Physics.SupportBottom}, behind the mattress at {mattress.Physics.SupportBottom}.");
    }

    [Fact]
    public void ThePenguinFillsAGlassThatCanBeGivenToSomebody()
    {
        Open("LearnRoom", 1);
        var (glass, baby) = (Thing("glass"), Scenes.All<WFECharacterController>().Find(static one => one.Name == "toddler-in-mint")!);
        finger.Tap(The<WFClickableObject>("water-penguin").WorldPosition + new Vector2(0, 2));
        stage.Wait(3);
        // The glass needs the wait after the tap to fill, and is carried only once it is full.
        Assert.True(glass.Object.First<WFELiquidItem>()!.IsFilled);
        Carry(glass, baby.socketData.leftHand!.WorldPosition);
        // The walk upwards starts at the parent of the glass and meets the baby only if the hand
        // has taken it.
        Assert.Same(baby, glass.Object.Parent!.FirstAbove<WFECharacterController>());
    }

    [Fact]
    public void OnlyWhoeverStandsUpFlushes()
    {
        Open("BathRoom", 0);
        var toddler = Person("toddler-in-mint");
        BringIn(toddler, At("small-toilet/seat") + new Vector2(0, 0.3f));
        Assert.Equal("seat", toddler.DraggableObject.CurrentSocketParent?.Name);
        finger.Tap(MiddleOf(toddler)).Rest(0.2f);
        // Hearing nothing while the toddler sits also shows that the sound at the end comes from
        // standing up and not from an earlier step.
        Assert.Null(Heard("flush"));
        Lift(toddler);
        finger.Move(At("small-toilet") + new Vector2(3, -1)).Rest(0.1f);
        Assert.NotNull(Heard("flush"));
    }

    [Fact]
    public void AUsedDiaperDoesNotLieOnTheFaceOfABabyOnTheChangingTable()
    {
        Open("BathRoom", 1);
        // Found by the sleeping state and not by name, so the test needs somebody asleep in the
        // room; otherwise Find returns null.
        var baby = Scenes.All<WFECharacterController>().Find(static one => one.charState == CharState.Sleeping)!;
        var diaper = Thing("diaper");
        // Let go at the middle of the whole baby, from where the diaper must not end up over the
        // head.
        Carry(diaper, baby.DraggableObject.Physics.SeenBounds.Centre.Flat());
        Assert.False(diaper.Physics.SeenBounds.Overlaps2D(baby.Head!.Bounds));
    }

    [Fact]
    public void ATeddyThatIsLaidOnASleeperStaysWithThem()
    {
        var (sleeper, teddy) = PutToBed("people/adult-man", "left-hand", "home/things/teddy-bear");
        var chest = sleeper.WorldPosition + new Vector2(0.4f, 0);
        Carry(teddy, chest);
        stage.Wait(1);
        // The teddy may shift by up to 0.5 to either side of the chest, but must not be moved away
        // like the things that a sleeper takes off.
        Assert.InRange(teddy.WorldPositionX, chest.X - 0.5f, chest.X + 0.5f);
        Assert.True(WFUtilities.IsAInFront(teddy.SortingGroup, sleeper.DraggableObject.SortingGroup));
    }

    /// <summary>A damaged save may bring back a bag that no finger and no floor finds.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void WhoeverHoldsABrokenThingFallsAsleepAllTheSame(bool keepsFoot) =>
        PutToBed("people/adult-man", "left-hand", "bags/shopping-bag", bag => bag.Object.AllBelow<Collider>().FindAll(shape => shape.IsTrigger || !keepsFoot).ForEach(static shape => shape.Remove()));

    (WFECharacterController Sleeper, WFDraggableObject Thing) PutToBed(string who, string part, string what, Action<WFDraggableObject>? before = null)
    {
        Open("NapRoom");
        // The mattress has more than one socket, such as that for the pillow, so the path alone is
        // not enough and IsBed picks the one to sleep in.
        var bed = Scenes.All<WFSocket>().Find(static one => one.Object.Path.Contains("mattress-lilac") && WFECharacterController.IsBed(one))!;
        // The bed can only be looked up once the room is open, so the view goes to it in a second
        // step, before anything is carried there.
        Go("NapRoom", Cameras.currentRoom!.ShareOf(bed.WorldPositionX));
        var floor = (bed.WorldPosition with { Y = 0.6f }).At(0);
        var sleeper = Resources.Get<Template>(who)!.Copy(floor).First<WFECharacterController>()!;
        var thing = Resources.Get<Template>(what)!.Copy(floor).First<WFDraggableObject>()!;
        stage.Wait(0.5f);
        // Makes sure that the person really has the thing before lying down; a refused thing would
        // never have to be taken off.
        Assert.True(sleeper.Object.AllBelow<WFSocket>().Find(slot => slot.Name == part)!.Receive(thing));
        // Called after the slot has taken the thing and before the sleeper is carried, so a test
        // can damage something that is already held.
        before?.Invoke(thing);
        Carry(sleeper, bed.WorldPosition);
        stage.Wait(1);
        // Checked here for the callers: somebody who did not fall asleep would take nothing off,
        // and the tests would fail for the wrong reason.
        Assert.Equal(CharState.Sleeping, sleeper.charState);
        return (sleeper, thing);
    }
}
