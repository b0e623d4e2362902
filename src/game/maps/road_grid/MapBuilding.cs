namespace Wrenfold.Custom;

/// <summary>A block with its houses: what comes later in it stands in front.</summary>
public sealed class MapBuilding : Behaviour
{
    /// <summary>Its first place in the order; from the start on the first one after it.</summary>
    public int sortingOrder;

    protected override void Started()
    {
        foreach (var display in Object.AllBelow<SpriteDisplay>()) display.SortingOrder = sortingOrder++;
    }
}
