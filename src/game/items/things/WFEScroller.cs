namespace Wrenfold.Extensions;

/// <summary>Shows one of several sets of things. Two arrows slide the next one in.</summary>
public sealed class WFEScroller : WFBehaviour
{
    /// <summary>The first, or the last, set has arrived, and nothing comes after it.</summary>
    public event Delegate? OnReachedLeftEnd, OnReachedRightEnd;

    /// <summary>The sets begin to move.</summary>
    public event Delegate? OnScroll;

    public WFClickableObject? rightButton, leftButton;
    public float slideDistance, slideTime;
    public List<SceneObject> objects = [];
    public SoundClip? dressChangeSound;

    /// <summary>After the last comes the first.</summary>
    public bool loop;

    /// <summary>Which of them shows.</summary>
    public int activeSet;
    [Unsaved] public SceneObject? next, current;
    [Unsaved] public bool disableInput;
    public SoundClip? scrollSound;
    public float scrollVolume = 1;

    protected override void Started() => Run(Begin());

    Steps Begin()
    {
        // The things of all sets have to begin before most of them are hidden.
        yield return Wait.EndOfFrame;
        yield return Wait.EndOfFrame;
        if (slideTime == 0) slideTime = 0.1f;
        Touches.Hear(this, rightButton, down: ShowNext);
        Touches.Hear(this, leftButton, down: ShowPrevious);
        foreach (var set in objects) set.Active = false;
        current = objects[activeSet];
        current.Active = true;
        SaveCare.Of(this).Settle(() => Glide.Finish(this));
    }

    void ShowNext(object sender, Vector2 position) => Show(1);

    void ShowPrevious(object sender, Vector2 position) => Show(-1);

    void Show(int step)
    {
        var wanted = loop ? Maths.Wrap(activeSet + step, objects.Count) : activeSet + step;
        if (disableInput || wanted < 0 || wanted >= objects.Count) return;
        WFSoundManager.Instance?.Play(scrollSound, scrollVolume);
        disableInput = true;
        OnScroll?.Invoke(this);

        var (leaving, place) = (current!, current!.Transform.Position);
        var way = new Vector3(step * slideDistance, 0, 0);
        next = objects[wanted];
        next.Transform.Position = place + way;
        next.Active = true;
        Glide.Place(this, leaving, (place - way).Flat(), slideTime, Ease.Linear);
        Glide.Place(this, next, place.Flat(), slideTime, Ease.Linear, () =>
        {
            leaving.Active = false;
            (current, next, activeSet, disableInput) = (next, null, wanted, false);
            if (loop) return;
            if (wanted == 0) OnReachedLeftEnd?.Invoke(this);
            if (wanted == objects.Count - 1) OnReachedRightEnd?.Invoke(this);
        });
    }
}
