namespace Wrenfold.Builder.Sounds;

/// <summary>A stretch of a piece: its chords, and a line for each player who does not keep to his pattern.</summary>
sealed class Section
{
    readonly List<Mark> chords;

    public Section(Fields lines, double bar)
    {
        Lines = lines;
        chords = Mark.Read(lines.Need("chords"), bar, lines.Place + ", chords", out var beats);
        Beats = beats;
        if (chords.Count == 0 || chords[0].Beat > 0) throw lines.Error("has to begin with a chord");
    }

    public Fields Lines { get; }
    public double Beats { get; }

    public Mark ChordAt(double beat) => chords.Last(chord => chord.Beat <= beat + .001);

    /// <summary>What is written as the chord's own notes moves on with the harmony, even while it is held.</summary>
    public IEnumerable<Mark> Follow(Mark mark)
    {
        var end = mark.Beat + mark.Beats;
        if (mark.What[0] == '*' || char.IsDigit(mark.What[0]))
            foreach (var chord in chords.Where(chord => chord.Beat > mark.Beat + .01 && chord.Beat < end - .01))
            {
                yield return mark with { Beats = chord.Beat - mark.Beat };
                mark = mark with { Beat = chord.Beat, Beats = end - chord.Beat };
            }
        yield return mark;
    }
}
