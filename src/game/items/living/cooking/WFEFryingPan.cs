namespace Wrenfold.Extensions;

/// <summary>A pan looks and measures one way on its hook and another in the hand. Held over a plate, it lets the egg slide there.</summary>
public sealed class WFEFryingPan : WFInteractive
{
    const float SlideDelay = 1;

    /// <summary>Each has two boxes, which the pan takes over with the look.</summary>
    public Transform? hangedState, notHangedState;
    public WFSocketTag hangedSocket = new(), stoveSocket = new(), plateSocket = new();

    WFSocket? tempSock;
    bool isOver, alreadyCalled;

    WFSocket? Inside => Object.FirstOwn<WFSocket>();

    WFEEgg? Egg => Inside?.FirstChild?.Object.First<WFEEgg>();

    protected override void Created()
    {
        base.Created();
        // Hung up it shows only its back, and nobody would find the food again.
        if (GetObject<WFDraggableObject>() is { } pan) SocketFilter.Refuse(this, pan, socket => socket.socketTag == hangedSocket.socketTag && Inside is { FirstChild: not null });
        // A room may begin with it on the stove, which measures it soon.
        if (Object.FirstAbove<WFSocket>() is { } holder && holder.socketTag == stoveSocket.socketTag) Change(hangedState, notHangedState);
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (!Change(hangedState, notHangedState)) return;
        // It hung far below its hook, and would float above the finger from now on.
        GetObject<WFDraggableObject>()?.PointerOffset = WorldPosition - Object.First<BoxCollider>()!.Bounds.Centre.Flat();
    }

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        if (socket.socketTag == hangedSocket.socketTag) Change(notHangedState, hangedState);
    }

    bool Change(Transform? from, Transform? to)
    {
        if (from.Live() is not { Object.Active: true } old || to.Live() is not { } look) return false;
        var (mine, others) = (Object.All<BoxCollider>(), look.Object.All<BoxCollider>());
        for (var i = 0; i < Math.Min(2, Math.Min(mine.Count, others.Count)); i++) (mine[i].Size, mine[i].Offset) = (others[i].Size, others[i].Offset);
        old.Object.Active = false;
        look.Object.Active = true;
        return true;
    }

    protected override void OnOverSocketExit(object sender, WFSocket socket)
    {
        if (socket.socketTag == stoveSocket.socketTag) Egg?.StopAllCooking();
        isOver = alreadyCalled = false;
        tempSock = null;
        CancelCalls(nameof(DiscardingEgg));
    }

    protected override void OnOverSocketHold(object sender, WFSocket socket)
    {
        isOver |= socket.socketTag == plateSocket.socketTag && Egg is { isCooked: true };
        if (!isOver || alreadyCalled) return;
        alreadyCalled = true;
        tempSock = socket;
        CallLater(nameof(DiscardingEgg), SlideDelay);
    }

    public void DiscardingEgg()
    {
        if (tempSock.Live() is not { } plate || Egg?.GetObject<WFDraggableObject>() is not { } egg || !plate.CanRecieve(egg)) return;
        Inside!.Remove(egg);
        plate.Receive(egg, new(plate.socketTag, plateSocket.offset, plateSocket.rotate, false));
    }
}
