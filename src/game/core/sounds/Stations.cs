namespace Wrenfold.Core;

/// <summary>
/// The songs of a radio. All of them play all the time, and one is heard: whoever turns the dial comes into the middle of a
/// song, as with a real one. A station without a clip is silence.
/// <code>dial.Hear(station = new Ring(clips.Length).Next(station), volume);</code>
/// </summary>
public sealed class Stations
{
    readonly SoundClip?[] clips;
    readonly OwnedSound[] songs;
    int heard = -1;

    public Stations(Component owner, SoundClip?[] clips, bool loop, float minDistance, float maxDistance, SoundFalloff falloff)
    {
        this.clips = clips;
        songs = Array.ConvertAll(clips, clip =>
        {
            var song = new OwnedSound(owner, clip, loop, volume: 0);
            if (clip.Live() == null || song.Controller is not { } controller) return song;
            (controller.Distance, controller.MaxDistance) = (minDistance, maxDistance);
            // Whoever took the radio away comes back with it, and it plays on.
            (controller.Source!.Falloff, controller.Source.PlaysWhenShown) = (falloff, true);
            controller.Play();
            return song;
        });
    }

    public bool IsSilent(int station) => station < 0 || station >= clips.Length || clips[station].Live() == null;

    /// <summary>Turns to a station, and away from the last one.</summary>
    public void Hear(int station, float volume)
    {
        Turn(heard, 0);
        Turn(heard = station, volume);
    }

    void Turn(int station, float volume)
    {
        if (!IsSilent(station) && songs[station].Controller is { } controller) controller.Volume = volume;
    }
}
