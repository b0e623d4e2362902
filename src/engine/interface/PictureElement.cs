namespace Wrenfold.Engine;

/// <summary>From which side a picture is filled.</summary>
public enum FillFrom { Left, Right, Bottom, Top }

/// <summary>Shows a sprite over its whole rectangle, or plain colour without one. A border of the sprite keeps its width.</summary>
public sealed class PictureElement : Element, IPreferSize
{
    Quad quad;
    Quad[]? quads;

    [Stored] public Sprite? Sprite { get => field.Live(); set => Set(ref field, value); }

    /// <summary>The share that shows, from 0 to 1.</summary>
    [Stored] public float Filled { get; set => Set(ref field, value); } = 1;
    [Stored] public FillFrom FillFrom { get; set => Set(ref field, value); }

    /// <summary>On, the sprite is shown as large as it fits in without being stretched.</summary>
    [Stored] public bool KeepsShape { get; set => Set(ref field, value); }

    /// <summary>The size at which the sprite is not scaled; plain colour is content with what it has.</summary>
    public Vector2 PreferredSize => Sprite is { } shown ? shown.Local.Size * Sprite.UsualPixelsPerUnit : Layout.Size;

    protected override Box Build()
    {
        ref readonly var matrix = ref Transform.Matrix;
        var area = Layout.Area;
        var shown = Sprite;
        if (KeepsShape && shown != null) area = area.Fitted(shown.Local.Size);
        quad.SetPlace(matrix, area);
        var box = quad.BoxAt(matrix.M43);
        quad.SetPicture(shown?.Part ?? GlyphAtlas.White);
        quad.SetColor(Quad.Pack(ShownColor));

        quads = shown == null || shown.Border == default ? null
            : SpriteGrid.Cut(quad, shown, area.Size / Sprite.UsualPixelsPerUnit, tiles: false, TileMode.Continuous, 0, quads);
        var all = quads ?? new Span<Quad>(ref quad);
        if (Filled < 1) Fill(all);
        ClipArea.Above(this)?.Cut(all);
        return box;
    }

    void Fill(Span<Quad> all)
    {
        var share = Math.Max(0, Filled);
        var first = new Vector2(FillFrom == FillFrom.Right ? 1 - share : 0, FillFrom == FillFrom.Top ? 1 - share : 0);
        var last = new Vector2(FillFrom == FillFrom.Left ? share : 1, FillFrom == FillFrom.Bottom ? share : 1);
        foreach (ref var part in all)
        {
            var (from, size) = (part.A.Own, part.C.Own - part.A.Own);
            part.Keep(Vector2.Clamp((first - from) / size, Vector2.Zero, Vector2.One), Vector2.Clamp((last - from) / size, Vector2.Zero, Vector2.One));
        }
    }

    protected internal override void Write(Batcher batcher, MaskInteraction mask)
    {
        var state = StateOf(Sprite?.Texture ?? GlyphAtlas.Texture, mask);
        if (quads == null) batcher.Add(quad, state);
        else batcher.Add(quads, state);
    }
}
