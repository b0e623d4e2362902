namespace Wrenfold.Tests;

public sealed class HeldTests : IDisposable
{
    readonly Location location = new();
    readonly WFSocket place;
    readonly WFDraggableObject one, other, machine;

    public HeldTests()
    {
        place = Location.Socket("place", location.Middle(), static place => place.maxAcceptedItems = 2);
        machine = Location.Thing("machine", location.Middle() - new Vector2(6, 0));
        one = Location.Thing("one", location.Middle() + new Vector2(3, 0));
        other = Location.Thing("other", location.Middle() + new Vector2(6, 0));
        location.stage.Wait(1);
    }

    public void Dispose() => location.Dispose();

    [Fact]
    public void ItRunsOnceFromTheFirstThatComesToTheLastThatLeaves()
    {
        place.Receive(one);
        var heard = new List<string>();
        var held = WhileHeld.In(machine, place, thing => heard.Add($"+{thing.Name}"), thing => heard.Add($"-{thing.Name}"), thing => thing != machine);
        place.Receive(other);
        place.Discard(one);
        Assert.Equal(other, held!.Thing);
        place.Discard(other);
        other.WorldPositionX += 3;
        location.stage.Wait(1);
        location.finger.Drag(one, place.WorldPosition);
        location.finger.Down(one).Rest(0.1f).Up().Rest(0.5f);
        Assert.Equal(["+one", "-other", "+one"], heard);
        machine.Object.Remove();
        location.stage.Frames(2);
        one.DestroyMe();
        Assert.Equal(3, heard.Count);
    }

    [Fact]
    public void BehindAShutDoorNothingIsReachedAndAllOfItIsWhenItOpens()
    {
        one.Physics.DraggableCollider!.Enabled = false;
        place.Receive(one);
        var gate = new StateGate(machine).WhenOpen(place).WhenShut(machine);
        place.Receive(other);
        Assert.False(place.Works || other.Physics.DraggableCollider!.Works);
        Assert.True(machine.Works);
        gate.Set(true);
        Assert.True(place.Works && other.Physics.DraggableCollider!.Works);
        Assert.False(machine.Works || one.Physics.DraggableCollider.Works);
        gate.Set(false);
        machine.Object.Remove();
        location.stage.Frames(2);
        Assert.True(place.Works && other.Physics.DraggableCollider!.Works);
    }
}
