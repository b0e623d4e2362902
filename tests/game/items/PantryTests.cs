namespace Wrenfold.Tests;

/// <summary>Food that waits in the rooms of the home, and machines whose frames run.</summary>
public sealed class PantryTests : AtHome
{
    static WFClickSpawner Bowl => The<WFClickSpawner>("fruit-bowl");

    static WFConstantSpawner Basket => The<WFConstantSpawner>("egg-basket");

    static string Row(Transform states) => string.Concat(Enumerable.Range(0, states.Children.Count).Select(i => states.Children[i].Object.Active ? 'x' : '-'));

    static Vector2 MiddleOfBowl => Bowl.WorldPosition + new Vector2(0, 0.4f);

    static Transform FruitInBowl => Bowl.Object.First<Pile>()!.pictures!;

    static Vector2 Fruit(string name) => FruitInBowl.Child(name)!.Position.Flat();

    [Fact]
    public void FruitComesOutOfTheBowlIsEatenAndLiesInItAgain()
    {
        Open("LivingRoom");
        finger.Down(Fruit("strawberry")).Move(MiddleOfBowl + new Vector2(-1, -2.2f)).Up().Rest(1.5f);
        var strawberry = Thing("strawberry");
        Assert.Equal("xxxxx-", Row(FruitInBowl));
        Assert.InRange(strawberry.WorldPositionY, 0.1f, 2);

        var mouth = Person("little-brother").Object.AllBelow<WFHovering>().Find(static hover => hover.hoverTag.IsEqual(WFTagsDefinitions.DefaultHoverTags.CharMouth))!;
        finger.Down(MiddleOf(strawberry)).Move(mouth.WorldPosition).Rest(6.5f).Up();
        Assert.Equal((6, false), (Bowl.AvailItemsCount, strawberry.Object.Active));

        // On the next days a quick tap brings one out too, and it can be put back.
        for (var day = 2; day <= 3; day++)
        {
            Open("LivingRoom");
            Assert.Equal(6, Bowl.AvailItemsCount);
            finger.Down(Fruit("strawberry")).Move(MiddleOfBowl + new Vector2(-1, -2.2f)).Up().Rest(1.5f);
            strawberry = Thing("strawberry");
            finger.Down(MiddleOf(strawberry)).Move(MiddleOfBowl).Rest(0.3f).Up().Rest(0.3f);
            Assert.Equal((6, false), (Bowl.AvailItemsCount, strawberry.Object.Active));
        }
    }

    [Fact]
    public void NoFruitHoversAboveAnEmptyBowl()
    {
        for (var day = 1; day <= 2; day++)
        {
            Open("LivingRoom");
            var names = day == 1 ? new[] { "tangerine", "red-apple" } : ["banana"];
            foreach (var name in names) finger.Down(Fruit(name)).Move(MiddleOfBowl + new Vector2(-1, -2.2f)).Up().Rest(1);
            var left = Enumerable.Range(0, FruitInBowl.Children.Count).Select(static i => FruitInBowl.Children[i]).Where(static one => one.Object.Active).Select(static one => one.LocalPosition.Y).ToList();
            Assert.Equal(day == 1 ? 4 : 3, left.Count);
            Assert.InRange(left.Min(), 0.4f, 0.5f);
            Assert.InRange(left.Max(), 0.4f, day == 1 ? 0.85f : 0.6f);
        }
    }

    [Fact]
    public void WhatIsTouchedInAPileComesOutOfIt()
    {
        for (var day = 1; day <= 3; day++)
        {
            Open("Kitchen", 0.5f);
            var crate = The<Pile>("vegetable-crate");
            var wanted = new[] { "tomato", "corn", "carrot" }[day - 1];
            var picture = crate.pictures!.Child(wanted)!;
            finger.Down(picture.Position.Flat()).Move(crate.WorldPosition + new Vector2(day - 2.5f, -0.4f)).Up().Rest(1);
            Assert.Equal((true, false), (Thing(wanted).Object.Active, picture.Object.Active));
            Assert.Equal(day, Row(crate.pictures).Count(static one => one == '-'));
        }
    }

    [Fact]
    public void EggsComeUpAsLongAsSomeAreLeft()
    {
        Open("Kitchen", 0.9f);
        for (var day = 1; day <= 3; day++)
        {
            if (day > 1) Open("Kitchen", 0.9f);
            var egg = Basket.spawnTargets[0].Object.First<WFSocket>()!.FirstChild!;
            Assert.InRange(egg.Physics.SupportCollider!.Bounds.Size.X, 0.1f, 0.6f);
            finger.Down(MiddleOf(egg)).Move(egg.WorldPosition + new Vector2(0.5f + day * 0.3f, -1.4f)).Up().Rest(4);
            Assert.All(Basket.spawnTargets, static place => Assert.Equal(1, place.Object.First<WFSocket>()!.Count));
            Assert.Equal(3 - day, Basket.AvailItemsCount);
            var spots = Basket.Object.First<WFESpawnerContentDisplayOptimized>()!.stateObjectsGO.Target!.Transform;
            Assert.Equal(new[] { "x--", "x--", "---" }[day - 1], Row(spots));
        }
    }

    [Fact]
    public void TheFanTurnsOnTheNextDay()
    {
        static WFEObjectAnimation Fan() => The<WFEObjectAnimation>("fan");

        Open("Bedroom");
        Assert.False(Fan().isPlaying);
        finger.Tap(Fan().WorldPosition + new Vector2(0, 0.7f));
        for (var day = 2; day <= 3; day++)
        {
            Open("Bedroom");
            var seen = new HashSet<int>();
            for (var i = 0; i < 12; i++)
            {
                seen.Add(Array.FindIndex(Fan().objects, static frame => frame.Active));
                stage.Frames(1);
            }
            Assert.Equal(3, seen.Count);
        }
        finger.Tap(Fan().WorldPosition + new Vector2(0, 0.7f));
        Assert.False(Fan().isPlaying);
        Open("Bedroom");
        Assert.False(Fan().isPlaying);
    }
}
