namespace Wrenfold.Engine;

/// <summary>Shows a text at a place of the world, ordered like sprites.</summary>
public sealed class WorldText : Display, ITinted
{
    readonly TextPicture picture = new();
    Vector2 corner;

    [Stored] public string Text { get; set => Set(ref field, value ?? ""); } = "";

    /// <summary>Kept for saves; the order of drawing comes from the transform.</summary>
    [Stored] public float DepthOffset { get; set; }

    /// <summary>A factor for the font size.</summary>
    [Stored] public float CharacterSize { get; set => Set(ref field, value); } = 1;
    [Stored] public float LineSpacing { get; set => Set(ref field, value); } = 1;

    /// <summary>The point of the text that lies on the object's place.</summary>
    [Stored] public TextAnchor Anchor { get; set => Set(ref field, value); } = TextAnchor.MiddleCentre;

    /// <summary>How lines of different length stand to each other.</summary>
    [Stored] public TextAlignment Alignment { get; set => Set(ref field, value); } = TextAlignment.Centre;

    /// <summary>In letters.</summary>
    [Stored] public float TabSize { get; set => Set(ref field, value); } = 4;

    /// <summary>The height of a line in hundredths of a unit, as pictures have pixels.</summary>
    [Stored] public int FontSize { get; set => Set(ref field, value); } = 32;
    [Stored] public FontStyle FontStyle { get; set => Set(ref field, value); }

    /// <summary>Whether marks such as &lt;b&gt; and &lt;color=#ff0000&gt; are meant, not shown.</summary>
    [Stored] public bool HasMarks { get; set => Set(ref field, value); } = true;

    /// <summary>None means the game's own.</summary>
    [Stored] public Font? Font { get; set => Set(ref field, value); }
    [Stored] public Color Color { get; set => Set(ref field, value); } = Color.White;

    protected override Box Build()
    {
        ref readonly var matrix = ref Transform.Matrix;
        var height = FontSize * CharacterSize / Sprite.UsualPixelsPerUnit;
        var size = picture.Set(Text, new(Font ?? Font.Usual, height, FontStyle, Alignment, 0, LineSpacing, HasMarks, TabSize));
        var share = Anchor.Share();
        corner = new(-size.X * share.X, size.Y * (1 - share.Y));
        var quad = default(Quad);
        quad.SetPlace(matrix, new(corner.X, corner.Y - size.Y, size.X, size.Y));
        return quad.BoxAt(matrix.M43);
    }

    protected internal override void Write(Batcher batcher, MaskInteraction mask) =>
        batcher.Add(picture.Quads(Transform.Matrix, corner, Color), StateOf(GlyphAtlas.Texture, mask, Font?.Material));
}
