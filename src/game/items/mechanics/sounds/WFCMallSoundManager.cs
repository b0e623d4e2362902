namespace Wrenfold.Custom;

/// <summary>A sound with a place and a reach of its own, for animations and machines to play, or for a tap.</summary>
public class WFCMallSoundManager : TapReaction
{
    public SoundClip? sound;

    /// <summary>Where it is heard from.</summary>
    public Transform? target;

    /// <summary>From here, if nothing else is said.</summary>
    public bool setSelfTarget;
    public bool handleClickable;
    public float volume = 1;
    public SoundFalloff volumeRoloff = SoundFalloff.Linear;

    /// <summary>How near it is heard in full, and from where it grows no fainter.</summary>
    public float minDistance = 1, maxDistance = 7;

    /// <summary>Nobody else is given its controller.</summary>
    public bool lockController = true;
    public bool is3D = true;
    public bool loop;

    /// <summary>Played again, it begins anew instead of going on.</summary>
    public bool interuptable;
    public bool playOnStart;
    [Unsaved] public WFAudioController? ac;
    [Stored] float defaultVolume = -1;

    readonly OneRun waiting;

    public WFCMallSoundManager() => waiting = new(this);

    protected override void Started()
    {
        minDistance = Math.Min(minDistance, maxDistance);
        if (setSelfTarget) target = target.Live() ?? Transform;
        ac = WFSoundManager.Instance?.AllocForCustomUse(sound, lockController, is3D, target.Live() ?? Transform);
        if (ac.Live() is { } controller) Prepare(controller);
        // Its volume may be somebody else's: a sleeping moon softens it.
        QuietInTray.Hear(this, quiet => ac.Live()?.Source?.IsMuted = quiet);
        if (playOnStart) Play(0);
    }

    void Prepare(WFAudioController controller)
    {
        // Heard from everywhere, it still ends with its owner.
        if (lockController && !is3D) controller.Parent = Transform;
        controller.Volume = volume;
        controller.Distance = minDistance;
        controller.MaxDistance = maxDistance;
        controller.Loop = loop;
        controller.LockZToCamera = is3D;
        if (defaultVolume < 0) defaultVolume = volume;
        controller.Rolloff = volumeRoloff switch { SoundFalloff.Logarithmic => 1, SoundFalloff.Linear => 2, _ => 0 };
    }

    /// <returns>False when it plays already and is not to be interrupted.</returns>
    public bool Play(float delay)
    {
        if (IsPlaying() && !interuptable)
        {
            // The last call counts, also after an end that has not come yet.
            waiting.Stop();
            return false;
        }
        Later(nameof(IPlay), delay);
        return true;
    }

    public void Stop(float delay)
    {
        if (this.Live() != null) Later(nameof(IStop), delay);
    }

    /// <summary>The last call counts.</summary>
    void Later(string step, float delay)
    {
        waiting.Stop();
        waiting.CallLater(step, delay);
    }

    public bool IsPlaying() => ac.Live() is { IsPlaying: true };

    void IPlay() => ac.Live()?.Play();

    void IStop() => ac.Live()?.Stop();

    /// <summary>It runs on unheard.</summary>
    public void Mute()
    {
        if (ac.Live() is { } controller) controller.Volume = 0;
    }

    public void UnMute(bool playSound)
    {
        if (ac.Live() is not { } controller) return;
        controller.Volume = defaultVolume;
        if (playSound) Play(0);
    }

    public void Pause() => ac.Live()?.Source?.Pause();

    public void UnPause(bool playSound)
    {
        if (ac.Live()?.Source is not { } source) return;
        source.Resume();
        if (playSound) Play(0);
    }

    protected override void Tapped(Vector2 position)
    {
        if (handleClickable && !Play(0)) Stop(0);
    }
}
