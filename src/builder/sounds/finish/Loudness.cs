namespace Wrenfold.Builder.Sounds;

/// <summary>Loudness as an ear has it (the weighting of ITU-R BS.1770), in dB below full scale.</summary>
static class Loudness
{
    const double Moment = .2, Step = .02;

    public static void Set(float[][] channels, double loud, bool steady)
    {
        var gain = Audio.Level(loud - Of(channels, steady));
        foreach (var channel in channels) Audio.Scale(channel, gain);
    }

    /// <param name="steady">The mean of a loop or a piece; otherwise the loudest fifth of a second, which is how long an ear gathers a short sound.</param>
    public static double Of(float[][] channels, bool steady)
    {
        var power = new double[channels[0].Length];
        foreach (var channel in channels)
        {
            Split head = new(), low = new();
            head.Tune(1682, .7072);
            low.Tune(38.1, .5003);
            for (var i = 0; i < power.Length; i++)
            {
                // The head itself lifts what lies above this pitch by 4 dB.
                var part = head.Pass(channel[i]);
                var heard = low.Pass(part.Low + 1.2587 * part.Band + 1.5849 * part.High).High;
                // One channel plays on both sides.
                power[i] += heard * heard * (channels.Length == 1 ? 2 : 1);
            }
        }
        return -.691 + 10 * Math.Log10(Math.Max(1e-12, steady ? power.Average() : Loudest(power)));
    }

    static double Loudest(double[] power)
    {
        int width = Audio.Samples(Moment), step = Audio.Samples(Step);
        double most = 0;
        for (var from = 0; from == 0 || from + width <= power.Length; from += step)
        {
            double sum = 0;
            for (var i = from; i < Math.Min(from + width, power.Length); i++) sum += power[i];
            most = Math.Max(most, sum / width);
        }
        return most;
    }
}
