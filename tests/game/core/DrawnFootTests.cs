namespace Wrenfold.Tests;

/// <summary>What is drawn of a thing ends at its foot, where the floor lays its shadow.</summary>
public sealed class DrawnFootTests : AtHome
{
    [Theory]
    [InlineData("clothes/plaits")]
    [InlineData("home/workshop/plane")]
    [InlineData("home/kitchen/dish-lid")]
    public void AThingStandsOnItsPicture(string template)
    {
        Open("Hall");
        var thing = Resources.Get<Template>(template)!.Copy(Cameras.PlaceAtRest with { Y = 1 }).First<WFDraggableObject>()!;
        stage.Wait(1);
        var (foot, drawn) = (thing.Physics.SupportCollider!.Bounds, thing.Sprites!.MainSprite!.Bounds);
        Assert.Equal(drawn.Bottom, foot.Bottom, 0.05f);
        Assert.Equal(drawn.Centre.X, foot.Centre.X, 0.05f);
    }
}
