namespace Wrenfold.Custom.Hotel;

/// <summary>Lays out neatly what is in the things that a spawner hands out: the first in the middle, the others beside it.</summary>
public abstract class SetArranger : WFBehaviour
{
    /// <summary>A new thing pops up first, which takes some frames.</summary>
    const int MostFrames = 15;

    protected override void Started()
    {
        if (Object.FirstBelow<WFConstantSpawner>() is not { } spawner) return;
        foreach (var place in (ReadOnlySpan<Transform?>)[.. spawner.spawnTargets, spawner.poolTransform])
        {
            if (place.Live() == null) continue;
            foreach (var thing in place!.Object.AllBelow<WFDraggableObject>())
                if (HolderIn(thing) is { } holder) ResetInSocket(holder);
        }
        HandOut.Of(this, spawner)?.OnOut(HandleSpawn);
    }

    /// <summary>The socket in such a thing that holds the others.</summary>
    protected abstract WFSocket? HolderIn(WFDraggableObject thing);

    void HandleSpawn(WFDraggableObject thing)
    {
        if (HolderIn(thing) is not { } holder) return;
        WFCDebugLogDisplayer.OwnPrinter("respawn " + thing.Name, this);
        Run(YCheckSize(thing, holder));
    }

    Steps YCheckSize(WFDraggableObject thing, WFSocket holder)
    {
        for (var i = 0; i < MostFrames && thing.Live() != null && thing.Scale == Vector2.One; i++) yield return Wait.EndOfFrame;
        for (var i = 0; i < MostFrames && thing.Live() != null && thing.Scale != Vector2.One; i++) yield return Wait.EndOfFrame;
        WFCDebugLogDisplayer.OwnPrinter("start " + thing.Name, this);
        if (thing.Live() == null) yield break;
        CallHome(holder);
        ResetInSocket(holder);
    }

    /// <summary>A new one is full, also when what belongs in it was taken out of an older one and just lies about.</summary>
    static void CallHome(WFSocket holder)
    {
        foreach (var one in Scenes.All<WFDraggableObject>())
            if (one.StartSocket == holder && !one.HaveASocketParent() && OldestBack.IsPlain(one) && !WFPoolManager.Instance!.IsAway(one))
                holder.Receive(one, one.ContainsSocketTag(holder.socketTag), false, null, disableAnimation: true);
    }

    static void ResetInSocket(WFSocket holder)
    {
        var aside = (holder.Collider?.Bounds.Size.X ?? 0) / 4;
        for (var i = 0; i < holder.Count; i++)
        {
            var held = holder.DraggablesList[i];
            held.Physics.Kinematic = true;
            var width = held.Physics.DraggableCollider is BoxCollider box ? box.Size.X : 0;
            held.LocalPosition = new(i == 0 ? 0 : i % 2 == 0 ? aside : -aside, width / 2);
        }
    }
}
