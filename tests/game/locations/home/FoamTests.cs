/*
 * Checks when foam and dirt come off in the bathroom and when they stay. Bather makes a grown-up
 * covered in foam, whom most tests put straight into a shower, tub or bed socket. Water decides:
 * without it foam lasts, and with it foam goes, unless the bather has been moved to the menu by a
 * change of room.
 */
namespace Wrenfold.Tests;

/// <summary>Foam and flippers in the bathroom.</summary>
public sealed class FoamTests : AtHome
{
    /// <summary>
    /// Opens the bathroom itself, so a test must call it before it looks up sockets or taps. The
    /// foam is added only once the new person has had time to land.
    /// </summary>
    WFECharacterController Bather()
    {
        Open("Bathroom", 0);
        var bather = Resources.Get<Template>("people/adult-woman")!.Copy((WFCameraBounds.Instance!.WorldPosition + new Vector2(2, -2.5f)).At(0)).First<WFECharacterController>()!;
        stage.Wait(1.5f);
        var shampoo = Scenes.All<WFEShampoo>(inactiveToo: true)[0];
        bather.addShampoo(shampoo.bubbles!, shampoo.bubbleSound, 30);
        return bather;
    }

    [Fact]
    public void NobodyShowersInFlippersAndFoamStaysUntilTheWaterRuns()
    {
        var bather = Bather();
        var (shower, shoes) = (The<WFSocket>("shower/place"), bather.socketData.shoes!);
        Assert.True(shoes.Receive(The<WFDraggableObject>("scuba-flippers")));
        Assert.True(shower.Receive(bather.DraggableObject));
        stage.Wait(1);
        Assert.Equal(0, shoes.Count);
        Assert.True(bather.hasShampooPS);

        // She is taken out while the tap is opened, so that the second visit starts with water
        // already running.
        shower.Remove(bather.DraggableObject);
        finger.Tap(The<WFClickableObject>("shower/tap")).Rest(0.5f);
        Assert.True(shower.Receive(bather.DraggableObject));
        stage.Wait(0.5f);
        Assert.False(bather.hasShampooPS);
    }

    [Theory]
    [InlineData("shower/place", "shower/tap")]
    [InlineData("bathtub/places", "bathtub/tap")]
    public void WaterThatRunsOnDoesNotRinseWhoeverWaitsInTheTray(string place, string tap)
    {
        var bather = Bather();
        finger.Tap(The<WFClickableObject>(tap)).Rest(0.5f);
        Assert.True(The<WFSocket>(place).Receive(bather.DraggableObject));
        Go("Kitchen");
        Assert.True(bather.IsInMenu());
        var shampoo = Scenes.All<WFEShampoo>(inactiveToo: true)[0];
        // The running water may have rinsed her before the room changed. The foam is put back, so
        // that the wait tests only the time in the menu.
        if (!bather.hasShampooPS) bather.addShampoo(shampoo.bubbles!, shampoo.bubbleSound, 30);
        stage.Wait(13);
        Assert.True(bather.hasShampooPS);
    }

    [Fact]
    public void MudComesOffAPetInTheBathtubWhileItsWaterRuns()
    {
        Open("Bathroom", 0.2f);
        var dog = Pet("dog");
        BringIn(dog, At("bathtub/places") + new Vector2(0, 0.3f));
        dog.SetDirtPatterns();
        finger.Tap(The<WFClickableObject>("bathtub/tap")).Rest(13);
        Assert.Null(dog.dirtPatterns);
    }

    [Theory]
    [InlineData("bunk-bed/sleeper")]
    [InlineData("wide-bed/sleepers")]
    public void NobodyGoesToBedInFoam(string bed)
    {
        var bather = Bather();
        Assert.True(The<WFSocket>(bed).Receive(bather.DraggableObject));
        // No time passes after Receive, so the bed has to take the foam off at once.
        Assert.False(bather.hasShampooPS);
    }

    [Fact]
    public void RunningWaterRinsesWhoeverSitsInTheBathtub()
    {
        var bather = Bather();
        Assert.True(The<WFSocket>("bathtub/places").Receive(bather.DraggableObject));
        // The same wait of 13 is used dry and then wet, so the water and not the time must be what
        // rinses.
        stage.Wait(13);
        Assert.True(bather.hasShampooPS);
        finger.Tap(The<WFClickableObject>("bathtub/tap")).Rest(13);
        Assert.False(bather.hasShampooPS);
    }
}
