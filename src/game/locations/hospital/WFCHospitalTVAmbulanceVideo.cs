/*
 * Plays a film on a screen as one timed run, and whether that run is going decides what a tap
 * does. TurnOn makes a copy of the film and starts PlaySounds, which goes through the sounds and
 * the film in order. The run's own end, a second tap and the settling for a save all leave through
 * TurnOff, which clears the copy away.
 */
namespace Wrenfold.Custom;

/// <summary>A television with one film: how the ambulance got its siren. A press starts it, another one ends it.</summary>
public sealed class WFCHospitalTVAmbulanceVideo : WFBehaviour
{
    const string Film = "HospitalAmbulance/video";
    const float WarmUp = 0.6f, Noise = 0.5f, Longest = 60;

    /// <summary>Where the screen is, in the world.</summary>
    static readonly Vector3 screen = new(84.232f, 5.101f, 0);

    public SoundClip? ambulanceSound, tvOn, tvOff, tvStatic;

    readonly OneRun playing;
    SceneObject? film;
    WFAudioController? speaker;

    public WFCHospitalTVAmbulanceVideo() => playing = new(this);

    protected override void Started()
    {
        Taps.Hear(this, Object.First<WFClickableObject>(), () =>
        {
            if (playing.IsRunning) TurnOff();
            else TurnOn();
        });
        SaveCare.Of(this).Settle(() =>
        {
            if (playing.IsRunning) TurnOff();
        });
    }

    void TurnOn()
    {
        // Without a template no run starts, so the next tap tries again.
        if (Resources.Get<Template>(Film)?.Copy(Object) is not { } made) return;
        film = made;
        made.NeverSaved = true;
        made.Transform.Position = screen;
        playing.Start(PlaySounds());
    }

    Steps PlaySounds()
    {
        Sound(tvOn);
        yield return WarmUp;
        Sound(tvStatic);
        yield return Noise;
        Sound(ambulanceSound);
        if (film.Live()?.First<FilmPlayer>() is { } player)
        {
            var hasEnded = false;
            player.Ended += _ => hasEnded = true;
            player.Play();
            // Waits frame by frame for the film's end, but 60 seconds at most, so a player that
            // never reports it cannot hold the run. With the pauses of 0.6, 0.5 and 0.5 the whole
            // lasts about 61.6 seconds at the longest.
            for (var until = Clock.Now + Longest; !hasEnded && Clock.Now < until;) yield return Wait.Frame;
        }
        Sound(tvStatic);
        yield return Noise;
        TurnOff();
    }

    void Sound(SoundClip? clip)
    {
        // One speaker serves each step, so the last sound is cut off before the next begins.
        speaker.Live()?.Stop();
        speaker = WFSoundManager.Instance?.Play(clip, 1, is3D: true, target: Transform);
    }

    void TurnOff()
    {
        playing.Stop();
        Sound(tvOff);
        film.Live()?.Remove();
        film = null;
    }
}
