namespace Wrenfold.Custom.Hospital;

/// <summary>Plays while its switch is on, also the next morning.</summary>
public sealed class WFCHospitalRadio : WFBehaviour
{
    public SoundClip? sound;

    /// <summary>How it looks when it is on.</summary>
    public Transform? onSprite;

    OwnedSound? music;

    protected override void Started()
    {
        music = new(this, sound, loop: true);
        new StateGate(this).Follow(Object.First<WFEClickObjectAnimation>()).Then(SetSound);
        SaveCare.Of(this).Refresh(_ =>
        {
            if (onSprite.Live() is { Object.IsShown: true }) SetSound(true);
        });
    }

    void SetSound(bool start) => music?.Set(start);
}
