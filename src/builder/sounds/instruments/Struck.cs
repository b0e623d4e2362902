namespace Wrenfold.Builder.Sounds;

/// <summary>One tone of a struck body: its ratio to the pitch, its level, and the seconds until it is gone.</summary>
readonly record struct Partial(double Ratio, double Db, double Ring);

/// <summary>Bars, bells, glasses, boxes: every partial is a sine that dies away by itself.</summary>
/// <param name="Tap">How much of the stick is heard.</param>
/// <param name="Damped">Whether the note ends when it is let go, as on a piano.</param>
sealed record Struck(double Tap, bool Damped, params Partial[] Partials) : Instrument
{
    const double Highest = 9000;

    public override float[] Play(double hz, double seconds, double strength, Random random)
    {
        // Short bars ring shorter than long ones.
        var shorter = Math.Pow(440 / hz, .6);
        var length = Partials.Max(p => p.Ring) * shorter * .9;
        if (Damped) length = Math.Min(length, seconds + LetGo);
        var sound = new float[Audio.Samples(length)];
        foreach (var partial in Partials)
        {
            var pitch = hz * partial.Ratio * (1 + random.Around(.0004));
            if (pitch > Highest) continue;
            var softer = partial.Ratio > 1.1 ? Math.Sqrt(strength) : 1;
            Ring(sound, pitch, Audio.Level(partial.Db) * softer, partial.Ring * shorter);
        }
        if (Tap > 0)
        {
            var stick = Noise.Play("white", Audio.Samples(.012), random);
            Filter.Pass(stick, "band", Math.Min(4000, 500 + hz * 1.5), .8);
            for (var i = 0; i < stick.Length; i++) stick[i] *= (float)Math.Pow(1 - (double)i / stick.Length, 2);
            Audio.Add(sound, stick, 0, Tap * strength);
        }
        if (Damped) Fade.Out(sound, LetGo);
        else Fade.Out(sound, .03);
        Audio.Scale(sound, strength);
        return sound;
    }

    static void Ring(float[] sound, double hz, double level, double seconds)
    {
        double fall = Audio.Fall(seconds), step = 2 * Math.PI * hz / Audio.Rate;
        double turn = 2 * fall * Math.Cos(step), back = fall * fall;
        double last = 0, now = level * fall * Math.Sin(step);
        var end = Math.Min(sound.Length, Audio.Samples(seconds * 1.2));
        for (var i = 1; i < end; i++)
        {
            sound[i] += (float)now;
            (last, now) = (now, turn * now - back * last);
        }
    }
}
