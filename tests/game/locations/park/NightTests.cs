/*
 * Pulls the lever at the gate and checks which pictures turn dark, which stay bright and which
 * lamps burn. Night is recognised by the one material that the light manager holds: a picture is
 * dark when it shares that very object. The tests switch at the gate first and then look at other
 * rooms, at things made later and at the menus.
 */
namespace Wrenfold.Tests;

/// <summary>The lever at the gate of the amusement park.</summary>
public sealed class NightTests() : InPlace("park")
{
    [Fact]
    public void TheLeverBringsTheNightAndTheDayOnEveryDay()
    {
        for (var day = 1; day <= 3; day++)
        {
            Open("ParkGate", 0.3f);
            var lights = Scenes.First<WFCFrimble1LightManager>()!;
            AssertNight(lights, false);
            finger.Tap(At("lever")).Rest(1);
            AssertNight(lights, true);
            // A save in the middle of play leaves the night as it is.
            World.Pause(true);
            World.Pause(false);
            stage.Wait(1);
            AssertNight(lights, true);
            finger.Tap(At("lever")).Rest(1);
            AssertNight(lights, false);
            // The third tap leaves the night on when the day ends, so the next round also proves
            // that a new day begins bright.
            finger.Tap(At("lever")).Rest(1);
        }
    }

    [Fact]
    public void WhatIsMadeAtNightIsDark()
    {
        Open("ParkGate", 0.3f);
        finger.Tap(At("lever")).Rest(1);
        Go("FruitCatch");
        // Called directly, so a fruit is there without playing the game or waiting for it.
        Scenes.First<WFCFrimble1FruitGameSpawner>()!.Spawn();
        Assert.Same(Scenes.First<WFCFrimble1LightManager>()!.lightMaterial, Scenes.First<WFCFrimble1FruitGameItem>()!.Object.FirstBelow<SpriteDisplay>()!.SharedMaterial);
    }

    [Fact]
    public void TheToysOfTheCraneDoNotShineAtNight()
    {
        Open("ParkGate", 0.3f);
        finger.Tap(At("lever")).Rest(1);
        Go("CraneHall");
        var night = Scenes.First<WFCFrimble1LightManager>()!.lightMaterial;
        var toys = Scenes.All<WFCFrimble1ClawMachineItem>();
        // The check of all toys below would also pass with no toys at all.
        Assert.NotEmpty(toys);
        Assert.All(toys, toy => Assert.Same(night, toy.GetSpriteRenderer!.SharedMaterial));
    }

    [Fact]
    public void TheTitleAndTheMapOfTheTownStayBrightAtNight()
    {
        Open("ParkGate", 0.3f);
        finger.Tap(At("lever")).Rest(1);
        var night = Scenes.First<WFCFrimble1LightManager>()!.lightMaterial;
        // Hidden pictures are looked at too, since they would be just as dark once they are shown.
        foreach (var room in WFRoom.rooms.Where(room => room.RoomTag.RoomName is "MainMenu" or GPSMap.RoomName))
            Assert.DoesNotContain(room.Object.AllBelow<SpriteDisplay>(inactiveToo: true), display => display.SharedMaterial == night);
    }

    /// <summary>
    /// The approach must change with the lever while the garland must not have the dark material by
    /// day or by night. Each lamp needs its light instance by then, and it burns exactly when it is
    /// night.
    /// </summary>
    void AssertNight(WFCFrimble1LightManager lights, bool isNight)
    {
        Assert.Equal(isNight, The<SpriteDisplay>("approach").SharedMaterial == lights.lightMaterial);
        Assert.False(The<SpriteDisplay>("garland").SharedMaterial == lights.lightMaterial);
        Assert.All(lights.lights, lamp => Assert.Equal(isNight, lamp.lightInstance!.Enabled));
    }
}
