/*
 * Checks that the windows, the lamp and the flower in front of the house keep their state when the
 * yard is opened again. Windows turns the pictures that are active into one short text, which the
 * first test compares before and after its taps.
 */
namespace Wrenfold.Tests;

public sealed class FrontYardTests : AtHome
{
    /// <summary>They belong to the house, which no save holds, and still look as they were left.</summary>
    [Fact]
    public void WhoLooksOutOfTheWindowsDoesSoTheNextDay()
    {
        Open("FrontYard");
        Assert.Equal("open nobody", Windows());
        finger.Tap(At("cat-window") + new Vector2(0, 1.5f)).Rest(0.6f);
        finger.Tap(Window("roof-window")).Rest(0.6f);
        for (var day = 2; day <= 3; day++)
        {
            // Day 2 is checked right after the taps and day 3 after one reopening. The loop ends
            // with another, from which the next two taps must lead back to the start.
            Assert.Equal("shut owl", Windows());
            Open("FrontYard");
        }
        finger.Tap(At("cat-window") + new Vector2(0, 1.5f)).Rest(0.6f);
        finger.Tap(Window("roof-window")).Rest(0.6f);
        Assert.Equal("open mouse", Windows());
    }

    [Fact]
    public void TheLampAboveTheDoorGoesOutAndLeadsNobodyIn()
    {
        Open("FrontYard");
        finger.Tap(At("porch-lamp") + new Vector2(0, 3.4f)).Rest(1);
        Assert.Equal("FrontYard", Cameras.CurrentRoom!.RoomName);
        Open("FrontYard");
        Assert.False(The<Transform>("porch-lamp/glow").Object.IsShown);
    }

    [Fact]
    public void WhatGrowsAtTheKerbStaysThereWhenABusStopsBeforeIt()
    {
        Open("FrontYard", 0);
        // The place is noted before the second opening, so both the reload and the bus are
        // measured against the first day.
        var place = Thing("dandelion").WorldPosition;
        Open("FrontYard", 0);
        var bus = The<GPSMapCar>("bus");
        Cameras.SetCameraXPosition(place.X);
        bus.ShowCar(null);
        stage.WaitUntil(() => !bus.IsDriving, 30);
        stage.Wait(4);
        Assert.Equal(place.Y, Thing("dandelion").WorldPosition.Y, 0.05f);
        // The next day it still stands there.
        Open("FrontYard", 0);
        stage.Wait(4);
        Assert.Equal(place.Y, Thing("dandelion").WorldPosition.Y, 0.05f);
    }

    static WFClickableObject Window(string name) => Scenes.All<WFClickableObject>().Find(one => one.Name == name && one.Object.FirstAbove<WFRoom>()?.Name == "FrontYard")!;

    /// <summary>
    /// The cat window's names come first and the roof window's second, as in "shut owl". A window
    /// with two active pictures would add a word and fail the comparison.
    /// </summary>
    static string Windows() => string.Join(" ", Window("cat-window").Object.First<ObjectFrames>()!.objects.Concat(Window("roof-window").Object.First<WFCHomePainting>()!.frames).Where(static one => one.Active).Select(static one => one.Name));
}
