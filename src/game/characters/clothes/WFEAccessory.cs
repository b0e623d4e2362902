namespace Wrenfold;

/// <summary>Hangs over the shoulders, before the body or behind it: a satchel, a cape, wings.</summary>
public sealed class WFEAccessory : WFEClothItem
{
    const int Before = 70, Behind = -40;

    /// <summary>Worn, it can be touched in its middle only, so that head and legs still leave the wearer to the finger.</summary>
    static readonly Vector2 WornGrowth = new(0.5f);

    public bool behindBody;

    protected override void Created()
    {
        type = ClothType.ACCESORY;
        base.Created();
    }

    protected override void GeneratePreview(WFSocket socket)
    {
        base.GeneratePreview(socket);
        Layer(socket, this);
    }

    protected override void OnOverSocketExit(object sender, WFSocket socket)
    {
        base.OnOverSocketExit(sender, socket);
        if (IsWornIn(socket)) Layer(socket, socket.FirstChild?.Object.First<WFEAccessory>());
    }

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        base.OnOverSocketRecieve(sender, socket);
        if (!IsWornIn(socket)) return;
        Layer(socket, this);
        Physics.Refit(support: false, growth: WornGrowth);
        Physics.DraggableCollider!.Enabled = true;
    }

    protected override void OnRemovedFromSocket(object sender, WFSocket socket)
    {
        base.OnRemovedFromSocket(sender, socket);
        if (IsWornIn(socket)) Layer(socket, null);
    }

    static void Layer(WFSocket place, WFEAccessory? worn) => place.SortingOrder = worn is { behindBody: true } ? Behind : Before;
}
