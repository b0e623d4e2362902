namespace Wrenfold.Extensions;

/// <summary>What runs out of taps and bottles.</summary>
static class Jet
{
    /// <summary>How far a drop hangs down from its place.</summary>
    const float Drop = 0.3f;

    /// <summary>Begins in the colour of a liquid. No stream is seen through.</summary>
    public static void Begin(ParticleEffect? stream, Color color)
    {
        if (stream.Live() is not { } shown) return;
        shown.StartColor = color.Faded(1);
        shown.Play();
    }

    /// <summary>Lets it end where it meets something.</summary>
    public static void EndAt(ParticleEffect? stream, float height)
    {
        if (stream.Live() is not { } shown) return;
        var way = Math.Max(0, shown.Transform.Position.Y - Drop - height);
        var (speed, pull) = (-shown.Velocity.Y, Physics.Gravity * shown.Gravity);
        shown.Lifetime = pull > 0 ? (MathF.Sqrt(speed * speed + 2 * pull * way) - speed) / pull : way / Math.Max(speed, 0.1f);
    }
}
