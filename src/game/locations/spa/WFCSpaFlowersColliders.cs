/*
 * Listens to the placement collider beside it and locks the support collider of any draggable
 * whose name lacks the flower word. Without a placement collider it does nothing.
 */
namespace Wrenfold.Custom;

/// <summary>A bed that bears flowers only: everything else falls through it.</summary>
public sealed class WFCSpaFlowersColliders : WFBehaviour
{
    const float FallTime = 0.2f;
    static readonly NameWords flowers = new(["flowerpiecetemplate"], ignoreCase: true);

    readonly WorkLock falling;

    public WFCSpaFlowersColliders() => falling = new(this);

    protected override void Started()
    {
        if (Object.First<WFPlacementCollider>() is not { } coll) return;
        coll.OnCollision += OnCollision;
        AtEnd(() => coll.OnCollision -= OnCollision);
    }

    void OnCollision(object sender, Contact collision)
    {
        // "FlowerPieceTemplate" matches despite its capitals and stays; a "Cup" loses its support
        // for 0.2 seconds.
        if (collision.Other.Object.First<WFDraggableObject>() is { } thing && !flowers.FindIn(thing.Name)) falling.For(FallTime, thing.Physics.SupportCollider);
    }
}
