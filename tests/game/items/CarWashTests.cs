/*
 * Rubs a muddy car with the sponge until the mud begins to fade, then checks that the mud is gone,
 * both after waiting and after reopening in the middle of the fade.
 */
using Wrenfold.Custom;

namespace Wrenfold.Tests;

/// <summary>A sponge and a muddy car.</summary>
public sealed class CarWashTests : AtHome
{
    static float Mud => Scenes.All<WFCGarageCarMud>()[0].Object.FirstBelow<SpriteDisplay>()!.Color.A;

    [Fact]
    public void RubbingTakesTheMudAwayForGood()
    {
        Open("Workshop", 0.6f);
        RubUntilItSparkles();
        finger.Up().Rest(3);
        Assert.Equal(0, Mud);
        Open("Workshop", 0.6f);
        Assert.Equal(0, Mud);
    }

    [Fact]
    public void WhatStillFadesWhenTheGameIsClosedIsGoneInTheMorning()
    {
        Open("Workshop", 0.6f);
        RubUntilItSparkles();
        finger.Up().Rest(0.3f);
        // The fade must still be under way here, or reopening would prove nothing.
        Assert.InRange(Mud, 0.5f, 0.99f);
        Open("Workshop", 0.6f);
        Assert.Equal(0, Mud);
    }

    void RubUntilItSparkles()
    {
        var car = Scenes.All<WFEPolygonCar>()[0].Transform.Position.Flat() + new Vector2(0, 0.4f);
        finger.Down(MiddleOf(Thing("sponge"))).Rest(0.2f).Move(car);
        // Rubs to and fro by 0.5 until the fading starts, with 60 strokes as a limit against an
        // endless loop. The finger is still down afterwards, so the caller lifts it.
        for (var rub = 0; rub < 60 && !Scenes.All<WFCGarageCarMud>()[0].IsFading; rub++) finger.Move(car + new Vector2(rub % 2 == 0 ? 0.5f : -0.5f, 0), 0.1f);
    }
}
