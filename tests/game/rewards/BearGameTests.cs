/*
 * Washes the toy bear with each tool in turn and checks foam, wetness, fur and the hearts earned.
 * The constructor opens the room, starts the bear's game and presses play, so each test begins in
 * front of the tub. Rub drives a tool the way a child would, while the foam test calls the bear
 * directly to control the number of strokes. The other tests cover leaving by a pause or the back
 * key, and how the tools fit into pictures of different shapes.
 */
namespace Wrenfold.Tests;

/// <summary>The toy bear in its tub, beside the rooms of the home.</summary>
public sealed class BearGameTests : IDisposable
{
    readonly Days days = new();
    readonly Stage stage;

    /// <summary>
    /// The test framework builds a new instance for each test and for each row of inline data, so
    /// no wash carries over into the next.
    /// </summary>
    public BearGameTests()
    {
        stage = days.Open("LivingRoom");
        Scenes.All<MinigameStartButton>().Find(static one => one.Object.Name == "bear")!.Clicked();
        stage.WaitUntil(static () => Scenes.First<MinigameStartScreen_Bear>()?.playButton != null);
        stage.Wait(0.5f);
        Scenes.First<MinigameStartScreen_Bear>()!.playButton!.SimulatePointerUp(default);
        stage.Frames(2);
    }

    public void Dispose() => days.Dispose();

    static int Earned => MinigameController.Instance!.rewardsColected;
    static BearController Bear => Scenes.First<BearController>()!;
    static int Wetness => Bear.particleSystem!.particleSys!.Most;

    /// <summary>Rubs the bear with a tool until something is so.</summary>
    void Rub<T>(Func<bool> isDone, float radius = 1) where T : WFInteractive
    {
        var tool = Scenes.First<T>()!;
        // The tool's place is noted before the finger lifts it, because the last check compares
        // its resting place with this one.
        var (finger, place, middle) = (stage.Finger(), tool.WorldPosition, Bear.Transform.Position.Flat());
        finger.Down(place).Rest(0.1f);
        // The finger circles the bear, and the condition is checked before each move, so rubbing
        // ends as soon as it holds. Without an effect it gives up after 900 moves of 0.03, about
        // 27 in all.
        for (var i = 0; i < 900 && !isDone(); i++) finger.Move(middle + radius * Maths.DirectionOf(i * 15), 0.03f);
        Assert.True(isDone(), $"{typeof(T).Name} has had no effect");
        finger.Up();
        stage.Wait(1);
        Assert.True(Vector2.Distance(place, tool.WorldPosition) < 0.1f, $"{typeof(T).Name} is not back in its place");
    }

    [Fact]
    public void EachStepOfAWashBringsItsHearts()
    {
        // Soap alone earns nothing. The shower then brings 1, the dryer 4 more (5) and the brush
        // another 4 (9), so the order of the tools matters to the sums below.
        Rub<SoapController>(static () => Bear.foamPieces.Count > 30);
        Assert.Equal(0, Earned);
        Rub<ShowerController>(static () => Bear.isClean);
        Assert.Equal((1, false, 0), (Earned, Bear.isFoam, Bear.foamPieces.Count));
        Assert.True(Wetness > 100);
        Rub<HairdryerController>(static () => Bear.isDry);
        Assert.Equal(5, Earned);
        Assert.NotEmpty(Bear.activeFurPieces);
        Rub<BrushController>(static () => Bear.isBrushed, 1.4f);
        Assert.Equal((9, 0), (Earned, Bear.activeFurPieces.Count));

        // Mud again, and the next wash brings as much.
        var lever = Scenes.First<DirtLever>()!;
        stage.Finger().Down(lever.Transform.Position.Flat() + new Vector2(0, 1)).Rest(0.1f).Up();
        Assert.Equal((1f, false, 0), (Bear.dirtySprite!.Color.A, Bear.isClean, Wetness));
        stage.Wait(1.2f);
        Assert.True(lever.clickable!.Enabled);
        // This time the bear is not soaped first, and the shower still brings 1 (10) and the dryer
        // 4 (14).
        Rub<ShowerController>(static () => Bear.isClean);
        Assert.Equal(10, Earned);
        Rub<HairdryerController>(static () => Bear.isDry);
        Assert.Equal(14, Earned);
    }

    [Fact]
    public void ALittleFoamBringsNothingAndIsRinsedInSilence()
    {
        var foam = Scenes.First<SoapController>()!.foamObjects[0];
        for (var i = 0; i < 10; i++) Bear.SoapBear(foam, Bear.Transform.Position);
        // One rinse more than there were strokes of soap, so the foam is used up, and ten strokes
        // are too few to earn a heart.
        for (var i = 0; i < 11; i++) Bear.CleanBear();
        Assert.Equal((0, false), (Earned, Bear.isFoam));
        // The foam objects outlast the rinsing for a moment, so they are looked for only after a
        // wait.
        stage.Wait(1.2f);
        Assert.Empty(Scenes.All<FoamController>());

        // However long a child soaps, the bear stays in sight.
        for (var i = 0; i < 400; i++) Bear.SoapBear(foam, Bear.Transform.Position);
        // More than the ten of before shows that soaping works again after a rinse; 200 after 400
        // strokes shows that the pieces are capped.
        Assert.InRange(Bear.foamPieces.Count, 11, 200);
    }

    [Fact]
    public void AWindowHiddenOverItShowsTheHouseAgain()
    {
        // Pausing and resuming at once plays the part of the hidden window.
        World.Pause(true);
        World.Pause(false);
        stage.Wait(2);
        Assert.Null(Scenes.First<BearController>());
        Assert.Equal(3.84f, WFCameraManager.Instance!.CameraTransform!.Position.Y, 2);
        Assert.True(Scenes.First<BottomMenu>()!.Object.IsShown);
    }

    [Fact]
    public void TheBackKeyLeadsOutOneScreenAfterTheOther()
    {
        for (var presses = 0; presses < 3; presses++)
        {
            stage.Press(Key.Back);
            stage.Wait(0.5f);
            // Checked after each press, so that a screen which opens before the last one has gone
            // is noticed.
            Assert.InRange(Scenes.All<MinigameScreen>().Count, 0, 1);
        }
        Assert.Null(Scenes.First<BearController>());
    }

    /// <summary>
    /// The shapes run from 4:3 (1024 by 768) to 20:9 (2400 by 1080). The game is already open when
    /// the size changes, so the tools have to move to their new places.
    /// </summary>
    [Theory, InlineData(1024, 768), InlineData(1920, 1080), InlineData(2400, 1080)]
    public void EveryToolIsInTheSmallestPicture(int width, int height)
    {
        (Screen.Width, Screen.Height) = (width, height);
        stage.Frames(5);
        // Taken after the frames, when the view has the new shape; only the left and right edges
        // are compared.
        var view = WFCameraBounds.Instance!.Rect;
        foreach (var tool in Scenes.All<PowerupDraggablePlacer>())
            foreach (var picture in tool.Object.All<SpriteDisplay>())
                Assert.True(picture.Bounds.Min.X > view.xMin && picture.Bounds.Max.X < view.xMax, tool.Object.Name);
    }
}
