/*
 * Spins the flower wheel by clicks, taps and the back key, and checks what it pays, when it may
 * close and what the room receives afterwards. Open goes to the living room, clicks the flower and
 * waits a second after the wheel appears. Gains are read as the change in hearts and glimmers,
 * because a petal may give either. Tests about closing look for the RouletteManager in the scene,
 * and those about taps compare Input.Presses before and after.
 */
namespace Wrenfold.Tests;

/// <summary>The flower wheel over a room of the home.</summary>
public sealed class WheelTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    static CurrencyType Hearts => Resources.Get<CurrencyType>("hearts")!;
    static CurrencyType Glimmers => Resources.Get<CurrencyType>("glimmers")!;

    RouletteSpinBehaviour Open()
    {
        Places.Open(stage, "home");
        Places.Go(stage, "LivingRoom");
        Scenes.All<ButtonElement>().Find(static button => button.Name == "flower")!.Click();
        stage.WaitUntil(static () => Scenes.First<RouletteSpinBehaviour>() != null);
        stage.Wait(1);
        return Scenes.First<RouletteSpinBehaviour>()!;
    }

    [Fact]
    public void OneSpinGivesTwiceWhatThePetalAtTheTopShows()
    {
        var wheel = Open();
        var (hearts, glimmers) = (Hearts.Amount, Glimmers.Amount);
        RouletteBasePocketType? won = null;
        wheel.rouletteManager!.OnReward += pocket => won = pocket;
        wheel.spinButton!.Click();
        // The second click in the same moment must not start another spin, or the gain would not
        // be twice one petal.
        wheel.spinButton.Click();
        // Closing is barred while the wheel turns.
        Assert.False(wheel.closeButton!.Usable);
        stage.Wait(wheel.rouletteRotationTime + 0.5f);

        var reward = Assert.IsType<RouletteCurrencyReward>(won!.Reward);
        // A petal that shows 5 has to add 10, whichever of the two currencies it is.
        Assert.Equal(2 * reward.currencyRewardAmount, Hearts.Amount - hearts + Glimmers.Amount - glimmers);
        // The winning petal must stand upright, within a tenth of a degree of angle 0.
        Assert.Equal(0, MathF.Abs(Maths.AngleBetween(0, won.Transform.Angles.Z)), 0.1f);
        Assert.False(wheel.spinButton.Object.Active);
        wheel.closeButton.Click();
        stage.WaitUntil(static () => Scenes.First<RouletteManager>() == null);

        // The flower sleeps until tomorrow.
        static bool IsOpen() => Scenes.All<DailyFlower>()[0].Object.First<ButtonElement>()!.Usable;
        stage.Wait(1.5f);
        Assert.False(IsOpen());
        // Taken before the clock is replaced, so that the lambda returns a fixed time and does not
        // call itself.
        var tomorrow = Clock.Date().AddDays(1);
        Clock.Date = () => tomorrow;
        stage.Wait(1.5f);
        Assert.True(IsOpen());
    }

    [Fact]
    public void TwoFingersOnTheFlowerOpenOneWheel()
    {
        Places.Open(stage, "home");
        Places.Go(stage, "LivingRoom");
        stage.Wait(0.5f);
        // Touches are fed in screen coordinates, so the middle of the flower's rectangle, 0.5 of
        // each side, is converted by the main camera.
        var flower = Scenes.First<DailyFlower>()!.Transform is LayoutRect layout ? Cameras.Main!.WorldToScreen(layout.PointAt(new(0.5f))) : default;
        foreach (var phase in (ReadOnlySpan<PointerPhase>)[PointerPhase.Began, PointerPhase.Ended])
        {
            // Both fingers go down before a frame passes and later lift in the same way, so both
            // presses fall into one frame.
            for (var finger = 0; finger < 2; finger++) Input.Feed(new(finger, phase, flower));
            stage.Frames(2);
        }
        stage.Wait(1);
        Assert.Single(Scenes.All<RouletteManager>());
    }

    [Fact]
    public void TheBackKeyClosesTheWheelButNotWhileItTurns()
    {
        var wheel = Open();
        wheel.spinButton!.Click();
        stage.Wait(1);
        PressBack();
        stage.Wait(wheel.rouletteRotationTime);
        // The key pressed during the turn is dropped and not saved up: the wheel is still there
        // once the turn is over.
        Assert.NotNull(Scenes.First<RouletteManager>());
        PressBack();
        // The second press closes the wheel and nothing more; the player is still in the living
        // room.
        Assert.Equal((null, "LivingRoom"), (Scenes.First<RouletteManager>(), WFCameraManager.Instance!.currentRoom!.RoomName));
    }

    [Fact]
    public void TapsAnywhereTurnItOnceAndLeave()
    {
        Open();
        var (finger, petal) = (stage.Finger(), WFCameraBounds.Instance!.WorldPosition + new Vector2(0, 1.6f));
        var before = Hearts.Amount + Glimmers.Amount;
        // Twelve taps half a second apart last at least six seconds. They start the spin, and
        // those that follow must not close the wheel before the player has seen the gain.
        for (var i = 0; i < 12; i++) finger.Tap(petal).Rest(0.5f);
        Assert.True(Hearts.Amount + Glimmers.Amount > before);
        Assert.NotNull(Scenes.First<RouletteManager>());
        // After this pause one more tap is enough to leave.
        stage.Wait(3);
        finger.Tap(petal).Rest(0.5f);
        Assert.Null(Scenes.First<RouletteManager>());
    }

    [Fact]
    public void TheSecondOfTwoQuickTapsOnTheWayBackPressesNothingInTheRoom()
    {
        Open().closeButton!.Click();
        stage.WaitUntil(static () => Scenes.First<RouletteManager>() == null);
        // Two frames after closing, a tap in the middle must not count as a press. Half a second
        // later the same tap counts once.
        stage.Frames(2);
        var presses = Input.Presses;
        stage.Finger().Tap(WFCameraBounds.Instance!.WorldPosition);
        Assert.Equal(presses, Input.Presses);
        stage.Wait(0.5f);
        stage.Finger().Tap(WFCameraBounds.Instance!.WorldPosition);
        Assert.Equal(presses + 1, Input.Presses);
    }

    void PressBack()
    {
        stage.Press(Key.Back);
        stage.Wait(0.5f);
    }

    [Fact]
    public void ThePetalsWinAsOftenAsTheirWeightsSay()
    {
        var wheel = Open();
        var wins = new int[10];
        for (var i = 0; i < 4900; i++) wins[wheel.GetRandomPocket()]++;
        // Of 4900 draws, 49 fall to each percent. A petal with a share of 10 should win about 490
        // times, and 410 to 570 are accepted because the draws are random.
        foreach (var (share, count) in wheel.Percentages.Zip(wins)) Assert.InRange(count, 49 * share - 80, 49 * share + 80);
    }

    [Fact]
    public void WhoeverPutsTheGameAwayFindsTheRoomAgain()
    {
        var wheel = Open();
        wheel.spinButton!.Click();
        stage.Wait(1);
        // Leaving and returning in the middle of a spin closes the wheel without a tap.
        World.Pause(true);
        World.Pause(false);
        stage.WaitUntil(static () => Scenes.First<RouletteManager>() == null);
        stage.Wait(1);
        // The way to the last room must lead to the living room, so the wheel must not have been
        // remembered as a room.
        Scenes.All<WFRoomNavigator>().Find(static way => way.navigateToLastRoom)!.ChangeRoom(true, false);
        stage.Wait(1);
        Assert.Equal("LivingRoom", WFCameraManager.Instance!.currentRoom!.RoomName);
        var presses = Input.Presses;
        stage.Finger().Tap(WFCameraBounds.Instance!.WorldPosition);
        // The tap proves that the room takes input again after a spin that was cut short.
        Assert.Equal(presses + 1, Input.Presses);
    }
}
