namespace Wrenfold.Engine;

/// <summary>Any outline, with dents, several parts or holes.</summary>
public sealed class PolygonCollider : Collider
{
    readonly List<Vector2[]> paths = [[new(-0.5f, -0.5f), new(0.5f, -0.5f), new(0.5f, 0.5f), new(-0.5f, 0.5f)]];
    Vector2[][]? split;

    /// <summary>The first path, which is all there is for most.</summary>
    [Stored]
    public Vector2[] Points
    {
        get => paths.Count > 0 ? paths[0] : [];
        set => SetPaths(value);
    }

    [Stored] public bool UsedByComposite { get; set; }
    [Stored] public bool AutoTiling { get; set; }

    public IReadOnlyList<Vector2[]> Paths => paths;

    /// <summary>Takes a new outline. A path inside another one cuts a hole.</summary>
    public void SetPaths(params ReadOnlySpan<Vector2[]> outline)
    {
        paths.Clear();
        foreach (var path in outline)
            if (path.Length > 2) paths.Add(path);
        split = null;
        Changed();
    }

    private protected override void Shape(in Placement placement, PieceList pieces)
    {
        foreach (var corners in split ??= PolygonSplit.Split(paths))
        {
            var piece = pieces.Next();
            foreach (var corner in corners) piece.Add(placement.Point(corner));
            piece.End();
        }
    }
}
