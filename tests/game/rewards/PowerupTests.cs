/*
 * Plays the balloon and bear games with fingers and checks what a powerup costs, what it changes
 * and what is put back when it ends. Begin opens a day, starts the chosen game and waits until the
 * bar of powerups is there. Tests then set amounts directly, press buttons through Tap or with
 * fingers of their own, and read the currencies, the spawner and the running game. The stage
 * belongs to the day opened last, so Begin has to come before anything that uses it.
 */
namespace Wrenfold.Tests;

/// <summary>The bar of what helps beside the balloons, and that of the bear.</summary>
public sealed class PowerupTests : IDisposable
{
    readonly Days days = new();
    Stage stage = null!;

    public void Dispose() => days.Dispose();

    static CurrencyType Amount(string name) => Resources.Get<CurrencyType>(name)!;
    static MinigameController_Balloon Game => (MinigameController_Balloon)MinigameController.Instance!;
    static BalloonSpawner Spawner => BalloonSpawner.Instacnce!;

    void Begin(string game = "balloons")
    {
        stage = days.Open("LivingRoom");
        CurrencyManager.AutoInitialize();
        // The start button is chosen by the name of its scene object, "balloons" or "bear".
        Scenes.All<MinigameStartButton>().Find(one => one.Object.Name == game)!.minigameStarter!.Click();
        stage.WaitUntil(static () => Scenes.First<MinigameScreen>() != null);
        stage.Frames(2);
        Scenes.First<MinigameScreen>()!.playButton!.SimulatePointerUp(default);
        stage.WaitUntil(static () => Scenes.First<ScrollRectController>() != null);
        stage.Wait(0.2f);
    }

    /// <summary>A quick tap with a finger that rolls a little.</summary>
    void Tap<T>() where T : MinigamePowerups
    {
        var button = Scenes.First<T>()!;
        // The finger moves by 0.06 and 0.1 within 0.03 seconds, which must still count as a tap
        // and not as a scroll.
        stage.Finger().Down(button).Move(button.Transform.Position.Flat() + new Vector2(0.06f, 0.1f), 0.03f).Up();
        stage.Frames(2);
    }

    [Fact]
    public void EachStartUsesOneUpAndTheNextDayKnows()
    {
        Begin();
        Amount("bombs").Amount = 2;
        var kinds = Spawner.balloonTemplates.Count;
        Scenes.First<Powerup_Bombs>()!.UpdatePowerupCounter();
        Tap<Powerup_Bombs>();
        // Starting takes one of the two bombs and adds one template to the spawner. The tap after
        // it only ends the powerup: the template goes, and the bomb spent isn't given back.
        Assert.Equal((1, kinds + 1), (Amount("bombs").Amount, Spawner.balloonTemplates.Count));
        Tap<Powerup_Bombs>();
        Assert.Equal((1, kinds), (Amount("bombs").Amount, Spawner.balloonTemplates.Count));
        // A second Begin opens another day, so the label can show 1 only if the amount was kept.
        Begin();
        Assert.Equal("1", Scenes.First<Powerup_Bombs>()!.powerupAmount!.Text);
    }

    /// <summary>
    /// The price is one heart: with 0 nothing starts, 1 leaves 0 and 25 leaves 24. The bomb bought
    /// is used at once, so the amount of bombs stays 0.
    /// </summary>
    [Theory, InlineData(0, 0, false), InlineData(1, 0, true), InlineData(25, 24, true)]
    public void WhenNoneIsLeftAHeartBuysOne(int hearts, int left, bool isInUse)
    {
        Begin();
        Amount("hearts").Amount = hearts;
        // No frame passes after the hearts are set, so the sleeping look has to follow the amount
        // at once.
        Assert.Equal(!isInUse, Scenes.First<Powerup_Bombs>()!.asleep!.Active);
        Tap<Powerup_Bombs>();
        Assert.Equal((left, 0, isInUse), (Amount("hearts").Amount, Amount("bombs").Amount, Game.activePowerup.Live() != null));
        Assert.Equal(isInUse, Scenes.First<Powerup_Bombs>()!.XButton!.Active);
    }

    [Fact]
    public void WhatTwoBombsFindPopsOnceAndTheyAreHeardToTheEnd()
    {
        Begin();
        var counter = BalloonCounter.Instance!;
        counter.balloonCount = 5;
        // Balloons that are already flying would blur the count, so only the three made below
        // remain.
        foreach (var other in Scenes.All<BalloonBehaviour>()) other.Object.Remove();
        // Only a balloon of the type now asked for lowers the counter, so the template is picked
        // by the active icon.
        var wanted = Spawner.balloonTemplates.Find(one => one.First<BalloonBehaviour>()!.balloonType == counter.icons[counter.activeIconIndex].type)!;
        var (bomb, middle) = (Scenes.First<Powerup_Bombs>()!.bombTemplate!, WFCameraManager.Instance!.CameraTransform!.Position.Flat());
        var first = Rise(bomb, 0);
        Rise(bomb, 0.4f);
        Rise(wanted, 1.5f);
        stage.Frames(1);
        first.PopTheBalloon();
        // The wanted balloon is near both bombs, 1.5 from one and 1.1 from the other, yet the
        // count may fall by just one, from 5 to 4.
        Assert.Equal(4, counter.balloonCount);
        stage.Wait(0.4f);
        Assert.Null(first.Live());
        // The bomb is gone by now, so its sound must not end with the object that set it off.
        Assert.Contains(Scenes.All<WFAudioController>(), static one => one is { IsPlaying: true, Source.Clip.Name: "confetti" });

        BalloonBehaviour Rise(SceneObject template, float aside) =>
            template.Copy((middle + new Vector2(aside, 0)).At(0), parent: Spawner.balloonsRoot!.Object).First<BalloonBehaviour>()!;
    }

    [Fact]
    public void OneEndsTheOther()
    {
        Begin();
        Amount("gusts").Amount = Amount("far-looks").Amount = 1;
        var (seconds, velocity, hearts) = (Spawner.secondsBetweenSpawns, Spawner.balloonMaxVelocity, Amount("hearts").Amount);
        Tap<Powerup_ZoomOut>();
        stage.Wait(1.2f);
        // The far look shortens the pause between balloons by 0.1 and halves the root's scale. The
        // difference is rounded because float subtraction leaves a small remainder.
        Assert.Equal((-0.1f, 0.5f), (MathF.Round(Spawner.secondsBetweenSpawns - seconds, 3), Spawner.balloonsRoot!.LocalScale.X));
        Game.AddReward(1);
        Tap<Powerups_SpeedUp>();
        stage.Wait(1.2f);
        Game.AddReward(1);
        // One reward was added under each powerup, and together they bring 2 + 5 = 7 hearts. Both
        // powerups were in stock, so no heart was spent on them.
        Assert.Equal(hearts + 2 + 5, Amount("hearts").Amount);
        // Starting the second has undone the first: the pause and the scale are back at their old
        // values.
        Assert.Equal((seconds, 1), (MathF.Round(Spawner.secondsBetweenSpawns, 3), Spawner.balloonsRoot!.LocalScale.X));
        Tap<Powerups_SpeedUp>();
        Assert.Equal((velocity, false), (Spawner.balloonMaxVelocity, Game.isSpeedUp));
    }

    [Fact]
    public void OfTwoFingersTheFirstToLiftDecides()
    {
        Begin();
        Amount("gusts").Amount = Amount("far-looks").Amount = 1;
        var (first, second) = (stage.Finger().Down(Scenes.First<Powerups_SpeedUp>()!), stage.Finger(1).Down(Scenes.First<Powerup_ZoomOut>()!));
        first.Up();
        second.Up();
        stage.Frames(2);
        // The first finger to lift starts its powerup and uses it up. The second was already down
        // by then, and its lifting neither swaps the powerup nor costs a far look.
        Assert.Equal((Scenes.First<Powerups_SpeedUp>(), 0, 1), (Game.activePowerup, Amount("gusts").Amount, Amount("far-looks").Amount));
        Assert.False(Game.isZoomOut);
    }

    /// <summary>
    /// Pulling up by 5 moves the bar 3.84. Pulling sideways or down from where it starts leaves it
    /// in place.
    /// </summary>
    [Theory, InlineData(0.2f, 5, 3.84f), InlineData(5, 0.2f, 0), InlineData(0.2f, -5, 0)]
    public void MoreThanThreeScroll(float x, float y, float moved)
    {
        Begin();
        var bar = Scenes.First<ScrollRectController>()!;
        // The first two entries are listed again to bring the bar over three without building new
        // buttons.
        bar.powerUps.AddRange(bar.powerUps.GetRange(0, 2));
        var start = bar.Transform.Position.Y;
        stage.Finger().Down(bar.powerUps[1]).Move(bar.powerUps[1].Transform.Position.Flat() + new Vector2(x, y), 0.5f).Up();
        Assert.Equal(moved, bar.Transform.Position.Y - start, 0.01f);
        Assert.Null(Game.activePowerup);
    }

    [Fact]
    public void AToolComesBackIntoItsSlotUntilItIsPutAway()
    {
        Begin("bear");
        Amount("purple-soaps").Amount = 1;
        Tap<Powerup_PurpleSoap>();
        var button = Scenes.First<Powerup_PurpleSoap>()!;
        var (soap, bear) = (button.powerupObject!.First<WFDraggableObject>()!, Scenes.First<BearController>()!);
        var (place, middle, size) = (soap.WorldPosition, bear.Transform.Position.Flat(), soap.Scale);
        foreach (var quick in new[] { false, true })
        {
            var finger = stage.Finger().Down(soap);
            // The slow round carries the soap to the bear and rubs one unit sideways; the quick
            // round only presses and lets go. After both, the soap must be back in its socket at
            // the same place and size.
            if (!quick) finger.Rest(0.1f).Move(middle, 0.5f).Move(middle + Vector2.UnitX, 0.5f);
            finger.Up();
            stage.Wait(1);
            Assert.Equal((true, place, size), (soap.CurrentSocketParent == button.socket, soap.WorldPosition, soap.Scale));
        }
        // Foam shows that the slow round really reached the bear, so the return was not that of a
        // soap that never left.
        Assert.NotEmpty(bear.foamPieces);
        // A tap towards the upper right of the button, 0.4 off its middle each way, puts the tool
        // away and empties the socket.
        stage.Finger().Tap(button.Transform.Position.Flat() + new Vector2(0.4f, 0.4f));
        stage.Frames(2);
        Assert.Equal((null, 0), (soap.Live(), button.socket!.Count));
    }
}
