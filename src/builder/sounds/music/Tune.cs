/*
 * Turns a piece's recipe into two channels of sound. The constructor reads tempo, sections and
 * form, and makes buffers as long as the form; Render then lets the band's players add their notes
 * to them one after another, and puts room and finish on the sum. Places are counted in beats
 * until Play turns them into seconds and samples. Since notes are added to what is there, a Tune
 * is good for one Render.
 */
namespace Wrenfold.Builder.Sounds;

/// <summary>A piece for a small band: sections in the order of its "form". It runs round, unless a "tail" lets it end.</summary>
sealed class Tune
{
    public const int Channels = 2;

    const double Echo = 1.1, Late = .008, Spread = .009;

    readonly Recipe recipe;
    readonly double bar, beat, swing, tail;
    readonly Dictionary<string, Section> sections;
    readonly string[] form;
    readonly float[][] sound;

    public Tune(Recipe recipe)
    {
        this.recipe = recipe;
        var fields = recipe.Fields;
        (bar, beat) = (fields.Number("bar", 4), 60 / fields.Number("tempo", 90));
        // A tempo of 0 makes the beat infinite and a negative one makes it negative; written with
        // "!", the test catches NaN too.
        if (!(beat > 0 && double.IsFinite(beat))) throw fields.Error("has a \"tempo\" at which nothing is played");
        (swing, tail) = (fields.Number("swing", 0), fields.Number("tail", 0));
        sections = fields.Each("sections").ToDictionary(section => section.Name, section => new Section(section.Fields, bar));
        form = Words.Split(fields.Need("form"));
        if (form.FirstOrDefault(name => !sections.ContainsKey(name)) is { } missing) throw fields.Error($"has no section \"{missing}\"");
        var length = Audio.Samples(form.Sum(name => sections[name].Beats) * beat + tail);
        sound = [new float[length], new float[length]];
    }

    bool Round => tail == 0;

    public Sound Render()
    {
        var fields = recipe.Fields;
        foreach (var (name, player) in fields.Each("band")) Play(new Player(name, player));
        // Players ask for their lines by name while they play, so only now is an entry that nobody
        // asked for known to be a mistake.
        foreach (var section in sections.Values) section.Lines.End();
        new Room(Echo).Fill(sound, fields.Number("room", .12), Round ? Audio.Samples(Echo) : 0);
        if (!Round) foreach (var channel in sound) Fade.Out(channel, tail);
        var finished = Sound.Finish(sound, fields, Round);
        fields.End();
        return finished;
    }

    void Play(Player player)
    {
        var random = Chance.For(recipe.Name + player.Name);
        double start = 0;
        foreach (var section in form.Select(name => sections[name]))
        {
            // Keys carries the octave on from mark to mark; each section starts afresh, so it does
            // not depend on the one before.
            var octave = 4;
            foreach (var mark in player.Marks(section, bar).SelectMany(section.Follow))
            {
                var chord = section.ChordAt(mark.Beat);
                var keys = player.Keys(mark.What, Chord.Read(chord.What, section.Lines.Place), ref octave);
                double seconds = player.Held(mark, chord) * beat, strength = Accent(mark) * (1 + random.Around(.06));
                var at = Swing(start + mark.Beat) * beat + random.NextDouble() * Late;
                // A hand spreads a chord a little.
                for (var i = 0; i < keys.Length; i++)
                    Mix(player, player.Note(keys[i], seconds, strength, random), 1 / Math.Sqrt(keys.Length), Audio.Samples(at + i * Spread));
            }
            start += section.Beats;
        }
        player.End();
    }

    /// <summary>In a loop, the end of a note that rings past the last bar is heard in the first.</summary>
    void Mix(Player player, float[] note, double level, int at)
    {
        // In a loop of 1000 samples, a note of 1500 at 800 is added at 800, -200 and -1200.
        for (var from = at; from == at || Round && from + note.Length > 0; from -= sound[0].Length)
        {
            Audio.Add(sound[0], note, from, player.Left * level);
            Audio.Add(sound[1], note, from, player.Right * level);
        }
    }

    /// <summary>The second half of each beat comes a little late.</summary>
    double Swing(double at)
    {
        // The small addition keeps a beat summed up to 2.99999 from counting as the end of beat 2.
        double whole = Math.Floor(at + .0001), part = at - whole;
        // With a swing of .1, .25 moves to .3, .5 to .6 and .75 to .8, while whole beats stay.
        return whole + (part < .5 ? part * (1 + 2 * swing) : .5 + swing + (part - .5) * (1 - 2 * swing));
    }

    double Accent(Mark mark)
    {
        var loud = mark.What == "X" ? 1.2 : 1;
        if (mark.Beat % bar < .01) return loud;
        return loud * (mark.Beat % 1 < .01 ? .9 : .8);
    }
}
