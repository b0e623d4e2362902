using Wrenfold.Custom.Apartment;

namespace Wrenfold.Tests;

public sealed class KidsRoomTests() : InPlace("apartment")
{
    [Fact]
    public void TheBedFoldsOutOfTheWallAndStaysForWhoeverSleeps()
    {
        Open("KidsRoom", 0.1f);
        var bed = At("rocketbed") + new Vector2(0.3f, 1);
        finger.Tap(bed).Rest(0.05f).Tap(bed).Rest(1);
        Assert.True(The<Transform>("rocketbed/lies").Object.Active);
        Carry(Person("big-brother-in-blue"), At("rocketbed/lies/sleeper"));
        if (The<WFSocket>("lies/sleeper").Count == 0) The<WFSocket>("lies/sleeper").Receive(Person("big-brother-in-blue").DraggableObject);
        finger.Tap(bed).Rest(1);
        Assert.True(The<Transform>("rocketbed/lies").Object.Active);
        Open("KidsRoom", 0.1f);
        Assert.Equal(1, The<WFSocket>("lies/sleeper").Count);
        The<WFSocket>("lies/sleeper").DiscardAll();
        Carry(Person("big-brother-in-blue"), new(248, 0.5f));
        finger.Tap(bed).Rest(1);
        Assert.True(The<Transform>("rocketbed/stands").Object.Active);
    }

    [Fact]
    public void ToysLieOnTheBedAndSlideOffAsItFolds()
    {
        Open("KidsRoom", 0.1f);
        var bed = At("rocketbed") + new Vector2(0.3f, 1);
        finger.Tap(bed).Rest(1);
        var bear = The<WFDraggableObject>("teddy-bear");
        Carry(bear, At("rocketbed/lies/things") + new Vector2(0, 1));
        Assert.Equal(At("rocketbed/lies/things").Y, bear.Physics.SupportBottom, 0.1f);
        finger.Tap(bed).Rest(2);
        Assert.True(bear.Object.IsShown);
        Assert.True(bear.Physics.SupportBottom < At("rocketbed").Y);
    }

    [Fact]
    public void TheWalkerRollsOnItsLineAndNoFurther()
    {
        Open("KidsRoom", 0.3f);
        var from = At("ringwalker") + new Vector2(0, 0.3f);
        finger.Drag(from, from + new Vector2(-2, 1)).Rest(0.2f);
        Assert.Equal(from.X - 2, At("ringwalker").X, 0.05f);
        Assert.Equal(0.569f, At("ringwalker").Y, 0.001f);
        finger.Drag(from - new Vector2(2, 0), from - new Vector2(7, 0)).Rest(0.2f);
        Assert.Equal(243.5f, At("ringwalker").X, 0.001f);
    }

    [Fact]
    public void TheRoomFollowsTheWalkerToTheEndOfItsLine()
    {
        Open("KidsRoom", 0);
        finger.Down(At("ringwalker") + new Vector2(0, 0.3f)).Rest(0.1f).Move(new(WFCameraBounds.Instance!.Rect.xMax - 0.1f, 0.9f), 0.5f).Rest(3).Up();
        Assert.Equal(255.5f, At("ringwalker").X, 0.001f);
    }

    [Fact]
    public void BabiesSitWhereNobodyElseFits()
    {
        Open("KidsRoom", 0.5f);
        var seat = The<WFSocket>("ringwalker/seat");
        Carry(Person("big-brother-in-blue"), At("ringwalker/seat"));
        Assert.Equal(0, seat.Count);
        var baby = Person("baby-in-the-flat");
        BringIn(baby, At("ringwalker/seat"));
        Assert.Equal(1, seat.Count);
    }

    [Fact]
    public void TheAxolotlBlowsBubblesInTheColourOfAnyFruit()
    {
        Open("KidsRoom");
        Go("KidsRoom", Cameras.currentRoom!.ShareOf(At("axolotl").X));
        Places.ClearFloors();
        var (beside, fruit) = (At("axolotl") + new Vector2(-2, -1), Resources.Get<Template>("food/tangerine")!.Copy(default(Vector3)).First<WFDraggableObject>()!);
        fruit.WorldPosition = beside;
        stage.Wait(1);
        finger.Down(fruit).Rest(0.2f).Move(At("axolotl/rests/mouth"), 0.5f).Rest(0.3f).Move(beside, 0.5f).Up();
        Assert.Equal(Color.Parse("#FF822D"), The<WFEInstantiateParticleSystem>("axolotl/bubbles").particleSys!.StartColor);
    }

    [Fact]
    public void WhatANewOutfitPushesOffASitterLiesBeforeTheSeat()
    {
        Open("KidsRoom", 1);
        var boy = Person("big-brother-in-blue");
        Assert.True(The<WFSocket>("moonseat/seat").Receive(boy.DraggableObject));
        stage.Wait(1);
        var body = boy.Object.AllBelow<WFSocket>().Find(static one => one.Name == "outfit")!;
        var old = body.FirstChild!;
        body.Receive(Resources.Get<Template>("clothes/dinosaur")!.Copy(body.WorldPosition3).First<WFDraggableObject>()!);
        stage.Wait(1.5f);
        Assert.Same(old, Finger.TakenAt!(MiddleOf(old)));
    }
}
