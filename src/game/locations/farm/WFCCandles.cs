/*
 * Hands a TapSwitch the stored state and two callbacks: Show writes the state back to isOn and
 * sets the flames to match, passing over missing ones, while Turn just plays the sound for it.
 */
namespace Wrenfold.Custom.FarmHouse;

/// <summary>Five flames that a tap lights and blows out.</summary>
public sealed class WFCCandles : WFBehaviour
{
    public SoundClip? onSound, offSound;
    public bool isOn;
    public WFEInstantiateParticleSystem? part1, part2, part3, part4, part5;

    protected override void Started() => _ = new TapSwitch(this, Object.First<IInput>(), isOn, Show, Turn);

    void Show(bool on)
    {
        isOn = on;
        foreach (var flame in (ReadOnlySpan<WFEInstantiateParticleSystem?>)[part1, part2, part3, part4, part5]) flame.Live()?.Set(on);
    }

    void Turn(bool on)
    {
        WFSoundManager.Instance?.Play(on ? onSound : offSound, is3D: true, target: Transform);
    }
}
