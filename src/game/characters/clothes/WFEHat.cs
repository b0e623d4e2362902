namespace Wrenfold.Extensions;

/// <summary>Goes on the head, and may hide the hair under it.</summary>
public sealed class WFEHat : WFEClothItem
{
    [Flags]
    public enum HatEffect : byte { HideMainHair = 2, HideAllHair = 4, HideNothing = 8 }

    public Looks hatStates;
    public HatEffect effect = HatEffect.HideMainHair;

    /// <summary>It is drawn before a mask.</summary>
    public bool forceMaskBack;

    /// <summary>It falls off when its wearer lies down.</summary>
    public bool discardWhenSleeping = true;

    protected override Looks Pictures => hatStates;

    protected override ClothType OwnType => ClothType.HAT;

    protected override void Created()
    {
        // A save that finds it folded still knows how it looks on a head.
        if (hatStates.folded.Live() != null) hatStates.normal = hatStates.normal.Live() ?? DraggableObject.Sprites?.MainSprite.Live()?.Sprite;
        base.Created();
    }

    public void ChangeState(BaseClothState state, bool changeDragCollider) => Show(state, changeDragCollider);

    /// <summary>Hair and mask make room, for the hat that is worn or for this one.</summary>
    public void ShowHideHeadStuff(WFSocket socket, bool preview) => Wearer.Of(socket).SortHead(hat: preview ? this : null);

    public override void ActAsPreview(WFSocket socket, bool active)
    {
        base.ActAsPreview(socket, active);
        ShowHideHeadStuff(socket, active);
    }

    protected override void OnOverSocketEnter(object sender, WFSocket socket)
    {
        if (!IsWornIn(socket)) return;
        ShowHideHeadStuff(socket, true);
        base.OnOverSocketEnter(sender, socket);
    }

    protected override void OnOverSocketExit(object sender, WFSocket socket)
    {
        if (!IsWornIn(socket)) return;
        ShowHideHeadStuff(socket, false);
        base.OnOverSocketExit(sender, socket);
    }

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        base.OnOverSocketRecieve(sender, socket);
        ChangeState(IsWornIn(socket) ? BaseClothState.NORMAL : BaseClothState.FOLDED, true);
        if (!IsWornIn(socket)) return;
        ShowHideHeadStuff(socket, false);
        Physics.DraggableCollider!.Enabled = true;
        if (IsAroundFace) DraggableObject.IsHiddenAt = IsFace;
    }

    /// <summary>A veil, a hood or headphones: what reaches below the eyes leaves them free.</summary>
    bool IsAroundFace => CurrentCharacter?.visualData.eyesOpenRenderer.Live() is { } eyes && Physics.DraggableCollider!.Bounds.Bottom < eyes.Bounds.Bottom;

    protected override void OnRemovedFromSocket(object sender, WFSocket socket)
    {
        if (!IsWornIn(socket)) return;
        DraggableObject.IsHiddenAt = null;
        base.OnRemovedFromSocket(sender, socket);
        ChangeState(BaseClothState.FOLDED, true);
        ShowHideHeadStuff(socket, false);
    }

    /// <summary>In the hand it looks as on a head, but is no larger to the touch than lying.</summary>
    protected override void OnPointerDown(object sender, Vector2 position)
    {
        ChangeState(BaseClothState.FOLDED, true);
        ChangeState(BaseClothState.NORMAL, false);
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        if (!IsWorn) ChangeState(BaseClothState.FOLDED, true);
        base.OnPointerUp(sender, position);
    }
}
