namespace Wrenfold.Custom.BeautyContest;

/// <summary>One pattern of a row of lamps; all times in seconds, and a negative one is no time at all.</summary>
[Record]
public sealed class SequenceValues
{
    /// <summary>Every other lamp, then the rest, instead of one after the other.</summary>
    public bool isAlternated;

    /// <summary>Before each lamp comes on, and before each goes out.</summary>
    public float frequency = -1, resetFrequency = -1;
    public float delayBeforeStart = 0.02f;

    /// <summary>How long all of them are lit, or each half; negative for good.</summary>
    public float delayBeforeReset = 0.02f;
}
