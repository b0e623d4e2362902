namespace Wrenfold.Core;

/// <summary>
/// Brings back what has fallen through a floor or lies outside every room, where no finger would ever find it: at once
/// after a load, every second in play, and before a save. What has rolled behind a piece of furniture comes out before it.
/// </summary>
public sealed class WFNet : WFBehaviour
{
    const float Interval = 1, Depth = -1, Margin = 1;

    /// <summary>As high as the middle of a floor.</summary>
    const float Ground = 1;

    float next;
    HashSet<WFDraggableObject> hidden = [], hiddenBefore = [];

    protected override void Created() => WFSharing.onBeforeSave += BringBack;

    protected override void Removed() => WFSharing.onBeforeSave -= BringBack;

    protected override void Frame()
    {
        if (Clock.Now < next || WFGameManager.Instance is not { gameStarted: true }) return;
        next = Clock.Now + Interval;
        BringBack();
        BringForward();
    }

    /// <summary>In the room that is seen; the others wait for their turn. What a passing car hides for a moment stays where it is.</summary>
    void BringForward()
    {
        (hidden, hiddenBefore) = (hiddenBefore, hidden);
        hidden.Clear();
        if (WFCameraManager.Instance?.currentRoom is not { } room) return;
        for (var i = WFDraggableObject.all.Count - 1; i >= 0; i--)
        {
            if (i >= WFDraggableObject.all.Count) continue;
            var thing = WFDraggableObject.all[i];
            if (thing.WorldPositionX < room.leftLimit || thing.WorldPositionX > room.rightLimit || !thing.IsBehindFurniture()) continue;
            if (hiddenBefore.Contains(thing)) thing.BeginDrop();
            else hidden.Add(thing);
        }
    }

    static void BringBack()
    {
        // Backwards, since one that comes back may take others out of play.
        for (var i = WFDraggableObject.all.Count - 1; i >= 0; i--)
            if (i < WFDraggableObject.all.Count && WFDraggableObject.all[i] is var thing && IsAstray(thing.WorldPosition) && thing.IsLoose) Return(thing);
    }

    static bool IsAstray(Vector2 place) => place.Y < Depth || WFGeneralGameManager.Instance?.RoomNear(place.X) is { } room && (place.X < room.leftLimit || place.X > room.rightLimit);

    static void Return(WFDraggableObject thing)
    {
        if (WFGeneralGameManager.Instance?.RoomNear(thing.WorldPositionX) is not { } room) return;
        thing.WorldPosition = new(Math.Clamp(thing.WorldPositionX, room.leftLimit + Margin, room.rightLimit - Margin), Ground);
        thing.BeginDrop();
        if (thing.CurrentPlacementParent == null && thing.Physics.PlacementHit(0) == null) thing.ResetToInitialPosition(false);
    }
}
