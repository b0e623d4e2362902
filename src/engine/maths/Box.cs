namespace Wrenfold.Engine;

/// <summary>A box with its sides along the axes: the bounds of a thing.</summary>
public record struct Box(Vector3 Min, Vector3 Max)
{
    public Vector3 Min = Min, Max = Max;

    /// <summary>Holds nothing: the first point or box that is added makes it whole.</summary>
    public static Box Empty => new(new(float.PositiveInfinity), new(float.NegativeInfinity));

    public static Box Around(Vector3 centre, Vector3 size) => new(centre - size / 2, centre + size / 2);

    public readonly bool IsEmpty => Min.X > Max.X || Min.Y > Max.Y || Min.Z > Max.Z;

    /// <summary>Without width or height there is nothing to see of it.</summary>
    public readonly bool IsFlat => Min.X >= Max.X || Min.Y >= Max.Y;

    public readonly Vector3 Centre => (Min + Max) / 2;
    public readonly Vector3 Size => Max - Min;
    public readonly float Left => Min.X;
    public readonly float Right => Max.X;
    public readonly float Bottom => Min.Y;
    public readonly float Top => Max.Y;

    public readonly Box With(Vector3 point) => new(Vector3.Min(Min, point), Vector3.Max(Max, point));
    public readonly Box With(Box other) => new(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));

    /// <summary>What both have in common; empty when they lie apart.</summary>
    public readonly Box Within(Box other) => new(Vector3.Max(Min, other.Min), Vector3.Min(Max, other.Max));

    public readonly bool Contains(Vector3 point) => Contains(new Vector2(point.X, point.Y)) && point.Z >= Min.Z && point.Z <= Max.Z;

    /// <summary>Whatever the depth.</summary>
    public readonly bool Contains(Vector2 point) => point.X >= Min.X && point.X <= Max.X && point.Y >= Min.Y && point.Y <= Max.Y;

    /// <summary>Whatever the depth.</summary>
    public readonly bool Overlaps2D(Box other) => Min.X <= other.Max.X && Max.X >= other.Min.X && Min.Y <= other.Max.Y && Max.Y >= other.Min.Y;
}

/// <summary>A flat rectangle by its lower left corner and its size.</summary>
[Record]
public record struct Rect(float X, float Y, float Width, float Height)
{
    public float X = X, Y = Y, Width = Width, Height = Height;

    public readonly float Right => X + Width;
    public readonly float Top => Y + Height;
    public readonly Vector2 Corner => new(X, Y);
    public readonly Vector2 Size => new(Width, Height);
    public readonly Vector2 Centre => new(X + Width / 2, Y + Height / 2);

    /// <summary>The largest rectangle of a shape that fits inside, in the middle.</summary>
    public readonly Rect Fitted(Vector2 shape)
    {
        var size = shape * Math.Min(Width / shape.X, Height / shape.Y);
        return new(X + (Width - size.X) / 2, Y + (Height - size.Y) / 2, size.X, size.Y);
    }

    public readonly bool Contains(Vector2 point) => point.X >= X && point.X < Right && point.Y >= Y && point.Y < Top;
}
