namespace Wrenfold.Extensions;

/// <summary>One picture that changes in time. What runs when a day ends runs on the next morning.</summary>
public sealed class WFESpriteAnimation : WFBehaviour
{
    /// <summary>A run forward has passed the last picture.</summary>
    public event Delegate? onEndAnim;

    public SpriteDisplay? spriteRenderer;
    public Sprite[] sprites = [];
    public float frameSpeed = 0.1f;
    public bool loop;

    /// <summary>At an end it begins again at the other one, instead of going back.</summary>
    public bool circularPlay;
    public bool playFromStart;

    /// <summary>The picture that shows next.</summary>
    [Stored] int index;
    [Stored] bool isPlaying, inverse;

    /// <summary>The last picture was about to show when somebody asked for an end: that comes one round later.</summary>
    [Stored] bool endsNextTime;

    /// <summary>From the second morning on it is as it was left.</summary>
    [Stored] bool hasBegun;

    public bool IsPlaying => isPlaying;

    protected override void Started()
    {
        index = Math.Clamp(index, 0, Math.Max(0, sprites.Length - 1));
        if (hasBegun ? isPlaying && !HasCalls(nameof(GoNext)) : playFromStart) PlayAnimation();
        hasBegun = true;
    }

    /// <summary>The first step comes after the time of one picture.</summary>
    public void PlayAnimation()
    {
        isPlaying = hasBegun = true;
        StepLater();
    }

    public void StopAnimation()
    {
        isPlaying = false;
        CancelCalls(nameof(GoNext));
    }

    /// <summary>Shows the first picture; what runs goes on from where it was.</summary>
    public void ResetAnimation()
    {
        if (sprites.Length > 0) Show(0);
    }

    /// <summary>Lets it run out.</summary>
    public void StopLooping()
    {
        endsNextTime = isPlaying && index + 1 == sprites.Length;
        if (!endsNextTime) loop = false;
    }

    void StepLater()
    {
        CancelCalls(nameof(GoNext));
        CallLater(nameof(GoNext), frameSpeed);
    }

    void Show(int at)
    {
        if (spriteRenderer.Live() is { } display) display.Sprite = sprites[at];
    }

    void GoNext()
    {
        if (!isPlaying || sprites.Length == 0) return;
        Show(index);
        var end = FrameRun.Step(ref index, inverse, sprites.Length);
        if (end != FrameRun.End.None && !PassEnd(end)) return;
        StepLater();
    }

    /// <summary>False when that was the end of the run.</summary>
    bool PassEnd(FrameRun.End end)
    {
        if (end == FrameRun.End.Last) onEndAnim?.Invoke(this);
        FrameRun.Turn(end, ref index, ref inverse, sprites.Length, circularPlay);
        var goesOn = loop;
        if (endsNextTime) loop = endsNextTime = false;
        if (goesOn) return true;
        Show(index);
        return isPlaying = false;
    }
}
