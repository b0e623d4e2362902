namespace Wrenfold.Builder.Sounds;

/// <summary>A throat: a buzz with breath in it, shaped by the mouth. Children, cows and ducks differ only in size and habits.</summary>
/// <param name="size">1 is a grown-up; a smaller head has a higher number.</param>
/// <param name="rough">How unevenly the buzz comes, up to 1.</param>
sealed class Throat(double size, double rough)
{
    const int Hold = 32;
    const double Bright = 5500, Lips = 5;

    /// <summary>The three pitches that each mouth strengthens, and how loud it lets the voice out.</summary>
    static readonly Dictionary<string, double[]> Mouths = new()
    {
        ["a"] = [760, 1150, 2500, 1], ["ae"] = [680, 1700, 2450, .95], ["e"] = [480, 1950, 2600, .9],
        ["i"] = [290, 2250, 3000, .8], ["o"] = [500, 850, 2400, .95], ["u"] = [320, 800, 2250, .8],
        ["uh"] = [520, 1300, 2450, .85], ["r"] = [450, 1250, 1650, .8], ["m"] = [240, 950, 2100, .7], ["n"] = [250, 1450, 2400, .7],
    };

    /// <summary>A row of mouths, "m .1 a .3 u", as four curves.</summary>
    public static float[][] Shape(string mouths, string place, int samples, bool round)
    {
        double[] Find(string word) => Mouths.GetValueOrDefault(word)
            ?? throw new RecipeError($"{place}: no mouth says \"{word}\"; it can say {string.Join(", ", Mouths.Keys)}");
        return [.. Enumerable.Range(0, 4).Select(part =>
            new Curve(mouths, place, (word, _) => Find(word)[part]).Over(samples, part < 3 ? Way.Ratio : Way.Even, round))];
    }

    public float[] Speak(float[] hz, float[][] mouth, float[] breath, Random random)
    {
        var places = new Formant[5];
        var sound = new float[hz.Length];
        double turn = 0, drift = 0, strength = 1, before = 0;
        var second = false;
        for (var i = 0; i < sound.Length; i++)
        {
            if (i % Hold == 0)
            {
                for (var p = 0; p < 3; p++) places[p].Tune(mouth[p][i] * size, (70 + 45 * p) * size);
                places[3].Tune(3500 * size, 260 * size);
                places[4].Tune(4500 * size, 380 * size);
                drift += random.Around(.004) - drift * .05;
            }
            turn += hz[i] * (1 + drift) / Audio.Rate;
            if (turn >= 1)
            {
                turn -= Math.Floor(turn);
                second = !second;
                strength = 1 - random.NextDouble() * (.06 + .5 * rough) - (second ? .45 * rough : 0);
            }
            var buzz = Wave.At("saw", turn, Math.Exp(-hz[i] / Bright)) * strength;
            // Breath comes in puffs, once a turn.
            var air = random.Around(1.3) * (.65 + .35 * Math.Sin(2 * Math.PI * turn));
            var flow = buzz * (1 - breath[i]) + air * breath[i];
            for (var p = 0; p < places.Length; p++) flow = places[p].Pass(flow);
            // High tones leave the lips more easily than low ones.
            sound[i] = (float)(flow + Lips * (flow - before));
            before = flow;
        }
        Steady(sound);
        for (var i = 0; i < sound.Length; i++) sound[i] *= mouth[3][i];
        return sound;
    }

    /// <summary>A mouth strengthens some pitches far more than others, and a speaker makes up for most of it.</summary>
    static void Steady(float[] sound)
    {
        const double Part = .7, Quick = .0015;
        var power = new double[sound.Length];
        double mean = 0;
        for (var i = 0; i < sound.Length; i++) power[i] = mean += (sound[i] * sound[i] - mean) * Quick;
        mean = 0;
        for (var i = sound.Length - 1; i >= 0; i--)
        {
            mean += (power[i] - mean) * Quick;
            sound[i] /= (float)Math.Pow(mean + 1e-6, Part / 2);
        }
    }

    struct Formant
    {
        double open, near, far, last, before;

        public void Tune(double hz, double width)
        {
            var fall = Math.Exp(-Math.PI * width / Audio.Rate);
            far = -fall * fall;
            near = 2 * fall * Math.Cos(2 * Math.PI * Math.Min(hz, 15000) / Audio.Rate);
            open = 1 - near - far;
        }

        public double Pass(double sound)
        {
            var now = open * sound + near * last + far * before;
            before = last;
            return last = now;
        }
    }
}
