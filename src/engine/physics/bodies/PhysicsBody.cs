namespace Wrenfold.Engine;

/// <summary>Lets its object, with all colliders on it and below it, fall and be pushed.</summary>
public sealed class PhysicsBody : Behaviour, IHoldable
{
    /// <summary>Grows whenever the body that a collider belongs to may be another one.</summary>
    internal static int Version { get; private set; }

    static PhysicsBody() => SceneObject.Rearranged += _ => Version++;

    public int Holds { get; set; }

    public bool Works => Enabled && Holds == 0;

    protected internal override void Created() => Version++;

    protected internal override void Removed() => Version++;
}
