namespace Wrenfold.Engine;

/// <summary>The one source of random numbers. A test that gives it a seed sees the same play again.</summary>
public static class Chance
{
    const int Steps = 1 << 24;

    static Random source = new();

    /// <summary>Starts again from a number; the same one brings the same numbers.</summary>
    public static void Seed(int seed) => source = new(seed);

    /// <summary>From 0 to 1, both included.</summary>
    public static float Value => source.Share();

    /// <summary>Between two bounds in either order, both included.</summary>
    public static float Float(float a, float b) => a + (b - a) * Value;

    /// <summary>From a up to, but without, b; equal bounds give that bound.</summary>
    public static int Int(int a, int b) => source.Int(a, b);

    public static T Pick<T>(IReadOnlyList<T> list) => list[Int(0, list.Count)];

    public static void Shuffle<T>(IList<T> list) => source.Mix(list);

    /// <summary>The same seed and length give the same order, whatever else is random.</summary>
    public static void Shuffle<T>(IList<T> list, int seed) => new Random(seed).Mix(list);

    /// <summary>A direction of length 1.</summary>
    public static Vector2 Direction() => Maths.DirectionOf(source.NextSingle() * 360);

    /// <summary>A point in the circle of radius 1, spread evenly.</summary>
    public static Vector2 InCircle() => Direction() * MathF.Sqrt(Value);

    /// <summary>The rules of whole numbers for a generator of one's own.</summary>
    public static int Int(this Random random, int a, int b) => a <= b ? random.Next(a, b) : a - random.Next(a - b);

    /// <summary>From 0 to 1, both included, for a generator of one's own.</summary>
    public static float Share(this Random random) => random.Next(Steps + 1) / (float)Steps;

    static void Mix<T>(this Random random, IList<T> list)
    {
        for (var n = list.Count; n > 1;)
        {
            var k = random.Next(n--);
            (list[k], list[n]) = (list[n], list[k]);
        }
    }
}
