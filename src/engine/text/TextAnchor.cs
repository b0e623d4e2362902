namespace Wrenfold.Engine;

/// <summary>The point of a text that lies on its place. Saves keep the numbers.</summary>
public enum TextAnchor { UpperLeft, UpperCentre, UpperRight, MiddleLeft, MiddleCentre, MiddleRight, LowerLeft, LowerCentre, LowerRight }

static class TextAnchors
{
    /// <summary>As shares of the size, from the lower left.</summary>
    internal static Vector2 Share(this TextAnchor anchor) => new((int)anchor % 3 / 2f, 1 - (int)anchor / 3 / 2f);

    internal static TextAlignment Alignment(this TextAnchor anchor) => (TextAlignment)((int)anchor % 3);
}
