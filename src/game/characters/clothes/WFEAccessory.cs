namespace Wrenfold.Extensions;

/// <summary>Hangs over the shoulders, before the body or behind it: a satchel, a cape, wings.</summary>
public sealed class WFEAccessory : WFEClothItem
{
    const int Before = 70, Behind = -40;

    /// <summary>Worn, it can be touched in its middle only, so that head and legs still leave the wearer to the finger.</summary>
    static readonly Vector2 WornGrowth = new(0.5f);

    public bool behindBody;

    protected override int? OwnOrder => behindBody ? Behind : Before;

    protected override ClothType OwnType => ClothType.ACCESORY;

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        base.OnOverSocketRecieve(sender, socket);
        if (!IsWornIn(socket)) return;
        Physics.Refit(support: false, growth: WornGrowth);
        Physics.DraggableCollider!.Enabled = true;
    }
}
