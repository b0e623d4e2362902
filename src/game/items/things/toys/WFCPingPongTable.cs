namespace Wrenfold.Custom;

/// <summary>
/// Whoever stands at it with a racket plays: two with each other, one alone against a folded half, from hand to hand or just
/// up and down. The ball exists only while it flies.
/// </summary>
public sealed class WFCPingPongTable : WFBehaviour
{
    const float Stray = 0.5f;

    public bool foldable;
    public SoundClip? ballSound;

    /// <summary>How many arcs it flies in two seconds, and how high.</summary>
    public int ballSpeed = 1, ballHeight = 2;
    public WFCPingPongTableSocket? leftSocket, rightSocket;
    public SceneObject? ballTemplate;
    public WFCPingPongTableSide? leftSide, rightSide;
    [Unsaved] public Action? OnPingPongStart;

    readonly OneRun flight;
    OwnedSound? ac;
    SceneObject? ball;
    List<Transform> pointsList = [];
    int counter;
    float shift;

    public WFCPingPongTable() => flight = new(this);

    protected override void Started() => ac = new(this, ballSound);

    /// <summary>Begins anew after a change at one end.</summary>
    public void SetPath(WFCPingPongTableSocket changed)
    {
        var isLeft = changed == leftSocket;
        var other = (isLeft ? rightSocket : leftSocket)!;
        changed.rackets = changed.GetRacketsInSocket();
        StopPlaying();
        pointsList = foldable && (leftSide!.closed || rightSide!.closed)
            ? AgainstTheWall()
            : (changed.rackets, other.rackets) switch
            {
                ([var mine, ..], [var theirs, ..]) => [mine.middle!, other.socketSidePoint!, theirs.middle!, changed.socketSidePoint!, mine.middle!],
                ([], var theirs) => Alone(theirs),
                var (mine, _) => Alone(mine),
            };
        PlayPingPong();
    }

    /// <summary>The folded half sends the ball back to whoever stands at the other one.</summary>
    List<Transform> AgainstTheWall()
    {
        var (player, wall) = leftSide!.closed ? (rightSocket!, leftSide) : (leftSocket!, rightSide!);
        if (leftSide.closed && rightSide!.closed || player.rackets is not [var racket, ..]) return [];
        return [racket.middle!, player.socketSidePoint!, wall.closedPoint!, player.socketSidePoint!, racket.middle!];
    }

    static List<Transform> Alone(WFEPingPongRacket[] rackets) => rackets switch
    {
        [] => [],
        [var left, var right] => [left.middle!, right.middle!, left.middle!],
        [var only, ..] => [only.middle!],
    };

    void PlayPingPong()
    {
        counter = 0;
        if (pointsList.Count == 0 || ballTemplate.Live() is not { } template) return;
        WFCDebugLogDisplayer.OwnPrinter("Start Playing");
        ball = template.Copy(pointsList[0].Position);
        ball.Name = "PINGPONGBALL";
        ball.NeverSaved = true;
        ball.Active = true;
        if (ball.FirstBelow<SpriteDisplay>() is { } picture) picture.SortingLayer = SortingLayer.S_INTERACTIVE;
        if (pointsList.Count == 1) WFCDebugLogDisplayer.OwnPrinter("path has one point");
        flight.Start(YNextBounce());
        if (pointsList.Count > 1) OnPingPongStart?.Invoke();
    }

    public void StopPlaying()
    {
        if (ball.Live() == null) return;
        WFCDebugLogDisplayer.OwnPrinter("Stop Playing");
        flight.Stop();
        ball!.Remove();
        ball = null;
        // A ball that is caught in the air must not leave its aim behind for the next one.
        foreach (var point in pointsList) ResetPoint(point);
    }

    Steps YNextBounce()
    {
        while (true)
        {
            var isAlone = pointsList.Count == 1;
            yield return Wait.Inner(YBounce(pointsList[counter], pointsList[isAlone ? 0 : counter + 1]));
            if (!isAlone) counter = counter + 1 < pointsList.Count - 1 ? counter + 1 : 0;
        }
    }

    Steps YBounce(Transform startPoint, Transform endPoint)
    {
        RandomizePoint(endPoint);
        var flying = ball!.Transform;
        var lastX = flying.Position.X;
        if (ac?.Controller is { } hit)
        {
            hit.Pitch = Chance.Float(0.9f, 1.1f);
            hit.Play();
        }
        for (var t = 0f; t < 1;)
        {
            flying.Position = new(Arc.At(startPoint.Position.Flat(), endPoint.Position.Flat(), ballHeight, t), 0);
            if (pointsList.Count > 1) flying.Angles = new(0, 0, flying.Position.X > lastX ? 90 : -90);
            t += Clock.FrameTime * ballSpeed * 2;
            yield return Wait.Frame;
        }
        ResetPoint(startPoint);
    }

    /// <summary>No ball lands where the last one did.</summary>
    void RandomizePoint(Transform point)
    {
        if (EndOf(point) != null) point.Position = new(point.Position.X + Chance.Float(-Stray, Stray), point.Position.Y, 0);
        else if (SideOf(point) != null) point.Position = new(point.Position.X, point.Position.Y + shift * 0.5f, 0);
    }

    void ResetPoint(Transform point)
    {
        if (EndOf(point) is { } end)
        {
            shift = end.defaultPointPosition.X - point.Position.X;
            point.Position = new(end.defaultPointPosition, 0);
        }
        else if (SideOf(point) is { } side) point.Position = new(side.defaultPointPosition, 0);
    }

    WFCPingPongTableSocket? EndOf(Transform point) => leftSocket!.socketSidePoint == point ? leftSocket : rightSocket!.socketSidePoint == point ? rightSocket : null;

    WFCPingPongTableSide? SideOf(Transform point) => !foldable ? null : leftSide!.closedPoint == point ? leftSide : rightSide!.closedPoint == point ? rightSide : null;
}
