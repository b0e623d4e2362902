namespace Wrenfold.Custom;

/// <summary>Pushes a card into its tray. One that still lies there falls out.</summary>
public sealed class WFCPreschoolPrinter : WFBehaviour
{
    /// <summary>From shut to open.</summary>
    public Sprite[] frames = [];

    /// <summary>Seconds for each frame.</summary>
    public float animationSpeed;
    public SoundClip? sound;
    public RComponent rSocket = new();

    /// <summary>A spawner for each kind of card, which puts it into the tray.</summary>
    public RComponent[] rPrintSpawners = [];

    /// <summary>What shows the frames.</summary>
    public RObject rPrinter = new();

    /// <summary>It has opened, or does so now.</summary>
    [Stored] bool isOpen;

    readonly OneRun moving;
    WFSocket? socket;

    public WFCPreschoolPrinter() => moving = new(this);

    protected override void Started()
    {
        SaveCare.Of(this).Settle(Settle);
        RefWait.When(this, Join, rSocket);
    }

    void Join()
    {
        if (rSocket.GetTarget(out socket)) Sockets.HearGone(this, socket, TakePrint);
    }

    public void Spawn(int index)
    {
        WFSoundManager.Instance?.Play(sound);
        if (socket.Live() is not { } tray) return;
        var old = tray.FirstChild;
        if (old != null)
        {
            tray.Discard(old);
            old.RollAside();
        }
        // It closes behind the old card, and the new one hangs from it at once.
        if (index < rPrintSpawners.Length && rPrintSpawners[index].GetTarget<WFSpawnerBase>()?.GenerateNewItem() == true && old == null) PlayAnim(first: true);
    }

    void TakePrint(WFDraggableObject card) => PlayAnim(first: false);

    /// <param name="first">From the first frame to the last, or back.</param>
    void PlayAnim(bool first)
    {
        isOpen = first;
        moving.Start(Move());
    }

    Steps Move()
    {
        for (var i = 0; i < frames.Length; i++)
        {
            Show(isOpen ? i : frames.Length - 1 - i);
            yield return animationSpeed;
        }
    }

    void Settle()
    {
        moving.Stop();
        Show(isOpen ? frames.Length - 1 : 0);
    }

    void Show(int frame)
    {
        if (frame >= 0 && frame < frames.Length && rPrinter.Target?.First<SpriteDisplay>() is { } picture) picture.Sprite = frames[frame];
    }
}
