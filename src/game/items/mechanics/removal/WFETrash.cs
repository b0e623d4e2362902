namespace Wrenfold.Extensions;

/// <summary>Whatever lands in it shrinks away and is back where it came from, with all that it carries.</summary>
public sealed class WFETrash : WFBehaviour
{
    const float Growth = 0.14f;

    /// <summary>For things whose own tag brings no sound.</summary>
    public SoundClip? throwSound;
    [Unsaved] public WFSocket? socket;

    /// <summary>What shrinks on its way in, and the size that it had.</summary>
    readonly Dictionary<WFDraggableObject, Vector3> arriving = [];

    protected override void Created()
    {
        if (!Fill(out socket)) return;
        Sockets.Hear(this, socket, HandleReceive, HandleRemoved, before: HandleBeforeReceive);
        // Nobody goes in with the stool that they sit on.
        SocketFilter.Refuse(this, socket, static thing => thing.Object.FirstBelow<Creature>() != null);
    }

    void HandleBeforeReceive(object sender, WFDraggableObject thing)
    {
        arriving[thing] = thing.Transform.LocalScale;
        Run(Shrink(thing));
    }

    Steps Shrink(WFDraggableObject thing)
    {
        for (var progress = 0f; progress < 1 && thing.Live() != null && arriving.ContainsKey(thing);)
        {
            progress = MathF.Min(1, progress + Growth * Clock.FrameTime);
            thing.Transform.LocalScale = Vector3.Lerp(thing.Transform.LocalScale, Vector3.Zero, progress);
            yield return Wait.Frame;
        }
    }

    /// <summary>Some things go back to their own place at once.</summary>
    void HandleRemoved(object sender, WFDraggableObject thing)
    {
        if (arriving.Remove(thing, out var size)) thing.Transform.LocalScale = size;
    }

    void HandleReceive(object sender, WFDraggableObject thing)
    {
        if (thing.ContainsTagType(socket!.socketTag.name)?.enterClip == null) WFSoundManager.Instance?.Play(throwSound);
        arriving.Remove(thing);
        Run(TakeAway(thing));
    }

    Steps TakeAway(WFDraggableObject thing)
    {
        yield return Wait.EndOfFrame;
        if (thing.Live() == null) yield break;
        socket!.Remove(thing);
        if (thing.Object.First<WFEFoodItem>() is { destroyForever: true })
        {
            thing.Object.Remove();
            yield break;
        }
        foreach (var carried in thing.Object.AllBelow<WFDraggableObject>())
            if (carried != thing) carried.DestroyMe();
        thing.DestroyMe();
    }
}
