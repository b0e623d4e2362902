namespace Wrenfold.Engine;

/// <summary>The picture's size. The window sets it; without one it is that of a small tablet.</summary>
public static class Screen
{
    public static int Width { get; set; } = 1280;

    public static int Height { get; set; } = 720;

    public static float DotsPerInch { get; set; } = 160;

    /// <summary>Null when there is no window, or none any more.</summary>
    public static WindowState? Window { get; set; }

    public static Vector2 Size => new(Width, Height);

    public static float Aspect => Width / (float)Height;
}
