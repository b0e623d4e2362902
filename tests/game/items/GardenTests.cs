namespace Wrenfold.Tests;

/// <summary>Dig, sow, water, pick: with small fingers, in the wrong order, and over several days.</summary>
public sealed class GardenTests : AtHome
{
    static List<WFESeedHole> Beds => [.. Scenes.All<WFESeedHole>().OrderBy(static bed => bed.WorldPositionX)];

    static WFESeedHole Bed => Beds[0];

    static WFClickSpawner Seeds(string name) => Scenes.All<WFClickSpawner>().Find(one => one.Name == name)!;

    static List<WFDraggableObject> FlowersOn(WFESeedHole bed) => bed.Object.AllBelow<WFDraggableObject>();

    static Vector2 MiddleOf(WFDraggableObject thing) => thing.Physics.DraggableCollider!.Bounds.Centre.Flat();

    void Tap(Vector2 place) => finger.Down(place).Rest(0.1f).Up().Rest(0.2f);

    void TakeSeeds(string seeds) => finger.Down(Seeds(seeds).WorldPosition).Rest(0.1f);

    WFESeedBag Sow(WFESeedHole bed, string seeds = "daisies")
    {
        TakeSeeds(seeds);
        var bag = Scenes.All<WFESeedBag>().Find(static one => one.Object.First<WFDraggableObject>()!.IsMoving)!;
        finger.Move(bed.WorldPosition + new Vector2(0.1f, 0.3f), 0.3f).Rest(0.2f).Up();
        return bag;
    }

    /// <summary>Holds the can so that its water lands on a bed.</summary>
    void Water(WFESeedHole bed, float seconds)
    {
        var can = Thing("watering-can");
        finger.Down(MiddleOf(can)).Rest(0.1f).Move(finger.Place + bed.WorldPosition + new Vector2(-0.75f, 0.5f) - can.WorldPosition, 0.3f).Rest(seconds).Up().Rest(0.5f);
    }

    void Pick(WFDraggableObject flower, Vector2 to) => finger.Down(MiddleOf(flower)).Rest(0.1f).Move(to, 0.5f).Rest(0.2f).Up().Rest(1);

    [Fact]
    public void SeedsGrowIntoFlowersThatGoIntoAVaseAndComeBackAsSeeds()
    {
        Open("Garden", 0.32f);
        Tap(Bed.WorldPosition);
        Assert.True(Bed.isPlowed);
        var bag = Sow(Bed);
        Assert.True(Bed.isReceivingSeeds);
        // Whoever taps now is too late.
        Tap(Bed.WorldPosition);
        stage.Wait(3.5f);
        Assert.Equal((true, false, 0), (Bed.hasPlant, Bed.isGrown, FlowersOn(Bed).Count));
        Assert.InRange(bag.WorldPositionY, -101, -99);

        for (var day = 2; day <= 3; day++) Open("Garden", 0.32f);
        Assert.Equal((true, false, 0), (Bed.hasPlant, Bed.isGrown, FlowersOn(Bed).Count));
        Water(Bed, 5);
        Assert.Equal((true, 3), (Bed.isGrown, FlowersOn(Bed).Count));
        Open("Garden", 0.32f);
        Assert.Equal(3, FlowersOn(Bed).Count);

        var vase = Place("jar", "water");
        foreach (var flower in FlowersOn(Bed)) Pick(flower, vase.WorldPosition + new Vector2(0, 0.5f));
        Assert.Equal((0, 3), (FlowersOn(Bed).Count, vase.Count));
        Assert.Equal(2, Seeds("daisies").AvailItemsCount);
        Open("Garden", 0.32f);
        vase = Place("jar", "water");
        Assert.Equal(3, vase.Count);

        foreach (var flower in vase.DraggablesList.ToArray()) flower.DestroyMe();
        stage.Wait(0.5f);
        Assert.Equal(3, Seeds("daisies").AvailItemsCount);
    }

    [Theory]
    [InlineData(0.2f)]
    [InlineData(0.7f)]
    [InlineData(1.5f)]
    [InlineData(2.2f)]
    public void TheGameClosesWhileABagIsSowing(float after)
    {
        Open("Garden", 0.32f);
        Tap(Bed.WorldPosition);
        Sow(Bed);
        stage.Wait(after);
        for (var day = 2; day <= 3; day++)
        {
            Open("Garden", 0.32f);
            Assert.Equal((true, false), (Bed.hasPlant, Bed.isReceivingSeeds));
        }
        // Dug over, the seeds are in their bag again, and that is in the crate.
        Tap(Bed.WorldPosition);
        Assert.Equal((false, false), (Bed.isPlowed, Bed.hasPlant));
        Assert.Equal(3, Seeds("daisies").AvailItemsCount);
        Tap(Bed.WorldPosition);
        Sow(Bed);
        stage.Wait(4);
        Assert.True(Bed.hasPlant);
    }

    [Fact]
    public void ABagGoesOnlyWhereItCanGrow()
    {
        Open("Garden", 0.32f);
        Tap(Beds[1].WorldPosition);
        TakeSeeds("tomatoes");
        Assert.Equal([false, true, false, false], Beds.Select(static bed => bed.plantPreview!.Object.Active));
        finger.Move(Bed.WorldPosition + new Vector2(0, 0.3f)).Rest(0.2f).Up().Rest(1);
        Assert.DoesNotContain(Beds, static bed => bed.plantPreview!.Object.Active || bed.isReceivingSeeds);

        // The second bag of two finds the bed taken.
        Sow(Beds[1]);
        stage.Wait(0.3f);
        var second = Sow(Beds[1], "sunflowers");
        stage.Wait(4);
        Assert.Equal(3, Beds[1].Object.AllBelow<WFDraggableObject>(inactiveToo: true).Count);
        Assert.InRange(second.WorldPositionY, 0, 3);
    }

    [Fact]
    public void WithoutWaterAPlantWiltsAndATapClearsItAway()
    {
        Open("Garden", 0.32f);
        Tap(Bed.WorldPosition);
        Sow(Bed);
        stage.Wait(4);
        Water(Bed, 5);
        Assert.True(Bed.isGrown);
        stage.Wait(121);
        Assert.True(Bed.isDead);
        Open("Garden", 0.32f);
        Assert.Equal((true, true, false), (Bed.isDead, Bed.deadPlant!.Active, Bed.plant!.Object.Active));
        Tap(Bed.deadPlant.WorldPosition + new Vector2(0, 0.8f));
        stage.Wait(1);
        Assert.Equal((true, false, false), (Bed.isPlowed, Bed.hasPlant, Bed.deadPlant.Active));
        Assert.Equal(3, Seeds("daisies").AvailItemsCount);
        Sow(Bed, "sunflowers");
        stage.Wait(4);
        Assert.True(Bed.hasPlant);
    }

    [Fact]
    public void TheSpadeDigsThreeTimesAndChangesNothingWhenItIsLiftedEarly()
    {
        Open("Garden", 0.32f);
        var spade = Thing("garden-spade");
        finger.Down(MiddleOf(spade)).Rest(0.1f).Move(Bed.WorldPosition).Rest(2);
        Assert.False(Bed.isPlowed);
        finger.Move(Bed.WorldPosition + new Vector2(0, 2)).Rest(3);
        Assert.False(Bed.isPlowed);
        finger.Move(Bed.WorldPosition).Rest(3.8f);
        Assert.True(Bed.isPlowed);
        finger.Rest(3).Up();
        Assert.True(Bed.isPlowed);
    }

    [Fact]
    public void AnEmptyCanIsFilledAtTheButt()
    {
        Open("Garden", 0.32f);
        Tap(Bed.WorldPosition);
        Water(Bed, 12);
        var can = Scenes.All<WFEWateringCan>()[0];
        Assert.True(can.IsEmpty);
        Assert.Equal((0, Vector2.Zero), (can.wfo!.Sprites!.LocalRotation, can.wfo.Sprites.LocalPosition));

        var butt = Place("water-butt", "place");
        Pick(can.wfo, butt.WorldPosition + new Vector2(0, 0.4f));
        Assert.Equal(butt, can.wfo.CurrentSocketParent);
        Tap(Scenes.All<WFEWaterFiller>().Find(static tap => tap.Name == "water-butt")!.buttons[0].button!.WorldPosition);
        stage.Wait(2.5f);
        Assert.True(can.IsFilled);
        Open("Garden", 0.32f);
        Assert.True(Scenes.All<WFEWateringCan>()[0].IsFilled);
    }
}
