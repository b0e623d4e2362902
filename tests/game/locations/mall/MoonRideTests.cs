namespace Wrenfold.Tests;

/// <summary>The rocket of the arcade, which circles over the moon.</summary>
public sealed class MoonRideTests() : InPlace("mall")
{
    void Open() => Open("Arcade", 0.43f);

    static WFCMallSlotMachine Ride => Scenes.First<WFCMallSlotMachine>()!;
    static Vector2 Rocket => Ride.moveThis!.LocalPosition.Flat();
    static WFDraggableObject Boy => Places.Thing("boy", Ride.WorldPosition);

    void Put(WFDraggableObject thing, Vector2 at)
    {
        var middle = MiddleOf(thing);
        finger.Drag(middle, at + middle - thing.WorldPosition);
    }

    /// <summary>The moon sleeps as long as nobody rides.</summary>
    static void AssertRests()
    {
        Assert.Equal(Ride.defPos, Rocket);
        Assert.True(Ride.empty!.Enabled && !Ride.occupied!.Enabled);
        Assert.False(Ride.soundManager!.IsPlaying());
    }

    [Fact]
    public void ItCirclesForAWhileWithWhoeverSitsDown()
    {
        Open();
        Put(Places.Thing("basketball", Ride.WorldPosition), Ride.socket!.WorldPosition);
        stage.Wait(2);
        AssertRests();

        for (var ride = 1; ride <= 2; ride++)
        {
            var boy = Boy;
            Put(boy, Ride.socket.WorldPosition);
            stage.Wait(0.5f);
            Assert.Contains(boy, Ride.socket.DraggablesList);
            Assert.True(Ride.occupied!.Enabled);
            stage.Wait(1);
            var (low, high) = (Rocket, Rocket);
            for (var frame = 0; frame < 120; frame++)
            {
                stage.Frames(1);
                (low, high) = (Vector2.Min(low, Rocket), Vector2.Max(high, Rocket));
            }
            Assert.InRange(high.X - low.X, 0.5f, 0.8f);
            Assert.InRange(high.Y - low.Y, 0.5f, 0.8f);
            stage.Wait(8);
            var end = Rocket;
            stage.Wait(1);
            Assert.Equal(end, Rocket);
            Assert.False(Ride.soundManager!.IsPlaying());
            Put(boy, Ride.WorldPosition + new Vector2(2.5f, -0.8f));
        }
        World.Pause(true);
        World.Pause(false);
        AssertRests();
    }

    [Fact]
    public void WhoRidesWhenTheDayEndsCanGetOutInTheMorningAndRideAgain()
    {
        Open();
        Ride.ignoreDraggable = true;
        Put(Boy, Ride.socket!.WorldPosition);
        stage.Wait(3);
        Assert.False(Boy.Physics.DraggableCollider!.Works);

        Open();
        stage.Wait(1);
        AssertRests();
        Assert.Contains(Boy, Ride.socket.DraggablesList);
        Put(Boy, Ride.WorldPosition + new Vector2(2.5f, -0.8f));
        Assert.Empty(Ride.socket.DraggablesList);
        Put(Boy, Ride.socket.WorldPosition);
        stage.Wait(2);
        Assert.NotEqual(Ride.defPos, Rocket);
    }
}
