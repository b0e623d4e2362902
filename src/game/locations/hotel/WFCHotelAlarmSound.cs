/*
 * The TapSwitch holds the state and hands it to Show, which makes isOn, sound and shaking agree
 * with it; a refresh applies it once more.
 */
namespace Wrenfold.Custom;

/// <summary>An alarm that rings and shakes until somebody taps it again.</summary>
public sealed class WFCHotelAlarmSound : WFBehaviour
{
    public SoundClip? onLoop;
    public bool isOn;

    protected override void Started()
    {
        var ringing = new OwnedSound(this, onLoop, loop: true);
        Fill<WFEObjectAnimation>(out var shaking);
        var power = new TapSwitch(this, Object.First<WFClickableObject>(), isOn, Show);
        SaveCare.Of(this).Refresh(_ => Show(power.On));

        void Show(bool on)
        {
            isOn = on;
            ringing.Set(on);
            // Stopping comes first either way, so shaking starts from rest.
            shaking?.StandStill();
            if (on) shaking?.PlayAnimation(true);
        }
    }
}
