/*
 * Leaves the on state to a TapSwitch, which gets Shine for the light and Click for the sounds.
 */
namespace Wrenfold.Custom;

/// <summary>A lamp that is lit and put out as the finger lets go.</summary>
public sealed class WFCPreschoolLampController : WFBehaviour
{
    public SceneObject? light;
    public SoundClip? audio, audioOff;
    TapSwitch? power;
    WFAudioController? ac;

    public bool isOn => power is { On: true };

    protected override void Started() => power = new(this, Object.First<IInput>(), false, Shine, Click, TapMoment.Release);

    void Shine(bool on)
    {
        if (light.Live() is { } shine) shine.Active = on;
    }

    void Click(bool on)
    {
        // Lighting it again while the last lighting sound still plays adds no second one.
        if (!on) WFSoundManager.Instance?.Play(audioOff);
        else if (ac.Live() is not { IsPlaying: true }) ac = WFSoundManager.Instance?.Play(audio);
    }
}
