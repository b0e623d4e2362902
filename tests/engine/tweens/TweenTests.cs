/*
 * Checks the curves of the eases and the moves, turns, scales, fades and shakes that Tweens and
 * Glide carry out on a scene object. A test asks for a change, runs the stage for some frames and
 * compares the transform or colour with values worked out by hand. Frames last 1/30 second, so a
 * time of 0.1 means three of them. Callbacks made by Note write their name and the frame, counted
 * from begin, into calls, which shows whether, when and in which order they came.
 */
namespace Wrenfold.Engine.Tests;

public sealed class TweenTests : IDisposable
{
    readonly Stage stage = new();
    readonly SceneObject thing = new("thing");
    readonly List<string> calls = [];

    public void Dispose() => stage.Dispose();

    Action Note(string name) => () => calls.Add($"{name}@{Clock.FrameNumber - begin}");

    /// <summary>
    /// Field initialisers run in the order of the text, so this reads the clock after the stage has
    /// been set up.
    /// </summary>
    readonly int begin = Clock.FrameNumber;

    /// <summary>
    /// The values follow from the usual formulas: InOutCubic at 0.25 is 4 * 0.25³ = 0.0625,
    /// OutQuadratic at 0.5 is 1 - 0.5² = 0.75. InBack and OutElastic may leave the range from 0 to
    /// 1.
    /// </summary>
    [Theory]
    [InlineData(Ease.Linear, 0.5f, 0.5f)]
    [InlineData(Ease.InSine, 0.5f, 0.29289f)]
    [InlineData(Ease.OutQuadratic, 0.5f, 0.75f)]
    [InlineData(Ease.InOutCubic, 0.25f, 0.0625f)]
    [InlineData(Ease.InQuartic, 0.5f, 0.0625f)]
    [InlineData(Ease.OutCircular, 0.5f, 0.86603f)]
    [InlineData(Ease.OutExponential, 0.5f, 0.96875f)]
    [InlineData(Ease.InBack, 0.5f, -0.08770f)]
    [InlineData(Ease.OutElastic, 0.5f, 1.015625f)]
    [InlineData(Ease.OutBounce, 0.5f, 0.765625f)]
    public void EasesHaveTheirShapes(Ease ease, float share, float way) => Assert.Equal(way, ease.At(share), 4);

    [Fact]
    public void EveryEaseIsContinuousAndEndsExactly()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            Assert.Equal((0, 1), (ease.At(0), ease.At(1)));
            // The limit leaves room for steep but unbroken curves: a circular ease out rises by
            // about 0.0447 in its first thousandth.
            for (var t = 0f; t < 1; t += 0.001f) Assert.True(Math.Abs(ease.At(t + 0.001f) - ease.At(t)) < 0.05f, $"{ease} jumps at {t}");
        }
    }

    [Fact]
    public void AMoveChangesOnlyWhatItNamesAndEndsWithItsTime()
    {
        thing.Transform.Position = new(1, 2, 3);
        // From 1 to 7 in six frames is one unit a frame, so X is 4 after three.
        Tweens.MoveTo(thing, new() { X = 7, Time = 0.2f, Ease = Ease.Linear, Then = Note("there") });
        stage.Frames(3);
        Assert.Equal(4, thing.Transform.Position.X, 4);
        // Y is changed from outside while the move is under way, and has to survive because the
        // move names X alone.
        thing.Transform.Position = thing.Transform.Position with { Y = 9 };
        stage.Frames(2);
        Assert.Empty(calls);
        stage.Frames(1);
        Assert.Equal(new(7, 9, 3), thing.Transform.Position);
        Assert.Equal(["there@6"], calls);
    }

    [Fact]
    public void ANewOneTakesOverWhenItBeginsAndTheOldOneCallsNothing()
    {
        Tweens.MoveTo(thing, new() { X = 10, Time = 1, Then = Note("first") });
        Tweens.MoveTo(thing, new() { Y = 10, Time = 1, Then = Note("beside") });
        // The delay is 15 frames. Until then the first move keeps X, and "first" is never called
        // because it is replaced at frame 15. The move of Y shares no axis with it and goes on.
        Tweens.MoveTo(thing, new() { X = -5, Time = 0.5f, Delay = 0.5f, Begun = Note("begun"), Then = Note("second") });
        stage.Frames(10);
        Assert.True(thing.Transform.Position.X > 1);
        stage.Frames(30);
        Assert.Equal(new(-5, 10, 0), thing.Transform.Position);
        Assert.Equal(["begun@15", "beside@30", "second@30"], calls);
    }

    [Fact]
    public void AskingAgainForTheSameChangesNothing()
    {
        for (var i = 0; i < 30; i++)
        {
            // Z counts whole turns: ten frames of a one-second turn are 360 * 10 / 30 = 120
            // degrees. If the same request started afresh in each frame, the angle would never get
            // that far.
            Tweens.RotateBy(thing, new() { Z = 1, Time = 1, Ease = Ease.Linear, Loop = Loop.Again });
            stage.Frames(1);
            if (i == 9) Assert.Equal(120, thing.Transform.LocalAngles.Z, 2);
        }
        Assert.Equal(0, thing.Transform.LocalAngles.Z, 2);
    }

    /// <summary>
    /// Whole turns are dropped and the shorter way is taken: 30 to -90 goes down by 120 through
    /// 330, and -720 does not turn at all. 540 leaves half a turn, which goes downwards through
    /// 270.
    /// </summary>
    [Theory]
    [InlineData(30, -90, 330, 270)]
    [InlineData(350, 10, 0, 10)]
    [InlineData(0, -720, 0, 0)]
    [InlineData(0, 540, 270, 180)]
    public void AnAngleTakesTheShorterWayUpToAFullTurn(float from, float to, float middle, float end)
    {
        thing.Transform.LocalAngles = new(0, 0, from);
        Tweens.RotateTo(thing, new() { Z = to, Time = 0.2f, Ease = Ease.Linear, Local = true });
        stage.Frames(3);
        // Compares by the distance around the circle, since an angle near 0 may also read as
        // nearly 360.
        Assert.Equal(0, Maths.AngleBetween(middle, thing.Transform.LocalAngles.Z), 2);
        stage.Frames(3);
        Assert.Equal(end, thing.Transform.LocalAngles.Z);
    }

    [Fact]
    public void TurnsByManyTimesAroundEndExactly()
    {
        // 25 turns vanish and 0.88 * 360 = 316.8 remains. Floats near 9316.8 lie about 0.001
        // apart, so a remainder taken from the full angle would miss the exact value. The time is
        // shorter than a frame, so one frame ends it.
        Tweens.RotateBy(thing, new() { Z = 25.88f, Time = 0.01f });
        stage.Frames(1);
        Assert.Equal(316.8f, thing.Transform.LocalAngles.Z);
    }

    [Fact]
    public void NoTimeMeansNowButTheCallComesLater()
    {
        // The scale is there at once, but the callback waits for the next frame, so a caller is
        // not called back in the middle of its own request.
        Tweens.ScaleTo(thing, new() { InPlane = new(2, 3), Time = 0, Then = Note("done") });
        Assert.Equal(new(2, 3, 1), thing.Transform.LocalScale);
        Assert.Empty(calls);
        // The thing already stands at the target, so at any speed the way takes no time.
        Glide.Place(thing.Transform, thing, default, speed: 5, then: Note("no way"));
        stage.Frames(1);
        Assert.Equal(["done@1", "no way@1"], calls);
    }

    [Fact]
    public void LoopsCallAfterEveryRunAndStartFromWhereTheyBegan()
    {
        Tweens.MoveTo(thing, new() { X = 3, Time = 0.1f, Ease = Ease.Linear, Loop = Loop.BackAndForth, Then = Note("run") });
        var places = new List<float>();
        for (var i = 0; i < 7; i++)
        {
            stage.Frames(1);
            places.Add(MathF.Round(thing.Transform.Position.X, 3));
        }
        // Three frames forth and three back; the callback comes at both ends, in frames 3 and 6.
        Assert.Equal([1, 2, 3, 2, 1, 0, 1], places);
        Assert.Equal(["run@3", "run@6"], calls);
    }

    [Fact]
    public void ItGoesOnWhileHiddenAndEndsWithItsObject()
    {
        var other = new SceneObject("other");
        Tweens.MoveTo(thing, new() { X = 3, Time = 0.1f, Then = Note("hidden") });
        Tweens.MoveTo(other, new() { X = 3, Time = 0.1f, Then = Note("removed") });
        thing.Active = false;
        other.Remove();
        stage.Frames(5);
        Assert.Equal(["hidden@3"], calls);
    }

    [Fact]
    public void AWayByFollowsTheTurnedAxes()
    {
        var parent = new SceneObject("parent");
        thing.Transform.Put(parent.Transform);
        thing.Transform.Angles = new(0, 0, 90);
        Tweens.MoveBy(thing, new() { X = 2, Time = 0.1f });
        // The thing's own X axis points along the parent's Y after the turn, so the first move
        // adds 2 to Y. That is why this move of X does not replace it.
        Tweens.MoveTo(thing, new() { X = 1, Time = 0.1f, Local = true });
        stage.Frames(3);
        Assert.True(Maths.Near(new Vector3(1, 2, 0), thing.Transform.Position), thing.Transform.Position.ToString());
    }

    [Fact]
    public void APunchRidesOnAMoveAndLeavesNoTrace()
    {
        thing.Transform.LocalPosition = new(0.1f, 0.7f, 0);
        Tweens.PunchPlace(thing, new() { X = 1, Y = 1, Time = 0.5f });
        Tweens.ShakeAngles(thing, new() { Z = 20, Time = 0.5f });
        Tweens.MoveTo(thing, new() { X = 5, Time = 0.3f, Ease = Ease.Linear });
        stage.Frames(2);
        Assert.NotEqual(0.7f, thing.Transform.LocalPosition.Y);
        Assert.NotEqual(0, thing.Transform.LocalAngles.Z);
        stage.Frames(14);
        // Compared exactly: an offset that was added and taken off again could leave a rounding
        // error in 0.7. The move lasts 9 frames and the punch 15, so all have ended after 16.
        Assert.Equal((new(5, 0.7f, 0), Vector3.Zero), (thing.Transform.LocalPosition, thing.Transform.LocalAngles));
    }

    [Fact]
    public void AFadeTakesAlongAllBelow()
    {
        var below = new SceneObject("below", thing);
        SpriteDisplay upper = thing.Add<SpriteDisplay>(), lower = below.Add<SpriteDisplay>();
        lower.Color = Color.Red.Faded(0.5f);
        Glide.Alpha(upper, thing, 0, 0.1f);
        stage.Frames(3);
        // Both displays lose their alpha, and the lower one keeps its red.
        Assert.Equal((Color.White.Faded(0), Color.Red.Faded(0)), (upper.Color, lower.Color));
    }

    [Fact]
    public void AGlideCanBeFinishedOrStoppedByItsOwner()
    {
        var (one, two) = (thing.Add<SpriteDisplay>(), thing.Add<SpriteDisplay>());
        Glide.Place(one, thing, new(3, 4), 1, then: Note("finished"));
        Glide.Angle(two, thing, 40, 1, then: Note("stopped"));
        stage.Frames(2);
        // Glides are told apart by their owner, here two displays on one object. Finishing jumps
        // to the end and calls back; stopping leaves the angle where it is and calls nothing.
        Glide.Finish(one);
        Glide.Stop(two);
        var angle = thing.Transform.LocalAngles.Z;
        stage.Frames(40);
        Assert.Equal((new(3, 4, 0), angle), (thing.Transform.Position, thing.Transform.LocalAngles.Z));
        Assert.Equal(["finished@2"], calls);
    }

    [Fact]
    public void ASteadyFrameAllocatesNothing()
    {
        Tweens.RotateBy(thing, new() { Z = 1, Loop = Loop.Again });
        Tweens.ShakePlace(thing, new() { X = 1, Loop = Loop.Again });
        void Ask() => Tweens.MoveTo(thing, new() { X = thing.Transform.Position.X > 0 ? -1 : 1, Time = 0.1f });
        // The first round lets lists grow and code get compiled, so that the second measures a
        // steady state. The clock and the tweens are stepped directly to keep the rest of a frame
        // out of the count.
        for (var i = 0; i < 60; i++) { Ask(); Clock.Advance(); Tweens.Step(); }
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 60; i++) { Ask(); Clock.Advance(); Tweens.Step(); }
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void AValueThatNobodyCanTakeIsLoggedAndAllGoesOn()
    {
        // Announces the error that the callback below provokes. The move beside it must still
        // arrive.
        stage.Expect("too much");
        Tweens.Value(thing, 0, 1, _ => throw new InvalidOperationException("too much"), new() { Time = 0.1f });
        Tweens.MoveTo(thing, new() { X = 3, Time = 0.1f });
        stage.Frames(3);
        Assert.Equal(3, thing.Transform.Position.X);
    }

    [Fact]
    public void AFadeLeavesTheColourToOthers()
    {
        var display = thing.Add<SpriteDisplay>();
        Tweens.Fade(thing, 0.5f, new() { Time = 0.1f });
        stage.Frames(1);
        // Sets the alpha back to 1 as well; the fade still ends at 0.5 and leaves the red alone.
        display.Color = Color.Red;
        stage.Frames(2);
        Assert.Equal(Color.Red.Faded(0.5f), display.Color);
    }
}
