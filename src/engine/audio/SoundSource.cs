namespace Wrenfold.Engine;

/// <summary>How a placed sound grows quieter with distance.</summary>
public enum SoundFalloff : byte { Logarithmic = 0, Linear = 1, Own = 2 }

/// <summary>
/// Plays a clip. Its time is kept by the frames of the game, whether anybody hears it or not, so that all that waits for
/// a sound goes the same way everywhere.
/// </summary>
public sealed class SoundSource : Behaviour
{
    const double Tolerance = 0.0001;

    /// <summary>How far to the side a sound has to be to come half from there.</summary>
    const float HalfAside = 12;

    enum State : byte { Stopped, Playing, Paused }

    State state;
    bool isListed, needsVoice;
    Voice? voice;
    SoundClip? clip;
    bool loop;
    float pitch = 1;

    /// <summary>The place in seconds at which it was in a certain frame, which lies ahead for a delayed start.</summary>
    double from;
    int since;

    /// <summary>Another clip goes on at the same place.</summary>
    [Stored]
    public SoundClip? Clip
    {
        get => clip;
        set
        {
            if (clip == value) return;
            Rebase();
            clip = value;
            NeedsVoice();
        }
    }

    [Stored]
    public bool Loop
    {
        get => loop;
        set
        {
            if (loop == value) return;
            Rebase();
            loop = value;
        }
    }

    /// <summary>The speed, and with it the pitch.</summary>
    [Stored]
    public float Pitch
    {
        get => pitch;
        set
        {
            if (pitch == value) return;
            Rebase();
            pitch = Math.Max(0, value);
        }
    }

    [Stored] public float Volume { get; set; } = 1;
    [Stored] public bool IsMuted { get; set; }
    [Stored] public bool PlaysWhenShown { get; set; }

    /// <summary>From -1, all left, to 1, all right.</summary>
    [Stored] public float Pan { get; set; }

    /// <summary>0 sounds the same from everywhere, 1 comes wholly from the object's place.</summary>
    [Stored] public float Placed { get; set; }

    /// <summary>Up to here a placed sound is heard in full.</summary>
    [Stored] public float LeastDistance { get; set; } = 1;

    /// <summary>From here on it is silent, or at its quietest with the logarithmic falloff.</summary>
    [Stored] public float GreatestDistance { get; set; } = 500;

    [Stored] public SoundFalloff Falloff { get; set; }

    /// <summary>The volume over the distance as a share of the greatest one, for the falloff of its own.</summary>
    [Stored] public Curve? FalloffCurve { get; set; }

    [Stored] public SoundGroup? Group { get; set; }

    // Kept for saves; nothing here follows them.
    [Stored] public int Priority { get; set; } = 128;
    [Stored] public float Spread { get; set; }
    [Stored] public float Doppler { get; set; }
    [Stored] public float ReverbMix { get; set; } = 1;
    [Stored] public bool BypassesEffects { get; set; }
    [Stored] public bool BypassesListenerEffects { get; set; }
    [Stored] public bool BypassesReverb { get; set; }

    public bool IsPlaying => state == State.Playing && HasSound && (loop || Passed < Length - Tolerance);

    /// <summary>The place in the clip, in seconds.</summary>
    public float Place
    {
        get => (float)Exact;
        set
        {
            (from, since) = (Math.Clamp(value, 0, Length), Clock.FrameNumber);
            NeedsVoice();
        }
    }

    bool HasSound => clip.Live() is { Frames: > 0 };

    double Length => clip == null ? 0 : (double)clip.Frames / clip.Rate;

    /// <summary>Seconds of the clip played, rounds of a loop included.</summary>
    double Passed => state == State.Playing ? from + Math.Max(0, Clock.FrameNumber - since) * pitch / 30.0 : from;

    double Exact => Length == 0 ? 0 : loop ? Passed % Length : Math.Min(Passed, Length);

    /// <summary>Starts from the beginning, also when it is playing. Where the object is hidden, nothing happens.</summary>
    public void Play(float delay = 0)
    {
        if (!Enabled || !Object.IsShown) return;
        (state, from, since) = (State.Playing, 0, Clock.FrameNumber + (int)Math.Ceiling(delay / Clock.Frame - Tolerance));
        NeedsVoice();
        if (isListed) return;
        isListed = true;
        Sounds.Add(this);
    }

    public void Stop()
    {
        (state, from) = (State.Stopped, 0);
        Silence();
    }

    public void Pause()
    {
        if (!IsPlaying) return;
        Rebase();
        state = State.Paused;
        Silence();
    }

    public void Resume()
    {
        if (state != State.Paused) return;
        var place = from;
        Play();
        from = place;
    }

    protected internal override void SwitchedOn()
    {
        if (PlaysWhenShown) Play();
    }

    protected internal override void SwitchedOff() => Stop();

    internal void NeedsVoice() => needsVoice = true;

    /// <summary>Brings its voice up to date. False when it has come to its end.</summary>
    internal bool Step(SoundOutput? output)
    {
        if (output != null && state == State.Playing && HasSound && Clock.FrameNumber >= since)
        {
            if (needsVoice) Speak(output);
            else if (voice?.Owner == this) voice.Turn(Levels());
        }
        if (IsPlaying) return true;
        // Its voice is left to run out: the device may be some milliseconds behind.
        if (HasSound) voice = null;
        else Silence();
        return isListed = false;
    }

    void Speak(SoundOutput output)
    {
        Silence();
        if (!clip!.IsReady(output.CanWait)) return;
        // What began since the last frame is heard from its very start.
        var place = Exact > pitch * Clock.Frame + Tolerance ? Exact : 0;
        voice = output.Mixer.Begin(this, clip, place, Levels());
        needsVoice = voice == null;
    }

    void Silence()
    {
        if (voice?.Owner == this) voice.End();
        voice = null;
    }

    /// <summary>Notes the place reached so far, before something changes how it goes on.</summary>
    void Rebase() => (from, since) = (Exact, Math.Max(since, Clock.FrameNumber));

    SoundLevels Levels()
    {
        var volume = IsMuted || pitch == 0 ? 0 : Math.Clamp(Volume, 0, 1) * (Group.Live()?.Volume ?? 1);
        var pan = Pan;
        if (Placed > 0 && volume > 0 && Sounds.Listener.Live() is { } listener)
        {
            var way = Transform.Position - listener.Transform.Position;
            volume *= 1 + (Heard(new Vector2(way.X, way.Y).Length()) - 1) * Placed;
            pan += way.X / (Math.Abs(way.X) + HalfAside) * Placed;
        }
        pan = Math.Clamp(pan, -1, 1);
        return new(volume * MathF.Sqrt(1 - pan), volume * MathF.Sqrt(1 + pan), pitch * clip!.Rate / SoundMixer.Rate, loop);
    }

    float Heard(float distance) => Falloff switch
    {
        SoundFalloff.Own when FalloffCurve != null => FalloffCurve.At(distance / GreatestDistance),
        SoundFalloff.Linear when distance >= GreatestDistance => 0,
        _ when distance <= LeastDistance => 1,
        SoundFalloff.Linear => (GreatestDistance - distance) / (GreatestDistance - LeastDistance),
        _ => LeastDistance / Math.Min(distance, GreatestDistance),
    };
}
