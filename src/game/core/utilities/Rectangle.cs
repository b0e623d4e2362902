/*
 * Keeps only a centre and a size; edges, corners and side middles are worked out on each read, so
 * a changed field shows in them at once. Y grows upwards: Top lies at yMax.
 */
namespace Wrenfold.Core;

/// <summary>An upright rectangle by its centre and size, in the measures of the world.</summary>
[Record]
public struct Rectangle(float x, float y, float width, float height)
{
    public float width = width;
    public float height = height;
    public float x = x;
    public float y = y;

    /// <summary>
    /// With x 5 and width 4 the edges are 3 and 7; a negative width would swap them.
    /// </summary>
    public readonly float xMin => x - width / 2;
    public readonly float xMax => x + width / 2;
    public readonly float yMin => y - height / 2;
    public readonly float yMax => y + height / 2;

    public readonly Vector2 LeftBottomCorner => new(xMin, yMin);
    public readonly Vector2 LeftTopCorner => new(xMin, yMax);
    public readonly Vector2 RightTopCorner => new(xMax, yMax);
    public readonly Vector2 RightBottomCorner => new(xMax, yMin);
    public readonly Vector2 Left => new(xMin, y);
    public readonly Vector2 Right => new(xMax, y);
    public readonly Vector2 Top => new(x, yMax);
    public readonly Vector2 Bottom => new(x, yMin);

    /// <summary>
    /// Setting it moves the rectangle and keeps its size.
    /// </summary>
    public Vector2 center
    {
        readonly get => new(x, y);
        set => (x, y) = (value.X, value.Y);
    }
}
