using System.Runtime.InteropServices;

namespace Wrenfold.Engine;

/// <summary>A recorded sound. Its length is known without its file, and so without a sound device.</summary>
public sealed class SoundClip : EngineObject
{
    public const int UsualRate = 44100;

    /// <summary>From so many values on, reading takes longer than a frame may wait.</summary>
    const int Long = 1_000_000;

    readonly string? path;
    volatile short[]? samples;
    volatile bool isComing, isMissing;

    /// <summary>An empty clip, to be filled in play.</summary>
    public SoundClip(string name, int frames, int channels, int rate = UsualRate)
    {
        (Name, Frames, Channels, Rate) = (name, frames, channels, rate);
        samples = new short[frames * channels];
    }

    internal SoundClip(SoundEntry entry, string path)
    {
        (Name, Frames, Channels, Rate, RunsRound) = (entry.Name, entry.Frames, entry.Channels, UsualRate, entry.RunsRound);
        this.path = path;
    }

    /// <summary>How many values each channel has.</summary>
    public int Frames { get; }
    public int Channels { get; }
    public int Rate { get; }

    /// <summary>Whether its end was made to run on into its start.</summary>
    public bool RunsRound { get; }

    public float Seconds => (float)Frames / Rate;

    public bool IsMadeInPlay => path == null;

    public bool IsLoaded => samples != null;

    /// <summary>All values, with the channels alternating; null before they are loaded.</summary>
    internal short[]? Samples => samples;

    /// <summary>Whether it can be heard now. A long sound is read beside the game, unless the caller can wait, and is ready some frames later.</summary>
    internal bool IsReady(bool canWait)
    {
        if (samples != null) return true;
        if (canWait || Frames * Channels < Long) return Load();
        if (isComing) return false;
        isComing = true;
        ThreadPool.UnsafeQueueUserWorkItem(static clip => clip.Load(), this, preferLocal: false);
        return false;
    }

    /// <summary>Brings the sound into memory; any thread may do it. False when its file cannot be read.</summary>
    public bool Load()
    {
        if (samples != null) return true;
        if (isMissing) return false;
        var values = GC.AllocateUninitializedArray<short>(Frames * Channels);
        try
        {
            using var file = File.OpenHandle(path!);
            var bytes = MemoryMarshal.AsBytes(values.AsSpan());
            if (RandomAccess.Read(file, bytes, WavWriter.HeaderSize) != bytes.Length) throw new IOException($"{path} is too short.");
        }
        catch (IOException error)
        {
            isMissing = true;
            Log.Exception(error, this);
            return false;
        }
        samples = values;
        return true;
    }

    /// <summary>Lets go of the memory. What plays right now still plays to its end.</summary>
    public void Unload()
    {
        if (IsMadeInPlay) return;
        samples = null;
        isComing = false;
    }

    /// <summary>Reads values from -1 to 1, from a place on that is counted in frames.</summary>
    public void Read(Span<float> values, int from)
    {
        if (!Load()) return;
        var source = samples.AsSpan(from * Channels, values.Length);
        for (var i = 0; i < values.Length; i++) values[i] = source[i] / (float)short.MaxValue;
    }

    public void Write(ReadOnlySpan<float> values, int from)
    {
        if (!Load()) return;
        var target = samples.AsSpan(from * Channels, values.Length);
        for (var i = 0; i < values.Length; i++) target[i] = ToShort(values[i]);
    }

    /// <summary>Cut, not rounded: saves hold sounds in the same form.</summary>
    internal static short ToShort(float value) => (short)(Math.Clamp(value, -1, 1) * short.MaxValue);
}
