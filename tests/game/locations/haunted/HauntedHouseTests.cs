using Wrenfold.Custom;

namespace Wrenfold.Tests;

/// <summary>The haunted house, where fish live in the bathtub and stairs are ticklish.</summary>
public sealed class HauntedHouseTests() : InPlace("haunted")
{
    static WFECharacterController Ghost => Person("sleepy-ghost");

    static WFSocket Hook => The<WFSocket>("fishing_rod_0/look/hook");

    void GiveRod()
    {
        Open("GhostBath", 1);
        Carry(Thing("fishing_rod_0"), Ghost.socketData.rightHand!.WorldPosition);
        Assert.Equal("fishing_rod_0", Ghost.socketData.rightHand!.FirstChild?.Name);
    }

    void TapRod() => finger.Tap(At("fishing_rod_0/look/hook") + new Vector2(0.2f, -0.3f));

    [Theory]
    [InlineData(0.2f)]
    [InlineData(1)]
    [InlineData(1.7f)]
    [InlineData(4)]
    public void ACastThatTheNightCutsOffLeavesAllInReach(float seconds)
    {
        GiveRod();
        TapRod();
        stage.Wait(seconds);
        Assert.Equal(seconds > 1.5f, Hook.Count == 1);
        Open("GhostBath", 1);
        Assert.Equal(0, The<Transform>("fishing_rod_0/look/line").LocalScale.Y);
        if (Hook.FirstChild is { } caught)
        {
            Carry(caught, At("GhostBath/things") + new Vector2(10, 0.8f));
            Assert.Empty(Hook.DraggablesList);
        }
        // As often as one likes, and whoever sat there fishes on.
        for (var more = 0; more < 4; more++)
        {
            TapRod();
            stage.Wait(4);
            Assert.Equal(1, Hook.Count);
            Carry(Hook.FirstChild!, At("GhostBath/things") + new Vector2(9 + more, 0.8f));
        }
        Assert.True(Ghost.DraggableObject.Physics.DraggableCollider!.Works && Thing("fishing_rod_0").Physics.DraggableCollider!.Works);
    }

    [Fact]
    public void WhateverLandsOnTheStairsSlidesDownAlsoOverNight()
    {
        Open("HauntedStairs", 0);
        var ghost = Person("giggling-ghost");
        Carry(ghost, At("ticklish-stairs/stair-1") + new Vector2(0, 0.4f));
        Carry(Thing("small-ghost"), At("ticklish-stairs/stair-2") + new Vector2(0, 0.5f), 0.2f);
        Open("HauntedStairs", 0);
        stage.Wait(8);
        foreach (var stair in Scenes.All<WFCHauntedHousePushFromStairs>()) Assert.Empty(stair.Object.AllBelow<WFDraggableObject>());
    }

    [Fact]
    public void TheTrainStandsInLineInTheMorning()
    {
        Open("HauntedStairs", 1);
        var wagon = The<WFDraggableObject>("wagons/wagon-2");
        Carry(wagon, wagon.WorldPosition + new Vector2(0.4f, 0));
        Open("HauntedStairs", 1);
        stage.Wait(2);
        Assert.Equal(-1.01f, The<Transform>("wagons/wagon-2").LocalPosition.X, 2);
        Assert.Single(The<WFSocket>("wagon-2/inside").DraggablesList);
    }
}
