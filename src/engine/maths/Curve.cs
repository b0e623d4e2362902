namespace Wrenfold.Engine;

/// <summary>Which tangents of a key use their weights.</summary>
public enum KeyWeights { None = 0, In = 1, Out = 2, Both = 3 }

/// <summary>One point of a <see cref="Curve"/>. A tangent is a slope; an endless one keeps the value until the next key.</summary>
public record struct CurveKey(float Time, float Value, float InTangent = 0, float OutTangent = 0)
{
    public const float UsualWeight = 1 / 3f;

    public float Time = Time, Value = Value, InTangent = InTangent, OutTangent = OutTangent;

    /// <summary>How far the tangent reaches towards the neighbour, as a share of the time between them.</summary>
    public float InWeight = UsualWeight, OutWeight = UsualWeight;

    public KeyWeights Weights = KeyWeights.None;
}

/// <summary>What a curve gives before its first key and after its last one.</summary>
public enum CurveEnd { Default = 0, Once = 1, Loop = 2, BackAndForth = 4, Hold = 8 }

/// <summary>A value that changes over time, drawn through keys.</summary>
[Record]
public sealed class Curve
{
    [Stored] List<CurveKey> keys = [];

    public CurveEnd Before, After;

    public Curve() { }

    public Curve(params ReadOnlySpan<CurveKey> keys)
    {
        foreach (var key in keys) Add(key);
    }

    public int Count => keys.Count;

    public CurveKey this[int index] => keys[index];

    /// <summary>The time of the last key.</summary>
    public float Length => keys.Count == 0 ? 0 : keys[^1].Time;

    /// <summary>Adds a key at its place in time, behind others of the same time.</summary>
    public void Add(CurveKey key)
    {
        var at = keys.Count;
        while (at > 0 && keys[at - 1].Time > key.Time) at--;
        keys.Insert(at, key);
    }

    public void Clear() => keys.Clear();

    /// <summary>A straight line through all points.</summary>
    public static Curve Line(params ReadOnlySpan<Vector2> points)
    {
        var curve = new Curve();
        for (var i = 0; i < points.Length; i++)
            curve.Add(new(points[i].X, points[i].Y, i > 0 ? Slope(points[i - 1], points[i]) : 0, i + 1 < points.Length ? Slope(points[i], points[i + 1]) : 0));
        return curve;
    }

    /// <summary>A curve without corners through all points, level at both ends.</summary>
    public static Curve Smooth(params ReadOnlySpan<Vector2> points)
    {
        var curve = new Curve();
        for (var i = 0; i < points.Length; i++)
        {
            var slope = i > 0 && i + 1 < points.Length ? Slope(points[i - 1], points[i + 1]) : 0;
            curve.Add(new(points[i].X, points[i].Y, slope, slope));
        }
        return curve;
    }

    public float At(float time)
    {
        if (keys.Count == 0) return 0;
        time = Bring(time);
        int low = 0, high = keys.Count;
        while (low < high)
        {
            var middle = (low + high) / 2;
            if (keys[middle].Time <= time) low = middle + 1;
            else high = middle;
        }
        if (low == 0) return keys[0].Value;
        return low == keys.Count ? keys[^1].Value : Between(keys[low - 1], keys[low], time);
    }

    /// <summary>Carries a time outside of the keys to the one inside that stands for it.</summary>
    float Bring(float time)
    {
        float first = keys[0].Time, length = keys[^1].Time - first;
        if (length <= 0 || time >= first && time <= first + length) return time;
        return (time < first ? Before : After) switch
        {
            CurveEnd.Loop => first + Maths.Wrap(time - first, length),
            CurveEnd.BackAndForth => first + Maths.BackAndForth(time - first, length),
            _ => time,
        };
    }

    static float Between(in CurveKey a, in CurveKey b, float time)
    {
        if (!float.IsFinite(a.OutTangent) || !float.IsFinite(b.InTangent)) return a.Value;
        var width = b.Time - a.Time;
        var outWeight = (a.Weights & KeyWeights.Out) != 0 ? a.OutWeight : CurveKey.UsualWeight;
        var inWeight = (b.Weights & KeyWeights.In) != 0 ? b.InWeight : CurveKey.UsualWeight;
        var t = (time - a.Time) / width;
        if (outWeight != CurveKey.UsualWeight || inWeight != CurveKey.UsualWeight) t = ShareAt(t, outWeight, 1 - inWeight);
        return Maths.Bezier(a.Value, a.Value + a.OutTangent * outWeight * width, b.Value - b.InTangent * inWeight * width, b.Value, t);
    }

    /// <summary>With weights the time itself runs along a curve, which never goes back: halving finds the place.</summary>
    static float ShareAt(float time, float second, float third)
    {
        float low = 0, high = 1;
        for (var i = 0; i < 22; i++)
        {
            var middle = (low + high) / 2;
            if (Maths.Bezier(0, second, third, 1, middle) < time) low = middle;
            else high = middle;
        }
        return (low + high) / 2;
    }

    static float Slope(Vector2 a, Vector2 b) => (b.Y - a.Y) / (b.X - a.X);
}
