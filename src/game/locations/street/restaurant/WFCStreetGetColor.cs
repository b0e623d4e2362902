namespace Wrenfold.Custom.Street;

/// <summary>Takes the colour that a finger touches, whatever is drawn there.</summary>
public sealed class WFCStreetGetColor : WFBehaviour
{
    [Unsaved] public Color resultColor = Color.White;

    Vector2 touched;

    /// <summary>The touched picture is still to be drawn.</summary>
    internal bool IsWaiting { get; private set; }

    protected override void Started() => Touches.Hear(this, Object.First<WFClickableObject>(), down: Clicked);

    /// <summary>From the next picture, when all of it is there.</summary>
    void Clicked(object sender, Vector2 position)
    {
        if (WFCameraManager.Instance is not { GameCamera: { } camera }) return;
        (touched, IsWaiting) = (position, true);
        camera.Drawn -= Take;
        camera.Drawn += Take;
    }

    void Take(Camera camera)
    {
        camera.Drawn -= Take;
        IsWaiting = false;
        var (point, size) = (camera.WorldToScreen(touched.At(0)), camera.Target.Extent);
        if (point.X >= 0 && point.Y >= 0 && point.X < size.X && point.Y < size.Y) resultColor = camera.Target.ReadPixel((int)point.X, (int)point.Y);
    }
}
