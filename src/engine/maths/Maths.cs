namespace Wrenfold.Engine;

/// <summary>
/// What the language's own maths lacks. Angles are degrees and grow counter-clockwise; the share of a blend is held
/// between 0 and 1.
/// </summary>
public static class Maths
{
    public const float ToRadians = MathF.PI / 180;
    public const float ToDegrees = 180 / MathF.PI;

    /// <summary>Below this squared distance two vectors or colours are one.</summary>
    const float SameSquared = 1e-10f;

    public static float Blend(float a, float b, float share) => a + (b - a) * Math.Clamp(share, 0, 1);
    public static Vector2 Blend(Vector2 a, Vector2 b, float share) => a + (b - a) * Math.Clamp(share, 0, 1);
    public static Vector3 Blend(Vector3 a, Vector3 b, float share) => a + (b - a) * Math.Clamp(share, 0, 1);
    public static Color Blend(Color a, Color b, float share) => a + (b - a) * Math.Clamp(share, 0, 1);

    /// <summary>Blends two angles along the shorter arc.</summary>
    public static float BlendAngle(float a, float b, float share) => a + AngleBetween(a, b) * Math.Clamp(share, 0, 1);

    /// <summary>Turns the direction and changes the length, seen from the origin; a straight blend where there is no arc.</summary>
    public static Vector3 BlendArc(Vector3 a, Vector3 b, float share)
    {
        share = Math.Clamp(share, 0, 1);
        float lengthA = a.Length(), lengthB = b.Length();
        if (lengthA < 1e-6f || lengthB < 1e-6f) return Blend(a, b, share);
        Vector3 from = a / lengthA, to = b / lengthB;
        var cosine = Vector3.Dot(from, to);
        if (Math.Abs(cosine) > 0.99999f) return Blend(a, b, share);
        var angle = MathF.Acos(cosine);
        var direction = (from * MathF.Sin((1 - share) * angle) + to * MathF.Sin(share * angle)) / MathF.Sin(angle);
        return direction * Blend(lengthA, lengthB, share);
    }

    /// <summary>Goes towards the target by no more than <paramref name="most"/>, and never past it.</summary>
    public static float StepTo(float from, float to, float most) => Math.Abs(to - from) <= most ? to : from + Math.Sign(to - from) * most;

    public static Vector2 StepTo(Vector2 from, Vector2 to, float most)
    {
        var way = to - from;
        var length = way.Length();
        return length <= most || length == 0 ? to : from + way * (most / length);
    }

    public static Vector3 StepTo(Vector3 from, Vector3 to, float most)
    {
        var way = to - from;
        var length = way.Length();
        return length <= most || length == 0 ? to : from + way * (most / length);
    }

    public static float StepAngleTo(float from, float to, float most)
    {
        var turn = AngleBetween(from, to);
        return Math.Abs(turn) <= most ? to : from + Math.Sign(turn) * most;
    }

    /// <summary>How far x has come from a to b, held between 0 and 1.</summary>
    public static float ShareOf(float a, float b, float x) => a == b ? 0 : Math.Clamp((x - a) / (b - a), 0, 1);

    /// <summary>The shorter turn from one angle to another, from -180 to 180.</summary>
    public static float AngleBetween(float from, float to)
    {
        var turn = Wrap(to - from, 360);
        return turn > 180 ? turn - 360 : turn;
    }

    /// <summary>The turn from one direction to another, from -180 to 180.</summary>
    public static float AngleBetween(Vector2 from, Vector2 to) =>
        MathF.Atan2(from.X * to.Y - from.Y * to.X, Vector2.Dot(from, to)) * ToDegrees;

    /// <summary>The angle of a direction from the x axis, from -180 to 180.</summary>
    public static float AngleOf(Vector2 direction) => MathF.Atan2(direction.Y, direction.X) * ToDegrees;

    public static Vector2 DirectionOf(float angle)
    {
        var (sine, cosine) = MathF.SinCos(angle * ToRadians);
        return new(cosine, sine);
    }

    public static Vector2 Turn(Vector2 vector, float angle)
    {
        var (sine, cosine) = MathF.SinCos(angle * ToRadians);
        return new(vector.X * cosine - vector.Y * sine, vector.X * sine + vector.Y * cosine);
    }

    /// <summary>The vector with length 1; zero stays zero.</summary>
    public static Vector2 Direction(Vector2 vector) => vector.Length() is > 1e-5f and var length ? vector / length : default;

    public static Vector3 Direction(Vector3 vector) => vector.Length() is > 1e-5f and var length ? vector / length : default;

    /// <summary>The remainder that is never negative: from 0 up to the length.</summary>
    public static float Wrap(float x, float length)
    {
        x %= length;
        if (x < 0) x += length;
        return x < length ? x : 0;
    }

    public static int Wrap(int x, int length) => (x % length + length) % length;

    /// <summary>Runs from 0 to the length and back again.</summary>
    public static float BackAndForth(float x, float length) => length - Math.Abs(Wrap(x, 2 * length) - length);

    public static bool Near(float a, float b) =>
        Math.Abs(a - b) < Math.Max(1e-6f * Math.Max(Math.Abs(a), Math.Abs(b)), 8 * float.Epsilon);

    public static bool Near(Vector2 a, Vector2 b) => Vector2.DistanceSquared(a, b) < SameSquared;
    public static bool Near(Vector3 a, Vector3 b) => Vector3.DistanceSquared(a, b) < SameSquared;
    public static bool Near(Color a, Color b) => Vector4.DistanceSquared((Vector4)a, (Vector4)b) < SameSquared;

    public static float Bezier(float a, float b, float c, float d, float t)
    {
        var s = 1 - t;
        return s * s * s * a + 3 * s * s * t * b + 3 * s * t * t * c + t * t * t * d;
    }

    public static Vector2 Flat(this Vector3 vector) => new(vector.X, vector.Y);

    public static Vector3 At(this Vector2 vector, float depth) => new(vector, depth);
}
