namespace Wrenfold.Engine;

/// <summary>Shows a text inside its rectangle.</summary>
public sealed class LabelElement : Element, IPreferSize
{
    const float SmallestShare = 0.3f;

    readonly TextPicture picture = new();
    string text = "";
    Font? font;
    float fontSize = 32, lineSpacing = 1;
    FontStyle fontStyle;
    TextAnchor anchor = TextAnchor.MiddleCentre;
    bool hasMarks = true, wraps = true, shrinks = true;
    Vector2 corner;
    float shownSize;
    (string, TextStyle, Vector2) fitted;
    TextLayout? wish;

    [Stored]
    public string Text
    {
        get => text;
        set
        {
            if (text == value) return;
            text = value ?? "";
            Changed();
        }
    }

    /// <summary>None means the game's own.</summary>
    [Stored]
    public Font? Font
    {
        get => font;
        set
        {
            font = value;
            Changed();
        }
    }

    [Stored]
    public float FontSize
    {
        get => fontSize;
        set
        {
            fontSize = value;
            Changed();
        }
    }

    [Stored]
    public float LineSpacing
    {
        get => lineSpacing;
        set
        {
            lineSpacing = value;
            Changed();
        }
    }

    [Stored]
    public FontStyle FontStyle
    {
        get => fontStyle;
        set
        {
            fontStyle = value;
            Changed();
        }
    }

    /// <summary>Where in its rectangle the text lies.</summary>
    [Stored]
    public TextAnchor Anchor
    {
        get => anchor;
        set
        {
            anchor = value;
            Changed();
        }
    }

    /// <summary>Whether marks such as &lt;b&gt; and &lt;color=#ff0000&gt; are meant, not shown.</summary>
    [Stored]
    public bool HasMarks
    {
        get => hasMarks;
        set
        {
            hasMarks = value;
            Changed();
        }
    }

    /// <summary>Whether lines are broken where the rectangle ends.</summary>
    [Stored]
    public bool Wraps
    {
        get => wraps;
        set
        {
            wraps = value;
            Changed();
        }
    }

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
            (wish ??= new()).Set(text, Style with { Width = 0 });
            return wish.Size;
        }
    }

    protected override Box Build()
    {
        ref readonly var matrix = ref Transform.Matrix;
        var area = Layout.Area;
        if (fitted != (text, Style, area.Size)) Fit(area.Size);
        var size = picture.Set(text, Style with { Size = shownSize });
        var share = anchor.Share();
        corner = new(area.X + (area.Width - size.X) * share.X, area.Y + (area.Height - size.Y) * share.Y + size.Y);
        var quad = default(Quad);
        quad.SetPlace(matrix, new(corner.X, corner.Y - size.Y, size.X, size.Y));
        return quad.BoxAt(matrix.M43);
    }

    TextStyle Style =>
        new(font ?? Font.Usual, fontSize, fontStyle, anchor.Alignment(), wraps ? Layout.Size.X : 0, lineSpacing, hasMarks);

    /// <summary>Finds the size in which the text has room.</summary>
    void Fit(Vector2 room)
    {
        fitted = (text, Style, room);
        shownSize = fontSize;
        while (shrinks && shownSize > fontSize * SmallestShare && IsTooLarge(TextLayout.Measure(text, Style with { Size = shownSize }))) shownSize *= 0.92f;

        // The free space above and below the letters may lie outside.
        bool IsTooLarge(Vector2 size) => size.X > room.X + 0.01f || size.Y > room.Y + shownSize * 0.25f;
    }

    protected internal override void Write(Batcher batcher, MaskInteraction mask) =>
        batcher.Add(picture.Quads(Transform.Matrix, corner, ShownColor, this), StateOf(GlyphAtlas.Texture, mask, font?.Material));
}
