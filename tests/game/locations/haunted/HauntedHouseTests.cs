/*
 * Tries out the haunted house in two groups: fishing in the bathtub, slippery stairs and a toy
 * train in the first, and a doll that a machine sews in the second. Small helpers bring a scene to
 * its starting point, such as GiveRod before Fish, or GiveMachine before a look at the machine's
 * cloth place. Objects are moved by finger with Carry, or handed over with Receive where the drag
 * itself is not in question. Tests often open the place again in the middle of something, to see
 * that nothing is left stuck.
 */
using Wrenfold.Custom;

namespace Wrenfold.Tests;

/// <summary>The haunted house, where fish live in the bathtub and stairs are ticklish.</summary>
public sealed class HauntedHouseTests() : InPlace("haunted")
{
    static WFECharacterController Ghost => Person("sleepy-ghost");

    static WFSocket Hook => The<WFSocket>("fishing_rod_0/look/hook");

    /// <summary>
    /// Opens the room itself, so it comes first in a test. The name check stops the test here if
    /// the hand did not take the rod.
    /// </summary>
    void GiveRod()
    {
        Open("GhostBath", 1);
        Carry(Thing("fishing_rod_0"), Ghost.socketData.rightHand!.WorldPosition);
        Assert.Equal("fishing_rod_0", Ghost.socketData.rightHand!.FirstChild?.Name);
    }

    void TapRod() => finger.Tap(At("fishing_rod_0/look/hook") + new Vector2(0.2f, -0.3f));

    /// <summary>
    /// Expects exactly one catch after 4 seconds, so the hook must be empty beforehand; tests that
    /// fish repeatedly carry the catch away in between.
    /// </summary>
    void Fish()
    {
        TapRod();
        stage.Wait(4);
        Assert.Equal(1, Hook.Count);
    }

    [Fact]
    public void TheLanternBelowTheSignpostIsWithinReach()
    {
        Open("HauntedGate", 0.9f);
        var lantern = Thing("ghost-lantern");
        // Asks what the finger would take at the lantern's middle, which must be the lantern and
        // not the signpost above it.
        Assert.Equal(lantern, Finger.TakenAt!(MiddleOf(lantern)));
    }

    [Fact]
    public void TheLocomotiveComesPastTheBinAboveItsRails()
    {
        Open("HauntedStairs", 1);
        var (locomotive, thrownAway) = (Thing("locomotive"), 0);
        The<WFSocket>("waste-bin/inside").OnReceivedObject += (_, _) => thrownAway++;
        // Only X changes, so the locomotive keeps its own height while it is dragged to the bin
        // and let go there.
        Carry(locomotive, locomotive.WorldPosition with { X = At("waste-bin").X });
        Assert.Equal(0, thrownAway);
    }

    [Theory]
    [InlineData(0.2f)]
    [InlineData(1)]
    [InlineData(1.7f)]
    [InlineData(4)]
    public void ACastThatTheNightCutsOffLeavesAllInReach(float seconds)
    {
        GiveRod();
        TapRod();
        stage.Wait(seconds);
        Assert.Equal(seconds > 1.5f, Hook.Count == 1);
        Open("GhostBath", 1);
        // Wherever the cast was cut off, the line must be fully drawn in, with no length left.
        Assert.Equal(0, The<Transform>("fishing_rod_0/look/line").LocalScale.Y);
        if (Hook.FirstChild is { } caught)
        {
            Carry(caught, At("GhostBath/things") + new Vector2(10, 0.8f));
            Assert.Empty(Hook.DraggablesList);
        }
        // As often as one likes, and whoever sat there fishes on.
        for (var more = 0; more < 4; more++)
        {
            Fish();
            // The catches are laid at 9, 10, 11 and 12, so that none lies on another and the hook
            // is free again.
            Carry(Hook.FirstChild!, At("GhostBath/things") + new Vector2(9 + more, 0.8f));
        }
        // Fishing must not leave the ghost or the rod with a collider that is switched off, or no
        // finger could pick them up again.
        Assert.True(Ghost.DraggableObject.Physics.DraggableCollider!.Works && Thing("fishing_rod_0").Physics.DraggableCollider!.Works);
    }

    [Fact]
    public void AFriendBesideTheOneWhoFishesDisturbsNeither()
    {
        GiveRod();
        var friend = Person("giggling-ghost");
        TakeOut(friend, At("bathtub/places") + new Vector2(0.7f, 0.2f));
        // The menu from which the friend came is closed first, so that it can't cover the rod when
        // Fish taps it.
        Tray.HideMenu(true);
        Assert.Equal(2, The<WFSocket>("bathtub/places").Count);
        Fish();
        Carry(Hook.FirstChild!, At("GhostBath/things") + new Vector2(10, 0.8f));
        // The friend must also be free to leave, and the one who fishes goes on without a new
        // start.
        Carry(friend, At("GhostBath/things") + new Vector2(11, 0.8f));
        Fish();
    }

    [Fact]
    public void AHandThatHeldSomethingBeforeFishesAsWell()
    {
        Open("GhostBath", 1);
        var hand = Ghost.socketData.rightHand!;
        hand.Receive(Resources.Get<Template>("care/sponge")!.Copy(hand.WorldPosition.At(0)).First<WFDraggableObject>()!);
        Carry(Thing("fishing_rod_0"), hand.WorldPosition);
        // The sponge is still in the hand, so the rod is the second thing there; a rod that looked
        // just at the first would not work.
        Assert.Equal(2, hand.Count);
        Fish();
    }

    [Fact]
    public void AMansLongArmsCatchFishFromBothEndsOfTheTub()
    {
        Open("GhostBath", 1);
        var tub = The<WFSocket>("bathtub/places");
        // The tub is emptied so that the man gets his place without regard to whoever sat there.
        tub.DiscardAll();
        var man = Resources.Get<Template>("people/adult-man")!.Copy(new Vector3(tub.WorldPositionX - 0.7f, 3, 0)).First<WFECharacterController>()!;
        tub.Receive(man.DraggableObject);
        man.socketData.rightHand!.Receive(Thing("fishing_rod_0"));
        stage.Wait(1);
        Fish();
    }

    [Fact]
    public void WhateverLandsOnTheStairsSlidesDownAlsoOverNight()
    {
        Open("HauntedStairs", 0);
        var ghost = Person("giggling-ghost");
        Carry(ghost, At("ticklish-stairs/stair-1") + new Vector2(0, 0.4f));
        // The shorter last number leaves less time after the drop, so that the place closes while
        // the slide is still going on.
        Carry(Thing("small-ghost"), At("ticklish-stairs/stair-2") + new Vector2(0, 0.5f), 0.2f);
        Open("HauntedStairs", 0);
        stage.Wait(8);
        var stairs = Scenes.All<WFCHauntedHousePushFromStairs>();
        // Assert.All passes on an empty list, so this makes sure that there are stairs to check.
        Assert.NotEmpty(stairs);
        Assert.All(stairs, static stair => Assert.Empty(stair.Object.AllBelow<WFDraggableObject>()));
    }

    [Theory]
    [InlineData(-0.6f)]
    [InlineData(0)]
    [InlineData(0.3f)]
    [InlineData(0.6f)]
    [InlineData(0.7f)]
    public void WhoeverSlidesDownTheStairsLandsOnTheCloud(float aside)
    {
        Open("HauntedStairs", 0);
        var ghost = Person("giggling-ghost");
        var cloud = The<WFSocket>("sleeper/seat");
        // By the sheet, for at the head one has the hood in hand.
        finger.Down(ghost.WorldPosition + new Vector2(0, 0.4f)).Rest(0.2f).Move(At("ticklish-stairs/stair-2") + new Vector2(aside, 1)).Rest(0.2f);
        // While the finger still holds the ghost over the stair nothing may slide; the way to the
        // cloud starts when it lets go.
        Assert.Equal(0, cloud.Count);
        finger.Up().Rest(6);
        Assert.Same(ghost.DraggableObject, cloud.FirstChild);
    }

    [Theory]
    [InlineData("people/adult-man")]
    [InlineData("pets/dog")]
    public void BroadFeetComeOffTheLastStairToo(string kind)
    {
        Open("HauntedStairs", 0);
        var cloud = The<WFSocket>("sleeper/seat");
        // Clears the cloud, so that FirstChild can be nobody but the new guest.
        cloud.DiscardAll();
        var guest = Resources.Get<Template>(kind)!.Copy((At("ticklish-stairs/stair-4") + new Vector2(0, 0.5f)).At(0)).First<WFDraggableObject>()!;
        guest.BeginDrop();
        stage.Wait(6);
        Assert.Same(guest, cloud.FirstChild);
    }

    [Fact]
    public void AWagonThatIsPutBackStandsInNoOther()
    {
        Open("HauntedStairs", 1);
        var (wagon, rails) = (The<WFDraggableObject>("wagons/wagon-2"), The<WFSocket>("little-train/wagons"));
        // Takes the wagon off the rails first, then drops it 0.3 beside their middle, a spot that
        // is not one of the regular places.
        Carry(wagon, wagon.WorldPosition + new Vector2(-1, 2));
        Carry(wagon, rails.WorldPosition + new Vector2(0.3f, 0.1f));
        // Four wagons stand 1.01 apart, so two in one place would show as a repeated number. They
        // are sorted because the list may hold the returned wagon in another order.
        Assert.Equal([-2.02f, -1.01f, 0, 1.01f], rails.DraggablesList.ConvertAll(static one => one.LocalPositionX).Order());
    }

    [Fact]
    public void TheTrainStandsInLineInTheMorning()
    {
        Open("HauntedStairs", 1);
        var wagon = The<WFDraggableObject>("wagons/wagon-2");
        // A push of 0.4 is less than half the distance of 1.01 between two wagons, so the wagon
        // belongs in its old place.
        Carry(wagon, wagon.WorldPosition + new Vector2(0.4f, 0));
        Open("HauntedStairs", 1);
        stage.Wait(2);
        Assert.Equal(-1.01f, The<Transform>("wagons/wagon-2").LocalPosition.X, 2);
        // The load must still be in the wagon, and there once.
        Assert.Single(The<WFSocket>("wagon-2/inside").DraggablesList);
    }
}

/// <summary>A doll that a child has sewn goes wherever people go.</summary>
public sealed class SewnDollTests() : InPlace("haunted")
{
    static WFECharacterController Girl => Person("girl-with-a-doll");

    /// <summary>
    /// Looks into both hands and gives null when they are empty. SingleOrDefault throws if both
    /// hold something, so a test can't pass with a doubled doll.
    /// </summary>
    static WFDraggableObject? Held => Girl.socketData.Hands.Select(static hand => hand.FirstChild).SingleOrDefault(static held => held != null);

    void GiveMachine(params string[] materials)
    {
        // Drops the materials one after another on the same spot of the machine, in the order
        // given.
        foreach (var material in materials) Carry(Thing(material), At("teal-raven/body") + new Vector2(-0.6f, 1));
    }

    [Fact]
    public void LeftInTheMachineItHidesNoNewCloth()
    {
        Open("DollRoom", 1);
        var cloth = Thing("bunny-cloth");
        GiveMachine("thread", "wool-ball");
        var doll = The<WFSocket>("teal-raven/cloth-place").FirstChild!;
        // Leaves the doll lying in the machine for 40 seconds, time enough for new cloth to turn
        // up.
        stage.Wait(40);
        var (hidden, before) = (cloth.Physics.SeenBounds, doll.Physics.SeenBounds);
        // The two may touch but not overlap from left to right: either the cloth ends before the
        // doll begins, or it begins after the doll's right edge.
        Assert.True(cloth.Sprites!.Active && (hidden.Right <= before.Left || hidden.Left >= before.Right), $"{hidden} {before}");
    }

    [Fact]
    public void TheNextOneIsSewnWithThreadOfTheDrawerBelowWhileItSitsInTheMachine()
    {
        Open("DollRoom", 1);
        GiveMachine("third-thread", "third-wool-ball");
        var place = The<WFSocket>("teal-raven/cloth-place");
        var first = place.FirstChild!;
        Assert.Equal("doll", first.Name);
        // Opens the drawer below, which holds the materials for the second doll.
        finger.Tap(At("teal-raven") + new Vector2(0.8f, -0.4f)).Rest(1);
        GiveMachine("spool-teal", "right-wool-ball", "sun-cloth");
        stage.Wait(1);
        Assert.Equal("doll", place.FirstChild?.Name);
        // Both dolls bear the same name, so only the comparison of the objects proves that a new
        // one was sewn.
        Assert.NotSame(first, place.FirstChild);
    }

    [Fact]
    public void ItTravelsInAHandAndInABagAndComesBack()
    {
        Open("DollRoom", 1);
        GiveMachine("thread", "wool-ball");
        var doll = The<WFSocket>("teal-raven/cloth-place").FirstChild!;
        Assert.Equal("doll", doll.Name);
        Carry(doll, Girl.socketData.leftHand!.WorldPosition);
        Assert.Equal(doll, Held);

        // The girl goes into the menu with the doll in her hand, which is how both get to the
        // other place.
        Girl.ForceAddToMenu(false, true, false);
        Visit("school", "Classroom", 0.7f);
        // The doll is fetched from her hand again, as the variable still refers to the one from
        // the place that was left.
        doll = Held!;
        Assert.Equal("doll", doll.Name);
        var bag = Thing("backpack");
        BringIn(Girl, bag.WorldPosition with { Y = 0.8f } + new Vector2(-2, 0));
        Carry(doll, bag.WorldPosition - new Vector2(0, 0.7f));
        Assert.True(doll.Transform.IsWithin(bag.Transform));
        // By its side: the doll looks out of its middle.
        var side = MiddleOf(bag) - new Vector2(0.42f, 0);
        // The finger holds the bag 0.42 from its middle. Adding side - bag.WorldPosition to the
        // target keeps that offset, so that the bag's origin and not the finger arrives at the
        // hand.
        finger.Down(side).Rest(0.2f).Move(Girl.socketData.leftHand!.WorldPosition + side - bag.WorldPosition, 0.6f).Rest(0.2f).Up().Rest(1);
        Assert.Equal(bag, Held);

        Girl.ForceAddToMenu(false, true, false);
        Visit("haunted", "DollRoom", 0.5f);
        // Searches inactive objects too, so the doll is found even if the bag hides what it holds.
        Assert.Equal("doll", Held!.Object.FirstBelow<WFEBag>()?.Object.AllBelow<WFDraggableObject>(inactiveToo: true).Find(static one => one.Name == "doll")?.Name);
    }
}
