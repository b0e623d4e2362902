namespace Wrenfold.Tests;

public sealed class SweetShopTests() : InPlace("stores")
{
    static WFEPopcornBox BoxIn(string machine) => The<WFSocket>(machine + "/place").FirstChild!.Object.First<WFEPopcornBox>()!;

    [Fact]
    public void OnlyASpinningMachineSpinsACloudRoundABareStick()
    {
        Open("SweetShop", 0);
        var tin = At("cloudmaker/sticks") + new Vector2(0, 0.5f);
        var bowl = At("cloudmaker/bowl");
        finger.Down(tin).Rest(0.2f).Move(bowl).Rest(1.5f);
        var stick = Scenes.All<WFDraggableObject>().Find(thing => thing.IsMoving)!.Object.First<WFEFoodItem>()!;
        Assert.Equal(0, stick.currentState);
        finger.Move(new(bowl.X, 0.6f)).Up().Rest(1);
        finger.Tap(At("cloudmaker") + new Vector2(0, 0.3f));
        Open("SweetShop", 0);
        Assert.True(The<WFCStoresCottonCandyMachine>("cloudmaker").isOn);
        for (var more = 0; more < 8; more++)
        {
            finger.Down(tin).Rest(0.2f).Move(bowl).Rest(1.3f);
            stick = Scenes.All<WFDraggableObject>().Find(thing => thing.IsMoving)!.Object.First<WFEFoodItem>()!;
            Assert.Equal(3, stick.currentState);
            finger.Move(new(bowl.X + 1, 0.6f)).Up().Rest(0.8f);
        }
    }

    [Fact]
    public void TwoSticksInTheBowlWearACloudEach()
    {
        Open("SweetShop", 0);
        finger.Tap(At("cloudmaker") + new Vector2(0, 0.3f));
        var (tin, bowl) = (At("cloudmaker/sticks") + new Vector2(0, 0.5f), At("cloudmaker/bowl"));
        finger.Down(tin).Rest(0.2f).Move(bowl - new Vector2(0.5f, 0)).Rest(0.2f);
        stage.Finger(1).Down(tin).Rest(0.2f).Move(bowl + new Vector2(0.5f, 0)).Rest(1.3f);
        Assert.Equal([3, 3], Scenes.All<WFDraggableObject>().Where(static thing => thing.IsMoving).Select(static stick => stick.Object.First<WFEFoodItem>()!.currentState));
    }

    [Fact]
    public void WhereABoxForPopcornWasTakenTheNextOneWaitsSoon()
    {
        Open("SweetShop", 0);
        var place = The<WFSocket>("corncob-blue/place");
        for (var box = 0; box < 7; box++)
        {
            Assert.Equal(1, place.Count);
            Carry(place.FirstChild!, new(place.WorldPositionX - 2 + box % 4 * 0.7f, 0.6f));
            stage.Wait(6);
        }
    }

    [Theory]
    [InlineData("corncob-blue", "Blue")]
    [InlineData("corncob-red", "Red")]
    [InlineData("corncob-yellow", "Yellow")]
    public void ABoxThatIsBeingFilledInTheEveningCanBeEmptiedInTheMorningAndFilledAgain(string machine, string color)
    {
        Open("SweetShop", 0);
        finger.Tap(The<WFClickableObject>(machine + "/button"));
        stage.Wait(1.5f);
        Assert.InRange(BoxIn(machine).currLevel, 1, 3);
        Assert.False(The<WFSocket>(machine + "/place").FirstChild!.Physics.DraggableCollider!.Works);
        Open("SweetShop", 0);
        for (var round = 0; round < 2; round++)
        {
            var box = BoxIn(machine);
            Assert.Equal(5, box.currLevel);
            Assert.True(The<WFSocket>(machine + "/place").FirstChild!.Physics.DraggableCollider!.Works);
            for (var left = 4; left >= 0; left--)
            {
                var heap = box.Object.AllBelow<WFClickSpawner>().Find(one => one.Name == color)!;
                finger.Down(heap.WorldPosition).Rest(0.2f).Move(new(At(machine).X, 0.5f)).Up().Rest(0.6f);
                Assert.Equal(left, box.currLevel);
            }
            finger.Tap(The<WFClickableObject>(machine + "/button"));
            stage.Wait(5.5f);
        }
    }

    [Fact]
    public void AStrawberryOnAForkWearsChocolateAndANewOneDoesNot()
    {
        Open("SweetShop");
        var fork = Thing("chocolate-fork");
        var tip = fork.Object.FirstBelow<WFSocket>()!;
        var grip = MiddleOf(fork);
        var dish = At("fruit-dish/left");
        finger.Down(grip).Rest(0.3f).Move(dish + new Vector2(0, 0.2f), 0.6f).Rest(0.4f);
        Assert.Equal(1, tip.Count);
        var fruit = tip.FirstChild!.Object.First<WFEFoodItem>()!;
        Assert.EndsWith("strawberry", fruit.foodSprites[0].Name);
        Assert.DoesNotContain("dipped", fruit.foodSprites[0].Name);
        finger.Move(At("stores-fountain") + new Vector2(0, 1.6f), 0.5f).Rest(1.3f);
        Assert.Contains("dipped", fruit.foodSprites[0].Name);
        finger.Move(new(At("stores-fountain").X - 1.5f, 0.7f)).Up().Rest(3);
        Assert.Equal(1, The<WFSocket>("fruit-dish/left").Count);
        Assert.DoesNotContain("dipped", The<WFSocket>("fruit-dish/left").FirstChild!.Object.First<WFEFoodItem>()!.foodSprites[0].Name);
    }

    [Fact]
    public void AFountainThatWasTurnedOffDipsNothingUntilItRunsAgain()
    {
        Open("SweetShop");
        var (fork, fountain) = (Thing("chocolate-fork"), At("stores-fountain"));
        finger.Tap(fountain + new Vector2(0, 0.4f));
        finger.Down(MiddleOf(fork)).Rest(0.3f).Move(At("fruit-dish/left") + new Vector2(0, 0.2f), 0.6f).Rest(0.4f);
        var fruit = fork.Object.FirstBelow<WFSocket>()!.FirstChild!.Object.First<WFEFoodItem>()!;
        finger.Move(fountain + new Vector2(0, 1.6f), 0.5f).Rest(1.3f);
        Assert.DoesNotContain("dipped", fruit.foodSprites[0].Name);
        stage.Finger(1).Tap(fountain + new Vector2(0, 0.4f)).Rest(1.3f);
        Assert.Contains("dipped", fruit.foodSprites[0].Name);
    }

    [Fact]
    public void AForkSpearsTheStrawberryInTheOtherHand()
    {
        Open("SweetShop");
        var (fork, dish, other) = (Thing("chocolate-fork"), The<WFSocket>("fruit-dish/middle"), stage.Finger(1));
        var tip = fork.Object.FirstBelow<WFSocket>()!;
        // Away from the dish, where it would take another one.
        fork.WorldPosition = new(dish.WorldPositionX - 3, 0.8f);
        stage.Wait(0.5f);
        for (var i = 0; i < 2; i++)
        {
            var (fruit, free) = (dish.FirstChild!, dish.WorldPosition + new Vector2(-1, 3));
            other.Down(MiddleOf(fruit)).Rest(0.3f).Move(free).Rest(0.2f);
            finger.Down(MiddleOf(fork)).Rest(0.3f).Move(free + new Vector2(0, -0.9f)).Rest(0.2f);
            other.Up();
            finger.Move(free + new Vector2(-2, -2)).Up().Rest(1);
            Assert.Same(tip, fruit.CurrentSocketParent);
            Carry(fruit, new(fruit.WorldPositionX - 1, 0.7f), 3);
            Assert.Equal(0, tip.Count);
        }
    }

    [Fact]
    public void TheWallGivesOneSweetAfterTheOther()
    {
        Open("SweetShop", 1);
        for (var sweet = 0; sweet < 12; sweet++)
        {
            finger.Tap(At("candywall") + new Vector2(-0.5f, 2)).Rest(0.7f).Tap(At("candywall") + new Vector2(-0.5f, 2)).Rest(0.7f);
            var chute = The<Transform>("chute/sweet");
            Assert.Equal(1, chute.Children.Count);
            Carry(chute.Children[0].Object.First<WFDraggableObject>()!, new(At("candywall").X - 1, 0.5f), 0.5f);
            Assert.Equal(0, chute.Children.Count);
        }
    }
}
