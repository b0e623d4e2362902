/*
 * Checks states, clips and the steps tied to them by running a stage frame by frame. Every test
 * shares a box with a child called lid, which the clips reach by path, and a Caller on the box
 * that keeps a diary of calls. The expected numbers rest on 30 frames a second and on the first
 * frame after a start showing time 0, so n frames advance a clip by (n - 1) / 30 s.
 */
namespace Wrenfold.Engine.Tests;

/// <summary>Notes what clips and states call.</summary>
public class Caller : Behaviour
{
    /// <summary>
    /// The order of the lines matters, as tests compare the whole list.
    /// </summary>
    public readonly List<string> Lines = [];

    /// <summary>
    /// Clip events find these methods by name, so renaming one breaks the events that name it. The
    /// three differ in taking nothing, a text or a whole number.
    /// </summary>
    public void Ring() => Lines.Add("ring");
    public void Say(string text) => Lines.Add(text);
    public void Count(int number) => Lines.Add(number.ToString());
}

public class RideStep : StateStep
{
    /// <summary>
    /// Looked up on the step's own object at each call, so a Caller must be there.
    /// </summary>
    List<string> Lines => Object.First<Caller>()!.Lines;

    protected internal override void Entered(AnimatorComponent animator) => Lines.Add("in");
    protected internal override void Updated(AnimatorComponent animator) => Lines.Add("on");
    protected internal override void Left(AnimatorComponent animator) => Lines.Add("out");
}

public sealed class AnimatorTests : IDisposable
{
    readonly Stage stage = new();
    readonly SceneObject box = new("box");
    readonly SceneObject lid;
    readonly Caller diary;

    public AnimatorTests()
    {
        lid = new("lid", box);
        diary = box.Add<Caller>();
    }

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Smooth is off because the tests count on straight lines between the points.
    /// </summary>
    static ClipTrack Track(string path, string member, params Vector2[] points) => new() { Path = path, Member = member, Curve = Curve.Line(points), Smooth = false };

    /// <summary>
    /// Turns the lid by 90 degrees in 0.2 s, which is 15 degrees a frame. Each use makes a new
    /// clip.
    /// </summary>
    static AnimationClip Opening => new() { Tracks = [Track("lid", "LocalAngles.Z", new(0, 0), new(0.2f, 90))] };

    AnimatorComponent Animator(params AnimatorState[] states)
    {
        var animator = box.Add<AnimatorComponent>();
        // "wet" keeps its value until it is set again, while "tap" is a trigger.
        animator.Content = new() { Layers = [new() { Name = "Lid", States = states }], Values = [new() { Name = "wet" }, new() { Name = "tap", IsTrigger = true }] };
        return animator;
    }

    /// <summary>
    /// Rounded, since steps of a thirtieth of a second do not add up exactly in floating point.
    /// </summary>
    float Angle => MathF.Round(lid.Transform.LocalAngles.Z, 2);

    [Fact]
    public void AStateIsCurrentAtOnceAndRunsOnWhenAskedForAgain()
    {
        var animator = Animator(new() { Name = "closed" }, new() { Name = "open", Clip = Opening });
        stage.Frames(2);
        animator.Play("Lid.open");
        // Asked before another frame has run, so Play must change the state at once.
        Assert.Equal(("open", 0.2f), (animator.Current().Name, animator.Current().Length));
        stage.Frames(4);
        Assert.Equal(45, Angle);
        // Neither call may disturb the running clip: the first asks for the state it is in, the
        // second differs in case. Three more frames then lead from 45 to 90, where a restart would
        // show only 30.
        animator.Play("open");
        animator.Play("Open");
        stage.Frames(3);
        Assert.Equal(90, Angle);
        // Time counts in runs of the clip, so 1 means that it has reached its end.
        Assert.True(animator.IsIn("open") && animator.Current().Time >= 1);
        // Now that the clip has ended, the same call starts it again from 0.
        animator.Play("open");
        stage.Frames(1);
        Assert.Equal(0, Angle);
        // The second argument is a share of the clip: 0.5 of 0.2 s is 0.1 s, or 45 degrees.
        animator.Play("open", 0.5f);
        stage.Frames(1);
        Assert.Equal(45, Angle);
    }

    [Fact]
    public void SpeedAndSwitchKeepThePoseButHidingBeginsAnew()
    {
        var animator = Animator(new() { Name = "closed" }, new() { Name = "open", Clip = Opening });
        animator.Play("open");
        stage.Frames(3);
        animator.Speed = 0;
        stage.Frames(5);
        // Three frames gave two steps of 15 degrees, and the five at speed 0 added nothing.
        Assert.Equal(30, Angle);
        animator.Speed = 1;
        animator.Enabled = false;
        stage.Frames(5);
        animator.Enabled = true;
        stage.Frames(1);
        // Switched off, the animator kept state and time, so one more frame leads from 30 to 45.
        Assert.Equal(("open", 45), (animator.Current().Name, Angle));
        // Hiding the object, unlike switching the animator off, returns it to its first state,
        // even with no frame between.
        box.Active = false;
        box.Active = true;
        Assert.Equal("closed", animator.Current().Name);
    }

    [Fact]
    public void WaysOpenByValuesTriggersAndEnds()
    {
        // The way to swim needs both tap and wet. The way back has no condition and opens when the
        // clip has ended.
        var animator = Animator(
            new() { Name = "rest", Links = [new() { To = "swim", When = [new() { Value = "tap" }, new() { Value = "wet" }] }] },
            new() { Name = "swim", Clip = Opening, Links = [new() { To = "rest" }] });
        animator.Trigger("tap");
        stage.Frames(2);
        // The trigger is still waiting because wet was false. Taking it back here keeps wet alone
        // from opening the way.
        animator.Set("tap", false);
        animator.Set("wet", true);
        stage.Frames(2);
        Assert.True(animator.IsIn("rest"));
        animator.Trigger("tap");
        stage.Frames(1);
        Assert.True(animator.IsIn("swim"));
        // The clip needs six steps to end, so eight frames leave room for the change of state.
        stage.Frames(8);
        Assert.True(animator.IsIn("rest"));
    }

    [Fact]
    public void ClipsCallByNameOnceARun()
    {
        var player = box.Add<ClipPlayer>();
        player.Clip = new()
        {
            Length = 0.1f,
            Loops = true,
            Events = [new() { Method = "Ring" }, new() { Time = 0.05f, Method = "Say", Text = "half" }, new() { Time = 0.1f, Method = "Count", Whole = 3 }],
        };
        // The clip lasts three steps. "half" falls due in the third frame, and in the fourth the
        // end calls "3" before the new round calls "ring", which gives seven lines in eight
        // frames.
        stage.Frames(8);
        player.Stop();
        stage.Frames(5);
        Assert.Equal(["ring", "half", "3", "ring", "half", "3", "ring"], diary.Lines);
    }

    [Fact]
    public void SmallAndMirroredThingsStaySo()
    {
        box.Transform.LocalScale = new(-0.5f, 0.8f, 1);
        var player = box.Add<ClipPlayer>();
        player.Clip = new() { KeepsSize = true, Tracks = [Track("", "LocalScale.X", new(0, 1), new(0.1f, 2), new(0.2f, 1)), Track("", "LocalScale.Y", new(0, 1), new(0.2f, 1))] };
        stage.Frames(4);
        // KeepsSize multiplies the curve by the object's own scale: 2 at 0.1 s times -0.5 is -1,
        // so the mirroring survives.
        Assert.Equal(-1, box.Transform.LocalScale.X, 0.001f);
        stage.Frames(5);
        Assert.Equal((-0.5f, 0.8f), (box.Transform.LocalScale.X, MathF.Round(box.Transform.LocalScale.Y, 3)));
    }

    [Fact]
    public void WhatKeepsItsPlaceMovesAboutIt()
    {
        box.Transform.LocalPosition = new(7, 2, 0);
        box.Add<ClipPlayer>().Clip = new() { KeepsPlace = true, Tracks = [Track("", "LocalPosition.X", new(0, 0), new(0.1f, 3), new(0.2f, 0))] };
        stage.Frames(4);
        // KeepsPlace adds the curve to where the object stood: 7 + 3 = 10.
        Assert.Equal((10, 2), (MathF.Round(box.Transform.LocalPosition.X, 3), box.Transform.LocalPosition.Y));
        stage.Frames(5);
        Assert.Equal(7, box.Transform.LocalPosition.X, 0.001f);
    }

    [Fact]
    public void WhatIsHiddenHalfWayAlsoSettles()
    {
        var player = box.Add<ClipPlayer>();
        player.Clip = Opening;
        stage.Frames(4);
        Assert.InRange(Angle, 10, 80);
        box.Active = false;
        // A hidden object gets no more steps to finish its clip, so Settle has to bring it to the
        // end, 90 degrees.
        Animators.Settle();
        Assert.Equal((90, false), (Angle, player.IsPlaying));
    }

    [Fact]
    public void StepsFollowTheirState()
    {
        box.Add<RideStep>().State = "ride";
        var animator = Animator(new() { Name = "rest" }, new() { Name = "ride" });
        stage.Frames(2);
        animator.Play("ride");
        stage.Frames(3);
        animator.Play("rest");
        stage.Frames(2);
        // Three frames in the state give one "in" and two "on": the frame of entering does not
        // count as an update.
        Assert.Equal(["in", "on", "on", "out"], diary.Lines);
    }

    [Fact]
    public void ClipsShowSpritesColoursAndObjectsWithoutAllocation()
    {
        var display = lid.Add<SpriteDisplay>();
        var player = box.Add<ClipPlayer>();
        player.Clip = new()
        {
            Loops = true,
            Tracks =
            [
                new() { Path = "lid", Part = "SpriteDisplay", Member = "Color.A", Curve = Curve.Line(new(0, 1), new(0.4f, 0)), Smooth = false },
                new() { Path = "lid", Member = "Active", Curve = Curve.Line(new(0, 1), new(0.2f, 1), new(0.2f, 0), new(0.4f, 0)), Smooth = false },
                Track("", "LocalPosition.Y", new(0, 0), new(0.4f, 4)),
            ],
        };
        stage.Frames(4);
        Assert.Equal((0.75f, 1f, true), (MathF.Round(display.Color.A, 4), MathF.Round(box.Transform.LocalPosition.Y, 4), lid.Active));
        stage.Frames(6);
        Assert.False(lid.Active);
        // Two full rounds of 12 frames let anything made on first use be made before memory is
        // counted.
        stage.Frames(24);
        var before = GC.GetAllocatedBytesForCurrentThread();
        // Steps the animators alone, so nothing else in a frame is counted. Thirty steps make two
        // and a half rounds and so pass the seam and both switches.
        for (var i = 0; i < 30; i++) Animators.Step();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
