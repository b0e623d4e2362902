namespace Wrenfold.Extensions;

/// <summary>
/// A tool for wood. Held over a log in the vice, it settles there and after a moment makes three strokes. Taken away or let go, it
/// starts again only after it has left the bench.
/// </summary>
public sealed class WFECarpentry : WFInteractive
{
    public enum Tools { saw, handsaw, hammer, axe, screwDriver, planer }

    const int Strokes = 3;
    const float Delay = 1, Forward = 0.2f, Back = 0.4f, Swing = 0.12f;

    static readonly Vector3 sawing = new(-0.4f, -0.2f, 0), planing = new(-0.4f, 0, 0), chopping = new(0, 0, 90);

    public Tools tool;

    /// <summary>The vice, and how the tool lies in it.</summary>
    public WFSocketTag socket = new();
    public string animName = "";

    /// <summary>Of one stroke.</summary>
    public SoundClip? carpentrySound;

    readonly OneRun work;
    bool isOver, alreadyCalled;
    WFSocket? lastSocket;
    Transform? picture;

    public WFECarpentry() => work = new(this);

    protected override void Started()
    {
        picture = Object.FirstBelow<SpriteDisplay>()?.Transform;
        SaveCare.Of(this).Settle(ResetTool);
    }

    protected override void OnPointerUp(object sender, Vector2 position) => ResetTool();

    protected override void OnOverSocketHold(object sender, WFSocket over)
    {
        if (over.HasTag(socket.socketTag) && over.Object.FirstBelow<WFECarpentryLog>() is { } log && log.CanBeWorked(tool))
        {
            WorldPosition = over.WorldPosition + socket.offset;
            LocalRotation = socket.rotate;
            Mirror(socket.flipping == WFSocketTag.FlipDirection.FlipX);
            isOver = true;
        }
        if (!isOver || alreadyCalled) return;
        (alreadyCalled, lastSocket) = (true, over);
        work.CallLater(nameof(DelayingAnimation), Delay);
    }

    protected override void OnOverSocketExit(object sender, WFSocket over)
    {
        if (over.HasTag(socket.socketTag))
        {
            (isOver, alreadyCalled, lastSocket) = (false, false, null);
            LocalRotation = 0;
        }
        ResetTool();
    }

    void ResetTool()
    {
        work.Stop();
        // Let go, it falls as it is drawn, not as it lay on the log.
        if (isOver) LocalRotation = 0;
        if (picture.Live() is not { } shown) return;
        shown.LocalPosition = shown.LocalAngles = Vector3.Zero;
        Mirror(false);
    }

    /// <summary>Only the picture: with the whole tool, its stroke would turn round as well, and again meet the wood with the back of it.</summary>
    void Mirror(bool mirrored)
    {
        if (picture.Live() is not { LocalScale: var scale } shown) return;
        shown.LocalScale = new(mirrored ? -MathF.Abs(scale.X) : MathF.Abs(scale.X), scale.Y, scale.Z);
    }

    void DelayingAnimation() => work.Start(tool switch
    {
        Tools.hammer => YMoveHammer(),
        Tools.axe or Tools.screwDriver => YMoveAxe(),
        Tools.planer => YMovePlaner(),
        _ => YMoveHandSaw(),
    });

    Steps YMoveHammer() => Work(-chopping, turns: true);

    Steps YMoveAxe() => Work(chopping, turns: true);

    Steps YMoveHandSaw() => Work(sawing, turns: false);

    Steps YMovePlaner() => Work(planing, turns: false, soundFirst: true);

    Steps Work(Vector3 stroke, bool turns, bool soundFirst = false)
    {
        ShowChips();
        for (var i = 0; i < Strokes; i++)
        {
            if (soundFirst) WFSoundManager.Instance?.Play(carpentrySound);
            yield return Wait.Inner(Move(Vector3.Zero, stroke, turns, Forward, turns ? Swing : Forward));
            if (!soundFirst) WFSoundManager.Instance?.Play(carpentrySound);
            yield return Wait.Inner(Move(stroke, Vector3.Zero, turns, Back, turns ? Swing : Back));
        }
        AfterAnimation();
    }

    /// <summary>It holds still until the last moments of its time, and then moves.</summary>
    Steps Move(Vector3 from, Vector3 to, bool turns, float seconds, float window)
    {
        for (var left = seconds; left > 0;)
        {
            left -= Clock.FrameTime;
            var place = Maths.Blend(from, to, 1 - left / window);
            if (turns) picture!.LocalAngles = place;
            else picture!.LocalPosition = place;
            yield return Wait.Frame;
        }
    }

    void ShowChips() => lastSocket.Live()?.Object.First<WFEInstantiateParticleSystem>()?.Play();

    void AfterAnimation()
    {
        ShowChips();
        lastSocket.Live()?.Object.FirstBelow<WFECarpentryLog>()?.WorkingOnTheLog(tool);
    }
}
