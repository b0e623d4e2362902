/*
 * Tries out moving between rooms and within one: delayed changes, shaking, swiping, coasting,
 * muting, and telling a press on a switch from a swipe. The tests work on a fresh Location, drive
 * it with its finger and let time pass through its stage, then read the camera or the list of
 * events heard. Switch supplies a clickable object that writes down its presses. In the expected
 * places First begins at 100 and Second at 200.
 */
namespace Wrenfold.Tests;

public sealed class RoomTests : IDisposable
{
    readonly Location location = new();

    public void Dispose() => location.Dispose();

    string Room => location.cameras.currentRoom!.RoomName;

    [Fact]
    public void ADelayedChangeGivesWayToALaterOne()
    {
        // The earlier requests would fall due after 1 and 2 seconds. The last has no delay and
        // must cancel them, and a wait of 3 seconds gives any survivor time to show itself.
        location.cameras.GoToRoom("Second", 0.5f, 1);
        location.cameras.GoToRoom("MainMenu", 0.5f, 2);
        location.cameras.GoToRoom("Second", 0.5f, 2);
        location.cameras.GoToRoom("MainMenu", 0.5f, 0);
        location.stage.Wait(3);
        Assert.Equal("MainMenu", Room);
    }

    [Theory]
    [InlineData(0, "MainMenu")]
    [InlineData(1, "First")]
    public void AChangeThatFallsDueAsAnotherIsAskedForStaysAway(float delay, string room)
    {
        // This event and the change to Second both fall due after 1 second. With no delay the new
        // request wins at once. With a delay of 1 it is still pending at 1.2 seconds, and the
        // camera is in First because the older request was dropped all the same.
        location.game.eventsDispatcher.AddTimedEvent(_ => location.cameras.GoToRoom("MainMenu", 0.5f, delay), 1, false);
        location.cameras.GoToRoom("Second", 0.5f, 1);
        location.stage.Wait(1.2f);
        Assert.Equal(room, Room);
    }

    [Fact]
    public void AShakeEndsWhereTheCameraIsByThen()
    {
        location.cameras.HitCamera();
        location.stage.Frames(3);
        location.cameras.GoToRoom("Second", 0.5f, 0);
        location.stage.Wait(1);
        // 0.5 means the middle of the room. A shake that put the camera back where it began would
        // return it to First.
        Assert.Equal(200 + Location.RoomWidth / 2, location.cameras.CameraTransform!.Position.X, 3);
        Assert.Equal(3.84f, location.cameras.GameCamera!.HalfHeight, 3);
    }

    [Fact]
    public void AShakeLeavesNoTraceInTheNextRoom()
    {
        // The room is cut to a width of 10 and loses its slider, and the part of the screen in use
        // is compared as well as the position.
        var narrow = location.rooms.rooms[2];
        (narrow.rightLimit, narrow.DisableSliderInThisRoom) = (narrow.leftLimit + 10, true);
        (Rect, Vector3) View()
        {
            location.cameras.GoToRoom(narrow, 0.5f, 0);
            location.stage.Wait(1);
            return (location.cameras.GameCamera!.ViewPart, location.cameras.CameraTransform!.Position);
        }
        // The undisturbed view is taken first, as the measure for the visit that follows a shake.
        var calm = View();
        location.cameras.GoToRoom("First", 0.5f, 0);
        location.cameras.HitCamera();
        // Three frames leave the shake unfinished when the next change comes.
        location.stage.Frames(3);
        Assert.Equal(calm, View());
    }

    [Fact]
    public void AWindowThatChangesItsShapeStillShowsTheRoomAlone()
    {
        Screen.Width = 3600;
        location.stage.Frames(1);
        var view = WFCameraBounds.Instance!.Rect;
        // However wide the window is, the view has to end at the room's own limits and show
        // nothing of its neighbours.
        Assert.Equal((100, 100 + Location.RoomWidth), (MathF.Round(view.xMin, 2), MathF.Round(view.xMax, 2)));
    }

    [Fact]
    public void ASwipePansAndCoastsAndStaysInTheRoom()
    {
        var before = location.cameras.CameraTransform!.Position.X;
        // The finger goes left, so the camera goes right, and at the moment of release it has
        // already gone further than the finger's 0.3.
        location.finger.Down(new Vector2(before, 5)).Move(new(before - 0.3f, 5), 0.1f).Up();
        var moved = location.cameras.CameraTransform.Position.X;
        Assert.True(moved > before + 0.3f);
        location.stage.Wait(0.2f);
        Assert.True(location.cameras.CameraTransform.Position.X > moved);
        for (var i = 0; i < 8; i++)
        {
            // Read anew for every swipe, because the finger's places are given in the world and
            // the camera has moved since.
            var x = location.cameras.CameraTransform.Position.X;
            location.finger.Down(new Vector2(x + 3, 5)).Move(new(x - 3, 5), 0.2f).Up();
        }
        location.stage.Wait(1);
        // The camera's right edge meets the room's right edge, so its middle stays half a view
        // short of it.
        Assert.Equal(100 + Location.RoomWidth - location.cameras.HalfCameraWidth, location.cameras.CameraTransform.Position.X, 2);
    }

    [Fact]
    public void RoomsAreSilentAsLongAsAnybodyClaimsIt()
    {
        var first = WFRoom.rooms.Find(room => room.RoomTag.RoomName == "First")!;
        // The claim is taken in one room and given back in another. Rooms must become audible
        // whether or not they were entered in between.
        var claim = RoomMuteBehaviour.GetHandle();
        Assert.True(first.Mute);
        location.cameras.GoToRoom("Second", 0.5f, 0);
        claim.Dispose();
        Assert.All(WFRoom.rooms, room => Assert.False(room.Mute));
    }

    /// <summary>
    /// The three ends are a name that the source does not list, a scene that throws while it is
    /// filled, and a good one whose loader is removed at once. A claim on silence that outlived one
    /// of them would leave the rooms mute.
    /// </summary>
    [Theory]
    [InlineData("Nowhere")]
    [InlineData("Broken")]
    [InlineData("Fair")]
    public void RoomsAreHeardAgainHoweverTheLoadOfASceneEnds(string scene)
    {
        if (scene == "Broken") location.stage.Expect("a torn page");
        else if (scene == "Nowhere") location.stage.Expect("There is no scene");
        Scenes.Source = new TwoScenes();
        var loader = new SceneObject("loader");
        loader.Add<SupervisorSceneLoader>().StartSceneAdditive(scene);
        // It may go before the scene has come.
        if (scene == "Fair") loader.Remove();
        location.stage.Frames(3);
        Assert.All(WFRoom.rooms, room => Assert.False(room.Mute));
    }

    sealed class TwoScenes : ISceneSource
    {
        /// <summary>
        /// Broken is listed here, so its load gets as far as Fill, while Nowhere fails before that.
        /// </summary>
        public IReadOnlyList<string> SceneNames => ["Fair", "Broken"];

        public void Fill(Scene scene)
        {
            if (scene.Name == "Broken") throw new InvalidDataException("a torn page");
        }
    }

    [Fact]
    public void ARoomThatTheLocationDoesNotKnowIsOnlySilent()
    {
        location.stage.Expect("No room of this location is called Cellar.");
        // Kept inactive until its name is set, so that the room is not switched on nameless.
        var cellar = new SceneObject("cellar") { Active = false };
        cellar.Add<WFRoom>().RoomTag = new() { RoomName = "Cellar" };
        cellar.Active = true;
        location.cameras.GoToRoom("Second", 0.5f, 0);
        Assert.False(location.cameras.GoToRoom("Cellar", 0.5f, 0));
        Assert.Equal("Second", Room);
    }

    /// <summary>
    /// A slip of 0.1 is still a press, and so is a finger that rests for half a second. From 0.5 on
    /// the way makes it a swipe, and neither "down" nor "up" is heard.
    /// </summary>
    [Theory]
    [InlineData(0, 0.1f, "down up")]
    [InlineData(0.1f, 0, "down up")]
    [InlineData(1, 0, "")]
    [InlineData(0, 0.5f, "down up")]
    [InlineData(0.5f, 0.5f, "")]
    public void ABackgroundSwitchKnowsAPressFromASwipe(float way, float seconds, string expected)
    {
        var (clickable, heard) = Switch(location.Middle());
        location.finger.Down(clickable);
        if (way != 0) location.finger.Move(location.Middle() + new Vector2(way, 0), 0.1f);
        location.finger.Rest(seconds).Up();
        // The finger moves right, so a swipe takes the camera left of the middle, while a press
        // leaves it there.
        Assert.Equal(expected, string.Join(' ', heard));
        // What was no press has moved the room.
        Assert.Equal(expected == "", location.cameras.CameraTransform!.Position.X < location.Middle().X - 0.1f);
    }

    [Theory]
    [InlineData(0, "down up")]
    [InlineData(1, "")]
    public void AListWaitsForTheFingerThatMayStillScrollIt(float way, string expected)
    {
        var (clickable, heard) = Switch(location.Middle());
        clickable.Object.First<WFClickableObject>()!.waitsForRelease = true;
        location.finger.Down(clickable).Rest(1);
        // Even after a whole second nothing may be heard, since the finger could still scroll.
        // Down and up then come together at the release, or not at all after a way of 1.
        Assert.Empty(heard);
        location.finger.Move(location.Middle() + new Vector2(way, 0), 0.2f).Up();
        Assert.Equal(expected, string.Join(' ', heard));
    }

    [Fact]
    public void ASlowPressAtTheEdgeOfTheScreenDoesNotMoveTheRoom()
    {
        // 6.5 from the middle puts the switch near the edge, where a resting finger must not start
        // to move the room.
        var (clickable, heard) = Switch(location.Middle() + new Vector2(6.5f, 0));
        location.finger.Down(clickable).Rest(0.5f).Up();
        Assert.Equal("down up", string.Join(' ', heard));
        Assert.Equal(location.Middle().X, location.cameras.CameraTransform!.Position.X);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ARoomStopsWithTheFingerThatMovesIt(bool beginsOnFurniture)
    {
        var from = location.Middle();
        if (beginsOnFurniture) Switch(from);
        // The two moves add up to 0.4, and the finger stays down. During the rest the camera has
        // to keep its place, as coasting is for a finger that was lifted.
        location.finger.Down(from).Move(from + new Vector2(-0.2f, 0)).Move(from + new Vector2(-0.4f, 0), 0.1f);
        var moved = location.cameras.CameraTransform!.Position.X;
        Assert.True(moved > from.X + 0.2f);
        location.finger.Rest(0.3f);
        Assert.Equal(moved, location.cameras.CameraTransform.Position.X, 3);
    }

    [Fact]
    public void APressStopsACoastingRoom()
    {
        var (clickable, heard) = Switch(location.Middle() + new Vector2(2, 0));
        // The swipe starts 3 above the switch, so the switch hears nothing of it. The next press
        // lands while the room coasts, and it must count as a press although the view was moving.
        location.finger.Down(location.Middle() + new Vector2(0, 3)).Move(location.Middle() + new Vector2(-1, 3), 0.1f).Up();
        location.finger.Down(clickable).Rest(0.5f).Up();
        Assert.Equal("down up", string.Join(' ', heard));
    }

    /// <summary>
    /// Down and up go into one list, so their order is checked along with their number.
    /// </summary>
    static (WFClickableObject, List<string>) Switch(Vector2 place)
    {
        var heard = new List<string>();
        var clickable = Location.Clickable<WFClickableObject>("switch", place);
        clickable.OnPointerDown += (_, _) => heard.Add("down");
        clickable.OnPointerUp += (_, _) => heard.Add("up");
        return (clickable, heard);
    }

    [Fact]
    public void TimedEventsGoOneAfterTheOther()
    {
        var calls = new List<string>();
        var events = location.game.eventsDispatcher;
        // Kept in a variable because adding and removing must name the same delegate.
        WFBehaviour.Delegate often = _ => calls.Add("often");
        events.AddTimedEvent(often, 0, true);
        events.AddTimedEvent(often, 0, true);
        location.stage.Frames(1);
        events.RemoveTimedEvent(often);
        events.RemoveTimedEvent(often);
        location.stage.Frames(2);
        // Both entries ran in the one frame before the removals, which makes two calls. After two
        // removals neither may run in the frames that follow.
        Assert.Equal(2, calls.Count);
    }
}
