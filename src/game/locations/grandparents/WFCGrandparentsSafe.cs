namespace Wrenfold.Custom.Grandparents;

/// <summary>
/// A safe behind a portrait. Two taps on its keys, whichever, and the door can be opened. As long as it stands open the
/// portrait stays aside.
/// </summary>
public sealed class WFCGrandparentsSafe : WFInteractive
{
    public WFEClickObjectAnimation? portraitAnimation, safeAnimation;

    /// <summary>The keys, in front of the shut door.</summary>
    public WFClickableObject? fakeDoor;
    public SoundClip? beepSound;

    [Unsaved] public bool portraitState, safeState;
    [Unsaved] public int clickCounter;

    readonly Hold portraitHeld = new();
    StateGate? inside;

    protected override void Started()
    {
        if (portraitAnimation.Live() is not { } portrait || safeAnimation.Live() is not { } safe) return;
        AtEnd(portraitHeld.Release);
        inside = new StateGate(this).WhenOpen(Object.AllOwn<WFSocket>().ToArray());
        portraitState = IsDoorOpen(portrait);
        SetSafe(IsDoorOpen(safe));
        Taps.Hear(this, fakeDoor, PressKey, TapMoment.Release);
        // The door moves with the press, and may be open when the finger leaves.
        Taps.Hear(this, safe.Object.First<WFClickableObject>(), BeepIfShut);
        FrameEnds.Hear(this, portrait, last: SetOpenState, first: SetCloseState);
        FrameEnds.Hear(this, safe, last: SetOpenState, first: SetCloseState);
    }

    public static bool IsDoorOpen(ObjectFrames? door) => door.Live() is { objects: [var first, .., var last] } && !first.IsShown && last.IsShown;

    void PressKey()
    {
        WFSoundManager.Instance?.Play(beepSound);
        if (++clickCounter <= 1) return;
        clickCounter = 0;
        fakeDoor!.Object.Active = false;
    }

    void BeepIfShut()
    {
        if (!safeState) WFSoundManager.Instance?.Play(beepSound);
    }

    void SetOpenState(object sender)
    {
        if (sender == portraitAnimation) portraitState = true;
        else SetSafe(true);
    }

    void SetCloseState(object sender)
    {
        clickCounter = 0;
        if (sender == portraitAnimation) portraitState = false;
        else SetSafe(false);
    }

    void SetSafe(bool open)
    {
        safeState = open;
        inside!.Set(open);
        if (fakeDoor.Live() is { } keys) keys.Object.Active = !open;
        if (portraitAnimation!.Object.First<SortGroup>() is { } front && safeAnimation!.Object.First<SortGroup>() is { } door) door.SortingOrder = front.SortingOrder + (open ? 1 : -2);
        portraitHeld.Release();
        if (!open) return;
        foreach (var touched in portraitAnimation.objects[^1].AllBelow<Collider>()) portraitHeld.Take(touched);
    }
}
