/*
 * Checks the real templates of the game for two rules of their pictures. The first test drops
 * copies of some of them in the hall and compares the picture with the collider they stand on; the
 * second goes through all templates without copying any.
 */
namespace Wrenfold.Tests;

/// <summary>What is drawn of a thing ends at its foot, where the floor lays its shadow.</summary>
public sealed class DrawnFootTests : AtHome
{
    [Theory]
    [InlineData("clothes/plaits")]
    [InlineData("home/workshop/plane")]
    [InlineData("home/kitchen/dish-lid")]
    [InlineData("farm/animals/hen")]
    public void AThingStandsOnItsPicture(string template)
    {
        Open("Hall");
        var thing = Resources.Get<Template>(template)!.Copy(Cameras.PlaceAtRest with { Y = 1 }).First<WFDraggableObject>()!;
        stage.Wait(1);
        var (foot, drawn) = (thing.Physics.SupportCollider!.Bounds, thing.Sprites!.MainSprite!.Bounds);
        Assert.Equal(drawn.Bottom, foot.Bottom, 0.05f);
        Assert.Equal(drawn.Centre.X, foot.Centre.X, 0.05f);
    }

    /// <summary>It would come along into the air.</summary>
    [Fact]
    public void WhatCanBeCarriedHasNoShadowOfItsOwn()
    {
        Open("Hall");
        // A shadow counts only if the nearest draggable above it is the template's root, so one
        // that belongs to another draggable inside is left to that. Hidden pictures are searched
        // too, and since paths are gathered, a failure names the pictures at fault.
        Assert.Empty(
            from template in Resources.All<Template>()
            where template.Root.Has<WFDraggableObject>()
            from picture in template.Root.AllBelow<SpriteDisplay>(inactiveToo: true)
            where picture.Sprite?.Name.EndsWith("/shadow") == true && picture.Object.FirstAbove<WFDraggableObject>()!.Object == template.Root
            select picture.Object.Path);
    }
}
