namespace Wrenfold.Custom;

/// <summary>Shows the film of the disc that lies in it. A tap on the screen pauses, and the next one goes on.</summary>
public sealed class WFCHomeVideoPlayer : WFBehaviour
{
    public FilmPlayer? videoPlayer;
    public SoundSource? audioSource;
    public WFSocket? discSocket;
    public WFClickableObject? screenClickable;

    /// <summary>Shows the film, and what shows instead while there is none.</summary>
    public Display? screen;
    public SpriteDisplay? background;

    /// <summary>The films by the numbers of the discs.</summary>
    public List<FilmClip> videoClip = [];

    /// <summary>Seconds until a disc plays.</summary>
    public float delay = 0.1f;
    public WFEDisc? disc;

    public bool IsPlaying => videoPlayer.Live() is { IsPlaying: true };

    public WFEDisc? GetDisc => disc.Live();

    protected override void Started()
    {
        if (!Check())
        {
            Enabled = Object.Active = false;
            return;
        }
        TakeHold();
        SetDisc(discSocket!.FirstChild);
        SetScreen(false);
        Sockets.Hear(this, discSocket, HandleReceivedObject, HandleRemovedObject);
        Touches.Hear(this, screenClickable, down: HandlePointerDown);
        videoPlayer!.Ended += HandleEnded;
        AtEnd(() => videoPlayer.Ended -= HandleEnded);
        // No save keeps the picture and the sound of a running film.
        SaveCare.Of(this).Settle(LetGo).Resume(TakeHold);
    }

    bool Check() => videoPlayer.Live() != null && discSocket.Live() != null;

    void HandleReceivedObject(object sender, WFDraggableObject thing)
    {
        SetDisc(thing);
        PlayDisc(-1);
    }

    void HandleRemovedObject(object sender, WFDraggableObject thing) => RemoveDisc();

    void HandlePointerDown(object sender, Vector2 position) => Press();

    /// <summary>As a finger on the screen does, or on the remote control.</summary>
    public void Press()
    {
        if (IsPlaying) PauseDisc();
        else PlayDisc(0);
    }

    void HandleEnded(FilmPlayer film) => StopDisc();

    void SetDisc(WFDraggableObject? thing)
    {
        disc = thing.Live()?.Object.First<WFEDisc>();
        // A disc from elsewhere may have a number that means nothing here.
        videoPlayer!.Clip = GetDisc is { clipIndex: >= 0 and var index } && index < videoClip.Count ? videoClip[index] : null;
    }

    /// <param name="wait">Seconds; the usual ones when it is negative.</param>
    public void PlayDisc(float wait)
    {
        CancelCalls();
        CallLater(nameof(Play), wait < 0 ? delay : wait);
    }

    /// <summary>What was paused goes on in its place.</summary>
    void Play()
    {
        if (GetDisc == null || videoPlayer!.Clip == null) return;
        SetScreen(true);
        videoPlayer.Enabled = true;
        videoPlayer.Play();
    }

    void RemoveDisc()
    {
        if (GetDisc == null) return;
        SetDisc(null);
        videoPlayer!.Enabled = false;
        SetScreen(false);
    }

    public void PauseDisc()
    {
        if (GetDisc != null) videoPlayer!.Pause();
    }

    public void StopDisc()
    {
        CancelCalls();
        if (GetDisc == null) return;
        SetScreen(false);
        videoPlayer!.Stop();
    }

    void SetScreen(bool on) => OneShown.Either(!on, background, screen);

    void TakeHold() => (videoPlayer!.Screen, videoPlayer.Sound) = (screen, audioSource);

    void LetGo() => (videoPlayer!.Screen, videoPlayer.Sound) = (null, null);
}
