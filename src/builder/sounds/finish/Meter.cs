namespace Wrenfold.Builder.Sounds;

/// <summary>Finds what is wrong with a sound without hearing it.</summary>
sealed class Meter
{
    const double Silence = -60, Sharpest = 3, Jump = -60;

    public Meter(Sound sound)
    {
        double peak = Audio.Db(sound.Channels.Max(Audio.Peak));
        double edge = Audio.Db(sound.Channels.Max(sound.Round ? SeamStep : EndStep));
        if (peak < Silence) Faults.Add("is silent");
        if (peak > Sound.Ceiling + .1) Faults.Add($"has a peak of {peak:0.0} dB");
        if (sound.Channels.Average(Sharp) is > Sharpest and var sharp) Faults.Add($"hisses: {sharp:0.0} % of it lie above 6 kHz");
        if (edge > (sound.Round ? 0 : Jump)) Faults.Add(sound.Round ? "clicks where it runs round" : "clicks where it begins or ends");
    }

    public List<string> Faults { get; } = [];

    /// <summary>The share of the power above 6 kHz, in percent.</summary>
    static double Sharp(float[] channel)
    {
        double all = 1e-12, high = 0;
        Split first = new(), second = new();
        first.Tune(6000, .54);
        second.Tune(6000, 1.31);
        foreach (float x in channel)
        {
            double part = second.Pass(first.Pass(x).High).High;
            all += x * x;
            high += part * part;
        }
        return 100 * high / all;
    }

    /// <summary>How far a sound jumps where it begins or ends, beside its loudest sample.</summary>
    static double EndStep(float[] channel) => Math.Max(Math.Abs(channel[0]), Math.Abs(channel[^1])) / Math.Max(1e-9, Audio.Peak(channel));

    /// <summary>How far a loop jumps over its seam, beside the largest step that it makes elsewhere.</summary>
    static double SeamStep(float[] channel)
    {
        double most = 1e-9;
        for (int i = 1; i < channel.Length; i++) most = Math.Max(most, Math.Abs(channel[i] - channel[i - 1]));
        return Math.Abs(channel[0] - channel[^1]) / most;
    }
}
