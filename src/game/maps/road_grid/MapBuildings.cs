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

/// <summary>Lays the blocks below it out, from the lower left on.</summary>
public sealed class MapBuildings : Behaviour
{
    const int Columns = 5, Rows = 4;

    static readonly Vector2 Spacing = new(13, 8);

    protected override void Started()
    {
        for (var i = 0; i < Math.Min(Columns * Rows, Transform.Children.Count); i++)
            Transform.Children[i].LocalPosition = (new Vector2(i % Columns, i / Columns) * Spacing).At(0);
    }
}
