namespace Wrenfold.Custom;

/// <summary>
/// Something that is put on cakes and goes with its slice. While a finger carries it, faint copies show where it may go.
/// What stands on a cake is no longer picked up: fingers mean the cake.
/// </summary>
public abstract class CakeDecoration : WFInteractive
{
    const float Faint = 0.5f;

    readonly List<GhostCopy> previews = [];

    protected WFDraggableObject Thing => GetObject<WFDraggableObject>()!;

    /// <summary>All free places that would take it now.</summary>
    protected abstract IEnumerable<WFSocket> FreePlaces();

    protected override void Started() => Things.Hear(this, Thing, gone: Grow);

    protected override void Removed()
    {
        base.Removed();
        HidePreviews();
    }

    static void Grow(object sender)
    {
        var decoration = (WFDraggableObject)sender;
        decoration.Sprites!.Scale = decoration.RestScale = Vector2.One;
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        HidePreviews();
        foreach (var place in FreePlaces())
        {
            var preview = new GhostCopy(this);
            var copy = preview.ShowIn(place, Thing, SizeIn(place));
            copy.FirstOrAdd<SortGroup>().SortingLayer = SortingLayer.S_INTERACTIVE;
            Fade.Set(copy, Faint);
            previews.Add(preview);
        }
    }

    protected override void OnPointerUp(object sender, Vector2 position) => HidePreviews();

    Vector2 SizeIn(WFSocket place)
    {
        var size = new Vector2(WFEScaleInSocket.Of(Thing, place));
        return IsMirrored(place) ? size with { X = -size.X } : size;
    }

    /// <summary>On the left of a cake they look the other way.</summary>
    internal static bool IsMirrored(WFSocket place) => place.Name.Contains("left", StringComparison.OrdinalIgnoreCase);

    void HidePreviews()
    {
        foreach (var preview in previews) preview.End();
        previews.Clear();
    }
}
