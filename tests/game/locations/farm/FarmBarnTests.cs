/*
 * Plays through the farm's barn and market as a child would, with a finger that taps and drags and
 * a stage that lets game time pass, and then reads the state of the things there. Each test begins
 * with Open, and a further Open in the same test stands for closing the game and coming back, so
 * things are looked up again after it. The goose tests go through the two FeedGoose methods, which
 * fill the beak, press her button and wait, after which the result lies in the goods socket of the
 * barn's belt. Where places are compared, the distances demanded keep one thing from hiding
 * another.
 */
using Wrenfold.Custom.FarmHouse;

namespace Wrenfold.Tests;

public sealed class FarmBarnTests() : InPlace("farm")
{
    const string Incubator = "broody/";

    /// <summary>
    /// Counts by component and not by name, and leaves out chicks that exist but are not shown.
    /// </summary>
    static int Chicks => WFDraggableObject.all.FindAll(static thing => thing.Object.IsShown && thing.Object.Has<WFCFarmHouseChicken>()).Count;

    /// <summary>
    /// Counts filled places, not eggs: each of egg-1 to egg-3 adds one if anything lies in it, so
    /// the result runs from 0 to 3.
    /// </summary>
    static int Eggs => Enumerable.Range(1, 3).Count(static i => The<WFSocket>($"{Incubator}egg-{i}").Count > 0);

    void Press(string button) => finger.Tap(At(button)).Rest(0.3f);

    static WFSocket Beak => The<WFSocket>("goose/button/beakful");

    static WFSocket Goods => The<WFSocket>("barn-belt/goods");

    /// <summary>Presses the goose when this is in her beak, and waits until she is done.</summary>
    void FeedGoose(WFDraggableObject meal)
    {
        // The meal must be in the beak before the button is pressed. The check in between makes a
        // failed throw show up here and not later as a missing product.
        Carry(meal, Beak.WorldPosition);
        Assert.Same(Beak, meal.CurrentSocketParent);
        Press("goose/button");
        stage.Wait(2.5f);
    }

    /// <summary>The same with one that nothing in the barn is like.</summary>
    WFDraggableObject FeedGoose(string kind)
    {
        // The copy is made right at the beak and handed to the socket directly, so this way does
        // not test whether a finger could put it there. It is returned because callers may ask
        // what became of it.
        var meal = Resources.Get<Template>(kind)!.Copy(Beak.WorldPosition3).First<WFDraggableObject>()!;
        Beak.Receive(meal);
        stage.Wait(0.5f);
        Press("goose/button");
        stage.Wait(2.5f);
        return meal;
    }

    [Fact]
    public void ThreeEggsHatchBelowTheLidAlsoWhenTheGameWasClosedMeanwhile()
    {
        Open("Barn", 0.5f);
        Press(Incubator + "button-green");
        stage.Wait(10);
        // The clock still shows 11 seconds after about ten have passed. The tap on an egg that
        // follows must neither take it out nor hatch it.
        Assert.Equal("00:11", The<WorldText>(Incubator + "front/text").Text);
        finger.Tap(At(Incubator + "egg-2")).Rest(0.3f);
        Assert.Equal((3, 0), (Eggs, Chicks));

        Press(Incubator + "button-red");
        // These 25 seconds are more than the 11 that were left, so eggs that went on hatching
        // after the red button would be chicks by now.
        stage.Wait(25);
        Assert.Equal((3, 0), (Eggs, Chicks));

        Press(Incubator + "button-green");
        // Five seconds run before the game closes and 22 after it, together more than the whole
        // hatching takes. The time before and after the closing must both end in three chicks and
        // three empty places.
        stage.Wait(5);
        Open("Barn", 0.5f);
        stage.Wait(22);
        Assert.Equal((0, 3), (Eggs, Chicks));
        var cover = The<Transform>(Incubator + "lid/lowered").Object;
        Assert.False(cover.Active);
    }

    [Fact]
    public void ChicksThatHatchLaterStandBesideTheFirstOnes()
    {
        Open("Barn", 0.5f);
        for (var brood = 0; brood < 2; brood++)
        {
            // Fills only places that are empty. In the second round these are the ones whose eggs
            // have hatched, and an egg that already lies there is left alone.
            for (var i = 1; i <= 3; i++)
                if (The<WFSocket>($"{Incubator}egg-{i}") is { Count: 0 } place) place.Receive(Resources.Get<Template>("food/egg")!.Copy(place.WorldPosition3).First<WFDraggableObject>()!);
            Press(Incubator + "button-green");
            stage.Wait(27);
        }
        // Sorted by X, so it is enough to compare neighbours: six chicks give five pairs, and if
        // each pair is more than 0.2 apart, no two others can be closer.
        var places = Scenes.All<WFCFarmHouseChicken>().Where(static one => one.Object.IsShown).Select(static one => one.WorldPositionX).Order().ToArray();
        Assert.Equal(6, places.Length);
        Assert.All(places.Zip(places.Skip(1)), static pair => Assert.True(pair.Second - pair.First > 0.2f, $"one hides another at {pair.First}"));
    }

    [Theory]
    [InlineData("strawberry", "strawberry-jam")]
    [InlineData("orange", "orange-jam")]
    [InlineData("wheat", "bread")]
    public void TheGooseMakesSomethingOfWhatTheFarmGives(string from, string to)
    {
        Open("Barn", 0.8f);
        FeedGoose(Thing(from));
        // Compares only the beginning of the name, so an ending after it does no harm. The beak
        // must be empty as well, or the fruit would not have been used up.
        Assert.Contains(Goods.DraggablesList, thing => thing.Name.StartsWith(to));
        Assert.Equal(0, Beak.Count);
    }

    [Fact]
    public void TheSheepIsAsLargeAsBeforeWhenSomebodyHasHeldIt()
    {
        Open("Barn", 0.6f);
        var (sheep, hand) = (Thing("sheep"), Person("farm-vet").socketData.leftHand!);
        // The size is measured before the hand takes the sheep and again after it is dragged out,
        // so a scale that the hand gave it and that stayed would show as a different width.
        var size = sheep.Physics.SeenBounds.Size.X;
        Assert.True(hand.Receive(sheep));
        stage.Wait(1);
        finger.Drag(sheep, sheep.WorldPosition + new Vector2(2, -1)).Rest(1);
        Assert.False(sheep.HaveASocketParent());
        Assert.Equal(size, sheep.Physics.SeenBounds.Size.X, 0.05f);
    }

    [Fact]
    public void TheGooseTakesEachPailIntoItsBeakButNoSheep()
    {
        Open("Barn", 0.6f);
        var sheep = Thing("sheep");
        Carry(sheep, Beak.WorldPosition);
        Assert.Null(sheep.CurrentSocketParent);
        for (var number = 1; number <= 10; number++)
        {
            // Each pail is only held against the beak's rule with IsFitting and not fed. The name
            // goes into the message, so a failure tells which of the ten was refused.
            var pail = Resources.Get<Template>($"farm/barn/farm_bucket{number}")!.Copy(Beak.WorldPosition3).First<WFDraggableObject>()!;
            stage.Wait(0.1f);
            Assert.True(Beak.IsFitting(pail.Physics), pail.Name);
        }
    }

    [Fact]
    public void TheGooseMakesASaladOfAnEggplantAndNoEgg()
    {
        Open("Barn", 0.8f);
        // The name of this plant contains "egg", so a recipe found by a part of the name could
        // take it for one. Salad shows that the right recipe was chosen.
        FeedGoose("farm/field/grown-eggplant");
        Assert.Contains(Goods.DraggablesList, static thing => thing.Name.StartsWith("green-salad"));
    }

    [Fact]
    public void ThePieThatTheGooseMakesOfAnAppleCanBeEaten()
    {
        Open("Barn", 0.8f);
        FeedGoose("food/red-apple");
        // The name alone is not enough: the pie must also be ready, which is what makes it food
        // that can be eaten.
        Assert.Contains(Goods.DraggablesList, static thing => thing.Name.StartsWith("pie") && thing.Object.First<WFEFoodItem>()!.IsReady);
    }

    [Theory]
    [InlineData("home/drinks/coffee-pot")]
    [InlineData("home/terrace/muffin-orange")]
    public void TheGooseMakesNothingOfWhatDidNotGrow(string kind)
    {
        Open("Barn", 0.8f);
        // Counted before feeding, because the belt need not be empty at the start. Afterwards the
        // count must be the same and the meal still visible, so nothing was made and nothing was
        // swallowed.
        var before = Goods.Count;
        var meal = FeedGoose(kind);
        Assert.Equal(before, Goods.Count);
        Assert.True(meal.Object.IsShown);
    }

    [Fact]
    public void WhatTheGooseMakesLiesSideBySideOnABeltThatStands()
    {
        Open("Barn", 0.8f);
        foreach (var fruit in (ReadOnlySpan<string>)["strawberry", "orange", "raspberry"]) FeedGoose(Thing(fruit));
        var goods = Goods.DraggablesList;
        // Three fruits are fed but four goods expected, since one already lies on the belt when
        // the barn opens. The belt is not started here, so new goods have to find a free place by
        // themselves.
        Assert.Equal(4, goods.Count);
        Assert.All(goods, thing => Assert.All(goods, other => Assert.True(thing == other || MathF.Abs(thing.WorldPositionX - other.WorldPositionX) > 0.3f)));
    }

    [Fact]
    public void TheGoatCanBeShornAllOverAndIsNeverWithoutWool()
    {
        Open("Barn", 0.3f);
        var goat = The<WFCFarmHouseGoat>("goat");
        // The wool left after each of four shearings. The second zero is the rule that matters: a
        // goat at its last stage can be shorn again without the index falling below 0.
        foreach (var left in (ReadOnlySpan<int>)[2, 1, 0, 0])
        {
            var fleece = At("goat/fleece");
            finger.Down(fleece).Rest(0.2f).Move(new(fleece.X - 1.2f, 0.8f), 0.4f).Up().Rest(1);
            Assert.Equal(left, goat.index);
        }
    }

    [Fact]
    public void WhoeverCarriesWoolToOtherPlacesLeavesTheGoatAsMuch()
    {
        for (var day = 1; day <= 5; day++)
        {
            Open("Barn", 0.3f);
            var fleece = The<WFClickSpawner>("goat/fleece");
            // Remembers the tuft that the spawner holds before the pull. Afterwards it must hold
            // another one, or the goat would have nothing left once the first is carried off.
            var last = fleece.SpawnedDraggable;
            finger.Down(fleece.WorldPosition).Rest(0.2f).Move(new(fleece.WorldPositionX - 1.2f, 0.8f), 0.4f).Up().Rest(1);
            Assert.NotSame(last, fleece.SpawnedDraggable);
            CarryOff(fleece.SpawnedDraggable!);
        }
    }

    [Fact]
    public void EachEggThatTheHenLaysIsSeen()
    {
        Open("Barn", 0.66f);
        var hen = The<WFCFarmHouseHen>("hen");
        foreach (var fruit in (string[])["strawberry", "orange"])
        {
            // The counter is set to 2 and then eaten down to 0 by direct calls, so the test need
            // not wait for the hen's own pace. The finger keeps holding the fruit at her beak
            // meanwhile, as foodItem is read in each round.
            hen.count = 2;
            finger.Down(MiddleOf(Thing(fruit))).Rest(0.2f).Move(At("hen/beak"), 0.6f).Rest(0.3f);
            while (hen.count > 0) hen.foodItem!.ConsumeFood(true);
            finger.Up().Rest(1);
        }
        var eggs = Scenes.All<WFEEgg>().FindAll(egg => egg.Object.First<WFDraggableObject>()!.IsLoose).ConvertAll(static egg => egg.WorldPositionX);
        // Two fruits give two loose eggs, and they must lie more than 0.3 apart so that one does
        // not cover the other. The message lists their places.
        Assert.True(eggs.Count == 2 && MathF.Abs(eggs[0] - eggs[1]) > 0.3f, string.Join(' ', eggs));
    }

    [Fact]
    public void TheHenIsAlsoFullOfWhatIsLetGoBeforeHer()
    {
        Open("Barn", 0.66f);
        var hen = The<WFCFarmHouseHen>("hen");
        foreach (var fruit in (string[])["strawberry", "orange", "raspberry"])
        {
            var food = Thing(fruit).Object.First<WFEFoodItem>()!;
            food.currentState = 0;
            // Here the fruit is let go at the beak and not held there. Three such meals must bring
            // exactly one egg.
            finger.Drag(MiddleOf(Thing(fruit)), At("hen/beak")).Rest(1);
        }
        Assert.Single(Scenes.All<WFEEgg>(), static egg => egg.Object.First<WFDraggableObject>()!.IsLoose);
    }

    [Fact]
    public void TheHenIsGladOfWheat()
    {
        Open("Barn", 0.66f);
        finger.Down(MiddleOf(Thing("wheat"))).Rest(0.2f).Move(At("hen/beak"), 0.6f);
        var gladness = The<WFHovering>("hen/beak").Object.FirstAbove<ContentMachine>()!;
        // Asks every 0.05 seconds for at most 2.5 seconds and stops as soon as the state is there,
        // since it may last only briefly. The finger stays down, so the wheat remains before her.
        for (var tries = 0; tries < 50 && gladness.Current != "answers"; tries++) finger.Rest(0.05f);
        Assert.Equal("answers", gladness.Current);
    }

    [Fact]
    public void TheClipperShearsTheGoatToo()
    {
        Open("Barn", 0.3f);
        var clipper = Thing("wool-clipper");
        finger.Down(MiddleOf(clipper)).Rest(0.2f).Move(At("goat/fleece"), 0.4f).Rest(0.5f);
        // One touch of the clipper takes one stage, the same first step to 2 that a pull by hand
        // gives. The clipper must still be running while it is held there.
        Assert.Equal(2, The<WFCFarmHouseGoat>("goat").index);
        Assert.True(clipper.IsMoving);
        finger.Up().Rest(1);
        var (goat, tuft) = (Thing("goat"), The<WFClickSpawner>("goat/fleece").SpawnedDraggable!);
        // The shorn tuft has to be drawn before the goat once the finger lets go, or it would
        // vanish behind her.
        Assert.True(WFUtilities.IsAInFront(tuft.SortingGroup, goat.SortingGroup));
    }

    [Fact]
    public void TheGooseGivesBackWhatSheDoesNotKnow()
    {
        Open("Barn", 0.8f);
        var boots = Thing("rubber-boots");
        FeedGoose(boots);
        // Boots that had been swallowed or were still held in the beak could not be carried off
        // and end without a socket.
        Carry(boots, new(boots.WorldPositionX + 2.5f, 0.8f));
        Assert.Null(boots.CurrentSocketParent);
    }

    [Fact]
    public void WhatLiesOnTheCounterIsSoldOnceAndTheBoardRemembersIt()
    {
        Open("Market", 0.5f);
        var customer = Thing("rabbit");
        Carry(customer, At("till/place") + new Vector2(0, 0.2f), 0.2f);
        // The counter must leave an animal loose. The board later reads 1 after rabbit and melon,
        // so only the melon counted.
        Assert.True(customer.IsLoose);
        var melon = Thing("melon");
        Carry(melon, At("till/place") + new Vector2(0, 0.2f), 0.2f);
        Assert.Equal("digit-1", The<SpriteDisplay>("board/digit 4").Sprite!.Name.Split('/')[^1]);
        Open("Market", 0.5f);
        // The digit is still 1 after reopening, so the sale was neither lost nor counted twice.
        // The counter must also be empty, its lid at rest and its collider working, ready for the
        // next thing.
        Assert.Equal("digit-1", The<SpriteDisplay>("board/digit 4").Sprite!.Name.Split('/')[^1]);
        Assert.Equal(0, The<WFSocket>("till/place").Count);
        Assert.Equal(-0.873f, The<Transform>("rail/lid").LocalPosition.Y, 0.01f);
        Assert.True(The<WFSocket>("till/place").Collider!.Works);
    }

    /// <summary>It is let go so high that it touches the rabbit only as it lands.</summary>
    [Fact]
    public void WhatFallsIntoTheFrontRowLandsBeforeWhoeverFellThereEarlier()
    {
        Open("Market", 0.5f);
        var (rabbit, coin) = (Thing("rabbit"), Thing("coin"));
        // The rabbit is dropped first and has a second to settle, so that it is the earlier one.
        // The coin then falls from far above the same X.
        rabbit.WorldPosition = new(187.3f, 0.1f);
        rabbit.BeginDrop();
        stage.Wait(1);
        Carry(coin, new(187.3f, 4.4f));
        Assert.True(WFUtilities.IsAInFront(coin.SortingGroup, rabbit.SortingGroup), $"It lies at {coin.WorldPosition} behind the rabbit.");
    }

    [Fact]
    public void NobodyIsSoldWithTheStoolTheySitOn()
    {
        Open("Market", 0.5f);
        var (till, farmer) = (The<WFSocket>("till/place"), Person("farmer").DraggableObject);
        var stool = Resources.Get<Template>("footstool")!.Copy(new Vector3(till.WorldPositionX + 2.6f, 0.6f, 0)).First<WFDraggableObject>()!;
        stage.Wait(0.5f);
        // False means that the till would take the stool while it is empty. Once the farmer sits
        // on it the same question must give true, so the till ignores it.
        Assert.False(till.draggableIgnoreInterogations.Invoke(stool, till.WorldPosition));
        // The farmer leaves the old place first, and only then does the stool's own socket receive
        // them.
        farmer.CurrentSocketParent!.Remove(farmer);
        Assert.True(stool.Object.FirstBelow<WFSocket>()!.Receive(farmer));
        Assert.True(till.draggableIgnoreInterogations.Invoke(stool, till.WorldPosition));
    }

    [Fact]
    public void TheScaleShowsThatSomethingLiesInItsBowl()
    {
        Open("Market", 0.5f);
        var melon = Thing("melon");
        Carry(melon, At("applescale/goods") + new Vector2(0, 0.3f), 0.2f);
        Assert.Equal("goods", melon.CurrentSocketParent?.Name);
        Assert.NotEqual(0, The<Transform>("applescale/pointer").LocalAngles.Z);
        Carry(melon, new(melon.WorldPositionX, 0.6f), 0.2f);
        // Lifted out, the pointer must stand at exactly 0 again, not merely near it.
        Assert.Equal(0, The<Transform>("applescale/pointer").LocalAngles.Z);
    }

    [Fact]
    public void TheCowFillsABucketAndTheMachineAGlassAlsoOverNight()
    {
        Open("Barn", 0);
        var bucket = Thing("Bucket");
        // Holds the bucket under the udder for four seconds, long enough to fill it to more than
        // nine tenths. The fill level is the Y scale of the milk picture.
        finger.Down(MiddleOf(bucket)).Rest(0.2f).Move(At("cow/udder") + new Vector2(0, 0.3f), 0.4f).Rest(4).Up().Rest(1);
        Assert.True(The<Transform>("Bucket/look/milk").LocalScale.Y > 0.9f);
        Open("Barn", 0);
        Carry(bucket = Thing("Bucket"), At("milkcan/mouth"), 0.1f);
        Assert.Same(The<WFSocket>("milkcan/mouth"), bucket.CurrentSocketParent);
        // Pouring takes time: right after the bucket is set on the mouth the can is not full, and
        // three seconds later it is. By then the bucket must have left the mouth upright, with its
        // milk at a scale of 0.01 and not 0.
        Assert.InRange(The<Transform>("milkcan/milk").LocalScale.Y, 0, 0.9f);
        stage.Wait(3);
        Assert.False(bucket.HaveASocketParent());
        Assert.Equal(1, The<Transform>("milkcan/milk").LocalScale.Y);
        Assert.Equal((0.01f, 0), (The<Transform>("Bucket/look/milk").LocalScale.Y, Thing("Bucket").LocalRotation));
        Press("milkcan/button");
        // The game closes right after the button is pressed, so the glass must still be full and
        // the tank empty on the next opening.
        Open("Barn", 0);
        Assert.Equal(3, Thing("cup_milk").Object.First<WFEFoodItem>()!.currentState);
        Assert.Equal(0, The<Transform>("milkcan/milk").LocalScale.Y);

        // A full glass takes no more, and the tank keeps its milk.
        The<Transform>("milkcan/milk").LocalScale = Vector3.One;
        // The tank was filled by hand just before, while the glass stands full at state 3.
        // Pressing again must therefore leave the level at 1.
        Press("milkcan/button");
        stage.Wait(1);
        Assert.Equal(1, The<Transform>("milkcan/milk").LocalScale.Y);

        // Thrown away it comes back without any.
        var glass = Thing("cup_milk");
        glass.DestroyMe();
        Assert.Equal(0, glass.Object.First<WFEFoodItem>()!.currentState);
    }

    [Fact]
    public void ABucketThatIsTakenWhileItPoursDoesNotHangInTheAirAfterwards()
    {
        Open("Barn", 0);
        var bucket = Thing("Bucket");
        The<Transform>("Bucket/look/milk").LocalScale = Vector3.One;
        Carry(bucket, At("milkcan/mouth"), 0.1f);
        // Takes hold of the bucket while it still pours. The can must fill up all the same, and
        // the bucket must not go back to the mouth after the finger lets go.
        finger.Down(MiddleOf(bucket)).Rest(3).Up().Rest(1);
        Assert.Equal(1, The<Transform>("milkcan/milk").LocalScale.Y);
        Assert.False(bucket.HaveASocketParent());
    }

    [Fact]
    public void AClipperThatIsLetGoAtTheSheepLiesBeforeIt()
    {
        Open("Barn", 0.4f);
        var (sheep, clipper) = (Thing("sheep"), Thing("wool-clipper"));
        finger.Drag(clipper, sheep.WorldPosition + new Vector2(0.4f, 0.7f)).Rest(1.5f);
        // Both end up at the same spot, so only the drawing order decides whether the clipper can
        // still be seen and taken.
        Assert.True(WFUtilities.IsAInFront(clipper.SortingGroup, sheep.SortingGroup));
    }

    [Theory]
    [InlineData("home", "Kitchen", "blender", 1, 0.25f)]
    [InlineData("stores", "IceParlour", "juggler", 3, 2)]
    public void TheFarmsOrangeMakesOrangeJuiceElsewhere(string place, string room, string machine, float top, float button)
    {
        Open("Barn", 1);
        // The orange travels in the vet's hand: she is brought along to the other place, and it is
        // taken from her there.
        Assert.True(Person("farm-vet").socketData.rightHand!.Receive(Thing("orange")));
        stage.Wait(1);
        Visit(place, room, 1);
        BringIn(Person("farm-vet"), WFCameraBounds.Instance!.WorldPosition with { Y = 0.8f });
        Carry(Thing("orange"), At(machine) + new Vector2(0, top));
        finger.Tap(At(machine) + new Vector2(0, button)).Rest(5);
        // The two places use different machines. The colour comes from the blender where there is
        // one, and otherwise from the bottle below the smoothie machine.
        var juice = The<WFCStoresBlender>(machine).Live()?.liquidColor ?? The<WFCSmoothieMachine>(machine).Object.FirstBelow<WFEBottle>()!.color;
        // A middling green with little blue is what tells orange juice from a red or a purple one.
        Assert.InRange(juice.G, 0.4f, 0.7f);
        Assert.InRange(juice.B, 0, 0.3f);
    }
}
