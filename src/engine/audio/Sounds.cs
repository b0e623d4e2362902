namespace Wrenfold.Engine;

/// <summary>All that plays, and where it is heard.</summary>
public static class Sounds
{
    static readonly List<SoundSource> playing = [];
    static SoundOutput? output;

    /// <summary>Null where nobody listens. One that is replaced is closed.</summary>
    public static SoundOutput? Output
    {
        get => output;
        set
        {
            if (output == value) return;
            output?.Dispose();
            output = value;
            foreach (var source in playing) source.NeedsVoice();
        }
    }

    public static SoundListener? Listener { get; internal set; }

    public static bool IsPlaying(SoundClip clip) => playing.Exists(source => source.Clip == clip && source.IsPlaying);

    internal static void Add(SoundSource source) => playing.Add(source);

    /// <summary>Brings to the mixer what has changed, once all have moved.</summary>
    internal static void Step()
    {
        for (var i = playing.Count - 1; i >= 0; i--)
            if (!playing[i].Step(output)) playing.RemoveAt(i);
        if (output == null) return;
        output.Mixer.Release();
        output.FrameEnded();
    }

    internal static void Pause(bool paused) => output?.Pause(paused);

    internal static void Reset()
    {
        playing.Clear();
        Listener = null;
    }
}
