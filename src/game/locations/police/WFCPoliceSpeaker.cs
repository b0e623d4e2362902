/*
 * Keeps one looping sound and the object's animation in step with a single flag, which a tap flips
 * and which also decides the state at the start.
 */
namespace Wrenfold.Custom.Police;

/// <summary>A loudspeaker that a tap turns on and off.</summary>
public sealed class WFCPoliceSpeaker : WFBehaviour
{
    public SoundClip? sound;
    public bool isOn;

    OwnedSound? ac;

    protected override void Started()
    {
        ac = new(this, sound, loop: true);
        Taps.Hear(this, Object.First<WFClickableObject>(), SpeakerClicked);
        Show();
    }

    void SpeakerClicked()
    {
        isOn = !isOn;
        Show();
    }

    void Show()
    {
        ac!.Set(isOn);
        // The sound is already set here, so it follows the flag even without an animation.
        if (!Fill<WFEObjectAnimation>(out var anim)) return;
        if (isOn) anim.PlayTheAnimation();
        else anim.StandStill();
    }
}
