namespace Wrenfold.Custom.FarmHouse;

/// <summary>A chopping block. An axe that is brought to a big log on it splits that into three. Without a log the axe rests in the block.</summary>
public sealed class WFCLogAndAxeSocket : WFBehaviour
{
    const string Axe = "Axe_", BigLog = "Log_big";
    const float Pause = 0.2f, BackAngle = 320, BackTime = 1.3f, BlowTime = 0.2f, Blow = 1.55f, Row = 0.42f;

    /// <summary>Beside the block, open only while a log lies there.</summary>
    public WFSocket? axeSocket;
    public WFSocket? logorAxeSocket;
    public WFClickSpawner? logSpawner1, logSpawner2, logSpawner3;
    public WFEInstantiateParticleSystem? puffPart, splinterPart;

    /// <summary>How the axe hangs in a hand.</summary>
    public float resetPosForAxe;
    public Vector2 axePosInLogSock, axePosInAxeSock;
    public SoundClip? chopSound;

    readonly OneRun chopping;
    readonly WorkLock noLog, work;

    public WFCLogAndAxeSocket() => (chopping, noLog, work) = (new(this), new(this), new(this));

    WFDraggableObject? Log => logorAxeSocket!.FirstChild is { } thing && Is(thing, BigLog) ? thing : null;

    static bool Is(WFDraggableObject thing, string kind) => thing.Name.Contains(kind, StringComparison.Ordinal);

    protected override void Created()
    {
        SocketFilter.Refuse(this, logorAxeSocket!, thing => Log != null || !Is(thing, Axe) && !Is(thing, BigLog));
        SocketFilter.Refuse(this, axeSocket!, static thing => !Is(thing, Axe));
    }

    protected override void Started()
    {
        // An axe that rests in the block makes room for a log.
        Sockets.Hear(this, logorAxeSocket, BlockReceived, BlockRemoved, before: (_, next) => logorAxeSocket!.MakeRoomFor(next));
        Sockets.Hear(this, axeSocket, AxeReceived, AxeRemoved);
        Sockets.HearOver(this, axeSocket, hold: HoldAxe);
        SaveCare.Of(this).Settle(FinishBlow);
        if (logorAxeSocket!.FirstChild is { } thing) BlockReceived(logorAxeSocket, thing);
        if (Log == null) noLog.Take(axeSocket!.Collider);
    }

    void BlockReceived(object sender, WFDraggableObject thing)
    {
        if (Is(thing, Axe))
        {
            thing.LocalPosition = axePosInLogSock;
            ShowStuck(thing, true);
        }
        else noLog.Release();
    }

    void BlockRemoved(object sender, WFDraggableObject thing)
    {
        if (Is(thing, Axe))
        {
            thing.LocalRotation = resetPosForAxe;
            ShowStuck(thing, false);
        }
        else noLog.Take(axeSocket!.Collider);
    }

    /// <summary>An axe has two pictures: a free one, and one that is stuck in wood.</summary>
    static void ShowStuck(WFDraggableObject axe, bool stuck)
    {
        if (axe.Sprites?.Transform.Children is not { Count: > 1 } looks) return;
        looks[0].Object.Active = !stuck;
        looks[1].Object.Active = stuck;
        // A finger takes it where it is seen.
        axe.Physics.Refit(support: false);
    }

    void HoldAxe(object sender, WFDraggableObject axe, Vector2 position) => axe.WorldPosition = axeSocket!.WorldPosition + axePosInAxeSock;

    void AxeReceived(object sender, WFDraggableObject axe)
    {
        if (Log is not { } log) return;
        work.Take(log.Physics.DraggableCollider);
        axe.LocalPosition = axePosInAxeSock;
        chopping.Start(Chop(axe));
    }

    Steps Chop(WFDraggableObject axe)
    {
        yield return Pause;
        Glide.Angle(this, axe.Object, BackAngle, BackTime, Ease.InOutSine);
        yield return Blow - Pause;
        Glide.Angle(this, axe.Object, 0, BlowTime, Ease.InSine);
        yield return BlowTime;
        DestroyingLog(axe);
    }

    /// <summary>The blow has landed.</summary>
    public void DestroyingLog(WFDraggableObject axe)
    {
        work.Release();
        puffPart.Live()?.Play();
        PlaySound();
        Log?.DestroyMe();
        SplitOff(logSpawner1, axe);
        SplitOff(logSpawner2, axe);
        SplitOff(logSpawner3, axe);
        axeSocket!.Discard(axe);
    }

    /// <summary>Each piece comes down in front of those that already lie there, or they would look like one long log.</summary>
    void SplitOff(WFClickSpawner? spawner, WFDraggableObject axe)
    {
        if (spawner.Live() is not { } pile || !pile.GenerateNewItemOffsetedAndDrop(0, 0)) return;
        var piece = pile.SpawnedDraggable!;
        var foot = WorldPositionY - Row;
        while (foot > Row && IsTaken(piece, foot)) foot -= Row;
        piece.IgnoreTo(foot, axe);
    }

    static bool IsTaken(WFDraggableObject piece, float foot)
    {
        var place = piece.Physics.SeenBounds;
        return WFDraggableObject.all.Exists(other => other != piece && other.IsLoose && MathF.Abs(other.Physics.SupportBottom - foot) < Row / 2
            && other.Physics.SeenBounds is var lying && lying.Left < place.Right && lying.Right > place.Left);
    }

    public void PlaySound()
    {
        splinterPart.Live()?.Play();
        WFSoundManager.Instance?.Play(chopSound, is3D: true, target: Transform.Parent ?? Transform);
    }

    /// <summary>A finger took it away, or it has struck.</summary>
    void AxeRemoved(object sender, WFDraggableObject axe)
    {
        chopping.Stop();
        Glide.Stop(this, axe.Object);
        work.Release();
        axe.LocalRotation = resetPosForAxe;
    }

    void FinishBlow()
    {
        if (chopping.IsRunning && axeSocket!.FirstChild is { } axe) DestroyingLog(axe);
    }
}
