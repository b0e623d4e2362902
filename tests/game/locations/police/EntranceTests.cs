namespace Wrenfold.Tests;

public sealed class EntranceTests() : InPlace("police")
{
    /// <summary>Also after she was lifted out.</summary>
    [Fact]
    public void WhatTheOfficerIsGivenShowsAboveHerDesk()
    {
        Open("EntranceRoom");
        var (officer, behind) = (Person("police-chief"), The<WFSocket>("front-desk/behind"));
        Carry(Thing("lost-bear"), officer.socketData.leftHand!.WorldPosition);
        var bear = officer.socketData.leftHand!.FirstChild!;
        for (var round = 0; round < 2; round++)
        {
            Assert.True(bear.Physics.DraggableCollider!.Bounds.Centre.Y > At("front-desk/top").Y);
            Carry(officer, behind.WorldPosition + new Vector2(3.5f, -1.2f));
            Assert.Equal(0, behind.Count);
            Carry(officer, behind.WorldPosition + new Vector2(0, 0.3f));
            Assert.Same(officer.DraggableObject, behind.FirstChild);
        }
    }

    /// <summary>Though that board carries nobody who stands behind the desk.</summary>
    [Fact]
    public void WhatBeginsInAShutCupboardLiesOnItsBoard()
    {
        Open("EntranceRoom");
        stage.Wait(1);
        Assert.Equal(At("front-desk/cupboard-1/board").Y, Thing("magnifier").Physics.SupportBottom, 0.05f);
    }
}
