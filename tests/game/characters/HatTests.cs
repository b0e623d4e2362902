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

    static string PictureOf(WFDraggableObject hat) => hat.Sprites!.MainSprite!.Sprite!.Name;
}
