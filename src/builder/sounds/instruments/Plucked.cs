namespace Wrenfold.Builder.Sounds;

/// <summary>A string: a pluck runs up and down it and loses its upper partials on the way.</summary>
/// <param name="Ring">Seconds until an A4 is gone.</param>
/// <param name="Soft">How fast the upper partials go, up to .5.</param>
/// <param name="At">Where it is plucked, as a part of its length.</param>
/// <param name="Finger">The pitch above which the finger is too soft to wake anything.</param>
sealed record Plucked(double Ring, double Soft, double At, double Finger) : Instrument
{
    public override float[] Play(double hz, double seconds, double strength, Random random)
    {
        double period = Audio.Rate / hz, ring = Ring * Math.Pow(440 / hz, .5);
        var whole = (int)(period - Soft - .3);
        // The rest of the period, shorter than a sample or so, is made up by a small delay that lets all pitches pass alike.
        double rest = period - Soft - whole, pass = (1 - rest) / (1 + rest);
        var line = Pull(whole, strength, random);
        var sound = new float[Audio.Samples(Math.Min(ring, seconds + LetGo))];
        double keep = Math.Pow(10, -3 / (hz * ring)), before = 0, into = 0, from = 0;
        for (int i = 0, place = 0; i < sound.Length; i++, place = place + 1 == whole ? 0 : place + 1)
        {
            var now = line[place];
            var smooth = keep * ((1 - Soft) * now + Soft * before);
            before = now;
            from = pass * (smooth - from) + into;
            into = smooth;
            line[place] = from;
            sound[i] = (float)(now * strength);
        }
        Fade.In(sound, .0015);
        Fade.Out(sound, LetGo);
        return sound;
    }

    /// <summary>The string at the moment when the finger leaves it.</summary>
    double[] Pull(int length, double strength, Random random)
    {
        var line = new double[length];
        for (var i = 0; i < length; i++)
            line[i] = (i < At * length ? 1 - At : -At) + random.Around(.12);
        var width = Math.PI * Finger * strength / Audio.Rate;
        var rounds = 1 + (int)(.7 / (width * width));
        for (var round = 0; round < rounds; round++)
        {
            var last = line[^1];
            for (var i = 0; i < length; i++) (last, line[i]) = (line[i], (line[i] + last) / 2);
        }
        var middle = line.Average();
        for (var i = 0; i < length; i++) line[i] -= middle;
        return line;
    }
}
