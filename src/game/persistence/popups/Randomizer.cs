/*
 * Remembers the drawn numbers in asked and draws again on a repeat, until reset clears them.
 */
namespace Wrenfold.Core;

/// <summary>Draws each whole number between two bounds once.</summary>
public sealed class Randomizer(int min, int max)
{
    readonly List<int> asked = [];
    /// <summary>
    /// Bounds of 3 and 7 leave 5 numbers, whichever comes first.
    /// </summary>
    int _nrLeft = Math.Abs(max - min) + 1;

    public int getRandom()
    {
        // Without this check the loop below would never end once the numbers are used up.
        if (_nrLeft < 1) throw new InvalidOperationException($"You have generated all numbers between min and max, call reset if you want to begin again.({min},{max})");
        var drawn = randomNr(min, max);
        while (asked.Contains(drawn)) drawn = randomNr(min, max);
        asked.Add(drawn);
        _nrLeft--;
        return drawn;
    }

    /// <summary>
    /// For 1 and 3, a Chance.Value of 0.6 gives 2.2, which rounds to 2.
    /// </summary>
    public int randomNr(int lower, int upper) => (int)MathF.Round(lower + Chance.Value * (upper - lower));

    public void reset()
    {
        asked.Clear();
        _nrLeft = Math.Abs(max - min) + 1;
    }
}
