namespace Wrenfold.Custom;

/// <summary>Glass that rings under a finger.</summary>
public sealed class WFCDaycareGlassSound : WFBehaviour
{
    public SoundClip? glassSound;

    protected override void Started() => Taps.Hear(this, Object.First<IInput>(), new OwnedSound(this, glassSound).Play);
}
