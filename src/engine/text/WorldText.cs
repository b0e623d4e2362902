namespace Wrenfold.Engine;

/// <summary>Shows a text at a place of the world, ordered like sprites.</summary>
public sealed class WorldText : Display, ITinted
{
    readonly TextPicture picture = new();
    string text = "";
    float depthOffset, characterSize = 1, lineSpacing = 1, tabSize = 4;
    int fontSize = 32;
    TextAnchor anchor = TextAnchor.MiddleCentre;
    TextAlignment alignment = TextAlignment.Centre;
    FontStyle fontStyle;
    bool hasMarks = true;
    Font? font;
    Color color = Color.White;
    Vector2 corner;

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

    /// <summary>Kept for saves; the order of drawing comes from the transform.</summary>
    [Stored]
    public float DepthOffset
    {
        get => depthOffset;
        set => depthOffset = value;
    }

    /// <summary>A factor for the font size.</summary>
    [Stored]
    public float CharacterSize
    {
        get => characterSize;
        set
        {
            characterSize = value;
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

    /// <summary>The point of the text that lies on the object's place.</summary>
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

    /// <summary>How lines of different length stand to each other.</summary>
    [Stored]
    public TextAlignment Alignment
    {
        get => alignment;
        set
        {
            alignment = value;
            Changed();
        }
    }

    /// <summary>In letters.</summary>
    [Stored]
    public float TabSize
    {
        get => tabSize;
        set
        {
            tabSize = value;
            Changed();
        }
    }

    /// <summary>The height of a line in hundredths of a unit, as pictures have pixels.</summary>
    [Stored]
    public int FontSize
    {
        get => fontSize;
        set
        {
            fontSize = value;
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

    protected override Box Build()
    {
        ref readonly var matrix = ref Transform.Matrix;
        var height = fontSize * characterSize / Sprite.UsualPixelsPerUnit;
        var size = picture.Set(text, new(font ?? Font.Usual, height, fontStyle, alignment, 0, lineSpacing, hasMarks, tabSize));
        var share = anchor.Share();
        corner = new(-size.X * share.X, size.Y * (1 - share.Y));
        var quad = default(Quad);
        quad.SetPlace(matrix, new(corner.X, corner.Y - size.Y, size.X, size.Y));
        return quad.BoxAt(matrix.M43);
    }

    protected internal override void Write(Batcher batcher, MaskInteraction mask) =>
        batcher.Add(picture.Quads(Transform.Matrix, corner, color), StateOf(GlyphAtlas.Texture, mask, font?.Material));
}
