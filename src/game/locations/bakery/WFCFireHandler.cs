/*
 * Ties a stove's fire to its looping sound. A press kindles the fire and plays the sound, while a
 * log only kindles it. The fire's own start and end events keep _fireIsBurning in step, and the
 * door reads that flag when it opens.
 */
namespace Wrenfold.Custom.Bakery;

/// <summary>The fire of a stove. A press or a log kindles it, and every morning it burns.</summary>
public sealed class WFCFireHandler : WFInteractive
{
    const float FIRE_SOUND_DURATION = 5;

    public WFEFire? fireRefference;
    public SoundClip? sound;
    public WFEClickObjectAnimation? stoveDoor;

    OwnedSound? _audio;
    bool _fireIsBurning = true;

    protected override void Started()
    {
        _audio = new(this, sound, loop: true);
        Sockets.Hear(this, Object.FirstOwn<WFSocket>(), HandleLog);
        if (fireRefference.Live() is { } fire)
        {
            fire.OnFireStart += HandleFireStart;
            fire.OnFireEnd += HandleFireEnd;
            // The lambda holds the very fire that was subscribed to, so the handlers come off it
            // even if the field has changed since.
            AtEnd(() =>
            {
                fire.OnFireStart -= HandleFireStart;
                fire.OnFireEnd -= HandleFireEnd;
            });
        }
        FrameEnds.Hear(this, stoveDoor, last: HandleDoorOpen, first: HandleDoorShut);
        SaveCare.Of(this).Settle(StopSound).Refresh(_ => fireRefference.Live()?.FireUp());
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        base.OnPointerDown(sender, position);
        fireRefference.Live()?.FireUp();
        PlaySound();
    }

    public void PlaySound()
    {
        _audio?.Play();
        // Without this an older stop would cut the new run short: played at 0 and again at 3
        // seconds, it would fall silent at 5 instead of 8.
        CancelCalls(nameof(StopSound));
        CallLater(nameof(StopSound), FIRE_SOUND_DURATION);
    }

    public void StopSound() => _audio?.Stop();

    void HandleLog(object sender, WFDraggableObject log) => fireRefference.Live()?.FireUp();

    void HandleFireStart(object sender) => _fireIsBurning = true;

    void HandleFireEnd(object sender)
    {
        _fireIsBurning = false;
        StopSound();
    }

    void HandleDoorOpen(object sender)
    {
        if (_fireIsBurning) PlaySound();
    }

    void HandleDoorShut(object sender) => StopSound();
}
