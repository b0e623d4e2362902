namespace Wrenfold.Tests;

/// <summary>Plates of the kitchen under a finger: piled, taken apart, carried together, and found so the next day.</summary>
public sealed class StackTests : AtHome
{
    static readonly string[] plates = ["plate", "plate-rose", "plate-mint", "plate-honey"];

    static WFEStackable Plate(string name) => Thing(name).Object.First<WFEStackable>()!;

    /// <summary>What lies in a pile, from below.</summary>
    static string Pile(string lowest) => string.Join(" ", Plate(lowest).stack.Select(static member => member.Name.Replace("plate-", "")));

    void Put(string thing, string on)
    {
        var target = Plate(on);
        var top = target.GetLastMember();
        finger.Down(MiddleOf(Plate(thing))).Rest(0.2f).Move(MiddleOf(top) + new Vector2(0.05f, 0.1f)).Rest(0.1f).Up().Rest(1);
    }

    void PullOff(string thing, Vector2 to, float rest = 0.2f) => finger.Down(MiddleOf(Plate(thing))).Rest(rest).Move(to).Rest(0.2f).Up().Rest(1.5f);

    /// <summary>On the free floor before the stove.</summary>
    static Vector2 Floor(float x) => new Vector2(480 + 12 + x, 0.9f);

    void AllOnTheFloor()
    {
        for (var i = plates.Length; i-- > 0;) PullOff(plates[i], Floor(i * 1.2f));
    }

    [Fact]
    public void PlatesPileUpAndComeApartFromTheTopOnEachDay()
    {
        Open("Kitchen", 0.4f);
        Assert.Equal("rose mint honey", Pile("plate"));
        AllOnTheFloor();
        Assert.All(plates, static plate => Assert.Equal("", Pile(plate)));
        Put("plate-rose", "plate");
        Assert.Equal("rose", Pile("plate"));
        Put("plate-mint", "plate");
        Put("plate-honey", "plate");
        Assert.Equal("rose mint honey", Pile("plate"));
        Assert.All(Plate("plate").stack, static member => Assert.Equal(0, member.LocalPositionX, 0.01f));
        for (var day = 2; day <= 3; day++)
        {
            Open("Kitchen", 0.4f);
            Assert.Equal("rose mint honey", Pile("plate"));
            PullOff("plate-honey", Floor(3), rest: 0);
            Assert.Equal("rose mint", Pile("plate"));
            Assert.InRange(Plate("plate-honey").WorldPositionX, Floor(2.8f).X, Floor(3.2f).X);
            Put("plate-honey", "plate");
            Assert.Equal("rose mint honey", Pile("plate"));
        }
    }

    [Fact]
    public void APlateThatComesBackLiesOnTopOfItsPile()
    {
        Open("Kitchen", 0.4f);
        AllOnTheFloor();
        foreach (var plate in plates) Thing(plate).DestroyMe();
        stage.Wait(45);
        Assert.Equal(3, Plate(plates.Single(static plate => Plate(plate).GetStackParent() == null)).stack.Count);
        Open("Kitchen", 0.4f);
        Assert.Equal(3, Plate(plates.Single(static plate => Plate(plate).GetStackParent() == null)).stack.Count);
    }

    [Fact]
    public void APileIsCarriedWholeAndMayBeClosedInTheHand()
    {
        Open("Kitchen", 0.4f);
        AllOnTheFloor();
        Put("plate-rose", "plate");
        Put("plate-honey", "plate-mint");
        // By its lower edge, which no other covers.
        var lowest = Plate("plate");
        finger.Down(lowest.WorldPosition + new Vector2(0, 0.02f)).Rest(0.3f).Move(MiddleOf(Plate("plate-honey")) + new Vector2(0.05f, 0.1f)).Rest(0.1f).Up().Rest(1);
        Assert.Equal("honey plate rose", Pile("plate-mint"));
        lowest = Plate("plate-mint");
        finger.Down(lowest.WorldPosition + new Vector2(0, 0.02f)).Rest(0.3f).Move(Floor(1) + new Vector2(0, 1)).Rest(0.2f);
        for (var day = 2; day <= 3; day++)
        {
            Open("Kitchen", 0.4f);
            stage.Wait(1);
            Assert.Equal("honey plate rose", Pile("plate-mint"));
            Assert.InRange(Plate("plate-mint").WorldPositionY, 0.2f, 2.2f);
            PullOff("plate-rose", Floor(4));
            Assert.Equal("honey plate", Pile("plate-mint"));
            Put("plate-rose", "plate-mint");
        }
    }

    [Fact]
    public void APlateThatASecondFingerTakesOffAPileInTheHandKeepsItsSize()
    {
        Open("Kitchen", 0.4f);
        finger.Down(Plate("plate").WorldPosition + new Vector2(0, 0.02f)).Rest(0.3f).Move(Floor(1) + new Vector2(0, 1)).Rest(0.2f);
        stage.Finger(1).Down(MiddleOf(Plate("plate-honey"))).Rest(0.2f).Move(Floor(3)).Rest(0.2f).Up().Rest(1);
        Assert.Equal("rose mint", Pile("plate"));
        Assert.Equal(1, Thing("plate-honey").Transform.WorldScale.X, 0.001f);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.1f)]
    [InlineData(0.6f)]
    public void ATappedPileAnswersAndStaysAsItIs(float rest)
    {
        Open("Kitchen", 0.4f);
        var (place, top) = (Plate("plate").WorldPosition, Thing("plate-honey"));
        finger.Down(MiddleOf(Plate("plate-honey")));
        Assert.True(top.IsMoving);
        finger.Rest(rest).Up().Rest(1.5f);
        Assert.Equal("rose mint honey", Pile("plate"));
        Assert.Equal(place, Plate("plate").WorldPosition);
    }

    [Fact]
    public void AFingerThatLosesTouchForAMomentTakesThePlateAlong()
    {
        Open("Kitchen", 0.4f);
        AllOnTheFloor();
        var joined = 0;
        Plate("plate").OnStackParent += _ => joined++;
        finger.Down(MiddleOf(Plate("plate-rose"))).Rest(0.2f).Move(MiddleOf(Plate("plate")) + new Vector2(0.05f, 0.1f)).Rest(0.1f).Up();
        finger.Down(MiddleOf(Plate("plate-rose"))).Rest(0.1f).Move(Floor(5)).Up().Rest(1);
        Assert.Equal((1, ""), (joined, Pile("plate")));
        // What has left a pile stays where it is when others join.
        Put("plate-mint", "plate");
        Assert.Equal((2, "mint"), (joined, Pile("plate")));
        Assert.InRange(Plate("plate-rose").WorldPositionX, Floor(4.8f).X, Floor(5.2f).X);
    }

    [Fact]
    public void WhatFallsPastOtherThingsOntoAPileStaysInIt()
    {
        Open("Kitchen", 0.4f);
        AllOnTheFloor();
        var (plate, over) = (Thing("plate-rose"), Plate("plate"));
        finger.Down(MiddleOf(Plate("plate-rose"))).Rest(0.2f).Move(MiddleOf(over) + new Vector2(0.05f, 0.1f)).Rest(0.1f).Up();
        plate.IgnoreHeightInterval(over.WorldPositionY + 1, over.WorldPositionY + 0.5f, Thing("plate"));
        stage.Wait(1);
        Assert.Equal(("rose", "Stack"), (Pile("plate"), plate.Object.Parent?.Name));
        PullOff("plate-rose", Floor(5));
        Assert.InRange(plate.WorldPositionX, Floor(4.8f).X, Floor(5.2f).X);
    }

    [Fact]
    public void BehindAClosedDoorNobodyTakesTheTopOne()
    {
        Open("Kitchen", 0.4f);
        var place = MiddleOf(Plate("plate-honey"));
        finger.Tap(MiddleOf(The<WFEDoor>("wall-cupboard/left").Click!)).Rest(1);
        finger.Drag(place, Floor(2)).Rest(1);
        Assert.Equal("rose mint honey", Pile("plate"));
    }

    [Theory]
    [InlineData("plate", "cup", false)]
    [InlineData("cup-mint", "cup", true)]
    [InlineData("bowl", "cup", false)]
    public void OnlyLikeOnesArePiled(string thing, string on, bool joins)
    {
        Open("Kitchen", 0.4f);
        PullOff(on == "cup" ? "cup-honey" : on, Floor(3));
        PullOff(on, Floor(1));
        var top = Plate(thing);
        while (top.stack.Count > 0) PullOff(top.stack[^1].Name, Floor(4));
        Put(thing, on);
        Assert.Equal(joins ? "cup-mint" : "", Pile(on));
    }

    [Fact]
    public void AtMostFiveOutfitsLieInOnePile()
    {
        Open("Wardrobe");
        var lowest = Scenes.All<WFEStackable>().FindAll(static one => one.ID == "clothes" && one.Object.IsShown && one.Object.First<WFDraggableObject>()!.DoNotHaveASocketParent());
        Assert.True(lowest.Count > 5);
        var joined = lowest.Skip(1).Count(next => next.AddToStackParent(lowest[0], null).Live() is { } pile && Refreshed(pile));
        Assert.Equal(4, joined);

        static bool Refreshed(WFEStackable pile)
        {
            pile.Parent_RefreshStack();
            return true;
        }
    }
}
