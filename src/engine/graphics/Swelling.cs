namespace Wrenfold.Engine;

/// <summary>
/// Lets an object and all below it look larger or smaller, from its own place. It is laid over what is drawn already, so that
/// a room full of people who breathe costs hardly more than one of people who don't.
/// </summary>
sealed class Swelling(Transform at)
{
    internal Vector2 Size = Vector2.One;

    /// <summary>That of the next object above: a baby breathes on an arm that does as well.</summary>
    internal Swelling? Above;

    internal void Apply(Span<Quad> quads)
    {
        ref readonly var matrix = ref at.Matrix;
        var toWorld = new Matrix3x2(matrix.M11, matrix.M12, matrix.M21, matrix.M22, matrix.M41, matrix.M42);
        if (Size != Vector2.One && Matrix3x2.Invert(toWorld, out var back))
        {
            var change = back * Matrix3x2.CreateScale(Size) * toWorld;
            foreach (ref var quad in quads) quad.Move(change);
        }
        Above?.Apply(quads);
    }
}
