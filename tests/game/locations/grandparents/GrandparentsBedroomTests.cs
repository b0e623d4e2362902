/*
 * Plays through the grandparents' bedroom with a simulated finger and checks the wardrobe, lever
 * bed, hopper and lava lamp. Each test opens the room at a scroll position, taps or carries
 * things, lets game time pass and then reads sockets, transforms or active objects. Opening the
 * room a second time within a test checks that the state left behind is found again. Positions are
 * read before a movement and compared after it.
 */
using Wrenfold.Custom.Grandparents;

namespace Wrenfold.Tests;

public sealed class GrandparentsBedroomTests() : InPlace("grandparents")
{
    [Fact]
    public void TheWardrobeIsAsOpenAsItWasLeft()
    {
        Open("BedRoom", 0.7f);
        var doors = At("wardrobe/doors");
        var coat = At("wardrobe/hook-1") + new Vector2(0, -0.3f);
        // Nothing comes out through a shut door.
        finger.Drag(coat, new(375, 0.8f)).Rest(1.2f);
        Assert.Equal(1, The<WFSocket>("wardrobe/hook-1").Count);
        Open("BedRoom", 0.7f);
        // The drag above may already have slid the doors, so they are tapped only if still shut; a
        // tap on open doors closes them, as the last one below does.
        if (!The<WFCGrandparentsSlidingDoors>("wardrobe/doors").isOpen) finger.Tap(doors).Rest(0.3f);
        Open("BedRoom", 0.7f);
        // The left door stands at -1.149 when shut and slides 1.6 to the left, so open means
        // -2.749.
        Assert.Equal(-1.149f - 1.6f, The<Transform>("doors/door-left").LocalPosition.X, 0.001f);
        Carry("wardrobe/hook-1/winter-jacket", new(372, 0.8f));
        Assert.Equal(0, The<WFSocket>("wardrobe/hook-1").Count);
        Carry(Thing("winter-jacket"), At("wardrobe/hook-1"));
        Assert.Equal(1, The<WFSocket>("wardrobe/hook-1").Count);
        finger.Tap(doors + new Vector2(-1.9f, 0)).Rest(1);
        Assert.Equal(-1.149f, The<Transform>("doors/door-left").LocalPosition.X, 0.001f);
    }

    [Fact]
    public void TheBedMovesOnlyWhenNobodyLiesInIt()
    {
        Open("BedRoom", 0.2f);
        var lever = At("leverbed") + new Vector2(1.6f, 0.5f);
        Carry(Person("grandson"), At("leverbed/sleeper"));
        Assert.Equal(1, The<WFSocket>("leverbed/sleeper").Count);
        finger.Tap(lever).Rest(1);
        Assert.True(The<Transform>("leverbed/low").Object.Active);
        Carry(Person("grandson"), new(370, 0.8f));
        finger.Tap(lever).Rest(0.3f);
        Open("BedRoom", 0.2f);
        stage.Wait(1);
        Assert.True(The<Transform>("leverbed/high").Object.Active);
        finger.Tap(lever).Rest(1);
        Assert.True(The<Transform>("leverbed/low").Object.Active);
    }

    [Fact]
    public void WhoeverLiesDownInTheRaisedBedHasTheHeadOnItsPillow()
    {
        Open("BedRoom", 0.2f);
        var (boy, lever) = (Person("grandson"), At("leverbed") + new Vector2(1.6f, 0.5f));
        // The first tap raises the bed, where the boy lies at 76 degrees; the second lowers it,
        // where he lies flat at 90. He is carried out before the next tap because an occupied bed
        // does not move.
        foreach (var angle in (ReadOnlySpan<float>)[76, 90])
        {
            finger.Tap(lever).Rest(1);
            Carry(boy, At("leverbed/sleeper"));
            Assert.Equal(angle, boy.Transform.Angles.Z, 0.1f);
            Carry(boy, new(370, 0.8f));
            Assert.Equal(0, boy.Transform.Angles.Z);
        }
    }

    [Fact]
    public void WhatLiesOnThePillowRisesAndSinksWithIt()
    {
        Open("BedRoom", 0.2f);
        var lever = At("leverbed") + new Vector2(1.6f, 0.5f);
        var bear = Thing("teddy-bear");
        Carry(bear, At("leverbed") + new Vector2(-1.4f, 1.5f));
        var flat = bear.WorldPositionY;
        finger.Tap(lever).Rest(1);
        Assert.InRange(bear.WorldPositionY, flat + 0.2f, flat + 0.4f);
        Assert.Equal(0, bear.Transform.Angles.Z);
        finger.Tap(lever).Rest(1);
        Assert.Equal(flat, bear.WorldPositionY, 0.05f);
    }

    [Fact]
    public void TheHopperHopsWithWhoeverSitsOnIt()
    {
        Open("BedRoom", 1);
        var rest = At("hopper/seat").Y;
        Carry(Person("grandson"), At("hopper/seat"));
        Assert.Equal(1, The<WFSocket>("hopper/seat").Count);
        var (least, most) = (rest, rest);
        for (var frame = 0; frame < 40; frame++)
        {
            stage.Frames(1);
            (least, most) = (MathF.Min(least, At("hopper/seat").Y), MathF.Max(most, At("hopper/seat").Y));
        }
        Assert.True(least < rest - 0.1f && most > rest + 0.1f);
        Open("BedRoom", 1);
        Carry(Person("grandson"), new(372, 0.8f));
        // The room was reopened while the boy was hopping, so this fails if a height from the
        // middle of a hop is taken for the resting one.
        Assert.Equal(rest, At("hopper/seat").Y, 0.001f);
    }

    [Fact]
    public void QuickTapsDoNotSinkTheWaxOfTheLavaLamp()
    {
        Open("BedRoom", 0.7f);
        var blob = The<Transform>("lavalamp/wax/blob-1");
        var (rest, lowest) = (blob.LocalPosition.Y, float.MaxValue);
        // Each round lets the wax move for 2 s and samples it 0.1 s after the next tap. If a quick
        // tap made the blob start from a lower place each time, the sag would add up over six
        // rounds and pass the 0.11 allowed.
        for (var i = 0; i < 6; i++)
        {
            finger.Tap(The<WFClickableObject>("lavalamp")).Rest(2);
            finger.Tap(The<WFClickableObject>("lavalamp")).Rest(0.1f);
            lowest = MathF.Min(lowest, blob.LocalPosition.Y);
        }
        Assert.InRange(lowest, rest - 0.11f, rest);
        finger.Tap(The<WFClickableObject>("lavalamp")).Rest(2);
        Assert.True(Tweens.IsRunning(blob.Object));
    }


    [Fact]
    public void TheBedKnowsItsSleeperAlsoWhenOnlyItsFootIsSeen()
    {
        Open("BedRoom", 0.2f);
        Carry(Person("grandson"), At("leverbed/sleeper"));
        var lever = At("leverbed") + new Vector2(1.6f, 0.5f);
        var room = Cameras.currentRoom!;
        // Go takes a fraction of the camera's range. The centre wanted is half a view to the right
        // of lever.X - 0.5, so the lever is just inside the left edge and the sleeper outside it.
        // With lever.X 100, width 10 and limits 90 to 110, the centre is 104.5 and the fraction
        // 0.725.
        Go("BedRoom", (lever.X - 0.5f + WFCameraBounds.Instance!.Rect.width / 2 - room.leftLimit) / (room.rightLimit - room.leftLimit));
        stage.Wait(1);
        Assert.True(Person("grandson").IsInMenu());
        finger.Tap(lever).Rest(1);
        Assert.True(The<Transform>("leverbed/low").Object.Active);
    }
}
