namespace Wrenfold.Custom.FireStation;

/// <summary>The button that starts the film, perhaps after a few moving pictures of its own.</summary>
public sealed class WFCFirestationPlayVideo : WFBehaviour
{
    const float IntroTime = 3;
    const int InFront = 10000;

    public static WFCFirestationPlayVideo? Instance;

    /// <summary>What comes before the film: its state "Play".</summary>
    public AnimatorComponent? anim;
    public WFClickableObject? playButton;

    /// <summary>From the first tap on, until the film is stopped.</summary>
    [Unsaved] public bool isStarting;

    readonly OneRun intro;

    public WFCFirestationPlayVideo() => intro = new(this);

    protected override void Created() => Instance = this;

    protected override void Started()
    {
        if (anim.Live() is { } before) before.Object.Active = false;
        Taps.Hear(this, playButton, Press);
    }

    protected override void Removed()
    {
        if (Instance == this) Instance = null;
    }

    void Press()
    {
        if (isStarting || WFCFirestationVideoScreen.Instance.Live() is not { } screen) return;
        isStarting = true;
        screen.PrepareMedia();
        if (anim.Live() is { } before) intro.Start(Intro(before, screen));
        else screen.Play();
    }

    Steps Intro(AnimatorComponent before, WFCFirestationVideoScreen screen)
    {
        if (before.Object.First<SortGroup>() is { } group) group.SortingOrder = InFront;
        before.Object.Active = true;
        before.Play("Play");
        yield return IntroTime;
        before.Object.Active = false;
        screen.Play();
    }

    /// <summary>With the button back in its place nothing plays any more, and nothing is about to.</summary>
    internal void Show(bool shows)
    {
        if (shows)
        {
            intro.Stop();
            isStarting = false;
            if (anim.Live() is { } before) before.Object.Active = false;
        }
        if (playButton.Live() is { } button) button.Object.Active = shows;
    }
}
