namespace Wrenfold.Builder.Sounds;

/// <summary>Noise in three colours: white has all pitches alike, pink leans to the low ones, brown still more.</summary>
static class Noise
{
    public static float[] Play(string colour, int samples, Random random)
    {
        var sound = new float[samples];
        double low = 0, middle = 0, high = 0;
        for (var i = 0; i < samples; i++)
        {
            var white = random.NextDouble() * 2 - 1;
            low += (white - low) * .007;
            middle += (white - middle) * .07;
            high += (white - high) * .5;
            sound[i] = (float)(colour switch
            {
                "pink" => low * 4 + middle * 1.3 + high * .45,
                "brown" => low * 9,
                _ => white,
            });
        }
        return sound;
    }
}
