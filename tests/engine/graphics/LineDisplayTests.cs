/*
 * Checks the quads and bounds that lines and trails produce. The tests set up a display on a new
 * scene object, then either read its Bounds directly or run Update and Write into a fresh Batcher
 * and examine the quads. xUnit creates the class anew for each test, so each gets its own Stage,
 * disposed afterwards.
 */
namespace Wrenfold.Engine.Tests;

public sealed class LineDisplayTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    static int Quads(Display display)
    {
        var batcher = new Batcher();
        display.Update();
        display.Write(batcher, MaskInteraction.None);
        return batcher.Quads.Length;
    }

    /// <summary>
    /// A line has one quad between neighbouring points, so 5 points give 4, while none and one both
    /// give 0.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 0)]
    [InlineData(2, 1)]
    [InlineData(5, 4)]
    public void FewerThanTwoPointsShowNothing(int points, int quads)
    {
        var line = new SceneObject("line").Add<LineDisplay>();
        line.Points = [.. Enumerable.Range(0, points).Select(i => new Vector3(i, 0, 0))];
        Assert.Equal(quads, Quads(line));
    }

    [Fact]
    public void PointsOfItsOwnMoveWithIt()
    {
        var line = new SceneObject("line").Add<LineDisplay>();
        line.Points = [default, new(4, 0, 0)];
        line.Width = 1;
        line.Transform.Position = new(0, 10, 0);
        // Z is overwritten with the expected 10, so only X and Y count. Points are world places by
        // default: half the width reaches down to -0.5, whatever the object's height.
        Assert.Equal(new(0, -0.5f, 10), line.Bounds.Min with { Z = 10 });
        line.UsesWorldSpace = false;
        // Now the points follow the object, so the upper edge is 10 + 0.5.
        Assert.Equal(10.5f, line.Bounds.Max.Y);
        line.CapVertices = 4;
        // The caps reach half the width past the last point, 4 + 0.5.
        Assert.Equal(4.5f, line.Bounds.Max.X, 0.001f);
    }

    [Fact]
    public void ASmoothBendFarFromTheOriginNeverTwists()
    {
        var line = new SceneObject("line").Add<LineDisplay>();
        (line.Width, line.CornerVertices) = (0.1f, 3);
        // Near 1300 neighbouring floats lie about 0.00012 apart while the points are only 0.02
        // apart, so rounding disturbs the directions more the farther out the line lies.
        for (var room = 60f; room < 1300; room += 7.3f)
        {
            line.Points = [.. Enumerable.Range(0, 24).Select(i => new Vector3(room + i * 0.02f, 2.3f - MathF.Sin(i * 0.12f) * 0.6f, 0))];
            var batcher = new Batcher();
            line.Update();
            line.Write(batcher, MaskInteraction.None);
            // Both ends of a quad, A to D and B to C, must point nearly the same way; in a twisted
            // one the product turns negative.
            foreach (ref readonly var quad in batcher.Quads)
                Assert.True(Vector2.Dot(Maths.Direction(quad.D.Place - quad.A.Place), Maths.Direction(quad.C.Place - quad.B.Place)) > 0.8f, $"at {quad.A.Place}");
        }
    }

    [Fact]
    public void ATrailFadesAfterItsTime()
    {
        var trail = new SceneObject("trail").Add<TrailDisplay>();
        trail.TrailTime = 0.5f;
        for (var i = 0; i < 10; i++)
        {
            trail.Transform.Position += Vector3.UnitX;
            stage.Frames(1);
        }
        Assert.True(Quads(trail) > 8);
        stage.Wait(1);
        Assert.Equal(0, Quads(trail));
    }
}
