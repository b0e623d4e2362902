namespace Wrenfold.Builder.Sounds;

/// <summary>How a curve gets from one value to the next: evenly, in equal ratios (for pitch), or fast at first and then softly (for levels).</summary>
enum Way { Even, Ratio, Soft }

/// <summary>A value that changes with time, written as value, seconds, value, seconds, value: "200 .1 900 .3 400".</summary>
sealed class Curve
{
    readonly double[] values, times;

    public Curve(string text, string place, Func<string, string, double>? read = null)
    {
        var words = Words.Split(text);
        if (words.Length % 2 == 0) throw new RecipeError($"{place}: \"{text}\" should begin and end with a value");
        values = new double[words.Length / 2 + 1];
        times = new double[values.Length];
        for (var i = 0; i < values.Length; i++)
        {
            values[i] = (read ?? Words.Number)(words[2 * i], place);
            if (i > 0) times[i] = times[i - 1] + Words.Number(words[2 * i - 1], place);
        }
    }

    public double Seconds => times[^1];

    /// <summary>The curve sample by sample. It holds its last value, or begins again when it runs round.</summary>
    public float[] Over(int samples, Way way, bool round = false)
    {
        var line = new float[samples];
        int length = Audio.Samples(Seconds), point = 0;
        if (length == 0)
        {
            Array.Fill(line, (float)values[0]);
            return line;
        }
        for (var i = 0; i < samples; i++)
        {
            var now = round ? i % length : i;
            if (now == 0) point = 0;
            var time = (double)now / Audio.Rate;
            while (point + 2 < values.Length && time >= times[point + 1]) point++;
            var part = Math.Min(1, (time - times[point]) / (times[point + 1] - times[point]));
            line[i] = (float)Between(values[point], values[point + 1], part, way);
        }
        return line;
    }

    static double Between(double a, double b, double part, Way way) => way switch
    {
        _ when a == b => a,
        Way.Ratio => a * Math.Pow(b / a, part),
        Way.Soft => b + (a - b) * (1 - part) * (1 - part),
        _ => a + (b - a) * part,
    };
}
