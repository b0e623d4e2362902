namespace Wrenfold.Custom;

/// <summary>Photographs what a camera sees onto a thing, and moves things from one place to another.</summary>
public sealed class WFCMallCaptureAndMove : WFInteractive
{
    /// <summary>In the size of the picture that the thing shows.</summary>
    public static void Capture(Camera camera, WFDraggableObject draggable)
    {
        if (draggable.Sprites?.MainSprite.Live() is not { Sprite: { } shown } display) return;
        display.Sprite = Capture(camera, (int)shown.Rect.Width, (int)shown.Rect.Height);
    }

    public static Sprite Capture(Camera camera, int width, int height)
    {
        var photograph = WFCMallPhoto.Photograph(camera, width, height, keepsPixels: false);
        camera.Enabled = false;
        return photograph;
    }

    public Routine StartMove(Transform ball, Vector2 moveFrom, Vector2 moveTo, float duration) => Run(Move(ball, moveFrom, moveTo, duration));

    static Steps Move(Transform ball, Vector2 moveFrom, Vector2 moveTo, float duration)
    {
        for (var end = Clock.Now + duration; Clock.Now < end;)
        {
            if (ball.Live() == null) yield break;
            ball.Position = new(Vector2.Lerp(moveFrom, moveTo, Math.Clamp(1 - (end - Clock.Now) / duration, 0, 1)), 0);
            yield return Wait.Frame;
        }
        if (ball.Live() != null) ball.Position = new(moveTo, 0);
    }
}
