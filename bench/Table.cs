using System.Globalization;

namespace Wrenfold.Bench;

/// <summary>All that is measured, a line each: name, value, unit, goal. What misses its goal says so.</summary>
static class Table
{
    internal static void Row(string name, double value, string unit, double? goal = null, string note = "")
    {
        var digits = value switch { < 1 => "0.000", < 100 => "0.0", _ => "0" };
        var shown = value.ToString(value == Math.Floor(value) ? "0" : digits, CultureInfo.InvariantCulture);
        var aim = goal is { } most ? FormattableString.Invariant($"{(value > most ? "MISSES" : "under")} {most}") : "";
        Console.WriteLine($"{name,-26}{shown,9} {unit,-12}{aim,-13}{note}".TrimEnd());
    }

    /// <summary>A steady frame takes little of the processor and leaves nothing to be cleared away.</summary>
    internal static void Frame(string name, Measure measure, string note = "", double goal = 2)
    {
        Row(name, measure.Milliseconds, "ms a frame", goal, note);
        Row(name + "-garbage", measure.Bytes, "bytes", 0, measure.AverageBytes > 0 ? $"{measure.AverageBytes} on the average" : "");
    }
}
