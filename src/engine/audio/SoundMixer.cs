namespace Wrenfold.Engine;

/// <summary>Adds up all that is heard, chunk by chunk, on whatever thread the output asks from.</summary>
public sealed class SoundMixer
{
    public const int Rate = SoundClip.UsualRate;

    internal const int ChunkFrames = 128;
    const int MostVoices = 96;

    readonly Voice[] voices = new Voice[MostVoices];
    readonly float[] sum = new float[2 * ChunkFrames], window = new float[ChunkFrames * Voice.Fastest + 4];
    readonly Limiter limiter = new();
    int batch = 1;
    volatile int released;

    internal SoundMixer()
    {
        for (var i = 0; i < MostVoices; i++) voices[i] = new();
    }

    /// <summary>How many voices are at work.</summary>
    public int Heard => voices.Count(voice => !voice.IsFree);

    /// <summary>Gives a source its voice, which is heard from the next <see cref="Release"/> on; null when all are taken.</summary>
    internal Voice? Begin(SoundSource owner, SoundClip clip, double place, SoundLevels levels)
    {
        foreach (var voice in voices)
        {
            if (!voice.IsFree) continue;
            voice.Turn(levels);
            voice.Begin(owner, clip, place, batch);
            return voice;
        }
        return null;
    }

    /// <summary>Lets all that began since the last time be heard together, so that loops started in one frame stay in step.</summary>
    internal void Release() => released = batch++;

    /// <summary>The next chunk of sound, left and right alternating. It stays valid until the next call.</summary>
    public ReadOnlySpan<float> Next()
    {
        Array.Clear(sum);
        var heard = released;
        foreach (var voice in voices)
            if (!voice.IsFree && voice.Batch <= heard) voice.AddTo(sum, window);
        return limiter.Pass(sum);
    }
}
