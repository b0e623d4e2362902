namespace Wrenfold.Extensions;

/// <summary>A scarf, a tie or a necklace.</summary>
public sealed class WFENeck : WFEClothItem
{
    const int OnOutfit = 52;

    public Looks hatStates;

    /// <summary>It has only the normal picture.</summary>
    public bool singleState;

    protected override Looks Pictures => singleState ? new() { normal = hatStates.normal } : hatStates;

    protected override ClothType OwnType => ClothType.NECK;

    /// <summary>On the outfit and the strap of a bag, below what the hands hold.</summary>
    protected override int? OwnOrder => OnOutfit;

    /// <summary>It is folded before it comes to rest on a board.</summary>
    protected override int Rank => 3;

    protected override void Started()
    {
        if (!IsWorn) Show(BaseClothState.FOLDED);
    }

    protected override void OnPointerDown(object sender, Vector2 position) => Show(dragState, refit: false);

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        base.OnPointerUp(sender, position);
        if (!IsWorn) Show(BaseClothState.FOLDED);
    }

    protected override void OnOverSocketEnter(object sender, WFSocket socket)
    {
        if (!IsWornIn(socket)) return;
        Show(BaseClothState.NORMAL, refit: false);
        base.OnOverSocketEnter(sender, socket);
    }

    protected override void OnOverSocketExit(object sender, WFSocket socket)
    {
        Show(dragState, refit: false);
        base.OnOverSocketExit(sender, socket);
    }

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        base.OnOverSocketRecieve(sender, socket);
        if (!IsWornIn(socket)) return;
        Show(BaseClothState.NORMAL);
        Physics.DraggableCollider!.Enabled = true;
    }

    protected override void OnRemovedFromSocket(object sender, WFSocket socket)
    {
        base.OnRemovedFromSocket(sender, socket);
        Show(BaseClothState.FOLDED);
    }
}
