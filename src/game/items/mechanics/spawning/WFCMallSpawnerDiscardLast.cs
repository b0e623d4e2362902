namespace Wrenfold.Custom;

/// <summary>What the spawner beside it brings out pushes away what still lies there.</summary>
public class WFCMallSpawnerDiscardLast : WFBehaviour
{
    protected override void Started()
    {
        var spawner = Object.First<WFSpawnerBase>();
        // A finger may have taken it from there already.
        if (HandOut.Of(this, spawner)?.OnOut(item => PushOthersAway(item, (spawner as WFClickSpawner)?.spawnTarget.Live()?.Object ?? item.Object.Parent)) == null) WFCDebugLogDisplayer.OwnPrinter(this + " spawner not found.", this);
    }

    static void PushOthersAway(WFDraggableObject draggable, SceneObject? place)
    {
        if (place == null) return;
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
