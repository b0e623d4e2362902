namespace Wrenfold;

/// <summary>Fits the colliders of a thing to its pictures when it starts, so that content need not repeat their sizes.</summary>
public sealed class WFFitColliders : WFBehaviour
{
    protected override void Started()
    {
        if (!Fill<WFPhysics>(out var physics)) return;
        physics.UpdateDragCollider(true, true);
        if (physics.SupportCollider is BoxCollider support && physics.DraggableCollider is { } touched)
            support.Size = support.Size with { X = touched.Bounds.Size.X * 0.7f };
        physics.UpdateSupportCollider();
    }
}
