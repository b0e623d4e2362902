namespace Wrenfold.Tests;

/// <summary>What is made and eaten on the terrace: ice cream, muffins, and what is better not drunk.</summary>
public sealed class SweetTests : AtHome
{
    static WFEIcecreamHandler? Cone => Scenes.First<WFEIcecreamHandler>();

    static WFESilverware Spoon => Thing("spoon_icecream").Object.First<WFESilverware>()!;

    static WFEMixerCup Cup => Scenes.First<WFEMixerCup>()!;

    static WFEPotion Potion => Thing("frog-potion").Object.First<WFEPotion>()!;

    static bool IsInSmoke => Scenes.All<ParticleEffect>().Exists(static one => one.Name.StartsWith("smoke-puff") && one.Living.Length > 0);

    static Finger Take(Finger hand, WFDraggableObject thing, Vector2 to) => hand.Down(MiddleOf(thing)).Rest(0.1f).Move(to + hand.Place - thing.WorldPosition).Rest(0.1f);

    static int Scoops => Cone!.scoopsIcecreamFoodItem!.Enabled ? Cone.scoopsIcecreamFoodItem.currentState + 1 : 0;

    /// <summary>The cone is in the other hand.</summary>
    void Scoop(string flavour)
    {
        var tub = The<WFEFoodItemNoSprite>(flavour);
        Take(finger, Thing("spoon_icecream"), tub.WorldPosition + new Vector2(0.2f, 0.4f)).Rest(0.6f);
        Assert.False(Spoon.isEmpty);
        finger.Move(finger.Place + Cone!.WorldPosition + new Vector2(0.2f, 1.1f) - Spoon.WorldPosition).Rest(1.2f);
        Assert.True(Spoon.isEmpty);
        finger.Up();
    }

    [Fact]
    public void ScoopsArePutOnAConeAndEatenBeforeIt()
    {
        Open("Terrace", 0.5f);
        var rack = Place<WFSocket>("ice-tub", "cones");
        var other = stage.Finger(1);
        other.Down(rack.WorldPosition + new Vector2(0, 0.3f)).Move(new Vector2(rack.WorldPositionX + 1.2f, 2.5f)).Rest(0.2f);
        Scoop("pink");
        Scoop("mint");
        Assert.Equal(2, Scoops);
        string[] Looks() => [.. Cone!.scoopsIcecreamFoodItem!.foodObjects.Where(static one => one.Active).Select(static one => one.First<SpriteDisplay>()!.Sprite!.Name)];
        var looks = Looks();
        Assert.Equal(["pink", "mint"], looks.Select(static look => look.Split('/')[^1]));
        other.Move(new(rack.WorldPositionX + 1.5f, 0.8f)).Up().Rest(0.5f);

        for (var day = 2; day <= 3; day++)
        {
            Open("Terrace", 0.5f);
            Assert.Equal(looks, Looks());
        }
        var grandma = Person("grandma");
        TakeOut(grandma, new(Cone!.WorldPositionX - 3.5f, 0.5f));
        var cone = Cone.GetObject<WFDraggableObject>()!;
        finger.Down(MiddleOf(cone)).Rest(0.1f).Move(grandma.socketData.mouth!.WorldPosition).Rest(0.95f);
        Assert.Equal(1, Scoops);
        finger.Rest(1);
        Assert.Equal((0, 1), (Scoops, Cone.coneFoodItem!.currentState));
        finger.Rest(2.5f);
        Assert.Null(Cone);
        finger.Up();
    }

    [Fact]
    public void ASpoonThatIsLetGoOverAConeLeavesItsScoopThere()
    {
        Open("Terrace", 0.5f);
        var rack = Place<WFSocket>("ice-tub", "cones");
        finger.Down(rack.WorldPosition + new Vector2(0, 0.3f)).Move(new Vector2(rack.WorldPositionX + 1.2f, 0.8f)).Rest(0.2f).Up().Rest(0.5f);
        var tub = The<WFEFoodItemNoSprite>("mint");
        Take(finger, Thing("spoon_icecream"), tub.WorldPosition + new Vector2(0.2f, 0.4f)).Rest(0.6f);
        finger.Move(finger.Place + Cone!.WorldPosition + new Vector2(0.2f, 1.1f) - Spoon.WorldPosition).Rest(0.2f);
        Assert.Equal((false, 0), (Spoon.isEmpty, Scoops));
        finger.Up().Rest(0.5f);
        Assert.Equal((true, 1), (Spoon.isEmpty, Scoops));
    }

    [Fact]
    public void ThreeScoopsFitOnAConeInAHandWithoutBeingEaten()
    {
        Open("Terrace", 0.5f);
        var hand = Person("big-cousin").socketData.leftHand!;
        finger.Down(Place<WFSocket>("ice-tub", "cones").WorldPosition + new Vector2(0, 0.3f)).Move(hand.WorldPosition + new Vector2(0, 0.3f)).Rest(0.2f).Up().Rest(0.3f);
        finger.Down(MiddleOf(Thing("spoon_icecream"))).Rest(0.1f);
        void Bring(Vector2 place) => finger.Move(finger.Place + place - Spoon.foodSprite!.Transform.Position.Flat()).Rest(1.2f);
        foreach (var (flavour, scoop) in new[] { "pink", "cream", "mint" }.Zip(Cone!.scoopsIcecreamFoodItem!.foodObjects))
        {
            Bring(The<WFEFoodItemNoSprite>(flavour).WorldPosition + new Vector2(0, 0.15f));
            Bring(scoop.Transform.Position.Flat());
        }
        Assert.Equal((true, 3), (hand.DraggablesList.Contains(Cone.GetObject<WFDraggableObject>()!), Scoops));
    }

    [Fact]
    public void AMachineFillsOnlyWholeConesWithoutScoops()
    {
        Open("Terrace", 0.5f);
        finger.Down(Place<WFSocket>("ice-tub", "cones").WorldPosition + new Vector2(0, 0.3f)).Move(finger.Place + new Vector2(1, 0)).Rest(0.2f);
        var (cone, filling) = (Cone!, Cone!.spritesIcecreamFoodItem!);
        cone.FillIcecream(Color.Parse("#FF9DD6"));
        Assert.Equal((true, false, 2), (filling.Enabled, cone.coneFoodItem!.Enabled, filling.currentState));
        Assert.Equal(Color.Parse("#FF9DD6"), filling.Object.First<SpriteDisplay>()!.Color);
        // Eaten up, it is a cone again; bitten, it takes no more.
        for (var bite = 0; bite < 3; bite++) filling.ConsumeFood(true);
        Assert.Equal((false, true), (filling.Enabled, cone.coneFoodItem.Enabled));
        cone.coneFoodItem.ConsumeFood(true);
        cone.FillIcecream(Color.White);
        Assert.False(filling.Enabled);
        finger.Up();
    }

    void Add(string thing)
    {
        Take(finger, Thing(thing), Cup.WorldPosition + new Vector2(0, 0.7f)).Up().Rest(0.5f);
    }

    [Fact]
    public void FlourOfTheKitchenIsGoodForTheBatterToo()
    {
        Open("Terrace", 0.92f);
        var flour = The<WFDraggableObject>("flour");
        WFUtilities.SetParent(flour.Object, Cup.Object.Parent);
        flour.WorldPosition = Cup.WorldPosition + new Vector2(-1.6f, -2);
        flour.BeginDrop();
        stage.Wait(0.5f);
        Add("flour");
        Assert.True(Cup.CheckIfFloured);
    }

    [Theory]
    [InlineData("Flour_Brown", "muffin-brown", false)]
    [InlineData("Flour_Yellow", "muffin-yellow", true)]
    public void AnEggFlourAndMilkBecomeMuffins(string flour, string muffin, bool gameCloses)
    {
        Open("Terrace", 0.92f);
        Add(flour);
        Assert.True(Cup.CheckIfFloured);
        // A second flour stays outside.
        Add("Flour_Orange");
        Assert.False(Cup.isOrangeFloured);
        Take(finger, Thing("Flour_Orange"), Cup.WorldPosition + new Vector2(-5, -2.3f)).Up();
        Add("egg");
        Assert.True(Cup.isEgged);
        Take(finger, Thing("milk-carton"), Cup.WorldPosition + new Vector2(0.3f, 0.8f)).Rest(0.2f).Move(finger.Place + new Vector2(1.5f, 1)).Rest(1);
        Assert.False(Cup.isMilked);
        finger.Move(finger.Place - new Vector2(1.5f, 1)).Rest(0.8f);
        Assert.True(Cup.isMilked);
        finger.Move(finger.Place + new Vector2(3, 0)).Up().Rest(1.2f);
        Assert.Equal(Cup.milkColor, Cup.liquid!.Color);
        if (gameCloses) Open("Terrace", 0.92f);

        var tray = Place<WFSocket>("muffin-tray", "inside");
        Take(finger, Cup.Object.First<WFDraggableObject>()!, tray.WorldPosition + new Vector2(0, 0.4f)).Rest(0.7f);
        Assert.Equal((false, false, false), (Cup.isEgged, Cup.isMilked, Cup.CheckIfFloured));
        finger.Move(finger.Place + new Vector2(1, 0.3f)).Up();
        if (gameCloses) Open("Terrace", 0.92f);
        stage.Wait(4);
        var baked = Scenes.All<WFDraggableObject>().FindAll(static one => one.Name.StartsWith("muffin-"));
        Assert.Equal(3, baked.Count);
        Assert.All(baked, one => Assert.True(one.Name.StartsWith(muffin) && one.HaveASocketParent()));

        // Over a full tray the next batter makes new ones, and no old ones lie before them.
        Cup.isEgged = Cup.isMilked = Cup.isOrangeFloured = true;
        Take(finger, Cup.Object.First<WFDraggableObject>()!, tray.WorldPosition + new Vector2(0, 0.4f)).Rest(0.7f).Move(finger.Place + new Vector2(1, 0.3f)).Up();
        stage.Wait(4);
        baked = Scenes.All<WFDraggableObject>().FindAll(static one => one.Name.StartsWith("muffin-"));
        Assert.Equal(3, baked.Count);
        Assert.All(baked, static one => Assert.StartsWith("muffin-orange", one.Name));
    }

    [Theory]
    [InlineData("time passes")]
    [InlineData("the game closes")]
    [InlineData("in a bin")]
    public void WhoDrinksThePotionIsAFrogForAWhile(string end)
    {
        Open("Terrace", 0.77f);
        var grandma = Person("grandma");
        BringIn(grandma, new(Potion.WorldPositionX + 3, 0.5f));
        var bottle = Thing("frog-potion");
        finger.Down(MiddleOf(bottle)).Rest(0.1f).Move(grandma.socketData.mouth!.WorldPosition).Rest(2);
        Assert.True(grandma.Object.Active);
        finger.Rest(0.7f);
        Assert.True(IsInSmoke);
        finger.Rest(0.3f);
        var frog = Thing("frog");
        Assert.Equal((false, true), (grandma.Object.Active, frog.Object.IsShown));
        finger.Up().Rest(1);
        Take(finger, frog, new(frog.WorldPositionX + 2, 0.9f)).Up().Rest(0.5f);
        var place = frog.WorldPositionX;
        switch (end)
        {
            case "time passes":
                stage.Wait(110);
                Assert.False(grandma.Object.Active);
                stage.Wait(10);
                break;
            case "the game closes":
                Open("Terrace", 0.77f);
                break;
            default:
                frog.DestroyMe();
                stage.Wait(0.2f);
                Assert.True(IsInSmoke);
                break;
        }
        grandma = Person("grandma");
        Assert.True(grandma.Object.Active);
        Assert.Equal(place, grandma.WorldPositionX, 0.05f);
        stage.Wait(45);
        Assert.Equal(2, Potion.potion!.currentState);
        Assert.NotNull(Potion.Transform.Children[1].Object.First<WFDraggableObject>());
    }

    [Fact]
    public void AFrogOfAnotherPlaceIsGrandmaAgainWhenItIsThrownAway()
    {
        Open("Terrace", 0.77f);
        Assert.True(Person("father").socketData.rightHand!.Receive(Thing("frog-potion")));
        Visit("mall", "Plaza");
        var grandma = Person("grandma");
        var middle = WFCameraBounds.Instance!.WorldPosition;
        BringIn(Person("father"), middle with { Y = 0.8f });
        BringIn(grandma, middle + new Vector2(-3, -3));
        var potion = Scenes.First<WFEPotion>()!;
        finger.Down(MiddleOf(potion.Object.First<WFDraggableObject>()!)).Rest(0.1f).Move(grandma.socketData.mouth!.WorldPosition).Rest(3.2f).Up().Rest(1);
        Assert.False(grandma.Object.Active);
        potion.objectToSpawn!.DestroyMe();
        Assert.True(grandma.Object.Active);
        // At home its bottle is as full as ever.
        Visit("home", "Terrace", 0.77f);
        Assert.Equal("frog", Potion.objectToSpawn.Live()?.Name);
        Assert.DoesNotContain(Scenes.All<WFDraggableObject>(), static one => one.Name == "frog");
    }

    [Fact]
    public void WhoHoldsACatThatDrinksStaysWhoTheyAre()
    {
        Open("Terrace", 0.77f);
        var (grandma, cat) = (Person("grandma"), Pet("cat"));
        BringIn(grandma, new(Potion.WorldPositionX + 3, 0.5f));
        if (cat.IsInMenu()) cat.PullOutFromMenu();
        Assert.True(grandma.socketData.leftHand!.Receive(cat.DraggableObject));
        stage.Wait(1);
        finger.Down(MiddleOf(Thing("frog-potion"))).Rest(0.1f).Move(cat.socketData.mouth!.WorldPosition).Rest(3.5f).Up();
        Assert.Equal((true, 2), (grandma.Object.Active, Potion.potion!.currentState));
    }

    [Fact]
    public void AParachuteProtects()
    {
        Open("Terrace", 0.77f);
        var grandma = Person("grandma");
        TakeOut(grandma, new(Potion.WorldPositionX + 3, 0.5f));
        var chute = The<WFDraggableObject>("parachute");
        Assert.True(grandma.socketData.accesory!.Receive(chute));
        finger.Down(MiddleOf(Thing("frog-potion"))).Rest(0.1f).Move(grandma.socketData.mouth!.WorldPosition).Rest(3.5f).Up();
        Assert.True(grandma.Object.Active);
        Assert.Null(Scenes.All<WFDraggableObject>().Find(static one => one.Name == "frog"));
    }
}
