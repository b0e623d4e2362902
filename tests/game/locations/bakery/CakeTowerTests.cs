using Wrenfold.Custom.Bakery;

namespace Wrenfold.Tests;

public sealed class CakeTowerTests() : InPlace("bakery")
{
    static WFCCakeBuilderUpdated Stand => The<WFCCakeBuilderUpdated>("cake-tower");

    static Vector2 Above => At("cake-tower/plate") + new Vector2(0, 0.7f);

    void Open() => Open("CakeKitchen", 0.6f);

    /// <summary>What is drawn on the stand, with its place and size.</summary>
    static string Look() => string.Join('\n', The<WFSocket>("cake-tower/plate").Object.AllBelow<SpriteDisplay>().Select(picture =>
    {
        var place = picture.Transform.Position - Stand.Transform.Position;
        return $"{picture.Name} {picture.Sprite?.Name} {place.X:0.0} {place.Y:0.0} {picture.Transform.WorldScale.X:0.0}";
    }));

    static Vector2 Middle(WFCCakeDecorHandler tier) => MiddleOf(tier.Cake.Slices!.Object.FirstBelow<WFClickableObject>()!);

    void Put(WFDraggableObject thing) => finger.Down(MiddleOf(thing)).Move(Above, 0.8f).Rest(0.2f).Up().Rest(1);

    void Put(string offer) => Put(The<WFSocket>(offer).FirstChild!);

    void Pull(string bag) => finger.Down(At(bag + "/opening")).Move(Above, 0.8f).Rest(0.2f).Up().Rest(1);

    void LiftOff(Vector2 to) => finger.Down(Middle(Stand.Uppermost!)).Move(to, 0.8f).Rest(0.2f).Up().Rest(1);

    void Cut() => finger.Tap(Middle(Stand.Uppermost!)).Rest(1);

    int Slices => Stand.Uppermost!.Cake.Slices!.itemsLeft;

    [Fact]
    public void ATowerIsDecoratedAndCutFromTheTopOverSeveralDays()
    {
        Open();
        Assert.Equal(3, Stand.Tiers.Count());
        for (var i = 0; i < 3; i++) Pull("Paper bag star");
        Pull("Paper bag strawberry");
        Assert.Equal((int[])[3, 1, 0], Stand.Tiers.Select(static tier => tier.Object.AllBelow<WFCBakeryDecorationGhostingEffectv2>().Count).ToArray());
        for (var i = 0; i < 5; i++) Pull("Paper bag red-heart");
        Put("kitchen-crowns");
        Assert.True(Stand.Uppermost!.Places.HasTop);
        var made = Look();

        Open();
        Assert.Equal(made, Look());
        Cut();
        Assert.Equal(4, Slices);
        Assert.False(Stand.Uppermost!.Places.HasTop);
        // Nothing is added to a cake that is being eaten.
        Put("kitchen-unicorns");
        Assert.False(Stand.Uppermost!.Places.HasTop);
        var left = Look();

        Open();
        Assert.Equal(left, Look());
        for (var i = 0; i < 4; i++) Cut();
        Assert.Equal((2, 5), (Stand.Tiers.Count(), Slices));
        AssertSideBySide("slice", 5);
        for (var i = 0; i < 10; i++) Cut();
        Assert.Empty(Stand.Tiers);
        Assert.Equal(-1, Stand.Type);
        Put("next-cakes");
        Assert.Single(Stand.Tiers);
    }

    [Fact]
    public void AllOfATowerCanBeDecoratedWithTheSame()
    {
        Open();
        for (var i = 0; i < 9; i++) Pull("Paper bag star");
        Assert.All(Stand.Tiers, static tier => Assert.Equal(3, tier.Object.AllBelow<WFCBakeryDecorationGhostingEffectv2>().Count));
    }

    [Fact]
    public void ACrownIsTheLastThingAndNoFaintStarSaysOtherwise()
    {
        Open();
        Put("kitchen-crowns");
        var made = Look();
        finger.Down(At("Paper bag star/opening")).Move(Above, 0.8f).Rest(0.2f);
        Assert.Equal(made, Look());
        finger.Up().Rest(1);
        Assert.Equal(made, Look());
    }

    [Fact]
    public void TiersOfOneKindAreLiftedOffAndPutBackAndOthersFallOut()
    {
        Open();
        var top = Stand.Uppermost!.Cake.Thing;
        var tower = Look();
        LiftOff(new(Above.X + 1.6f, 1));
        Assert.Null(top.CurrentSocketParent);
        Assert.Equal(2, Stand.Tiers.Count());
        // Its plate is there again, also for fingers.
        var plate = top.Object.AllBelow<SpriteDisplay>().Find(static picture => picture.Name == "plate")!.Bounds;
        Assert.Equal(top, Cameras.GetObjectAtPosition(new(plate.Centre.X, plate.Bottom + 0.08f)));
        finger.Down(MiddleOf(top)).Move(Above, 0.8f);
        var faint = The<Transform>("next/cake").Object.AllBelow<SpriteDisplay>().Max(static picture => picture.Bounds.Size.X);
        finger.Rest(0.2f).Up().Rest(1);
        Assert.Equal(tower, Look());
        Assert.Equal(top.Object.AllBelow<SpriteDisplay>().Max(static picture => picture.Bounds.Size.X), faint, 0.05f);

        // A fourth has no room.
        Put("next-cakes");
        Assert.Equal(3, Stand.Tiers.Count());
        LiftOff(new(Above.X + 1.6f, 1));
        var other = The<WFClickSpawner>("gingerclock/berry-cakes");
        Assert.True(other.GenerateItem(default));
        Put(other.SpawnedDraggable!);
        Assert.Equal(2, Stand.Tiers.Count());
    }

    [Fact]
    public void ATierIsTooWetForABagOfPaper()
    {
        Open();
        LiftOff(new(Above.X + 1.6f, 1));
        var cake = Scenes.All<WFCCakeDecorHandler>().Find(static one => one.Cake.Thing.CurrentSocketParent == null)!.Cake.Thing;
        foreach (var (bag, takes) in new[] { ("bags/shopping-bag", false), ("bags/backpack", true) })
        {
            var place = Resources.Get<Template>(bag)!.Copy(Above.At(0)).FirstBelow<WFSocket>()!;
            Assert.Equal(takes, !cake.socketIgnoreInterogations.Invoke(place));
        }
    }
}

public sealed class TravellingTierTests() : InPlace("bakery")
{
    static WFECharacterController Girl => WFECharacterController.characters.Find(static person => person.Name.StartsWith("girl-with-flour"))!;

    [Theory]
    [InlineData(null)]
    [InlineData("bags/backpack")]
    public void ItsDecorationsAndMissingSlicesGoAlong(string? bag)
    {
        Open("CakeKitchen", 0.6f);
        var stand = Scenes.First<WFCCakeBuilderUpdated>()!;
        var cake = stand.Uppermost!.Cake;
        foreach (var name in (string[])["crown-decoration", "star-decoration", "star-decoration"])
        {
            var decoration = Resources.Get<Template>(name)!.Copy(stand.WorldPosition3).First<WFDraggableObject>()!;
            stage.Frames(2);
            Assert.True((name.StartsWith("crown") ? cake.Places.Top : cake.Places.Sides.First(static place => place.Count == 0))!.Receive(decoration));
        }
        var thing = cake.Thing;
        stand.socket!.Remove(thing);
        stage.Frames(2);
        TakeAlong(Girl, thing, bag);
        foreach (var (place, room) in new[] { ("mall", "GroundFloor"), ("bakery", "CakeKitchen") })
        {
            Visit(place, room);
            stage.Wait(1);
            cake = Girl.Object.FirstBelow<WFCBakeryCakeHandlerv2>(inactiveToo: true)!;
            Assert.True(cake.IsWhole);
            Assert.Equal((true, 2), (cake.Places.HasTop, cake.Places.Sides.Count(static side => side.Count == 1)));
        }
    }
}
