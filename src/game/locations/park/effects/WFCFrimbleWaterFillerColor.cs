/*
 * Finds the draggable in the filler's socket when filling starts, looks in its sprites for the
 * named part and blends every picture there to the set colour. Each picture gets its own routine,
 * and the end of filling stops them all.
 */
namespace Wrenfold.Custom;

/// <summary>While a tap fills something, a part of that takes on the colour of the drink.</summary>
public sealed class WFCFrimbleWaterFillerColor : WFCFrimble1Color
{
    public float fillDuration = 1;
    public Color color;

    /// <summary>The name of the part.</summary>
    public string targetName = "color";
    [Unsaved] public WFEWaterFiller? waterFiller;

    protected override void Started()
    {
        if (Fill(out waterFiller)) AddListeners();
    }

    protected override void Removed() => RemoveListeners();

    public void AddListeners()
    {
        waterFiller!.OnStartFill += WaterFiller_OnStartFill;
        waterFiller!.OnStopFill += WaterFiller_OnStopFill;
    }

    public void RemoveListeners()
    {
        if (waterFiller.Live() is not { } filler) return;
        filler.OnStartFill -= WaterFiller_OnStartFill;
        filler.OnStopFill -= WaterFiller_OnStopFill;
    }

    void WaterFiller_OnStartFill(object sender)
    {
        if (waterFiller.Live()?.socket.Live() is { } place) ColorComponents(place.Object.FirstBelow<WFDraggableObject>());
    }

    /// <summary>
    /// The pictures keep the colour reached so far, and the next filling blends on from it.
    /// </summary>
    void WaterFiller_OnStopFill(object sender) => StopAll();

    public void ColorComponents(WFDraggableObject? draggable)
    {
        // An empty socket or a draggable without such a part changes nothing.
        if (FindTarget(draggable) is not { } part) return;
        foreach (var picture in part.Object.AllBelow<SpriteDisplay>()) ColorTo(picture, picture.Color, color, fillDuration, 0);
    }

    public Transform? FindTarget(WFDraggableObject? draggable) => Find(draggable.Live()?.Sprites.Live()?.Transform);

    Transform? Find(Transform? from)
    {
        // Checked before the children, so the search goes depth first and a match higher on the
        // same branch wins.
        if (from == null || from.Name == targetName) return from;
        foreach (var child in from.Children)
            if (Find(child) is { } found) return found;
        return null;
    }
}
