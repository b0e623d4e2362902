namespace Wrenfold.Builder.Sounds;

/// <summary>A filter whose pitch may move: "low" keeps what lies below it, "high" what lies above, "band" what lies around; "peak" only lifts that, as a body, a pipe or a glass does.</summary>
static class Filter
{
    const int Hold = 16;
    const double Lift = 5;

    public static void Pass(float[] sound, string kind, float[] hz, double narrow = .7)
    {
        var split = new Split();
        for (var i = 0; i < sound.Length; i += Hold)
        {
            split.Tune(hz[i], narrow);
            Pass(sound.AsSpan(i, Math.Min(Hold, sound.Length - i)), kind, ref split);
        }
    }

    public static void Pass(float[] sound, string kind, double hz, double narrow = .7)
    {
        var split = new Split();
        split.Tune((float)hz, narrow);
        Pass(sound, kind, ref split);
    }

    static void Pass(Span<float> sound, string kind, ref Split split)
    {
        var (below, around, above) = kind switch { "low" => (1, 0, 0), "high" => (0, 0, 1), "peak" => (1, Lift, 1), _ => (0d, 1d, 0d) };
        foreach (ref var sample in sound)
        {
            var (low, band, high) = split.Pass(sample);
            sample = (float)(low * below + high * above + band * around);
        }
    }

    /// <summary>"low 900", "low 300 .2 2000" with a curve, "band:5 800" with a narrowness.</summary>
    /// <param name="ratio">How far the whole layer is shifted.</param>
    public static void Pass(float[] sound, string text, string place, double ratio, bool round)
    {
        var parts = text.Split(' ', 2);
        var kind = parts[0].Split(':');
        if (parts.Length < 2 || kind[0] is not ("low" or "high" or "band" or "peak"))
            throw new RecipeError($"{place}: \"{text}\" should be low, high, band or peak and a pitch");
        var narrow = kind.Length > 1 ? Words.Number(kind[1], place) : kind[0] switch { "band" => 1.5, "peak" => 4, _ => .7 };
        var hz = new Curve(parts[1], place, Pitch.Read).Over(sound.Length, Way.Ratio, round);
        Audio.Scale(hz, ratio);
        Pass(sound, kind[0], hz, narrow);
    }
}
