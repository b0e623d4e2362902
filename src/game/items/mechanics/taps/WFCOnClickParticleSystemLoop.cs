namespace Wrenfold.Custom.Common;

/// <summary>A tap starts an effect, the next one ends it. It is heard in its own room only.</summary>
public sealed class WFCOnClickParticleSystemLoop : TapReaction
{
    public event Delegate? OnPlayParticleSystem, OnStopParticleSystem;

    public SoundClip? sound;

    /// <summary>Where it stands.</summary>
    public WFGeneralGameManager.RoomInformations currentRoom = new();

    OwnedSound? humming;
    WFEInstantiateParticleSystem? ps;

    protected override void Started()
    {
        if (sound.Live() == null) WFCDebugLogDisplayer.OwnPrinter($"MISSING SOUND ON SCRIPT: {nameof(WFCOnClickParticleSystemLoop)} {Name}", this);
        humming = new(this, sound, loop: true);
        if (!Fill(out ps)) return;
        if (ps.isPlaying) ps.Play();
        RoomChange.Hear(this, HandleRoomChanged);
        if (WFCameraManager.Instance?.currentRoom is { } room) HandleRoomChanged(room);
    }

    protected override void Tapped(Vector2 position) => ToggleParticleSystem();

    public void ToggleParticleSystem()
    {
        if (ps.Live() is not { } effect) return;
        effect.isPlaying = !effect.isPlaying;
        humming?.Set(effect.isPlaying);
        effect.Set(effect.isPlaying);
        (effect.isPlaying ? OnPlayParticleSystem : OnStopParticleSystem)?.Invoke(this);
    }

    /// <summary>Also between two other rooms: it may have been carried off and started there.</summary>
    void HandleRoomChanged(WFGeneralGameManager.RoomInformations room) =>
        humming?.Set(room.RoomName == currentRoom.RoomName && ps.Live() is { isPlaying: true });
}
