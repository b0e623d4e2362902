namespace Wrenfold.Custom;

/// <summary>A toilet brush that is held over a bowl: it stays in the middle of it and goes up and down with the finger.</summary>
public static class DippedBrush
{
    const string BrushName = "toiletbrush";
    const int HeldOrder = 32001;

    public static bool Is(WFDraggableObject thing) => thing.Name.Contains(BrushName, StringComparison.OrdinalIgnoreCase);

    /// <param name="minY">In the world: how deep it dips in, and how far it comes up.</param>
    /// <param name="behind">How far behind whoever sits there it is drawn.</param>
    public static void Hold(WFSocket bowl, WFDraggableObject brush, float minY, float maxY, int behind, SpriteLayer layer)
    {
        var toilet = bowl.Object.Parent;
        if (brush.Object.Parent != toilet) WFUtilities.SetParent(brush.Object, toilet);
        brush.UpdateSorting(bowl.SortingOrder - behind, layer);
        brush.WorldPosition = new(bowl.WorldPositionX, Math.Clamp(brush.WorldPositionY, minY, maxY));
    }

    public static void TakeOut(WFDraggableObject brush)
    {
        WFUtilities.FreeTransform(brush.Object);
        brush.UpdateSorting(HeldOrder, SpriteLayer.S_DRAGGABLE);
    }
}
