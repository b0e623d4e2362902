namespace Wrenfold.Custom;

/// <summary>Nothing stays on it: whatever lands there is thrown off.</summary>
public sealed class WFCFrimble1InvalidCollider : WFPlacementCollider
{
    public Vector2 forceValue;
    public ForceMode forceMode;

    protected override void Started()
    {
        OnCollision += ThrowOff;
        AtEnd(() => OnCollision -= ThrowOff);
    }

    void ThrowOff(object sender, Contact collision) => collision.Object.First<WFDraggableObject>()?.Physics?.AddForce(forceValue, forceMode);

    /// <summary>From there it falls like whatever a finger lets go, or it would pass behind the furniture below.</summary>
    protected override void ContactEnded(Contact collision)
    {
        if (collision.Object.First<WFDraggableObject>() is not { IsLoose: true, IsFalling: false } thing) return;
        thing.Fall();
        thing.CurrentPlacementParent?.UpdateOrdering();
    }
}
