/*
 * Follows things along the farm's conveyor belt, which leads from the yard through the barn to the
 * market. Parts are numbered 0 to 2 in the order of rooms, and the socket that holds a thing tells
 * which part it rides on. WaitFor also takes 3, which stands for having left the belt at its end.
 * Press works the button of one part, and the same button both starts and stops.
 */
namespace Wrenfold.Tests;

public sealed class FarmBeltTests() : InPlace("farm")
{
    static readonly string[] rooms = ["yard", "barn", "market"];

    static WFSocket Goods(int part) => The<WFSocket>($"{rooms[part]}-belt/goods");

    void Press(int part) => finger.Tap(At($"{rooms[part]}-belt/button")).Rest(0.3f);

    /// <summary>Lets it run until a thing lies in a part of the belt, or in none.</summary>
    void WaitFor(WFDraggableObject thing, int part)
    {
        // Gives up after 400 steps of 0.1 seconds, 40 seconds in all. As the loop also ends when
        // time runs out, the check after it repeats the condition.
        for (var i = 0; i < 400 && thing.CurrentSocketParent != (part < 3 ? Goods(part) : null); i++) stage.Wait(0.1f);
        Assert.Equal(part < 3 ? Goods(part) : null, thing.CurrentSocketParent);
    }

    [Fact]
    public void WhatIsPutOntoTheBeltRidesThroughAllThreeRoomsAlsoWhenTheGameWasClosedOnTheWay()
    {
        Open("FarmYard", 0.95f);
        Carry(Thing("carrot"), At("yard-belt/goods") + new Vector2(-0.8f, 0.2f));
        var carrot = Thing("carrot");
        Assert.Same(Goods(0), carrot.CurrentSocketParent);
        var x = carrot.WorldPositionX;
        stage.Wait(1);
        // The belt stands until its button is pressed, so the X must be exactly the same after a
        // second.
        Assert.Equal(x, carrot.WorldPositionX);

        Press(0);
        WaitFor(carrot, 1);
        Open("Barn", 0.95f);
        carrot = Thing("carrot");
        Assert.Same(Goods(1), carrot.CurrentSocketParent);
        // The lamp in the market is green although only the yard's button was pressed, and the
        // game was closed since: the parts run together and go on running.
        Assert.Equal("light-green", The<SpriteDisplay>("market-belt/lamp").Sprite!.Name.Split('/')[^1]);
        WaitFor(carrot, 2);
        Go("Market", 0.2f);
        // Stops the belt from the last room. The second press below starts it again, and only then
        // can the carrot reach the end and fall.
        Press(2);
        x = carrot.WorldPositionX;
        stage.Wait(1);
        Assert.Equal(x, carrot.WorldPositionX);
        Press(2);
        WaitFor(carrot, 3);
        stage.Wait(2);
        Assert.True(carrot.IsLoose && carrot.WorldPositionY < 2.5f);
    }

    [Fact]
    public void WhereTheNextBeltIsFullThingsWaitInTheirOrderAndNoneIsLost()
    {
        Open("FarmYard", 0.95f);
        Carry(Thing("carrot"), At("yard-belt/goods") + new Vector2(-0.8f, 0.2f));
        var (yard, barn) = (Goods(0), Goods(1));
        // A copy, because the socket's own list shrinks as soon as things ride on to the next
        // part.
        var riders = yard.DraggablesList.ToArray();
        var room = barn.maxAcceptedItems;
        // With room for none the barn refuses everything, so the riders must gather at the yard's
        // end without leaving it or running into each other. The old limit is put back before they
        // are let through.
        barn.maxAcceptedItems = 0;
        Press(0);
        stage.Wait(8);
        Assert.All(riders, rider => Assert.Same(yard, rider.CurrentSocketParent));
        Assert.All(riders, rider => Assert.All(riders, other => Assert.True(rider == other || MathF.Abs(rider.WorldPositionX - other.WorldPositionX) > 0.5f)));
        barn.maxAcceptedItems = room;
        foreach (var rider in riders) WaitFor(rider, 3);
    }

    [Fact]
    public void WhatAChildTakesOffTheRunningBeltStaysWhereItIsPut()
    {
        Open("FarmYard", 0.95f);
        Press(0);
        var tomato = Goods(0).DraggablesList.Find(thing => thing.Name == "tomato")!;
        // Lifts the tomato straight up: the X is read once the finger is down, so the move changes
        // only the height.
        finger.Down(MiddleOf(tomato)).Rest(0.2f).Move(new(finger.Place.X, 2.2f), 0.5f).Rest(1);
        // Measured a second after the lift. If the belt still pulled at the tomato, it would drift
        // during the next second or after it is let go.
        var x = tomato.WorldPositionX;
        finger.Rest(1).Up().Rest(2);
        Assert.Equal(x, tomato.WorldPositionX, 0.1f);
        Assert.Null(tomato.CurrentSocketParent);
    }

    [Fact]
    public void WhatIsLaidOntoACrowdedBeltHidesNothingThere()
    {
        Open("Market", 0.3f);
        var (belt, left) = (Goods(2), Goods(2).Collider!.Bounds.Left);
        foreach (var name in (string[])["corn", "red-apple", "coin"]) Carry(Thing(name), At("market-belt/goods") + new Vector2(0, 0.2f));
        Assert.Equal(4, belt.Count);
        // Spreads the four things evenly, at 0.26, 1.05, 1.84 and 2.63 from the left edge, so the
        // gaps are known. The melon is then let go right above the second one.
        for (var i = 0; i < belt.Count; i++) belt.DraggablesList[i].WorldPositionX = left + 0.26f + 0.79f * i;
        Carry(Thing("melon"), new(belt.DraggablesList[1].WorldPositionX, At("market-belt/goods").Y + 0.2f));
        Assert.Equal(5, belt.Count);
        // The melon came last and so has index 4. It must have moved aside by more than 0.3 from
        // each of the four before it.
        Assert.All(belt.DraggablesList[..4], thing => Assert.True(MathF.Abs(thing.WorldPositionX - belt.DraggablesList[4].WorldPositionX) > 0.3f));
    }
}
