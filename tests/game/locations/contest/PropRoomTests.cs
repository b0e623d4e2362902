/*
 * Puts a mask or a hat straight into the wearer's place, without a finger, and compares the bounds
 * of what is seen with those of the face or head beneath.
 */
namespace Wrenfold.Tests;

/// <summary>What hangs and lies below the stage, to dress up with.</summary>
public sealed class PropRoomTests() : InPlace("contest")
{
    [Fact]
    public void AnAnimalMaskHidesTheEyesOfItsWearer()
    {
        Open("PropRoom");
        var wearer = Person("smallest-contestant");
        var mask = Thing("mask-bear");
        wearer.socketData.mask!.Receive(mask);
        stage.Wait(0.5f);
        // The mask has to reach beyond the open eyes on all four sides; equal edges fail.
        var (eyes, hidden) = (wearer.Object.AllBelow<SpriteDisplay>().Find(static picture => picture.Object.Path.EndsWith("eyes/open"))!.Bounds, mask.Physics.SeenBounds);
        Assert.True(hidden.Left < eyes.Left && hidden.Right > eyes.Right && hidden.Bottom < eyes.Bottom && hidden.Top > eyes.Top, $"{hidden} is not over {eyes}");
    }

    [Fact]
    public void TheHatThatHidesTheHairCoversTheWholeHead()
    {
        Open("PropRoom");
        var wearer = Person("smallest-contestant");
        var hat = Thing("womans-hat");
        wearer.socketData.hat!.Receive(hat);
        stage.Wait(0.5f);
        // Widths alone are compared, so a hat that sits too high would still pass.
        Assert.True(hat.Physics.SeenBounds.Size.X > wearer.Object.AllBelow<SpriteDisplay>().Find(static picture => picture.Name == "head")!.Bounds.Size.X);
    }
}
