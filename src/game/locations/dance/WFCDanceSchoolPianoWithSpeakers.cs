namespace Wrenfold.Custom;

/// <summary>Whoever sits down at it plays.</summary>
public sealed class WFCDanceSchoolPianoWithSpeakers : WFBehaviour
{
    public SoundClip? sound;
    public WFEInstantiateParticleSystem[] particles = [];
    public RComponent[] speakersAnim = [];

    OwnedSound? audContr;

    protected override void Started()
    {
        audContr = new(this, sound, loop: true);
        Play(false);
        WhileHeld.In(this, Object.First<WFSocket>(), _ => Play(true), _ => Play(false), static one => one.Object.First<WFECharacterController>() != null);
    }

    void Play(bool on)
    {
        audContr!.Set(on);
        foreach (var effect in particles) effect.Live()?.Set(on);
        SpeakerFrames.Set(speakersAnim, on);
    }
}
