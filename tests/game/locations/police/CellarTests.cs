using Wrenfold.Custom.Police;

namespace Wrenfold.Tests;

public sealed class CellarTests() : InPlace("police")
{
    [Fact]
    public void WhoeverClimbsUpTheLadderStandsInTheEntrance()
    {
        Open("BasementRoom", 0);
        var climber = Person("girl-who-lost-her-cat");
        var foot = At("manhole-shaft/foot");
        BringIn(climber, foot);
        Assert.Equal("BasementRoom", Cameras.CurrentRoom!.RoomName);

        TapOn("manhole-lever", 3);
        Assert.True(IsActive("manhole/way"));
        BringIn(climber, foot);
        stage.Wait(1.5f);
        Assert.Equal("EntranceRoom", Cameras.CurrentRoom!.RoomName);
        Assert.InRange(climber.WorldPositionX, 180, 200.5f);

        // Open overnight, it is open. Closed in the middle, it is shut the next day.
        Open("BasementRoom", 0);
        Assert.True(IsActive("manhole/way"));
        Assert.Equal(2.8f, The<Transform>("manhole-shaft/covers/left").LocalPosition.X, 0.001f);
        TapOn("manhole-lever", 0.5f);
        Open("BasementRoom", 0);
        stage.Wait(1);
        Assert.False(IsActive("manhole/way"));
        Assert.Equal(3.781f, The<Transform>("manhole-shaft/covers/left").LocalPosition.X, 0.001f);
        TapOn("manhole-lever", 3);
        Assert.True(IsActive("manhole/way"));
    }

    [Fact]
    public void ABrickBlocksTheLever()
    {
        Open("BasementRoom", 0);
        var brick = Thing("loose-brick");
        Carry(brick, At("brick-niches/first"));
        Assert.Equal("first", brick.CurrentSocketParent?.Name);
        finger.Tap(At("manhole-lever") + new Vector2(0, 1));
        stage.Wait(3);
        Assert.False(IsActive("manhole/way"));
        Carry(brick, new(366, 1));
        TapOn("manhole-lever", 3);
        Assert.True(IsActive("manhole/way"));
    }

    [Fact]
    public void ABatThatWasTappedHangsOn()
    {
        Open("BasementRoom", 0);
        var bat = The<WFDraggableObject>("bat-perch/bat");
        finger.Tap(bat);
        stage.Wait(1.5f);
        Assert.InRange(bat.Object.FirstBelow<SpriteDisplay>()!.Bounds.Max.Y, 0, bat.WorldPositionY + 0.1f);
    }

    [Fact]
    public void ABatThatIsTakenStaysUnderTheFinger()
    {
        Open("BasementRoom", 0);
        var bat = The<WFDraggableObject>("bat-perch/bat");
        var touched = MiddleOf(bat);
        finger.Down(touched).Rest(1);
        Assert.True(bat.Physics.SeenBounds.Contains(touched));
        finger.Up().Rest(1);
        Assert.Same(The<WFSocket>("bat-perch"), bat.CurrentSocketParent);
    }

    [Fact]
    public void OneAfterTheOtherClimbsTheRope()
    {
        Open("BasementRoom", 1);
        foreach (var name in new[] { "girl-who-lost-her-cat", "junior-detective" })
        {
            Go("BasementRoom", 1);
            BringIn(Person(name), At("rope-shaft/foot"));
            stage.Wait(1.5f);
            Assert.Equal("GroundFloorRoom", Cameras.CurrentRoom!.RoomName);
            // As much as the narrowest screen shows of the room's end.
            Assert.InRange(Person(name).WorldPositionX, 257.8f, 266.6f);
        }
    }

    [Fact]
    public void AClimberFetchesNobodyOutOfAnotherRoom()
    {
        Open("BasementRoom", 1);
        var climber = Person("girl-who-lost-her-cat");
        TakeOut(climber, new(At("rope-shaft/foot").X - 3, 1));
        Lift(climber);
        finger.Move(At("rope-shaft/foot") + finger.Place - climber.WorldPosition).Rest(0.2f).Up().Rest(0.2f);
        Go("Office");
        Assert.Equal("Office", Cameras.CurrentRoom!.RoomName);
        Go("GroundFloorRoom", 1);
        Assert.InRange(climber.WorldPositionX, 257.8f, 266.6f);
        Assert.False(climber.IsInMenu());
        // She is upstairs as if she had been seen to climb.
        Go("BasementRoom", 1);
        Assert.True(climber.IsInMenu());
        Go("EntranceRoom");
        Assert.True(climber.IsInMenu());
    }

    [Fact]
    public void AKeyFreesTheGateAndNobodyIsLockedIn()
    {
        Open("BasementRoom", 0.8f);
        var gate = The<WFCPoliceSafeGate>("rail/gate");
        void Slide(float way)
        {
            var handle = At("gate/handle");
            finger.Down(handle).Rest(0.2f).Move(handle + new Vector2(way, 0.3f), 0.5f).Up().Rest(0.5f);
        }
        Slide(-3);
        Assert.Equal(376.4f, gate.WorldPositionX, 0.01f);
        Carry(Thing("party-key"), At("gate/keyhole"));
        // In the lock, not hanging below it.
        Assert.True(Thing("party-key").WorldPositionY > At("gate/lock").Y);
        Slide(-3);
        Assert.Equal(374.3f, gate.WorldPositionX, 0.01f);

        var guest = Person("girl-who-lost-her-cat");
        BringIn(guest, At("party/guest"));
        Assert.Equal("guest", guest.DraggableObject.CurrentSocketParent?.Name);
        Slide(3);
        Carry(Thing("party-key"), new(373, 1));
        Open("BasementRoom", 0.8f);
        gate = The<WFCPoliceSafeGate>("rail/gate");
        Slide(-3);
        Assert.Equal(374.3f, gate.WorldPositionX, 0.01f);
        guest = Person("girl-who-lost-her-cat");
        Carry(guest, new(379, 1));
        Assert.True(guest.WorldPositionY < 1.9f);

        // A press anywhere on it is enough, there and back.
        foreach (var end in new[] { 376.4f, 374.3f })
        {
            finger.Down(At("gate/lock") + new Vector2(0, 1)).Rest(0.1f).Up().Rest(1);
            Assert.Equal(end, gate.WorldPositionX, 0.01f);
        }

        // Empty, it locks without its key.
        Slide(3);
        Carry(Thing("party-key"), At("gate/keyhole"));
        Carry(Thing("party-key"), new(373, 1));
        Slide(-3);
        Assert.Equal(376.4f, gate.WorldPositionX, 0.01f);
    }

    [Fact]
    public void ARebuiltGateKnowsItsKeyAndTheCakeComesBackBehindIt()
    {
        Open("BasementRoom", 0.8f);
        Carry(Thing("party-key"), At("gate/keyhole"));
        Days.Renew();
        Open("BasementRoom", 0.8f);
        Thing("cake").DestroyMe();
        stage.Wait(35);
        Assert.Equal("treat", Thing("cake").CurrentSocketParent?.Name);
        finger.Down(At("gate/handle")).Rest(0.1f).Up().Rest(1);
        Assert.Equal(374.3f, The<WFCPoliceSafeGate>("rail/gate").WorldPositionX, 0.01f);
    }

    [Fact]
    public void TwoQuickTapsAreTooMuchForTheLamps()
    {
        Open("BasementRoom", 0.6f);
        var lamp = The<SpriteDisplay>("honey/lit");
        TapOn("cellar-lamps/switch", 1);
        Assert.False(lamp.Enabled);
        Open("BasementRoom", 0.6f);
        lamp = The<SpriteDisplay>("honey/lit");
        Assert.False(lamp.Enabled);
        TapOn("cellar-lamps/switch");
        TapOn("cellar-lamps/switch", 0.5f);
        Assert.True(The<SpriteDisplay>("honey/broken").Enabled);
        Open("BasementRoom", 0.6f);
        Assert.False(The<SpriteDisplay>("honey/broken").Enabled);
        TapOn("cellar-lamps/switch", 0.5f);
        Assert.True(The<SpriteDisplay>("honey/lit").Enabled);
    }

    [Fact]
    public void TheAlarmRingsUntilItsLeverGoesUpAlsoTheNextDay()
    {
        Open("EntranceRoom", 0.8f);
        TapOn("alarm-lever", 1);
        Assert.False(IsActive("EntranceRoom/things/way-right"));
        Assert.True(The<WFEObjectAnimation>("alarm-lamp 3").isPlaying);
        Open("EntranceRoom", 0.8f);
        stage.Wait(1);
        Assert.False(IsActive("EntranceRoom/things/way-right"));
        TapOn("alarm-lever", 1);
        Assert.True(IsActive("EntranceRoom/things/way-right"));
        Assert.False(The<WFEObjectAnimation>("alarm-lamp 3").isPlaying);
    }
}
