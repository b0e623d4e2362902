namespace Wrenfold.Builder.Sounds;

/// <summary>One time that a layer sounds: when, how many semitones shifted, how loud.</summary>
readonly record struct Hit(double At, double Step, double Db)
{
    /// <summary>"at" names the times, "step" and "fall" shift and weaken each of them; "scatter" strews them by chance, so many a second.</summary>
    public static List<Hit> Read(Fields layer, double loop, Random random)
    {
        if (layer.Text("scatter") is { } text) return Scatter(layer, new Curve(text, layer.Place), loop, random);
        double[] times = layer.Numbers("at"), steps = layer.Numbers("step"), falls = layer.Numbers("fall");
        if (times.Length == 0) times = [0];
        return [.. times.Select((at, i) => new Hit(at, Nth(steps, i), -Nth(falls, i)))];
    }

    static List<Hit> Scatter(Fields layer, Curve density, double loop, Random random)
    {
        double spread = layer.Number("spread", 4), uneven = layer.Number("uneven", 8);
        double length = loop > 0 ? loop : density.Seconds, start = layer.Number("at", 0);
        var often = density.Over(Audio.Samples(length), Way.Even);
        var hits = new List<Hit>();
        double due = 0;
        for (var i = 0; i < often.Length; i++)
        {
            due -= often[i] / Audio.Rate;
            if (due > 0) continue;
            hits.Add(new(start + (double)i / Audio.Rate, random.Around(spread), -uneven * random.NextDouble()));
            // As rain falls: often close together, now and then with a gap.
            due -= Math.Log(1 - random.NextDouble());
        }
        return hits;
    }

    static double Nth(double[] values, int i) => values.Length == 0 ? 0 : values[Math.Min(i, values.Length - 1)];
}
