namespace Wrenfold.Tests;

public sealed class HatTests : AtHome
{
    [Fact]
    public void AHatThatLayFoldedOverNightSitsOnAHeadAsBefore()
    {
        Open("Hall");
        Assert.Equal("people/hat/bobble/lying", PictureOf(Thing("bobble-hat")));

        Open("Hall");
        Assert.True(Person("father").socketData.hat!.Receive(Thing("bobble-hat")));
        Assert.Equal("people/hat/bobble", PictureOf(Person("father").socketData.hat!.FirstChild!));
    }

    [Fact]
    public void AHatThatNobodyHasTouchedLiesAsOneThatWasTakenOff()
    {
        Open("Wardrobe", 0.85f);
        var hat = Thing("chef-hat");
        var before = PictureOf(hat);
        finger.Drag(hat, hat.WorldPosition + new Vector2(0.5f, 0));
        Assert.Equal(before, PictureOf(hat));
    }

    static string PictureOf(WFDraggableObject hat) => hat.Sprites!.MainSprite!.Sprite!.Name;
}
