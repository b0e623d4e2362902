namespace Wrenfold.Extensions;

/// <summary>A fork for fried eggs: it takes a bite from a plate after a moment, and a mouth takes it off.</summary>
public sealed class WFEFork : WFInteractive, IMouthful
{
    const float BiteDelay = 1;

    /// <summary>The bit of egg on the fork.</summary>
    public Transform? egg;
    public WFSocketTag plateSocket = new();
    public WFHoverTag charMouthHover = new(), petMouthHover = new();
    public bool isOverMouth, alreadyCalledMouth, isOverPlate, alreadyCalledPlate;

    WFSocket? lastSock;

    public bool IsReady => egg.Live() is { Object.Active: true };

    protected override void Started() => Things.Hear(this, GetObject<WFDraggableObject>(), gone: _ => ShowEgg(false));

    static WFEEgg? EggOn(WFSocket plate) => plate.Object.FirstBelow<WFEEgg>() is { isCooked: true } egg ? egg : null;

    protected override void OnOverSocketHold(object sender, WFSocket socket)
    {
        if (socket.socketTag != plateSocket.socketTag) return;
        isOverPlate |= EggOn(socket) != null;
        if (!isOverPlate || alreadyCalledPlate || IsReady || Object.First<WFESilverware>() is { isEmpty: false }) return;
        alreadyCalledPlate = true;
        lastSock = socket;
        CallLater(nameof(EatingEgg), BiteDelay);
    }

    public void EatingEgg()
    {
        if (lastSock.Live() is not { } plate || EggOn(plate) is not { } fried) return;
        ShowEgg(true);
        fried.ChangeState();
    }

    void ShowEgg(bool on)
    {
        if (egg.Live() is { } bit) bit.Object.Active = on;
    }

    protected override void OnOverSocketExit(object sender, WFSocket socket)
    {
        if (socket.socketTag != plateSocket.socketTag) return;
        isOverPlate = alreadyCalledPlate = false;
        lastSock = null;
        CancelCalls();
    }

    /// <summary>A finger that holds it still feeds as well as one that moves.</summary>
    protected override void OnOverHoverHold(object sender, WFHovering hover) => Feed(hover);

    protected override void OnOverHoverDrag(object sender, WFHovering hover) => Feed(hover);

    void Feed(WFHovering hover)
    {
        isOverMouth |= IsMouth(hover);
        if (!isOverMouth || alreadyCalledMouth || !IsReady) return;
        alreadyCalledMouth = true;
        ShowEgg(false);
        Mouth.Bite(hover, GetObject<WFDraggableObject>()!, Color.White);
    }

    bool IsMouth(WFHovering hover) => hover.hoverTag == charMouthHover.hoverTag || hover.hoverTag == petMouthHover.hoverTag;

    protected override void OnOverHoverExit(object sender, WFHovering hover)
    {
        if (IsMouth(hover)) isOverMouth = alreadyCalledMouth = false;
    }
}
