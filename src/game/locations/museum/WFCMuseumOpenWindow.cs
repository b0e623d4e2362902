namespace Wrenfold.Custom;

/// <summary>A window that slides up as long as all three buttons are on.</summary>
public sealed class WFCMuseumOpenWindow : WFBehaviour
{
    const float SlideTime = 2;

    public bool hasBeenClick1, hasBeenClick2, hasBeenClick3;
    public WFClickableObject? button1, button2, button3;
    public bool isDown = true;
    public Transform? UpPosition, downPosition;
    public SceneObject? window;

    TwoPlaces? sash;

    protected override void Started()
    {
        sash = new TwoPlaces(this, !isDown, SlideTime, turned: up => isDown = !up).Slide(window!.Transform, downPosition!, UpPosition!);
        Taps.Hear(this, button1, () => Press(ref hasBeenClick1));
        Taps.Hear(this, button2, () => Press(ref hasBeenClick2));
        Taps.Hear(this, button3, () => Press(ref hasBeenClick3));
    }

    void Press(ref bool button)
    {
        button = !button;
        sash!.Set(hasBeenClick1 && hasBeenClick2 && hasBeenClick3);
    }
}
