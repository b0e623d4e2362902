namespace Wrenfold.Engine;

/// <summary>All that plays, and where it is heard.</summary>
public static class Sounds
{
    /// <summary>How low a group sinks that gives way: by 10 dB.</summary>
    const float Low = 0.316f;

    /// <summary>Seconds in which it sinks, waits after the last note, and comes back.</summary>
    const float Sinking = 0.4f, Waiting = 2, Rising = 3;

    static readonly List<SoundSource> playing = [];
    static float lastTune = float.MinValue;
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

    /// <summary>The group of every source that names none.</summary>
    public static SoundGroup? UsualGroup { get; set; }

    /// <summary>How much is left of the groups that give way.</summary>
    public static float Way { get; private set; } = 1;

    public static bool IsPlaying(SoundClip clip) => playing.Exists(source => source.Clip == clip && source.IsPlaying);

    /// <summary>One that already plays another part of the same song; null for who is alone.</summary>
    internal static SoundSource? FindPartner(SoundSource source) => playing.Find(source.PlaysOneSongWith);

    internal static void Add(SoundSource source) => playing.Add(source);

    /// <summary>Brings to the mixer what has changed, once all have moved.</summary>
    internal static void Step()
    {
        for (var i = playing.Count - 1; i >= 0; i--)
            if (!playing[i].Step(output)) playing.RemoveAt(i);
        GiveWay();
        if (output == null) return;
        output.Mixer.Release();
        output.FrameEnded();
    }

    /// <summary>Follows what can be heard, so that nobody has to ask for quiet, and nobody can forget to give it back.</summary>
    static void GiveWay()
    {
        foreach (var source in playing)
            if (source.Leads) lastTune = Clock.Now;
        var goal = Clock.Now - lastTune < Waiting ? Low : 1;
        Way = Maths.StepTo(Way, goal, (1 - Low) * Clock.Frame / (goal < Way ? Sinking : Rising));
    }

    internal static void Pause(bool paused) => output?.Pause(paused);

    internal static void Reset()
    {
        playing.Clear();
        (Way, lastTune) = (1, float.MinValue);
        (Listener, UsualGroup) = (null, null);
    }
}
