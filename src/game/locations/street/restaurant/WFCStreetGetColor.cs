namespace Wrenfold.Custom.Street;

/// <summary>Takes the colour that a finger touches, whatever is drawn there.</summary>
public sealed class WFCStreetGetColor : WFBehaviour
{
    [Unsaved] public Color resultColor = Color.White;

    Vector2 touched;

    protected override void Started()
    {
        if (!Fill<WFClickableObject>(out var button) || WFCameraManager.Instance is not { GameCamera: { } camera }) return;
        button.OnPointerDown += Clicked;
        AtEnd(() =>
        {
            button.OnPointerDown -= Clicked;
            camera.Drawn -= Take;
        });

        // From the next picture, when all of it is there.
        void Clicked(object sender, Vector2 position)
        {
            touched = position;
            camera.Drawn -= Take;
            camera.Drawn += Take;
        }
    }

    void Take(Camera camera)
    {
        camera.Drawn -= Take;
        var (point, size) = (camera.WorldToScreen(touched.At(0)), camera.Target.Extent);
        if (point.X >= 0 && point.Y >= 0 && point.X < size.X && point.Y < size.Y) resultColor = camera.Target.ReadPixel((int)point.X, (int)point.Y);
    }
}
