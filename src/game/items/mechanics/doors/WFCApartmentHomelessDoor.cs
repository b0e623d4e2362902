namespace Wrenfold.Custom.Airport;

/// <summary>A sliding door that follows the finger to its left and right end. A tap opens it, or shuts it.</summary>
public sealed class WFCApartmentHomelessDoor : WFBehaviour
{
    const float TapTime = 0.3f;

    /// <summary>Its ends, in the world.</summary>
    public float maxX, minX;

    readonly OneRun sliding;
    WFClickableObject? clickable;
    Vector2 pressed;
    float goal;

    public WFCApartmentHomelessDoor() => sliding = new(this);

    protected override void Started()
    {
        if (!Fill(out clickable)) return;
        Touches.Hear(this, clickable, down: Pressed, up: Released, drag: Dragged);
        SaveCare.Of(this).Settle(Rest);
    }

    void Pressed(object sender, Vector2 position)
    {
        var isRight = (sliding.IsRunning ? goal : WorldPositionX) > (minX + maxX) / 2;
        sliding.Stop();
        (pressed, goal) = (position, isRight ? minX : maxX);
    }

    void Dragged(object sender, Vector2 position) => Place(position.X);

    void Released(object sender, Vector2 position)
    {
        if (Vector2.Distance(position, pressed) <= WFClickableObject.Roll) sliding.Start(Slide());
    }

    Steps Slide()
    {
        for (var (start, begin) = (WorldPositionX, Clock.Now); Clock.Now < begin + TapTime;)
        {
            yield return Wait.Frame;
            Place(Maths.Blend(start, goal, Math.Min(1, (Clock.Now - begin) / TapTime)));
        }
    }

    void Rest()
    {
        if (!sliding.IsRunning) return;
        sliding.Stop();
        Place(goal);
    }

    void Place(float x) => Transform.Position = new(Math.Clamp(x, minX, maxX), WorldPositionY, 0);
}
