namespace Wrenfold.Tests;

/// <summary>What people do under a finger.</summary>
public sealed class PersonTests : IDisposable
{
    readonly DressingRoom room = new();

    public void Dispose() => room.Dispose();

    [Theory]
    [InlineData(1, 0)]
    [InlineData(2, 1)]
    [InlineData(3, 1)]
    [InlineData(4, 2)]
    public void TwoQuickTapsAreOneCall(int taps, int calls)
    {
        var person = room.Person();
        var heard = 0;
        person.OnDoubleClickEvent += _ => heard++;
        room.stage.Wait(1);
        for (var i = 0; i < taps; i++) room.finger.Tap(person.WorldPosition + Vector2.UnitY);
        Assert.Equal(calls, heard);
    }

    [Fact]
    public void AFingerThatRestsOnSomebodyIsNoticedOnce()
    {
        var person = room.Person();
        var heard = 0;
        person.OnHoldNotMovedEvent += _ => heard++;
        room.finger.Down(person.WorldPosition + Vector2.UnitY).Rest(0.7f);
        Assert.Equal(0, heard);
        room.finger.Rest(3).Up();
        Assert.Equal(1, heard);
    }

    [Theory]
    [InlineData("adult-man", "baby-girl", true)]
    [InlineData("teenager-girl", "baby-girl", true)]
    [InlineData("child-boy", "baby-girl", false)]
    [InlineData("baby-boy", "baby-girl", false)]
    [InlineData("adult-man", "child-boy", false)]
    public void OnlyTheGrownCarryBabies(string carrier, string carried, bool takes)
    {
        var (big, small) = (room.Person(carrier), room.Person(carried, 3));
        room.PutOn(small.DraggableObject, big.socketData.leftHand!);
        Assert.Equal(takes, small.DraggableObject.CurrentSocketParent == big.socketData.leftHand);
    }

    /// <summary>Also who took it on a seat and then gets up.</summary>
    [Theory]
    [InlineData("home/things/key-round", false)]
    [InlineData("home/cleaning/broom", false)]
    [InlineData("clothes/cape", true)]
    public void NothingHangsThroughTheFloorFromASmallHand(string name, bool wasSitting)
    {
        var (baby, thing) = (room.Person("baby-girl"), room.Thing(name));
        if (wasSitting) baby.ChangeToSit();
        Assert.True(baby.socketData.leftHand!.Receive(thing));
        room.stage.Wait(0.5f);
        baby.ChangeToStanding();
        Assert.InRange(thing.Physics.SeenBounds.Bottom, baby.WorldPositionY - 0.01f, baby.socketData.leftHand.WorldPositionY);
    }

    [Fact]
    public void APostureIsToldWhenItChangesOrIsForced()
    {
        var person = room.Person();
        List<CharState> told = [];
        person.OnStateChanged += told.Add;
        person.ChangeState(CharState.Standing, false);
        person.ChangeState(CharState.Sitting, false);
        person.ChangeState(CharState.Sitting, false);
        Assert.Equal([CharState.Sitting], told);
        person.ChangeState(CharState.Sitting, true);
        Assert.Equal([CharState.Sitting, CharState.Sitting], told);
    }

    [Fact]
    public void EyesThatAreLockedStayAsTheyAre()
    {
        var person = room.Person();
        person.CloseCharacterEyes(true);
        AssertStays(false);
        person.OpenCharacterEyes(false);
        room.stage.Wait(10);
        Assert.True(person.visualData.AreEyesOpen());
        person.OpenCharacterEyes(true);
        AssertStays(true);

        void AssertStays(bool open)
        {
            for (var frame = 0; frame < 12 * 30; frame++)
            {
                room.stage.Frames(1);
                Assert.Equal(open, person.visualData.AreEyesOpen());
            }
        }
    }
}
