namespace Wrenfold.Custom.Hotel;

/// <summary>What lands on a surface and goes from there into its socket stands on the line of that.</summary>
public sealed class WFCSetColliderYPosition : WFBehaviour
{
    /// <summary>Only those of the list, not all that there are.</summary>
    public bool useList;
    public List<WFPlacementCollider> colliders = [];

    protected override void Started()
    {
        if (!useList || colliders.Count == 0) colliders = [.. WFPlacementCollider.placements];
        foreach (var surface in colliders)
        {
            if (surface.Live() == null) continue;
            surface.OnCollisionAddToSocket += HandleAddSocket;
            AtEnd(() => surface.OnCollisionAddToSocket -= HandleAddSocket);
        }
    }

    static void HandleAddSocket(object sender, WFDraggableObject thing)
    {
        if (((WFPlacementCollider)sender).onCollisionGo.Live() != null) thing.LocalPositionY = Footing.Of(thing);
    }
}
