/*
 * Covers the cake counter, the party's cake table, the wrapping table and some decorations of the
 * wedding rooms. Many tests read the result from the name of an object's parent: inside for what
 * is wrapped or shut in, top for what merely stands on the table, pool for a balloon that has been
 * put away. Cakes are followed from the stand to the party's plate by counting sockets. After a
 * second Open things are found again by path, name or id, because the checks are about the scene
 * as it was restored.
 */
using Wrenfold.Custom;
using Wrenfold.Custom.Wedding;
using Wrenfold.Extensions;

namespace Wrenfold.Tests;

/// <summary>Cakes and presents, and where they go.</summary>
public sealed class GiftShopTests() : InPlace("wedding")
{
    /// <summary>
    /// Looked up at each use, as is Table, so both remain valid after the room is opened again.
    /// </summary>
    static WFSocket Stand => The<WFSocket>("cake-counter/cakes/place");

    static WFSocket Table => The<WFSocket>("cake-table/plate");

    /// <summary>
    /// The time between sending a cake and closing the game: 0.1 seconds catches it just sent, 6
    /// seconds gives it time to arrive.
    /// </summary>
    [Theory]
    [InlineData(0.1f)]
    [InlineData(6)]
    public void OneCakeAfterTheOtherIsSentToThePartyAlsoWhenTheGameIsClosedMeanwhile(float closedAfter)
    {
        Open("GiftShop", 1);
        stage.Wait(2);
        Assert.Equal(1, Table.Count);
        // Inactive cakes are counted too, so a cake that is merely hidden after its use would show
        // up as a surplus in later rounds.
        var cakes = Scenes.All<SlicedCake>(inactiveToo: true).Count;
        for (var sent = 0; sent < 5; sent++)
        {
            Assert.Equal(1, Stand.Count);
            finger.Tap(At("cake-counter/send")).Rest(closedAfter);
            // Only the third of the five rounds closes the game, so there are sendings before it
            // and after it.
            if (sent == 2)
            {
                Open("GiftShop", 1);
                stage.Wait(2);
            }
            stage.Wait(6);
            Assert.Equal(1, Table.Count);
            Assert.Equal(cakes, Scenes.All<SlicedCake>(inactiveToo: true).Count);
        }
    }

    [Fact]
    public void CakesPutDownBeforeTheCounterStayThereTheNextDayAndThePartyKeepsItsOwn()
    {
        Open("GiftShop", 1);
        stage.Wait(2);
        WFDraggableObject[] carried = [TakeCake(-1), TakeCake(-3)];
        var places = Array.ConvertAll(carried, static cake => cake.Transform.Position.Flat());
        // The ids are kept because they are what the cakes are recognised by once the room has
        // been opened again.
        var ids = Array.ConvertAll(carried, static cake => (int)cake);

        Open("GiftShop", 1);
        stage.Wait(6);
        Assert.Equal(1, Stand.Count);
        Assert.Equal(1, Table.Count);
        var cakes = Scenes.All<WFDraggableObject>();
        // Each cake must be found by its id and lie within 0.1 of its old x; a cake that is gone
        // makes this fail as well.
        for (var i = 0; i < ids.Length; i++)
            Assert.Equal(places[i].X, cakes.Find(one => (int)one == ids[i])!.Transform.Position.X, 0.1f);
    }

    [Fact]
    public void ThePartyKeepsItsCakeHoweverManyAreCarriedOff()
    {
        Open("GiftShop", 1);
        stage.Wait(2);
        // The very cake that is served is remembered, not just that there is one.
        var served = Table.FirstChild;
        foreach (var beside in (float[])[-1, -3, 1, -2, 0]) TakeCake(beside);
        // Without this check an empty table before and after would pass, since two nulls are
        // equal.
        Assert.NotNull(served);
        Assert.Equal(served, Table.FirstChild);
    }

    [Fact]
    public void OnTheSmallTableOfThePartyNoSliceHidesAnother()
    {
        Open("Party", 0);
        stage.Wait(1);
        // Holding the finger on the cake for half a second takes a slice; the second of rest lets
        // it come to lie before the next one.
        for (var i = 0; i < 5; i++) finger.Down(At("cake-table/plate") + new Vector2(0, 0.7f)).Rest(0.5f).Up().Rest(1);
        AssertSideBySide("slice", 5);
    }

    WFDraggableObject TakeCake(float beside)
    {
        // Needs a cake on the stand. It is set down beside the counter, the stand must be empty at
        // once, and the five seconds let the next cake arrive for the following call.
        var cake = Stand.FirstChild!;
        Carry(cake, At("cake-counter") + new Vector2(beside, -0.8f));
        Assert.Equal(0, Stand.Count);
        stage.Wait(5);
        return cake;
    }

    [Fact]
    public void AFoldedDressIsWrappedToo()
    {
        Open("GiftShop", 0);
        stage.Wait(1);
        var dress = Thing("petal-dress");
        // The dress goes to the table through its socket, without a drag, so this is about the
        // wrapping and not about the gesture.
        The<WFSocket>("wrap-table/wrap-place").Receive(dress);
        Assert.Equal("inside", dress.Object.Parent?.Name);
    }

    [Fact]
    public void ABouquetFromTheShelfIsWrappedToo()
    {
        Open("GiftShop", 0);
        stage.Wait(1);
        var bouquet = The<WFDraggableObject>("flower-shelf/flowers/bridal-bouquet");
        Carry(bouquet, At("wrap-table/wrap-place") + new Vector2(0, 0.3f));
        Assert.Equal("inside", bouquet.Object.Parent?.Name);
    }

    [Theory]
    [InlineData("home/kitchen/plate")]
    [InlineData("home/wardrobe/handbag")]
    public void WhatHoldsOtherThingsStandsOnTheTableUnwrapped(string kind)
    {
        Open("GiftShop", 0);
        stage.Wait(1);
        var table = At("wrap-table/wrap-place");
        // The copy is made to the right of the table and below it, then dropped, so that it
        // already lies somewhere when the finger picks it up.
        var thing = Resources.Get<Template>(kind)!.Copy((table + new Vector2(2.5f, -2)).At(0)).First<WFDraggableObject>()!;
        thing.BeginDrop();
        stage.Wait(1);
        Carry(thing, table + new Vector2(0, 0.3f));
        // Under top it stands openly on the table; in a box its parent would be inside.
        Assert.Equal("top", thing.Object.Parent?.Name);
    }

    [Fact]
    public void AHatThatWasAPresentIsAsEasyToTakeAsBefore()
    {
        Open("GiftShop", 0);
        stage.Wait(1);
        var hat = Resources.Get<Template>("clothes/sun-hat")!.Copy((At("wrap-table/wrap-place") + new Vector2(2.5f, -2)).At(0)).First<WFDraggableObject>()!;
        hat.BeginDrop();
        stage.Wait(1);
        Carry(hat, At("wrap-table/wrap-place") + new Vector2(0, 0.3f));
        // The hat's parent is the box's inner object, so the search for the present starts there
        // and goes up to the next thing that can be dragged.
        var present = hat.Object.Parent!.FirstAbove<WFDraggableObject>()!;
        Carry(present, At("wrap-table") + new Vector2(3, -1));
        finger.Tap(MiddleOf(present)).Rest(2);
        // A touch half a unit beside the hat's middle must still find the hat, so it may not have
        // lost touchable area in the box.
        Assert.Same(hat, Cameras.GetObjectAtPosition(hat.Physics.SeenBounds.Centre.Flat() + new Vector2(0.5f, 0)));
    }

    [Fact]
    public void WhatLiesInTheMiddleOfTheTableIsWrappedAndJumpsOutOfItsBox()
    {
        Open("GiftShop", 0);
        stage.Wait(1);
        Assert.Equal("inside", The<WFDraggableObject>("teddy-bear").Object.Parent?.Name);
        // The ring starts out in a box of its own and has to be freed first, so that it can be
        // wrapped again at the table.
        var thing = Thing("wedding-ring");
        var box = thing.Object.Parent!.FirstAbove<WFDraggableObject>()!;
        finger.Tap(MiddleOf(box)).Rest(2);
        Assert.NotEqual("inside", thing.Object.Parent?.Name);
        Carry(thing, At("wrap-table/wrap-place") + new Vector2(0, 0.3f));
        Assert.Equal("inside", thing.Object.Parent?.Name);
        var present = thing.Object.Parent!.FirstAbove<WFDraggableObject>()!;
        // A finished present waits in the place named ready, no longer where the ring was put
        // down.
        Assert.Equal("ready", present.Object.Parent?.Name);

        Open("GiftShop", 0);
        stage.Wait(1);
        // Also searches inactive objects, as the ring is shut in its box, and asks for a gift box
        // above it, so that a loose ring of the same name is not taken.
        thing = Scenes.All<WFDraggableObject>(inactiveToo: true).Find(static one => one.Name == "wedding-ring" && one.Object.FirstAbove<WFEMallGiftBox>() != null)!;
        present = thing.Object.Parent!.FirstAbove<WFDraggableObject>()!;
        Carry(present, At("wrap-table") + new Vector2(3, -1));
        finger.Tap(MiddleOf(present)).Rest(2);
        Assert.NotEqual("inside", thing.Object.Parent?.Name);
    }

    [Fact]
    public void WhatJumpsOutOfABoxAtTheVeryFrontLiesBeforeIt()
    {
        Open("GiftShop", 0);
        stage.Wait(1);
        var bear = The<WFDraggableObject>("teddy-bear");
        var box = bear.Object.Parent!.FirstAbove<WFDraggableObject>()!;
        Carry(box, new(box.WorldPositionX, 0.02f));
        // Confirms that the box did come to rest at the very front, where little room is left
        // before it.
        Assert.InRange(box.Physics.SupportBottom, 0, 0.1f);
        finger.Tap(MiddleOf(box)).Rest(2);
        Assert.True(WFUtilities.IsAInFront(bear.SortingGroup, box.SortingGroup), $"{bear.SortingOrder} and {box.SortingOrder}");
    }

    [Fact]
    public void TheCabinetGivesItsCrownOnlyWhenItIsOpen()
    {
        Open("GiftShop", 0.7f);
        stage.Wait(1);
        var crown = The<WFDraggableObject>("keepsake-cabinet/doors/inside/crown");
        // Taken while the doors are shut and used for all three gestures, so that only the state
        // of the doors differs between the two pulls.
        var at = MiddleOf(crown);
        finger.Down(at).Rest(0.3f).Move(at - new Vector2(2, 2), 0.5f).Up().Rest(1);
        Assert.Equal("inside", crown.Object.Parent?.Name);
        // This tap, on the same spot, opens the cabinet.
        finger.Tap(at).Rest(1);
        finger.Down(at).Rest(0.3f).Move(at - new Vector2(2, 2), 0.5f).Up().Rest(1);
        Assert.NotEqual("inside", crown.Object.Parent?.Name);
    }

    [Fact]
    public void ThePluckedBalloonRisesWhenItIsLetGo()
    {
        Open("GiftShop", 0.2f);
        stage.Wait(1);
        var bush = The<WFClickSpawner>("balloon-bush/balloon-lilac");
        var from = MiddleOf(bush);
        // The finger stays down, so the balloon is plucked but not yet let go, and its height can
        // be read while it is held.
        finger.Down(from).Rest(0.2f).Move(from - new Vector2(1.5f, 1)).Rest(0.2f);
        var balloon = bush.SpawnedDraggable!;
        var y = balloon.WorldPositionY;
        finger.Up().Rest(1);
        // One second of rising must show, at least 0.3 and at most 1.5 units above where it was
        // held.
        Assert.InRange(balloon.WorldPositionY, y + 0.3f, y + 1.5f);
        // Caught and let go again, it is as light as before.
        finger.Down(MiddleOf(balloon)).Rest(0.6f);
        Assert.True(balloon.IsMoving);
        // Measured anew, because the balloon has risen since the first reading.
        y = balloon.WorldPositionY;
        finger.Up().Rest(0.6f);
        Assert.True(balloon.WorldPositionY > y, $"{y} {balloon.WorldPositionY}");
        stage.Wait(5);
        // Five seconds after it was let go the balloon has been put away.
        Assert.Equal("pool", balloon.Object.Parent?.Name);
        // No table holds it back.
        finger.Drag(from, At("wrap-table")).Rest(3);
        // The drag from the bush has plucked once more, so the balloon is fetched again from the
        // spawner.
        balloon = bush.SpawnedDraggable!;
        Assert.NotEqual("pool", balloon.Object.Parent?.Name);
        // More than 1.6 above the table, so it rose from there instead of lying on it.
        Assert.InRange(balloon.WorldPositionY, At("wrap-table").Y + 1.6f, 9);
    }

    [Fact]
    public void FireworksGoUpAndGrowAgain()
    {
        Open("WeddingGarden", 1);
        stage.Wait(1);
        var pot = The<WFCWeddingFireworks>("rocket-pot");
        finger.Tap(pot.WorldPosition + new Vector2(0, 1.5f)).Rest(1);
        // All rockets have to be gone one second after the tap.
        Assert.All(pot.fireworks, static rocket => Assert.False(rocket.Object.Active));
        Open("WeddingGarden", 1);
        pot = The<WFCWeddingFireworks>("rocket-pot");
        // Grown again means full size as well as visible, so a rocket caught halfway in its growth
        // would fail.
        Assert.All(pot.fireworks, static rocket => Assert.True(rocket.Object.Active && rocket.LocalScale.X == 1));
        finger.Tap(pot.WorldPosition + new Vector2(0, 1.5f)).Rest(1);
        Assert.All(pot.fireworks, static rocket => Assert.False(rocket.Object.Active));
    }

    [Fact]
    public void NoRocketInThePotGlowsAfterACallThatCameInItsFlight()
    {
        Open("WeddingGarden", 1);
        stage.Wait(1);
        var pot = The<WFCWeddingFireworks>("rocket-pot");
        // Only 0.2 seconds pass, so the pause comes while the rockets are in flight, unlike the
        // full second in the test above.
        finger.Tap(pot.WorldPosition + new Vector2(0, 1.5f)).Rest(0.2f);
        World.Pause(true);
        World.Pause(false);
        stage.Wait(1);
        // The particles are checked and not the rockets, as a rocket that is back in the pot could
        // still be glowing.
        Assert.All(pot.fireworks, static rocket => Assert.False(rocket.Object.FirstBelow<WFEInstantiateParticleSystem>()!.particleSys!.IsPlaying));
    }
}
