namespace Wrenfold.Engine;

/// <summary>
/// What an atlas knows of one picture. The rectangle is in pixels of its page, from the top left. Everything else is in
/// units, seen from the picture's own place with y upwards, so that bounds and colliders need no pixels.
/// </summary>
public sealed class AtlasSprite
{
    public required string Name { get; init; }
    public int Page { get; init; }
    public int X { get; init; }
    public int Y { get; init; }
    public int Width { get; init; }
    public int Height { get; init; }
    public float PixelsPerUnit { get; init; }

    /// <summary>The lower left corner of the rectangle.</summary>
    public Vector2 Corner { get; init; }

    public Vector2 Size => new(Width / PixelsPerUnit, Height / PixelsPerUnit);

    /// <summary>What stays unstretched when the picture is sliced: left, bottom, right and top.</summary>
    public Vector4 Border { get; init; }

    /// <summary>The shape for colliders, counter-clockwise.</summary>
    public Vector2[] Outline { get; init; } = [];

    /// <summary>Named places on the picture, such as a hand or a seat.</summary>
    public (string Name, Vector2 Place)[] Points { get; init; } = [];
}
