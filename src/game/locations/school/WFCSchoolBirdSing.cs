/*
 * Hands Sing and StopAnim to a TapShow, so that sound, frames and particles start together and are
 * halted together.
 */
namespace Wrenfold.Custom;

/// <summary>A bird that sings its song once after a tap.</summary>
public sealed class WFCSchoolBirdSing : WFBehaviour
{
    public SoundClip? birdSing;
    public WFEInstantiateParticleSystem? particle;

    OwnedSound? audContr;

    protected override void Started()
    {
        audContr = new(this, birdSing);
        _ = new TapShow(this, Object.First<IInput>(), Sing, StopAnim);
    }

    Steps Sing()
    {
        particle.Live()?.Play();
        Object.First<WFEObjectAnimation>()?.PlayTheAnimation();
        audContr!.Play();
        // Waiting as long as the clip lasts keeps the show running until the song is over, so
        // birdSing must be set.
        yield return birdSing!.Seconds;
    }

    public void StopAnim()
    {
        if (Object.First<WFEObjectAnimation>() is { } frames) frames.StandStill();
        audContr!.Stop();
        particle.Live()?.Set(false);
    }
}
