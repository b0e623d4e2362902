namespace Wrenfold.Custom;

/// <summary>The squares over a town of blocks, seen from above. Those in the streets can be driven on.</summary>
public sealed class vMapGrid : Behaviour
{
    const int OffLane = 1000;

    public LayerBits unwalkableMask;
    [Unsaved] public Vector2 gridWorldSize;

    /// <summary>Half the side of a square.</summary>
    public float nodeRadius;
    [Unsaved] public vMapNode[,] grid = new vMapNode[0, 0];
    [Unsaved] public float nodeDiameter;
    [Unsaved] public int gridSizeX, gridSizeY;

    /// <summary>The lower left corner.</summary>
    [Unsaved] public Vector2 origin;

    /// <summary>The last way that was found.</summary>
    [Unsaved] public List<vMapNode> path = [];

    /// <summary>Nobody has set out on it yet.</summary>
    [Unsaved] public bool newPath;
    [Unsaved] public Vector2 target;

    readonly List<vMapNode> neighbours = [];

    /// <param name="skipX">How many columns lie between the lanes of two streets.</param>
    /// <param name="skipY">How many rows.</param>
    public void CreateGrid(int gridWidth, int gridHeight, Vector2 origin, int skipX, int skipY)
    {
        nodeDiameter = nodeRadius * 2;
        (gridSizeX, gridSizeY, this.origin) = (gridWidth, gridHeight, origin);
        gridWorldSize = new Vector2(gridWidth, gridHeight) * nodeDiameter - Vector2.One;
        grid = new vMapNode[gridWidth, gridHeight];
        for (var y = 0; y < gridHeight; y++)
            for (var x = 0; x < gridWidth; x++)
            {
                var centre = origin + new Vector2(x, y) * nodeDiameter + new Vector2(nodeRadius);
                var (canDrive, isLane) = x == 0 || x == gridWidth - 1 || y < 2 ? (true, false) : StreetAt(x, y, skipX, skipY);
                grid[x, y] = new(canDrive, centre, x, y, isLane ? 0 : OffLane);
            }
    }

    static (bool CanDrive, bool IsLane) StreetAt(int x, int y, int skipX, int skipY)
    {
        var column = (x - 1) % (skipX + 1);
        var row = y < 3 ? 0 : (y - 2) % (skipY + 1);
        return (row == 0 || row > skipY - 2 || column < 2 || column == skipX, row == 0 || column == 0);
    }

    /// <summary>Those around a square, up to eight. The list is good until the next call.</summary>
    public List<vMapNode> GetNeighbours(vMapNode node)
    {
        neighbours.Clear();
        for (var x = -1; x <= 1; x++)
            for (var y = -1; y <= 1; y++)
                if ((x != 0 || y != 0) && GetNode(node.gridX + x, node.gridY + y) is { } near) neighbours.Add(near);
        return neighbours;
    }

    /// <summary>The square of a place; outside of the town the nearest one at its edge.</summary>
    public vMapNode NodeFromWorldPoint(Vector2 position)
    {
        var share = Vector2.Clamp((position + Vector2.UnitY + gridWorldSize / 2) / gridWorldSize, Vector2.Zero, Vector2.One);
        return grid[(int)MathF.Round(share.X * (gridSizeX - 1)), (int)MathF.Round(share.Y * (gridSizeY - 1))];
    }

    public vMapNode? GetNode(int x, int y) => x >= 0 && x < gridSizeX && y >= 0 && y < gridSizeY ? grid[x, y] : null;

    public void SetCurrentPath(List<vMapNode> path)
    {
        this.path = path;
        newPath = true;
    }
}
