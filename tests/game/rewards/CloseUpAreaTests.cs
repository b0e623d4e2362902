/*
 * Opens the games that lie beside a room, plays them by finger and checks what the rest of the
 * home does meanwhile. Open taps the start object and confirms that the camera is at height 24,
 * the game is shown, the room's slider is off and the calendar is kept back; closing must undo
 * this. Hold picks up a tool and leaves the finger down, so the caller goes on moving it and lifts
 * it. Further tests pause the app, hide the menus, change the window's width or probe what a
 * finger can reach.
 */
using Wrenfold.Custom;

namespace Wrenfold.Tests;

/// <summary>Games beside the rooms in the scene of the home.</summary>
public sealed class CloseUpAreaTests : IDisposable
{
    readonly Days days = new();
    Stage stage = null!;

    public void Dispose() => days.Dispose();

    static WFCameraManager Cameras => WFCameraManager.Instance!;
    static bool IsCalendarKeptBack => Scenes.First<WFDayReward>()!.shouldNotShow.Invoke();
    /// <summary>
    /// True as soon as one registered menu has an enabled canvas; menus without a canvas do not
    /// count.
    /// </summary>
    static bool HasMenus => WFUserInterface.instances.Exists(static menu => menu.Object.First<Canvas>() is { Enabled: true });
    /// <summary>
    /// Rounded to two places so that it can be compared exactly inside tuples, as 3.84 in the house
    /// or 24 in a game.
    /// </summary>
    static float Height => MathF.Round(Cameras.CameraTransform!.Position.Y, 2);

    /// <summary>
    /// Returns the start object, through which the tests reach the game and close it again. The
    /// stage is set here, so Hold works only after this or after a direct days.Open.
    /// </summary>
    T Open<T>(string room, float share) where T : CloseUpStart
    {
        stage = days.Open(room, share);
        var start = Scenes.First<T>()!;
        stage.Finger().Tap(start.Transform.Position.Flat() + new Vector2(0, 0.3f));
        stage.Wait(0.5f);
        Assert.Equal((24, true, true), (Height, start.game!.IsShown, Cameras.currentRoom!.DisableSliderInThisRoom));
        Assert.True(IsCalendarKeptBack);
        return start;
    }

    /// <summary>
    /// The short rest comes before the move so that the tool is in the hand when the finger sets
    /// off. The finger is returned still pressed.
    /// </summary>
    Finger Hold(WFBehaviour tool, Vector2 over) => stage.Finger().Down(tool.WorldPosition).Rest(0.1f).Move(over, 0.5f);

    [Fact]
    public void TheMuddyBearIsSoapedRinsedAndDried()
    {
        var start = Open<FWCBearMinigame>("Bathroom", 0.3f);
        var (shower, soap, dryer) = (Scenes.First<WFCShowerController>()!, Scenes.First<WFCSoapController>()!, Scenes.First<WFCHairDryerController>()!);
        var bear = dryer.bear!.Transform.Position.Flat();
        var (dirt, drops) = (shower.bearDirtSprite!, shower.vetParticleSystem!.particleSys!);

        Hold(soap, bear).Move(bear + Vector2.UnitX, 0.5f).Up();
        Assert.True(soap.BublleParticleList.Count > 1);
        Assert.All(soap.BublleParticleList, static foam => Assert.True(foam.particleSys!.IsEmitting));

        var finger = Hold(shower, bear);
        // The foam must stop as soon as the shower is over the bear; the list itself keeps its
        // entries, which is why it can be walked again.
        Assert.All(soap.BublleParticleList, static foam => Assert.False(foam.particleSys!.IsEmitting));
        stage.Wait(3);
        finger.Up();
        // A few seconds of water take away only part of the mud, so there is something left to
        // compare after the shower is let go.
        Assert.InRange(dirt.Color.A, 0.6f, 0.8f);
        Assert.Equal(120, drops.Most);
        // The mud must stay as it is once nobody holds the shower, whatever time passes.
        var left = dirt.Color.A;
        stage.Wait(1);
        Assert.Equal(left, dirt.Color.A);

        finger = Hold(dryer, bear + new Vector2(0.3f, 0));
        stage.Wait(9);
        finger.Up();
        Assert.Equal(0, drops.Most);
        // The button brings the mud back in full, even though the bear has been partly washed and
        // dried.
        stage.Finger().Tap(shower.dirtButton!.Transform.Position.Flat() + Vector2.UnitY);
        Assert.Equal(1, dirt.Color.A);

        start.CloseGame();
        Assert.False(IsCalendarKeptBack);
        Assert.Equal((3.84f, false, false), (Height, start.game!.IsShown, Cameras.currentRoom!.DisableSliderInThisRoom));
    }

    [Fact]
    public void ASpongeWashesTheMuddyBearAlsoInFrontOfItsTub()
    {
        stage = days.Open("Bathroom", 0.3f);
        var bear = Scenes.First<FWCBearMinigame>()!;
        var place = bear.Transform.Position.Flat() + new Vector2(0, 0.6f);
        var finger = Hold(Scenes.First<WFESponge>()!, place);
        // Odd and even rubs lie 0.3 to either side of the place, so each move is a real stroke and
        // not a finger at rest. Forty of them at 0.1 make about 4 in all.
        for (var rub = 0; rub < 40; rub++) finger.Move(place + new Vector2(rub % 2 == 0 ? 0.3f : -0.3f, 0), 0.1f);
        finger.Up();
        stage.Wait(0.1f);
        // The bear has one mud picture in front of the tub and one in it. Both must be clear, or
        // the mud would be seen again when the game opens.
        Assert.Equal((0f, 0f), (bear.mud!.Color.A, bear.mudInTub!.Color.A));
    }

    [Fact]
    public void BalloonsRiseAtEachVisit()
    {
        var start = Open<WFCBalloonMinigameStartButton>("ChildrenRoom", 0.7f);
        // The second round shows that closing leaves nothing behind that would keep the balloons
        // from rising again.
        for (var visit = 0; visit < 2; visit++)
        {
            stage.Wait(5);
            var rising = Scenes.All<BalloonBehaviour>();
            Assert.InRange(rising.Count, 4, 7);
            Assert.All(rising, static balloon => Assert.NotEqual(default, balloon.Object.First<PhysicsBody>()!.Velocity));
            rising[0].PopTheBalloon();
            stage.Wait(1);
            Assert.Null(rising[0].Live());
            start.CloseGame();
            // The spawner must be gone at once on closing, before any further frame has run.
            Assert.Null(BalloonSpawner.Instacnce);
            stage.Wait(1);
            // Starts the next visit. It also runs after the second round, so the test ends with
            // the game open.
            start.Object.First<WFClickableObject>()!.SimulatePointerDown(default);
        }
    }

    [Fact]
    public void AWindowHiddenOverItShowsTheHouseAgain()
    {
        var start = Open<FWCBearMinigame>("Bathroom", 0.3f);
        World.Pause(true);
        World.Pause(false);
        stage.Wait(2);
        Assert.Equal((3.84f, false), (Height, start.game!.IsShown));
        // The room is entered again to see that its slider was given back and not only that the
        // camera has left.
        Cameras.GoToRoom("Bathroom", 0.3f, 0);
        Assert.False(Cameras.currentRoom!.DisableSliderInThisRoom);
    }

    [Fact]
    public void WhoeverIsCalledAwayFromItComesBackToTheStretchOfTheRoomWhereItBegan()
    {
        Open<FWCBearMinigame>("Bathroom", 0.6f);
        // The position in the room where the game began, a share of 0.6 along it. It is read while
        // the game is open and compared with the camera's X after the way back.
        var before = Cameras.currentRoom!.navigator;
        World.Pause(true);
        World.Pause(false);
        stage.Wait(2);
        // Of the navigators, the one that leads to the last room is used, so the test relies on
        // the bathroom having been remembered over the pause.
        Scenes.All<WFRoomNavigator>().Find(static way => way.navigateToLastRoom)!.ChangeRoom(true, false);
        stage.Wait(1);
        Assert.Equal("Bathroom", Cameras.currentRoom!.RoomName);
        Assert.Equal(before, Cameras.CameraTransform!.Position.X, 0.01f);
    }

    [Fact]
    public void MenusThatWereHiddenForTheWayThereStayAwayUntilTheGameCloses()
    {
        stage = days.Open("Bathroom", 0.3f);
        var start = Scenes.First<FWCBearMinigame>()!;
        WFCameraEffects.Instance!.HideOtherUI(null);
        start.Object.First<WFClickableObject>()!.SimulatePointerDown(default);
        // The end of the hiding arrives while the game is open and must not bring the menus back;
        // only closing the game may.
        WFCameraEffects.Instance.ShowOtherUI();
        Assert.False(HasMenus);
        start.CloseGame();
        Assert.True(HasMenus);
    }

    [Theory]
    [InlineData("airport", "ControlRoom", "radar-table", "radar-game")]
    [InlineData("wedding", "PianoRoom", "piano", "piano-game")]
    public void AFingerOnAGameBeforeItsRoomFindsNothingOfTheRoom(string place, string room, string start, string game)
    {
        // The place has to be chosen before the day is opened.
        days.Place = place;
        stage = days.Open(room, 0.5f);
        Scenes.All<WFClickableObject>().Find(one => one.Name == start)!.SimulatePointerDown(default);
        stage.Wait(1);
        var view = WFCameraBounds.Instance!.Rect;
        // Feels over the whole view in steps of 0.3. Points where nothing is found are fine, but
        // whatever is found must have the game in its path, or a finger could reach through to the
        // room behind.
        for (var x = view.xMin; x < view.xMax; x += 0.3f)
            for (var y = view.yMin; y < view.yMax; y += 0.3f)
                if (Cameras.GetObjectAtPosition(new(x, y)) is Component found) Assert.Contains(game, found.Object.Path);
    }

    [Theory]
    [InlineData(960)]
    [InlineData(2400)]
    public void AWindowThatChangesItsShapeStillShowsTheGame(int width)
    {
        var start = Open<FWCBearMinigame>("Bathroom", 0.8f);
        Screen.Width = width;
        stage.Frames(2);
        var view = WFCameraBounds.Instance!.Rect;
        // After the change the camera must still be centred on the game, and its controls must
        // stand 1 to 2 inside the left edge, whether the view grew narrower or wider.
        Assert.Equal(start.gamePos.X, Cameras.CameraTransform!.Position.X, 2);
        Assert.InRange(start.UI!.Position.X, view.xMin + 1, view.xMin + 2);
    }
}
