namespace Wrenfold.Engine;

/// <summary>Two solid things that touch, as one of them feels it.</summary>
/// <param name="Own">The collider of the one that is told.</param>
/// <param name="Normal">Points from the other to this one.</param>
/// <param name="Velocity">How fast the other came, seen from this one.</param>
public readonly record struct Contact(Collider Own, Collider Other, int PointCount, Vector2 FirstPoint, Vector2 SecondPoint, Vector2 Normal, Vector2 Velocity)
{
    public SceneObject Object => Other.Object;

    public PhysicsBody? Body => Other.Body;

    internal Contact Turned => new(Other, Own, PointCount, FirstPoint, SecondPoint, -Normal, -Velocity);
}
