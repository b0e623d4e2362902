namespace Wrenfold.Engine;

/// <summary>A part of a texture, with the point that lies on its object's place.</summary>
public sealed class Sprite : EngineObject
{
    public const float UsualPixelsPerUnit = 100;

    Vector2[]? outline;

    public Sprite(Texture texture, Rect rect, Vector2 pivot, float pixelsPerUnit = UsualPixelsPerUnit, Vector4 border = default)
    {
        (Texture, Rect, Pivot, PixelsPerUnit, Border) = (texture, rect, pivot, pixelsPerUnit, border);
        Part = new(rect.X / texture.Width, rect.Y / texture.Height, rect.Right / texture.Width, rect.Top / texture.Height);
        var corner = -pivot * rect.Size / pixelsPerUnit;
        Local = new(corner.X, corner.Y, rect.Width / pixelsPerUnit, rect.Height / pixelsPerUnit);
    }

    /// <summary>A whole texture with its pivot in the middle.</summary>
    public Sprite(Texture texture) : this(texture, new(0, 0, texture.Width, texture.Height), new(0.5f)) => Name = texture.Name;

    public Texture Texture { get; }

    /// <summary>In pixels from the lower left corner of the texture.</summary>
    public Rect Rect { get; }

    /// <summary>In shares of the rectangle.</summary>
    public Vector2 Pivot { get; }

    public float PixelsPerUnit { get; }

    /// <summary>What keeps its size when the sprite is stretched: left, bottom, right and top in pixels.</summary>
    public Vector4 Border { get; }

    /// <summary>The rectangle in units, seen from the pivot.</summary>
    public Rect Local { get; }

    /// <summary>That of the one pixel there, whether or not it is ever drawn.</summary>
    public Color ColorInTheMiddle => Texture.ColorAt((int)(Rect.X + Rect.Width / 2), (int)(Rect.Y + Rect.Height / 2));

    /// <summary>The rectangle in shares of the texture: left, bottom, right, top.</summary>
    internal Vector4 Part { get; }

    /// <summary>The line around what can be seen, in units from the pivot. The whole rectangle unless content gives one.</summary>
    public Vector2[] Outline
    {
        get => outline ??= [Local.Corner, new(Local.Right, Local.Y), new(Local.Right, Local.Top), new(Local.X, Local.Top)];
        init => outline = value;
    }

    /// <summary>The outline cut into triangles, as numbers of its points.</summary>
    public int[] Triangles => Engine.Triangles.Of(Outline);

    /// <summary>Lays it over a rectangle of an object's own plane; negative sides mirror it.</summary>
    internal void Fill(ref Quad quad, in Matrix4x4 matrix, Rect place)
    {
        quad.SetPlace(matrix, place);
        quad.SetPicture(Part);
    }
}
