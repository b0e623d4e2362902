namespace Wrenfold.Builder.Sounds;

/// <summary>Makes a stretch of sound run round without a seam.</summary>
static class Seam
{
    const double Blend = .1, Seek = .012;

    /// <summary>How much longer than the loop the sound has to be.</summary>
    public static readonly int Extra = Audio.Samples(Blend + Seek) + 1;

    /// <summary>Finds the place near the wanted length where the sound runs as it began, and leads it over into its beginning there.</summary>
    public static float[] Close(float[] sound, int length)
    {
        int blend = Audio.Samples(Blend), seek = Audio.Samples(Seek), best = length;
        // Another length has to be clearly better, or a rhythm would stumble.
        double most = Alike(sound, length, blend), better = most + .05;
        for (var at = length - seek; at <= length + seek; at++)
        {
            var alike = Alike(sound, at, blend);
            if (alike > better) (most, better, best) = (alike, alike, at);
        }
        var loop = sound[..best];
        for (var i = 0; i < blend; i++)
        {
            double into = (double)i / blend, from = 1 - into;
            // Like sounds add up in full, unlike ones in part: this keeps the level even for both.
            var level = 1 / Math.Sqrt(into * into + from * from + 2 * into * from * Math.Max(0, most));
            loop[i] = (float)((sound[i] * into + sound[best + i] * from) * level);
        }
        return loop;
    }

    static double Alike(float[] sound, int at, int width)
    {
        double both = 0, here = 1e-9, there = 1e-9;
        for (var i = 0; i < width; i += 3)
        {
            both += sound[i] * sound[at + i];
            here += sound[i] * sound[i];
            there += sound[at + i] * sound[at + i];
        }
        return both / Math.Sqrt(here * there);
    }
}
