namespace Wrenfold.Custom;

/// <summary>What leaves this stand can lie on something again.</summary>
public sealed class WFCFashionActivateWigSupportcoll : WFBehaviour
{
    protected override void Started() => Sockets.Hear(this, Object.First<WFSocket>(), leave: GiveSupport);

    static void GiveSupport(object sender, WFDraggableObject thing)
    {
        if (thing.Live()?.Physics.SupportCollider is { } support) support.Enabled = true;
    }
}
