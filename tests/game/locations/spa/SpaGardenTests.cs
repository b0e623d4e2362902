namespace Wrenfold.Tests;

public sealed class SpaGardenTests() : InPlace("spa")
{
    static readonly Color green = Color.Parse("#86D72F");

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void FruitBecomesADrinkAndSplashesOnlyWithoutALid(bool hasLid)
    {
        Open("SpaGarden", 0);
        var (lid, cup) = (The<WFDraggableObject>("smoothie-lid"), The<WFEBottle>("smoothie-cup"));
        var top = lid.CurrentSocketParent!;
        Carry(lid, At("smoothie-maker") + new Vector2(1, -2));
        Carry("kiwi", At("smoothie-maker/place") + new Vector2(0, 0.5f));
        if (hasLid) Assert.True(top.Receive(lid));
        stage.Wait(0.4f);
        finger.Tap(At("smoothie-maker/on")).Rest(0.3f);
        Assert.Equal(!hasLid, The<Transform>("smoothie-maker/kiwi-splash").Object.Active);
        Assert.Equal(hasLid ? 0 : 1, The<SpriteDisplay>("smoothie-maker/splash").Color.A);
        Assert.True(The<Transform>("smoothie-maker/on-lit").Object.Active);
        // Closed in the middle of it, the drink is there all the same.
        Open("SpaGarden", 0);
        cup = The<WFEBottle>("smoothie-cup");
        Assert.Equal((green, true), (cup.color, cup.IsFilled));
        Assert.False(The<Transform>("smoothie-maker/on-lit").Object.Active || The<Transform>("smoothie-maker/kiwi-splash").Object.Active);
        Assert.True(cup.wfo!.Physics.DraggableCollider!.Works);
    }

    [Fact]
    public void OneFruitIsMixedAtATimeAndTheOthersFallOutBesideTheMachine()
    {
        Open("SpaGarden", 0);
        var cup = The<WFEBottle>("smoothie-cup");
        string[] fruits = ["strawberry", "kiwi", "mango"];
        foreach (var fruit in fruits) Carry(fruit, At("smoothie-maker/place") + new Vector2(0, 0.5f));
        Assert.Equal(3, cup.Object.AllBelow<WFEDataHolder>().Count);
        finger.Tap(At("smoothie-maker/on")).Rest(1);
        Assert.Empty(cup.Object.AllBelow<WFEDataHolder>());
        // They do not hide the buttons.
        Assert.All(fruits, fruit => Assert.True(Thing(fruit).WorldPositionX < At("smoothie-maker").X - 0.7f, fruit));
    }

    [Fact]
    public void FruitIsSeenThroughTheGlassOfItsCup()
    {
        Open("SpaGarden", 0);
        var glass = The<SpriteDisplay>("smoothie-cup/look/front");
        foreach (var fruit in (string[])["strawberry", "kiwi", "mango"])
        {
            Carry(fruit, At("smoothie-maker/place") + new Vector2(0, 0.5f));
            var lies = Thing(fruit);
            Assert.True(WFUtilities.IsAInFront(glass, lies.SortingGroup), fruit);
            Assert.True(lies.Physics.SeenBounds.Left > glass.Bounds.Left && lies.Physics.SeenBounds.Right < glass.Bounds.Right, fruit);
        }
    }

    [Fact]
    public void WhatTheMasseurIsGivenStaysInSight()
    {
        Open("SpaGarden", 0);
        Carry(Thing("smoothie-cup"), Person("masseur").socketData.rightHand!.Transform.Position.Flat());
        Assert.Equal("top", Thing("smoothie-cup").Object.Parent!.Name);
    }

    /// <summary>Something else has its place meanwhile.</summary>
    [Fact]
    public void TheNextMangoComesBackBesideTheButtonsOfTheBlender()
    {
        Open("SpaGarden", 0);
        var (mango, blender) = (Thing("mango"), The<WFClickableObject>("smoothie-maker"));
        var home = mango.WorldPosition;
        mango.DestroyMe();
        Carry(Thing("strawberry"), home + new Vector2(0, 0.1f));
        stage.Wait(40);
        Assert.NotEqual(home.X, mango.WorldPositionX, 0.1f);
        Assert.False(mango.Physics.SeenBounds.Overlaps2D(blender.Object.First<BoxCollider>()!.Bounds), $"It lies at {mango.WorldPosition}.");
    }

    [Fact]
    public void OnlyFlowersStayOnTheTortoise()
    {
        Open("SpaGarden", 0.8f);
        var bed = At("tortoise/soil") + new Vector2(0.85f, 0.8f);
        Carry("hyacinth-flowerpiecetemplate", bed);
        Assert.Equal("soil", The<WFDraggableObject>("hyacinth-flowerpiecetemplate").Object.Parent!.Name);
        Carry("lotus", bed + new Vector2(-1.5f, 0));
        var lotus = Thing("lotus");
        Assert.NotEqual("soil", lotus.Object.Parent!.Name);
        Assert.True(lotus.Physics.SupportCollider!.Works);
    }

    [Fact]
    public void TheCanWatersTheFlowersOnTheTortoise()
    {
        Open("SpaGarden", 0.8f);
        var can = Thing("watering-can");
        finger.Down(MiddleOf(can)).Rest(0.2f).Move(finger.Place + At("tortoise/soil") + new Vector2(-0.75f, 1.2f) - can.WorldPosition, 0.4f).Rest(0.8f);
        Assert.NotNull(Heard("watering-can"));
        finger.Up().Rest(0.8f);
        Assert.Null(Heard("watering-can"));
    }
}
