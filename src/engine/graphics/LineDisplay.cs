namespace Wrenfold.Engine;

/// <summary>A line through points: ropes, rods, wires. Fewer than two points show nothing.</summary>
public sealed class LineDisplay : SolidDisplay
{
    readonly Ribbon ribbon = new();
    Vector3[] points = [];

    /// <summary>Kept for saves: everything here faces the view.</summary>
    public int Alignment;

    /// <summary>Kept for saves.</summary>
    public bool OcclusionAllowed = true, GeneratesLighting;

    [Stored] public Vector3[] Points { get => points; set { points = value; Changed(); } }

    /// <summary>New points lie at the origin.</summary>
    public int PointCount
    {
        get => points.Length;
        set
        {
            if (points.Length == value) return;
            Array.Resize(ref points, Math.Max(0, value));
            Changed();
        }
    }

    public void SetPoint(int index, Vector3 place)
    {
        if (points[index] == place) return;
        points[index] = place;
        Changed();
    }

    /// <summary>Whether the points are places of the world, or lie on this object and move with it.</summary>
    [Stored] public bool UsesWorldSpace { get; set => Set(ref field, value); } = true;
    [Stored] public bool IsClosed { get; set => Set(ref field, value); }

    /// <summary>In the world; the curve, where there is one, multiplies it along the line.</summary>
    [Stored] public float Width { get; set => Set(ref field, value); } = 1;
    [Stored] public Curve? WidthCurve { get; set { field = value; Changed(); } }
    [Stored] public Color StartColor { get; set => Set(ref field, value); } = Color.White;
    [Stored] public Color EndColor { get; set => Set(ref field, value); } = Color.White;

    /// <summary>In how many steps a corner turns; 0 leaves it sharp.</summary>
    [Stored] public int CornerVertices { get; set => Set(ref field, value); }

    /// <summary>More than 0 makes the ends round.</summary>
    [Stored] public int CapVertices { get; set => Set(ref field, value); }

    /// <summary>Another line ends where it begins, or goes on where it ends: no round end is seen there.</summary>
    public bool JoinsAtStart { get; set => Set(ref field, value); }
    public bool JoinsAtEnd { get; set => Set(ref field, value); }

    [Stored] public LinePicture TextureMode { get; set => Set(ref field, value); }

    protected override Box Build()
    {
        ribbon.Clear();
        foreach (var point in points) ribbon.Add((UsesWorldSpace ? point : Transform.ToWorld(point)).Flat());
        ribbon.RoundCorners(CornerVertices, Width, IsClosed);
        var place = Transform.Position;
        var bounds = ribbon.Build(WidthCurve, Width, StartColor, EndColor, IsClosed, CapVertices > 0 && !JoinsAtStart, CapVertices > 0 && !JoinsAtEnd, TextureMode, place.Z);
        return ribbon.Quads.IsEmpty ? new(place, place) : bounds;
    }

    protected internal override void Write(Batcher batcher, MaskInteraction mask) =>
        batcher.Add(ribbon.Quads, StateOf(Texture.White, mask, Material.Line));
}
