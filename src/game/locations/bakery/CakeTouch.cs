namespace Wrenfold.Custom;

/// <summary>What a finger does to a cake: one that stays cuts a slice, one a press; one that goes on carries the whole.</summary>
public sealed class CakeTouch
{
    /// <summary>A finger that stays trembles no more than this.</summary>
    const float Trembling = 0.1f;

    readonly WFClickableObject area;
    readonly Func<WFDraggableObject?> whole;
    readonly Action<Vector2> cut;
    readonly Func<float?> delay;
    Vector2 start, restsAt;
    float since;
    bool isPressed, isDone;

    /// <param name="delay">How long it has to stay. Without a time it cuts when it lifts.</param>
    public CakeTouch(WFBehaviour owner, WFClickableObject area, Func<WFDraggableObject?> whole, Action<Vector2> cut, Func<float?> delay)
    {
        (this.area, this.whole, this.cut, this.delay) = (area, whole, cut, delay);
        Touches.Hear(owner, area, down: Press, hold: Stay, up: Lift);
    }

    void Press(object sender, Vector2 position) => (isPressed, isDone, start, restsAt, since) = (true, false, position, position, Clock.Now);

    void Stay(object sender, Vector2 position)
    {
        if (!isPressed || isDone) return;
        // Another finger carries it: it would be used up in that hand.
        if (whole() is { IsMoving: true })
        {
            isDone = true;
            return;
        }
        if (Vector2.Distance(position, start) > WFClickableObject.Roll)
        {
            isDone = true;
            WFCameraManager.Instance?.SetDraggable(area, whole(), start, whereItIs: true);
        }
        else if (Vector2.Distance(position, restsAt) > Trembling) (restsAt, since) = (position, Clock.Now);
        // Half a frame more: the clock's rounding never decides.
        else if (Clock.Now >= since + delay() + Clock.FrameTime / 2)
        {
            isDone = true;
            cut(position);
        }
    }

    void Lift(object sender, Vector2 position)
    {
        var cuts = isPressed && !isDone && delay() == null;
        isPressed = false;
        if (cuts) cut(position);
    }
}
