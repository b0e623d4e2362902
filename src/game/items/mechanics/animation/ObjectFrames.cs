namespace Wrenfold.Extensions;

/// <summary>
/// Objects of which one shows at a time, like the pictures of a film. What runs when a day ends runs on the next morning, from the same frame.
/// </summary>
public abstract class ObjectFrames : WFInteractive
{
    /// <summary>While these are told, the index lies beyond the end that was passed.</summary>
    public event Delegate? onEndAnimReached, onStartAnimReached;
    public event Delegate? onResetAnim;

    public SceneObject[] objects = [];

    /// <summary>Seconds from one frame to the next.</summary>
    public float frameSpeed = 0.1f;
    public bool loop;

    /// <summary>At an end it begins again at the other one, instead of going back.</summary>
    public bool circularPlay;
    public bool playFromStart;
    public bool stopIfLooping;
    public SoundClip? clickSound, beginSound, endSound;

    /// <summary>The sound of an end is heard when a run leaves it, not when one arrives.</summary>
    public bool playAudioAtAnimationStart;
    public bool persistentAudio;

    /// <summary>Others that begin, stop and are reset together with this one.</summary>
    public RComponent[] twins = [];

    /// <summary>The frame that shows next.</summary>
    public int index;
    public bool isPlaying;
    public bool inverse;

    /// <summary>From the second morning on it is as it was left.</summary>
    [Stored] bool hasBegun;
    OwnedSound? beginning, ending;

    public WFAudioController? BeginSoundController => SoundOf(beginSound, ref beginning)?.Controller;
    public WFAudioController? EndSoundController => SoundOf(endSound, ref ending)?.Controller;

    protected virtual float SoundVolume => 1;

    /// <summary>How much longer the frame at an end stays.</summary>
    protected virtual float PauseAtEnds => 0;

    OwnedSound? SoundOf(SoundClip? clip, ref OwnedSound? sound) => clip.Live() == null ? null : sound ??= new(this, clip, volume: SoundVolume);

    protected override void Started()
    {
        if (hasBegun)
        {
            GoOn();
            return;
        }
        hasBegun = true;
        ActivateAt(index);
        if (playFromStart || isPlaying) PlayAnimation(true);
    }

    protected abstract void ActivateAt(int shown);

    /// <summary>Begins a run at the present frame, and in the present direction.</summary>
    public virtual void PlayAnimation(bool doTwins)
    {
        StopAnimation(false);
        isPlaying = hasBegun = true;
        if (playAudioAtAnimationStart) (index == 0 ? SoundOf(beginSound, ref beginning) : SoundOf(endSound, ref ending))?.Play();
        GoNext();
        if (!doTwins) return;
        for (var i = 0; i < twins.Length; i++) Twin(i)?.PlayAnimation(false);
    }

    public void StopAnimation(bool doTwins)
    {
        isPlaying = false;
        CancelCalls(nameof(GoNext));
        beginning?.Stop();
        ending?.Stop();
        if (!doTwins) return;
        for (var i = 0; i < twins.Length; i++) Twin(i)?.StopAnimation(false);
    }

    /// <summary>Back to the first frame. What runs goes on from there.</summary>
    public void ResetAnimation(bool doTwins)
    {
        index = 0;
        ActivateAt(index);
        if (doTwins)
            for (var i = 0; i < twins.Length; i++) Twin(i)?.ResetAnimation(false);
        onResetAnim?.Invoke(this);
    }

    /// <summary>Back to the first frame together with its twins, and the next run goes forwards again.</summary>
    public void Rewind()
    {
        // Turned round at the first frame, a run would end there at once.
        inverse = false;
        for (var i = 0; i < twins.Length; i++) Twin(i)?.inverse = false;
        ResetAnimation(true);
    }

    /// <summary>Stops, and waits at the first frame together with its twins for the next run.</summary>
    public void StandStill()
    {
        StopAnimation(true);
        Rewind();
    }

    /// <summary>Shows the present frame, after somebody else has chosen it.</summary>
    public void LoadedStaticData() => ActivateAt(index);

    /// <summary>Runs on if it ran, without a new beginning.</summary>
    internal void GoOn()
    {
        hasBegun = true;
        // Content may have fewer frames than yesterday.
        index = Math.Clamp(index, 0, Math.Max(0, objects.Length - 1));
        if (isPlaying && !HasCalls(nameof(GoNext))) CallLater(nameof(GoNext), frameSpeed);
    }

    /// <summary>Whoever heard of an end may have ordered a step already.</summary>
    void StepAfter(float seconds)
    {
        CancelCalls(nameof(GoNext));
        CallLater(nameof(GoNext), seconds);
    }

    protected ObjectFrames? Twin(int at) => at >= 0 && at < twins.Length ? twins[at]?.GetTarget<ObjectFrames>() : null;

    void GoNext()
    {
        if (!isPlaying || objects.Length == 0) return;
        ActivateAt(index);
        var end = FrameRun.Step(ref index, inverse, objects.Length);
        if (end != FrameRun.End.None) PassEnd(end);
        if (end == FrameRun.End.None) StepAfter(frameSpeed);
        else if (loop) StepAfter(frameSpeed + PauseAtEnds);
        else isPlaying = false;
    }

    void PassEnd(FrameRun.End end)
    {
        var isFirst = end == FrameRun.End.First;
        if (!playAudioAtAnimationStart) (isFirst ? SoundOf(beginSound, ref beginning) : SoundOf(endSound, ref ending))?.Play();
        (isFirst ? onStartAnimReached : onEndAnimReached)?.Invoke(this);
        FrameRun.Turn(end, ref index, ref inverse, objects.Length, circularPlay);
    }
}
