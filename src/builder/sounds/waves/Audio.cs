namespace Wrenfold.Builder.Sounds;

static class Audio
{
    public const int Rate = 44100;

    public static int Samples(double seconds) => (int)Math.Round(seconds * Rate);

    public static double Level(double db) => Math.Pow(10, db / 20);

    public static double Db(double level) => 20 * Math.Log10(Math.Max(level, 1e-9));

    public static double Ratio(double semitones) => Math.Pow(2, semitones / 12);

    /// <summary>What a level is multiplied by each sample to have fallen by 60 dB after so many seconds.</summary>
    public static double Fall(double seconds) => Math.Pow(10, -3 / (seconds * Rate));

    public static void Scale(float[] sound, double level)
    {
        for (var i = 0; i < sound.Length; i++) sound[i] *= (float)level;
    }

    public static void Add(float[] sum, float[] sound, int at, double level)
    {
        var end = Math.Min(sound.Length, sum.Length - at);
        for (var i = Math.Max(0, -at); i < end; i++) sum[at + i] += (float)(sound[i] * level);
    }

    /// <summary>Brings the loudest sample to 1.</summary>
    public static void Fill(float[] sound)
    {
        var peak = Peak(sound);
        if (peak > 0) Scale(sound, 1 / peak);
    }

    public static float Peak(float[] sound)
    {
        float peak = 0;
        foreach (var x in sound) peak = Math.Max(peak, Math.Abs(x));
        return peak;
    }
}
