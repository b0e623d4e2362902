/*
 * Brings the tray into view by lowering the camera while the row rises to meet it, and hides it
 * the other way round. Showing, hiding and swapping are sequences, and starting one through
 * Restart stops whatever ran before, so that they do not pull camera and row two ways. The state
 * changes when a slide begins, not when it ends; only isClosing lasts until hiding is done. The
 * events of the camera are heard once its bounds exist.
 */
namespace Wrenfold.Extensions;

public sealed partial class BottomMenu
{
    /// <summary>Ways a second: the camera takes a third of a second.</summary>
    const float menuAnimationSpeed = 3;

    const int ShownOrder = 32000;

    /// <summary>It begins to hide. The sender says whether that happens at once.</summary>
    public event Delegate? hideMenu;

    /// <summary>It shows, or comes into view.</summary>
    [Unsaved] public bool isVisible;
    [Unsaved] public bool isClosing;

    /// <summary>
    /// With a half height of 5 and a wall height of 2 the camera rests at 5 and comes down to 3, so
    /// the lower edge of the view goes from 0 to -2.
    /// </summary>
    float activeMenuYPos;
    SortGroup? sortingGroup;

    public bool IsVisible => isVisible;

    protected override void Created()
    {
        base.Created();
        SetupWalls();
        sortingGroup = Object.FirstOrAdd<SortGroup>();
        Sort(SortingLayer.Default, ShownOrder);
    }

    void Sort(SortingLayer layer, int order) => (sortingGroup!.SortingLayer, sortingGroup.SortingOrder) = (layer, order);

    protected override void Started() => Run(YStart());

    Steps YStart()
    {
        while (WFCameraBounds.Instance == null) yield return Wait.Frame;
        var bounds = WFCameraBounds.Instance!;
        WorldPosition = new(bounds.WorldPositionX, 0);
        activeMenuYPos = bounds.GameCamera.HalfHeight - WallHeight;
        if (WFGameManager.Instance is { } game) game.unfocused += HandleUnfocused;
        if (WFCameraManager.Instance is not { } cameras) yield break;
        cameras.onCameraMoved += CameraMoved;
        cameras.onUnderMoved += Slide;
        cameras.onPointerDownUnderMenu += HideMenuClick;
        cameras.onRoomChanged += HideMenu;
    }

    protected override void Removed()
    {
        base.Removed();
        if (WFGameManager.Instance is { } game) game.unfocused -= HandleUnfocused;
        if (WFCameraManager.Instance is not { } cameras) return;
        cameras.onCameraMoved -= CameraMoved;
        cameras.onUnderMoved -= Slide;
        cameras.onPointerDownUnderMenu -= HideMenuClick;
        cameras.onRoomChanged -= HideMenu;
    }

    /// <summary>Things that are carried need the whole room; people may be carried to the tray.</summary>
    public bool ShouldHideMenu() => WFCameraManager.Instance?.IsAnyHeld(static input => input is WFBehaviour held
        && (held.GetType() == typeof(WFDraggableObject) ? !held.Object.Has<Creature>() : held.WorldPositionY > 0)) == true;

    /// <summary>
    /// A call while the tray is still closing is dropped, not kept for later. Otherwise the row is
    /// refilled before the camera comes down.
    /// </summary>
    public void ShowMenu()
    {
        if (isVisible || isClosing || WFGeneralGameManager.IsInStartRoom) return;
        RebuildMenu();
        Restart(YShowMenu());
    }

    /// <summary>Hides it and comes back with another group.</summary>
    public void SwapGroups(string group) => Restart(YSwapMenu(group));

    void Restart(Steps steps)
    {
        StopAll();
        // A hiding that is stopped midway never clears this itself, and ShowMenu would go on
        // refusing. The new steps only begin in Run, so YHideMenu still sets it afterwards.
        isClosing = false;
        Run(steps);
    }

    public void HideMenu(bool instant)
    {
        // The slide needs a visible tray, but the instant way runs in any state, even in the
        // middle of a slide.
        if (!instant)
        {
            if (isVisible) Restart(YHideMenu());
            return;
        }
        StopAll();
        Place(WFCameraBounds.Instance!.GameCamera.HalfHeight, -2.5f * WallHeight);
        isVisible = isClosing = false;
        PlaceAll();
        Sort(SortingLayer.S_INTERACTIVE, 0);
        hideMenu?.Invoke(true);
    }

    public void HideMenu(WFGeneralGameManager.RoomInformations info) => HideMenu(WFGeneralGameManager.Instance!.IsStartRoom(info));

    public void HideMenuClick(Vector2 position) => HideMenu(false);

    public void HandleUnfocused(object sender) => HideMenu(true);

    /// <summary>A free finger that moves the room has done with the tray.</summary>
    public void CameraMoved(float xPosition)
    {
        if (isVisible && WFCameraManager.Instance!.InputsWithoutObjects.Count > 0) HideMenu(false);
    }

    public Steps YShowMenu()
    {
        if (ShouldHideMenu()) yield break;
        // Set before the slide, so that LateFrame can turn it back midway when something is held
        // that needs the room.
        isVisible = true;
        Sort(SortingLayer.S_DRAGGABLE, ShownOrder);
        foreach (var (group, members) in menuObjects)
            if (group != currentMenuGroup)
                foreach (var member in members)
                    if (member.Live() != null) member.Transform.Position = hidePosition;
        yield return Wait.Inner(YMove(activeMenuYPos, -WallHeight));
    }

    public Steps YHideMenu()
    {
        // Cleared first, so that a second wish to hide does not start the slide anew.
        isVisible = false;
        isClosing = true;
        hideMenu?.Invoke(false);
        yield return Wait.Inner(YMove(WFCameraBounds.Instance!.GameCamera.HalfHeight, -2.5f * WallHeight));
        // Waits for the end of the slide, so that the tray keeps its shown order while part of it
        // is in view.
        Sort(SortingLayer.S_INTERACTIVE, 0);
        isClosing = false;
    }

    public Steps YSwapMenu(string group)
    {
        yield return Wait.Inner(YHideMenu());
        yield return 0.1f;
        // Refills the row while it is out of view.
        SetActiveMenuGroup(group);
        yield return Wait.Inner(YShowMenu());
    }

    /// <summary>Camera and row move towards each other, or apart.</summary>
    Steps YMove(float cameraEnd, float rowEnd)
    {
        // Starts from where both are now, so that a slide cut short turns round without a jump.
        var (cameraStart, rowStart) = (WFCameraBounds.Instance!.WorldPositionY, Row.Position.Y);
        for (var progress = 0f; progress < 1;)
        {
            // At 60 frames a second each step adds 0.05, which makes about 20 steps. The cap lets
            // the last one land on the ends.
            progress = MathF.Min(1, progress + menuAnimationSpeed * Clock.FrameTime);
            Place(Maths.Blend(cameraStart, cameraEnd, progress), Maths.Blend(rowStart, rowEnd, progress));
            yield return Wait.EndOfFrame;
        }
    }

    /// <summary>With the camera at rest the walls are hidden, since their edge laps over the floors.</summary>
    void Place(float cameraY, float rowY)
    {
        walls!.Active = cameraY < WFCameraBounds.Instance!.GameCamera.HalfHeight;
        WFCameraBounds.Instance!.WorldPositionY = cameraY;
        Row.Position = Row.Position with { Y = rowY };
    }
}
