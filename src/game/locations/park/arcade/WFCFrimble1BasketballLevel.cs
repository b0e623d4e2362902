/*
 * Sets up a ball for the stretch it has just entered: its drawing order, the layers of two nets,
 * and which colliders its own two may meet.
 */
namespace Wrenfold.Custom;

/// <summary>Part of the way of a ball, which decides what it hits next and what it flies before or behind.</summary>
public sealed class WFCFrimble1BasketballLevel : WFBehaviour
{
    public Collider[] addColliders = [], ignoreColliders = [];
    public SceneObject? addNet, ignoreNet;
    public string collisionLayerMask = "", ignoreLayerMask = "";
    public int sortingOrder;

    protected override void TriggerBegan(Collider other)
    {
        if (other.Object.First<WFCFrimble1BasketballTrigger>() is not { } ball) return;
        if (ball.CollisionCollider.Live()?.Object.First<SortGroup>() is { } group) group.SortingOrder = sortingOrder;
        // The layer belongs to the net and so holds for whatever meets it, while Ignore concerns
        // this one ball.
        if (addNet.Live() is { } added) added.Layer = Layers.Number(collisionLayerMask);
        if (ignoreNet.Live() is { } ignored) ignored.Layer = Layers.Number(ignoreLayerMask);
        // False lifts an ignore set at an earlier stretch. For a collider named in both lists the
        // second call wins.
        Ignore(ball, addColliders, false);
        Ignore(ball, ignoreColliders, true);
    }

    static void Ignore(WFCFrimble1BasketballTrigger ball, Collider[] colliders, bool ignore)
    {
        foreach (var collider in colliders)
        {
            if (collider.Live() == null) continue;
            ball.TriggerCollider.Live()?.Ignore(collider, ignore);
            ball.CollisionCollider.Live()?.Ignore(collider, ignore);
        }
    }
}
