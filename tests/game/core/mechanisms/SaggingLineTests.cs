namespace Wrenfold.Tests;

public sealed class SaggingLineTests : IDisposable
{
    readonly Location location = new();

    public void Dispose() => location.Dispose();

    [Fact]
    public void ItHangsFromEndToEndInTwoPartsThatMeetAndFollowsWhatMoves()
    {
        var (tap, nozzle) = (new SceneObject("tap"), new SceneObject("nozzle"));
        var (front, back) = (new SceneObject("front", tap).Add<LineDisplay>(), new SceneObject("back", tap).Add<LineDisplay>());
        front.UsesWorldSpace = false;
        tap.Transform.Position = new(10, 5, 3);
        nozzle.Transform.Position = new(14, 4, 0);
        var hose = new SaggingLine(front, tap.Transform, nozzle.Transform, back) { Cut = 1, Lowest = -3 };
        hose.Follow();
        Assert.Equal((new(10, 5, 3), new(4, -1, 0)), (back.Points[0], front.Points[^1]));
        // They share a piece, and no round end lies across the hose.
        Assert.Equal([.. front.Points[..2]], back.Points[^2..].ToArray().Select(static point => point - new Vector3(10, 5, 3)));
        Assert.Equal((false, true, true, false), (back.JoinsAtStart, back.JoinsAtEnd, front.JoinsAtStart, front.JoinsAtEnd));
        Assert.All(front.Points, static point => Assert.InRange(point.Y, -3, 0));

        // Beside its beginning all of it lies behind.
        nozzle.Transform.Position = new(10.5f, 5, 0);
        hose.Follow();
        Assert.Equal((false, 10.5f), (front.Enabled, back.Points[^1].X));

        // Nothing has moved: whoever changed the line meanwhile is left alone.
        back.SetPoint(1, default);
        hose.Follow();
        Assert.Equal(default, back.Points[1]);
    }
}
