namespace Wrenfold.Engine;

/// <summary>A line through points: ropes, rods, wires. Fewer than two points show nothing.</summary>
public sealed class LineDisplay : SolidDisplay
{
    readonly Ribbon ribbon = new();
    Vector3[] points = [];
    bool usesWorld = true, isClosed;
    float width = 1;
    Curve? widths;
    Color startColor = Color.White, endColor = Color.White;
    int cornerSteps, capSteps;
    LinePicture picture;

    /// <summary>Kept for saves: everything here faces the view.</summary>
    public int Alignment;

    /// <summary>Kept for saves.</summary>
    public bool OcclusionAllowed = true, GeneratesLighting;

    [Stored]
    public Vector3[] Points
    {
        get => points;
        set
        {
            points = value;
            Changed();
        }
    }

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
    [Stored]
    public bool UsesWorldSpace
    {
        get => usesWorld;
        set
        {
            usesWorld = value;
            Changed();
        }
    }

    [Stored]
    public bool IsClosed
    {
        get => isClosed;
        set
        {
            isClosed = value;
            Changed();
        }
    }

    /// <summary>In the world; the curve, where there is one, multiplies it along the line.</summary>
    [Stored]
    public float Width
    {
        get => width;
        set
        {
            if (width == value) return;
            width = value;
            Changed();
        }
    }

    [Stored]
    public Curve? WidthCurve
    {
        get => widths;
        set
        {
            widths = value;
            Changed();
        }
    }

    [Stored]
    public Color StartColor
    {
        get => startColor;
        set
        {
            if (startColor == value) return;
            startColor = value;
            Changed();
        }
    }

    [Stored]
    public Color EndColor
    {
        get => endColor;
        set
        {
            if (endColor == value) return;
            endColor = value;
            Changed();
        }
    }

    /// <summary>In how many steps a corner turns; 0 leaves it sharp.</summary>
    [Stored]
    public int CornerVertices
    {
        get => cornerSteps;
        set
        {
            cornerSteps = value;
            Changed();
        }
    }

    /// <summary>More than 0 makes the ends round.</summary>
    [Stored]
    public int CapVertices
    {
        get => capSteps;
        set
        {
            capSteps = value;
            Changed();
        }
    }

    [Stored]
    public LinePicture TextureMode
    {
        get => picture;
        set
        {
            picture = value;
            Changed();
        }
    }

    protected override Box Build()
    {
        ribbon.Clear();
        foreach (var point in points) ribbon.Add((usesWorld ? point : Transform.ToWorld(point)).Flat());
        ribbon.RoundCorners(cornerSteps, width, isClosed);
        var place = Transform.Position;
        var bounds = ribbon.Build(widths, width, startColor, endColor, isClosed, capSteps > 0, picture, place.Z);
        return ribbon.Quads.IsEmpty ? new(place, place) : bounds;
    }

    protected internal override void Write(Batcher batcher, MaskInteraction mask) =>
        batcher.Add(ribbon.Quads, StateOf(Texture.White, mask, Material.Line));
}
