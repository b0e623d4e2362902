/*
 * Wraps one sound source so that callers can set, start, delay, fade and stop it even while no
 * source is found. A start goes through Play, which numbers it, ends the old fade and leads to
 * Begin at once or after a delay. A fade moves the volume frame by frame, while full keeps the
 * volume to reach or to give back, so whatever cuts a fade short must go through EndFade. The
 * sound manager lends pooled controllers repeatedly and calls SetToDefault before each loan.
 */
namespace Wrenfold.Core;

/// <summary>One source of sound on an object of its own. Most come from the pools of <see cref="WFSoundManager"/>.</summary>
[Requires(typeof(SoundSource))]
public sealed class WFAudioController : WFBehaviour
{
    public const int NeverPlayed = int.MinValue;

    const float FarthestDistance = 500;

    /// <summary>
    /// Raised before it is given out, so the first play gets NeverPlayed + 2, and NeverPlayed
    /// itself marks a controller without a play.
    /// </summary>
    static int cID = NeverPlayed + 1;

    public bool DestroyWhenFinished;
    public SoundSource? source;
    public float _volume = 1;
    public bool _canBeUsed = true;
    public bool _loop;
    [Unsaved] public int playID = NeverPlayed;
    Routine? delayed, fading;

    /// <summary>The volume that a fade leads to, or gives back at its end, also when something cuts it off.</summary>
    float? full;

    public SoundSource? Source
    {
        get
        {
            if (source.Live() is { } known) return known;
            if (Object.First<SoundSource>() is not { } found) return null;
            found.PlaysWhenShown = false;
            // Only a source without a group joins the effects; one that has its own keeps it.
            found.Group ??= WFSoundManager.Instance?.effects;
            return source = found;
        }
    }

    public bool IsPlaying => Source is { IsPlaying: true };

    /// <summary>Playing, or about to: nobody else may take it over.</summary>
    internal bool IsBusy => IsPlaying || delayed is { HasEnded: false };

    /// <summary>The number of its last play; no other play of this process has it.</summary>
    public int PlayID => playID;

    public bool Loop
    {
        get => Source is { Loop: true };
        set
        {
            _loop = value;
            if (Source is { } heard) heard.Loop = value;
        }
    }

    public float Volume
    {
        get => Math.Clamp(_volume, 0, 1);
        set
        {
            // During a fade the kept volume must change too, or EndFade would bring the old one
            // back.
            if (full != null) full = value;
            Turn(value);
        }
    }

    void Turn(float volume)
    {
        _volume = Math.Clamp(volume, 0, 1);
        if (Source is { } heard) heard.Volume = _volume;
    }

    public float Pitch
    {
        get => Source?.Pitch ?? 0;
        set
        {
            if (Source is { } heard) heard.Pitch = value;
        }
    }

    public bool is3D
    {
        get => Source is { Placed: > 0 };
        set => Set3D(value ? 1 : 0);
    }

    public void Set3D(float d = 1)
    {
        if (Source is { } heard) heard.Placed = d;
    }

    public float Distance
    {
        get => Source?.LeastDistance ?? 0;
        set
        {
            // Anything outside 0 to 500, both ends excluded, becomes 1. For MaxDistance it becomes
            // 500 instead.
            if (Source is { } heard) heard.LeastDistance = value is > 0 and < FarthestDistance ? value : 1;
        }
    }

    public float MaxDistance
    {
        get => Source?.GreatestDistance ?? 0;
        set
        {
            if (Source is { } heard) heard.GreatestDistance = value is > 0 and < FarthestDistance ? value : FarthestDistance;
        }
    }

    /// <summary>Written as a share of the full circle, read in degrees.</summary>
    public float Spread
    {
        get => Source?.Spread ?? 0;
        set
        {
            // 0.25 becomes 90 degrees; a share above 1, or not above 0, becomes 0.
            if (Source is { } heard) heard.Spread = value is > 0 and <= 1 ? value * 360 : 0;
        }
    }

    /// <summary>1 = logarithmic, 2 = linear, others = the source's own curve, which reads as 0.</summary>
    public int Rolloff
    {
        get => Source?.Falloff switch { SoundFalloff.Logarithmic => 1, SoundFalloff.Linear => 2, _ => 0 };
        set
        {
            if (Source is { } heard) heard.Falloff = value switch { 1 => SoundFalloff.Logarithmic, 2 => SoundFalloff.Linear, _ => SoundFalloff.Own };
        }
    }

    /// <summary>Heard all over the room, and not in the next one.</summary>
    public void FillRoom() => (Distance, MaxDistance, Spread) = (21, 26, 0.5f);

    public Transform? Parent
    {
        get => Transform.Parent;
        set
        {
            // Null is ignored: the controller stays under the parent it has.
            if (value.Live() is not { } parent) return;
            Transform.Put(parent);
            Transform.LocalPosition = Vector3.Zero;
        }
    }

    /// <summary>
    /// The state is kept in the manager's list, not here; without a manager it reads false and
    /// setting it does nothing.
    /// </summary>
    public bool LockZToCamera
    {
        get => WFSoundManager.Instance?.IsLocked(this) ?? false;
        set => WFSoundManager.Instance?.Lock(this, value);
    }

    public bool CanBeUsed
    {
        get
        {
            // Reading this has an effect: once found looping or busy, the controller stays
            // unusable after the sound has ended, until somebody sets it to true again.
            if (Loop || IsBusy) _canBeUsed = false;
            return _canBeUsed;
        }
        set => _canBeUsed = value;
    }

    /// <summary>Nothing of its last user is heard by the next.</summary>
    internal void SetToDefault()
    {
        // A fade may outlast its sound.
        StopAll();
        // Must come before Volume is set below: if full were still kept, the next fade would take
        // it for its own.
        EndFade();
        LockZToCamera = false;
        (Volume, Pitch, Loop, is3D) = (1, 1, false, false);
        (Distance, MaxDistance, Rolloff, Spread) = (1, WFSoundManager.Reach, 2, 0);
    }

    protected override void Created() => Object.NeverSaved = true;

    protected override void SwitchedOff() => EndFade();

    protected override void Removed() => LockZToCamera = false;

    public void Play() => Play(0);

    /// <summary>
    /// Each call takes a new number, also when the object is still not shown; then an immediate
    /// play starts no sound. A new call replaces a delayed start that is still waiting.
    /// </summary>
    public void Play(float delay)
    {
        if (!Object.Active) Object.Active = true;
        playID = ++cID;
        delayed?.Stop();
        EndFade();
        if (delay != 0) delayed = Run(YPlay(delay));
        else if (Object.IsShown) Begin();
    }

    Steps YPlay(float delay)
    {
        yield return delay;
        Begin();
    }

    void Begin()
    {
        if (Source is not { } heard) return;
        heard.Play();
        // Counted from the start of the sound; without a clip the wait is 0.
        if (DestroyWhenFinished) Object.RemoveAfter(heard.Clip.Live()?.Seconds ?? 0);
    }

    public void Stop()
    {
        StopAll();
        EndFade();
        Source?.Stop();
    }

    public void FadeIn(float duration = 1) => Fade(true, duration);

    public void FadeOut(float duration = 1) => Fade(false, duration);

    void Fade(bool fadein, float duration)
    {
        fading?.Stop();
        // Before full is set, since Play calls EndFade, which would clear it.
        if (!IsPlaying) Play();
        // A fade that replaces another keeps the first one's volume: a sound of 0.8, caught at 0.3
        // while fading out, rises to 0.8 again and not to 1.
        full ??= fadein ? 1 : Volume;
        fading = Run(YFade(fadein, duration));
    }

    void EndFade()
    {
        fading?.Stop();
        if (full is { } volume) Turn(volume);
        full = null;
    }

    /// <summary>
    /// An iterator: nothing happens, not even the first Play, until somebody runs its steps.
    /// </summary>
    public Steps FadeOutWithDelay(float delay, float duration = 1)
    {
        if (!IsPlaying) Play();
        yield return delay;
        FadeOut(duration);
    }

    Steps YFade(bool fadein, float duration)
    {
        if (fadein)
        {
            while (Volume < full)
            {
                // The duration is that of the whole way between 0 and 1. With 2 seconds, a frame
                // of 0.1 seconds adds 0.05, and a rise from 0.5 to 1 takes one second.
                Turn(Math.Min(full.Value, Volume + Clock.FrameTime / duration));
                yield return Wait.Frame;
            }
            full = null;
            yield break;
        }
        while (Volume > 0)
        {
            Turn(Volume - Clock.FrameTime / duration);
            yield return Wait.Frame;
        }
        // Silenced first, because EndFade turns the volume up again for the next play.
        Source?.Stop();
        EndFade();
    }
}
