namespace Wrenfold.Builder.Sounds;

/// <summary>
/// Bangs in a row, each with a little hiss in it: an engine by its cylinders, and as short ticks a ratchet, the teeth of a saw or a purring cat.
/// What they bang in is for the filters to say.
/// </summary>
/// <param name="cylinders">After how many bangs the pattern returns. No two cylinders are quite alike, which is what makes an engine chug.</param>
/// <param name="bang">Seconds until a bang is gone.</param>
/// <param name="rough">How unevenly they come, up to 1.</param>
sealed class Motor(int cylinders, double bang, double rough)
{
    const double Unlike = .45;

    /// <param name="often">How many a second.</param>
    public float[] Run(float[] often, Random random)
    {
        var strengths = Enumerable.Range(0, cylinders).Select(i => cylinders == 1 ? 1 : 1 - Unlike * i / (cylinders - 1)).OrderBy(_ => random.Next()).ToArray();
        var sound = new float[often.Length];
        double turn = 1, due = 1, off = 0, push = 0, fall = Audio.Fall(bang), air = 0, hiss = 0;
        for (int i = 0, count = 0; i < sound.Length; i++)
        {
            turn += often[i] / Audio.Rate;
            if (turn >= due)
            {
                turn -= due;
                // Each is early or late by itself, so a loop still meets its own beginning.
                var next = random.Around(.3 * rough);
                (due, off) = (1 + next - off, next);
                push += strengths[count++ % cylinders] * (1 - rough * random.NextDouble());
            }
            push *= fall;
            air += (push - air) * .25;
            hiss += (random.Around(1) - hiss) * .5;
            sound[i] = (float)(air * (.8 + hiss));
        }
        return sound;
    }
}
