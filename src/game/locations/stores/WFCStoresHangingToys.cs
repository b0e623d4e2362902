namespace Wrenfold.Custom;

/// <summary>A ring of hooks that turns and sings while a toy hangs on each.</summary>
public sealed class WFCStoresHangingToys : WFBehaviour
{
    /// <summary>So often in a round each toy hangs free of all others.</summary>
    const int Stops = 12;

    public SoundClip? loop;

    readonly List<WFSocket> sockets = [];
    readonly OneRun rollOut;
    OwnedSound? music;

    /// <summary>The share of its round at which it stopped.</summary>
    float turned;

    public event Action? OnCarouselStart;

    public WFCStoresHangingToys() => rollOut = new(this);

    protected override void Started()
    {
        music = new(this, loop, loop: true);
        sockets.AddRange(Object.AllOwn<WFSocket>());
        foreach (var hook in sockets) Sockets.Hear(this, hook, Socket_OnReceivedObject, Socket_OnRemovedObject);
        SaveCare.Of(this).Refresh(_ => StartIfFull());
    }

    public bool CheckSockets() => sockets.TrueForAll(static hook => hook.FirstChild.Live() != null);

    void Socket_OnReceivedObject(object sender, WFDraggableObject toy) => StartIfFull();

    void StartIfFull()
    {
        if (!CheckSockets() || Object.First<AnimatorComponent>() is not { } ring) return;
        rollOut.Stop();
        music!.Set(true);
        if (ring.IsIn("Play")) return;
        ring.Play("Play", turned);
        OnCarouselStart?.Invoke();
    }

    void Socket_OnRemovedObject(object sender, WFDraggableObject toy)
    {
        music!.Stop();
        if (Object.First<AnimatorComponent>() is not { } ring || !ring.IsIn("Play")) return;
        rollOut.Start(RollOut(ring), WhileRunning.Ignore);
    }

    Steps RollOut(AnimatorComponent ring)
    {
        var (_, seconds, rounds) = ring.Current();
        yield return (1 - rounds * Stops % 1) / Stops * seconds;
        turned = ring.Current().Time % 1;
        ring.Play("Default");
    }
}
