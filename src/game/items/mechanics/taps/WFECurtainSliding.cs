namespace Wrenfold.Extensions;

/// <summary>A curtain that a finger pulls wide or pushes together. A tap draws it all the way, or opens it.</summary>
public class WFECurtainSliding : WFInteractive
{
    const float TapTime = 0.4f;

    /// <summary>Pushed together it may be a mere strip. A finger finds it nevertheless.</summary>
    const float LeastTouched = 0.45f;

    /// <summary>It grows to the left.</summary>
    public bool isLeft = true;
    [Unsaved] public Vector2 lastMousePosition;

    /// <summary>By how much each movement of the finger changes it.</summary>
    public float speed = 0.05f;
    public float minFloat = 0.2f, maxFloat = 1, yScale = 1;

    readonly OneRun sliding;
    Vector2 pressed, cloth;
    BoxCollider? touched;
    float goal, otherSide;

    public WFECurtainSliding() => sliding = new(this);

    /// <summary>How wide it is, or will be in a moment.</summary>
    public float Width => sliding.IsRunning ? goal : Scale.X;

    protected override void Started()
    {
        touched = Object.First<BoxCollider>();
        cloth = touched.Live()?.Size ?? default;
        Widen();
        SaveCare.Of(this).Settle(Rest).Resume(Widen);
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        sliding.Stop();
        lastMousePosition = pressed = ((WFClickableObject)sender).PointerPosition;
        otherSide = Scale.X > (minFloat + maxFloat) / 2 ? minFloat : maxFloat;
    }

    protected override void OnPointerDrag(object sender, Vector2 position)
    {
        var now = ((WFClickableObject)sender).PointerPosition;
        var grows = isLeft ? now.X < lastMousePosition.X : now.X > lastMousePosition.X;
        Draw(Math.Clamp(Scale.X + (grows ? speed : -speed), minFloat, maxFloat));
        lastMousePosition = now;
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        if (Vector2.Distance(((WFClickableObject)sender).PointerPosition, pressed) <= WFClickableObject.Roll) DrawTo(otherSide, TapTime);
    }

    /// <param name="time">0 for at once.</param>
    public void DrawTo(float width, float time, Ease ease = Ease.Linear)
    {
        goal = width;
        if (time > 0) sliding.Start(Slide(time, ease));
        else
        {
            sliding.Stop();
            Draw(width);
        }
    }

    Steps Slide(float time, Ease ease)
    {
        var start = Scale.X;
        for (var share = 0f; share < 1;)
        {
            share = Math.Min(1, share + Clock.FrameTime / time);
            Draw(Maths.Blend(start, goal, ease.At(share)));
            yield return Wait.Frame;
        }
    }

    void Rest()
    {
        if (sliding.IsRunning)
        {
            sliding.Stop();
            Draw(goal);
        }
        if (touched.Live() is { } area) area.Size = cloth;
    }

    protected virtual void Draw(float width)
    {
        Transform.LocalScale = new(width, yScale, 1);
        Widen();
    }

    void Widen()
    {
        if (touched.Live() is { } area) area.Size = cloth with { X = Math.Max(cloth.X, LeastTouched / Scale.X) };
    }
}
