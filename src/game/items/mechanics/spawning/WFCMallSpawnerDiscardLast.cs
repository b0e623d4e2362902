namespace Wrenfold.Custom;

/// <summary>What the spawner beside it brings out pushes away what still lies there.</summary>
public sealed class WFCMallSpawnerDiscardLast : WFBehaviour
{
    WFSpawnerBase? spawner;

    protected override void Started()
    {
        if (Fill(out spawner)) spawner.OnDraggableSpawned += Spawner_OnDraggableSpawned;
        else WFCDebugLogDisplayer.OwnPrinter(this + " spawner not found.", this);
    }

    protected override void Removed()
    {
        if (spawner.Live() is { } source) source.OnDraggableSpawned -= Spawner_OnDraggableSpawned;
    }

    void Spawner_OnDraggableSpawned(object sender, WFDraggableObject draggable)
    {
        if (draggable.Live()?.Object.Parent is not { } place) return;
        var socket = place.First<WFSocket>();
        foreach (var old in place.AllBelow<WFDraggableObject>())
        {
            if (old == draggable || old.Object.Parent != place) continue;
            if (socket != null) socket.Discard(old);
            else old.BeginDrop();
            old.RollAside();
        }
    }
}
