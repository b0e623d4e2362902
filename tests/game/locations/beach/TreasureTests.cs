namespace Wrenfold.Tests;

public sealed class TreasureTests() : InPlace("beach")
{
    const string Left = "over-the-hole", Right = "beside-the-hole";

    void Dig(string pile, float wait = 2.2f) => Carry(The<WFDraggableObject>("treasure-shovel"), At(pile) + new Vector2(0, 0.2f), wait);

    static string Sand(string pile) => string.Concat(Enumerable.Range(0, 3).Where(i => The<Transform>($"{pile}/stage-{i}").Object.Active));

    [Fact]
    public void ThreeLoadsUncoverAChestAndOneHidesItAgain()
    {
        Open("Sand", 0);
        Assert.Equal(("0", ""), (Sand(Left), Sand(Right)));
        Dig(Left);
        Assert.Equal(("1", "0"), (Sand(Left), Sand(Right)));
        // The game is closed while the shovel works.
        Dig(Left, 0.2f);
        Open("Sand", 0);
        Assert.Equal(("2", "1"), (Sand(Left), Sand(Right)));
        Dig(Left);
        Assert.Equal(("", "2"), (Sand(Left), Sand(Right)));

        var chest = The<WFDraggableObject>("treasure-chest");
        finger.Tap(At("treasure-chest") + new Vector2(0.5f, 0.4f)).Rest(1);
        Assert.True(The<Transform>("treasure-chest/look/loot").Object.Active);
        Carry(The<WFDraggableObject>("loot/crown"), new(126, 0.8f));
        Dig(Right);
        Assert.Equal(("2", "1"), (Sand(Left), Sand(Right)));
        Assert.False(chest.Sprites!.Active);
        Assert.False(The<Transform>("treasure-chest/look/loot").Object.Active);

        Dig(Left);
        Carry(chest, new(127.5f, 0.5f));
        Dig(Right);
        Assert.True(chest.Sprites!.Active);
        Assert.Null(chest.CurrentSocketParent);
    }

    [Fact]
    public void AShovelFromHomeDigsToo()
    {
        Open("Sand", 0);
        var brought = Resources.Get<Template>("home/garden/sand-shovel")!.Copy(new Vector3(126, 0.8f, 0)).First<WFDraggableObject>()!;
        stage.Wait(0.5f);
        Carry(brought, At(Left) + new Vector2(0, 0.2f), 2.5f);
        Assert.Equal(("1", "0"), (Sand(Left), Sand(Right)));
        // The place is taken.
        Assert.Null(brought.CurrentSocketParent);
        Assert.True(brought is { Active: true, IsFalling: false, Object.IsShown: true });
    }

    [Fact]
    public void TheShovelFillsTheBucketWithSandFromBesideIt()
    {
        Open("Sand");
        var (bucket, brought) = (The<WFEFillAndSpawn>("sand-bucket"), Resources.Get<Template>("home/garden/sand-shovel")!.Copy(new Vector3(131, 0.8f, 0)).First<WFDraggableObject>()!);
        stage.Wait(0.5f);
        var shovel = brought.Object.First<WFESandShovel>()!;
        finger.Down(brought).Rest(0.2f);
        Assert.False(shovel.sand!.Active);
        finger.Move(bucket.WorldPosition + new Vector2(-1.2f, 0)).Rest(0.1f);
        Assert.True(shovel.sand.Active);
        finger.Move(bucket.WorldPosition + new Vector2(0, 0.3f)).Rest(0.3f);
        Assert.Equal((1, false), (bucket.state, shovel.sand.Active));
    }

    [Fact]
    public void NobodyDigsWhoPutsTheShovelDownAboveItsPlace()
    {
        Open("Sand", 0);
        Carry(The<WFDraggableObject>("treasure-shovel"), At("shovel-place") + new Vector2(0, 0.8f));
        Assert.Equal("0", Sand(Left));
    }

    [Fact]
    public void AChestThatWasPutOnTheSandIsStillInSightTheNextMorning()
    {
        Open("Sand", 0);
        for (var load = 0; load < 3; load++) Dig(Left);
        // Another finger holds it while the first load covers the hole.
        var (chest, other) = (The<WFDraggableObject>("treasure-chest"), stage.Finger(1));
        other.Down(MiddleOf(chest)).Rest(0.6f);
        Dig(Right);
        other.Move(new(127.5f, 1)).Up().Rest(1);
        Assert.True(IsInSight());

        Carry(chest, At(Left) + new Vector2(0, 0.3f));
        Assert.True(WFUtilities.IsAInFront(chest.SortingGroup, The<SortGroup>(Left)));
        Open("Sand", 0);
        Assert.True(IsInSight());

        static bool IsInSight() => The<WFDraggableObject>("treasure-chest") is { Sprites.Active: true, Physics.DraggableCollider.Works: true };
    }

    [Theory]
    [InlineData(0.1f)]
    [InlineData(-0.9f)]
    public void AShovelThatIsLetGoAtTheChestLiesBeforeIt(float aside)
    {
        Open("Sand", 0);
        for (var load = 0; load < 3; load++) Dig(Left);
        var shovel = The<WFDraggableObject>("treasure-shovel");
        Carry(shovel, At("treasure-chest") + new Vector2(aside, 0.3f));
        Assert.True(WFUtilities.IsAInFront(shovel.SortingGroup, The<WFDraggableObject>("treasure-chest").SortingGroup), $"{shovel.WorldPosition} {shovel.Object.Path} {shovel.SortingOrder} {shovel.CurrentSocketParent?.Object.Path}");
    }

    [Fact]
    public void AnOpenChestStandsInFrontAlsoTheNextDay()
    {
        Open("Underwater", 1);
        var shut = Order();
        foreach (var isNextDay in (ReadOnlySpan<bool>)[false, true])
        {
            if (isNextDay) Open("Underwater", 1);
            else Turn();
            Assert.True(Order() > shut);
        }
        Turn();
        Assert.Equal(shut, Order());

        static int Order() => The<SortGroup>("treasure").SortingOrder;

        void Turn()
        {
            The<WFClickableObject>("treasure").SimulatePointerDown(At("treasure"));
            stage.Wait(1);
        }
    }
}
