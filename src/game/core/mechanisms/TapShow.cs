namespace Wrenfold.Core;

/// <summary>
/// A tap starts one short show: a bell swings, a bird sings. However it ends, also by a save or out of view, everything is
/// at rest again.
/// <code>swing = new(this, bell, Swing, () => LocalRotation = 0);</code>
/// </summary>
public sealed class TapShow
{
    readonly WFBehaviour owner;
    readonly Func<Steps> show;
    readonly Action? rest;
    readonly WhileRunning another;
    readonly OneRun run;

    /// <param name="rest">Puts everything exactly where it was before the show.</param>
    /// <param name="another">What a tap during the show does: nothing, or it begins anew, or a second one runs beside it.</param>
    public TapShow(WFBehaviour owner, IInput? input, Func<Steps> show, Action? rest = null, WhileRunning another = WhileRunning.Ignore, TapMoment moment = TapMoment.Press)
    {
        (this.owner, this.show, this.rest, this.another, run) = (owner, show, rest, another, new(owner));
        Taps.Hear(owner, input, Play, moment);
        SaveCare.Of(owner).Settle(Stop);
    }

    public bool IsRunning => run.IsRunning;

    public void Play()
    {
        if (owner.Object.IsShown) run.Start(Show(), another);
    }

    public void Stop() => run.Stop();

    Steps Show()
    {
        try
        {
            yield return Wait.Inner(show());
        }
        finally
        {
            rest?.Invoke();
        }
    }
}
