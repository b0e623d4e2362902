namespace Wrenfold.Custom;

/// <summary>What the spawner beside it brings out pushes away what still lies there.</summary>
public class WFCMallSpawnerDiscardLast : WFBehaviour
{
    protected override void Started()
    {
        if (HandOut.Of(this, Object.First<WFSpawnerBase>())?.OnOut(PushOthersAway) == null) WFCDebugLogDisplayer.OwnPrinter(this + " spawner not found.", this);
    }

    static void PushOthersAway(WFDraggableObject draggable)
    {
        if (draggable.Live()?.Object.Parent is not { } place) return;
        var socket = place.First<WFSocket>();
        foreach (var old in place.AllBelow<WFDraggableObject>())
        {
            if (old == draggable || old.Object.Parent != place) continue;
            if (socket != null) socket.Discard(old);
            else old.BeginDrop();
            if (!old.StayBeside(draggable)) old.RollAside();
        }
    }
}
