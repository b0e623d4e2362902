namespace Wrenfold.Custom;

/// <summary>A square of the town, as wide as a lane.</summary>
public sealed class vMapNode(bool walkable, Vector2 worldPosition, int gridX, int gridY, int penalty)
{
    public bool walkable = walkable;
    public Vector2 worldPosition = worldPosition;
    public int gridX = gridX, gridY = gridY;

    /// <summary>What it costs more to drive here: a car keeps to its lane where it can.</summary>
    public int penalty = penalty;

    // Of the last search that came by: the cost up to here, and the least that is still to come.
    public int gCost, hCost;
    public vMapNode? parent;

    public int fCost => gCost + hCost;
}
