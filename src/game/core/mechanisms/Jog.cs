namespace Wrenfold.Core;

/// <summary>
/// Whoever runs on the spot hops from one foot to the other, with the place where they stand.
/// <code>Jog.Pose(place, time);
/// Jog.Rest(place);</code>
/// </summary>
public static class Jog
{
    const float Height = 0.05f, HopTime = 0.18f, Lean = 4;

    /// <param name="time">Seconds since the first step.</param>
    public static void Pose(Transform place, float time)
    {
        var half = time / HopTime;
        // Upright at each landing, so that no toe dips into the belt.
        Put(place, Height * (1 - MathF.Abs(half % 2 - 1)), Lean * MathF.Sin(half * MathF.PI / 2));
    }

    public static void Rest(Transform place) => Put(place, 0, 0);

    static void Put(Transform place, float height, float angle)
    {
        place.LocalPosition = new Vector2(0, height).At(place.LocalPosition.Z);
        place.LocalAngles = place.LocalAngles with { Z = angle };
    }
}
