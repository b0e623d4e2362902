namespace Wrenfold.Engine;

/// <summary>What an atlas knows of one picture, in the measures of a <see cref="Sprite"/>: bounds and colliders need no pixels.</summary>
public sealed record AtlasSprite
{
    public required string Name { get; init; }

    /// <summary>Of the picture with its rim, in pixels.</summary>
    public int Width { get; init; }
    public int Height { get; init; }

    /// <summary>In pixels from the lower left corner of the rim.</summary>
    public Rect Rect { get; init; }

    /// <summary>The picture's own place, in shares of the rectangle; it may lie outside.</summary>
    public Vector2 Pivot { get; init; }

    public float PixelsPerUnit { get; init; }

    /// <summary>What stays unstretched when the picture is sliced: left, bottom, right and top in pixels.</summary>
    public Vector4 Border { get; init; }

    /// <summary>The shape for colliders, counter-clockwise, in units from the pivot.</summary>
    public Vector2[] Outline { get; init; } = [];
}
