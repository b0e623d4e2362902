/*
 * Plays the food truck at TruckSquare through taps and drags and checks what ends up in its
 * serving hatch. Orders tapped on the menu have to fill the free places and no more, a shut hatch
 * has to hold them back, and a cook or a child can be put in and taken out. Opening the room a
 * second time within a test stands for coming back later, so the asserts after it check what was
 * kept.
 */
namespace Wrenfold.Tests;

public sealed class TruckSquareTests() : InPlace("stores")
{
    /// <summary>
    /// A place counts once if it holds anything, however much, and inactive places are searched
    /// too.
    /// </summary>
    static int Served => Scenes.All<WFSocket>(inactiveToo: true).Count(place => place.Name.StartsWith("place-") && place.Object.Parent?.Name == "serving" && place.Count > 0);

    [Fact]
    public void WhatAChildPointsAtIsServedWhileThereIsRoom()
    {
        Open("TruckSquare");
        finger.Tap(The<WFClickableObject>("page-1/taco")).Rest(1);
        Assert.Equal(1, Served);
        finger.Tap(The<WFClickableObject>("menu/arrow-left")).Rest(0.3f);
        // With the taco these are six orders for four places, so the last two have to come to
        // nothing.
        for (var more = 0; more < 5; more++) finger.Tap(The<WFClickableObject>("page-2/pizza")).Rest(1);
        Assert.Equal(4, Served);
        Assert.All(The<Transform>("melontruck/serving").Object.AllBelow<WFEFoodItem>(), static dish => Assert.True(dish.IsReady, $"Nobody can eat the {dish.Name}."));
        Open("TruckSquare");
        Assert.Equal(4, Served);
        Carry(The<WFSocket>("serving/place-1").FirstChild!, new(At("menu").X, 0.6f));
        // Three dishes are left after one was carried away, so four again means that the gap was
        // filled.
        finger.Tap(The<WFClickableObject>("page-2/pizza")).Rest(1);
        Assert.Equal(4, Served);
    }

    [Fact]
    public void AClosedHatchServesNothingUntilItIsOpenAgain()
    {
        Open("TruckSquare", 0.2f);
        var hatch = At("TruckSquare/things/melontruck/hatch");
        finger.Tap(hatch + new Vector2(-1.2f, 0.9f)).Rest(1);
        // The serving row is moved far off while the hatch is shut, so its height tells the state:
        // above 1000 is shut, 0 is open.
        Assert.True(The<Transform>("melontruck/serving").LocalPosition.Y > 1000);
        finger.Tap(The<WFClickableObject>("page-1/taco")).Rest(1);
        Open("TruckSquare", 0.2f);
        Assert.Equal(0, Served);
        Assert.True(The<Transform>("kitchen/supplies").LocalPosition.Y > 1000);
        finger.Tap(hatch + new Vector2(0.2f, -0.8f)).Rest(1);
        Assert.Equal(0, The<Transform>("melontruck/serving").LocalPosition.Y);
        finger.Tap(The<WFClickableObject>("page-1/taco")).Rest(1);
        Assert.Equal(1, Served);
    }

    [Fact]
    public void WhatTheCookIsGivenStaysInSight()
    {
        Open("TruckSquare", 0.2f);
        finger.Tap(The<WFClickableObject>("page-1/taco")).Rest(1);
        var taco = The<WFSocket>("serving/place-1").FirstChild!;
        Carry(taco, At("serving/place-2") + new Vector2(0.62f, 0.37f));
        Assert.Equal(At("serving/place-2").Y, taco.Physics.SupportCollider!.Bounds.Bottom, 0.1f);
    }

    [Fact]
    public void WhoeverIsPutIntoTheOpenHatchServes()
    {
        Open("TruckSquare", 0.2f);
        var window = At("TruckSquare/things/melontruck/hatch") - new Vector2(0, 0.7f);
        var cook = Person("truck-cook").DraggableObject;
        Vector2 street = new(At("menu").X, 0.6f);
        Carry(cook, street);
        finger.Drag(cook.Physics.SeenBounds.Centre.Flat(), window).Rest(1);
        Assert.Equal("stand", cook.CurrentSocketParent?.Name);

        Carry(cook, street);
        // The window lies 0.7 below the hatch, so this is the same spot, 0.9 above the hatch, that
        // shuts it in the test of the closed hatch.
        finger.Tap(window + new Vector2(-1.2f, 1.6f)).Rest(1);
        finger.Drag(cook.Physics.SeenBounds.Centre.Flat(), window).Rest(1);
        Assert.Null(cook.CurrentSocketParent);
    }

    [Fact]
    public void AChildServesWithItsFaceAboveTheCounterAndIsTakenOutByIt()
    {
        Open("TruckSquare");
        Carry(Person("truck-cook"), new(At("menu").X, 0.6f));
        Carry(Person("boy-with-a-cone"), At("melontruck/stand") + new Vector2(0, 0.8f));
        Open("TruckSquare", 0.2f);
        Assert.Equal("stand", Person("boy-with-a-cone").DraggableObject.CurrentSocketParent?.Name);
        // The drag starts at a fixed point above the counter and not at the child's own position,
        // so it works only if the child can be grasped there.
        finger.Drag(At("serving/place-3") + new Vector2(-0.74f, 0.7f), new(At("menu").X, 0.6f)).Rest(1);
        Assert.Null(Person("boy-with-a-cone").DraggableObject.CurrentSocketParent);
    }
}
