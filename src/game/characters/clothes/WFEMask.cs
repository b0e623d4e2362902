/*
 * Follows a mask through being dragged and worn, and keeps the wearer's head in step. Picking it
 * up shows the drag picture; over a socket where it can be worn it turns to the normal picture,
 * and the head is sorted as if it were on. Leaving or landing ends that preview. Landing can also
 * close the glasses slot, which opens again when the mask is taken off or removed.
 */
namespace Wrenfold.Extensions;

/// <summary>Goes over the face. Glasses make way for it, as far as it needs their place.</summary>
public sealed class WFEMask : WFEClothItem
{
    /// <summary>Its wearer can neither eat nor drink.</summary>
    public bool blockMouth;
    public Looks maskStates;

    /// <summary>It is drawn before a hat.</summary>
    public bool maskInFront;

    /// <summary>It has only the normal picture.</summary>
    public bool singleState;
    public bool keepHairAndWig = true;
    public bool discardGlasses = true;

    readonly ClosedSlots glasses = new();

    protected override Looks Pictures => singleState ? new() { normal = maskStates.normal } : maskStates;

    protected override ClothType OwnType => ClothType.MASK;

    protected override void Removed()
    {
        base.Removed();
        // A mask can go while it is still worn, so the slot it closed is opened here as well as in
        // OnRemovedFromSocket.
        glasses.Open();
    }

    protected override void Started()
    {
        if (!IsWorn) Show(DraggableObject.CurrentSocketParent == null ? BaseClothState.FOLDED : BaseClothState.HANGED);
    }

    /// <summary>Hair and hat make room, for the mask that is worn or for this one.</summary>
    public void ShowHideHeadStuff(WFSocket socket, bool preview) => Wearer.Of(socket).SortHead(mask: preview ? this : null);

    public override void ActAsPreview(WFSocket socket, bool active)
    {
        base.ActAsPreview(socket, active);
        ShowHideHeadStuff(socket, active);
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        Show(dragState);
        base.OnPointerDown(sender, position);
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        Show(IsWorn ? BaseClothState.NORMAL : BaseClothState.FOLDED);
        base.OnPointerUp(sender, position);
    }

    protected override void OnOverSocketEnter(object sender, WFSocket socket)
    {
        if (!IsWornIn(socket)) return;
        Show(BaseClothState.NORMAL);
        base.OnOverSocketEnter(sender, socket);
        ShowHideHeadStuff(socket, true);
    }

    protected override void OnOverSocketExit(object sender, WFSocket socket)
    {
        if (!IsWornIn(socket)) return;
        Show(dragState);
        base.OnOverSocketExit(sender, socket);
        ShowHideHeadStuff(socket, false);
    }

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        if (!IsWornIn(socket)) return;
        base.OnOverSocketRecieve(sender, socket);
        Show(BaseClothState.NORMAL);
        // With false, SortHead gets null instead of this mask, so the head is sorted by what is
        // worn and no longer by the preview.
        ShowHideHeadStuff(socket, false);
        Physics.SetTouchable(true);
        if (discardGlasses) glasses.Close(Wearer.Of(socket).Slots?.glasses);
    }

    protected override void OnRemovedFromSocket(object sender, WFSocket socket)
    {
        // Unlike the other socket handlers, this one does not ask IsWornIn, so leaving any socket
        // folds the mask.
        Show(BaseClothState.FOLDED);
        base.OnRemovedFromSocket(sender, socket);
        ShowHideHeadStuff(socket, false);
        glasses.Open();
    }
}
