namespace Wrenfold.Custom;

/// <summary>Shows a little moving picture with a tune of its own for each disc. A tap on the screen stops it, and the next one begins anew.</summary>
public sealed class WFCHomeVideoPlayer1 : WFBehaviour
{
    public RComponent socket = new();
    public AnimatorComponent? videoPlayer;
    public SoundSource? audioSource;
    public WFClickableObject? screenClickable;

    /// <summary>The states of the picture, and the tunes, by the numbers of the discs.</summary>
    public List<string> title = [];
    public List<SoundClip> sound = [];

    /// <summary>Seconds until a disc plays.</summary>
    public float delay = 0.1f;
    [Unsaved] public bool isPlaying, hasDisc;
    [Unsaved] public SpriteDisplay? videoPlayerSpriteRenderer;
    [Unsaved] public WFSocket? discSocket;

    protected override void Started() => SaveCare.Of(this).Refresh(AfterLoad);

    /// <summary>The place of the discs may come into the world later than their player.</summary>
    void AfterLoad(bool isNew)
    {
        if (discSocket.Live() != null) return;
        discSocket = socket.GetTarget<WFSocket>();
        if (!Check()) return;
        Sockets.Hear(this, discSocket, HandleReceivedObject, HandleRemovedObject);
        Touches.Hear(this, screenClickable, down: HandlePointerDown);
        videoPlayerSpriteRenderer = videoPlayer!.Object.First<SpriteDisplay>();
        hasDisc = FindDisc() != null;
        Stop();
    }

    bool Check() => videoPlayer.Live() != null && discSocket.Live() != null;

    WFEDisc? FindDisc() => discSocket.Live()?.FirstChild?.Object.First<WFEDisc>();

    void HandleReceivedObject(object sender, WFDraggableObject thing) => Receive(thing);

    void HandleRemovedObject(object sender, WFDraggableObject thing)
    {
        hasDisc = false;
        Stop();
    }

    void HandlePointerDown(object sender, Vector2 position)
    {
        if (!hasDisc) return;
        if (isPlaying) Stop();
        else Play(null);
    }

    public void Receive(WFDraggableObject thing)
    {
        if (thing.Object.First<WFEDisc>() is not { } disc) return;
        hasDisc = true;
        Run(Prepare(disc));
    }

    Steps Prepare(WFEDisc disc)
    {
        yield return delay;
        Play(disc);
    }

    /// <param name="disc">The one that lies in it, if none is given. One from elsewhere may have a number that means nothing here.</param>
    public void Play(WFEDisc? disc)
    {
        if ((disc.Live() ?? FindDisc()) is not { clipIndex: >= 0 and var index } || index >= title.Count) return;
        isPlaying = true;
        if (videoPlayerSpriteRenderer.Live() is { } picture) picture.Enabled = true;
        videoPlayer!.Play(title[index], 0);
        if (audioSource.Live() is not { } tune) return;
        tune.Clip = index < sound.Count ? sound[index] : null;
        tune.Play();
    }

    public void Stop()
    {
        isPlaying = false;
        StopAll();
        if (videoPlayerSpriteRenderer.Live() is { } picture) picture.Enabled = false;
        videoPlayer!.Play("default");
        audioSource.Live()?.Stop();
    }
}
