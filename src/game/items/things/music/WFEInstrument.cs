namespace Wrenfold.Extensions;

/// <summary>Makes music while somebody holds or wears it, in one beat with all who play. A shop dummy only keeps its hands on it.</summary>
public sealed class WFEInstrument : WFInteractive
{
    /// <summary>Which hands have enough to do with it.</summary>
    [Flags]
    public enum DisableHands : byte { None, Left, Right, Both }

    public SoundClip? loopSound;
    [Unsaved] public bool isPlaying;
    public DisableHands disableHands;
    public float volume = 1;

    readonly ClosedSlots hands = new();
    Wearer holder;
    TrayWatch? tray;
    OwnedSound? ac;
    WFEInstantiateParticleSystem? psInst;

    SoundSource? Music => ac?.Controller?.Source;

    protected override void Created()
    {
        base.Created();
        ac = new(this, loopSound, loop: true, volume: volume);
        tray = new(HandleVisible);
        FillFromCildren(out psInst);
    }

    /// <summary>Whoever has held it since yesterday begins to play when they are brought into the room, or take it again.</summary>
    protected override void Started()
    {
        SaveCare.Of(this).Settle(BeforeSave).Resume(AfterSave);
        if (GetObject<WFDraggableObject>()?.CurrentSocketParent is not { } socket) return;
        holder = Wearer.Holding(socket);
        tray!.Follow(holder.Character);
        CloseHands();
        // The hand has taken it in by now, as if it were given anew.
        StopEffects();
    }

    protected override void Removed()
    {
        base.Removed();
        tray!.Follow(null);
        hands.Open();
    }

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        holder = Wearer.Holding(socket);
        tray!.Follow(holder.Character);
        CloseHands();
        if (holder.Character != null) PlayEffects();
    }

    protected override void OnRemovedFromSocket(object sender, WFSocket socket)
    {
        if (!holder.Exists) return;
        tray!.Follow(null);
        hands.Open();
        if (holder.Character != null) StopEffects();
        holder = default;
    }

    /// <summary>A hand that holds it keeps it.</summary>
    void CloseHands()
    {
        hands.Open();
        if (holder.Slots is not { } slots) return;
        hands.CloseAround(GetObject<WFDraggableObject>(), Busy(slots.leftHand, DisableHands.Left), Busy(slots.rightHand, DisableHands.Right));

        WFSocket? Busy(WFSocket? hand, DisableHands side) => (disableHands & side) != 0 ? hand : null;
    }

    void HandleVisible(bool visible)
    {
        if (visible) PlayEffects();
        else Halt(pause);
    }

    public void PlayEffects()
    {
        if (holder.Character is { } player && player.IsInMenu()) return;
        play();
        psInst.Live()?.Play();
        isPlaying = true;
    }

    public void StopEffects() => Halt(stop);

    void Halt(Action silence)
    {
        silence();
        psInst.Live()?.Stop();
        isPlaying = false;
    }

    /// <summary>Joins in with whoever plays; alone it goes on where it was paused.</summary>
    public void play()
    {
        if (Music is { IsPlaying: false } music) music.JoinIn();
    }

    public void pause() => Music?.Pause();

    public void stop() => ac?.Stop();

    void BeforeSave() => SetVolume(0);

    void AfterSave() => SetVolume(volume);

    void SetVolume(float loudness)
    {
        if (ac?.Controller is { } controller) controller.Volume = loudness;
    }
}
