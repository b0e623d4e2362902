namespace Wrenfold.Tests;

/// <summary>Nobody stays behind in the glass doorway of the mall.</summary>
public sealed class DoorwayTests() : InPlace("mall")
{
    [Fact]
    public void WhoeverStandsInTheDoorwayComesAlong()
    {
        Open("Plaza", 0.3f);
        Carry("guard", The<WFSocket>("doorway").WorldPosition + new Vector2(-0.8f, 0.4f));
        Carry("mother", The<WFSocket>("doorway").WorldPosition + new Vector2(0.8f, 0.4f));
        Assert.Equal(2, The<WFSocket>("doorway").Count);
        finger.Tap(The<WFRoomNavigator>("way-in"));
        stage.Wait(3);
        Assert.Equal("GroundFloor", Cameras.currentRoom!.RoomName);
        var (guard, mother) = (The<WFDraggableObject>("guard"), The<WFDraggableObject>("mother"));
        Assert.All(new[] { guard, mother }, static one =>
        {
            Assert.Equal("GroundFloor", one.Object.FirstAbove<WFRoom>()?.Object.Name);
            Assert.True(Places.IsInReach(one));
        });
        Assert.True(MathF.Abs(guard.WorldPositionX - mother.WorldPositionX) > 1);
    }

    [Fact]
    public void WhoeverWaitedInTheTrayIsInTheDoorwayAgain()
    {
        Open("Plaza", 0.3f);
        var doorway = The<WFSocket>("doorway");
        Carry("guard", doorway.WorldPosition + new Vector2(0, 0.4f));
        var guard = The<WFDraggableObject>("guard");
        var size = guard.Transform.WorldScale.X;
        Go("Plaza", 1);
        Go("GroundFloor");
        Go("Plaza", 0.3f);
        Assert.Equal((doorway, size), (guard.CurrentSocketParent, guard.Transform.WorldScale.X));
        Carry("guard", doorway.WorldPosition + new Vector2(4, -1));
        Assert.Equal((null, 1), (guard.CurrentSocketParent, guard.Transform.WorldScale.X));
    }

    [Fact]
    public void TheDoorOpensAgainForWhoeverComesBackWhileItShuts()
    {
        Open("Plaza", 0.3f);
        var (doorway, open) = (The<WFSocket>("doorway").WorldPosition + new Vector2(0, 1.4f), The<Transform>("doors/open").Object);
        Lift(Person("guard"));
        finger.Move(doorway).Rest(1.5f);
        Assert.True(open.Active);
        finger.Move(doorway + new Vector2(4, 0), 0.2f).Rest(0.5f);
        Assert.False(open.Active);
        finger.Move(doorway, 0.1f).Rest(1.5f);
        Assert.True(open.Active);
    }
}
