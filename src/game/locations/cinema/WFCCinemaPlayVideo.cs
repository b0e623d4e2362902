namespace Wrenfold.Custom.Cinema;

/// <summary>The play button, as large as the screen: it begins the film after a countdown, or lets it go on.</summary>
public sealed class WFCCinemaPlayVideo : WFBehaviour
{
    const float IntroTime = 3;

    public static WFCCinemaPlayVideo? Instance;

    public WFClickableObject? playButton;

    /// <summary>What comes before a film: its state "Play".</summary>
    public AnimatorComponent? anim;

    /// <summary>A film has begun, or is about to.</summary>
    [Unsaved] public bool isStarting;

    readonly OneRun intro;
    readonly WorkLock starts;
    SpriteDisplay? icon;

    public WFCCinemaPlayVideo() => (intro, starts) = (new(this), new(this));

    protected override void Created()
    {
        Instance = this;
        icon = Object.FirstBelow<SpriteDisplay>(inactiveToo: true);
    }

    protected override void Started()
    {
        Taps.Hear(this, playButton, Press);
        Show(pause: false);
    }

    protected override void Removed()
    {
        if (Instance == this) Instance = null;
    }

    void Press()
    {
        if (WFCCinemaVideoScreenController.Instance.Live() is not { } screen) return;
        if (isStarting)
        {
            screen.ResumeMedia();
            return;
        }
        isStarting = true;
        screen.Begin();
        if (anim.Live() is not { } countdown)
        {
            screen.Play();
            return;
        }
        starts.Take(playButton);
        icon!.Enabled = false;
        countdown.Object.Active = true;
        countdown.Play("Play");
        intro.CallLater(nameof(Play), IntroTime);
    }

    public void Play() => WFCCinemaVideoScreenController.Instance.Live()?.Play();

    /// <summary>The film plays.</summary>
    internal void Hide() => Show(button: false, isIdle: false);

    /// <param name="pause">The next tap lets the film go on. Else it begins anew, whatever was about to.</param>
    internal void Show(bool pause) => Show(button: true, isIdle: !pause);

    void Show(bool button, bool isIdle)
    {
        intro.Stop();
        starts.Release();
        isStarting = !isIdle;
        if (anim.Live() is { } countdown) countdown.Object.Active = false;
        if (icon.Live() is { } sign) sign.Enabled = isIdle;
        if (playButton.Live() is { } area) area.Object.Active = button;
    }
}
