namespace Wrenfold.Engine;

public enum DrawMode : byte { Simple, Sliced, Tiled }

/// <summary>Whether the last tile is cut off, or all are stretched so that whole ones fit.</summary>
public enum TileMode : byte { Continuous, Adaptive }

/// <summary>Shows a sprite.</summary>
public sealed class SpriteDisplay : Display, ITinted
{
    Sprite? sprite;
    Color color = Color.White;
    Vector2 size;
    bool mirrorX, mirrorY;
    DrawMode drawMode;
    TileMode tileMode;
    float tileThreshold = 0.5f;
    Quad quad;
    Quad[]? quads;

    /// <summary>None shows nothing.</summary>
    [Stored]
    public Sprite? Sprite
    {
        get => sprite.Live();
        set
        {
            if (sprite == value) return;
            sprite = value;
            Changed();
        }
    }

    [Stored]
    public Color Color
    {
        get => color;
        set
        {
            if (color == value) return;
            color = value;
            Changed();
        }
    }

    [Stored]
    public bool MirrorX
    {
        get => mirrorX;
        set
        {
            if (mirrorX == value) return;
            mirrorX = value;
            Changed();
        }
    }

    [Stored]
    public bool MirrorY
    {
        get => mirrorY;
        set
        {
            if (mirrorY == value) return;
            mirrorY = value;
            Changed();
        }
    }

    [Stored]
    public DrawMode DrawMode
    {
        get => drawMode;
        set
        {
            if (drawMode == value) return;
            drawMode = value;
            if (size == default && sprite != null) size = sprite.Local.Size;
            Changed();
        }
    }

    /// <summary>How large a sliced or tiled sprite is drawn.</summary>
    [Stored]
    public Vector2 Size
    {
        get => drawMode == DrawMode.Simple && sprite != null ? sprite.Local.Size : size;
        set
        {
            size = value;
            Changed();
        }
    }

    [Stored]
    public TileMode TileMode
    {
        get => tileMode;
        set
        {
            tileMode = value;
            Changed();
        }
    }

    /// <summary>From which share of a tile on an adaptive row gets one more.</summary>
    [Stored]
    public float TileThreshold
    {
        get => tileThreshold;
        set
        {
            tileThreshold = value;
            Changed();
        }
    }

    protected override Box Build()
    {
        ref readonly var matrix = ref Transform.Matrix;
        if (Sprite is not { } shown) return new(matrix.Translation, matrix.Translation);

        var place = shown.Local;
        if (drawMode != DrawMode.Simple) place = new(-shown.Pivot.X * size.X, -shown.Pivot.Y * size.Y, size.X, size.Y);
        if (mirrorX) place = new(-place.X, place.Y, -place.Width, place.Height);
        if (mirrorY) place = new(place.X, -place.Y, place.Width, -place.Height);

        shown.Fill(ref quad, matrix, place);
        quad.SetColor(Quad.Pack(color));
        quads = drawMode == DrawMode.Simple ? null : SpriteGrid.Cut(quad, shown, size, drawMode == DrawMode.Tiled, tileMode, tileThreshold, quads);
        return quad.BoxAt(matrix.M43);
    }

    protected internal override void Write(Batcher batcher, MaskInteraction mask)
    {
        if (Sprite is not { } shown) return;
        var state = StateOf(shown.Texture, mask);
        if (quads == null) batcher.Add(quad, state);
        else batcher.Add(quads, state);
    }
}
