namespace Wrenfold.Extensions;

/// <summary>Hangs over the shoulders, before the body or behind it: a satchel, a cape, wings.</summary>
public sealed class WFEAccessory : WFEClothItem
{
    const int Before = 51, Behind = -40;

    /// <summary>Worn, it can be touched in its middle only, so that head and legs still leave the wearer to the finger.</summary>
    static readonly Vector2 wornGrowth = new(0.5f);

    public bool behindBody;

    /// <summary>The hands lie before it, with whatever they hold.</summary>
    protected override int? OwnOrder => behindBody ? Behind : Before;

    protected override ClothType OwnType => ClothType.ACCESORY;

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        base.OnOverSocketRecieve(sender, socket);
        if (!IsWornIn(socket)) return;
        Physics.Refit(support: false, growth: behindBody ? null : wornGrowth);
        Physics.DraggableCollider!.Enabled = true;
        if (behindBody) DraggableObject.IsHiddenAt = IsBehindBody;
    }

    protected override void OnRemovedFromSocket(object sender, WFSocket socket)
    {
        DraggableObject.IsHiddenAt = null;
        base.OnRemovedFromSocket(sender, socket);
    }

    /// <summary>Only its sides show, as far as the hands hold nothing before them.</summary>
    bool IsBehindBody(Vector2 place)
    {
        var bounds = Physics.DraggableCollider!.Bounds;
        return MathF.Abs(place.X - bounds.Centre.X) < bounds.Size.X / 4 || wearer.Slots?.Hands.Any(hand => hand.DraggablesList.Exists(held => IsAt(held, place))) == true;
    }

    static bool IsAt(WFDraggableObject held, Vector2 place) => held.Physics.DraggableCollider is { IsFound: true } touched && touched.Contains(place);
}
