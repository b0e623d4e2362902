/*
 * Checks Probe's collider queries, and the geometry of single colliders, against numbers worked
 * out by hand and, in the last test, against a slow search. xUnit builds a new instance for each
 * test case, so each has its own Stage, which Dispose takes down afterwards. Tests place colliders
 * through Make, some by way of the fixed row in MakeOneOfEach, and probe at once without running a
 * frame. Queries for several hits fill the shared list, which Names turns into one string.
 */
namespace Wrenfold.Engine.Tests;

public sealed class ProbeTests : IDisposable
{
    readonly Stage stage = new();
    readonly List<Hit> hits = [];

    public void Dispose() => stage.Dispose();

    static T Make<T>(string name, float x = 0, float y = 0, float depth = 0) where T : Collider
    {
        var thing = new SceneObject(name);
        thing.Transform.Position = new(x, y, depth);
        return thing.Add<T>();
    }

    string Names() => string.Join(" ", hits.Select(hit => hit.Object!.Name));

    /// <summary>
    /// The shapes stand five units apart along X, so a probe can meet one without its neighbours.
    /// In world terms the capsule has round ends of radius 0.5 about (10, 1) and (10, -1), the edge
    /// runs (14, 0), (15, 0), (16, 1), and the cup spans 18 to 22 with a notch from 19 to 21 down
    /// to height 0. Expected numbers below rest on these places.
    /// </summary>
    static void MakeOneOfEach()
    {
        Make<BoxCollider>("box").Size = new(2, 1);
        Make<CircleCollider>("circle", 5).Radius = 1;
        Make<CapsuleCollider>("capsule", 10).Size = new(1, 3);
        Make<EdgeCollider>("edge", 15).Points = [new(-1, 0), new(0, 0), new(1, 1)];
        // A U with its opening at the top.
        Make<PolygonCollider>("cup", 20).Points = [new(-2, -1), new(2, -1), new(2, 1), new(1, 1), new(1, 0), new(-1, 0), new(-1, 1), new(-2, 1)];
    }

    /// <summary>
    /// Borders count as inside: (1, 0.5) is the box's corner. The point (5.7, 0.7) is 0.99 from the
    /// circle's centre and found, (5.8, 0.7) is 1.06 away and not. The capsule's (10.4, 1.4) lies
    /// within its bounds but 0.57 from the centre of the round end.
    /// </summary>
    [Theory]
    [InlineData(0.99f, 0.49f, "box")]
    [InlineData(1, 0.5f, "box")]
    [InlineData(1.01f, 0, "")]
    [InlineData(5.7f, 0.7f, "circle")]
    [InlineData(5.8f, 0.7f, "")]
    [InlineData(10, 1.49f, "capsule")]
    [InlineData(10.4f, 1.4f, "")]
    [InlineData(14.5f, 0, "edge")]
    [InlineData(15.5f, 0.5f, "edge")]
    [InlineData(15.5f, 0.4f, "")]
    [InlineData(18.5f, 0.9f, "cup")]
    [InlineData(20, -0.5f, "cup")]
    [InlineData(20, 0.5f, "")]
    public void APointFindsWhatContainsOrTouchesIt(float x, float y, string found)
    {
        MakeOneOfEach();
        Probe.Point(hits, new(x, y));
        Assert.Equal(found, Names());
        // A ray without direction has to act as a test of its starting point and agree with
        // Probe.Point.
        Assert.Equal(found != "", Probe.Ray(new(x, y), Vector2.Zero).IsHit);
    }

    /// <summary>
    /// A ray that starts inside a shape hits at once, at its own origin with distance 0. An edge
    /// stops rays from either side, and a ray into the cup's notch falls through to the floor at
    /// height 0.
    /// </summary>
    [Theory]
    [InlineData("box", 0.3f, 5, 0, -1, 0.3f, 0.5f, 4.5f)]
    [InlineData("box", -4, 0.2f, 2, 0, -1, 0.2f, 3)]
    [InlineData("box", 0.3f, 0.2f, 0, -1, 0.3f, 0.2f, 0)]
    [InlineData("circle", 5, 4, 0, -1, 5, 1, 3)]
    [InlineData("capsule", 10, 4, 0, -1, 10, 1.5f, 2.5f)]
    [InlineData("capsule", 12, 0.3f, -1, 0, 10.5f, 0.3f, 1.5f)]
    [InlineData("edge", 14.5f, 3, 0, -1, 14.5f, 0, 3)]
    [InlineData("edge", 14.5f, -3, 0, 1, 14.5f, 0, 3)]
    [InlineData("cup", 20, 3, 0, -1, 20, 0, 3)]
    [InlineData("cup", 18.5f, 3, 0, -1, 18.5f, 1, 2)]
    public void ARayStopsWhereAShapeBegins(string name, float x, float y, float towardsX, float towardsY, float hitX, float hitY, float distance)
    {
        MakeOneOfEach();
        var hit = Probe.Ray(new(x, y), new(towardsX, towardsY));
        Assert.Equal(name, hit.Object!.Name);
        Assert.Equal(new(hitX, hitY), hit.Point, Near);
        Assert.Equal(distance, hit.Distance, 4);
    }

    /// <summary>
    /// The distance is how far the centre travels. An upright unit box falling from 3 onto the
    /// box's top at 0.5 stops after 3 - 0.5 - 0.5 = 2; turned by 45 degrees its corner reaches
    /// 0.7071 down, which leaves 1.7929.
    /// </summary>
    [Theory]
    [InlineData("box", -3, 0, 1, 0, 0, 1.5f)]
    [InlineData("box", 0, 3, 0, -1, 0, 2)]
    [InlineData("box", 0, 3, 0, -1, 45, 1.7929f)]
    [InlineData("circle", 5, 3, 0, -1, 0, 1.5f)]
    [InlineData("edge", 14.2f, 3, 0, -1, 0, 2.5f)]
    [InlineData("cup", 20, 3, 0, -1, 0, 2.5f)]
    public void AMovingBoxStopsWhereItTouches(string name, float x, float y, float towardsX, float towardsY, float angle, float distance)
    {
        MakeOneOfEach();
        var hit = Probe.Box(new(x, y), Vector2.One, angle, new(towardsX, towardsY));
        Assert.Equal(name, hit.Object!.Name);
        Assert.Equal(distance, hit.Distance, 3);
    }

    /// <summary>
    /// The circle's centre passes 0.5 beside the corner (1, 1), so they touch when it is sqrt(1 -
    /// 0.25) above the corner. Treated as a square, it would stop earlier, at height 2. From 2.1
    /// its left side passes at 1.1 and misses.
    /// </summary>
    [Fact]
    public void AMovingCircleStopsAtCornersByItsRoundSide()
    {
        Make<BoxCollider>("box").Size = new(2, 2);
        var hit = Probe.Circle(new(1.5f, 5), 1, -Vector2.UnitY);
        Assert.Equal(5 - 1 - MathF.Sqrt(0.75f), hit.Distance, 4);
        Assert.Equal(new(1, 1), hit.Point, Near);
        Assert.False(Probe.Circle(new(2.1f, 5), 1, -Vector2.UnitY).IsHit);
    }

    /// <summary>
    /// The ray meets three boxes after 3.5 and "far" after 6.5, so "far" comes last in spite of its
    /// lowest depth. Among equals the smaller Z wins, then the one made earlier.
    /// </summary>
    [Fact]
    public void HitsComeByDistanceThenDepthThenAge()
    {
        Make<BoxCollider>("far", 0, -3, -9);
        Make<BoxCollider>("deep", 0, 0, 5);
        Make<BoxCollider>("first", 0, 0, 1);
        Make<BoxCollider>("second", 0, 0, 1);
        Probe.Ray(hits, new(0, 4), -Vector2.UnitY);
        Assert.Equal("first second deep far", Names());
        // Without a direction the box is tested where it stands, from -3 to 1 in height, so the
        // four hits share distance 0 and depth decides. Names shows that the query replaced the
        // earlier hits in the list.
        Probe.Box(hits, new(0, -1), new(0.1f, 4));
        Assert.Equal("far first second deep", Names());
    }

    [Fact]
    public void NothingMetLeavesTheOrigin()
    {
        Make<BoxCollider>("box");
        var hit = Probe.Line(new(-5, 0), new(-1, 0));
        Assert.False(hit.IsHit);
        Assert.Equal(Vector2.Zero, hit.Point);
        Assert.True(Probe.Line(new(-5, 0), new(-0.4f, 0)).IsHit);
    }

    /// <summary>
    /// Each way of putting the collider out of work is undone before the next is tried, so that a
    /// miss has a single cause. Without chosen layers, layer 9 is searched but "Ignore" is not.
    /// </summary>
    [Fact]
    public void OnlyWhatWorksOnAChosenLayerIsFound()
    {
        var box = Make<BoxCollider>("box");
        box.Object.Layer = 9;
        bool Found(LayerBits? layers = null, bool triggers = true) => Probe.Point(default, layers, triggers).IsHit;

        Assert.True(Found(1 << 9));
        Assert.False(Found(1 << 10));
        box.IsTrigger = true;
        Assert.True(Found());
        Assert.False(Found(triggers: false));

        box.Enabled = false;
        Assert.False(Found());
        // Bounds can still be read while the collider is switched off.
        Assert.Equal(new(0.5f, 0.5f, 0), box.Bounds.Max);
        box.Enabled = true;
        Assert.True(Found());

        // A hold hides the collider from probes without touching its own Enabled, so both have to
        // agree before it is found.
        var hold = new Hold();
        hold.Take(box);
        Assert.True(box.Enabled);
        Assert.False(Found());
        hold.Release();
        Assert.True(Found());

        var body = box.Object.Add<PhysicsBody>();
        body.Enabled = false;
        Assert.False(Found());
        body.Enabled = true;
        box.Object.Layer = Layers.Number("Ignore");
        Assert.False(Found());
        box.Object.Layer = 0;
        box.Object.Active = false;
        Assert.False(Found());
    }

    /// <summary>
    /// No frame runs between a change and the probe, so the changes to the parent must reach the
    /// shape when it is asked for.
    /// </summary>
    [Fact]
    public void AShapeFollowsItsParentsWithinTheCall()
    {
        var parent = new SceneObject("parent");
        var box = new SceneObject("box", parent).Add<BoxCollider>();
        box.Size = new(2, 1);
        Assert.True(Probe.Point(default).IsHit);

        parent.Transform.Position = new(10, 0, 0);
        Assert.False(Probe.Point(default).IsHit);
        Assert.True(Probe.Point(new(10.9f, 0)).IsHit);

        parent.Transform.Angles = new(0, 0, 90);
        Assert.Equal(new(10.5f, 1, 0), box.Bounds.Max, Near3);
        // The offset makes the box run from -0.5 to 1.5 in its own X. The scale of -2 turns that
        // into -3 to 1, and the quarter turn lays it along world Y, hence the lowest point (9.5,
        // -3).
        parent.Transform.LocalScale = new(-2, 1, 1);
        box.Offset = new(0.5f, 0);
        Assert.Equal(new(9.5f, -3, 0), box.Bounds.Min, Near3);
    }

    /// <summary>
    /// Two unit boxes 4 and 5 apart leave gaps of 3 and 4, so corner to corner is 5 along (0.6,
    /// 0.8). A negative distance is the depth of the overlap, and the normal points from the first
    /// to the second.
    /// </summary>
    [Theory]
    [InlineData(3, 0, 2, 1, 0)]
    [InlineData(0.9f, 0, -0.1f, 1, 0)]
    [InlineData(0, -0.75f, -0.25f, 0, -1)]
    [InlineData(4, 5, 5, 0.6f, 0.8f)]
    public void AGapTellsHowFarAndWhichWay(float x, float y, float distance, float towardsX, float towardsY)
    {
        var here = Make<BoxCollider>("here");
        var there = Make<BoxCollider>("there", x, y);
        var gap = here.GapTo(there);
        Assert.Equal(distance, gap.Distance, 4);
        Assert.Equal(new(towardsX, towardsY), gap.Normal, Near);
        Assert.Equal(distance, Vector2.Dot(gap.OnSecond - gap.OnFirst, gap.Normal), 4);
        Assert.Equal(distance <= 0, here.Overlaps(there));
    }

    /// <summary>
    /// The ray starts in the hole, so it is outside the shape and travels 1 to the inner wall.
    /// </summary>
    [Fact]
    public void APathInsideAnotherCutsAHole()
    {
        var ring = Make<PolygonCollider>("ring");
        ring.Paths = [[new(-3, -3), new(3, -3), new(3, 3), new(-3, 3)], [new(-1, -1), new(-1, 1), new(1, 1), new(1, -1)]];
        Assert.False(ring.Contains(default));
        Assert.True(ring.Contains(new(2, 0)));
        Assert.True(ring.Contains(new(0, -2)));
        Assert.Equal(1, Probe.Ray(default, Vector2.UnitX).Distance, 4);
    }

    /// <summary>
    /// The fixed seed gives the same sequence on each run of the same runtime, but adding or
    /// reordering a call to Any changes the shapes and probes that follow.
    /// </summary>
    [Fact]
    public void ProbesAgreeWithASearchBySmallSteps()
    {
        var chance = new Random(5);
        float Any(float from, float to) => from + chance.NextSingle() * (to - from);
        for (var i = 0; i < 60; i++)
        {
            var thing = new SceneObject("thing");
            thing.Transform.Position = new(Any(-10, 10), Any(-10, 10), 0);
            thing.Transform.Angles = new(0, 0, Any(0, 360));
            if (i % 3 == 0) thing.Add<BoxCollider>().Size = new(Any(0.2f, 2), Any(0.2f, 2));
            else if (i % 3 == 1) thing.Add<CapsuleCollider>().Size = new(Any(0.2f, 1), Any(0.2f, 2));
            else thing.Add<PolygonCollider>().Points = [new(0, 0), new(2, 0), new(2, 1), new(1, 0.5f), new(0, 1)];
        }
        for (var i = 0; i < 200; i++)
        {
            var from = new Vector2(Any(-12, 12), Any(-12, 12));
            var direction = Maths.DirectionOf(Any(0, 360));
            var size = new Vector2(Any(0.1f, 1), Any(0.1f, 1));
            var angle = Any(0, 90);
            var hit = Probe.Box(from, size, angle, direction, 8);
            // Counts steps of 0.01 until a standing box meets something; 800 of them cover the
            // sweep's length of 8, and reaching 800 means that nothing was met.
            var steps = 0;
            while (steps < 800 && !Probe.Box(from + direction * (steps * 0.01f), size, angle).IsHit) steps++;
            // Steps may jump over what is only grazed.
            if (steps < 800) Assert.True(hit.IsHit && hit.Distance <= steps * 0.01f + 0.001f);
            // Checks the other direction: just past the reported distance the standing box must
            // really touch something, so a sweep cannot pass by stopping too early in empty space.
            if (hit.IsHit) Assert.True(Probe.Box(from + direction * (hit.Distance + 0.0005f), size, angle).IsHit);
        }
    }

    static bool Near(Vector2 a, Vector2 b) => Vector2.Distance(a, b) < 0.001f;
    static bool Near3(Vector3 a, Vector3 b) => Vector3.Distance(a, b) < 0.001f;
}
