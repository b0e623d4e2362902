namespace Wrenfold.Engine;

/// <summary>Shows a text inside its rectangle.</summary>
public sealed class LabelElement : Element, IPreferSize
{
    const float SmallestShare = 0.3f;

    readonly TextPicture picture = new();
    bool shrinks = true;
    Vector2 corner;
    float shownSize;
    (string, TextStyle, Vector2) fitted;
    TextLayout? wish;

    [Stored] public string Text { get; set => Set(ref field, value ?? ""); } = "";

    /// <summary>None means the game's own.</summary>
    [Stored] public Font? Font { get; set => Set(ref field, value); }
    [Stored] public float FontSize { get; set => Set(ref field, value); } = 32;
    [Stored] public float LineSpacing { get; set => Set(ref field, value); } = 1;
    [Stored] public FontStyle FontStyle { get; set => Set(ref field, value); }

    /// <summary>Where in its rectangle the text lies.</summary>
    [Stored] public TextAnchor Anchor { get; set => Set(ref field, value); } = TextAnchor.MiddleCentre;

    /// <summary>Whether marks such as &lt;b&gt; and &lt;color=#ff0000&gt; are meant, not shown.</summary>
    [Stored] public bool HasMarks { get; set => Set(ref field, value); } = true;

    /// <summary>Whether lines are broken where the rectangle ends.</summary>
    [Stored] public bool Wraps { get; set => Set(ref field, value); } = true;

    /// <summary>Whether a text that is too long becomes smaller: in some languages all are.</summary>
    [Stored]
    public bool Shrinks
    {
        get => shrinks;
        set
        {
            shrinks = value;
            fitted = default;
            Changed();
        }
    }

    /// <summary>What the text takes when no line is broken.</summary>
    public Vector2 PreferredSize
    {
        get
        {
            (wish ??= new()).Set(Text, Style with { Width = 0 });
            return wish.Size;
        }
    }

    protected override Box Build()
    {
        ref readonly var matrix = ref Transform.Matrix;
        var area = Layout.Area;
        if (fitted != (Text, Style, area.Size)) Fit(area.Size);
        var size = picture.Set(Text, Style with { Size = shownSize });
        var share = Anchor.Share();
        corner = new(area.X + (area.Width - size.X) * share.X, area.Y + (area.Height - size.Y) * share.Y + size.Y);
        var quad = default(Quad);
        quad.SetPlace(matrix, new(corner.X, corner.Y - size.Y, size.X, size.Y));
        return quad.BoxAt(matrix.M43);
    }

    TextStyle Style =>
        new(Font ?? Font.Usual, FontSize, FontStyle, Anchor.Alignment(), Wraps ? Layout.Size.X : 0, LineSpacing, HasMarks);

    /// <summary>Finds the size in which the text has room.</summary>
    void Fit(Vector2 room)
    {
        fitted = (Text, Style, room);
        shownSize = FontSize;
        while (shrinks && shownSize > FontSize * SmallestShare && IsTooLarge(TextLayout.Measure(Text, Style with { Size = shownSize }))) shownSize *= 0.92f;

        // The free space above and below the letters may lie outside.
        bool IsTooLarge(Vector2 size) => size.X > room.X + 0.01f || size.Y > room.Y + shownSize * 0.25f;
    }

    protected internal override void Write(Batcher batcher, MaskInteraction mask) =>
        batcher.Add(picture.Quads(Transform.Matrix, corner, ShownColor, this), StateOf(GlyphAtlas.Texture, mask, Font?.Material));
}
