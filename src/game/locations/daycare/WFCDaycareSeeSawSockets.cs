namespace Wrenfold.Custom;

/// <summary>A seesaw sinks where somebody sits, and goes up and down with two. Nobody carries it away from under them.</summary>
public sealed class WFCDaycareSeeSawSockets : WFBehaviour
{
    const float Angle = 8, Time = 0.7f;

    /// <summary>The left seat, and the right one.</summary>
    public WFSocket? socket1, socket2;

    /// <summary>Where a finger takes it.</summary>
    public BoxCollider? bc2d;
    public SceneObject? plank;

    readonly OneRun rocking;

    public WFCDaycareSeeSawSockets() => rocking = new(this);

    protected override void Started()
    {
        LockWhileTaken.Of(this, bc2d, socket1, socket2);
        WhileHeld.In(this, socket1, _ => Sink(), _ => Sink());
        WhileHeld.In(this, socket2, _ => Sink(), _ => Sink());
        SaveCare.Of(this).Settle(() => Glide.Finish(this));
    }

    void Sink()
    {
        var (left, right) = (socket1.Live() is { Count: > 0 }, socket2.Live() is { Count: > 0 });
        rocking.Stop();
        if (left && right) rocking.Start(Rock());
        else Lean(left ? 1 : right ? -1 : 0);
    }

    Steps Rock()
    {
        for (var side = 1; ; side = -side)
        {
            Lean(side);
            yield return Time;
        }
    }

    void Lean(int side)
    {
        if (plank.Live() is { } board) Glide.Angle(this, board, side * Angle, Time, Ease.InOutSine);
    }
}
