namespace Wrenfold.Builder.Sounds;

/// <summary>An engine is a row of soft bangs with a little hiss in each.</summary>
static class Motor
{
    /// <param name="bangs">How many a second.</param>
    public static float[] Run(float[] bangs, double rough, Random random)
    {
        var sound = new float[bangs.Length];
        double turn = 1, push = 0, air = 0, fall = Audio.Fall(.09), hiss = 0;
        for (int i = 0; i < sound.Length; i++)
        {
            turn += bangs[i] / Audio.Rate;
            if (turn >= 1)
            {
                turn -= Math.Floor(turn);
                push += 1 - rough * random.NextDouble();
            }
            push *= fall;
            air += (push - air) * .02;
            hiss += (random.Around(1) - hiss) * .3;
            sound[i] = (float)(air * (1 + .8 * hiss));
        }
        return sound;
    }
}
