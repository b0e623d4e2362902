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
}
