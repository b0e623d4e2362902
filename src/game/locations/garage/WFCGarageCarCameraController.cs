namespace Wrenfold.Custom;

/// <summary>Whoever drives a car beyond the edge of the view takes the camera along.</summary>
public sealed class WFCGarageCarCameraController : WFBehaviour
{
    /// <summary>Units of a frame.</summary>
    public float scrolSpeed = 1;

    Camera? camera;

    protected override void Started()
    {
        camera = WFCameraManager.Instance?.GameCamera;
        Touches.Hear(this, Object.First<WFClickableObject>(), hold: Hold);
    }

    void Hold(object sender, Vector2 finger)
    {
        if (camera.Live() is { } seen) Follow(seen, finger, scrolSpeed);
    }

    internal static void Follow(Camera camera, Vector2 finger, float step)
    {
        if (WFCameraManager.Instance is not { CameraBounds: { } view } cameras) return;
        var way = finger.X > view.Rect.xMax ? step : finger.X < view.Rect.xMin ? -step : 0;
        if (way == 0) return;
        camera.Transform.Position += new Vector3(way, 0, 0);
        cameras.cameraXPosition = camera.Transform.Position.X;
    }
}
