namespace Wrenfold.Tests;

public sealed class SandTests() : InPlace("beach")
{
    [Fact]
    public void CrabsRunAndComeHomeAlsoWhenTheGameIsClosedOnTheWay()
    {
        Open("Sand");
        var home = At("walking-crab").X;
        finger.Tap(At("walking-crab") + new Vector2(0, 0.3f)).Rest(0.7f);
        Assert.Equal(home - 2, At("walking-crab").X, 0.01f);
        finger.Tap(At("crab-troop") + new Vector2(0, 0.3f)).Rest(1.6f);
        Assert.InRange(The<Transform>("crab-troop/troop").LocalPosition.X, -1.7f, -1.4f);
        Open("Sand");
        Assert.Equal(home, At("walking-crab").X, 0.01f);
        stage.Wait(3.5f);
        Assert.Equal(0, The<Transform>("crab-troop/troop").LocalPosition.X, 0.01f);
    }

    [Theory]
    [InlineData(10.5f, 2.1f)]
    [InlineData(11.5f, 1.4f)]
    [InlineData(10.3f, 3.5f)]
    public void WhatIsLetGoOverTheHeapSoonLiesBeforeIt(float x, float y)
    {
        Open("Sand", 0.4f);
        Carry(The<WFDraggableObject>("sand-star"), new(120 + x, y));
        // What falls behind the heap comes out before it.
        stage.Wait(1);
        Assert.True(WFUtilities.IsAInFront(The<SortGroup>("sand-star"), The<SortGroup>("buried")), $"It lies at {At("sand-star")}.");
    }

    [Fact]
    public void WhatIsLetGoInTheFrontRowLiesBeforeWhatBeganThere()
    {
        Open("Sand", 0.9f);
        Carry("volleyball", new(At("sun-hat").X, 0.3f));
        Assert.True(WFUtilities.IsAInFront(The<SortGroup>("volleyball"), The<SortGroup>("sun-hat")), $"It lies at {At("volleyball")}.");
    }

    [Fact]
    public void NothingLiesHiddenBehindTheHeadOfWhoeverIsBuried()
    {
        Open("Sand", 0.4f);
        The<WFSocket>("buried/sleeper").Receive(Person("life-guard").DraggableObject);
        stage.Wait(1);
        Carry("sand-star", At("buried") + new Vector2(-0.65f, 0.7f));
        stage.Wait(1);
        Assert.True(WFUtilities.IsAInFront(The<SortGroup>("sand-star"), The<SortGroup>("buried")), $"It lies at {At("sand-star")}.");
    }

    [Fact]
    public void TheBucketBuildsBeforeThePalace()
    {
        Open("Sand", 0.5f);
        // From up there it falls onto the line of the floor.
        Carry("sand-bucket", new(134, 3));
        for (var tap = 0; tap < 3; tap++) finger.Tap(MiddleOf(The<WFDraggableObject>("sand-bucket"))).Rest(1);
        Assert.True(WFUtilities.IsAInFront(The<SortGroup>("SAND SHAPE"), The<SortGroup>("palace")));
    }

    /// <summary>It stands higher than others, so that it looks over the wall.</summary>
    [Fact]
    public void WhatABabyTakesAlongUpTheTowerIsHeldNoHigherThanWhatItIsGivenThere()
    {
        Open("Sand");
        var (tower, star) = (The<WFSocket>("palace/tower"), The<WFDraggableObject>("sand-star"));
        var baby = Resources.Get<Template>("people/baby-girl")!.Copy(tower.WorldPosition3).First<WFECharacterController>()!;
        stage.Frames(2);
        var hand = baby.socketData.leftHand!;
        Assert.True(hand.Receive(star));
        stage.Wait(0.5f);
        tower.RemoveAll();
        Assert.True(tower.Receive(baby.DraggableObject));
        stage.Wait(1);
        var height = star.LocalPositionY;
        hand.Remove(star);
        Assert.True(hand.Receive(star));
        stage.Wait(0.5f);
        Assert.Equal(star.LocalPositionY, height, 0.02f);
    }
}
