namespace Wrenfold.Custom.FireStation;

/// <summary>A television with one film. It ends with the film, and whenever somebody leaves the room or the app.</summary>
public sealed class WFCFirestationVideoScreen : FilmScreen
{
    public static WFCFirestationVideoScreen? Instance;

    public WFCFireStationTvButton? fullscreenButton, pauseButton;

    protected override void Created()
    {
        base.Created();
        Instance = this;
    }

    protected override void Started()
    {
        base.Started();
        RoomChange.Hear(this, HandleRoom);
        StopMedia();
    }

    protected override void Removed()
    {
        base.Removed();
        if (Instance == this) Instance = null;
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

    public override void StopMedia()
    {
        if (normalScreenRender.Live() is { } screen) screen.Enabled = false;
        videoPlayer.Live()?.Stop();
        FullScreen = false;
        fullscreenButton.Live()?.Hide();
        pauseButton.Live()?.Hide();
        WFCFirestationPlayVideo.Instance.Live()?.Show(true);
    }

    void HandleRoom(WFGeneralGameManager.RoomInformations room) => StopMedia();
}
