namespace Wrenfold.Engine;

/// <summary>Any outline, with dents, several parts or holes.</summary>
public sealed class PolygonCollider : Collider
{
    Vector2[][] paths = [[new(-0.5f, -0.5f), new(0.5f, -0.5f), new(0.5f, 0.5f), new(-0.5f, 0.5f)]];
    Vector2[][]? split;

    /// <summary>The first path, which is all there is for most.</summary>
    [Stored]
    public Vector2[] Points
    {
        get => paths.Length > 0 ? paths[0] : [];
        set => Paths = [value];
    }

    /// <summary>A path inside another one cuts a hole.</summary>
    [Stored]
    public Vector2[][] Paths
    {
        get => paths;
        set
        {
            paths = value;
            split = null;
            Changed();
        }
    }

    [Stored] public bool UsedByComposite { get; set; }
    [Stored] public bool AutoTiling { get; set; }

    private protected override void Shape(in Placement placement, ConvexShapeList pieces)
    {
        foreach (var corners in split ??= PolygonSplit.Split(paths))
        {
            var piece = pieces.Next();
            foreach (var corner in corners) piece.Add(placement.Point(corner));
            piece.End();
        }
    }
}
