namespace Wrenfold.Core;

/// <summary>The way of a ball that is thrown: up, and down again.</summary>
public static class Arc
{
    /// <param name="height">Of the bend above the middle; the ball itself rises half as high.</param>
    /// <param name="share">Of the way, from 0 to 1.</param>
    public static Vector2 At(Vector2 start, Vector2 end, float height, float share)
    {
        var bend = (start + end) / 2 + new Vector2(0, height);
        return Vector2.Lerp(Vector2.Lerp(start, bend, share), Vector2.Lerp(bend, end, share), share);
    }
}
