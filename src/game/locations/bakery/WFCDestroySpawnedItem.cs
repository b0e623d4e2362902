namespace Wrenfold.Custom.Bakery;

/// <summary>Something that does not lie about for long: it goes home after a while, unless it was put into a place.</summary>
public sealed class WFCDestroySpawnedItem : WFInteractive
{
    public float destroyDelay;
    public bool dontDestroyIfInSocket = true;

    protected override void SwitchedOn()
    {
        base.SwitchedOn();
        CallLater(nameof(DestroyItem), destroyDelay);
    }

    protected override void SwitchedOff()
    {
        base.SwitchedOff();
        CancelCalls(nameof(DestroyItem));
    }

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        base.OnOverSocketRecieve(sender, socket);
        if (dontDestroyIfInSocket) CancelCalls(nameof(DestroyItem));
    }

    void DestroyItem()
    {
        // It may have been put into a place that was shut, and is seen again.
        if (GetObject<WFDraggableObject>() is not { } item || dontDestroyIfInSocket && item.HaveASocketParent()) return;
        // Not out of the hand.
        if (item.IsMoving) CallLater(nameof(DestroyItem), destroyDelay);
        else item.DestroyMe();
    }
}
