namespace Wrenfold.Tests;

/// <summary>Dig, sow, water, pick: with small fingers, in the wrong order, and over several days.</summary>
public sealed class GardenTests : AtHome
{
    static List<WFESeedHole> Beds => [.. Scenes.All<WFESeedHole>().OrderBy(static bed => bed.WorldPositionX)];

    static WFESeedHole Bed => Beds[0];

    static WFClickSpawner Seeds(string name) => The<WFClickSpawner>(name);

    static List<WFDraggableObject> FlowersOn(WFESeedHole bed) => bed.Object.AllBelow<WFDraggableObject>();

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

        foreach (var flower in vase.DraggablesList.Skip(1).ToArray()) flower.DestroyMe();
        stage.Wait(0.5f);
        Assert.Equal(2, Seeds("daisies").AvailItemsCount);
        CarryOff(vase.DraggablesList[0]);
        Open("Garden", 0.32f);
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
        // Of the two that are open one is closed.
        Tap(Beds[2].WorldPosition);
        TakeSeeds("tomatoes");
        Assert.Equal([false, true, false, false], Beds.Select(static bed => bed.plantPreview!.Object.Active));
        finger.Move(Bed.WorldPosition + new Vector2(0, 0.3f)).Rest(0.2f).Up().Rest(1);
        Assert.DoesNotContain(Beds, static bed => bed.plantPreview!.Object.Active || bed.isReceivingSeeds);

        // What nobody wants to sow goes back to its kind.
        var bag = Scenes.All<WFESeedBag>()[0].Object.First<WFDraggableObject>()!;
        Assert.Equal(2, Seeds("tomatoes").AvailItemsCount);
        Pick(bag, Seeds("tomatoes").WorldPosition + new Vector2(0, 0.2f));
        Assert.Equal(3, Seeds("tomatoes").AvailItemsCount);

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
    public void SeedsWaitForTheirFirstWaterWhileAChildFetchesTheCan()
    {
        Open("Garden", 0.32f);
        Tap(Bed.WorldPosition);
        Sow(Bed);
        stage.Wait(4);
        Go("Kitchen");
        Go("Garden", 0.32f);
        stage.Wait(125);
        Assert.False(Bed.isDead);
        Bed.Grow();
        stage.Wait(121);
        Assert.True(Bed.isDead);
    }

    [Fact]
    public void APlantWiltsWhenAllIsPickedAndNotWhenTheLastFlowerIsOnlyTapped()
    {
        Open("Garden", 0.32f);
        Tap(Bed.WorldPosition);
        Sow(Bed);
        stage.Wait(4);
        Water(Bed, 5);
        foreach (var flower in FlowersOn(Bed).Skip(1)) Pick(flower, new(Bed.WorldPositionX - 2, 1));
        var last = Assert.Single(FlowersOn(Bed));
        Tap(MiddleOf(last));
        stage.Wait(6);
        Assert.Equal((false, true), (Bed.isDead, last.Object.IsShown && last.HaveASocketParent()));
        Pick(last, new(Bed.WorldPositionX - 2, 1));
        stage.Wait(4);
        Assert.True(Bed.isDead);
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
    public void WhoeverDigsWhileSeedsFallIsTooLate()
    {
        Open("Garden", 0.32f);
        Tap(Bed.WorldPosition);
        stage.Finger(1).Down(MiddleOf(Thing("garden-spade"))).Rest(0.1f).Move(Bed.WorldPosition).Rest(2.2f);
        Sow(Bed);
        stage.Wait(3);
        Assert.Equal((true, true), (Bed.isPlowed, Bed.hasPlant));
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
        Tap(The<WFEWaterFiller>("water-butt").buttons[0].button!.WorldPosition);
        stage.Wait(2.5f);
        Assert.True(can.IsFilled);
        Open("Garden", 0.32f);
        Assert.True(Scenes.All<WFEWateringCan>()[0].IsFilled);
    }

    static WFSocket Pot(string name) => Scenes.All<WFSocket>().Find(pot => pot.Name == "opening" && pot.DraggableParent?.Name == name)!;

    static WFESprout SproutIn(WFSocket pot) => pot.Object.FirstBelow<WFESprout>()!;

    void PutInto(WFSocket pot, string packet)
    {
        var seeds = Thing(packet);
        finger.Down(MiddleOf(seeds)).Rest(0.1f).Move(pot.WorldPosition + new Vector2(0, 0.3f)).Rest(0.2f);
        Assert.Equal(pot, seeds.CurrentSocketParent);
        finger.Up();
    }

    void WaterPot(WFSocket pot, float seconds)
    {
        var can = Thing("watering-can");
        finger.Down(MiddleOf(can)).Rest(0.1f).Move(finger.Place + pot.WorldPosition + new Vector2(-0.75f, 0.5f) - can.WorldPosition, 0.3f).Rest(seconds).Up().Rest(0.5f);
    }

    [Fact]
    public void APotGrowsFlowersOverThreeDaysAndIsFreeAgain()
    {
        Open("Garden", 0.2f);
        Thing("flowerpot");
        Thing("flowerpot 2");
        stage.Frames(2);
        PutInto(Pot("flowerpot"), "viola-packet");
        stage.Wait(3);
        // There are seeds left for the next one, but none for this.
        Assert.Equal(2, Thing("viola-packet").Object.First<WFESeeds>()!.numberOfSeeds);
        var seeds = Thing("viola-packet");
        finger.Down(MiddleOf(seeds)).Rest(0.1f);
        var promised = Assert.Single(Scenes.All<WFESprout>(), static one => !one.Enabled);
        Assert.Equal("flowerpot 2", promised.Object.FirstAbove<WFDraggableObject>()!.Name);
        // It may rain meanwhile.
        promised.Grow();
        Assert.False(promised.allGrown);
        finger.Up().Rest(0.5f);

        WaterPot(Pot("flowerpot"), 1.5f);
        var height = SproutIn(Pot("flowerpot")).growThis!.LocalScale.Y;
        Assert.InRange(height, 0.2f, 0.95f);
        Open("Garden", 0.2f);
        Assert.Equal(height, SproutIn(Pot("flowerpot")).growThis!.LocalScale.Y, 0.001f);
        WaterPot(Pot("flowerpot"), 6);
        var flowers = SproutIn(Pot("flowerpot")).Object.AllBelow<WFDraggableObject>();
        Assert.Equal(2, flowers.Count);

        Open("Garden", 0.2f);
        var sprout = SproutIn(Pot("flowerpot"));
        WaterPot(Pot("flowerpot"), 1);
        flowers = sprout.Object.AllBelow<WFDraggableObject>();
        Assert.Equal(2, flowers.Count);
        foreach (var flower in flowers) Pick(flower, flower.WorldPosition + new Vector2(2, 0));
        Tap(Pot("flowerpot").WorldPosition + new Vector2(0, 0.4f));
        stage.Wait(1);
        Assert.Null(SproutIn(Pot("flowerpot")));
        flowers[0].DestroyMe();
        stage.Frames(2);
        Assert.True(flowers[0].IsRemoved);
    }

    [Fact]
    public void APotPlantWiltsOnlyWhereSomebodyCouldWaterIt()
    {
        Open("Garden", 0.2f);
        var violas = Thing("violas").Object.FirstBelow<WFESprout>()!;
        stage.Frames(2);
        violas.Grow();
        Go("Kitchen");
        stage.Wait(121);
        Go("Garden", 0.2f);
        stage.Wait(100);
        Assert.False(violas.isDead);
        stage.Wait(20);
        Assert.True(violas.isDead);
    }

    [Theory]
    [InlineData(0.3f, false)]
    [InlineData(1.5f, true)]
    public void WhatWasSownInAPotStaysWhenTheGameCloses(float after, bool isSown)
    {
        Open("Garden", 0.2f);
        Thing("flowerpot");
        stage.Frames(2);
        PutInto(Pot("flowerpot"), "viola-packet");
        stage.Wait(after);
        Open("Garden", 0.2f);
        Assert.Equal(isSown, SproutIn(Pot("flowerpot")) != null);
        var packet = Thing("viola-packet");
        Assert.Equal((true, 3, 0), (packet.Sprites!.Active, packet.Object.First<WFESeeds>()!.numberOfSeeds, packet.Sprites.LocalRotation));
        finger.Down(MiddleOf(packet)).Rest(0.1f);
        Assert.True(packet.IsMoving);
    }

    [Fact]
    public void TheHoseIsHungOntoItsTapAndWatersWhatItReaches()
    {
        Open("Garden", 0);
        Pick(Thing("hose-coil"), Place("garden-tap", "place").WorldPosition);
        for (var day = 1; day <= 3; day++)
        {
            var hose = Scenes.All<WFEHose>()[0];
            var nozzle = hose.end!;
            Assert.Equal((day > 1, day > 1), (hose.isFlowing, hose.particle!.IsEmitting));
            if (day == 1) Tap(Scenes.All<WFClickableObject>().Find(static one => one.Name == "handle" && one.Object.Parent?.Name == "garden-tap")!.WorldPosition);
            Assert.True(hose.particle.IsEmitting);

            finger.Down(MiddleOf(nozzle)).Rest(0.1f).Move(hose.WorldPosition + new Vector2(4, -1)).Rest(0.1f);
            Assert.Equal(0, Vector2.Distance(nozzle.WorldPosition, hose.Points[^1].Flat()), 0.01f);
            Assert.True(hose.frontLine!.Enabled);
            finger.Move(hose.WorldPosition + new Vector2(2, 9)).Rest(0.1f);
            Assert.Equal(hose.WorldPositionY + 1.5f, nozzle.WorldPositionY, 0.01f);
            finger.Up().Rest(2);
            Assert.Equal("peg", nozzle.CurrentSocketParent!.Name);
            Assert.Equal(0, Vector2.Distance(nozzle.WorldPosition, hose.Points[^1].Flat()), 0.01f);
            Open("Garden", 0);
        }

        var left = Scenes.All<WFEHose>()[0];
        // What the nozzle hangs on may move too.
        left.end!.CurrentSocketParent!.WorldPosition += new Vector2(1, 0.5f);
        stage.Frames(2);
        Assert.Equal(0, Vector2.Distance(left.end.WorldPosition, left.Points[^1].Flat()), 0.01f);
        left.end.CurrentSocketParent.Discard(left.end);
        finger.Rest(1);
        Assert.Equal(0, Vector2.Distance(left.end.WorldPosition, left.Points[^1].Flat()), 0.01f);
    }

    [Theory]
    [InlineData("the blower stays")]
    [InlineData("the finger lets go")]
    [InlineData("the finger lets go when all are gone")]
    [InlineData("the game closes")]
    public void LeavesThatAreBlownAwayGatherAgain(string end)
    {
        Open("Garden", 0.5f);
        static string Leaves() => string.Join(' ', The<WFHovering>("leafpile").Object.AllBelow<SpriteDisplay>().Select(static one => one.Name));
        var pile = The<WFHovering>("leafpile").WorldPosition;
        var blower = Thing("leaf-blower");
        finger.Down(MiddleOf(blower)).Rest(0.1f).Move(pile + new Vector2(0.2f, 0.5f)).Rest(1.5f);
        Assert.Equal("some", Leaves());
        if (end == "the game closes") Open("Garden", 0.5f);
        else
        {
            if (end == "the finger lets go") finger.Up();
            stage.Wait(2.2f);
            Assert.Equal("", Leaves());
            if (end == "the blower stays") finger.Move(pile + new Vector2(0, 4));
            if (end == "the finger lets go when all are gone") finger.Up();
            stage.Wait(3.2f);
            Assert.Equal("few", Leaves());
            stage.Wait(6.5f);
        }
        Assert.Equal("all", Leaves());
    }

    [Fact]
    public void LeavesAreBlownAwayFromBesideTheSandPitToo()
    {
        Open("Garden", 0.5f);
        var pile = The<WFHovering>("leafpile");
        finger.Down(MiddleOf(Thing("leaf-blower"))).Rest(0.1f).Move(pile.WorldPosition + new Vector2(1.5f, 0.1f)).Rest(4);
        Assert.Empty(pile.Object.AllBelow<SpriteDisplay>());
    }

    [Fact]
    public void TheWeathercockBringsRainThatWatersTheBeds()
    {
        Open("Garden", 0.32f);
        var cock = The<WFClickableObject>("weathercock");
        var knob = cock.WorldPosition + new Vector2(0, 2.1f);
        Tap(Bed.WorldPosition);
        Sow(Bed);
        stage.Wait(4);
        Tap(knob);
        Assert.True(WFEWeather.Instance!.IsRaining);
        stage.Wait(5);
        Open("Garden", 0.32f);
        Assert.True(WFEWeather.Instance!.IsRaining);
        stage.Wait(30);
        Assert.True(Bed.isGrown);

        // Now chance decides, whenever somebody comes in.
        Tap(knob);
        var seen = new HashSet<bool>();
        for (var i = 0; i < 12; i++)
        {
            Go("Kitchen");
            Go("Garden", 0.32f);
            seen.Add(WFEWeather.Instance!.IsRaining);
        }
        Assert.Equal(2, seen.Count);
        for (var i = 0; i < 30 && WFEWeather.Instance!.IsRaining; i++) WFEWeather.Instance.ChangeWeather();
        World.Pause(true);
        World.Pause(false);
        stage.Wait(0.3f);
        Assert.False(WFEWeather.Instance!.IsRaining);
        Tap(knob);
        Assert.False(WFEWeather.Instance!.IsRaining);
        Open("Garden", 0.32f);
        Assert.False(WFEWeather.Instance!.IsRaining);
    }
}
