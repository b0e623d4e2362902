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

    /// <summary>How many rounds a loop goes before it rests, and how many seconds it takes to fall silent then.</summary>
    const int Rounds = 2;
    const float RestFade = 4;

    /// <summary>How far speed and loudness vary from one time to the next.</summary>
    const float SpeedLilt = 0.1f, VolumeLilt = 0.15f;

    /// <summary>The same sound twice within so many frames would only be louder.</summary>
    const int Together = 1;

    /// <summary>Below this a tune is too far away to be listened to.</summary>
    const float Faint = 0.1f;

    enum State : byte { Stopped, Playing, Paused }

    State state;
    bool isListed, needsVoice;
    Voice? voice;
    SoundClip? clip;
    bool loop;
    float pitch = 1;

    /// <summary>What this time differs by. It is only heard: the sound takes as long as ever.</summary>
    float lilt;

    /// <summary>The place in seconds at which it was in a certain frame, which lies ahead for a delayed start.</summary>
    double from;
    int since;

    /// <summary>Whom it joined, until it is heard itself.</summary>
    SoundSource? partner;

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

    /// <summary>Seconds that a loop rests after every second round, before it begins anew; none with 0.</summary>
    public float Rest { get; set; }

    // Kept for saves; nothing here follows them.
    [Stored] public int Priority { get; set; } = 128;
    [Stored] public float Spread { get; set; }
    [Stored] public float Doppler { get; set; }
    [Stored] public float ReverbMix { get; set; } = 1;
    [Stored] public bool BypassesEffects { get; set; }
    [Stored] public bool BypassesListenerEffects { get; set; }
    [Stored] public bool BypassesReverb { get; set; }

    /// <summary>Whether it plays a tune that is heard and gives way to none itself.</summary>
    internal bool Leads => clip.Live() is { Leads: true } && IsPlaying && Group.Live() is not { GivesWay: true } && Levels() is var levels && levels.Left + levels.Right > Faint;

    public bool IsPlaying => state == State.Playing && HasSound && (loop || Passed < Length - Tolerance);

    /// <summary>The place in the clip, in seconds.</summary>
    public float Place
    {
        get => (float)Exact;
        set
        {
            Rebase();
            (from, since) = (Math.Clamp(value, 0, Length), Clock.FrameNumber);
            NeedsVoice();
        }
    }

    bool HasSound => clip.Live() is { Frames: > 0 };

    double Length => clip == null ? 0 : (double)clip.Frames / clip.Rate;

    /// <summary>Seconds of the clip played, rounds of a loop included.</summary>
    double Passed => state == State.Playing ? from + Math.Max(0, Clock.FrameNumber - since) * pitch / (double)Clock.FramesASecond : from;

    double Exact => Length == 0 ? 0 : !loop ? Math.Min(Passed, Length) : UntilRest <= 0 ? 0 : SinceRest % Length;

    double SinceRest => Rest > 0 ? Passed % (Rounds * Length + Rest) : Passed;

    /// <summary>Seconds of the clip until a loop rests; 0 or less while it does.</summary>
    double UntilRest => Rest > 0 && loop ? Rounds * Length - SinceRest : double.MaxValue;

    /// <summary>Starts from the beginning, also when it is playing. Where the object is hidden, nothing happens.</summary>
    public void Play(float delay = 0)
    {
        if (!Enabled || !Object.IsShown) return;
        (state, from, since) = (State.Playing, 0, Clock.FrameNumber + (int)Math.Ceiling(delay / Clock.Frame - Tolerance));
        lilt = clip.Live() is { IsTuned: false } varied ? varied.Turn() : 0.5f;
        // Two motors side by side do not hum as one. A tune begins at its beginning.
        if (loop && clip.Live() is { RunsRound: true, Leads: false }) from = lilt * Length;
        Begin();
    }

    /// <summary>
    /// Starts in the middle of the song that is heard already, in its very beat. Parts of one song last equally long, or a
    /// whole number of times as long. Alone it begins, or goes on after a pause.
    /// </summary>
    public void JoinIn()
    {
        var place = state == State.Paused ? from : 0;
        Play();
        partner = Sounds.FindPartner(this);
        from = partner != null ? partner.SinceRest % Length : place;
    }

    internal bool PlaysOneSongWith(SoundSource other)
    {
        if (other == this || !other.loop || !other.IsPlaying || other.Volume == 0 || !other.clip!.IsTuned || Length == 0) return false;
        var share = Math.Max(Length, other.Length) / Math.Min(Length, other.Length);
        return Math.Abs(share - Math.Round(share)) < Tolerance;
    }

    /// <summary>Goes on with what another source plays, from its place and without a break; the other one falls silent.</summary>
    public void TakeOver(SoundSource other)
    {
        if (!Enabled || !Object.IsShown || !other.IsPlaying) return;
        Silence();
        (clip, loop, Rest, pitch, lilt, state, from, since) = (other.clip, other.loop, other.Rest, other.pitch, other.lilt, other.state, other.from, other.since);
        var heard = other.voice?.Owner == other ? other.voice : null;
        other.voice = null;
        other.Stop();
        Begin();
        if (heard == null) return;
        heard.GoTo(this);
        (voice, needsVoice) = (heard, false);
    }

    void Begin()
    {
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
            if (UntilRest <= 0)
            {
                Silence();
                NeedsVoice();
            }
            else if (needsVoice) Speak(output);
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
        if (!clip!.Load()) return;
        var levels = Levels();
        if (IsHeardAlready(levels))
        {
            needsVoice = false;
            return;
        }
        Silence();
        // What began since the last frame is heard from its very start.
        var place = Exact > pitch * Clock.Frame + Tolerance ? Exact : 0;
        // The device is not exactly where the frames are, and a band hears that.
        if (partner?.voice is { } leading && leading.Owner == partner) place = leading.Seconds % Length;
        partner = null;
        clip.Newest = voice = output.Mixer.Begin(this, clip, place, levels);
        needsVoice = voice == null;
    }

    bool IsHeardAlready(SoundLevels levels) =>
        !loop && Clock.FrameNumber - since <= Together && clip!.Newest is { Owner: { } other } first && first.Plays(clip)
        && Clock.FrameNumber - first.Began <= Together && other.pitch == pitch && first.Loudness * (1 + 2 * VolumeLilt) >= levels.Left + levels.Right;

    void Silence()
    {
        if (voice?.Owner == this) voice.End();
        voice = null;
    }

    /// <summary>Notes the place reached so far, before something changes how it goes on. What has ended does not begin again by that.</summary>
    void Rebase()
    {
        var hasEnded = state == State.Playing && !IsPlaying;
        (from, since) = (Exact, Math.Max(since, Clock.FrameNumber));
        if (hasEnded) state = State.Stopped;
    }

    SoundLevels Levels()
    {
        var volume = IsMuted || pitch == 0 ? 0 : Math.Clamp(Volume, 0, 1) * ((Group.Live() ?? Sounds.UsualGroup) is { } group ? group.Volume * (group.GivesWay ? Sounds.Way : 1) : 1);
        var pan = Pan;
        if (Placed > 0 && volume > 0 && Sounds.Listener.Live() is { } listener)
        {
            var way = Transform.Position - listener.Transform.Position;
            volume *= 1 + (Heard(new Vector2(way.X, way.Y).Length()) - 1) * Placed;
            pan += way.X / (Math.Abs(way.X) + HalfAside) * Placed;
        }
        pan = Math.Clamp(pan, -1, 1);
        if (UntilRest < RestFade) volume *= (float)UntilRest / RestFade;
        var speed = pitch * clip!.Rate / SoundMixer.Rate;
        if (!clip.IsTuned && !loop)
        {
            volume *= 1 - VolumeLilt * lilt;
            speed *= 1 + SpeedLilt * (lilt - 0.5f);
        }
        return new(volume * MathF.Sqrt(1 - pan), volume * MathF.Sqrt(1 + pan), speed, loop);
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
