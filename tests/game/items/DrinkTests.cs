namespace Wrenfold.Tests;

/// <summary>Taps, bottles and glasses in the hands of a child: with two fingers, in the wrong moment, and the next day.</summary>
public sealed class DrinkTests : AtHome
{
    static readonly Color Red = Color.Parse("#F8313C"), Yellow = Color.Parse("#FFC93C");

    static WFEWaterFiller Tap => The<WFEWaterFiller>("kitchen-sink");

    static Vector2 Over(WFELiquidItem glass) => glass.waterSocket!.WorldPosition + new Vector2(0.2f, 0.6f);

    void Put(WFELiquidItem item, Vector2 to) => finger.Down(MiddleOf(item)).Rest(0.1f).Move(to).Rest(0.2f).Up().Rest(0.8f);

    void PutUnderTap(WFELiquidItem item) => Put(item, Tap.socket!.WorldPosition + new Vector2(0, 0.5f));

    void Press(int button, float hold = 0, float roll = 0)
    {
        var at = Tap.buttons[button].button!.WorldPosition;
        finger.Down(at).Move(at + new Vector2(roll, 0), hold).Up();
    }

    [Theory]
    [InlineData("taps", 0, 0)]
    [InlineData("rests", 0.6f, 0)]
    [InlineData("rolls", 0.1f, 0.12f)]
    public void ABottleIsFilledAtTheTapAndPouredIntoAGlassInTheOtherHand(string press, float hold, float roll)
    {
        Open("Kitchen", 0);
        var (bottle, glass) = (The<WFEBottle>("bottle-to-fill"), The<WFECup>("tumbler"));
        PutUnderTap(bottle);
        Press(2, hold, roll);
        Assert.True(Tap.isPlaying, press);
        Assert.True(ComesFromItsPlace("drip"));
        stage.Wait(0.5f);
        Assert.Equal((1, Red, false), (bottle.scale, bottle.color, Tap.isPlaying));

        var other = stage.Finger(1);
        other.Down(MiddleOf(glass)).Move(MiddleOf(glass) + new Vector2(0.3f, 0.4f)).Rest(0.2f);
        finger.Down(MiddleOf(bottle)).Rest(0.1f).Move(Over(glass)).Rest(0.4f);
        Assert.Equal(0, glass.scale);
        finger.Rest(0.7f);
        Assert.InRange(glass.scale, 0.1f, 0.6f);
        Assert.InRange(bottle.wfo!.Sprites!.LocalRotation, 40, 110);

        // The bottle goes along with the glass.
        var away = bottle.WorldPosition - glass.WorldPosition;
        other.Move(other.Place + new Vector2(0.15f, 0.1f), 0.2f);
        Assert.Equal(0, Vector2.Distance(away, bottle.WorldPosition - glass.WorldPosition), 0.05f);
        finger.Rest(2);
        Assert.Equal((1, Red), (glass.scale, glass.color));
        Assert.InRange(bottle.scale, 0.6f, 0.9f);
        Assert.Equal((0, Vector2.Zero), (bottle.wfo.Sprites.LocalRotation, bottle.wfo.Sprites.LocalPosition));
        finger.Up();
        other.Up();
    }

    [Fact]
    public void WhatRunsOntoTheFloorHasTheColourOfTheDrink()
    {
        Open("Kitchen", 0);
        Press(2);
        stage.Wait(1);
        Assert.Equal(Red, Tap.puddle!.Object.First<SpriteDisplay>()!.Color);
    }

    [Fact]
    public void APaperCupHoldsADrink()
    {
        Open("Kitchen", 0);
        var (cup, glass) = (Scenes.All<WFECup>(inactiveToo: true).Find(static one => one.Name.StartsWith("paper-cup") && one.Object.IsShown)!, The<WFECup>("tumbler"));
        var place = glass.WorldPosition;
        finger.Drag(MiddleOf(glass), MiddleOf(glass) + new Vector2(2, -2)).Rest(0.5f);
        cup.wfo!.CurrentSocketParent?.Remove(cup.wfo);
        cup.WorldPosition = place + new Vector2(0, 0.1f);
        cup.wfo.BeginDrop();
        stage.Wait(0.5f);
        finger.Down(MiddleOf(The<WFEBottle>("jug"))).Rest(0.1f).Move(Over(cup)).Rest(2).Up();
        Assert.InRange(cup.scale, 0.1f, 1);
    }

    [Theory]
    [InlineData("the game closes")]
    [InlineData("a door")]
    [InlineData("the glass goes")]
    [InlineData("the bottle goes")]
    [InlineData("the finger lets go")]
    public void WhatCutsAPourShortLeavesAnUprightBottleThatPoursAgain(string end)
    {
        Open("Kitchen", 0);
        finger.Down(MiddleOf(The<WFEBottle>("jug"))).Rest(0.1f).Move(Over(The<WFECup>("tumbler"))).Rest(1);
        var (left, poured) = (The<WFEBottle>("jug").scale, The<WFECup>("tumbler").scale);
        Assert.InRange(poured, 0.05f, 0.9f);
        switch (end)
        {
            case "the game closes": Open("Kitchen", 0); break;
            case "a door": Go("Hall"); break;
            case "the glass goes": The<WFECup>("tumbler").wfo!.DestroyMe(); break;
            case "the bottle goes": The<WFEBottle>("jug").wfo!.DestroyMe(); break;
        }
        finger.Up().Rest(1);
        if (end == "a door") Go("Kitchen", 0);

        var (jug, glass) = (The<WFEBottle>("jug"), The<WFECup>("tumbler"));
        Assert.Equal((0, Vector2.Zero), (jug.wfo!.Sprites!.LocalRotation, jug.wfo.Sprites.LocalPosition));
        Assert.False(jug.waterParticle!.IsEmitting);
        if (end == "the game closes") Assert.Equal((left, poured, Yellow), (jug.scale, glass.scale, glass.color));
        if (end == "the glass goes") Assert.Equal(0, glass.scale);
        if (end == "the bottle goes")
        {
            Assert.Equal(0, jug.scale);
            return;
        }
        if (end is "a door" or "the glass goes") return;
        poured = glass.scale;
        finger.Down(MiddleOf(jug)).Rest(0.1f).Move(Over(glass)).Rest(1);
        Assert.True(glass.scale > poured, end);
    }

    [Fact]
    public void ACartonStaysInTheHandAndPoursWhereItsStreamLands()
    {
        Open("Kitchen", 0);
        var (jug, glass) = (The<WFEBottle>("jug"), The<WFECup>("tumbler"));
        (jug.useRaycast, jug.wateringPoint) = (true, new(-0.8f, -0.2f));
        jug.containersSocket.socketTag.name = glass.waterSocket!.socketTag.name;
        var middle = MiddleOf(jug) - jug.WorldPosition;
        var over = glass.waterSocket.WorldPosition + new Vector2(0, 0.3f) - jug.wateringPoint;
        finger.Down(MiddleOf(jug)).Rest(0.1f).Move(over + middle).Rest(1.2f);
        Assert.InRange(glass.scale, 0.05f, 0.6f);
        Assert.Equal(0, Vector2.Distance(over, jug.WorldPosition), 0.05f);
        finger.Move(finger.Place + new Vector2(2, 0)).Rest(0.4f);
        var poured = glass.scale;
        finger.Rest(1);
        Assert.Equal((poured, 0), (glass.scale, jug.wfo!.Sprites!.LocalRotation));
        finger.Up();
    }

    [Fact]
    public void EveryLevelAndColourIsThereTheNextDay()
    {
        Open("Kitchen", 0);
        PutUnderTap(The<WFECup>("glass"));
        Press(0);
        stage.Wait(0.5f);
        // A press in the middle of it closes the tap, and another colour mixes in.
        Press(0);
        var half = The<WFECup>("glass").scale;
        Assert.InRange(half, 0.3f, 0.8f);
        Press(2);
        stage.Wait(2);
        var mixed = The<WFECup>("glass").color;
        Assert.Equal(The<WFECup>("glass").CombineColors(Red, Color.Parse("#5CC8F5")), mixed);
        for (var day = 2; day <= 3; day++)
        {
            Open("Kitchen", 0);
            var glass = The<WFECup>("glass");
            Assert.Equal((1, mixed, 1, mixed), (glass.scale, glass.color, glass.controller!.fill, glass.controller.color));
            // It is full to the brim, and the tap knows.
            Press(1);
            Assert.False(Tap.isPlaying);
        }
        Put(The<WFECup>("glass"), The<WFECup>("tumbler").WorldPosition + new Vector2(0, 1.8f));
        Press(1);
        Assert.True(Tap.isPlaying);
    }

    [Fact]
    public void WaterWithoutAGlassWetsTheFloorUntilOneComes()
    {
        Open("Kitchen", 0);
        var told = new List<string>();
        Tap.OnStartParticle += _ => told.Add("runs");
        Tap.OnStopParticle += _ => told.Add("stops");
        Tap.OnStartFill += _ => told.Add("fills");
        Tap.OnStopFill += _ => told.Add("is done");
        Press(0);
        stage.Wait(2.5f);
        Assert.InRange(Tap.puddle!.LocalScale.X, 0.5f, 0.56f);
        var glass = The<WFECup>("tumbler");
        PutUnderTap(glass);
        Assert.Equal((false, 0), (Tap.isPlaying, glass.scale));
        stage.Wait(6);
        Assert.Equal(0, Tap.puddle.LocalScale.X);

        // Taken away while it is filled, the first press afterwards counts.
        Press(0);
        Put(glass, glass.WorldPosition + new Vector2(1.1f, 0.5f));
        Assert.False(Tap.isPlaying);
        Press(0);
        Assert.True(Tap.isPlaying);
        Assert.Equal(["runs", "is done", "stops", "runs", "fills", "is done", "stops", "runs"], told);
    }

    [Fact]
    public void WhatIsDrunkUpIsFullAgainWhenNobodyLooks()
    {
        Open("Kitchen", 0);
        var jug = The<WFEBottle>("jug");
        while (!jug.IsEmpty) jug.Drink();
        stage.Wait(4);
        Assert.True(jug.IsEmpty);
        Go("Hall");
        stage.Wait(3);
        Assert.Equal((1, Yellow), (jug.scale, jug.color));

        // Also when the game closes before that.
        while (!jug.IsEmpty) jug.Drink();
        Open("Kitchen", 0);
        Assert.Equal(1, The<WFEBottle>("jug").scale);
    }

    [Theory]
    [InlineData("Garden", 0.25f, "watering-can")]
    [InlineData("Kitchen", 0.7f, "milk-jug")]
    [InlineData("LivingRoom", 0.6f, "water-bowl")]
    public void WhatNobodyHasToFillIsFullAgainWhenItWasThrownAway(string room, float share, string name)
    {
        Open(room, share);
        var item = The<WFELiquidItem>(name);
        var color = item.color;
        item.Fill(0.1f, Red);
        item.wfo!.DestroyMe();
        stage.Wait(60);
        Assert.Equal((true, color), (item.IsFilled, item.color));
    }

    [Fact]
    public void GrandmaDrinksSipBySip()
    {
        Open("Kitchen", 0.1f);
        var (grandma, jug) = (Person("grandma"), The<WFEBottle>("jug"));
        TakeOut(grandma, new(jug.WorldPositionX + 2.5f, 0.5f));
        var full = jug.scale;
        finger.Down(MiddleOf(jug)).Rest(0.1f).Move(grandma.socketData.mouth!.WorldPosition).Rest(1.8f);
        Assert.Equal(full - 0.3f, jug.scale, 0.01f);
    }
}
