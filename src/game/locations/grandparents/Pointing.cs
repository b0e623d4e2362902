namespace Wrenfold.Custom.Grandparents;

/// <summary>What a finger pulls along by its end: the rod of an aerial.</summary>
static class Pointing
{
    /// <summary>The angle that brings it under the finger: 0 is upright, more is to the left.</summary>
    public static float At(Transform rod, Vector2 finger, float least, float most, float share = 1)
    {
        var way = finger - rod.Position.Flat();
        return Math.Clamp(share * -MathF.Atan2(way.X, way.Y) * Maths.ToDegrees, least, most);
    }
}
