namespace Wrenfold.Builder.Sounds;

/// <summary>Starts and ends without a click.</summary>
static class Fade
{
    public static void In(float[] sound, double seconds)
    {
        var length = Math.Min(sound.Length, Audio.Samples(seconds));
        for (var i = 0; i < length; i++) sound[i] *= (float)Bow((double)i / length);
    }

    public static void Out(float[] sound, double seconds)
    {
        var length = Math.Min(sound.Length, Audio.Samples(seconds));
        for (var i = 0; i < length; i++) sound[^(i + 1)] *= (float)Bow((double)i / length);
    }

    /// <summary>Lets a sound die away from one place on, by 60 dB in so many seconds.</summary>
    public static void Away(float[] sound, int from, double seconds)
    {
        double fall = Audio.Fall(seconds), level = 1;
        for (var i = from; i < sound.Length; i++) sound[i] *= (float)(level *= fall);
    }

    static double Bow(double part) => .5 - .5 * Math.Cos(Math.PI * part);
}
