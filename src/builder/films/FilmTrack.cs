using Wrenfold.Builder.Sounds;
using Wrenfold.Engine;

namespace Wrenfold.Builder.Films;

/// <summary>Mixes the sounds of a film into one track as long as the film.</summary>
static class FilmTrack
{
    const double LastFade = 1.5, LoopFade = .5;

    public static Sound Mix(FilmScript script)
    {
        var length = Audio.Samples(script.Clip.Seconds);
        float[][] track = [new float[length], new float[length]];
        foreach (var cue in script.Cues)
        {
            var clip = SoundLibrary.Find(cue.Sound)!;
            var values = new float[clip.Frames * clip.Channels];
            clip.Read(values, 0);
            foreach (var at in cue.At)
            {
                int from = Audio.Samples(at), most = Math.Min(Audio.Samples(cue.For), length - from);
                for (var side = 0; side < 2; side++)
                    Audio.Add(track[side], Take(values, side, clip, clip.RunsRound ? most : clip.Frames), from, Audio.Level(cue.Db));
            }
        }
        foreach (var channel in track) Sounds.Fade.Out(channel, LastFade);
        Limiter.Hold(track, Audio.Level(Sound.Ceiling));
        return new(track, Round: false);
    }

    /// <summary>One side of a sound, again and again until it is long enough.</summary>
    static float[] Take(float[] values, int side, SoundClip clip, int length)
    {
        var channel = new float[length];
        for (var i = 0; i < length; i++) channel[i] = values[i % clip.Frames * clip.Channels + side % clip.Channels];
        if (clip.RunsRound) Sounds.Fade.Out(channel, LoopFade);
        return channel;
    }
}
