using Wrenfold.Custom.Hotel;

namespace Wrenfold.Tests;

/// <summary>The pool of the hotel: nobody's face gets under water, and everybody comes out again.</summary>
public sealed class PoolTests() : InPlace("hotel")
{
    static float Line => The<WFCSwimmingpool>("sections").waterLevel[0];

    static float Chin(Creature one) => one.Head!.Bounds.Bottom;

    [Theory]
    [InlineData("girl-with-a-swim-ring")]
    [InlineData("girl-on-holiday")]
    [InlineData("father-on-holiday")]
    public void WhoeverIsPutIntoThePoolKeepsTheirFaceAboveIt(string name)
    {
        Open("Pool", 0.9f);
        var deep = The<WFSocket>("sections/deep");
        BringIn(Person(name), deep.WorldPosition + new Vector2(0, 1.2f));
        stage.Wait(2);
        Assert.Equal(1, deep.Count);
        Assert.InRange(Chin(Person(name)), Line - 0.15f, Line + 1.6f);
        var height = Person(name).WorldPositionY;

        Open("Pool", 0.9f);
        stage.Wait(1);
        Assert.Equal(height, Person(name).WorldPositionY, 0.05f);
        Carry(Person(name), new(340, 0.8f));
        Assert.Equal(0, The<WFSocket>("sections/deep").Count);
    }

    [Fact]
    public void ABabySwimsWithTheFaceAboveThePool()
    {
        Open("Pool", 0.9f);
        var deep = The<WFSocket>("sections/deep");
        var place = deep.WorldPosition + new Vector2(0, 1.2f);
        var baby = Resources.Get<Template>("people/baby-boy")!.Copy((place + Vector2.UnitY).At(0)).First<WFECharacterController>()!;
        stage.Frames(2);
        Carry(baby, place);
        stage.Wait(2);
        Assert.Equal(1, deep.Count);
        Assert.True(Chin(baby) > Line - 0.15f);
    }

    [Theory]
    [InlineData("Pool/things/palm", 0)]
    [InlineData("Pool/things/right-palm", 1)]
    public void ACoconutFallsToTheGroundPastWhoeverLiesBelow(string palm, float share)
    {
        Open("Pool", share);
        finger.Tap(At(palm + "/coconuts")).Rest(2);
        var coconut = The<WFClickSpawner>(palm + "/coconuts").SpawnedDraggable!;
        Assert.InRange(coconut.Physics.SupportBottom, 0.8f, 1.4f);
        Assert.True(CanBeTaken(coconut));
    }

    /// <summary>Each at its side of the bunch.</summary>
    [Fact]
    public void CoconutsThatTwoFingersTapTogetherBothFallToTheGround()
    {
        Open("Pool", 0);
        var (palm, spawner) = (At("Pool/things/palm/coconuts"), The<WFClickSpawner>("Pool/things/palm/coconuts"));
        finger.Down(palm - new Vector2(0.3f, 0)).Rest(0.4f);
        var first = spawner.SpawnedDraggable!;
        stage.Finger(1).Tap(palm + new Vector2(0.3f, 0));
        finger.Up().Rest(2);
        Assert.NotSame(first, spawner.SpawnedDraggable);
        Assert.All([first, spawner.SpawnedDraggable!], static coconut => Assert.InRange(coconut.Physics.SupportBottom, 0.8f, 1.4f));
    }

    [Theory]
    [InlineData(8.6f)] // over the steps
    [InlineData(12.5f)]
    public void AToyThatIsLetGoUnderWaterComesUpAgain(float x)
    {
        Open("Pool", 0.1f);
        var duck = Thing("beach-duck");
        Carry(duck, new(duck.Object.FirstAbove<WFRoom>()!.WorldPositionX + x, 1), 3);
        Assert.Equal("water", duck.Object.Parent!.Name);
        Assert.True(duck.Sprites!.MainSprite!.Bounds.Top > Line);
    }

    [Fact]
    public void TheSlideAndTheBoardBringEverybodyIntoTheWater()
    {
        Open("Pool", 0.5f);
        var girl = Person("girl-on-holiday");
        var seat = The<WFSocket>("slide/seat");
        seat.Receive(girl.DraggableObject);
        stage.Wait(0.4f);
        Assert.Equal(CharState.Sitting, girl.charState);
        stage.Wait(4);
        Assert.Equal(0, seat.Count);
        Assert.Equal(CharState.Standing, girl.charState);
        Assert.InRange(Chin(girl), Line - 0.15f, Line + 2);

        Open("Pool", 0.9f);
        var board = The<WFSocket>("end/place");
        var boy = Person("boy-on-holiday");
        BringIn(boy, board.WorldPosition);
        stage.Wait(4);
        Assert.Equal(0, board.Count);
        Assert.InRange(boy.WorldPositionX, 322, 333.5f);
        Assert.InRange(Chin(boy), Line - 0.15f, Line + 2);
    }

    [Theory]
    [InlineData("girl-on-holiday")]
    [InlineData("father-on-holiday")]
    public void WhoeverIsLetGoWithTheHeadAtTheTopOfTheSlideRidesIt(string name)
    {
        Open("Pool", 0.5f);
        var one = Person(name);
        var seat = The<WFSocket>("slide/seat");
        BringIn(one, seat.WorldPosition + new Vector2(4, 1));
        Lift(one);
        var head = one.Head!.Bounds.Centre.Flat();
        finger.Move(finger.Place + seat.WorldPosition - head).Rest(0.2f).Up().Rest(0.4f);
        Assert.Equal(CharState.Sitting, one.charState);
    }

    [Fact]
    public void APoolWhoseFloorsCatchThingsBringsThemUpBetweenItsEnds()
    {
        Open("Pool", 0.9f);
        var pool = The<WFCSwimmingpool>("sections");
        var floor = pool.colliders[2];
        var ring = Resources.Get<Template>("clothes/swim-ring")!.Copy(floor.WorldPosition3).First<WFDraggableObject>()!;
        stage.Wait(0.5f);
        foreach (var section in pool.socket) section.Active = false;
        pool.SetColiderElements();
        ring.WorldPosition = floor.WorldPosition + new Vector2(0.9f, 0.1f);
        pool.AdjustPosition(floor, new(floor.Collider, ring.Physics.SupportCollider!, 1, default, default, default, default));
        Assert.True(ring.WorldPositionX < floor.WorldPositionX + 0.7f);
        stage.Wait(2);
        Assert.Equal(Line, ring.Physics.SupportBottom, 0.15f);
    }

    [Fact]
    public void FortySwimmingThingsLeaveNoGarbage()
    {
        Open("Pool", 0.5f);
        var pool = The<WFCSwimmingpool>("sections");
        var ring = Thing("float-ring");
        for (var i = 0; i < 40; i++)
        {
            var copy = ring.Object.Copy(ring.Object.Parent).First<WFDraggableObject>()!;
            pool.socket[i % 3].Receive(copy, new(pool.socket[0].socketTag, default, 0, false));
        }
        stage.Wait(5);
        var before = GC.GetAllocatedBytesForCurrentThread();
        stage.Frames(100);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 20_000);
    }
}
