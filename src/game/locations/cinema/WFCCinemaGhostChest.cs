namespace Wrenfold.Custom.Cinema;

/// <summary>A ghost lives in it. A tap lets it out, the next one calls it back. At night it sleeps at home.</summary>
public sealed class WFCCinemaGhostChest : WFBehaviour
{
    const float LockedFor = 2.7f, FadeTime = 1;

    static readonly Vector2 above = new(0.05f, 2.8f);

    /// <summary>The ghost is out.</summary>
    public bool isFaded;
    public RComponent ghost = new();
    public SoundClip? ghostScream;
    public SceneObject? lid, openLid;
    public WFEInstantiateParticleSystem? puff;

    readonly WorkLock locked;
    readonly Fade fade;

    public WFCCinemaGhostChest() => (locked, fade) = (new(this), new(this));

    WFDraggableObject? Ghost => ghost.GetTarget<WFDraggableObject>();

    protected override void Started()
    {
        var button = Object.First<WFClickableObject>();
        Taps.Hear(this, button, () =>
        {
            locked.For(LockedFor, button);
            if (isFaded) CallBack();
            else LetOut();
        });
        SaveCare.Of(this).Settle(Hide).Refresh(_ => Hide());
    }

    void LetOut()
    {
        if (Ghost is not { } friend) return;
        Open(true);
        puff.Live()?.Play();
        WFSoundManager.Instance?.Play(ghostScream);
        Fade.Set(friend.Object, 0);
        Appear(friend);
        fade.To(1, 1 / FadeTime, friend.Object);
        WFCDebugLogDisplayer.OwnPrinter("ide bejovok", this);
    }

    void CallBack()
    {
        if (Ghost is not { } friend) return;
        WFCDebugLogDisplayer.OwnPrinter("ide is bejovok", this);
        WFCameraManager.Instance?.DropDraggable(friend);
        Appear(friend);
        puff.Live()?.Play();
        fade.To(0, 1 / FadeTime, friend.Object);
        CallLater(nameof(Hide), FadeTime);
    }

    void Appear(WFDraggableObject friend)
    {
        WFUtilities.SetParent(friend.Object, Object.Parent);
        friend.Active = true;
        friend.WorldPosition = WorldPosition + above;
        friend.Object.First<WFCCinemaGhostHovering>()?.Float();
    }

    /// <summary>It is saved with the room of its chest, wherever a child has taken it.</summary>
    void Hide()
    {
        CancelCalls();
        fade.Stop();
        Open(false);
        if (Ghost is not { } friend) return;
        WFCameraManager.Instance?.DropDraggable(friend);
        WFUtilities.SetParent(friend.Object, Object.Parent);
        friend.WorldPosition = WorldPosition;
        Fade.Set(friend.Object, 1);
        friend.Active = false;
    }

    void Open(bool open)
    {
        isFaded = open;
        OneShown.Either(!open, lid, openLid);
    }
}
