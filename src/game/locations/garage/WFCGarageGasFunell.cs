namespace Wrenfold.Custom;

/// <summary>A funnel. Something can be poured into it only where it belongs.</summary>
public sealed class WFCGarageGasFunell : WFBehaviour
{
    /// <summary>The name of the place in which it belongs.</summary>
    public string socketname = "";

    readonly WorkLock closed;

    public WFCGarageGasFunell() => closed = new(this);

    protected override void Started()
    {
        if (!Fill<WFDraggableObject>(out var funnel)) return;
        Things.Hear(this, funnel, leave: Leave);
        funnel.OnBeforeSocketReceieve += Sit;
        AtEnd(() => funnel.OnBeforeSocketReceieve -= Sit);
        Open(Object.Parent?.Name == socketname);
    }

    void Sit(object sender, WFSocket socket)
    {
        if (socket.Object.Name == socketname) Open(true);
    }

    void Leave(object sender, WFSocket socket) => Open(false);

    void Open(bool isOpen)
    {
        closed.Release();
        if (!isOpen) closed.Take(Transform.Children[0].Children[1].Object.First<Collider>());
    }
}
