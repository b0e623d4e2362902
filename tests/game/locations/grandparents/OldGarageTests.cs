/*
 * Checks the old garage, where most results depend on physics or on what happens when something is
 * let go: balls in the net, swinging things, the ladder, and pots that stack. Tests carry things
 * to a socket or a measured point, wait, and compare heights, socket parents or the stack lists of
 * WFEStackable. Several reopen the room at an awkward moment, or run the same checks on two days,
 * because falling, climbing and stacking must all survive it.
 */
namespace Wrenfold.Tests;

public sealed class OldGarageTests() : InPlace("grandparents")
{
    [Theory]
    [InlineData("inside", 0.3f)]
    [InlineData("inside", 1.8f)]
    [InlineData("out", 0)]
    public void ABallFallsThroughTheNetWhereverItIsLetGoThere(string place, float above)
    {
        Open("OldGarage", 1);
        var ball = Thing("basketball");
        Carry(ball, The<WFSocket>("ghostnet/" + place).WorldPosition + new Vector2(0, above));
        stage.Wait(3);
        // A ball caught in the net would hang above 2, and one that fell through the floor would
        // be below -1.
        Assert.InRange(ball.WorldPositionY, -1, 2);
    }

    [Theory, InlineData("punchbear"), InlineData("hanging-pot")]
    public void WhatSwingsAwayFromATouchHangsStillAgainSoon(string name)
    {
        Open("OldGarage");
        var hung = The<PhysicsBody>(name);
        LookAt(hung.Transform.Position.X);
        finger.Tap(MiddleOf(hung) + new Vector2(0.1f, 0));
        Assert.True(Swings(1) > 1);
        stage.Wait(20);
        // After 20 s a small remainder of less than 2 degrees is allowed, watched for 3 s so that
        // a single sample at the middle of a swing does not pass for rest.
        Assert.True(Swings(3) < 2);

        float Swings(float seconds)
        {
            var most = 0f;
            for (var time = 0f; time < seconds; time += 0.1f)
            {
                stage.Wait(0.1f);
                // Angles may be given as 0 to 360, so 350 has to count as 10 degrees: the
                // remainder makes it -10 and Abs makes it 10.
                most = MathF.Max(most, MathF.Abs(MathF.IEEERemainder(hung.Transform.LocalAngles.Z, 360)));
            }
            return most;
        }
    }

    [Theory, InlineData(0), InlineData(0.2f)]
    public void ABallInTheNetFallsOutAlsoWhenTheGameIsClosedAtThatMoment(float after)
    {
        Open("OldGarage", 1);
        Carry(Thing("basketball"), The<WFSocket>("ghostnet/inside").WorldPosition, after);
        Open("OldGarage", 1);
        stage.Wait(2);
        Assert.InRange(Thing("basketball").WorldPositionY, -1, 2);
    }

    /// <summary>Nothing stays on its rim. Whatever flies over it in the evening still belongs to the room.</summary>
    [Fact]
    public void APotThatFliesOverTheNetWhenTheGameIsClosedIsThereTheNextDay()
    {
        Open("OldGarage", 1);
        var pot = Thing("pot-teal");
        // The pot is held to the left of the net and then flung over it, 0.9 across in 0.05 s. The
        // argument with finger.Place is worked out after the first Move has run, so the fling
        // starts from there.
        finger.Down(pot).Rest(0.3f).Move(At("ghostnet") + new Vector2(-1.3f, 1), 0.5f).Rest(0.2f).Move(finger.Place + new Vector2(0.9f, 0.4f), 0.05f).Up().Rest(0.05f);
        // Makes sure the pot is really in the air and has no parent when the room is closed;
        // otherwise the test would prove nothing.
        Assert.Equal((true, null), (pot.IsFalling, pot.Object.Parent));
        Open("OldGarage", 1);
        Assert.Contains(Scenes.All<WFDraggableObject>(), static one => one.Name == "pot-teal");
    }

    [Fact]
    public void NobodyFollowsWhoeverWasPutStraightOnTopOfTheLadder()
    {
        Open("OldGarage", 0.5f);
        BringIn(Person("grandad"), At("ladder/rung"));
        Assert.Equal("rung", Person("grandad").DraggableObject.CurrentSocketParent?.Name);
        // While someone is on the rung the foot takes nobody else, so its collider is off until he
        // is carried away.
        Assert.False(The<WFSocket>("ladder/foot").Collider!.Works);
        Carry(Person("grandad"), At("ladder") + new Vector2(2.5f, -1));
        Assert.True(The<WFSocket>("ladder/foot").Collider!.Works);
    }

    [Fact]
    public void WhoeverIsLeftAtTheFootOfTheLadderIsFoundOnItsRung()
    {
        Open("OldGarage", 0.5f);
        var grandad = Person("grandad");
        ShowTray(grandad.GetGroupString());
        Lift(grandad);
        // The finger seldom holds grandad at his own position, so the distance between the two is
        // added to the target. If it holds him 0.5 above it, it goes to 0.7 above the foot and he
        // ends 0.2 above it. He is left there for just 0.2 s before the room changes.
        finger.Move(At("ladder/foot") + new Vector2(0, 0.2f) + finger.Place - grandad.WorldPosition).Rest(0.2f).Up().Rest(0.2f);
        Go("OldKitchen");
        stage.Wait(2);
        Go("OldGarage", 0.5f);
        Assert.Equal(At("ladder/rung"), grandad.WorldPosition);
    }

    [Fact]
    public void PotsOnTheShelfStandInEachOther()
    {
        Open("OldGarage", 0.5f);
        var shelf = The<WFSocket>("potshelf/pots").Collider!.Bounds.Centre.Flat();
        string[] names = ["pot", "pot-teal", "pot-honey"];
        // The pots are let go at -1, 0 and 1 from the middle of the shelf, yet each later one has
        // to join the first.
        for (var i = 0; i < names.Length; i++) Carry(Thing(names[i]), shelf + new Vector2(i - 1, 0));
        for (var day = 1; day <= 2; day++)
        {
            var lowest = Thing("pot").Object.First<WFEStackable>()!;
            // The stack of the lowest pot leaves out the pot itself and keeps the order of
            // stacking, so here it is pot-teal, then pot-honey.
            Assert.Equal(names[1..], lowest.stack.ConvertAll(static one => one.Name));
            Assert.All(lowest.stack, one => Assert.Equal(lowest.WorldPositionX, one.WorldPositionX, 0.01f));
            Open("OldGarage", 0.5f);
        }
        Carry(Thing("pot-honey"), new(shelf.X + 2.5f, 0.8f));
        Assert.Equal(names[1..2], Thing("pot").Object.First<WFEStackable>()!.stack.ConvertAll(static one => one.Name));
    }

    /// <summary>On the first day they stand side by side on the board.</summary>
    [Theory, InlineData(0.35f), InlineData(0.6f)]
    public void APotThatIsLetGoAboveAnotherStandsInThatAndNotBeforeIt(float above)
    {
        Open("OldGarage", 0.5f);
        Carry(Thing("pot-teal"), Thing("pot").WorldPosition + new Vector2(0.05f, above));
        Assert.Equal(["pot-teal"], Thing("pot").Object.First<WFEStackable>()!.stack.ConvertAll(static one => one.Name));
    }

    [Fact]
    public void APileThatIsPutBesideAPotStaysThere()
    {
        Open("OldGarage", 0.5f);
        var shelf = The<WFSocket>("potshelf/pots").Collider!.Bounds.Centre.Flat();
        Carry(Thing("pot"), shelf + new Vector2(-1, 0));
        Carry(Thing("pot-teal"), new(shelf.X + 1.5f, 0.8f));
        Carry(Thing("pot-honey"), Thing("pot-teal").WorldPosition + new Vector2(0, 0.3f));
        // Dragging the lower pot takes pot-honey along. The pile goes to 1 and the single pot
        // stands at -1, so they must stay 2 apart and not merge.
        finger.Drag(Thing("pot-teal").WorldPosition + new Vector2(0, 0.1f), shelf + new Vector2(1, 0)).Rest(1.5f);
        for (var day = 1; day <= 2; day++)
        {
            Assert.Empty(Thing("pot").Object.First<WFEStackable>()!.stack);
            Assert.Equal(["pot-honey"], Thing("pot-teal").Object.First<WFEStackable>()!.stack.ConvertAll(static one => one.Name));
            Assert.Equal(2, Thing("pot-teal").WorldPositionX - Thing("pot").WorldPositionX, 0.3f);
            Open("OldGarage", 0.5f);
        }
    }
}
