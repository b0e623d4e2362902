/*
 * Plays random announcements in one endless run, which OnView starts when the room shows and stops
 * when it no longer does. A tap starts the run without its first wait, unless a clip is being
 * heard. ShowWaves keeps isHeard in step with the drawing, even when there is no drawing.
 */
namespace Wrenfold.Custom.Airport;

/// <summary>Reads out now and then who flies where, while its room shows.</summary>
public sealed class WFCAirportAnnouncerSounds : WFBehaviour
{
    const float Reach = 30;

    public SoundClip[] sounds = [];

    /// <summary>Seconds before an announcement.</summary>
    public float minWaitTime, maxWaitTime;
    public WFGeneralGameManager.RoomInformations? allowedRoom;

    /// <summary>Shows while it speaks.</summary>
    public SceneObject? waves;

    readonly OneRun speaking;
    bool isHeard;

    public WFCAirportAnnouncerSounds() => speaking = new(this);

    protected override void Started()
    {
        ShowWaves(false);
        Taps.Hear(this, Object.First<IInput>(), () =>
        {
            if (!isHeard) speaking.Start(PlayTheSound(atOnce: true));
        });
        _ = new InRoom(this, name => name == allowedRoom?.RoomName, OnView);
    }

    void OnView(bool shows)
    {
        if (shows) speaking.Start(PlayTheSound(atOnce: false));
        else
        {
            speaking.Stop();
            // Stopping in mid-clip skips the run's own ShowWaves(false); without this call isHeard
            // would stay true and taps would be ignored.
            ShowWaves(false);
        }
    }

    Steps PlayTheSound(bool atOnce)
    {
        for (; ; atOnce = false)
        {
            // A tap skips the wait in the first round alone, as the loop then sets atOnce to
            // false.
            if (!atOnce) yield return Chance.Float(minWaitTime, maxWaitTime);
            var clip = sounds[Chance.Int(0, sounds.Length)];
            if (WFSoundManager.Instance?.Play(clip, is3D: true, target: Transform) is { } heard) heard.MaxDistance = Reach;
            ShowWaves(true);
            yield return clip.Seconds;
            ShowWaves(false);
        }
    }

    void ShowWaves(bool shown)
    {
        isHeard = shown;
        if (waves.Live() is { } drawing) drawing.Active = shown;
    }
}
