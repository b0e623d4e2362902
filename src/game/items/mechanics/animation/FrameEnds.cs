namespace Wrenfold.Extensions;

/// <summary>
/// Hears when frames have run to an end, until the owner ends: a lid that is open, or shut again.
/// <code>FrameEnds.Hear(this, lid, last: Open, first: Shut);</code>
/// </summary>
public static class FrameEnds
{
    public static void Hear(Component owner, ObjectFrames? frames, WFBehaviour.Delegate? last = null, WFBehaviour.Delegate? first = null)
    {
        if (frames.Live() is not { } run) return;
        run.onEndAnimReached += last;
        run.onStartAnimReached += first;
        owner.AtEnd(() =>
        {
            run.onEndAnimReached -= last;
            run.onStartAnimReached -= first;
        });
    }
}
