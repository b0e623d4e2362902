/*
 * Measures a finished sound against the limits of its Kind and yields one text for each limit it
 * breaks. SoundBuilder reports these as mistakes at the recipe. Loudness comes from the same
 * measure that Sound.Finish sets it by, while the shares of high pitches and the loss on a tablet
 * rest on Above, which filters a copy. Being an iterator, FaultsOf measures nothing until its
 * result is walked through.
 */
namespace Wrenfold.Builder.Sounds;

/// <summary>Finds what is wrong with a sound without hearing it.</summary>
static class Meter
{
    /// <summary>
    /// Silence, Jump and Thinnest are in dB, Sharpest and Shrillest in percent of the power, Tablet
    /// in Hz and Moment in seconds.
    /// </summary>
    const double Silence = -60, Sharpest = 3, Shrillest = 40, Jump = -60, Tablet = 350, Thinnest = 5, Moment = .01;

    public static IEnumerable<string> FaultsOf(Sound sound, Kind kind)
    {
        var channels = sound.Channels;
        var peak = Audio.Db(channels.Max(Audio.Peak));
        if (peak < Silence)
        {
            yield return "is silent";
            yield break;
        }
        var loud = Loudness.Of(channels, sound.Round);
        // How much quieter it gets without what lies below 350 Hz: from -25 to -31 dB is a loss of
        // 6, which is over the limit.
        var lost = loud - Loudness.Of([.. channels.Select(channel => Above(channel, Tablet))], sound.Round);
        var late = sound.Round ? 0 : channels.Max(MainEvent);
        var sharp = channels.Average(channel => Share(channel, 6000));
        // What lies above 2 kHz less what lies above 5 kHz leaves the band between: 45 % less 3 %
        // is 42 %, too much.
        var shrill = channels.Average(channel => Share(channel, 2000) - Share(channel, 5000));
        var edge = Audio.Db(channels.Max(sound.Round ? SeamStep : EndStep));
        if (peak > kind.Peak + .1) yield return $"has a peak of {peak:0.0} dB, not {kind.Peak}";
        if (Math.Abs(loud - kind.Loud) > kind.Give + .2) yield return $"is {loud:0.0} dB loud, not {kind.Loud} ±{kind.Give}";
        if (lost > Thinnest) yield return $"loses {lost:0.0} dB on a tablet";
        if (late > kind.Late) yield return $"comes {1000 * late:0} ms late";
        if (shrill > Shrillest) yield return $"is shrill: {shrill:0} % of it lie from 2 to 5 kHz";
        if (sharp > Sharpest) yield return $"hisses: {sharp:0.0} % of it lie above 6 kHz";
        // For a loop, 0 dB means that the seam jumps as far as the largest step elsewhere; other
        // sounds must begin and end 60 dB below their peak.
        if (edge > (sound.Round ? 0 : Jump)) yield return sound.Round ? "clicks where it runs round" : "clicks where it begins or ends";
    }

    /// <summary>The share of the power above a pitch, in percent.</summary>
    static double Share(float[] channel, double hz) => 100 * Power(Above(channel, hz)) / (Power(channel) + 1e-12);

    static double Power(float[] channel)
    {
        double sum = 0;
        foreach (var x in channel) sum += x * x;
        return sum;
    }

    static float[] Above(float[] channel, double hz)
    {
        // Two filters in a row, with these two widths, fall by 24 dB an octave below the pitch.
        // They remember earlier samples, so each call starts with new ones and goes through the
        // channel in order.
        Split first = new(), second = new();
        first.Tune(hz, .54);
        second.Tune(hz, 1.31);
        return Array.ConvertAll(channel, sample => (float)second.Pass(first.Pass(sample).High).High);
    }

    /// <summary>When a sound first comes within 3 dB of its loudest moment, in seconds.</summary>
    static double MainEvent(float[] channel)
    {
        int width = Audio.Samples(Moment), step = width / 4;
        // At least one moment, even for a sound shorter than the window; the inner loop stops at
        // the channel's end. Windows of 10 ms begin every 2.5 ms and so overlap.
        var moments = new double[Math.Max(1, (channel.Length - width) / step)];
        for (var i = 0; i < moments.Length; i++)
            for (var k = i * step; k < Math.Min(i * step + width, channel.Length); k++) moments[i] += channel[k] * channel[k];
        var most = moments.Max();
        return Array.FindIndex(moments, power => power >= most / 2) * (double)step / Audio.Rate;
    }

    /// <summary>How far a sound jumps where it begins or ends, beside its loudest sample.</summary>
    static double EndStep(float[] channel) => Math.Max(Math.Abs(channel[0]), Math.Abs(channel[^1])) / Math.Max(1e-9, Audio.Peak(channel));

    /// <summary>How far a loop jumps over its seam, beside the largest step that it makes elsewhere.</summary>
    static double SeamStep(float[] channel)
    {
        // Starts above zero, so that a loop without any steps does not divide by zero.
        var most = 1e-9;
        for (var i = 1; i < channel.Length; i++) most = Math.Max(most, Math.Abs(channel[i] - channel[i - 1]));
        return Math.Abs(channel[0] - channel[^1]) / most;
    }
}
