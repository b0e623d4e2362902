namespace Wrenfold.Core;

/// <summary>
/// A hose, cord or drip that hangs in a bow between two ends. It is drawn anew only when one of them has moved. What is near its
/// beginning may lie behind what stands there, on a line of its own.
/// <code>hose = new(line, tank, mask);
/// protected override void LateFrame() => hose.Follow();</code>
/// </summary>
public sealed class SaggingLine(LineDisplay? front, Transform? from, Transform? to, LineDisplay? back = null)
{
    const float LeastSag = 2.1f, MostSag = 3.1f;
    const int Fineness = 24;

    readonly Vector2[] points = new Vector2[Fineness];
    Vector2 begin = new(float.NaN), end;

    /// <summary>How far the middle hangs through, as a share of the length, but never less or more than so far.</summary>
    public float Sag { get; set; } = 1;
    public float Least { get; set; } = LeastSag;
    public float Most { get; set; } = MostSag;

    /// <summary>It bends no lower, seen from its beginning.</summary>
    public float Lowest { get; set; } = float.NegativeInfinity;

    /// <summary>As far from its beginning it lies behind.</summary>
    public float Cut { get; set; }

    /// <summary>To be called once in each frame in which an end may have moved.</summary>
    public void Follow()
    {
        if (from.Live() is not { } one || to.Live() is not { } other) return;
        var (start, goal) = (one.Position.Flat(), other.Position.Flat());
        if (start == begin && goal == end) return;
        (begin, end) = (start, goal);
        Draw(start, goal - start);
    }

    /// <summary>The point to which the line is drawn on its way, seen from its beginning.</summary>
    public Vector2 Bend(Vector2 way) => new(way.X / 2, MathF.Max(Lowest, way.Y / 2 - Math.Clamp(way.Length() * Sag, Least, Most)));

    /// <summary>Draws it from a place of the world.</summary>
    public void Draw(Vector2 start, Vector2 way)
    {
        var bend = Bend(way);
        for (var i = 0; i < Fineness; i++)
        {
            var share = i / (Fineness - 1f);
            points[i] = Vector2.Lerp(Vector2.Lerp(default, bend, share), Vector2.Lerp(bend, way, share), share);
        }
        var cut = 0;
        if (back.Live() != null)
        {
            while (cut < Fineness && IsNear(points[cut])) cut++;
            // When its end hangs beside its beginning, all of it lies behind.
            if (IsNear(way)) cut = Fineness;
        }
        // Both share a piece, or a gap would open between them at a bend.
        Show(back, start, 0, Math.Min(cut + 1, Fineness));
        Show(front, start, Math.Max(0, cut - 1), Fineness);
    }

    bool IsNear(Vector2 point) => point.LengthSquared() <= Cut * Cut;

    void Show(LineDisplay? line, Vector2 start, int first, int last)
    {
        if (line.Live() is not { } stroke) return;
        stroke.Enabled = last - first > 1;
        if (!stroke.Enabled) return;
        (stroke.JoinsAtStart, stroke.JoinsAtEnd) = (first > 0, last < Fineness);
        stroke.PointCount = last - first;
        for (var i = first; i < last; i++)
        {
            var place = (start + points[i]).At(stroke.Transform.Position.Z);
            stroke.SetPoint(i - first, stroke.UsesWorldSpace ? place : stroke.Transform.ToLocal(place));
        }
    }
}
