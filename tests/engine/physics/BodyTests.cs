/*
 * Lets bodies, colliders and joints run in a small world and checks where they end up. Boxes made
 * by Box and Falling measure one unit unless told otherwise, so one at rest has its centre half a
 * unit above what holds it. Stage advances 30 frames a second with two physics steps in each, and
 * expected values follow from steps of a sixtieth. Most tests use ranges because contacts and
 * joints settle only nearly.
 */
namespace Wrenfold.Engine.Tests;

public sealed class BodyTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    static BoxCollider Box(string name, float x, float y, float width = 1, float height = 1)
    {
        var thing = new SceneObject(name);
        // The depth of 3 has no part in the physics; a body has to leave it as it is when it moves
        // the transform.
        thing.Transform.Position = new(x, y, 3);
        var box = thing.Add<BoxCollider>();
        box.Size = new(width, height);
        return box;
    }

    static PhysicsBody Falling(float x, float y) => Box("box", x, y).Object.Add<PhysicsBody>();

    /// <summary>
    /// The middle point lies right below boxes dropped at x 0, so they land where two edges meet.
    /// </summary>
    static void Floor() => new SceneObject("floor").Add<EdgeCollider>().Points = [new(-20, 0), new(0, 0), new(20, 0)];

    [Fact]
    public void ABoxFallsLandsAndRests()
    {
        Floor();
        var body = Falling(0, 3);
        stage.Frames(15);
        // Half a second of free fall, in even steps.
        Assert.Equal(-9.81f * 0.5f, body.Velocity.Y, 2);
        Assert.InRange(body.Transform.Position.Y, 1.6f, 1.8f);
        stage.Wait(3);
        Assert.InRange(body.Transform.Position.Y, 0.49f, 0.52f);
        Assert.Equal(3, body.Transform.Position.Z);
        // A body that has come to rest falls asleep with a speed of exactly zero, yet its contact
        // goes on and Touches still finds it.
        Assert.False(body.IsAwake);
        Assert.Equal(default, body.Velocity);
        Assert.True(body.Object.First<Collider>()!.Touches(LayerBits.All));
    }

    [Fact]
    public void WhatLiesOnSomethingFallsWhenThatGoes()
    {
        var shelf = Box("shelf", 0, 0, 4, 0.2f);
        var body = Falling(0, 1);
        stage.Wait(3);
        Assert.False(body.IsAwake);
        // The body sleeps by now, so moving the shelf away has to wake it, or it would hang in the
        // air. It then falls nearly five units in the second.
        shelf.Transform.Position = new(50, 0, 0);
        stage.Wait(1);
        Assert.InRange(body.Transform.Position.Y, -10, -2);
    }

    [Fact]
    public void ASwitchedOffShelfHoldsNothing()
    {
        var shelf = Box("shelf", 0, 0, 4, 0.2f);
        var body = Falling(0, 1);
        stage.Wait(3);
        // Switching the collider off must wake the sleeper just as moving it does.
        shelf.Enabled = false;
        stage.Wait(1);
        Assert.True(body.Transform.Position.Y < -2);
    }

    [Fact]
    public void AFastThingDoesNotPassAThinFloor()
    {
        Floor();
        var body = Falling(0, 30);
        // At this speed a step covers about 1.7 units, more than the height of the box, so a check
        // only at the end of each step could find it beyond the floor.
        body.Velocity = new(0, -100);
        stage.Wait(3);
        Assert.InRange(body.Transform.Position.Y, 0.45f, 0.6f);
    }

    [Fact]
    public void BecomingKinematicStopsABodyAndItsTransformMovesIt()
    {
        var body = Falling(0, 10);
        stage.Wait(1);
        body.Kind = BodyKind.Kinematic;
        // The speed is gone as soon as the kind changes, before any step.
        Assert.Equal(default, body.Velocity);
        var place = body.Transform.Position;
        stage.Wait(1);
        Assert.Equal(place, body.Transform.Position);

        body.Transform.Position = new(4, 5, 3);
        // No frame lies between the move and the question, so a probe has to see the new place of
        // the transform already.
        Assert.True(Probe.Point(new(4, 5)).IsHit);
        body.Kind = BodyKind.Dynamic;
        stage.Frames(2);
        Assert.Equal(4, body.Transform.Position.X);
        // Two frames are four steps, in which the body falls by 9.81 / 3600 * (1 + 2 + 3 + 4),
        // about 0.027. More would mean that it had kept an old speed.
        Assert.InRange(body.Transform.Position.Y, 4.9f, 4.999f);
    }

    [Fact]
    public void PushesLastOneStepAndKicksActAtOnce()
    {
        var body = Falling(0, 0);
        body.GravityScale = 0;
        body.Mass = 2;
        stage.Frames(1);
        // A force of 12 on a mass of 2 for one sixtieth gives 0.1. Three frames are six steps, so
        // a push that lasted would give 0.6.
        body.Push(new(12, 0));
        stage.Frames(3);
        Assert.Equal(12f / 2 / 60, body.Velocity.X, 4);
        // A kick is divided by the mass but not by time: 4 / 2 adds 2 at once. A drag of 1 then
        // leaves about 1/e of the 2.1 after a second, near 0.78.
        body.Kick(new(4, 0));
        Assert.Equal(0.1f + 2, body.Velocity.X, 4);
        body.Drag = 1;
        stage.Wait(1);
        Assert.InRange(body.Velocity.X, 0.7f, 0.85f);
    }

    [Fact]
    public void ASpeedWithoutEndIsRefused()
    {
        var thing = new SceneObject("ball");
        thing.Add<CircleCollider>();
        var body = thing.Add<PhysicsBody>();
        body.GravityScale = 0;
        // The endless speed and the push that is no number must leave no trace. A mass of zero
        // becomes 0.0001, so the tiny kick gives a speed of 1, and 30 frames carry the ball one
        // unit.
        body.Velocity = new(float.PositiveInfinity, 0);
        body.Push(new(0, float.NaN));
        body.Mass = 0;
        body.Kick(new(1e-4f, 0));
        stage.Frames(30);
        Assert.Equal(1, thing.Transform.Position.X, 0.01f);
    }

    [Fact]
    public void FrozenAxesStay()
    {
        Floor();
        var body = Falling(0, 5);
        // With Y frozen, gravity does nothing and Y is compared exactly, while X moves on freely.
        body.Frozen = FrozenAxes.Y | FrozenAxes.Rotation;
        body.Velocity = new(1, 0);
        stage.Wait(1);
        Assert.Equal(1, body.Transform.Position.X, 2);
        Assert.Equal(5, body.Transform.Position.Y);
    }

    [Fact]
    public void ABodyUnderATurnedAndMirroredParentFallsStraight()
    {
        var parent = new SceneObject("room");
        parent.Transform.Angles = new(0, 0, 30);
        parent.Transform.LocalScale = new(-2, 2, 1);
        var body = Falling(3, 4);
        // Put leaves the body at its place in the world. Speeds and gravity count in the world
        // too, so neither the turn, the mirroring nor the scale of the parent may show: it falls
        // about 4.99 units, from 4 to -0.99, and turns by 90 degrees.
        body.Transform.Put(parent.Transform);
        body.TurningSpeed = 90;
        body.TurningDrag = 0;
        stage.Wait(1);
        Assert.Equal(3, body.Transform.Position.X, 2);
        Assert.InRange(body.Transform.Position.Y, -1.1f, -0.9f);
        Assert.Equal(90, body.Transform.Angles.Z, 0);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ABodyBelowAFallingOneFallsNoFaster(bool childIsOlder)
    {
        // Both ages are tried because the result mustn't depend on which body was made first. If
        // the child took on its parent's fall besides its own, it would drop twice as far, and the
        // turning parent would swing it round.
        var first = Falling(0, 0);
        var second = Falling(3, 0);
        var (parent, child) = childIsOlder ? (second, first) : (first, second);
        child.Transform.Put(parent.Transform);
        parent.TurningSpeed = 90;
        var apart = child.Transform.Position.X;
        stage.Wait(1);
        Assert.Equal(parent.Transform.Position.Y, child.Transform.Position.Y, 2);
        Assert.Equal(apart, child.Transform.Position.X, 2);
        Assert.Equal(0, Maths.AngleBetween(0, child.Transform.Angles.Z), 1);
    }

    [Fact]
    public void WhatWaitsHiddenBelowAFallingBodyStaysWithIt()
    {
        var (parent, hidden) = (Falling(7, 5), Falling(7, 5));
        hidden.Transform.Put(parent.Transform);
        // A hidden body isn't moved by the physics itself, so it has to follow its parent's
        // transform like any child.
        hidden.Object.Active = false;
        stage.Wait(1);
        Assert.True(parent.Transform.Position.Y < 4);
        Assert.Equal(parent.Transform.Position, hidden.Transform.Position);
    }

    [Fact]
    public void WithoutItsBodyAColliderStaysAndHoldsOthers()
    {
        var shelf = Falling(0, 5);
        shelf.GravityScale = 0;
        var body = Falling(0, 7);
        stage.Frames(2);
        // Only the body goes, not its object, so the collider stays at 5 as something fixed. Its
        // top is at 5.5 and the box comes to rest at 6. Without gravity the shelf hadn't sunk
        // before.
        shelf.Remove();
        stage.Wait(2);
        Assert.InRange(body.Transform.Position.Y, 5.99f, 6.05f);
    }

    [Fact]
    public void IgnoredThingsPassEachOtherUntilToldOtherwise()
    {
        var shelf = Box("shelf", 0, 0, 4, 0.2f);
        var box = Falling(0, 1).Object.First<Collider>()!;
        stage.Wait(2);
        // Ignoring ends the contact at once, with no step between, and wakes the box that rested
        // at 0.6.
        box.Ignore(shelf);
        Assert.False(box.Touches(LayerBits.All));
        stage.Wait(0.5f);
        Assert.True(box.Transform.Position.Y < 0);
        // Once the pair counts again, the box has to be lifted back above the shelf to land on it,
        // at 0.1 + 0.5.
        box.Ignore(shelf, false);
        box.Transform.Position = new(0, 1, 0);
        stage.Wait(2);
        Assert.InRange(box.Transform.Position.Y, 0.55f, 0.65f);
    }

    [Fact]
    public void APlatformLetsThingsRiseAndThenHoldsThem()
    {
        var platform = Box("platform", 0, 2, 4, 0.2f);
        platform.UsedByEffector = true;
        platform.Object.Add<PlatformEffector>();
        var body = Falling(0, 0);
        // A speed of 9 carries the box about 4.1 units up, clear through the platform. Coming down
        // it lands on the top at 2.1, so its centre rests at 2.6.
        body.Velocity = new(0, 9);
        stage.Wait(3);
        Assert.InRange(body.Transform.Position.Y, 2.55f, 2.65f);
    }

    [Fact]
    public void AChainOfHingesHolds()
    {
        var links = new List<PhysicsBody>();
        for (var i = 0; i < 8; i++)
        {
            var link = new SceneObject("link");
            link.Transform.Position = new(i * 0.5f + 0.25f, 0, 0);
            // Adding a joint also brings the body that is read below. The first link has no
            // partner in the list and hangs from a fixed point in the world.
            var joint = link.Add<HingeJoint>();
            joint.ConnectedBody = links.LastOrDefault();
            joint.Anchor = new(-0.25f, 0);
            joint.BreakForce = 2_000_000;
            links.Add(link.First<PhysicsBody>()!);
        }
        for (var i = 0; i < 10; i++)
        {
            stage.Wait(0.5f);
            var end = Vector3.Zero;
            foreach (var link in links)
            {
                // The right end of each link must stay within 0.03 of the left end of the next,
                // beginning with the origin, at each of ten looks during the swing.
                Assert.Equal(end, link.Transform.ToWorld(new(-0.25f, 0, 0)), (a, b) => Vector3.Distance(a, b) < 0.03f);
                end = link.Transform.ToWorld(new(0.25f, 0, 0));
            }
        }
        Assert.True(links[^1].Transform.Position.Y < -1);
    }

    /// <summary>
    /// Hinge angles count clockwise and transform angles the other way, hence the minus below. Two
    /// seconds at 90 would make half a turn, so it is the limit that stops the box.
    /// </summary>
    [Theory]
    [InlineData(-90, -45)]
    [InlineData(90, 30)]
    public void AMotorTurnsAHingeClockwiseUpToItsLimit(float speed, float angle)
    {
        var body = Falling(0, 0);
        body.GravityScale = 0;
        var hinge = body.Object.Add<HingeJoint>();
        (hinge.LowerAngle, hinge.UpperAngle, hinge.UseLimits) = (-45, 30, true);
        (hinge.MotorSpeed, hinge.UseMotor) = (speed, true);
        stage.Wait(2);
        Assert.Equal(-angle, Maths.AngleBetween(0, body.Transform.Angles.Z), 0);
    }

    [Fact]
    public void ARopeHoldsARodPushesAndATargetPulls()
    {
        var hung = Falling(0, -1);
        // The rope hangs from the world's origin. Only its greatest length counts, so the box
        // falls freely from -1 until it is held at -3.
        var rope = hung.Object.Add<DistanceJoint>();
        (rope.AutoConnectedAnchor, rope.AutoDistance, rope.MaxDistanceOnly, rope.Distance) = (false, false, true, 3);
        var pulled = Falling(10, 0);
        pulled.Object.Add<TargetJoint>().Target = new(12, 1);
        stage.Wait(5);
        Assert.InRange(hung.Transform.Position.Y, -3.05f, -2.95f);
        Assert.InRange(pulled.Transform.Position.X, 11.9f, 12.1f);
        // Without its target joint the box has nothing left to hold it and falls.
        pulled.Object.First<TargetJoint>()!.RemoveNow();
        stage.Wait(1);
        Assert.True(pulled.Transform.Position.Y < -2);
    }

    /// <summary>A door opened further, and a slack rope was shorter, each time that its room had been hidden.</summary>
    [Fact]
    public void AJointMeasuresOnce()
    {
        var door = Falling(0, 0);
        door.GravityScale = 0;
        var hinge = door.Object.Add<HingeJoint>();
        (hinge.UpperAngle, hinge.UseLimits, hinge.MotorSpeed, hinge.UseMotor) = (40, true, 90, true);

        var post = Box("post", 10, 0);
        post.Object.Add<PhysicsBody>().Kind = BodyKind.Static;
        var load = Falling(13, 0);
        var rope = load.Object.Add<DistanceJoint>();
        (rope.ConnectedBody, rope.AutoConnectedAnchor, rope.MaxDistanceOnly) = (post.Body, false, true);
        // In these frames the rope measures its length of 3, from 10 to 13. Only then may the load
        // move nearer and leave it slack.
        stage.Frames(2);
        load.Transform.Position = new(11, 0, 0);
        for (var times = 0; times < 3; times++)
        {
            stage.Wait(1);
            door.Object.Active = load.Object.Active = false;
            // Moved while hidden, the load comes back one unit from the post, and a rope that
            // measured again would now be one long.
            if (times == 0) load.Transform.Position = new(11, 0, 0);
            stage.Frames(2);
            door.Object.Active = load.Object.Active = true;
        }
        stage.Wait(3);
        // A hinge that took its present angle as a new zero would open by another 40 degrees each
        // time.
        Assert.Equal(-40, Maths.AngleBetween(0, door.Transform.Angles.Z), 0);
        Assert.Equal(3, rope.Distance, 0.05f);
    }

    [Fact]
    public void ACopyHangsOnItsOwnRopes()
    {
        var post = Box("post", 0, 0);
        post.Object.Add<PhysicsBody>().Kind = BodyKind.Static;
        var load = new SceneObject("load", post.Object);
        load.Transform.LocalPosition = new(0, -2, 0);
        // The second path lies within the first and cuts a hole, so the middle of the collider
        // isn't part of it while a point near its edge is.
        load.Add<PolygonCollider>().Paths = [[new(-1, -1), new(1, -1), new(1, 1), new(-1, 1)], [new(-0.5f, -0.5f), new(0.5f, -0.5f), new(0, 0.5f)]];
        load.Add<DistanceJoint>().ConnectedBody = post.Body;

        // The copied joint has to hold on to the copied post. Tied to the first post, the load
        // would be drawn away from (10, 3).
        var copy = post.Object.Copy(new Vector3(10, 5, 0));
        stage.Wait(2);
        var copied = copy.FirstBelow<PolygonCollider>()!;
        Assert.Equal(new(10, 3, 0), copied.Transform.Position, (a, b) => Vector3.Distance(a, b) < 0.05f);
        Assert.False(copied.Contains(new(10, 3)));
        Assert.True(copied.Contains(new(10.8f, 3)));
    }

    [Fact]
    public void AWeakJointBreaks()
    {
        var body = Falling(0, 0);
        // The weight of the box is more than this joint bears, so it breaks, takes itself off the
        // object and lets the box fall.
        body.Object.Add<AnchoredJoint>().BreakForce = 5;
        stage.Wait(1);
        Assert.False(body.Object.Has<AnchoredJoint>());
        Assert.True(body.Transform.Position.Y < -1);
    }

    [Fact]
    public void TheSameWorldRunsTheSameWay()
    {
        // The places are compared without a tolerance, so any leftover of the first run or any
        // change in the order of the work would show. World.End clears the way for each run.
        Assert.Equal(Run(), Run());

        static Vector3 Run()
        {
            World.End();
            Floor();
            var last = default(PhysicsBody);
            for (var i = 0; i < 30; i++) last = Falling(i % 5 * 0.7f, 1 + i * 0.8f);
            for (var i = 0; i < 120; i++) World.Step();
            return last!.Transform.Position;
        }
    }

    [Fact]
    public void ThingsAtRestAndInMotionLeaveNothingToClearAway()
    {
        Floor();
        for (var i = 0; i < 20; i++) Falling(i * 1.5f - 15, 1);
        var rolling = Falling(0, 5);
        rolling.GravityScale = 0;
        rolling.Velocity = new(0.1f, 0);
        // The boxes need this time to land and fall asleep, and the lists to reach their size,
        // before memory is counted. The one in motion has no gravity and keeps its slow speed, so
        // the steps measured have both kinds to deal with.
        stage.Frames(100);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 60; i++) Physics.Step();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
