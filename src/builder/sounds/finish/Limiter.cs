namespace Wrenfold.Builder.Sounds;

/// <summary>Keeps the peaks below a ceiling. It turns down a little ahead of each and up again after it, so that nothing is cut off.</summary>
static class Limiter
{
    public static void Hold(float[][] channels, double ceiling, bool round = false)
    {
        int length = channels[0].Length, width = Math.Min(length, Audio.Samples(.008));
        var gain = new float[length + width];
        Array.Fill(gain, 1);
        for (var i = 0; i < length; i++)
        {
            float peak = 0;
            foreach (var channel in channels) peak = Math.Max(peak, Math.Abs(channel[i]));
            if (peak <= ceiling) continue;
            for (var k = i; k < i + width; k++)
            {
                gain[k] = Math.Min(gain[k], (float)(ceiling / peak));
                // A loop's end knows of the peaks at its start.
                if (round) gain[k % length] = Math.Min(gain[k % length], gain[k]);
            }
        }
        if (round) Array.Copy(gain, 0, gain, length, width);
        // The mean over one width reaches a peak's own need just when the peak comes.
        double sum = gain.Take(width).Sum();
        for (var i = 0; i < length; i++)
        {
            foreach (var channel in channels) channel[i] *= (float)(sum / width);
            sum += gain[i + width] - gain[i];
        }
    }
}
