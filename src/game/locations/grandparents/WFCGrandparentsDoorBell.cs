/*
 * Runs each tap through TapShow: RingDoorBell plays the sound, locks the button and lights it for
 * one second, then Rest undoes the lock and the light.
 */
namespace Wrenfold.Custom.Grandparents;

/// <summary>Its button lights up for as long as it rings.</summary>
public sealed class WFCGrandparentsDoorBell : WFBehaviour
{
    const float RingTime = 1;

    public SoundClip? bellSound;

    readonly WorkLock work;

    public WFCGrandparentsDoorBell() => work = new(this);

    protected override void Started()
    {
        var (activeDoorbell, clickable) = (Object.First<SpriteDisplay>(), Object.First<WFClickableObject>());
        _ = new TapShow(this, clickable, RingDoorBell, Rest, moment: TapMoment.Release);
        // The button starts dark, whatever the scene had it at.
        Rest();

        Steps RingDoorBell()
        {
            WFSoundManager.Instance?.Play(bellSound, is3D: true, target: Transform);
            // Holds the button's collider during the ring; Rest has to release it.
            work.Take(clickable?.EventCollider);
            Light(true);
            yield return RingTime;
        }

        void Rest()
        {
            work.Release();
            Light(false);
        }

        void Light(bool on)
        {
            if (activeDoorbell.Live() is { } button) button.Enabled = on;
        }
    }
}
