namespace Wrenfold.Builder.Sounds;

/// <summary>Pipes, reeds, horns and bows: a steady wave that is held as long as the note.</summary>
/// <param name="Partials">The level of each partial in dB.</param>
sealed record Blown(params double[] Partials) : Instrument
{
    public double Attack { get; init; } = .05;
    public double Release { get; init; } = .12;
    /// <summary>How much air is heard.</summary>
    public double Breath { get; init; }
    /// <summary>Semitones that a held note sways.</summary>
    public double Sway { get; init; }
    public double SwayRate { get; init; } = 5;
    /// <summary>Semitones between two players on the same note; 0 for one.</summary>
    public double Twin { get; init; }

    const int Table = 2048;
    const double Highest = 8000;

    public override float[] Play(double hz, double seconds, double strength, Random random)
    {
        var wave = Draw(hz, strength);
        var sound = new float[Audio.Samples(Math.Max(seconds, Attack) + Release)];
        var air = Breath > 0 ? Air(sound.Length, hz, random) : null;
        double apart = Audio.Ratio(Twin / 2), turn = 0, other = random.NextDouble() * Table, swayTurn = 0;
        var step = hz / Audio.Rate * Table * (1 + random.Around(.0006));
        for (var i = 0; i < sound.Length; i++)
        {
            var time = (double)i / Audio.Rate;
            var open = Math.Min(1, time / Attack);
            // A held note begins to sway only when it has settled.
            var sway = Sway * Math.Clamp((time - .25) / .4, 0, 1) * Math.Sin(swayTurn += 2 * Math.PI * SwayRate / Audio.Rate);
            var now = step * (1 + sway * .0578);
            var tone = Read(wave, turn);
            if (Twin > 0) tone = tone * .75 + Read(wave, other) * .4;
            turn = Wrap(turn + now * apart);
            other = Wrap(other + now / apart);
            // The tone opens from its plain ground note to its full colour.
            var colour = open * open;
            if (colour < 1) tone = tone * colour + Math.Sin(2 * Math.PI * turn / Table) * .7 * (1 - colour);
            if (air != null) tone += air[i] * Breath * (1.6 - open * .8);
            sound[i] = (float)(tone * strength * open * (2 - open) * (1 - .15 * Math.Min(1, time / 1.5)));
        }
        Fade.Out(sound, Release);
        return sound;
    }

    float[] Draw(double hz, double strength)
    {
        var wave = new float[Table + 1];
        for (var p = 0; p < Partials.Length && hz * (p + 1) < Highest; p++)
        {
            var level = Audio.Level(Partials[p] * (1.3 - .3 * strength));
            for (var i = 0; i <= Table; i++) wave[i] += (float)(level * Math.Sin(2 * Math.PI * (p + 1) * i / Table));
        }
        Audio.Fill(wave);
        return wave;
    }

    static float[] Air(int samples, double hz, Random random)
    {
        var air = Noise.Play("pink", samples, random);
        Filter.Pass(air, "band", Math.Min(3500, hz * 3), .6);
        return air;
    }

    static double Wrap(double place) => place >= Table ? place - Table : place;

    static double Read(float[] wave, double place)
    {
        var i = (int)place;
        return wave[i] + (wave[i + 1] - wave[i]) * (place - i);
    }
}
