namespace Wrenfold.Custom.Wedding;

/// <summary>A table that wraps what is laid into its middle. The next present can be made when the last one has been taken.</summary>
public sealed class WFCWeddingGiftWrapper : WFBehaviour
{
    public WFClickSpawner? spawner;
    public SoundClip? sound;

    HandOut? boxes;

    protected override void Started()
    {
        if (Object.First<WFSocket>() is not { } socket || spawner.Live() is not { } store) return;
        boxes = HandOut.Of(this, store);
        SocketFilter.Refuse(this, socket, thing => store.spawnTarget.Live() is { Children.Count: > 0 } || IsNoPresent(thing));
        WhileHeld.In(this, socket, thing => Wrap(socket, thing), static _ => { });
    }

    /// <summary>Whatever holds or hands out something stays in use on the table.</summary>
    static bool IsNoPresent(WFDraggableObject thing) =>
        Packing.IsRefused(thing) || thing.Name.Contains("flower", StringComparison.OrdinalIgnoreCase) || thing.Object.Has<WFECup>()
        || thing.Object.FirstBelow<WFSpawnerBase>() != null || thing.Object.FirstBelow<WFSocket>() != null;

    void Wrap(WFSocket socket, WFDraggableObject thing)
    {
        socket.Remove(thing);
        if (boxes?.Ask() is not { } box)
        {
            thing.BeginDrop();
            return;
        }
        WFSoundManager.Instance?.Play(sound, is3D: true, target: Transform);
        box.canBeDestroyed = thing.canBeDestroyed;
        box.Object.First<WFEMallGiftBox>()?.Pack(thing);
        box.Object.FirstBelow<WFEInstantiateParticleSystem>()?.Play();
    }
}
