namespace Wrenfold.Core;

/// <summary>
/// Brings back what has fallen through a floor or lies outside every room, where no finger would ever find it: at once
/// after a load, twice a second in play, and before a save. What has rolled behind a piece of furniture comes out before it.
/// </summary>
public sealed class WFNet : WFBehaviour
{
    const float Interval = 0.5f, Depth = -1, Margin = 1;

    /// <summary>As high as the middle of a floor.</summary>
    const float Ground = 1;

    /// <summary>A boat that moves no further from one look to the next stands still.</summary>
    const float Rocking = 0.15f;

    float next;

    /// <summary>With the place of what hides them.</summary>
    Dictionary<WFDraggableObject, Vector2> hidden = [], hiddenBefore = [];

    protected override void Created() => WFSharing.onBeforeSave += BringBack;

    protected override void Removed() => WFSharing.onBeforeSave -= BringBack;

    protected override void Frame()
    {
        if (Clock.Now < next || !WFGameManager.HasStarted) return;
        next = Clock.Now + Interval;
        BringBack();
        BringForward();
    }

    /// <summary>In the room that is seen; the others wait for their turn. What a car hides as it drives past stays where it is.</summary>
    void BringForward()
    {
        (hidden, hiddenBefore) = (hiddenBefore, hidden);
        hidden.Clear();
        if (WFCameraManager.Instance?.currentRoom is not { } room) return;
        for (var i = WFDraggableObject.all.Count - 1; i >= 0; i--)
        {
            if (i >= WFDraggableObject.all.Count) continue;
            var thing = WFDraggableObject.all[i];
            if (thing.WorldPositionX < room.leftLimit || thing.WorldPositionX > room.rightLimit || !thing.IsWhole || thing.HiddenFrom() is not { } place) continue;
            if (hiddenBefore.TryGetValue(thing, out var before) && Vector2.Distance(before, place) < Rocking) thing.BeginDrop();
            else hidden.Add(thing, place);
        }
    }

    static void BringBack()
    {
        // Backwards, since one that comes back may take others out of play.
        for (var i = WFDraggableObject.all.Count - 1; i >= 0; i--)
            if (i < WFDraggableObject.all.Count && WFDraggableObject.all[i] is var thing && IsAstray(thing.WorldPosition) && thing.IsWhole && thing.IsLoose) Return(thing);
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
