namespace Wrenfold.Builder.Sounds;

/// <summary>What a recipe becomes: one channel or two, and whether its end runs on into its start.</summary>
sealed record Sound(float[][] Channels, bool Round)
{
    /// <summary>The highest peak of all, in dB: four sounds at once still fit.</summary>
    public const double Ceiling = -6;

    public static Sound Finish(float[][] channels, Fields fields, bool round)
    {
        var kind = Kind.Of(fields);
        var loud = fields.Number("loud", kind.Loud);
        // Held peaks take loudness away, so it is set again.
        for (var i = 0; i < 5; i++)
        {
            Loudness.Set(channels, loud, round);
            Limiter.Hold(channels, Audio.Level(kind.Peak - .1), round);
        }
        return new(channels, round);
    }

    /// <summary>The channels woven into one, value by value, as files have it.</summary>
    public float[] Alternating()
    {
        var count = Channels.Length;
        var values = new float[Channels[0].Length * count];
        for (var i = 0; i < values.Length; i++) values[i] = Channels[i % count][i / count];
        return values;
    }
}
