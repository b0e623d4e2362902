namespace Wrenfold.Core;

/// <summary>
/// A sound that belongs to one thing: nobody else is given its controller. Without a clip it is silence.
/// <code>var hiss = new OwnedSound(this, sound, loop: true);
/// hiss.Set(isOn);</code>
/// </summary>
public sealed class OwnedSound(Component owner, SoundClip? clip, bool loop = false, bool positional = true, float volume = 1, bool cameraDepth = true)
{
    WFAudioController? controller;

    public bool Playing => controller.Live() is { IsPlaying: true };

    public WFAudioController? Controller
    {
        get
        {
            if (controller.Live() is { } known) return known;
            if (owner.Live() == null || WFSoundManager.Instance?.AllocForCustomUse(clip, true, positional, owner.Transform) is not { } made) return null;
            // Wherever it is heard from, it ends with its owner.
            if (!positional) made.Parent = owner.Transform;
            made.Loop = loop;
            made.Volume = volume;
            made.LockZToCamera = positional && cameraDepth;
            if (loop) QuietInTray.Hear(owner, quiet => made.Source!.IsMuted = quiet);
            return controller = made;
        }
    }

    public void Play() => Controller?.Play();

    public void Stop() => controller.Live()?.Stop();

    /// <summary>Plays or stops; asking for what it does already changes nothing.</summary>
    public void Set(bool on)
    {
        if (on == Playing) return;
        if (on) Play();
        else Stop();
    }

    /// <summary>Rises from silence, or dies down if it is heard.</summary>
    public void FadeTo(bool on, float seconds = 1)
    {
        if (!on)
        {
            if (Playing) controller!.FadeOut(seconds);
            return;
        }
        if (Controller is not { } heard) return;
        if (!heard.IsPlaying) heard.Volume = 0;
        heard.FadeIn(seconds);
    }
}
