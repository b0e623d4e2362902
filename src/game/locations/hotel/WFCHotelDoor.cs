namespace Wrenfold.Custom.Hotel;

/// <summary>
/// The lock of a guest room. It takes cards and keys, and shows which one is in it. After the right one the door can be opened and
/// shut by a tap, also when the key is gone again: nobody is ever locked in.
/// </summary>
public sealed class WFCHotelDoor : WFBehaviour
{
    const int Card = 4, None = 5;
    const float OpenX = -1;

    public WFSocket? socket;

    /// <summary>What shows each of the first three keys and the card, at every place where the lock is seen.</summary>
    public RObject[] keySprite1 = [], keySprite2 = [], keySprite3 = [], cardSprite = [];

    /// <summary>The one that opens this door.</summary>
    public int keytype;
    public bool foreceUnlock;
    public List<int> keyIDs = [];
    public int cardtype;

    /// <summary>The leaf.</summary>
    public RObject rdoor = new();

    protected override void Started() => RefWait.When(this, YSetup, rdoor);

    void YSetup()
    {
        if (rdoor.Target?.First<WFEClickObjectAnimation>() is not { } clickanim || socket.Live() is not { } slot) return;
        FrameEnds.Hear(this, clickanim, last: HandleOpen, first: HandleClosed);
        if (clickanim.index != 0) HandleOpen(clickanim);
        else HandleClosed(clickanim);

        Sockets.Hear(this, slot, HandleRecieve, HandleRemove);
        SocketFilter.Refuse(this, slot, thing => IgnoreDraggable(thing, default));
        SetSprites(None, false);
        foreach (var held in slot.DraggablesList) HandleRecieve(slot, held);
    }

    public bool IgnoreDraggable(WFDraggableObject draggable, Vector2 position) =>
        draggable.Object.First<WFEDataHolder>() is not { } data || data.ints != cardtype && !keyIDs.Contains(data.ints);

    void HandleRecieve(object sender, WFDraggableObject draggable)
    {
        if (draggable.Object.FirstBelow<WFEDataHolder>() is not { } data) return;
        SetSprites(LookOf(data), true);
        if (data.ints == keytype && rdoor.Target?.FirstBelow<BoxCollider>(inactiveToo: true) is { } click) click.Enabled = true;
    }

    void HandleRemove(object sender, WFDraggableObject draggable)
    {
        if (draggable.Object.FirstBelow<WFEDataHolder>() is { } data) SetSprites(LookOf(data), false);
    }

    int LookOf(WFEDataHolder data) => keyIDs.IndexOf(data.ints) is >= 0 and var key ? key : Card;

    /// <summary>The lock goes with the leaf.</summary>
    void HandleOpen(object sender) => PutLock(OpenX);

    void HandleClosed(object sender) => PutLock(0);

    void PutLock(float x)
    {
        if (socket.Live() is { } slot) slot.Transform.LocalPosition = slot.Transform.LocalPosition with { X = x };
    }

    public void SetSprites(int type, bool show)
    {
        for (var i = 0; i < cardSprite.Length; i++)
        {
            if (type is 3 or Card)
            {
                Show(cardSprite[i], show);
                continue;
            }
            Show(keySprite1[i], type == 0 && show);
            Show(keySprite2[i], type == 1 && show);
            Show(keySprite3[i], type == 2 && show);
            if (type >= None) Show(cardSprite[i], false);
        }
    }

    static void Show(RObject look, bool shown) => look.Target?.Active = shown;

    /// <summary>What lies in the lock can be taken by the whole of its picture.</summary>
    public void UpdateCols()
    {
        foreach (var held in socket.Live()?.DraggablesList ?? []) held.Physics.Refit();
    }
}
