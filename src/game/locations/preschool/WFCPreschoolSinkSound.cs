namespace Wrenfold.Custom.Preschool;

/// <summary>The running water of a sink. It is heard as long as its filler lets water run; without a filler, taps turn it on and off.</summary>
public sealed class WFCPreschoolSinkSound : WFBehaviour
{
    public SoundClip? sound;

    /// <summary>Where a container stands.</summary>
    public WFSocket? socket;
    public WFEWaterFiller? waterFiller;
    OwnedSound? audioController;

    protected override void Started()
    {
        audioController = new(this, sound, loop: true);
        if (waterFiller.Live() is not { } filler)
        {
            Taps.Hear(this, Object.First<WFClickableObject>(), HandlePointerDown);
            return;
        }
        filler.OnStartParticle += PlaySound;
        filler.OnStopParticle += StopSound;
        AtEnd(() =>
        {
            filler.OnStartParticle -= PlaySound;
            filler.OnStopParticle -= StopSound;
        });
    }

    void HandlePointerDown()
    {
        if (socket.Live() is { Count: 0 }) StartStopSound();
    }

    public void StartStopSound() => audioController!.Set(!audioController.Playing);

    public void PlaySound(object sender) => audioController!.Set(true);

    public void StopSound(object sender) => audioController!.Set(false);
}
