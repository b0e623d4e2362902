using Wrenfold.Custom.Home;

namespace Wrenfold.Tests;

/// <summary>Nobody gets lost, wherever they sit and stand, in any place.</summary>
public sealed class LeftBehindTests : IDisposable
{
    readonly Stage stage = new();
    readonly List<string> lost = [];

    public void Dispose() => stage.Dispose();

    /// <summary>Also out of a car that only stands there. On their way back none of them hangs in the air.</summary>
    [Theory]
    [MemberData(nameof(Places.Turn), MemberType = typeof(Places))]
    public void WhoeverIsLeftInASeatCanBeHadFromTheTray(string place)
    {
        Places.Open(stage, place);
        var rooms = WFGeneralGameManager.Instance!.rooms[1..^1];
        foreach (var row in rooms)
        {
            Places.Go(stage, row.RoomName);
            var seated = new Dictionary<string, WFECharacterController>();
            foreach (var seat in row.room!.Object.AllBelow<WFSocket>().FindAll(static seat => seat is { Count: 0, Collider.Works: true } && seat.Object.FirstAbove<Creature>() == null))
            {
                var guest = Guest();
                if (seat.CanRecieve(guest.DraggableObject) && seat.Receive(guest.DraggableObject)) seated[seat.Object.Path] = guest;
                else guest.Object.Remove();
            }
            stage.Wait(0.5f);
            Places.Go(stage, rooms.MaxBy(other => MathF.Abs(other.leftLimit - row.leftLimit))!.RoomName);
            stage.Wait(3);
            lost.AddRange(seated.Where(static one => !one.Value.IsInMenu()).Select(static one => $"{one.Key}: in no tray"));
            Places.Go(stage, row.RoomName);
            stage.Wait(1);
            lost.AddRange(seated.Where(static one => Hangs(one.Value)).Select(static one => $"{one.Key}: in the air"));
            foreach (var guest in seated.Values) guest.Object.Remove();
        }
        Assert.True(lost.Count == 0, string.Join('\n', lost));
    }

    /// <summary>Whoever swims has no ground below their feet either.</summary>
    static bool Hangs(WFECharacterController one) =>
        !one.IsInMenu() && one.DraggableObject is { CurrentSocketParent: null, IsFalling: false, IsHeldUp: false } && one.Object.Parent?.First<WFPlacementCollider>() is not { letsHeadsThrough: true };

    /// <summary>A bed or a machine that goes away lets them off before.</summary>
    [Theory]
    [MemberData(nameof(Places.Turn), MemberType = typeof(Places))]
    public void NoPressTakesAwayWhoStandsOnSomething(string place)
    {
        Places.Open(stage, place);
        // It leads out of the place.
        if (Scenes.First<WFCHomeTaxiCall>() is { } taxi) taxi.button!.Active = false;
        foreach (var row in WFGeneralGameManager.Instance!.rooms[1..^1])
        {
            Places.Go(stage, row.RoomName);
            // Whoever sleeps in a bed keeps it from folding.
            foreach (var one in row.room!.Object.AllBelow<WFECharacterController>()) one.ForceAddToMenu(false, true, false);
            var standing = new Dictionary<WFPlacementCollider, WFECharacterController>();
            foreach (var pressed in row.room.Object.AllBelow<WFClickableObject>().FindAll(static one => !one.Object.Has<WFRoomNavigator>()))
                for (var time = 0; time < 2 && pressed is { IsRemoved: false, Object.IsShown: true, EventCollider.Works: true }; time++)
                {
                    Fill(row.room, standing);
                    pressed.SimulatePointerDown(pressed.WorldPosition);
                    pressed.SimulatePointerUp(pressed.WorldPosition);
                    stage.Wait(1.5f);
                    if (WFCameraManager.Instance!.currentRoom != row) Places.Go(stage, row.RoomName);
                    lost.AddRange(standing.Where(static one => !one.Value.IsInMenu() && !one.Value.Object.IsShown).Select(one => $"{one.Key.Object.Path} after a press on {pressed.Object.Path}"));
                }
            foreach (var guest in standing.Values) guest.Object.Remove();
        }
        Assert.True(lost.Count == 0, string.Join('\n', lost.Distinct()));
    }

    /// <summary>Somebody on every board that a child can reach and that holds them.</summary>
    void Fill(WFRoom room, Dictionary<WFPlacementCollider, WFECharacterController> standing)
    {
        var free = room.Object.AllBelow<WFPlacementCollider>().FindAll(board =>
            board.Collider is { Works: true, IsTrigger: false } && board.Object.FirstAbove<WFDraggableObject>() == null && Places.IsInReach(board) && !standing.ContainsKey(board));
        foreach (var board in free)
        {
            standing[board] = Guest();
            standing[board].WorldPosition = new(board.Collider.Bounds.Centre.X, board.Collider.Bounds.Top + 0.05f);
            standing[board].DraggableObject.BeginDrop();
        }
        if (free.Count > 0) stage.Wait(0.7f);
    }

    WFECharacterController Guest()
    {
        var guest = Resources.Get<Template>("people/child-boy")!.Copy(default).First<WFECharacterController>()!;
        stage.Frames(1);
        return guest;
    }
}
