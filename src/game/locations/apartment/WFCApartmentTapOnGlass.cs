namespace Wrenfold.Custom.Apartment;

/// <summary>Glass sounds when somebody knocks on it.</summary>
public sealed class WFCApartmentTapOnGlass : WFBehaviour
{
    public SoundClip? tapSound;

    protected override void Started() => Taps.Hear(this, Object.First<WFClickableObject>(), () => WFSoundManager.Instance?.Play(tapSound, is3D: true, target: Transform));
}
