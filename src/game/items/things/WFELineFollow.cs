namespace Wrenfold.Extensions;

/// <summary>Keeps lines stretched between things: a rope, a string, a cable. Events of a scene let them follow.</summary>
public sealed class WFELineFollow : WFBehaviour
{
    [Record]
    public sealed class LineData
    {
        public RComponent line = new();
        public RObject start = new(), end = new();
    }

    public LineData[] lineData = [];

    /// <summary>The sorting order of all lines, above 0.</summary>
    public int order;

    readonly OneRun following;
    bool canRun;

    public WFELineFollow() => following = new(this);

    protected override void Started() => ConnectLine();

    /// <summary>Lays the lines as their ends are now. Those whose ends are not there yet wait for a later call.</summary>
    public void ConnectLine()
    {
        foreach (var data in lineData)
        {
            if (data.line.GetTarget<LineDisplay>() is not { } line || data.start.Target is not { } start || data.end.Target is not { } end) continue;
            if (line.PointCount < 2) line.PointCount = 2;
            line.SetPoint(0, start.Transform.Position);
            line.SetPoint(1, end.Transform.Position);
            if (order > 0) line.SortingOrder = order;
        }
    }

    /// <param name="time">In seconds; 0 for until <see cref="StopFollow"/>.</param>
    public void FollowLine(float time)
    {
        StopFollow();
        canRun = true;
        following.Start(Follow(time));
    }

    public void StopFollow()
    {
        canRun = false;
        following.Stop();
    }

    Steps Follow(float time)
    {
        for (var passed = 0f; canRun && (time <= 0 || passed < time); passed += Clock.FrameTime)
        {
            ConnectLine();
            yield return Wait.Frame;
        }
    }
}
