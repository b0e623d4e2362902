namespace Wrenfold.Extensions;

/// <summary>
/// A glove, or a pair of them. A pair is one thing: it sits on the left hand, while a second glove that is never saved shows on
/// the right one, and whoever takes one off takes both. Size and turn of a hand are those of its place on the body.
/// </summary>
public sealed class WFEGloves : WFEClothItem
{
    public bool twoHanded;

    /// <summary>The hand in it holds nothing.</summary>
    public bool disableHandSocket;

    /// <summary>It is drawn behind the outfit.</summary>
    public bool behindClothing;
    public SoundClip? soundOnPlacementOnChar;

    readonly GhostCopy secondPreview;
    readonly ClosedSlots hands = new();
    OwnedSound? sound;

    /// <summary>The glove on the other hand: each of a worn pair knows its partner.</summary>
    WFEGloves? partner;

    /// <summary>It was made for the other hand and goes when the pair is taken off.</summary>
    bool isCopy;

    public WFEGloves() => secondPreview = new(this);

    protected override ClothType OwnType => ClothType.GLOVE;

    protected override void Created()
    {
        base.Created();
        sound = new(this, soundOnPlacementOnChar);
    }

    protected override void Removed()
    {
        base.Removed();
        secondPreview.End();
        hands.Open();
    }

    static bool IsLeft(WFSocket socket) => socket.socketTag.IsEqual(WFTagsDefinitions.DefaultSocketTags.CharGloveLeft);

    /// <summary>The glove's place on the other hand.</summary>
    static WFSocket? Opposite(WFSocket socket) => Wearer.Of(socket).Slots is { } slots ? IsLeft(socket) ? slots.gloveRight : slots.gloveLeft : null;

    protected override void OnOverSocketEnter(object sender, WFSocket socket)
    {
        if (!IsWornIn(socket)) return;
        base.OnOverSocketEnter(sender, socket);
        if (twoHanded && Opposite(socket).Live() is { } other) ShowPreview(secondPreview, other);
        Wearer.Of(socket).SortShoesAndGloves(left: IsLeft(socket) || twoHanded ? this : null, right: !IsLeft(socket) || twoHanded ? this : null);
    }

    protected override void OnOverSocketExit(object sender, WFSocket socket)
    {
        secondPreview.End();
        base.OnOverSocketExit(sender, socket);
        Wearer.Of(socket).SortShoesAndGloves();
    }

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        if (twoHanded && !isCopy && IsWornIn(socket) && !IsLeft(socket) && Opposite(socket).Live() is { } left)
        {
            socket.Remove(DraggableObject);
            Put(DraggableObject, left);
            if (socket.IsPlayingSoundThisReceive) sound!.Play();
            return;
        }
        base.OnOverSocketRecieve(sender, socket);
        if (!IsWornIn(socket)) return;
        Physics.DraggableCollider!.Enabled = true;
        if (twoHanded && !isCopy) PutOnSecond(socket);
        if (disableHandSocket && CurrentCharacter?.socketData is { } slots) hands.Close(IsLeft(socket) ? slots.leftHand : slots.rightHand);
        Wearer.Of(socket).SortShoesAndGloves();
        if (socket.IsPlayingSoundThisReceive && !isCopy) sound!.Play();
    }

    void PutOnSecond(WFSocket socket)
    {
        if (partner.Live() != null || Opposite(socket).Live() is not { } other) return;
        var copy = Object.Copy(parent: null).First<WFEGloves>()!;
        copy.Object.NeverSaved = true;
        copy.isCopy = true;
        (partner, copy.partner) = (copy, this);
        other.DiscardAll();
        Put(copy.DraggableObject, other);
    }

    /// <summary>Silently: one sound is enough for both hands.</summary>
    static void Put(WFDraggableObject glove, WFSocket hand) => hand.Receive(glove, glove.ContainsSocketTag(hand.socketTag), false, null, true);

    protected override void RemovedFromSocket(object sender, WFDraggableObject draggable)
    {
        base.RemovedFromSocket(sender, draggable);
        if (draggable != DraggableObject) return;
        hands.Open();
        if (partner.Live() is not { } other) return;
        if (!isCopy) other.Vanish();
        else if (!draggable.IsMoving) other.DraggableObject.CurrentSocketParent?.Discard(other.DraggableObject);
    }

    /// <summary>The finger that takes the copy holds the true glove instead.</summary>
    protected override void OnPointerDown(object sender, Vector2 position)
    {
        base.OnPointerDown(sender, position);
        if (isCopy && partner.Live() is { } first) WFCameraManager.Instance?.SetDraggable(DraggableObject, first.DraggableObject, position);
    }

    void Vanish()
    {
        partner!.partner = null;
        hands.Open();
        if (DraggableObject.CurrentSocketParent is { } hand)
        {
            hand.OnRemovedObject -= RemovedFromSocket;
            hand.ForceRemove(DraggableObject);
        }
        Active = false;
        Object.Remove();
    }
}
