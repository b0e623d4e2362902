/*
 * Sound and particles switch together through one local function: the press on the button turns
 * both off, the release turns both on.
 */
namespace Wrenfold.Custom.Airport;

/// <summary>A microphone that crackles, and is quiet while somebody speaks into it.</summary>
public sealed class WFCAirportMicrophoneParticlePlayer : WFBehaviour
{
    public SoundClip? staticSound;

    protected override void Started()
    {
        // The effect is sought on the fourth child, so the children's order matters.
        var (noise, waves) = (new OwnedSound(this, staticSound), Transform.Children[3].Object.First<WFEInstantiateParticleSystem>());
        var button = Object.First<WFClickableObject>();
        Taps.Hear(this, button, () => Crackle(false));
        Taps.Hear(this, button, () => Crackle(true), TapMoment.Release);

        void Crackle(bool on)
        {
            noise.Set(on);
            waves.Live()?.Set(on);
        }
    }
}
