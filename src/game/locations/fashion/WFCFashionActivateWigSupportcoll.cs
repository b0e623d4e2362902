namespace Wrenfold.Custom;

/// <summary>What leaves this stand can lie on something again.</summary>
public sealed class WFCFashionActivateWigSupportcoll : WFBehaviour
{
    protected override void Started()
    {
        if (!Fill<WFSocket>(out var socket)) return;
        socket.OnRemovedObject += GiveSupport;
        AtEnd(() => socket.OnRemovedObject -= GiveSupport);
    }

    static void GiveSupport(object sender, WFDraggableObject thing)
    {
        if (thing.Live()?.Physics.SupportCollider is { } support) support.Enabled = true;
    }
}
