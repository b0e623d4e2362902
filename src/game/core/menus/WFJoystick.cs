/*
 * Turns a held finger into a direction with a strength. A press stores the pointer's id, and Frame
 * then moves the knob towards that finger and raises dragged. After the release the knob drifts
 * back to the middle and dragged stays silent, so listeners get no final zero.
 */
namespace Wrenfold.Core;

/// <summary>A knob to push about. What it gives grows with the square of the way from the middle.</summary>
public sealed class WFJoystick : Behaviour, ITakePresses
{
    const int Released = -99;
    const float Drift = 6, Follow = 12;

    /// <summary>The knob.</summary>
    public LayoutRect? joystick;
    public float radius = 100;

    Canvas? canvas;
    Vector2 target;
    int pointerID = Released;

    public event Action<Vector3>? dragged;

    protected override void Created() => canvas = Object.FirstAbove<Canvas>();

    protected override void Started()
    {
        if (joystick.Live() is { } knob) target = knob.Position.Flat();
    }

    void ITakePresses.Pressed(Touch touch) => pointerID = touch.PointerId;

    void ITakePresses.Released(Touch touch) => pointerID = Released;

    protected override void Frame()
    {
        if (joystick.Live() is not { } knob) return;
        var middle = Transform.Position.Flat();
        knob.Position = target.At(0);
        if (pointerID == Released)
        {
            target = Maths.Blend(target, middle, Drift * Clock.FrameTime);
            return;
        }
        // The radius is scaled to world units, since the finger and the middle are compared there.
        var reach = radius * Transform.WorldScale.X;
        var way = Place() - middle;
        // A finger beyond the rim still steers, but the knob stops at the rim.
        if (way.Length() > reach) way = Maths.Direction(way) * reach;
        target = Maths.Blend(target, middle + way, Follow * Clock.FrameTime);
        knob.Position = target.At(0);

        var pushed = target - middle;
        var share = pushed.Length() / reach;
        // The strength comes from the smoothed knob, not the finger: at half the reach, share is
        // 0.5 and the vector's length 0.25.
        dragged?.Invoke((Maths.Direction(pushed) * share * share).At(0));
    }

    /// <summary>Where the finger is, in the world of the canvas.</summary>
    Vector2 Place()
    {
        var screen = Vector2.Zero;
        foreach (var pointer in Input.Pointers)
            if (pointer.Id == pointerID) screen = pointer.Place;
        return canvas.Live() != null && canvas!.TryToWorld(screen, out var world) ? world : screen;
    }
}
