namespace Wrenfold.Builder.Sounds;

/// <summary>Something written in a line of music: what, from which beat on, for how many beats.</summary>
readonly record struct Mark(string What, double Beat, double Beats)
{
    /// <summary>
    /// "C5:2 D E:.5 - | F:4": a length holds until another one is written, "-" is a rest, "~" holds the last note on.
    /// Each "|" must stand at the end of a bar.
    /// </summary>
    public static List<Mark> Read(string line, double bar, string place, out double end)
    {
        var marks = new List<Mark>();
        double beat = 0, length = 1;
        foreach (var word in Words.Split(line))
        {
            if (word == "|")
            {
                var over = beat % bar;
                if (Math.Min(over, bar - over) > .01) throw new RecipeError($"{place}: bar {(int)(beat / bar) + 1} ends after {over:0.##} beats");
                continue;
            }
            var parts = word.Split(':');
            if (parts.Length > 1)
                length = parts[1].Split('/') is [var whole, var share] ? Words.Number(whole, place) / Words.Number(share, place) : Words.Number(parts[1], place);
            if (parts[0] == "~" && marks.Count > 0) marks[^1] = marks[^1] with { Beats = marks[^1].Beats + length };
            else if (parts[0] != "-") marks.Add(new(parts[0], beat, length));
            beat += length;
        }
        end = beat;
        return marks;
    }
}
