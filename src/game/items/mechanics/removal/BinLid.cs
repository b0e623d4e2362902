namespace Wrenfold.Extensions;

/// <summary>
/// The lid of a bin. It opens for whatever is held over it and shuts again by itself; a tap opens it too. Every morning it is shut.
/// <code>_ = new BinLid(this, mouth, button, open => lid.Active = open) { Opens = creak, Shuts = clap };</code>
/// </summary>
public sealed class BinLid
{
    const float AfterDrop = 0.5f, AfterTap = 1;

    readonly WFBehaviour owner;
    readonly WFSocket? bin;
    readonly Action<bool> show;
    readonly OneRun shutting;

    public BinLid(WFBehaviour owner, WFSocket? bin, WFClickableObject? button, Action<bool> show, TapMoment moment = TapMoment.Press)
    {
        (this.owner, this.bin, this.show, shutting) = (owner, bin, show, new(owner));
        Taps.Hear(owner, button, HandleTap, moment);
        SaveCare.Of(owner).Settle(() => Set(false));
        Set(false);
        Sockets.HearOver(owner, bin, enter: HandleEnter, exit: HandleExit);
        Sockets.Hear(owner, bin, HandleReceived);
    }

    public SoundClip? Opens { get; init; }
    public SoundClip? Shuts { get; init; }
    public float Volume { get; init; } = 1;
    public bool IsOpen { get; private set; }

    void HandleEnter(object sender, WFDraggableObject thing, Vector2 position) => Open();

    void HandleExit(object sender, WFDraggableObject thing, Vector2 position) => ShutAfter(AfterDrop);

    void HandleReceived(object sender, WFDraggableObject thing) => ShutAfter(AfterDrop);

    void HandleTap()
    {
        if (IsOpen)
        {
            Set(false);
            return;
        }
        Open();
        ShutAfter(AfterTap);
    }

    void Open()
    {
        shutting.Stop();
        if (IsOpen) return;
        Set(true);
        Play(Opens);
    }

    /// <summary>Who drops something leaves as well: the lid shuts once.</summary>
    void ShutAfter(float seconds)
    {
        if (IsOpen) shutting.Start(Shut(seconds));
    }

    Steps Shut(float seconds)
    {
        yield return seconds;
        // Another finger may hold something over it.
        if (!IsOpen || bin.Live()?.GetSensedObjects().Count > 0) yield break;
        Set(false);
        Play(Shuts);
    }

    void Set(bool open) => show(IsOpen = open);

    void Play(SoundClip? sound) => WFSoundManager.Instance?.Play(sound, Volume, is3D: true, target: owner.Transform);
}
