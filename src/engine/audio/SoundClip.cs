namespace Wrenfold.Engine;

/// <summary>A recorded sound. Its length is known without its file, and so without a sound device.</summary>
public sealed class SoundClip : EngineObject
{
    public const int UsualRate = 44100;

    readonly string? path;
    volatile Samples? samples;
    volatile bool isMissing;

    /// <summary>How often it was begun.</summary>
    int turns;

    /// <summary>An empty clip, to be filled in play.</summary>
    public SoundClip(string name, int frames, int channels, int rate = UsualRate)
    {
        (Name, Frames, Channels, Rate, IsTuned) = (name, frames, channels, rate, true);
        samples = new(frames * channels);
    }

    internal SoundClip(SoundEntry entry, string path)
    {
        (Name, Frames, Channels, Rate) = (entry.Name, entry.Frames, entry.Channels, UsualRate);
        (RunsRound, IsTuned, Leads) = (entry.RunsRound, entry.IsTuned, entry.Leads);
        this.path = path;
    }

    /// <summary>How many values each channel has.</summary>
    public int Frames { get; }
    public int Channels { get; }
    public int Rate { get; }

    /// <summary>Whether its end was made to run on into its start.</summary>
    public bool RunsRound { get; }

    /// <summary>Whether it sounds the same each time. All others vary a little, so that nobody tires of them.</summary>
    public bool IsTuned { get; }

    /// <summary>Whether it is a tune of its own, to which the music of the room gives way.</summary>
    public bool Leads { get; }

    public float Seconds => (float)Frames / Rate;

    public bool IsMadeInPlay => path == null;

    /// <summary>Null before it is loaded.</summary>
    internal Samples? Samples => samples;

    /// <summary>The voice that began it last.</summary>
    internal Voice? Newest { get; set; }

    /// <summary>Opens its file; any thread may do it. False when that cannot be read.</summary>
    public bool Load()
    {
        if (samples != null) return true;
        if (isMissing) return false;
        try
        {
            // Only the first of two threads counts, so that nobody writes into memory that nobody else reads.
            Interlocked.CompareExchange(ref samples, new(path!, Frames * Channels), null);
            return true;
        }
        catch (IOException error)
        {
            isMissing = true;
            Log.Exception(error, this);
            return false;
        }
    }

    /// <summary>From 0 to 1, by chance as it seems, but never close to the last one.</summary>
    internal float Turn() => ++turns * 0.618034f % 1;

    /// <summary>Lets go of the memory. What plays right now still plays to its end.</summary>
    public void Unload()
    {
        if (!IsMadeInPlay) samples = null;
    }

    /// <summary>Reads values from -1 to 1, from a place on that is counted in frames.</summary>
    public void Read(Span<float> values, int from)
    {
        if (!Load()) return;
        if (samples is not { } read) return;
        var source = read.Values.Slice(from * Channels, values.Length);
        for (var i = 0; i < values.Length; i++) values[i] = source[i] / (float)short.MaxValue;
        // Another thread can load or unload it meanwhile: without this the memory would go while it is read.
        GC.KeepAlive(read);
    }

    public void Write(ReadOnlySpan<float> values, int from)
    {
        if (!Load()) return;
        if (samples is not { } written) return;
        var target = written.Values.Slice(from * Channels, values.Length);
        for (var i = 0; i < values.Length; i++) target[i] = ToShort(values[i]);
        GC.KeepAlive(written);
    }

    /// <summary>Cut, not rounded: saves hold sounds in the same form.</summary>
    internal static short ToShort(float value) => (short)(Math.Clamp(value, -1, 1) * short.MaxValue);
}
