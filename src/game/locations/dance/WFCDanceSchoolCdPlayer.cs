namespace Wrenfold.Custom;

/// <summary>Dances with its speakers as long as a disc lies in it.</summary>
public sealed class WFCDanceSchoolCdPlayer : WFBehaviour
{
    public RComponent[] particles = [], speakersAnim = [];

    /// <summary>These show only while it plays.</summary>
    public RObject[] gosToActivate = [];

    protected override void Started()
    {
        Play(false);
        WhileHeld.In(this, Object.First<WFSocket>(), _ => Play(true), _ => Play(false));
    }

    void Play(bool on)
    {
        foreach (var part in gosToActivate)
            if (part.Target is { } known) known.Active = on;
        foreach (var effect in particles) effect.GetTarget<WFEInstantiateParticleSystem>()?.Set(on);
        SpeakerFrames.Set(speakersAnim, on);
    }
}
