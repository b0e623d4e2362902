namespace Wrenfold.Engine;

/// <summary>
/// The shape of a sprite, in which displays with that wish show alone, or do not show. It acts on all layers, unless it
/// has a range of its own.
/// </summary>
public sealed class SpriteClipMask : Behaviour
{
    const float UsualCutoff = 0.2f, FullCutoff = 0.95f;

    static readonly int cutoff = Properties.Number("_Cutoff");
    static readonly List<SpriteClipMask> masks = [];
    static readonly Properties usual = new(), full = new();
    static Material? material;

    /// <summary>Leaves no colour, only a shape.</summary>
    internal static Material Stamp => material ??= new("ClipMask");
    static ulong prepared;
    static ClipWindow? preparedWindow;

    readonly Properties own = new();

    public Sprite? Sprite;

    /// <summary>Pixels fainter than this do not belong to the shape.</summary>
    public float AlphaCutoff = UsualCutoff;

    /// <summary>Whether it acts only on displays in front of the back and up to the front.</summary>
    public bool HasRange;

    public SortingLayer FrontLayer, BackLayer;
    public int FrontOrder, BackOrder;

    protected internal override void SwitchedOn() => masks.Add(this);

    protected internal override void SwitchedOff() => masks.Remove(this);

    /// <summary>Nothing is known of the masks on a target that was not drawn on yet.</summary>
    internal static void Begin() => (prepared, preparedWindow) = (0, null);

    /// <summary>Sees to it that this window is set alone.</summary>
    internal static void Prepare(Batcher batcher, ClipWindow window)
    {
        if (window == preparedWindow) return;
        usual.Set(cutoff, UsualCutoff);
        full.Set(cutoff, FullCutoff);
        Write(batcher, window.Shape, window.At.Matrix, window.Place, window.LeavesRim ? full : usual, forgetsOthers: true);
        (prepared, preparedWindow) = (0, window);
    }

    /// <summary>Sees to it that exactly the masks that act on a display are set; false when it cannot be seen at all.</summary>
    internal static bool Prepare(Batcher batcher, Display display, ref MaskInteraction interaction)
    {
        var acting = 0ul;
        for (var i = 0; i < masks.Count && i < 64; i++)
            if (masks[i].Sprite.Live() != null && masks[i].ActsOn(display)) acting |= 1ul << i;
        if (acting == 0)
        {
            if (interaction == MaskInteraction.Inside) return false;
            interaction = MaskInteraction.None;
            return true;
        }
        if (acting == prepared) return true;
        for (var i = 0; i < masks.Count && i < 64; i++)
            if ((acting & 1ul << i) != 0) masks[i].Write(batcher, forgetsOthers: BitOperations.TrailingZeroCount(acting) == i);
        (prepared, preparedWindow) = (acting, null);
        return true;
    }

    bool ActsOn(Display display)
    {
        if (!HasRange) return true;
        var place = (display.SortingLayer, display.SortingOrder);
        return place.CompareTo((BackLayer, BackOrder)) > 0 && place.CompareTo((FrontLayer, FrontOrder)) <= 0;
    }

    void Write(Batcher batcher, bool forgetsOthers)
    {
        own.Set(cutoff, AlphaCutoff);
        Write(batcher, Sprite!, Transform.Matrix, Sprite!.Local, own, forgetsOthers);
    }

    static void Write(Batcher batcher, Sprite shape, in Matrix4x4 matrix, Rect place, Properties own, bool forgetsOthers)
    {
        var state = new DrawState(shape.Texture, Stamp, own) { IsMask = true, ForgetsMasks = forgetsOthers };
        shape.Fill(ref batcher.Add(1, state)[0], matrix, place);
    }
}
