namespace Wrenfold.Custom.Bakery;

/// <summary>Something flies up when a thing is put into the place beside it.</summary>
public sealed class WFCBakeryPlayParticleSystemOnReceive : WFResponse
{
    public WFEInstantiateParticleSystem? partInst;

    /// <summary>After how many seconds it ends; -1 for never.</summary>
    public float stopDelay = -1;

    protected override void OnReceivedObject(object sender, WFDraggableObject draggable)
    {
        base.OnReceivedObject(sender, draggable);
        partInst.Live()?.Play();
        CancelCalls(nameof(StopPS));
        if (stopDelay != -1) CallLater(nameof(StopPS), stopDelay);
    }

    void StopPS() => partInst.Live()?.Set(false);
}
