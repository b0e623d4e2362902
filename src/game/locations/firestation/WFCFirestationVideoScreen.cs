namespace Wrenfold.Custom.FireStation;

/// <summary>
/// A television with one film, shown on the set or as large as the window. It ends with the film, and whenever somebody
/// leaves the room or the app.
/// </summary>
public sealed class WFCFirestationVideoScreen : WFBehaviour, IHandleBackButton
{
    /// <summary>Before the rooms, which the back key leaves else.</summary>
    const int BackOrder = 100;

    public static WFCFirestationVideoScreen? Instance;

    public SoundSource? audioSource;

    /// <summary>Shows the film over the whole window. What it lies in shows only then.</summary>
    public RComponent fullscreenRender = new();

    /// <summary>The screen of the set.</summary>
    public Display? normalScreenRender;
    public WFCFireStationTvButton? fullscreenButton, pauseButton;
    public FilmPlayer? videoPlayer;
    public string videoName = "";

    bool fullscreen;

    public bool FullScreen
    {
        get => fullscreen;
        set
        {
            if (fullscreen == value) return;
            fullscreen = value;
            if (value) SetFullScreen();
            else RestoreScreen();
        }
    }

    protected override void Created()
    {
        Instance = this;
        videoPlayer = Object.FirstBelow<FilmPlayer>() ?? videoPlayer;
    }

    protected override void Started()
    {
        if (videoPlayer.Live() is not { } player)
        {
            WFCDebugLogDisplayer.OwnPrinter("NO VIDEOPLAYER (prepare)", this);
            return;
        }
        (player.Screen, player.Sound) = (normalScreenRender, audioSource);
        player.Ended += HandleEnded;
        player.Failed += HandleErrorReceived;
        if (WFCameraManager.Instance is { } cameras)
        {
            cameras.onRoomChanged += HandleRoom;
            AtEnd(() => cameras.onRoomChanged -= HandleRoom);
        }
        SaveCare.Of(this).Settle(StopMedia);
        StopMedia();
    }

    protected override void Removed()
    {
        if (videoPlayer.Live() is { } player)
        {
            player.Ended -= HandleEnded;
            player.Failed -= HandleErrorReceived;
        }
        FullScreen = false;
        if (Instance == this) Instance = null;
    }

    protected override void AppFocused(bool focused)
    {
        if (!focused) StopMedia();
    }

    public void PrepareMedia()
    {
        if (videoPlayer.Live() is not { } player) return;
        player.Clip = FilmLibrary.Find(videoName);
        player.Prepare();
    }

    /// <summary>Begins as soon as the film is prepared.</summary>
    public void Play()
    {
        WFCFirestationPlayVideo.Instance.Live()?.Show(false);
        fullscreenButton.Live()?.Show();
        pauseButton.Live()?.Show();
        if (normalScreenRender.Live() is { } screen) screen.Enabled = true;
        videoPlayer.Live()?.Play();
    }

    public void StopMedia()
    {
        if (normalScreenRender.Live() is { } screen) screen.Enabled = false;
        videoPlayer.Live()?.Stop();
        FullScreen = false;
        fullscreenButton.Live()?.Hide();
        pauseButton.Live()?.Hide();
        WFCFirestationPlayVideo.Instance.Live()?.Show(true);
    }

    void SetFullScreen()
    {
        if (fullscreenRender.GetTarget<RawPicture>() is not { } large || videoPlayer.Live() is not { } player) return;
        large.Texture = player.Picture;
        large.Object.Parent!.Active = true;
        BackButtonHandler.Handler.AddHandler(this, BackOrder);
    }

    void RestoreScreen()
    {
        if (fullscreenRender.GetTarget<RawPicture>()?.Object.Parent is { } overlay) overlay.Active = false;
        BackButtonHandler.Handler.RemoveHandler(this);
    }

    public void HandleBackButton() => StopMedia();

    void HandleEnded(FilmPlayer player) => StopMedia();

    void HandleErrorReceived(FilmPlayer player, string message)
    {
        WFCDebugLogDisplayer.OwnPrinter("Video player received error: " + message, this);
        StopMedia();
    }

    void HandleRoom(WFGeneralGameManager.RoomInformations room) => StopMedia();
}
