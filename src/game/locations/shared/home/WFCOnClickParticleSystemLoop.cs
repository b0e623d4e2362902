/*
 * Toggles a particle effect by tap, with a looping sound and an event for each direction. The
 * effect's own isPlaying is the state that both ToggleParticleSystem and SetSound go by. InRoom
 * calls SetSound, so that the sound depends on the room as well as on the effect.
 */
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
    InRoom? room;

    protected override void Started()
    {
        if (sound.Live() == null) WFCDebugLogDisplayer.OwnPrinter($"MISSING SOUND ON SCRIPT: {nameof(WFCOnClickParticleSystemLoop)} {Name}", this);
        humming = new(this, sound, loop: true);
        // Without an effect no room is watched and taps do nothing, which is why room may be null
        // in Removed.
        if (!Fill(out ps)) return;
        if (ps.isPlaying) ps.Play();
        room = new(this, name => name == currentRoom.RoomName, SetSound);
    }

    protected override void Removed()
    {
        base.Removed();
        room?.Leave();
    }

    protected override void Tapped(Vector2 position) => ToggleParticleSystem();

    public void ToggleParticleSystem()
    {
        if (ps.Live() is not { } effect) return;
        // Turned over first, because the sound, the effect and the choice of event below all read
        // the new value.
        effect.isPlaying = !effect.isPlaying;
        humming?.Set(effect.isPlaying);
        if (effect.isPlaying) effect.Play();
        else effect.particleSys.Live()?.Stop();
        (effect.isPlaying ? OnPlayParticleSystem : OnStopParticleSystem)?.Invoke(this);
    }

    void SetSound(bool isHere) => humming?.Set(isHere && ps.Live() is { isPlaying: true });
}
