/*
 * Tries the camera, the rooms and the input of a bare Location that each test gets for itself and
 * disposes of afterwards. Calls such as GoToRoom only start something; the stage then has to run
 * frames or seconds before the outcome can be read from the camera, the rooms or a list of heard
 * events. Rooms lie along X, the one a test starts in from 100 and Second from 200, and the
 * expected positions are counted from there.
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
        // Three delayed changes are waiting when the last call, with delay 0, comes. Waiting 3
        // seconds outlasts the longest delay of 2, so an old change that still fired would show.
        location.cameras.GoToRoom("Second", 0.5f, 1);
        location.cameras.GoToRoom("MainMenu", 0.5f, 2);
        location.cameras.GoToRoom("Second", 0.5f, 2);
        location.cameras.GoToRoom("MainMenu", 0.5f, 0);
        location.stage.Wait(3);
        Assert.Equal("MainMenu", Room);
    }

    [Fact]
    public void AShakeEndsWhereTheCameraIsByThen()
    {
        location.cameras.HitCamera();
        location.stage.Frames(3);
        location.cameras.GoToRoom("Second", 0.5f, 0);
        location.stage.Wait(1);
        Assert.Equal(200 + Location.RoomWidth / 2, location.cameras.CameraTransform!.Position.X, 3);
        Assert.Equal(3.84f, location.cameras.GameCamera!.HalfHeight, 3);
    }

    [Fact]
    public void ASwipePansAndCoastsAndStaysInTheRoom()
    {
        var before = location.cameras.CameraTransform!.Position.X;
        location.finger.Down(new Vector2(before, 5)).Move(new(before - 0.3f, 5), 0.1f).Up();
        var moved = location.cameras.CameraTransform.Position.X;
        Assert.True(moved > before + 0.3f);
        location.stage.Wait(0.2f);
        Assert.True(location.cameras.CameraTransform.Position.X > moved);
        // Eight swipes of 6 units each push against the right edge, where the camera's centre must
        // stop half a view short of it.
        for (var i = 0; i < 8; i++)
        {
            var x = location.cameras.CameraTransform.Position.X;
            location.finger.Down(new Vector2(x + 3, 5)).Move(new(x - 3, 5), 0.2f).Up();
        }
        location.stage.Wait(1);
        Assert.Equal(100 + Location.RoomWidth - location.cameras.HalfCameraWidth, location.cameras.CameraTransform.Position.X, 2);
    }

    [Fact]
    public void RoomsAreSilentAsLongAsAnybodyClaimsIt()
    {
        var first = WFRoom.rooms.Find(room => room.RoomTag.RoomName == "First")!;
        var claim = RoomMuteBehaviour.GetHandle();
        Assert.True(first.Mute);
        // The room changes while the claim is held, so releasing it must unmute the room entered
        // meanwhile as well as the one left.
        location.cameras.GoToRoom("Second", 0.5f, 0);
        claim.Dispose();
        Assert.All(WFRoom.rooms, room => Assert.False(room.Mute));
    }

    [Theory]
    [InlineData(0, 0, 0.1f, "down up")]
    [InlineData(0, 0, 0.5f, "down up")]
    [InlineData(0.5f, 0, 0.5f, "")]
    public void ABackgroundSwitchKnowsAPressFromASwipe(float x, float y, float seconds, string expected)
    {
        var heard = new List<string>();
        var thing = new SceneObject("switch") { Active = false, Layer = Layers.Number("L_INTERACTIVE") };
        thing.Transform.Position = location.Middle().At(0);
        thing.Add<BoxCollider>().IsTrigger = true;
        var clickable = thing.Add<WFClickableObject>();
        clickable.OnPointerDown += (_, _) => heard.Add("down");
        clickable.OnPointerUp += (_, _) => heard.Add("up");
        thing.Active = true;
        location.stage.Frames(1);
        location.finger.Down(clickable);
        // Moving by 0.5 before the rest turns the press into a swipe; holding still for 0.1 or 0.5
        // seconds remains a press.
        if (x != 0 || y != 0) location.finger.Move(location.Middle() + new Vector2(x, y), 0.1f);
        location.finger.Rest(seconds).Up();
        Assert.Equal(expected, string.Join(' ', heard));
    }

    [Fact]
    public void TimedEventsGoOneAfterTheOther()
    {
        var calls = new List<string>();
        var events = location.game.eventsDispatcher;
        WFBehaviour.Delegate often = _ => calls.Add("often");
        // Two registrations of one delegate give two calls in one frame. After two removals the
        // count has to stay at 2 for the next frames.
        events.AddTimedEvent(often, 0, true);
        events.AddTimedEvent(often, 0, true);
        location.stage.Frames(1);
        events.RemoveTimedEvent(often);
        events.RemoveTimedEvent(often);
        location.stage.Frames(2);
        Assert.Equal(2, calls.Count);
    }
}
