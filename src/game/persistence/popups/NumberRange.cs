/*
 * Keeps two unequal bounds and tells whether a number lies between them, with ComparisonMethod
 * deciding if a bound itself counts. The bounds are fixed once constructed; only the name can
 * change.
 */
namespace Wrenfold.Core;

/// <summary>A range of whole numbers with a name.</summary>
public sealed class NumberRange
{
    /// <summary>Which of the two bounds belong to the range.</summary>
    public enum ComparisonMethod { EQ_MIN_ONLY, EQ_MAX_ONLY, EQ_NONE, EQ }

    /// <summary>
    /// The constructor without parameters leaves the range at 0 to 1.
    /// </summary>
    readonly int nrMin, nrMax = 1;

    public NumberRange() { }

    public NumberRange(int min, int max, string name = "unnamed")
    {
        if (min == max) throw new ArgumentException("Minimum and maximum cannot be equal!");
        (nrMin, nrMax, this.name) = (min, max, name);
    }

    public int min => nrMin;
    public int max => nrMax;
    public string name { get; set; } = "unnamed";

    public bool verify(int nr) => verify(nr, ComparisonMethod.EQ);

    /// <summary>
    /// For 1 to 5, EQ_MIN_ONLY accepts 1 but not 5, and EQ_NONE accepts just 2, 3 and 4.
    /// </summary>
    public bool verify(int nr, ComparisonMethod method) => method switch
    {
        ComparisonMethod.EQ_MIN_ONLY => nrMin <= nr && nr < nrMax,
        ComparisonMethod.EQ_MAX_ONLY => nrMin < nr && nr <= nrMax,
        ComparisonMethod.EQ_NONE => nrMin < nr && nr < nrMax,
        ComparisonMethod.EQ => nrMin <= nr && nr <= nrMax,
        _ => throw new ArgumentException("Bad comparison method!"),
    };

    /// <summary>
    /// Both bounds are included and their order does not matter: 3 and 7, or 7 and 3, give the five
    /// numbers from 3 up to 7.
    /// </summary>
    public List<int> getArray() => [.. Enumerable.Range(Math.Min(nrMin, nrMax), Math.Abs(nrMax - nrMin) + 1)];

    public override string ToString() => $"[{nrMin}-{nrMax}]";
}
