namespace Wrenfold.Builder.Sounds;

/// <summary>Something that plays single notes.</summary>
abstract record Instrument
{
    /// <summary>Seconds that a damped note takes to be silent.</summary>
    protected const double LetGo = .16;

    /// <summary>Its pitch when none is asked for.</summary>
    public double Own { get; init; } = 440;

    /// <param name="seconds">How long the note is held; strings and bars may have rung out before.</param>
    /// <param name="strength">1 is a good normal touch; less is softer and darker.</param>
    public abstract float[] Play(double hz, double seconds, double strength, Random random);
}
