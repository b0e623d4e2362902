namespace Wrenfold.Custom.Cinema;

/// <summary>
/// The big screen. It shows the film that was chosen at the ticket machine. Whoever leaves the room finds it paused; a save
/// or another choice takes it back to its beginning. At its end confetti flies.
/// </summary>
public sealed class WFCCinemaVideoScreenController : FilmScreen
{
    /// <summary>In MB. With less no film is shown.</summary>
    const int LeastMemory = 600;

    public static WFCCinemaVideoScreenController? Instance;

    public WFCCinemaTvButton? fullscreenButton, pauseButton;

    /// <summary>The picture of the chosen film, for as long as none plays, and one for each film of the ticket machine.</summary>
    public SpriteDisplay? thumbnail;
    public List<Sprite> thumbnails = [];

    /// <summary>Shows before the screen while no film plays.</summary>
    public AnimatorComponent? anim;
    public RComponent cf1 = new(), cf2 = new();

    protected override void Created()
    {
        base.Created();
        Instance = this;
    }

    protected override void Started()
    {
        base.Started();
        SaveCare.Of(this).Refresh(_ => HandleAfterLoad());
        _ = new InRoom(this, shows =>
        {
            if (!shows) PauseMedia();
        });
    }

    protected override void Removed()
    {
        base.Removed();
        if (Instance == this) Instance = null;
    }

    /// <summary>The film of the ticket machine, which remembers it.</summary>
    public void HandleAfterLoad()
    {
        if (WFCCinemaTicketMachine.Instance.Live() is not { } machine) return;
        StopMedia();
        videoName = machine.Chosen.Name;
        if (thumbnail.Live() is { } picture && machine.currentScreen < thumbnails.Count) picture.Sprite = thumbnails[machine.currentScreen];
    }

    /// <summary>The screen is empty, and the film is fetched.</summary>
    internal void Begin()
    {
        WFCDebugLogDisplayer.OwnPrinter("VIDEO PLAYER: Preparing Media", this);
        ShowStill(false);
        PrepareMedia();
    }

    public void Play()
    {
        if (Device.Facts.MemoryMb < LeastMemory)
        {
            StopMedia();
            return;
        }
        WFCDebugLogDisplayer.OwnPrinter("VIDEO PLAYER: Playing Media", this);
        ResumeMedia();
    }

    public void ResumeMedia()
    {
        Show(film: true);
        WFCCinemaPlayVideo.Instance.Live()?.Hide();
        videoPlayer.Live()?.Play();
    }

    /// <summary>A film that has not begun yet does not begin then. One that waits already keeps its place.</summary>
    public override void PauseMedia()
    {
        if (videoPlayer.Live() is not { Place: > 0 } player)
        {
            StopMedia();
            return;
        }
        player.Pause();
        Show(film: false);
        ShowPlayButton(pause: true);
    }

    public override void StopMedia()
    {
        videoPlayer.Live()?.Stop();
        Show(film: false);
        ShowPlayButton(pause: false);
    }

    public void ShowPlayButton(bool pause) => WFCCinemaPlayVideo.Instance.Live()?.Show(pause);

    public void StartConfetti()
    {
        cf1.GetTarget<WFCCinemaConfettiMachine>()?.StartConfetti();
        cf2.GetTarget<WFCCinemaConfettiMachine>()?.StartConfetti();
    }

    protected override void OnVideoEnd(FilmPlayer player)
    {
        WFCDebugLogDisplayer.OwnPrinter("VIDEO PLAYER: Video ended", this);
        base.OnVideoEnd(player);
        StartConfetti();
    }

    /// <summary>The film with its buttons, or what shows instead.</summary>
    void Show(bool film)
    {
        if (!film) FullScreen = false;
        ShowStill(!film);
        fullscreenButton.Live()?.Active = film;
        pauseButton.Live()?.Active = film;
    }

    void ShowStill(bool shows)
    {
        if (thumbnail.Live() is { } picture) picture.Enabled = shows;
        if (anim.Live() is { } decoration) decoration.Object.Active = shows;
    }
}
