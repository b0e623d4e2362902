namespace Wrenfold.Custom.Hotel;

/// <summary>A place for whatever may stand on tables.</summary>
public sealed class WFCTableSocket : WFBehaviour
{
    protected override void Started()
    {
        if (Fill<WFSocket>(out var socket)) SocketFilter.Refuse(this, socket, HandleIgnore);
    }

    static bool HandleIgnore(WFDraggableObject thing) => !thing.Physics.placementLayers.Contains(PhysicsLayer.L_NON_FLOOR());
}
