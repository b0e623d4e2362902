namespace Wrenfold.Extensions;

/// <summary>Held over a bed it digs three times. Then the bed is open, or closed again.</summary>
public sealed class WFEShovel : WFInteractive
{
    const float Delay = 0.5f, StrokeTime = 0.5f;
    const int Strokes = 3;

    static readonly Vector3 stroke = new(-0.3f, 0, 0);

    public WFEInstantiateParticleSystem? partInst;

    /// <summary>Where it digs.</summary>
    public WFTagsDefinitions.SensitiveType sockTag = new();

    /// <summary>What moves when it digs.</summary>
    public Transform? moveThis;
    public SoundClip? digSound;

    readonly OneRun digging;
    WFSocket? sock;

    public WFEShovel() => digging = new(this);

    protected override void Started() => SaveCare.Of(this).Settle(Forget);

    protected override void SwitchedOff() => Forget();

    protected override void OnOverSocketHold(object sender, WFSocket socket)
    {
        if (sock.Live() != null || !socket.HasTag(sockTag)) return;
        sock = socket;
        digging.CallLater(nameof(StartShovelAnimation), Delay);
    }

    protected override void OnPointerUp(object sender, Vector2 position) => Forget();

    protected override void OnOverSocketExit(object sender, WFSocket socket)
    {
        if (socket.HasTag(sockTag)) Forget();
    }

    /// <summary>Lifted too early, it has changed nothing.</summary>
    void Forget()
    {
        sock = null;
        digging.Stop();
        if (moveThis.Live() is { } blade) blade.LocalPosition = Vector3.Zero;
    }

    public void StartShovelAnimation() => digging.Start(Dig());

    Steps Dig()
    {
        for (var i = 0; i < Strokes; i++)
        {
            yield return Wait.Inner(Move(stroke));
            partInst.Live()?.Play();
            WFSoundManager.Instance?.Play(digSound);
            yield return Wait.Inner(Move(-stroke));
        }
        sock.Live()?.Object.FirstBelow<IDug>()?.Dig();
    }

    Steps Move(Vector3 way)
    {
        var (start, end) = (moveThis!.LocalPosition, Clock.Now + StrokeTime);
        while (Clock.Now < end)
        {
            moveThis.LocalPosition = Maths.BlendArc(start, start + way, 1 - (end - Clock.Now) / StrokeTime);
            yield return Wait.Frame;
        }
        moveThis.LocalPosition = start + way;
    }
}
