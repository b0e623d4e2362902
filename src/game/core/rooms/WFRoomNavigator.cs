/*
 * Moves the camera to another room on a press or a call of ChangeRoom, while timed calls swap two
 * arrow pictures. ChangeRoom tries the last visited room first, if navigateToLastRoom is set, and
 * otherwise takes goToRoom. It switches the collider off for the time being and relies on a
 * delayed EnableCollider to accept presses again. Removed cancels the timed calls and the press
 * handler.
 */
namespace Wrenfold.Core;

/// <summary>A door or an arrow into another room: press it, or rest on it with something in your hand.</summary>
public class WFRoomNavigator : WFClickableObject
{
    const float Blink = 0.5f, Pause = 0.5f;

    static float lastGarbageCollect;

    public List<Sprite> arrowSprites = [];
    public float delay;
    public WFGeneralGameManager.RoomInformations? goToRoom;
    public SpriteDisplay? arrowRenderer;
    public float startLocation;
    public bool keepRelativeCameraPosition;
    public bool ignoreAutomaticRoomChange;
    public bool ignoreRoomChangeByDraggable;
    public bool navigateToLastRoom;

    protected override void Started()
    {
        arrowRenderer = arrowRenderer.Live() ?? Object.First<SpriteDisplay>();
        EnableCollider();
        OnPointerDown += HandlePointerClick;
        if (arrowRenderer.Live() != null) EnableArrow1();
    }

    protected override void Removed()
    {
        CancelCalls();
        OnPointerDown -= HandlePointerClick;
    }

    void EnableArrow1() => ShowArrow(0, nameof(EnableArrow2));

    void EnableArrow2() => ShowArrow(1, nameof(EnableArrow1));

    /// <summary>
    /// Each picture books the next, so a missing one ends the chain: with a single sprite, index 1
    /// returns early and picture 0 stays.
    /// </summary>
    void ShowArrow(int index, string next)
    {
        if (index >= arrowSprites.Count) return;
        if (arrowRenderer.Live() is { } display) display.Sprite = arrowSprites[index];
        CallLater(next, Blink);
    }

    void EnableCollider()
    {
        if (EventCollider is { } collider) collider.Enabled = true;
    }

    void HandlePointerClick(object sender, Vector2 position)
    {
        if (!WFGameManager.HasStarted) return;
        ChangeRoom(true, false);
        Input.IgnoreSecondTap(delay);
    }

    public void ChangeRoom(bool useDelay, bool isCalledByDraggable)
    {
        // Leaves before the collider is touched, as no delayed call would switch it on again.
        if (isCalledByDraggable && ignoreRoomChangeByDraggable) return;
        // Two presses in a row would lead through two rooms.
        if (EventCollider is { } collider) collider.Enabled = false;
        if (!GoBack()) GoOn(useDelay ? delay : 0);
        // With a delay of 1 the collider returns after 1.5 seconds, without one after 0.5.
        CallLater(nameof(EnableCollider), (useDelay ? delay : 0) + Pause);
        CollectGarbage();
    }

    /// <summary>
    /// False without the flag, without a saved last room or when GoToRoom reports false; ChangeRoom
    /// then falls back on GoOn.
    /// </summary>
    bool GoBack() =>
        navigateToLastRoom && WFSaveManager.Instance?.roomInformations is { lastRoom.Length: > 0 } last
        && WFCameraManager.Instance!.GoToRoom(last.lastRoom, last.lastRoomPosition, 0);

    void GoOn(float after)
    {
        var cameras = WFCameraManager.Instance!;
        // Overwrites the field, so a startLocation set beforehand is lost.
        if (keepRelativeCameraPosition && cameras.currentRoom is { } here) startLocation = here.ShareOf(here.navigator);
        if (goToRoom != null) cameras.GoToRoom(goToRoom, startLocation, after);
    }

    /// <summary>A change of room hides a short pause, but not more than one a second on average.</summary>
    static void CollectGarbage()
    {
        // The mark rises by one per collection instead of jumping to the present, so quiet time is
        // saved up: at 10 seconds with the mark at 3, seven changes in a row may collect before
        // the next is refused.
        if (Clock.Now <= lastGarbageCollect) return;
        lastGarbageCollect++;
        Resources.UnloadUnused();
    }
}
