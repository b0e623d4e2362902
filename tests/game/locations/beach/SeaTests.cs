namespace Wrenfold.Tests;

public sealed class SeaTests() : InPlace("beach")
{
    const string Diver = "boy-with-a-net", Hook = "crane-hook";

    static Transform Submarine => The<Transform>("lanternfish/seat").Parent!;

    /// <summary>On the way down, on the sea floor, and on the way back.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(6)]
    [InlineData(17)]
    public void WhoeverDivesAtNightGetsOutAtThePierTheNextMorning(float after)
    {
        Open("Pier", 0.55f);
        var dock = Submarine.Position;
        finger.Tap(At("lanternfish/door/open"));
        stage.Wait(after);
        Assert.NotEqual(dock, Submarine.Position);
        World.Pause(true);
        World.Pause(false);
        stage.Wait(0.5f);
        Assert.NotEqual(dock, Submarine.Position);
        Open("Pier", 0.55f);
        stage.Wait(3);
        Assert.Equal(dock, Submarine.Position);
        Assert.Single(Scenes.All<Wrenfold.Custom.WFCBeachSubmarine>(inactiveToo: true));
        Assert.Same(The<WFSocket>("lanternfish/seat"), Person(Diver).DraggableObject.CurrentSocketParent);
        Carry(Person(Diver), new(196.2f, 1.2f));
        Assert.Null(Person(Diver).DraggableObject.CurrentSocketParent);
    }

    [Fact]
    public void TheRideShowsTheSeaFloorAndNobodyGetsOutThere()
    {
        Open("Pier", 0.55f);
        finger.Tap(At("lanternfish/door/open"));
        stage.Wait(4);
        Go("Underwater", 0.3f);
        var diver = Person(Diver);
        Assert.False(diver.IsInMenu());
        Carry(diver, new(250, 1));
        Assert.Same(The<WFSocket>("lanternfish/seat"), diver.DraggableObject.CurrentSocketParent);
        stage.Wait(22);
        Assert.True(diver.IsInMenu());
        Go("Pier", 0.55f);
        Assert.True(The<Transform>("lanternfish/door/open").Object.Active);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(4)]
    [InlineData(8)]
    public void TheCraneHasArrivedWithWhoeverHangsOnIt(float after)
    {
        Open("Pier", 0.42f);
        BringIn(Person("father-with-a-fishing-rod"), At("crate/seat"));
        finger.Tap(At("cranebird/lever"));
        stage.Wait(after);
        foreach (var isNextDay in (ReadOnlySpan<bool>)[false, true])
        {
            if (isNextDay) Open("Underwater", 0.1f);
            else
            {
                World.Pause(true);
                World.Pause(false);
                Go("Underwater", 0.1f);
            }
            Assert.Equal(4.2f, At(Hook).Y, 0.01f);
            Assert.Equal(248.462f, At(Hook).X, 0.01f);
            Assert.Single(Scenes.All<Wrenfold.Custom.Beach.WFCBeachCrane>(inactiveToo: true));
            Assert.Same(The<WFSocket>("crate/seat"), Person("father-with-a-fishing-rod").DraggableObject.CurrentSocketParent);
        }
        Go("Pier", 0.42f);
        finger.Tap(At("cranebird/lever"));
        stage.Wait(6.5f);
        Assert.Equal(new(198.418f, 4.466f), At(Hook));
    }

    [Fact]
    public void TheCraneBringsUpWhatLiesInItsCrate()
    {
        Open("Pier", 0.42f);
        finger.Tap(At("cranebird/lever")).Rest(6.5f);
        Go("Underwater", 0.1f);
        var find = The<WFDraggableObject>("Underwater/things/Ground/area/shell");
        Carry(find, At("crate/load"));
        Go("Pier", 0.42f);
        finger.Tap(At("cranebird/lever")).Rest(6.5f);
        Assert.Equal(At("crate/load").Y, find.WorldPositionY, 0.5f);
        Carry(find, At("cranebird") + new Vector2(0, -0.6f));
        Assert.Null(find.CurrentSocketParent);
    }

    [Fact]
    public void WhatFallsIntoTheSeaFloatsAndCanBeTakenOutAlsoTheNextDay()
    {
        Open("Pier", 0.6f);
        var middle = WFCameraBounds.Instance!.WorldPositionX;
        var sea = The<Wrenfold.Custom.WFCBeachWater>("open-sea");
        var ring = The<WFDraggableObject>("float-ring");
        foreach (var height in (ReadOnlySpan<float>)[3, 0.4f, -0.3f])
        {
            Carry(ring, new(middle + 1, height), 4);
            Check();
        }
        // The game closes while it still comes up.
        Carry(ring, new(middle + 1, -0.3f), 0.05f);
        Open("Pier", 0.6f);
        ring = The<WFDraggableObject>("float-ring");
        Check();
        Assert.Equal(1, The<Transform>("open-sea/ripples").Children.Count);
        Carry(ring, new(195, 1.5f));
        Assert.NotSame(sea.Object, ring.Object.Parent);
        Assert.Equal(0, The<Transform>("open-sea/ripples").Children.Count);

        void Check()
        {
            Assert.Equal("open-sea", ring.Object.Parent!.Name);
            var seen = ring.Physics.DraggableCollider!.Bounds;
            Assert.InRange(0.85f, seen.Bottom, seen.Top);
        }
    }

    [Fact]
    public void WhoeverHasJustFallenIntoTheSeaIsNotSeenInTheNextRoom()
    {
        Open("Pier", 0.6f);
        var swimmer = Person(Diver);
        Tray.SetActiveMenuGroup(swimmer.GetGroupString());
        Lift(swimmer);
        finger.Move(new Vector2(WFCameraBounds.Instance!.WorldPositionX + 1, 1.5f) + finger.Place - swimmer.WorldPosition).Rest(0.2f).Up().Rest(0.3f);
        Assert.Equal("open-sea", swimmer.Object.Parent!.Name);
        Go("Underwater", 0.3f);
        Assert.True(swimmer.IsInMenu());
        Assert.True(swimmer.DraggableObject.Physics.DraggableCollider!.Bounds.Top < 0);
    }

    [Fact]
    public void WhatLiesBeforeTheOpenChestIsSeen()
    {
        Open("Underwater", 0.95f);
        finger.Tap(At("treasure/body") + new Vector2(0, 0.5f)).Rest(1);
        Assert.True(The<Transform>("treasure/open").Object.Active);
        var crab = Thing("crab");
        Carry(crab, At("treasure") - new Vector2(0, 0.2f));
        Assert.True(crab.SortingOrder > The<SortGroup>("treasure").SortingOrder);
    }

    [Fact]
    public void AFishSwimsToItsNextHeightWhereverAChildSeesIt()
    {
        Open("Underwater", 1);
        var fish = Scenes.All<WFCBeachFish>();
        for (var step = 0; step < 600; step++)
        {
            var before = fish.ConvertAll(static one => one.WorldPosition);
            stage.Wait(0.1f);
            for (var i = 0; i < fish.Count; i++) Assert.True(Vector2.Distance(before[i], fish[i].WorldPosition) < 0.5f, $"{fish[i].Name} {before[i]} {fish[i].WorldPosition}");
        }
    }

    [Fact]
    public void TheMermaidGreetsOnlyOnce()
    {
        Open("Underwater");
        var face = The<WFEObjectAnimation>("singing-mermaid");
        foreach (var greets in (ReadOnlySpan<bool>)[true, false])
        {
            stage.Wait(11);
            Assert.Equal(greets, face.isPlaying);
            Go("Pier");
            Go("Underwater");
        }
    }

    [Theory]
    [InlineData(0.4f)]
    [InlineData(4)]
    public void WhoeverComesDownOnTheSeaFloorBlowsBubbles(float height)
    {
        Open("Underwater", 1);
        var place = WFCameraBounds.Instance!.WorldPosition with { Y = height };
        var guest = Resources.Get<Template>("people/child-boy")!.Copy((place with { Y = 1 }).At(0)).First<WFECharacterController>()!;
        stage.Frames(2);
        Carry(guest, place);
        var bubbles = guest.Object.Parent!.First<WFEInstantiateParticleSystem>().Live()?.particleSys;
        Assert.NotNull(bubbles);
        Assert.Equal(0, Vector2.Distance(guest.socketData.mouth!.WorldPosition, bubbles.Transform.Position.Flat()), 0.2f);
    }
}
