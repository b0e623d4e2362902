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
        if (!rSocket.GetTarget(out socket)) return;
        var tray = socket!;
        Sockets.Hear(this, tray, leave: TakePrint);
    }

    public void Spawn(int index)
    {
        WFSoundManager.Instance?.Play(sound);
        if (socket.Live() is not { } tray) return;
        if (tray.FirstChild is { } old)
        {
            tray.Discard(old);
            old.RollAside();
        }
        if (index < rPrintSpawners.Length && rPrintSpawners[index].GetTarget<WFSpawnerBase>()?.GenerateNewItem() == true) PlayAnim(first: true);
    }

    void TakePrint(object sender, WFDraggableObject card) => PlayAnim(first: false);

    /// <param name="first">From the first frame to the last, or back.</param>
    void PlayAnim(bool first) => moving.Start(Move(first));

    Steps Move(bool first)
    {
        for (var i = 0; i < frames.Length; i++)
        {
            Show(first ? i : frames.Length - 1 - i);
            yield return animationSpeed;
        }
    }

    void Settle()
    {
        moving.Stop();
        Show(socket.Live() is { Count: > 0 } ? frames.Length - 1 : 0);
    }

    void Show(int frame)
    {
        if (frame >= 0 && frame < frames.Length && rPrinter.Target?.First<SpriteDisplay>() is { } picture) picture.Sprite = frames[frame];
    }
}
