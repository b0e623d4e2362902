namespace Wrenfold.Custom.Street;

/// <summary>What leaves its socket gets a depth of its own.</summary>
public sealed class WFCStreetRecalculateZ : WFBehaviour
{
    public float newZ = -0.1f;

    protected override void Started()
    {
        if (!Fill<WFSocket>(out var socket)) return;
        socket.OnRemovedObject += Put;
        AtEnd(() => socket.OnRemovedObject -= Put);
    }

    void Put(object sender, WFDraggableObject thing) => thing.WorldPositionZ = newZ;
}
