using Wrenfold.Custom.Bakery;

namespace Wrenfold.Tests;

public sealed class CakeStudioTests() : InPlace("bakery")
{
    static WFCBakeryCakeHandlerv2 Cake => The<WFCBakeryCakeSocket>("easel/plate").Base!;

    /// <summary>The kitchen next door has one as well.</summary>
    static WFDraggableObject Bowl => Thing("batter-bowl");

    Vector2 OnStand => At("easel/plate") + new Vector2(0, 0.6f);

    /// <summary>What a slot offers.</summary>
    static WFDraggableObject Offered(string place) => The<WFSocket>(place).FirstChild!;

    void Put(string offer) => Take(Offered(offer), OnStand);

    /// <summary>Without waiting, since a cake that is held still is cut.</summary>
    void Take(WFDraggableObject thing, Vector2 to) => finger.Down(MiddleOf(thing)).Move(to, 0.8f).Rest(0.2f).Up().Rest(1);

    void Bake()
    {
        finger.Tap(At("cupcakeoven/bread") + new Vector2(0.4f, 0)).Rest(0.6f).Tap(At("cupcakeoven/bread-confirm")).Rest(0.6f).Tap(At("cupcakeoven/cake-confirm"));
    }

    void MixBatter()
    {
        foreach (var thing in (string[])["egg", "milk", "flour"])
        {
            var held = Thing(thing);
            finger.Down(MiddleOf(held)).Rest(0.2f).Move(Bowl.Transform.Child("region")!.Position.Flat(), 0.5f).Rest(1.6f).Up().Rest(1);
        }
    }

    void PourBatter(float seconds) =>
        finger.Down(MiddleOf(Bowl)).Rest(0.2f).Move(At("cupcakeoven/funnel"), 0.6f).Rest(seconds).Up().Rest(0.5f);

    /// <summary>All that stands on a cake and its tiers, with its place and size.</summary>
    static string Look(WFCBakeryCakeHandlerv2 cake) => string.Join('\n', cake.Object.AllBelow<SpriteDisplay>().Select(picture =>
    {
        var place = picture.Transform.Position - cake.Transform.Position;
        return $"{picture.Name} {picture.Sprite?.Name} {place.X:0.0} {place.Y:0.0} {picture.Transform.WorldScale.X:0.0}";
    }));

    [Fact]
    public void ThreeCakesAndTheirDecorationsAreTheSameTheNextDayInABagAndInAnotherRoom()
    {
        Open("CakeStudio", 0.55f);
        Put("rose-cakes");
        Put("low-plate/Plate");
        Put("rose-cakes");
        Assert.Equal(2, Cake.accepted);
        foreach (var side in (string[])["blossoms", "stars", "hearts", "strawberries", "blossoms", "stars"]) Put(side);
        Put("crowns");
        // Nothing stands on a crown.
        Put("low-plate/Plate");
        Assert.Equal(2, Cake.accepted);
        Assert.Equal(7, Cake.Object.AllBelow<WFCBakeryDecorationGhostingEffectv2>().Count);
        var made = Look(Cake);

        Open("CakeStudio", 0.55f);
        Assert.Equal(made, Look(Cake));
        var cake = Cake;
        Take(cake.Thing, At("easel") + new Vector2(-1.5f, -1));
        Assert.Null(cake.Thing.CurrentSocketParent);
        var carried = Look(cake);
        Open("Counter");
        Open("CakeStudio", 0.55f);
        cake = Scenes.All<WFCBakeryCakeHandlerv2>().Find(static one => one.accepted == 2)!;
        Assert.Equal(carried, Look(cake));
    }

    /// <summary>Nothing is cut there.</summary>
    [Fact]
    public void AFingerMayRestOnTheCakeOnTheStandBeforeItCarriesItOff()
    {
        Open("CakeStudio", 0.55f);
        Put("rose-cakes");
        var cake = Cake.Thing;
        finger.Down(MiddleOf(cake)).Rest(0.7f).Move(At("easel") + new Vector2(-1.5f, -1), 0.8f).Up().Rest(1);
        Assert.Null(cake.CurrentSocketParent);
        Assert.True(CakeSlices.IsWhole(CakeSlices.Of(cake.Object)!));
    }

    [Fact]
    public void FaintCopiesShowWhereACakeAndItsCrownWillStand()
    {
        Open("CakeStudio", 0.55f);
        for (var tier = 0; tier < 3; tier++)
        {
            var cake = Offered("rose-cakes");
            Lift(cake);
            var ghost = The<SpriteDisplay>("ghost/cake").Bounds;
            finger.Move(OnStand).Up().Rest(1);
            AssertSame(ghost, cake.Object.AllBelow<SpriteDisplay>().Find(static picture => picture.Name == "cake-5")!.Bounds);
        }
        var crown = Offered("crowns");
        Lift(crown);
        var faint = Cake.Uppermost.Places.Top!.Object.FirstBelow<SpriteDisplay>()!.Bounds;
        finger.Move(OnStand).Up().Rest(1);
        AssertSame(faint, crown.Sprites!.Object.FirstBelow<SpriteDisplay>()!.Bounds);

        void Lift(WFDraggableObject thing) => finger.Down(MiddleOf(thing)).Move(OnStand + new Vector2(1.5f, -1.5f));

        static void AssertSame(Box one, Box other)
        {
            Assert.Equal(one.Left, other.Left, 0.03f);
            Assert.Equal(one.Bottom, other.Bottom, 0.03f);
            Assert.Equal(one.Top, other.Top, 0.03f);
        }
    }

    [Fact]
    public void WhoeverHoldsTheLastCakeInTheEveningFindsAnotherOneInTheMorning()
    {
        Open("CakeStudio", 0.7f);
        for (var left = The<WFCCakesDecoratorSocket>("rose-cakes").AvailItemsCount; left > 0; left--) Take(Offered("rose-cakes"), At("rose-cakes") + new Vector2(-3, -2.4f));
        Assert.Equal(0, The<WFCCakesDecoratorSocket>("rose-cakes").AvailItemsCount);
        finger.Down(MiddleOf(Offered("rose-cakes"))).Move(At("rose-cakes") + new Vector2(-1, -2.4f));
        Open("CakeStudio", 0.7f);
        stage.Wait(1);
        Assert.Equal(1, The<WFSocket>("rose-cakes").Count);
    }

    [Fact]
    public void BatterIsMixedPouredAndBakedAlsoOverNight()
    {
        Open("CakeStudio", 0.2f);
        MixBatter();
        Assert.NotNull(Bowl.Object.First<WFECrafting>()!.GetLastRecipe());
        PourBatter(1.2f);
        Assert.False(The<BatterMachine>("cupcakeoven").hasAccepted);

        Open("CakeStudio", 0.2f);
        PourBatter(2.6f);
        Assert.True(The<BatterMachine>("cupcakeoven").hasAccepted);

        Open("CakeStudio", 0.2f);
        Bake();
        finger.Rest(1);
        Open("CakeStudio", 0.2f);
        Assert.Equal("bread", The<WFSocket>("cupcakeoven/inside").FirstChild?.Name);
        Assert.False(The<BatterMachine>("cupcakeoven").hasAccepted);
    }

    [Fact]
    public void NothingIsPutThroughTheGlassOfTheOven()
    {
        Open("CakeStudio", 0.2f);
        var inside = The<WFSocket>("cupcakeoven/inside");
        var bread = Resources.Get<Template>("food/bread")!.Copy((inside.WorldPosition + new Vector2(0, -1.5f)).At(0)).First<WFDraggableObject>()!;
        stage.Wait(1);
        foreach (var isOpen in (bool[])[false, true])
        {
            if (isOpen) finger.Tap(inside.WorldPosition + new Vector2(0, 0.5f)).Rest(0.6f);
            finger.Down(MiddleOf(bread)).Rest(0.2f).Move(inside.WorldPosition + new Vector2(0, 0.5f)).Rest(0.2f).Up().Rest(1);
            Assert.Equal(isOpen ? 1 : 0, inside.Count);
        }
    }

    [Theory]
    [InlineData("cupcakeoven")]
    [InlineData("gingerclock")]
    public void BakingOnTakesNoTierFromATower(string machine)
    {
        Open("CakeStudio", 0.55f);
        var (inside, cakes) = (The<WFSocket>(machine + "/inside"), The<WFClickSpawner>(machine + "/berry-cakes"));
        for (var baked = 1; baked < 6; baked++)
        {
            Assert.True(cakes.GenerateNewItem());
            var cake = inside.FirstChild!;
            inside.Remove(cake);
            if (baked > 3 || !The<WFSocket>("easel/plate").Receive(cake)) cake.BeginDrop();
            stage.Wait(1);
        }
        Assert.Equal(2, Cake.accepted);
    }

    [Fact]
    public void TheUppermostCakeIsEatenFirstAndHalfOfItIsLeftTheNextDay()
    {
        Open("CakeStudio", 0.55f);
        Put("rose-cakes");
        Put("low-plate/Plate");
        foreach (var decoration in (string[])["stars", "stars", "stars", "stars", "stars", "stars", "crowns"]) Put(decoration);
        var cake = Cake;
        Take(cake.Thing, new(OnStand.X - 1, 1));
        Cut();
        Assert.Equal((4, 5), (cake.Uppermost.Slices!.itemsLeft, cake.Slices!.itemsLeft));
        Assert.False(cake.Uppermost.Places.HasTop);
        // What still decorates it has cake behind it.
        var rest = cake.Uppermost.Object.AllBelow<SpriteDisplay>().Find(static picture => picture.Name == "cake-4")!.Bounds;
        var sides = cake.Uppermost.Object.AllBelow<WFCBakeryDecorationGhostingEffectv2>();
        Assert.Equal(2, sides.Count);
        Assert.All(sides, side => Assert.InRange(side.Transform.Position.X, rest.Min.X, rest.Max.X));
        var left = Look(cake);

        Open("CakeStudio", 0.55f);
        cake = Scenes.All<WFCBakeryCakeHandlerv2>().Find(static one => one.accepted == 1)!;
        Assert.Equal(left, Look(cake));
        for (var i = 0; i < 4; i++) Cut();
        Assert.Equal((0, 5), (cake.accepted, cake.Slices!.itemsLeft));
        Cut();
        Assert.Equal(4, cake.Slices.itemsLeft);

        void Cut() => finger.Down(cake.WorldPosition + new Vector2(0, 0.2f)).Rest(0.6f).Move(OnStand + new Vector2(3, -2.5f), 0.5f).Up().Rest(1);
    }

    [Fact]
    public void ABirthdayCakeBearsItsCandle()
    {
        Open("CakeStudio", 0.55f);
        Put("rose-cakes");
        Put("candles");
        Assert.True(Cake.Places.HasTop);
        Assert.NotNull(Offered("candles"));
    }

    [Fact]
    public void SlicesThatFallBeforeATallCakeHideNoOther()
    {
        Open("CakeStudio", 0.55f);
        Put("rose-cakes");
        Put("low-plate/Plate");
        var cake = Cake;
        Take(cake.Thing, new(OnStand.X - 1, 1));
        for (var i = 0; i < 5; i++) finger.Down(cake.Uppermost.WorldPosition + new Vector2(0, 0.2f)).Rest(0.6f).Up().Rest(1);
        AssertSideBySide("slice", 5, gap: 0.05f);
    }

    [Fact]
    public void ACakeThatWasEatenYesterdayIsOfferedWholeToday()
    {
        Open("CakeStudio", 0.55f);
        var crowns = The<WFCCakesDecoratorSocket>("crowns").AvailItemsCount;
        Put("rose-cakes");
        Put("crowns");
        var cake = Cake.Thing;
        Take(cake, new(OnStand.X - 1, 1));
        for (var i = 0; i < 5; i++) finger.Down(cake.WorldPosition + new Vector2(0, 0.2f)).Rest(0.6f).Move(OnStand + new Vector2(3, -2.5f), 0.5f).Up().Rest(1);

        Open("CakeStudio", 0.55f);
        var slices = Scenes.All<WFDraggableObject>().FindAll(static thing => thing.Name.StartsWith("slice"));
        Assert.Equal(5, slices.Count);
        foreach (var slice in slices) slice.DestroyMe();
        foreach (var waiting in The<Transform>("rose-cakes/pool").Children) Assert.True(CakeSlices.AreHome(CakeSlices.Of(waiting.Object)));
        // Without yesterday's crown.
        Assert.Equal(crowns, The<WFCCakesDecoratorSocket>("crowns").AvailItemsCount);
    }

    [Theory]
    [InlineData("rose-cakes")]
    [InlineData("low-plate/Plate")]
    [InlineData("cupcakeoven/mint-cakes")]
    public void SlicesStayWithTheGuestsWhenMoreCakesCome(string from)
    {
        Open("CakeStudio", 0.55f);
        var cake = Next();
        for (var i = 0; i < 5; i++) finger.Down(cake.WorldPosition + new Vector2(0, 0.2f)).Rest(0.6f).Move(OnStand + new Vector2(1 + 0.4f * i, -2.5f), 0.5f).Up().Rest(1);
        Assert.False(cake.Object.IsShown);
        for (var i = 0; i < 2; i++) The<WFSocket>("easel/plate").Receive(Next());
        stage.Wait(1);
        Assert.Equal(5, Scenes.All<WFDraggableObject>().Count(static thing => thing.Name.StartsWith("slice") && thing.IsLoose));

        WFDraggableObject Next()
        {
            var isBaked = The<WFSpawnerBase>(from) is WFClickSpawner machine && machine.GenerateNewItem();
            var next = Offered(isBaked ? "cupcakeoven/inside" : from);
            Take(next, new(OnStand.X - 1, 1));
            return next;
        }
    }

    [Fact]
    public void WhoeverCarriesCakesOffLeavesAsManyForTheNextDays()
    {
        for (var day = 1; day <= 4; day++)
        {
            Open("CakeStudio", 0.55f);
            var cake = Offered("low-plate/Plate");
            Take(cake, new(OnStand.X - 1, 1));
            CarryOff(cake);
        }
        // The new ones are cakes like any other.
        Open("CakeStudio", 0.55f);
        var last = Offered("low-plate/Plate");
        Take(last, new(OnStand.X - 1, 1));
        finger.Down(last.WorldPosition + new Vector2(0, 0.2f)).Rest(0.6f).Move(OnStand + new Vector2(3, -2.5f), 0.5f).Up().Rest(1);
        var slices = last.Object.First<WFCBakeryCakeHandlerv2>()!.Slices!;
        Assert.Equal((4, 4), (slices.itemsLeft, slices.poolTransform!.Children.Count));
    }
}
