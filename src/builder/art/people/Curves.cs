namespace Wrenfold.Builder.Art;

/// <summary>A point that an outline runs through, softly or with a corner.</summary>
public readonly record struct Knot(Vector2 Place, bool Corner = false)
{
    public static implicit operator Knot(Vector2 place) => new(place);
    public static implicit operator Knot((float X, float Y) place) => new(new(place.X, place.Y));
}

/// <summary>Soft outlines through a few points.</summary>
public static class Curves
{
    /// <summary>A closed outline through all knots.</summary>
    public static string Soft(params IReadOnlyList<Knot> knots)
    {
        var path = Svg.Text($"M{knots[0].Place.X},{knots[0].Place.Y}");
        for (var i = 0; i < knots.Count; i++)
        {
            var next = (i + 1) % knots.Count;
            var (from, to) = (knots[i].Place + Pull(i), knots[next].Place - Pull(next));
            path += Svg.Text($"C{from.X},{from.Y} {to.X},{to.Y} {knots[next].Place.X},{knots[next].Place.Y}");
        }

        return path + "Z";

        Vector2 Pull(int i) => knots[i].Corner ? default : (knots[(i + 1) % knots.Count].Place - knots[(i + knots.Count - 1) % knots.Count].Place) / 6;
    }

    /// <summary>A tapered strip along a limb from start to end (0 to 1), wider by ease on each side. A whole end is round, a cut one straight.</summary>
    public static string Strip(Joints joints, Widths widths, float start = 0, float end = 1, float ease = 0)
    {
        const int Steps = 6;
        List<Knot> left = [], right = [];
        for (var i = 0; i <= Steps; i++)
        {
            var t = start + (end - start) * i / Steps;

            // The mean of three points rounds the joint.
            var reach = Math.Min(.16f, Math.Min(t, 1 - t));
            var middle = (joints.At(t - reach) + joints.At(t) + joints.At(t + reach)) / 3;
            var along = Vector2.Normalize(joints.At(Math.Min(1, t + .08f)) - joints.At(Math.Max(0, t - .08f))) * (widths.At(t) / 2 + ease);
            var across = new Vector2(along.Y, -along.X);

            var cut = (i == 0 && start > 0) || (i == Steps && end < 1);
            if (t == 0) left.AddRange([middle - along * .7f - across * .7f, middle - along, middle - along * .7f + across * .7f]);
            left.Add(new(middle + across, cut));
            right.Add(new(middle - across, cut));
            if (t == 1) left.AddRange([middle + along * .7f + across * .7f, middle + along, middle + along * .7f - across * .7f]);
        }

        right.Reverse();
        return Soft([.. left, .. right]);
    }
}
