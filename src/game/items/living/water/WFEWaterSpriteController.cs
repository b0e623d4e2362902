namespace Wrenfold.Extensions;

/// <summary>
/// Tells the shader of a liquid how full its container is and how that is tilted, so that the surface stays level. It rises
/// and sinks steadily, and swings when the container is moved about.
/// </summary>
public sealed class WFEWaterSpriteController : Behaviour
{
    /// <summary>How far the surface leans at most, in radians, and how it swings.</summary>
    const float MostLean = 0.4f, Push = 0.7f, Pull = 110, Calm = 3.5f;

    /// <summary>Units a second; who is faster was put somewhere else.</summary>
    const float MostSpeed = 30;

    static readonly int Rectangle = Properties.Number("_localRectangle"), Angle = Properties.Number("_Angle"), Curve = Properties.Number("_Radian"),
        Tint = Properties.Number("_Color"), Cutoff = Properties.Number("_Cutoff");

    /// <summary>0 shows no liquid.</summary>
    public float fill;

    /// <summary>How much of the surface is seen from above.</summary>
    public float circleShink;

    SpriteDisplay? display;
    float? level;
    float lastX, speed, lean, swing;

    SpriteDisplay? Picture => display.Live() ?? (display = Object.First<SpriteDisplay>());

    public Color color
    {
        get => Picture?.Color ?? Color.Clear;
        set
        {
            if (Picture is { } picture) picture.Color = value;
        }
    }

    protected override void Started() => Show();

    protected override void Frame()
    {
        if (Picture is not { IsSeen: true })
        {
            // Nobody sees how it gets there.
            level = null;
            return;
        }
        Swing();
        Show();
    }

    void Swing()
    {
        var x = Transform.Position.X;
        var now = (x - lastX) / Clock.FrameTime;
        lastX = x;
        if (level == null || MathF.Abs(now) > MostSpeed) now = speed = 0;
        swing += (speed - now) * Push - (lean * Pull + swing * Calm) * Clock.FrameTime;
        speed = now;
        lean = Math.Clamp(lean + swing * Clock.FrameTime, -MostLean, MostLean);
        if (MathF.Abs(lean) < 0.001f && MathF.Abs(swing) < 0.01f) lean = swing = 0;
    }

    void Show()
    {
        if (Picture is not { Sprite: { } sprite } picture) return;
        level = Maths.StepTo(level ?? fill, fill, Clock.FrameTime);
        var (rect, size) = (sprite.Rect, sprite.Texture.Size);
        var own = picture.Own;
        own.Set(Rectangle, new Vector4(rect.X / size.X, rect.Y / size.Y, rect.Right / size.X, rect.Top / size.Y));
        own.Set(Angle, Transform.Angles.Z * Maths.ToRadians + lean);
        own.Set(Curve, circleShink);
        own.Set(Tint, picture.Color);
        own.Set(Cutoff, level.Value);
    }
}
