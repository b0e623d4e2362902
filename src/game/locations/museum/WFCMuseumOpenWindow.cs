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

    readonly OneRun sliding;

    public WFCMuseumOpenWindow() => sliding = new(this);

    Vector3 Target => (isDown ? downPosition : UpPosition)!.Position;

    protected override void Started()
    {
        button1!.OnPointerDown += HandleButton1;
        button2!.OnPointerDown += HandleButton2;
        button3!.OnPointerDown += HandleButton3;
        SaveCare.Of(this).Settle(() =>
        {
            sliding.Stop();
            window!.Transform.Position = Target;
        });
    }

    protected override void Removed()
    {
        if (button1.Live() is { } first) first.OnPointerDown -= HandleButton1;
        if (button2.Live() is { } second) second.OnPointerDown -= HandleButton2;
        if (button3.Live() is { } third) third.OnPointerDown -= HandleButton3;
    }

    void HandleButton1(object sender, Vector2 position) => Press(ref hasBeenClick1);

    void HandleButton2(object sender, Vector2 position) => Press(ref hasBeenClick2);

    void HandleButton3(object sender, Vector2 position) => Press(ref hasBeenClick3);

    void Press(ref bool button)
    {
        button = !button;
        var down = !(hasBeenClick1 && hasBeenClick2 && hasBeenClick3);
        if (down == isDown) return;
        isDown = down;
        sliding.Start(MovingAnimation());
    }

    Steps MovingAnimation()
    {
        var start = window!.Transform.Position;
        for (var since = 0f; since < SlideTime;)
        {
            since += Clock.FrameTime;
            window.Transform.Position = Vector3.Lerp(start, Target, MathF.Min(1, since / SlideTime));
            yield return Wait.Frame;
        }
    }
}
