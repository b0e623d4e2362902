namespace Wrenfold.Engine;

public enum ParticleShapeKind { Point, Circle, Box, Cone, Edge, Mesh }

/// <summary>Where particles come up, and which way they fly.</summary>
[Record]
public sealed class ParticleShape
{
    public ParticleShapeKind Kind;

    /// <summary>Where it lies, seen from the effect.</summary>
    public Vector2 Middle;

    /// <summary>The radius of a circle or of a cone's foot, or half of an edge.</summary>
    public float Radius = 0.5f;

    /// <summary>The size of a box.</summary>
    public Vector2 Size = Vector2.One;

    /// <summary>How far a cone opens to each side, in degrees. It points up.</summary>
    public float Angle = 25;

    /// <summary>They come up all over it.</summary>
    public Mesh? Mesh;

    /// <summary>A place and a direction, in the effect's own measures.</summary>
    internal (Vector2 Place, Vector2 Way) Next()
    {
        switch (Kind)
        {
            case ParticleShapeKind.Circle:
                var place = Chance.InCircle() * Radius;
                return (place, place == Vector2.Zero ? Chance.Direction() : Vector2.Normalize(place));
            case ParticleShapeKind.Box:
                return (new(Chance.Float(-0.5f, 0.5f) * Size.X, Chance.Float(-0.5f, 0.5f) * Size.Y), Vector2.UnitY);
            case ParticleShapeKind.Cone:
                return (new(Chance.Float(-Radius, Radius), 0), Maths.DirectionOf(90 + Chance.Float(-Angle, Angle)));
            case ParticleShapeKind.Edge:
                return (new(Chance.Float(-Radius, Radius), 0), Vector2.UnitY);
            case ParticleShapeKind.Mesh when Mesh is { Vertices.Length: > 0 } mesh:
                return (PlaceOn(mesh), Vector2.UnitY);
            default:
                return (Vector2.Zero, Chance.Direction());
        }
    }

    /// <summary>Larger triangles are taken more often, so that the mesh is covered evenly.</summary>
    static Vector2 PlaceOn(Mesh mesh)
    {
        var (place, whole) = (mesh.Vertices[0].Flat(), 0f);
        for (var i = 0; i + 2 < mesh.Triangles.Length; i += 3)
        {
            var corner = mesh.Vertices[mesh.Triangles[i]].Flat();
            var (one, other) = (mesh.Vertices[mesh.Triangles[i + 1]].Flat() - corner, mesh.Vertices[mesh.Triangles[i + 2]].Flat() - corner);
            var area = MathF.Abs(one.X * other.Y - one.Y * other.X);
            whole += area;
            if (Chance.Value * whole > area) continue;
            var (x, y) = (Chance.Value, Chance.Value);
            place = corner + (x + y > 1 ? (1 - x) * one + (1 - y) * other : x * one + y * other);
        }
        return place;
    }
}
