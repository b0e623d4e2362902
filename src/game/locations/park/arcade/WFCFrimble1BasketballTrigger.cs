namespace Wrenfold.Custom;

/// <summary>The middle of a ball, which has to pass through a net.</summary>
public sealed class WFCFrimble1BasketballTrigger : WFBehaviour
{
    Collider? collisionCollider, triggerCollider;

    /// <summary>That of the whole ball.</summary>
    public Collider? CollisionCollider => collisionCollider;
    public Collider? TriggerCollider => triggerCollider;

    protected override void Created()
    {
        collisionCollider = Object.Parent?.First<Collider>();
        triggerCollider = Object.First<Collider>();
        if (collisionCollider.Live() is { } whole) triggerCollider.Live()?.Ignore(whole);
    }
}
