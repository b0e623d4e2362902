namespace Wrenfold.Custom.Street;

/// <summary>What leaves its socket gets a depth of its own.</summary>
public sealed class WFCStreetRecalculateZ : WFBehaviour
{
    public float newZ = -0.1f;

    protected override void Started() => Sockets.Hear(this, Object.First<WFSocket>(), leave: Put);

    void Put(object sender, WFDraggableObject thing) => thing.WorldPositionZ = newZ;
}
