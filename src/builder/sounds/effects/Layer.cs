/*
 * Builds one layer of an effect by playing it once for each Hit and adding the results up. Render
 * places and weighs the hits, and repeats them through a loop. Play makes a single hit: a bubble,
 * a note of an instrument or an endless source from GoOn, which then passes through filters,
 * tremolo and gain in that order. Each hit asks for chance under its own number, so the draws of
 * one do not shift those of the next.
 */
namespace Wrenfold.Builder.Sounds;

/// <summary>One of the sounds that an effect is made of.</summary>
sealed class Layer(Fields fields, string seed, double loop)
{
    /// <summary>What would go on for ever, unless a "gain" ends it.</summary>
    static readonly string[] Endless = ["sine", "saw", "square", "white", "pink", "brown", "voice", "engine"];

    /// <summary>The layer from the effect's start on; its loudest sample is 1 before "db" weighs it.</summary>
    /// <param name="samples">How long it goes on in a loop; 0 where it ends by itself.</param>
    public float[] Render(int samples)
    {
        var hits = Hit.Read(fields, loop, Chance.For(seed));
        // A loop without times of its own has a single hit at 0, which must fill the whole
        // stretch.
        var steady = loop > 0 && !fields.Has("at") && !fields.Has("scatter");
        var sum = new float[samples];
        for (var i = 0; i < hits.Count; i++)
        {
            var sound = Play(hits[i].Step, steady ? samples : 0, Chance.For($"{seed} {i}"));
            var from = Audio.Samples(hits[i].At);
            if (loop == 0 && from + sound.Length > sum.Length) Array.Resize(ref sum, from + sound.Length);
            Audio.Add(sum, sound, from, Audio.Level(hits[i].Db));
            // A steady sound already fills the stretch, and without a loop there is no next round.
            // In a loop of 2 s Effect asks for about 4.11 s, so a hit at .5 comes again at 2.5,
            // but not at 4.5.
            if (loop == 0 || steady) continue;
            // What sounds once in a loop sounds again in each round.
            while ((from += Audio.Samples(loop)) < samples) Audio.Add(sum, sound, from, Audio.Level(hits[i].Db));
        }
        // Filled only after all hits are summed, so their own dB weigh them against each other and
        // not the layer as a whole.
        Audio.Fill(sum);
        Audio.Scale(sum, Audio.Level(fields.Number("db", 0)));
        fields.End();
        return sum;
    }

    /// <param name="steady">How many samples it goes on without end; 0 where "gain" or the instrument ends it.</param>
    float[] Play(double step, int steady, Random random)
    {
        var play = fields.Need("play");
        var ratio = Audio.Ratio(step);
        var round = steady > 0;
        var gain = fields.Text("gain") is { } text ? new Curve(text, fields.Place) : null;
        float[] sound;
        if (play == "bubble")
            sound = Water.Bubble(Pitch.Read(fields.Text("pitch", "600"), fields.Place) * ratio, fields.Number("rise", 5));
        else if (Instruments.All.TryGetValue(play, out var player))
        {
            var hz = fields.Text("pitch") is { } note ? Pitch.Read(note, fields.Place) : player.Own;
            // Blown notes last as long as they are held, so they get a short default; 9 seconds
            // leave the others time to ring out.
            sound = player.Play(hz * ratio, fields.Number("hold", player is Blown ? .4 : 9), fields.Number("touch", 1), random);
        }
        else if (!Endless.Contains(play)) throw fields.Error($"plays \"{play}\", which nobody can{(Nearest.To(play, Instruments.All.Keys.Concat(Endless)) is { } nearest ? $"; did you mean \"{nearest}\"?" : "")}");
        else if (gain == null && !round) throw fields.Error($"plays {play} and needs a \"gain\" to end it");
        else sound = GoOn(play, round ? steady : Audio.Samples(gain!.Seconds), ratio, round, random);

        foreach (var filter in fields.Text("filter", "").Split(',', StringSplitOptions.RemoveEmptyEntries))
            Filter.Pass(sound, filter.Trim(), fields.Place, ratio, round);
        // Runs only with exactly two numbers. The level starts at its lowest: with a depth of .4
        // it swings between .6 and 1.
        if (fields.Numbers("tremolo") is [var rate, var deep])
            for (var i = 0; i < sound.Length; i++) sound[i] *= (float)(1 - deep * (.5 + .5 * Math.Cos(2 * Math.PI * rate * i / Audio.Rate)));
        if (gain != null)
        {
            var line = gain.Over(sound.Length, Way.Soft, round);
            for (var i = 0; i < sound.Length; i++) sound[i] *= line[i];
        }
        return sound;
    }

    /// <summary>
    /// Noise returns before any pitch is read, so a hit's step reaches it only through the filters
    /// in Play.
    /// </summary>
    float[] GoOn(string play, int samples, double ratio, bool round, Random random)
    {
        if (play is "white" or "pink" or "brown") return Noise.Play(play, samples, random);
        var hz = new Curve(fields.Text("pitch", "440"), fields.Place, Pitch.Read).Over(samples, Way.Ratio, round);
        Audio.Scale(hz, ratio);
        if (fields.Numbers("vibrato") is [var rate, var deep])
            for (var i = 0; i < samples; i++) hz[i] *= (float)Audio.Ratio(deep * Math.Sin(2 * Math.PI * rate * i / Audio.Rate));
        if (play is "sine" or "saw" or "square") return Wave.Play(play, hz, fields.Number("bright", 1500));
        var rough = fields.Number("rough", 0);
        // Play has let only names from Endless through, so what is left after this line is
        // "voice". A name added there without a branch here would speak as one.
        if (play == "engine") return new Motor((int)fields.Number("cylinders", 1), fields.Number("bang", .03), rough).Run(hz, random);
        var breath = new Curve(fields.Text("breath", ".04"), fields.Place).Over(samples, Way.Even, round);
        return new Throat(fields.Number("size", 1), rough).Speak(hz, Throat.Shape(fields.Text("mouth", "a"), fields.Place, samples, round), breath, random);
    }
}
