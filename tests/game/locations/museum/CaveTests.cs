namespace Wrenfold.Tests;

/// <summary>What a child does in the cave of the museum, today and tomorrow.</summary>
public sealed class CaveTests() : InPlace("museum")
{
    void Open(float share = 1) => Open("CaveRoom", share);

    /// <summary>Takes a thing by its middle, so that the finger's place is where its middle comes.</summary>
    void Bring(string thing, Vector2 to) => finger.Down(MiddleOf(The<WFDraggableObject>(thing))).Rest(0.1f).Move(to).Rest(0.2f).Up().Rest(1);

    void Chop(float seconds)
    {
        var (axe, log) = (The<WFDraggableObject>("Axe_"), At("log"));
        finger.Down(MiddleOf(axe)).Rest(0.1f);
        finger.Move(finger.Place + log + new Vector2(0, 0.5f) - At("edge")).Rest(seconds).Up().Rest(1);
    }

    [Fact]
    public void DropsFallOneByOneAndFillTheBowl()
    {
        for (var day = 1; day <= 3; day++)
        {
            Open(0.3f);
            var water = The<WFEBowlFromCave>("cave-bowl").growThis!;
            water.LocalScale = new(0.5f, 0.5f, 1);
            stage.Wait(14);
            Assert.InRange(water.LocalScale.X, 0.57f + 0.01f, 1);
            var drops = Scenes.All<WFERainDrop>(inactiveToo: true);
            Assert.Equal(3, drops.Count);
            Assert.True(drops.Count(static drop => drop.Active) <= 1);

            // Without the bowl they are heard on the stone.
            Bring("cave-bowl", At("OldBowlSocketParent_socket") + new Vector2(2, -1));
            water.LocalScale = new(0.5f, 0.5f, 1);
            stage.Wait(14);
            Assert.Equal(0.5f, water.LocalScale.X);
            Assert.True(drops.Count(static drop => drop.Active) <= 1);
            Bring("cave-bowl", At("OldBowlSocketParent_socket") + new Vector2(0, 0.3f));
        }
    }

    [Fact]
    public void AnAxeIsMadeAndChopsWoodAndABurntLogGrowsAnew()
    {
        Open();
        Assert.False(The<WFEMakeAxe>("Axe_").axeHasBeenMade);
        Bring("axe-handle", At("parts"));
        // One part lies there over night.
        Open();
        Bring("axe-blade", At("parts"));
        Assert.True(The<WFEMakeAxe>("Axe_").axeHasBeenMade);
        Open();
        // Taken away too early, it leaves the log whole.
        Chop(0.5f);
        Assert.True(The<Transform>("log").Object.Active);
        Chop(1.6f);
        Assert.False(The<Transform>("log").Object.Active);
        foreach (var wood in (string[])["wood-left", "wood-right"])
        {
            Assert.True(The<WFEChoppingWood>(wood).Object.IsShown);
            // No fire takes it before it burns.
            Bring(wood, At("FirePlace_Socket"));
            Assert.True(The<WFEChoppingWood>(wood).Object.IsShown);
            Bring(wood, At("FirePlace_Socket") + new Vector2(wood == "wood-left" ? -3 : -1.5f, -1.3f));
        }
        Open();
        LightTheFire();
        Bring("wood-left", At("FirePlace_Socket"));
        Assert.False(The<WFEChoppingWood>("wood-left").Object.IsShown);
        Assert.False(The<Transform>("log").Object.Active);
        Bring("wood-right", At("FirePlace_Socket"));
        Assert.True(The<Transform>("log").Object.IsShown);
        Assert.False(The<WFEChoppingWood>("wood-right").Object.IsShown);
        Open();
        Chop(1.6f);
        Assert.True(The<WFEChoppingWood>("wood-left").Object.IsShown);
    }

    [Fact]
    public void AnAxeThatWasThrownAwayInAnotherPlaceCanBeMadeAgain()
    {
        const string friend = "pupil-braids";
        void MakeAxe()
        {
            Bring("axe-handle", At("parts"));
            Bring("axe-blade", At("parts"));
            Assert.True(The<WFEMakeAxe>("Axe_").axeHasBeenMade);
        }

        Open();
        MakeAxe();
        Assert.True(Person(friend).socketData.rightHand!.Receive(The<WFDraggableObject>("Axe_")));
        Visit("home", "LivingRoom");
        The<WFDraggableObject>("Axe_").DestroyMe();
        Visit("museum", "CaveRoom", 1);
        stage.Wait(35);
        MakeAxe();
    }

    void LightTheFire()
    {
        Bring("stick-left", At("fire-board") + new Vector2(-0.3f, 0.7f));
        // With one stick it stays out of the fire place.
        Bring("fire-board", At("FirePlace_Socket"));
        Assert.Equal(0, The<WFSocket>("FirePlace_Socket").Count);
        Bring("stick-right", At("fire-board") + new Vector2(0.3f, 0.7f));
        stage.Wait(1);
        Assert.True(The<WFEFire>("fire").fireHealth > 0);
        Bring("fire-board", At("FirePlace_Socket"));
    }

    [Fact]
    public void AFireThatWasPutOutOnItsBoardCanBeMadeAgain()
    {
        Open();
        for (var time = 0; time < 2; time++)
        {
            Bring("stick-left", At("fire-board") + new Vector2(-0.3f, 0.7f));
            Bring("stick-right", At("fire-board") + new Vector2(0.3f, 0.7f));
            stage.Wait(1);
            var fire = The<WFEFire>("fire");
            Assert.InRange(fire.fireHealth, 0.9f, 1);
            while (fire.fireHealth > 0) fire.Extinguish();
            stage.Wait(1);
        }
    }

    [Fact]
    public void AFireThatHasGrownOutOfSightIsOnItsBoardAgainTheNextDay()
    {
        Open();
        The<WFEFire>("fire").Transform.LocalScale *= 10000;
        Open();
        Assert.Equal(1, The<WFEFire>("fire").Transform.LocalScale.X);
    }

    [Fact]
    public void TwoSticksMakeAFireThatRoastsTheHamAndGoesBackToItsBoard()
    {
        Open();
        LightTheFire();
        var ham = The<WFEFoodItem>("ham");
        Assert.False(ham.isCooked);
        stage.Wait(2);
        Assert.True(ham.isCooked);
        // Closed while it burns, it burns on for a while.
        Open();
        stage.Wait(1);
        Assert.Equal(1, The<WFEFire>("fire").fireHealth);
        stage.Wait(16);
        Assert.Equal(0, The<WFEFire>("fire").fireHealth);
        for (var day = 2; day <= 3; day++)
        {
            Open();
            LightTheFire();
            Assert.Equal("FirePlace_Socket", The<WFEFire>("fire").Object.Parent!.Name);
            Assert.Equal(1, The<WFEFire>("fire").Transform.LocalScale.X, 0.01f);
            stage.Wait(50);
        }
    }

    [Fact]
    public void ChalksDrawWhereTheyAreHeldAndTheOldestFades()
    {
        Open(0);
        List<SpriteDisplay> Drawn() => The<Transform>("coal").Object.AllBelow<SpriteDisplay>().FindAll(static one => one.Color.A > 0);
        var wall = The<WFCMuseumCaveDrawing>("wall").WorldPosition;
        Assert.Empty(Drawn());
        finger.Down(At("chalk-coal")).Rest(0.1f).Move(wall + new Vector2(-1.7f, 0.2f)).Rest(2.5f);
        Assert.Contains(Drawn(), one => MathF.Abs(one.Transform.Position.X - wall.X + 1.2f) < 0.01f);
        for (var i = 0; i < 8; i++) finger.Move(wall + new Vector2(i % 4 - 1.5f, 0.3f)).Rest(1);
        Assert.InRange(Drawn().Count, 3, 5);
        finger.Up().Rest(2);
        var left = Drawn().Count;
        Open(0);
        Assert.Equal(left, Drawn().Count);
    }

    [Fact]
    public void EachPressDrawsOneMoreDancerUntilTheNextDay()
    {
        static int Dancers() => The<WFCMuseumDrawStickmans>("dancers").drawings.Count(static one => one.Active);
        Open(0);
        for (var press = 1; press <= 7; press++)
        {
            finger.Tap(At("dancers") + new Vector2(0, 1)).Rest(0.4f);
            Assert.Equal(Math.Min(press, 5), Dancers());
        }
        Open(0);
        Assert.Equal(0, Dancers());
    }

    [Fact]
    public void TheBowlIsEmptiedAtAMouth()
    {
        Open(0.3f);
        var child = WFECharacterController.characters.Find(static one => one.Name == "pupil-swift")!;
        var mouth = child.Object.AllBelow<WFHovering>().Find(static hover => hover.hoverTag == "DefaultHover\\CharMouth")!;
        var water = The<WFEBowlFromCave>("cave-bowl").growThis!;
        finger.Down(At("cave-bowl") + new Vector2(0, 0.3f)).Rest(0.1f).Move(mouth.WorldPosition + new Vector2(0, 0.1f)).Rest(0.6f);
        Assert.InRange(water.LocalScale.X, 0.4f, 0.9f);
        Assert.Contains("eating", child.Object.FirstBelow<WFEEmotions>()!.interior!.Sprite!.Name);
        finger.Move(mouth.WorldPosition + new Vector2(3, 0)).Rest(0.2f);
        var left = water.LocalScale.X;
        finger.Rest(1);
        Assert.Equal(left, water.LocalScale.X);
        finger.Move(mouth.WorldPosition + new Vector2(0, 0.1f)).Rest(3).Up();
        Assert.Equal(0, water.LocalScale.X);
    }
}
