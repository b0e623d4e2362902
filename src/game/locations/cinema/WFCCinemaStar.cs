namespace Wrenfold.Custom.Cinema;

/// <summary>A star that sparkles and rings while a finger is on it.</summary>
public sealed class WFCCinemaStar : WFInteractive
{
    public WFEInstantiateParticleSystem? psInst, psInst2;
    public SoundClip? sound;

    OwnedSound? ringing;

    protected override void Started()
    {
        ringing = new(this, sound, loop: true);
        SaveCare.Of(this).Settle(Rest);
    }

    protected override void SwitchedOff() => Rest();

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        WFSoundManager.Instance?.Play(sound);
        psInst.Live()?.Play();
        psInst2.Live()?.Play();
    }

    protected override void OnPointerHold(object sender, Vector2 position) => ringing!.Set(true);

    protected override void OnPointerUp(object sender, Vector2 position) => Rest();

    void Rest()
    {
        ringing?.Stop();
        psInst.Live()?.Set(false);
        psInst2.Live()?.Set(false);
    }
}
