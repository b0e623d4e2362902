namespace Wrenfold.Engine;

/// <summary>A value that changes over a film: from point to point, softly or at an even speed, once or again and again.</summary>
/// <param name="points">Seconds and values.</param>
public sealed class FilmCurve(Vector2[] points, bool isEven = false, bool repeats = false)
{
    readonly Curve curve = Draw(points, isEven, repeats);

    public float At(float seconds) => curve.At(seconds);

    static Curve Draw(Vector2[] points, bool isEven, bool repeats)
    {
        var curve = isEven ? Curve.Line(points) : new();
        if (!isEven)
            foreach (var point in points) curve.Add(new(point.X, point.Y));
        curve.After = repeats ? CurveEnd.Loop : CurveEnd.Hold;
        return curve;
    }

    internal static FilmCurve Read(BinaryReader file)
    {
        var (isEven, repeats) = (file.ReadBoolean(), file.ReadBoolean());
        var points = new Vector2[file.ReadInt32()];
        for (var i = 0; i < points.Length; i++) points[i] = new(file.ReadSingle(), file.ReadSingle());
        return new(points, isEven, repeats);
    }

    internal void Write(BinaryWriter file)
    {
        file.Write(isEven);
        file.Write(repeats);
        file.Write(points.Length);
        foreach (var point in points)
        {
            file.Write(point.X);
            file.Write(point.Y);
        }
    }
}
