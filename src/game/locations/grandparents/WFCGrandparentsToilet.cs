namespace Wrenfold.Custom.Grandparents;

/// <summary>
/// Under its lid there is room for somebody to sit, for a brush that scrubs, and for rubbish. Sitting and scrubbing exclude
/// each other, and when the lid falls, everything is thrown out.
/// </summary>
public sealed class WFCGrandparentsToilet : WFInteractive
{
    public RComponent rSittingSocket = new(), rTrashSocket = new(), rBrushSocket = new();

    /// <summary>What the holder of the brush plays.</summary>
    public string brushAnimation = "";

    [Unsaved] public WFSocket? sittingSocket, trashSocket, brushSocket;
    [Unsaved] public bool open;

    readonly Hold closed = new();

    protected override void Started()
    {
        AtEnd(closed.Release);
        RefWait.When(this, Join, rSittingSocket, rBrushSocket, rTrashSocket);
    }

    void Join()
    {
        sittingSocket = rSittingSocket.GetTarget<WFSocket>();
        brushSocket = rBrushSocket.GetTarget<WFSocket>();
        trashSocket = rTrashSocket.GetTarget<WFSocket>();
        if (!FillFromCildren<WFEClickObjectAnimation>(out var lid)) return;
        FrameEnds.Hear(this, lid, last: Open, first: Shut);
        open = lid.objects[^1].Live() is { Active: true };
        WhileHeld.In(this, sittingSocket, _ => Apply(), StandUp);
        WhileHeld.In(this, brushSocket, Scrub, _ => Apply());
        // A room that has changed since yesterday begins with the lid shut.
        if (open) Apply();
        else Empty();
    }

    void Open(object sender)
    {
        open = true;
        Apply();
    }

    void Shut(object sender)
    {
        open = false;
        Empty();
    }

    void Empty()
    {
        brushSocket.Live()?.DiscardAll();
        trashSocket.Live()?.DiscardAll();
        sittingSocket.Live()?.DiscardAll();
        Apply();
    }

    void Scrub(WFDraggableObject brush)
    {
        Apply();
        brushSocket!.Object.First<AnimatorComponent>()?.Play(brushAnimation, 0);
    }

    void StandUp(WFDraggableObject sitter)
    {
        sitter.Object.First<WFECharacterController>()?.ChangeToStanding();
        Apply();
    }

    void Apply()
    {
        closed.Release();
        var (isTaken, isScrubbed) = (sittingSocket.Live() is { Count: > 0 }, brushSocket.Live() is { Count: > 0 });
        Close(sittingSocket, isScrubbed);
        Close(brushSocket, isTaken);
        Close(trashSocket, isTaken || isScrubbed);
    }

    void Close(WFSocket? place, bool isInTheWay)
    {
        if ((!open || isInTheWay) && place.Live() is { } socket) closed.Take(socket);
    }
}
