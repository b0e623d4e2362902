/*
 * Hover and release events of the draggable all end in Spray, which switches sound and particles
 * together. Holding over a mouth turns it on; leaving the hover, letting go or being switched off
 * turns it off.
 */
namespace Wrenfold.Extensions;

/// <summary>Mouth spray: it sprays for as long as it is held at somebody's mouth.</summary>
public sealed class WFESpray : WFBehaviour
{
    public SoundClip? spraySound;
    public WFEInstantiateParticleSystem? particle;

    ParticleEffect? particleSys;
    WFDraggableObject? draggable;
    OwnedSound? ac;
    bool wasStarted;

    protected override void Started()
    {
        ac = new(this, spraySound, loop: true, positional: false);
        particleSys = particle.Live()?.particleSys;
        // Without a draggable nothing is hooked, and so there is nothing to undo at the end.
        if (!Fill(out draggable)) return;
        draggable.OnOverHoverHold += HandleHoverHold;
        draggable.OnOverHoverExit += HandleHoverExit;
        draggable.OnPointerUp += HandlePointerUp;
        AtEnd(() =>
        {
            draggable.OnOverHoverHold -= HandleHoverHold;
            draggable.OnOverHoverExit -= HandleHoverExit;
            draggable.OnPointerUp -= HandlePointerUp;
        });
    }

    protected override void SwitchedOff() => Spray(false);

    void HandleHoverHold(object sender, WFHovering hover)
    {
        // Other hover tags are passed over here and do not stop a spray that is running;
        // HandleHoverExit does that.
        if (hover.hoverTag.IsEqual(WFTagsDefinitions.DefaultHoverTags.CharMouth)) Spray(true);
    }

    void HandleHoverExit(object sender, WFHovering hover) => Spray(false);

    void HandlePointerUp(object sender, Vector2 position) => Spray(false);

    void Spray(bool on)
    {
        // The hold event can repeat while the spray is on, so only a change gets through and the
        // effect is not started again.
        if (on == wasStarted) return;
        wasStarted = on;
        ac?.Set(on);
        if (on) particleSys.Live()?.Play();
        else particleSys.Live()?.Stop();
    }
}
