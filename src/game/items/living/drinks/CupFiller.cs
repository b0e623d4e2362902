namespace Wrenfold.Extensions;

/// <summary>
/// Pours into whatever stands in a socket, until that is full, taken away, or the tap is closed.
/// <code>tap = new CupFiller(this, place, spout, running.Set);
/// if (tap.Cup is { IsFilled: false }) tap.Pour(orange);</code>
/// </summary>
public sealed class CupFiller
{
    const float Portion = 0.05f, StepTime = 0.1f;

    readonly WFSocket? socket;
    readonly WFEInstantiateParticleSystem? spout;
    readonly Action<bool> show;
    readonly OneRun flow;

    /// <param name="spout">The stream. It has the colour of the drink and ends where that stands in the cup.</param>
    /// <param name="show">Whatever else comes with it: told when it begins and when it ends.</param>
    public CupFiller(WFBehaviour owner, WFSocket? socket, WFEInstantiateParticleSystem? spout, Action<bool> show)
    {
        (this.socket, this.spout, this.show, flow) = (socket, spout, show, new(owner));
        SaveCare.Of(owner).Settle(Stop);
        Sockets.HearGone(owner, socket, _ => Stop());
    }

    public Vessel? Cup => socket.Live()?.FirstChild.Live()?.Object.First<Vessel>();

    public bool IsPouring => flow.IsRunning;

    /// <summary>It mixes with what is in the cup. Nothing without one.</summary>
    /// <param name="step">With each portion.</param>
    public void Pour(Color color, Action? step = null)
    {
        if (Cup is { } cup) flow.Start(Fill(cup, color, step));
    }

    /// <summary>The same, but all that is in the cup becomes this drink.</summary>
    public void PourOnly(Color color)
    {
        if (Cup is { } cup) PourInto(cup, color);
    }

    /// <summary>Also into a cup that a finger holds there; its owner stops when that leaves.</summary>
    public void PourInto(Vessel cup, Color color, Action? step = null)
    {
        cup.color = cup.lastColor = color;
        if (cup.controller.Live() is { } water) water.color = color;
        flow.Start(Fill(cup, color, step));
    }

    public void Stop() => flow.Stop();

    Steps Fill(Vessel cup, Color color, Action? step)
    {
        show(true);
        var stream = spout.Live()?.particleSys;
        Jet.Begin(stream, color);
        try
        {
            while (cup.Live() is { IsFilled: false })
            {
                cup.Fill(Portion, color);
                Jet.EndAt(stream, cup.SurfaceHeight);
                step?.Invoke();
                yield return StepTime;
            }
        }
        finally
        {
            stream.Live()?.Stop();
            show(false);
        }
    }
}
