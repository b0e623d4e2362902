namespace Wrenfold.Builder.Sounds;

/// <summary>Water is bubbles: each is a short tone that rises as the bubble comes up.</summary>
static class Water
{
    /// <param name="rise">How many semitones the bubble rises before it is gone.</param>
    public static float[] Bubble(double hz, double rise)
    {
        double seconds = Math.Min(.25, 26 / hz + .02), turn = 0;
        var sound = new float[Audio.Samples(seconds)];
        for (var i = 0; i < sound.Length; i++)
        {
            turn += hz / Audio.Rate * Audio.Ratio(rise * i / sound.Length);
            sound[i] = (float)Math.Sin(2 * Math.PI * turn);
        }
        Fade.Away(sound, 0, seconds);
        Fade.In(sound, .002);
        Fade.Out(sound, .005);
        return sound;
    }
}
