namespace Wrenfold.Custom;

/// <summary>
/// Builds a town of blocks with streets between them: the squares in which a car finds its way, what a finger meets of each
/// block, and the streets themselves. All of it lies flat under the camera.
/// </summary>
public sealed partial class GenerateMap : Behaviour
{
    /// <summary>How far the land goes on around the streets, in blocks.</summary>
    const int Outskirts = 2;

    /// <summary>A block is met a little below its middle, where its houses have their doors.</summary>
    const float BlockShift = -0.7f;

    /// <summary>A finger on a block means the block, not the ground below.</summary>
    const float AboveGround = -1;

    public int columns = 3;
    public Material? houseMat;
    public List<Sprite> houseSprites = [];

    /// <summary>How near to the middle of a crossing a car is on it, in hundredths.</summary>
    public float intersectionRadius = 3;
    public float islandHeight = 100;
    public Material? islandMat;
    public float islandWidth = 100;
    public bool renderHouses;
    public Material? roadLineMat, roadMaterial;
    public float roadWidth = 10;
    public int rows = 3;
    public Material? sideWalkMat;
    public float sidewalkWidth = 2;
    public float houseHeight = 1.5f;
    [Unsaved] public float mapHeight, mapWidth;

    /// <summary>Crossings and streets, for cars that keep to lines. Empty as long as nobody draws them.</summary>
    [Unsaved] public List<Vector2> intersectionPoints = [];
    [Unsaved] public List<PathLine> horizontalLines = [], processedLines = [], verticalLines = [];
    [Unsaved] public vWayPointSystem? waypoints;
    [Unsaved] public vMapPathfinding? pathfinding;

    /// <summary>How streets are drawn, and the four pieces of their picture: street, zebra, crossing and corner.</summary>
    public Material? mat;
    public Sprite? tex;

    internal vMapGrid? Streets => pathfinding.Live()?.grid.Live();

    protected override void Created()
    {
        mapHeight = rows * (roadWidth + islandHeight) + roadWidth;
        mapWidth = columns * (roadWidth + islandWidth) + roadWidth;
        MakeBlocks();
        var houses = new SceneObject("houses", Object).Add<LookAtCamera>();
        (houses.hasChildren, houses.directionInfluence) = (true, 0.6f);
        GeneratePathfinderGrid();
        GenerateRoadMesh(3, new(10, 5), 5, 4);
    }

    void MakeBlocks()
    {
        var mesh = GenerateMesh(islandWidth + 0.1f, islandHeight + 0.1f, 0.1f, false);
        for (var row = 0; row < rows; row++)
            for (var column = 0; column < columns; column++)
            {
                // Only fingers find it: the houses on it are drawn.
                var block = GenerateObject("sidewalk", mesh, sideWalkMat);
                block.First<MeshDisplay>()!.Enabled = false;
                block.Layer = Layers.Number("L_FLOOR");
                block.Transform.LocalPosition = new(
                    mapWidth / 2 - islandWidth / 2 - roadWidth - column * (islandWidth + roadWidth),
                    mapHeight / 2 - islandHeight / 2 - roadWidth - row * (islandHeight + roadWidth), AboveGround);
                Touchable(block, mesh.Bounds.Size.Flat()).Offset = new(0, BlockShift);
            }
    }

    static BoxCollider Touchable(SceneObject thing, Vector2 size)
    {
        var collider = thing.Add<BoxCollider>();
        (collider.IsTrigger, collider.Size) = (true, size);
        return collider;
    }

    void GeneratePathfinderGrid()
    {
        pathfinding = Object.First<vMapPathfinding>();
        if (Object.First<vMapGrid>() is not { } grid) return;
        var (street, wide, high) = ((int)roadWidth, (int)islandWidth, (int)islandHeight);
        grid.CreateGrid(columns * (wide + street) + 3, rows * (street + high) + 3, new(-mapWidth / 2, -mapHeight / 2 - 0.5f), 12, 7);
    }

    /// <summary>A plane of four cells.</summary>
    /// <param name="level">How far it lies above the ground.</param>
    /// <param name="standing">Upright on its middle line: from above only that is seen.</param>
    public Mesh GenerateMesh(float width, float length, float level, bool standing)
    {
        var mesh = new Mesh { Vertices = new Vector3[9], Normals = new Vector3[9], TexturePlaces = new Vector2[9], Triangles = new int[24] };
        for (var i = 0; i < 9; i++)
        {
            var place = new Vector2(i % 3, i / 3) / 2;
            var (along, deep) = ((place.X - 0.5f) * width, (place.Y - 0.5f) * length);
            mesh.Vertices[i] = standing ? new(along, 0, -deep) : new(along, deep, -level * 0.05f);
            (mesh.Normals[i], mesh.TexturePlaces[i]) = (-Vector3.UnitZ, place);
        }
        for (var cell = 0; cell < 4; cell++)
        {
            var a = cell % 2 + 3 * (cell / 2);
            ((ReadOnlySpan<int>)[a + 3, a + 1, a, a + 3, a + 4, a + 1]).CopyTo(mesh.Triangles.AsSpan(cell * 6));
        }
        return mesh;
    }

    /// <param name="u">The lower left corner of what it shows of the picture.</param>
    /// <param name="v">The upper right one.</param>
    public Mesh GenerateQuad(float w, float h, Vector2 u, Vector2 v) => new()
    {
        Vertices = [new(w / 2, h / 2, 0), new(w / 2, -h / 2, 0), new(-w / 2, h / 2, 0), new(-w / 2, -h / 2, 0)],
        TexturePlaces = [v, new(v.X, u.Y), new(u.X, v.Y), u],
        Normals = [-Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ],
        Triangles = [0, 1, 2, 2, 1, 3],
    };

    public SceneObject GenerateObject(string name, Mesh mesh, Material? material)
    {
        var made = new SceneObject(name, Object);
        var display = made.Add<MeshDisplay>();
        (display.Mesh, display.ReceivesShadows, display.LightProbes) = (mesh, false, 0);
        if (material.Live() is not { } shown) return made;
        display.SharedMaterial = shown;
        shown.Color = Color.White;
        return made;
    }
}
