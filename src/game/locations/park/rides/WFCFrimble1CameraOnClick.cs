namespace Wrenfold.Custom;

/// <summary>A press brings the view to a place. The room stays the same.</summary>
public sealed class WFCFrimble1CameraOnClick : WFInteractive
{
    const float Depth = -32000;

    public Vector2 goToPosition;
    public bool dropObjects;

    protected override void OnPointerDown(object sender, Vector2 position) => GoToPosition();

    public void GoToPosition()
    {
        // In the height of the rooms an open tray is out of view.
        BottomMenu.Instance?.HideMenu(true);
        if (dropObjects) WFCameraManager.Instance?.DropAllObjects();
        var place = goToPosition;
        if (WFCameraManager.Instance is { CameraBounds: not null } cameras)
        {
            place.X = cameras.Inside(place.X);
            // The next swipe begins there.
            cameras.cameraXPosition = place.X;
        }
        if (WFGameManager.Instance?.gameCamera.Live() is { } camera) camera.Transform.Position = place.At(Depth);
    }
}
