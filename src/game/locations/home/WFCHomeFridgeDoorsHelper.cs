namespace Wrenfold.Custom.Home;

/// <summary>Closes the inner door of a fridge together with the outer one. For food that is let go before them both open.</summary>
public sealed class WFCHomeFridgeDoorsHelper : WFBehaviour
{
    public WFEClickObjectAnimation? innerDoor;

    /// <summary>What lies behind the doors.</summary>
    public WFCHomeFridgeMagnets? inside;

    /// <summary>Fully open, and not on the way.</summary>
    public bool isOuterDoorOpen, isInnerDoorOpen;

    WFEClickObjectAnimation? outerDoor;
    WFClickableObject? clickable;

    /// <summary>Nothing gets through the closed inner door, which is of glass.</summary>
    StateGate? behindGlass;

    protected override void Started()
    {
        if (Fill(out outerDoor))
        {
            FrameEnds.Hear(this, outerDoor, last: HandleOuterDoorOpened, first: HandleOuterDoorClosed);
            FrameEnds.Hear(this, innerDoor, last: HandleInnerDoorOpened, first: HandleInnerDoorClosed);
        }
        if (Fill(out clickable)) Touches.Hear(this, clickable, down: HandleDoorClicked);
        OpenForFood(Object);
        OpenForFood(innerDoor.Live()?.Object);
        behindGlass = new StateGate(this).Before(inside.Live()?.fridgeSockets ?? []).Follow(innerDoor);
    }

    void OpenForFood(SceneObject? door) =>
        Sockets.HearOver(this, door?.FirstBelow<WFHovering>(inactiveToo: true), drop: HandleFoodDropped);

    void HandleOuterDoorOpened(object sender) => isOuterDoorOpen = true;

    /// <summary>Another finger may have opened the inner one meanwhile.</summary>
    void HandleOuterDoorClosed(object sender)
    {
        isOuterDoorOpen = false;
        innerDoor.Shut();
    }

    void HandleInnerDoorOpened(object sender) => isInnerDoorOpen = true;

    void HandleInnerDoorClosed(object sender) => isInnerDoorOpen = false;

    void HandleDoorClicked(object sender, Vector2 position)
    {
        Log.Info($"is inner open: {isInnerDoorOpen}", this);
        Log.Info($"is outer open: {isOuterDoorOpen}", this);
        if (isInnerDoorOpen && isOuterDoorOpen) innerDoor.Live()?.PlayAnimation(true);
    }

    void HandleFoodDropped(object sender, WFDraggableObject food, Vector2 position)
    {
        if (outerDoor.Live() is not { isPlaying: false } outer || inside.Live() is not { } boards) return;
        if (!isOuterDoorOpen) outer.PlayAnimation(true);
        if (innerDoor.Live() is { isPlaying: false } inner && !isInnerDoorOpen) inner.PlayAnimation(true);
        behindGlass?.Set(true);
        boards.PutInside(food);
    }
}
