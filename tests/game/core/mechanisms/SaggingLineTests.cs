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
        Assert.Equal((new(10, 5, 3), back.Points[^1] - new Vector3(10, 5, 3), new(4, -1, 0)), (back.Points[0], front.Points[0], front.Points[^1]));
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
