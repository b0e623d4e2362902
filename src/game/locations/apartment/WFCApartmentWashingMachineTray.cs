/*
 * Swaps two pictures of a tray, open and closed, through Show. The WFHovering below it reports
 * what is held there: holding opens the tray, leaving or dropping closes it.
 */
namespace Wrenfold.Custom.Apartment;

/// <summary>Comes out as long as something to wash with is held over it.</summary>
public sealed class WFCApartmentWashingMachineTray : WFBehaviour
{
    [Unsaved] public WFHovering? detergentHover;
    public SceneObject? trayOpened, trayClosed;

    protected override void Started()
    {
        // Closed before anything is heard, so the start does not depend on which picture was left
        // active.
        CloseTray();
        detergentHover = Object.FirstBelow<WFHovering>();
        Sockets.HearOver(this, detergentHover, hold: Open, exit: Close, drop: Close);
    }

    void Open(object sender, WFDraggableObject detergent, Vector2 position) => OpenTray();

    void Close(object sender, WFDraggableObject detergent, Vector2 position) => CloseTray();

    public void OpenTray() => Show(true);

    public void CloseTray() => Show(false);

    void Show(bool open) => OneShown.Either(open, trayOpened, trayClosed);
}
