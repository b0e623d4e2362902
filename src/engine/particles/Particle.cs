namespace Wrenfold.Engine;

/// <summary>One of the many small pictures of an effect, in the measures of the world.</summary>
public record struct Particle
{
    public Vector2 Place, Velocity;

    /// <summary>In degrees, and degrees a second.</summary>
    public float Turn, Turning;
    public float Size;

    /// <summary>Seconds that it still has, of those that it began with.</summary>
    public float Left, Lifetime;
    public Color Color;

    /// <summary>From 0 to 1 over its life.</summary>
    public readonly float Age => Lifetime > 0 ? Math.Clamp(1 - Left / Lifetime, 0, 1) : 1;
}
