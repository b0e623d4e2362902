namespace Wrenfold.Builder.Sounds;

/// <summary>One member of the band. At the same "db" a note of any of them is equally loud.</summary>
sealed class Player
{
    const double Usual = -20;

    readonly Fields fields;
    readonly Instrument instrument;
    readonly string? pattern, root, close;
    readonly double level, pan;
    readonly double? held;

    public Player(string name, Fields fields)
    {
        Name = name;
        this.fields = fields;
        var play = fields.Need("play");
        instrument = Instruments.All.GetValueOrDefault(play) ?? throw fields.Error($"plays \"{play}\", which nobody can");
        (pattern, root, close) = (fields.Text("pattern"), fields.Text("root"), fields.Text("close"));
        (held, pan) = (fields.Has("held") ? fields.Number("held", 1) : null, fields.Number("pan", 0));
        var note = instrument.Play(root != null ? Pitch.Hz(Key(root)) : instrument.Own, .5, 1, Chance.For(play));
        level = Audio.Level(Usual - Loudness.Of([note], false) + fields.Number("db", 0));
    }

    public string Name { get; }
    public double Left => level * Math.Cos((pan + 1) * Math.PI / 4);
    public double Right => level * Math.Sin((pan + 1) * Math.PI / 4);

    /// <summary>The marks of one section: the player's own line there, or its pattern, again and again until the section ends.</summary>
    public IEnumerable<Mark> Marks(Section section, double bar)
    {
        var place = $"{section.Lines.Place}, {Name}";
        if ((section.Lines.Text(Name) ?? pattern) is not { Length: > 0 } line) return [];
        var marks = Mark.Read(line, bar, place, out var length);
        var times = section.Beats / length;
        if (Math.Abs(times - Math.Round(times)) > .001) throw new RecipeError($"{place}: {length} beats do not fill the section's {section.Beats}");
        return Enumerable.Range(0, (int)Math.Round(times)).SelectMany(time => marks.Select(mark => mark with { Beat = mark.Beat + time * length }));
    }

    /// <summary>The keys that a mark stands for: notes ("C5+E"), the chord's notes counted from below ("1+3"), or all of them ("*"). "x" is the instrument's own pitch.</summary>
    public int[] Keys(string what, Chord chord, ref int octave)
    {
        if (what is "x" or "X") return [0];
        var chords = root != null ? chord.Stacked(Key(root)) : chord.Close(Key(close ?? "G3"));
        if (what == "*") return chords;
        var keys = new List<int>();
        foreach (var word in what.Split('+'))
        {
            if (Pitch.Key(word, ref octave, out var key)) keys.Add(key);
            else if (int.TryParse(word, out var number) && number > 0) keys.Add(chords[(number - 1) % chords.Length] + 12 * ((number - 1) / chords.Length));
            else throw fields.Error($"cannot play \"{word}\"");
        }
        return [.. keys];
    }

    public float[] Note(int key, double seconds, double strength, Random random) =>
        instrument.Play(key == 0 ? instrument.Own : Pitch.Hz(key), seconds, strength, random);

    /// <summary>For how many beats a note is held. The strings of a chord ring on until the harmony moves.</summary>
    public double Held(Mark mark, Mark chord) =>
        close != null && held == null && instrument is Plucked ? chord.Beat + chord.Beats - mark.Beat : mark.Beats * (held ?? .95);

    public void End() => fields.End();

    int Key(string note)
    {
        var octave = 4;
        return Pitch.Key(note, ref octave, out var key) ? key : throw fields.Error($"cannot begin at \"{note}\"");
    }
}
