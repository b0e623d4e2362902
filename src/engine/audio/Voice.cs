namespace Wrenfold.Engine;

/// <summary>
/// One clip while it is heard. The game's thread fills it and then only turns its knobs; the mixing thread moves on in it
/// and gives it back at its end. So neither ever waits for the other.
/// </summary>
sealed class Voice
{
    /// <summary>The most samples that it may take in for each that it gives out.</summary>
    public const int Fastest = 8;

    const int Free = 0, Busy = 1, Ending = 2;
    const float Silence = 0.0005f, Approach = 0.4f;

    /// <summary>Seconds in which what runs round comes and goes. Everything else has an edge of its own.</summary>
    const float LoopRise = 0.15f, LoopFall = 0.3f;

    volatile int state;
    volatile bool loops;
    volatile float step, wantedLeft, wantedRight;
    Samples samples;
    int channels, length;
    double place;
    float left, right, fade;

    /// <summary>Made to run round, it would break off at its end when it is heard only once.</summary>
    bool hasNoEdge;

    /// <summary>Who turns the knobs. Only the game's thread asks.</summary>
    public SoundSource? Owner { get; private set; }

    /// <summary>Voices of one batch begin in the same moment.</summary>
    public int Batch { get; private set; }

    /// <summary>The frame in which it began.</summary>
    public int Began { get; private set; }

    public float Loudness => wantedLeft + wantedRight;

    /// <summary>How far into the clip it is.</summary>
    public double Seconds => place / SoundClip.UsualRate;

    public bool IsFree => state == Free;

    public bool Plays(SoundClip clip) => state == Busy && samples == clip.Samples;

    public void Begin(SoundSource owner, SoundClip clip, double seconds, int batch)
    {
        (Owner, Batch, Began) = (owner, batch, Clock.FrameNumber);
        (samples, channels, length, hasNoEdge) = (clip.Samples!, clip.Channels, clip.Frames, clip.RunsRound);
        place = Math.Round(seconds * clip.Rate);
        // From its start on a sound has an edge of its own; from anywhere else it must not click.
        (left, right) = place == 0 && !loops && !hasNoEdge ? (wantedLeft, wantedRight) : (0, 0);
        fade = loops ? 0 : 1;
        state = Busy;
    }

    public void Turn(SoundLevels levels)
    {
        (wantedLeft, wantedRight, loops) = (levels.Left, levels.Right, levels.Loops);
        step = Math.Clamp(levels.Speed, 0, Fastest);
    }

    /// <summary>Another source turns the knobs from now on, and nothing else changes.</summary>
    public void GoTo(SoundSource owner) => Owner = owner;

    /// <summary>Fades out: within a few milliseconds, unless it runs round.</summary>
    public void End()
    {
        Owner = null;
        if (state == Busy) state = Ending;
    }

    /// <summary>Adds the next chunk to a mix of two channels.</summary>
    /// <param name="window">Room for the samples that the chunk is made from.</param>
    public void AddTo(Span<float> mix, Span<float> window)
    {
        var ends = state == Ending;
        var (round, speed) = (loops, (double)step);
        var (fromLeft, fromRight) = (left, right);
        var falls = ends || hasNoEdge && !round && length - place < LoopFall * SoundMixer.Rate * speed;
        var change = SoundMixer.ChunkFrames / (SoundMixer.Rate * (falls ? LoopFall : LoopRise));
        fade = falls ? Math.Max(0, fade - (round || hasNoEdge ? change : 1)) : Math.Min(1, fade + change);
        left += (wantedLeft * fade - left) * Approach;
        right += (wantedRight * fade - right) * Approach;
        if (Math.Max(fromLeft, fromRight) > Silence || Math.Max(left, right) > Silence)
        {
            Span<float> line = stackalloc float[SoundMixer.ChunkFrames];
            for (var channel = 0; channel < channels; channel++)
            {
                Draw(line, window, channel, speed, round);
                // A single channel is heard on both sides.
                if (channel == 0) Add(line, mix, fromLeft, left);
                if (channel == channels - 1) Add(line, mix[1..], fromRight, right);
            }
        }
        else if (ends)
        {
            state = Free;
            return;
        }
        place += speed * SoundMixer.ChunkFrames;
        if (place < length) return;
        if (round) place %= length;
        else state = Free;
    }

    static void Add(ReadOnlySpan<float> line, Span<float> side, float level, float toLevel)
    {
        var rise = (toLevel - level) / line.Length;
        for (var i = 0; i < line.Length; i++) side[2 * i] += line[i] * (level += rise);
    }

    /// <summary>Draws one channel at the wanted speed.</summary>
    void Draw(Span<float> line, Span<float> window, int channel, double speed, bool round)
    {
        var first = (int)place;
        var at = place - first;
        Fetch(window[..((int)(at + speed * (line.Length - 1)) + 4)], samples.Values, first - 1, channel, round);
        for (var i = 0; i < line.Length; i++, at += speed)
        {
            var whole = (int)at;
            line[i] = Between(window.Slice(whole, 4), (float)(at - whole));
        }
    }

    /// <summary>Takes samples out of the clip, over its seam when it loops; around it lies silence.</summary>
    void Fetch(Span<float> window, ReadOnlySpan<short> values, int from, int channel, bool round)
    {
        for (var i = 0; i < window.Length; i++)
        {
            var at = from + i;
            if ((uint)at >= (uint)length)
            {
                if (!round)
                {
                    window[i] = 0;
                    continue;
                }
                at = (at % length + length) % length;
            }
            window[i] = values[at * channels + channel] * (1f / short.MaxValue);
        }
    }

    /// <summary>A smooth line through four samples, between the two in the middle.</summary>
    static float Between(ReadOnlySpan<float> around, float part)
    {
        float before = around[0], a = around[1], b = around[2], after = around[3];
        var slope = (b - before) * 0.5f;
        var bend = before - 2.5f * a + 2 * b - 0.5f * after;
        var turn = 1.5f * (a - b) + 0.5f * (after - before);
        return ((turn * part + bend) * part + slope) * part + a;
    }
}
