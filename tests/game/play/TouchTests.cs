namespace Wrenfold.Tests;

/// <summary>Fingers as small children have them, on everything in the home: too short, rolling, resting, twice.</summary>
public sealed class TouchTests : IDisposable
{
    readonly Stage stage = new();

    public TouchTests() => Places.Open(stage);

    public void Dispose() => stage.Dispose();

    static IEnumerable<T> InPlay<T>() where T : WFBehaviour => WFRoom.rooms.SelectMany(static room => room.Object.AllBelow<T>());

    /// <summary>A finger that no other thing gets in the way of.</summary>
    void Touch(IInput thing, Vector2 place, float seconds, float roll)
    {
        thing.PointerDown(place);
        for (var frames = (int)(seconds * 30); frames > 0; frames--)
        {
            var step = new Vector2(roll / (seconds * 30), 0);
            stage.Frames(1);
            thing.PointerDrag(place += step, step);
            thing.PointerHold(place, 0);
        }
        thing.PointerUp(place);
    }

    [Theory]
    [InlineData("shorter than a frame", 0, 0)]
    [InlineData("rolling", 0.2f, 0.2f)]
    [InlineData("long", 0.6f, 0)]
    [InlineData("long and rolling", 0.6f, 0.12f)]
    public void SwitchesAndDoorsAnswerEveryPress(string kind, float seconds, float roll)
    {
        var silent = new List<string>();
        foreach (var pressed in InPlay<WFClickableObject>().ToList())
        {
            var heard = "";
            void Down(object sender, Vector2 place) => heard += "down ";
            void Up(object sender, Vector2 place) => heard += "up ";
            pressed.OnPointerDown += Down;
            pressed.OnPointerUp += Up;
            Touch(pressed, pressed.WorldPosition, seconds, roll);
            pressed.OnPointerDown -= Down;
            pressed.OnPointerUp -= Up;
            if (heard != "down up ") silent.Add($"{pressed.Object.Path}: {heard}");
        }
        Assert.True(silent.Count == 0, $"{kind}: {string.Join(", ", silent)}");
    }

    [Theory]
    [InlineData("shorter than a frame", 0, 0)]
    [InlineData("rolling", 0.2f, 0.1f)]
    [InlineData("long", 0.5f, 0)]
    public void WhatHangsOrSitsStaysThereWhenItIsTapped(string kind, float seconds, float roll)
    {
        var lost = new List<string>();
        foreach (var thing in InPlay<WFDraggableObject>().Where(static thing => thing.HaveASocketParent() && thing.Object.IsShown && thing.WorldPositionY < 10).ToList())
        {
            var (socket, place) = (thing.CurrentSocketParent!, thing.WorldPosition);
            // People out of view, and what they wear, wait in the tray.
            if (thing.Object.FirstAbove<WFRoom>()?.RoomTag.RoomName is not { } room) continue;
            // No finger gets at it.
            if (thing.Physics.DraggableCollider is not { Works: true } || !thing.Physics.Body.Works) continue;
            // It lies behind a closed door.
            if (socket.Object.First<BoxCollider>() is { Enabled: false }) continue;
            // As soon as its place is free the next one may come.
            if (socket.Object.Parent?.Has<WFConstantSpawner>() == true) continue;
            WFCameraManager.Instance!.GoToRoom(room, WFGeneralGameManager.Instance!.ReturnReferencedRoom(room)!.ShareOf(place.X), 0);
            stage.Frames(2);
            // It sits in a taxi that nobody has called.
            if (place.X < WFCameraBounds.Instance!.Rect.xMin) continue;
            Touch(thing, MiddleOf(thing), seconds, roll);
            stage.Wait(0.6f);
            // A fish swims on.
            var (isThere, swims) = (Vector2.Distance(place, thing.WorldPosition) <= 0.05f, thing.Object.Has<WFCHomeFish>());
            if (thing.CurrentSocketParent != socket || !isThere && !swims)
                lost.Add($"{thing.Object.Path} from {socket.Object.Path} {place} to {thing.WorldPosition}");
        }
        Assert.True(lost.Count == 0, $"{kind}: {string.Join("\n", lost)}");
    }

    /// <summary>Clothes hang from a finger by their lower edge, and come up to it at once.</summary>
    [Fact]
    public void NoShortTapThrowsWhatLiesOnTheFloor()
    {
        var thrown = new List<string>();
        foreach (var thing in InPlay<WFDraggableObject>().Where(static thing => thing is { IsLoose: true, Object.Parent.Parent.Name: "Ground" } && !thing.Object.Has<Creature>()).ToList())
        {
            var room = WFGeneralGameManager.Instance!.ReturnReferencedRoom(thing.Object.FirstAbove<WFRoom>()!.RoomTag.RoomName)!;
            WFCameraManager.Instance!.GoToRoom(room, room.ShareOf(thing.WorldPositionX), 0);
            stage.Frames(2);
            var place = thing.WorldPosition;
            Touch(thing, MiddleOf(thing), 0, 0);
            stage.Wait(1);
            // A toy car drives off.
            if (MathF.Abs(place.Y - thing.WorldPositionY) > 0.05f) thrown.Add($"{thing.Object.Path} {place} to {thing.WorldPosition}");
        }
        Assert.True(thrown.Count == 0, string.Join("\n", thrown));
    }
}
