using Wrenfold.Extensions;

namespace Wrenfold.Custom.Home;

/// <summary>Closes the inner door of a fridge together with the outer one.</summary>
public sealed class WFCHomeFridgeDoorsHelper : WFBehaviour
{
    public WFEClickObjectAnimation? innerDoor;

    /// <summary>Fully open, and not on the way.</summary>
    public bool isOuterDoorOpen, isInnerDoorOpen;

    WFEClickObjectAnimation? outerDoor;
    WFClickableObject? clickable;

    protected override void Started()
    {
        if (Fill(out outerDoor))
        {
            outerDoor.onEndAnimReached += HandleOuterDoorOpened;
            outerDoor.onStartAnimReached += HandleOuterDoorClosed;
            if (innerDoor.Live() is { } inner)
            {
                inner.onEndAnimReached += HandleInnerDoorOpened;
                inner.onStartAnimReached += HandleInnerDoorClosed;
            }
        }
        if (Fill(out clickable)) clickable.OnPointerDown += HandleDoorClicked;
    }

    protected override void Removed()
    {
        if (clickable.Live() is { } pressed) pressed.OnPointerDown -= HandleDoorClicked;
        if (outerDoor.Live() is { } outer)
        {
            outer.onEndAnimReached -= HandleOuterDoorOpened;
            outer.onStartAnimReached -= HandleOuterDoorClosed;
        }
        if (innerDoor.Live() is not { } inner) return;
        inner.onEndAnimReached -= HandleInnerDoorOpened;
        inner.onStartAnimReached -= HandleInnerDoorClosed;
    }

    void HandleOuterDoorOpened(object sender) => isOuterDoorOpen = true;

    void HandleOuterDoorClosed(object sender) => isOuterDoorOpen = false;

    void HandleInnerDoorOpened(object sender) => isInnerDoorOpen = true;

    void HandleInnerDoorClosed(object sender) => isInnerDoorOpen = false;

    void HandleDoorClicked(object sender, Vector2 position)
    {
        Log.Info($"is inner open: {isInnerDoorOpen}", this);
        Log.Info($"is outer open: {isOuterDoorOpen}", this);
        if (isInnerDoorOpen && isOuterDoorOpen) innerDoor.Live()?.PlayAnimation(true);
    }
}
