/*
 * Tries out the garage's smaller props, among them the street lamp, the vending machine, the
 * fridge and the till, with taps and drags, and reads the state they end up in. Each test opens
 * its room at a share of its width that suits the prop, because the press helpers tap without
 * scrolling there. Where something has to last overnight, the test opens the same room again and
 * looks the object up anew before it checks.
 */
using Wrenfold.Custom;

namespace Wrenfold.Tests;

public sealed class GaragePropTests() : InPlace("garage")
{
    void Press(string button, int times = 1)
    {
        for (var i = 0; i < times; i++)
        {
            finger.Tap(The<WFClickableObject>(button));
            stage.Wait(0.5f);
        }
    }

    /// <summary>What stands at the street may have a car before its foot.</summary>
    void PressAbove(string button, int times = 1)
    {
        for (var i = 0; i < times; i++)
        {
            // The tap falls 0.4 below the upper edge of the collider, at half its width, well
            // above a car's lower part.
            var area = The<WFClickableObject>(button).Object.First<Collider>()!.Bounds;
            finger.Tap(new Vector2(area.Centre.X, area.Top - 0.4f));
            stage.Wait(0.5f);
        }
    }

    [Fact]
    public void TheFifthPressBreaksALampForAMinute()
    {
        Open("Exterior", 0.15f);
        var lamp = The<WFCGarageStreetLamps>("street-lamp");
        Assert.False(lamp.lightOn!.Enabled);
        PressAbove("street-lamp", 4);
        Assert.True(lamp.lightOn.Enabled && lamp.isWorking);
        // The lamp breaks at the fifth press, so the sixth hits a broken one and must not mend it.
        PressAbove("street-lamp", 2);
        Assert.True(!lamp.lightOn.Enabled && lamp.lightBroke!.Enabled && !lamp.isWorking);
        Open("Exterior", 0.15f);
        lamp = The<WFCGarageStreetLamps>("street-lamp");
        Assert.True(lamp.lightBroke!.Enabled && !lamp.lightOn!.Enabled);
        // One second more than the minute, counted from the new opening. Four further presses then
        // leave the lamp working, so the count has begun afresh.
        stage.Wait(61);
        Assert.True(!lamp.lightBroke.Enabled && lamp.lightOn.Enabled);
        PressAbove("street-lamp", 4);
        Assert.True(lamp.isWorking);
    }

    [Fact]
    public void NailsShrinkIntoTheBagThatTakesThemAway()
    {
        Open("Exterior", 0.2f);
        var nails = The<WFCGarageNailCleanUp>("nails-2");
        nails.Active = true;
        stage.Wait(0.3f);
        // Held for 0.15 only, which catches the nails while they are shrinking and already at the
        // bag.
        finger.Down(MiddleOf(nails)).Rest(0.15f);
        Assert.InRange(nails.Scale.X, 0, 0.6f);
        Assert.Equal(nails.WorldPositionX, nails.bag!.Transform.Position.X, 0.05f);
        finger.Up().Rest(1);
        // The size is back at one although the nails are gone, so they are not tiny when they next
        // appear.
        Assert.Equal((false, Vector2.One), (nails.Active, nails.Scale));
    }

    [Fact]
    public void TheMachineGivesOneThingAfterTheOther()
    {
        Open("Exterior", 0.05f);
        var seen = new HashSet<string>();
        for (var i = 0; i < 8; i++)
        {
            PressAbove("vending-machine");
            var mouth = The<WFSocket>("vending-machine/mouth");
            var thing = Assert.Single(mouth.DraggablesList);
            Assert.InRange(Vector2.Distance(thing.WorldPosition, new(63.811f, 2.823f)), 0, 0.02f);
            Assert.Equal(90, thing.LocalRotation, 1f);
            // Rounds 1, 4 and 7 put a night between the press and the taking. The thing has to lie
            // in the mouth as before, still turned by 90.
            if (i % 3 == 1)
            {
                Open("Exterior", 0.05f);
                mouth = The<WFSocket>("vending-machine/mouth");
                thing = Assert.Single(mouth.DraggablesList);
                Assert.Equal(90, thing.LocalRotation, 1f);
            }
            // A press while something lies in the mouth must not bring a second thing.
            PressAbove("vending-machine/block");
            Assert.Equal(thing, Assert.Single(mouth.DraggablesList));
            seen.Add(thing.Name);
            // Each thing is put 0.3 further right, from 64 to 66.1, so they do not all land on one
            // spot. Taken out, it has to stand upright again.
            Carry(thing, new(64 + i * 0.3f, 1));
            Assert.Empty(mouth.DraggablesList);
            Assert.Equal(0, thing.LocalRotation, 1f);
        }
        Assert.True(seen.Count > 2);
    }

    [Fact]
    public void NothingInTheFridgeLooksOutBesideItsClosedDoor()
    {
        Open("Tools", 0.9f);
        foreach (var board in new[] { "board", "board 2", "board 3", "board 4" }) Assert.NotNull(The<SortGroup>($"garage-fridge/{board}").Window);
        Assert.True(The<SpriteDisplay>("garage-fridge/inside").Bounds.Size.X <= The<SpriteDisplay>("garage-fridge/door").Bounds.Size.X);
    }

    [Fact]
    public void WhatIsLetGoBeforeTheClosedFridgeStaysInSight()
    {
        Open("Tools", 0.9f);
        var car = Thing("toy-car");
        // The same drop before a closed and then an open door: only the open fridge may become the
        // owner of the car, which shows in its path.
        foreach (var isOpen in new[] { false, true })
        {
            if (isOpen) finger.Tap(At("garage-fridge/door")).Rest(1.5f);
            Carry(car, At("garage-fridge/board 3") + new Vector2(0, 0.45f));
            Assert.Equal(isOpen, car.Object.Path.Contains("garage-fridge"));
        }
        finger.Tap(At("garage-fridge/door")).Rest(1.5f);
        Assert.False(The<WFCGarageFridgeDoor>("garage-fridge/door").open);
        Open("Tools", 0.9f);
        stage.Wait(1);
        Assert.Contains(Scenes.All<WFDraggableObject>(), static each => each.Name == "toy-car" && each.Object.Path.Contains("garage-fridge"));
    }

    [Fact]
    public void EveryOtherPressOfTheTillGivesACoin()
    {
        Open("Tools", 0.9f);
        int Coins() => Scenes.All<WFDraggableObject>().Count(static thing => thing.Name.StartsWith("garage-coin") && thing.Object.IsShown);
        for (var press = 1; press <= 6; press++)
        {
            Press("garage-till");
            stage.Wait(1);
            // Whole-number division gives 1, 1, 2, 2, 3, 3 for presses 1 to 6. The odd presses
            // open the till and bring a coin, the even ones shut it.
            Assert.Equal((press + 1) / 2, Coins());
            Assert.Equal(press % 2 == 1, The<Transform>("garage-till/open").Object.IsShown);
        }
    }

    [Fact]
    public void FilesCloseTheGapThatATakenOneLeaves()
    {
        Open("Tools", 0.1f);
        var files = The<WFCGarageFileCabinet>("files");
        Assert.Equal(3, files.numOfMatresses);
        var first = files.listOfMat[0];
        Carry(first, new(245, 0.6f));
        Assert.Equal(2, files.numOfMatresses);
        for (var i = 0; i < 2; i++) Assert.InRange(Vector2.Distance(files.listOfMat[i].WorldPosition, files.listOfPos[i]), 0, 0.05f);
        // Dropped on the middle place, the file still goes to the end: the other two have moved up
        // to places 0 and 1, so place 2 is the free one.
        Carry(first, files.listOfPos[1]);
        Assert.Equal(first, files.listOfMat[2]);
        Assert.InRange(Vector2.Distance(first.WorldPosition, files.listOfPos[2]), 0, 0.05f);
    }

    [Fact]
    public void ClothsComeBackIntoTheirBox()
    {
        Open("Garage", 0.9f);
        var next = The<Transform>("cloth-box/next").Object;
        // Three presses use the box up, and after a wait of 25 there has to be a cloth to take
        // again.
        Press("cloth-box", 3);
        Assert.False(next.Active);
        stage.Wait(25);
        Assert.True(next.Active);
    }

    [Fact]
    public void NothingLiesHiddenBehindTheTowTruck()
    {
        Open("Exterior", 1);
        var truck = The<SortGroup>("tow-truck");
        var apple = Resources.Get<Template>("red-apple")!.Copy(truck.Transform.Position with { X = truck.Transform.Position.X - 2, Y = 0.5f }).First<WFDraggableObject>()!;
        stage.Wait(0.5f);
        // Lets the apple go within the truck's picture, where it would vanish if it were sorted
        // behind it.
        Carry(apple, new(truck.Transform.Position.X + 2, 2.5f));
        Assert.True(WFUtilities.IsAInFront(apple.Object.First<SortGroup>()!, truck), $"It lies at {apple.WorldPosition}.");
    }
}
