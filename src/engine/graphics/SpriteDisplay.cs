namespace Wrenfold.Engine;

public enum DrawMode : byte { Simple, Sliced, Tiled }

/// <summary>Whether the last tile is cut off, or all are stretched so that whole ones fit.</summary>
public enum TileMode : byte { Continuous, Adaptive }

/// <summary>Shows a sprite.</summary>
public sealed class SpriteDisplay : Display, ITinted
{
    Vector2 size;
    DrawMode drawMode;
    Quad quad;
    Quad[]? quads;

    /// <summary>None shows nothing.</summary>
    [Stored] public Sprite? Sprite { get => field.Live(); set => Set(ref field, value); }
    [Stored] public Color Color { get; set => Set(ref field, value); } = Color.White;
    [Stored] public bool MirrorX { get; set => Set(ref field, value); }
    [Stored] public bool MirrorY { get; set => Set(ref field, value); }

    [Stored]
    public DrawMode DrawMode
    {
        get => drawMode;
        set
        {
            if (drawMode == value) return;
            drawMode = value;
            if (size == default && Sprite != null) size = Sprite.Local.Size;
            Changed();
        }
    }

    /// <summary>How large a sliced or tiled sprite is drawn.</summary>
    [Stored]
    public Vector2 Size
    {
        get => drawMode == DrawMode.Simple && Sprite != null ? Sprite.Local.Size : size;
        set
        {
            size = value;
            Changed();
        }
    }

    [Stored] public TileMode TileMode { get; set => Set(ref field, value); }

    /// <summary>From which share of a tile on an adaptive row gets one more.</summary>
    [Stored] public float TileThreshold { get; set => Set(ref field, value); } = 0.5f;

    protected override Box Build()
    {
        ref readonly var matrix = ref Transform.Matrix;
        if (Sprite is not { } shown) return new(matrix.Translation, matrix.Translation);

        var place = shown.Local;
        if (drawMode != DrawMode.Simple) place = new(-shown.Pivot.X * size.X, -shown.Pivot.Y * size.Y, size.X, size.Y);
        if (MirrorX) place = new(-place.X, place.Y, -place.Width, place.Height);
        if (MirrorY) place = new(place.X, -place.Y, place.Width, -place.Height);

        shown.Fill(ref quad, matrix, place);
        quad.SetColor(Quad.Pack(Color));
        quads = drawMode == DrawMode.Simple ? null : SpriteGrid.Cut(quad, shown, size, drawMode == DrawMode.Tiled, TileMode, TileThreshold, quads);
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
