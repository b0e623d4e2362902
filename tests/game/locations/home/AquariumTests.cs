/*
 * Checks that the fish of the living room end up swimming in their tank whatever is done to them:
 * dropped, held, thrown away, won as a gift or left in somebody's hand. IsSwimming is the shared
 * measure, and it needs the tank in a running scene because it waits to see the fish move. Many
 * tests run it again after another Open, to cover the next day. The close view of the tank, a room
 * of its own named Aquarium, is tested for its menus and its way back.
 */
using Wrenfold.Custom;

namespace Wrenfold.Tests;

/// <summary>The fish tank in the living room.</summary>
public sealed class AquariumTests : AtHome
{
    static WFDraggableObject Fish => Thing("clownfish");

    /// <summary>
    /// The collider of the socket named swimming is the water; its bounds also serve as the
    /// reference point for drags.
    /// </summary>
    static BoxCollider Tank => Place("tank", "swimming").Object.First<BoxCollider>()!;

    /// <summary>On its way, and with its whole body in the water.</summary>
    void IsSwimming(WFDraggableObject fish)
    {
        // The position is noted before the wait, since the last check compares it with the one
        // half a second later.
        var (place, body, water) = (fish.WorldPositionX, fish.Physics.DraggableCollider!.Bounds, Tank.Bounds);
        Assert.Equal("swimming", fish.CurrentSocketParent?.Name);
        // Elsewhere it would be drawn behind the tank.
        Assert.Equal(fish.CurrentSocketParent!.Object, fish.Object.Parent);
        // Left and right edges may stick out by 0.05, while for the height just the middle of the
        // body has to be in the water.
        Assert.InRange(body.Left, water.Left - 0.05f, water.Right);
        Assert.InRange(body.Right, water.Left, water.Right + 0.05f);
        Assert.InRange(body.Centre.Y, water.Bottom, water.Top);
        stage.Wait(0.5f);
        Assert.NotEqual(place, fish.WorldPositionX);
    }

    [Theory]
    [InlineData(-3, 0.6f)]
    [InlineData(0.3f, 2.5f)]
    [InlineData(0.2f, -0.5f)]
    [InlineData(2.5f, -3.2f)]
    public void LetGoAnywhereAFishJumpsBackIntoItsTank(float x, float y)
    {
        Open("LivingRoom", 0.8f);
        for (var day = 1; day <= 2; day++)
        {
            IsSwimming(Fish);
            finger.Down(MiddleOf(Fish)).Rest(0.2f).Move(Tank.Bounds.Centre.Flat() + new Vector2(x, y)).Rest(0.3f).Up().Rest(1);
            IsSwimming(Fish);
            Open("LivingRoom", 0.8f);
        }
    }

    [Fact]
    public void FoodRainsIntoTheTankWhileItIsHeldOverIt()
    {
        Open("LivingRoom", 0.8f);
        // Several things may be called door, so this one is picked by the name two levels above
        // it. It has to be opened before the food can be taken.
        finger.Tap(MiddleOf(Scenes.All<WFClickableObject>().Find(static door => door.Name == "door" && door.Object.Parent?.Parent?.Name == "fish-tank")!)).Rest(1);
        var food = Thing("fish-food");
        finger.Down(MiddleOf(food)).Rest(0.2f).Move(Tank.Bounds.Centre.Flat()).Rest(0.5f);
        // Checked while the finger still holds the box, as the food is meant to fall during the
        // holding and not after the drop.
        Assert.NotEmpty(food.Object.FirstBelow<WFESaltAndPepper>()!.saltPepperPs!.Living.ToArray());
        finger.Up();
    }

    [Fact]
    public void SomebodyHoldsAFishUntilTheyLetGoInAnotherRoom()
    {
        Open("LivingRoom", 0.8f);
        var grandma = Person("grandma");
        TakeOut(grandma, new(Tank.Bounds.Centre.X - 2.5f, 0.5f));
        Assert.True(grandma.socketData.leftHand!.Receive(Fish));
        Open("LivingRoom", 0.8f);
        var hand = Person("grandma").socketData.leftHand!;
        // A fish in a hand stays there over the night; being reopened alone does not send it back.
        Assert.Equal(hand, Fish.CurrentSocketParent);
        finger.Down(MiddleOf(Fish)).Rest(0.2f);
        // The camera leaves while the finger still holds the fish, so the fish is let go in the
        // hall, away from its tank.
        Cameras.GoToRoom("Hall", 0.5f, 0);
        finger.Rest(1).Up().Rest(0.5f);
        Open("LivingRoom", 0.8f);
        IsSwimming(Fish);
    }

    [Fact]
    public void AFishThatSwimsAgainWhenSomebodyLooksLeavesTheHandFree()
    {
        Open("LivingRoom", 0.8f);
        var fish = Scenes.First<WFCHomeSetMenu>(inactiveToo: true)!.fishes[0].Object.First<WFDraggableObject>()!;
        var hand = Person("father").socketData.rightHand!;
        // The fish is taken from its socket by hand before it is given away, so that the tank does
        // not go on counting it.
        fish.CurrentSocketParent!.Remove(fish);
        Assert.True(hand.Receive(fish));
        Go("Aquarium");
        // Going to the close view puts the fish back, and the count of 0 shows that the hand has
        // really given it up and can take something else.
        Assert.Equal(("swimming", 0), (fish.CurrentSocketParent?.Name, hand.Count));
    }

    [Fact]
    public void AFishThatIsThrownAwayIsBackInItsTankAfterAWhile()
    {
        Open("LivingRoom", 0.8f);
        Fish.DestroyMe();
        // The return takes its time, so the wait is long; Fish then looks up whichever clownfish
        // is there.
        stage.Wait(34);
        IsSwimming(Fish);
    }

    [Fact]
    public void AFishThatSomebodyLetsFallJumpsBackIntoItsTank()
    {
        Open("LivingRoom", 0.8f);
        var grandma = Person("grandma");
        BringIn(grandma, new(Tank.Bounds.Centre.X - 2.5f, 0.5f));
        Place("tank", "swimming").Remove(Fish);
        Assert.True(grandma.socketData.leftHand!.Receive(Fish));
        // Discarding empties the hand without a finger, so the fish must find its way home with no
        // drag to end.
        grandma.socketData.leftHand!.DiscardAll();
        stage.Wait(2);
        IsSwimming(Fish);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AFishThatIsWonSwimsInTheTank(bool isThere)
    {
        Open("Hall");
        // Includes inactive objects, because the golden fish is hidden until it is won.
        static WFDraggableObject Golden() => Scenes.All<WFDraggableObject>(inactiveToo: true).Find(static one => one.Name == "golden-fish")!;
        Assert.False(Golden().Active);
        Golden().Active = true;
        // Takes the fish out of its parent and puts it in the middle of the view, where a gift
        // would be shown.
        WFUtilities.FreeTransform(Golden().Object);
        Golden().WorldPosition = WFCameraBounds.Instance!.WorldPosition;
        stage.Wait(0.2f);
        if (isThere)
        {
            // In this case the fish is already in the tank when it is won, and is switched off and
            // on again there before the gift is handed out.
            Assert.True(Golden().Object.First<WFCHomeFish>()!.aquariumSocket!.Target!.First<WFSocket>()!.Receive(Golden()));
            Golden().Active = false;
            Golden().Active = true;
        }
        Golden().Object.First<WFGiftItem>()!.AllocateGift(0, null);
        stage.Wait(1);
        // Winning the fish also moves the view from the hall to the room with the tank.
        Assert.Equal("LivingRoom", Cameras.CurrentRoom!.RoomName);
        for (var day = 1; day <= 2; day++)
        {
            IsSwimming(Golden());
            Open("LivingRoom", 0.8f);
        }
    }

    [Fact]
    public void FromNearThereAreNoMenusButAWayBack()
    {
        Open("LivingRoom", 0.8f);
        // The first value is the hearts display, the second whether some user interface has an
        // enabled canvas. They must change together.
        static (bool, bool) Menus() => (WFHeartsUI.Instance!.Active, WFUserInterface.instances.Exists(static one => one.Object.First<Canvas>() is { Enabled: true }));
        static WFRoomNavigator Back() => Scenes.First<WFCHomeSetMenu>()!.backButton!;
        for (var day = 1; day <= 2; day++)
        {
            Go("Aquarium");
            var gifts = Scenes.First<WFGiftSystem>()!;
            // A gift screen that opens and closes here must not bring the menus back with it.
            Assert.True(gifts.ShowGiftScreen(1));
            gifts.HideGiftScreen();
            Assert.Equal((false, false), Menus());
            finger.Tap(Back().WorldPosition).Rest(2);
            Assert.Equal((true, true), Menus());
            Go("Aquarium");
            Assert.Equal((false, false), Menus());
            // Starting directly in the close view must hide the menus just as walking into it
            // does.
            Open("Aquarium");
            Assert.Equal((false, false), Menus());
            // The button sits at a fixed offset from the middle of the view, up and to the left.
            Assert.Equal(WFCameraBounds.Instance!.WorldPosition + new Vector2(-5.9f, 2.9f), Back().WorldPosition);
            finger.Tap(Back().WorldPosition).Rest(2);
            Assert.Equal("LivingRoom", Cameras.CurrentRoom!.RoomName);
            Assert.Equal((true, true), Menus());
            Assert.Equal("view", Back().Object.Parent!.Name);
        }
    }

    [Fact]
    public void TheOthersSwimAlsoWhileSomebodyHasOneOfThem()
    {
        Open("LivingRoom", 0.8f);
        static List<WFCHomeFish> School() => Scenes.First<WFCHomeSetMenu>(inactiveToo: true)!.fishes;
        var friend = WFECharacterController.characters.Find(static one => one.bodyType == CharacterBodyType.Adult)!;
        friend.PullOutFromMenu();
        Assert.True(friend.socketData.rightHand!.Receive(School()[1].Object.First<WFDraggableObject>()!));
        stage.Wait(1);
        Open("LivingRoom", 0.8f);
        Go("Aquarium");
        // Notes where the fish are once the close view is open, including the one that spent the
        // night in a hand.
        var places = School().ConvertAll(static fish => fish.WorldPositionX);
        stage.Wait(0.5f);
        Assert.Equal(3, places.Count);
        // Pairs each fish with its earlier place; the count of 3 before it keeps an empty or
        // shortened list from passing.
        Assert.All(School().Zip(places), static fish => Assert.NotEqual(fish.Second, fish.First.WorldPositionX));
    }
}
