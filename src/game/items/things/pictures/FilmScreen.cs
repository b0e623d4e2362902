namespace Wrenfold.Extensions;

/// <summary>A set or a canvas that shows one film at a time, there or as large as the window. The back key leads out of that.</summary>
public abstract class FilmScreen : WFBehaviour
{
    public SoundSource? audioSource;

    /// <summary>Shows the film over the whole window. What it lies in shows only then.</summary>
    public RComponent fullscreenRender = new();

    /// <summary>The screen in the room.</summary>
    public Display? normalScreenRender;
    public FilmPlayer? videoPlayer;
    public string videoName = "";

    readonly BackKey backKey;
    bool fullscreen;

    protected FilmScreen() => backKey = new(this, StopMedia, order: 100);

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

    protected override void Created() => videoPlayer = Object.FirstBelow<FilmPlayer>() ?? videoPlayer;

    protected override void Started()
    {
        if (videoPlayer.Live() is not { } player)
        {
            WFCDebugLogDisplayer.OwnPrinter("NO VIDEOPLAYER (prepare)", this);
            return;
        }
        (player.Screen, player.Sound) = (normalScreenRender, audioSource);
        player.Ended += OnVideoEnd;
        player.Failed += HandleErrorReceived;
        AtEnd(() =>
        {
            player.Ended -= OnVideoEnd;
            player.Failed -= HandleErrorReceived;
        });
        SaveCare.Of(this).Settle(StopMedia);
        WFDayReward.WaitFor(this, () => FullScreen);
    }

    protected override void Removed() => FullScreen = false;

    protected override void AppFocused(bool focused)
    {
        if (!focused) StopMedia();
    }

    /// <summary>One film is held at a time.</summary>
    public void PrepareMedia()
    {
        if (videoPlayer.Live() is not { } player) return;
        var film = FilmLibrary.Find(videoName);
        if (player.Clip is { } last && last != film)
        {
            player.Stop();
            last.Unload();
        }
        player.Clip = film;
        player.Prepare();
    }

    /// <summary>Nothing plays any more, nor is about to, and the next tap begins a film.</summary>
    public abstract void StopMedia();

    /// <summary>A screen that remembers no place in its film stops it.</summary>
    public virtual void PauseMedia() => StopMedia();

    protected virtual void OnVideoEnd(FilmPlayer player) => StopMedia();

    void HandleErrorReceived(FilmPlayer player, string message)
    {
        WFCDebugLogDisplayer.OwnPrinter("Video player received error: " + message, this);
        StopMedia();
    }

    void SetFullScreen()
    {
        if (fullscreenRender.GetTarget<RawPicture>() is not { } large || videoPlayer.Live() is not { } player) return;
        large.Texture = player.Picture;
        large.Object.Parent!.Active = true;
        backKey.IsTaken = true;
    }

    void RestoreScreen()
    {
        if (fullscreenRender.GetTarget<RawPicture>()?.Object.Parent is { } overlay) overlay.Active = false;
        backKey.IsTaken = false;
    }
}
