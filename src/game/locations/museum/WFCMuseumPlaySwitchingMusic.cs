namespace Wrenfold.Custom;

/// <summary>Plays its tune when it is pressed, once at a time.</summary>
public sealed class WFCMuseumPlaySwitchingMusic : WFInteractive
{
    public SoundClip? clickSound, switchingSound;
    OwnedSound? ac;

    protected override void Started() => ac = new(this, switchingSound);

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        WFSoundManager.Instance?.Play(clickSound, is3D: true, target: Transform);
        ac?.Set(true);
    }
}
