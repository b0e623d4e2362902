namespace Wrenfold.Builder.Sounds;

/// <summary>Plain waves. Their upper partials die away with the frequency itself, so a high note never turns sharp.</summary>
static class Wave
{
    /// <param name="bright">The frequency at which a partial has lost 9 dB.</param>
    public static float[] Play(string shape, float[] hz, double bright)
    {
        var sound = new float[hz.Length];
        double turn = 0;
        for (var i = 0; i < sound.Length; i++)
        {
            sound[i] = (float)At(shape, turn, Math.Exp(-hz[i] / bright));
            turn += hz[i] / Audio.Rate;
            turn -= Math.Floor(turn);
        }
        return sound;
    }

    /// <param name="keep">How much of its level each partial keeps beside the one before.</param>
    public static double At(string shape, double turn, double keep)
    {
        var (sin, cos) = Math.SinCos(2 * Math.PI * turn);
        return shape switch
        {
            "saw" => Math.Atan2(keep * sin, 1 - keep * cos),
            "square" => Math.Atan2(2 * keep * sin, 1 - keep * keep),
            _ => sin,
        };
    }
}
