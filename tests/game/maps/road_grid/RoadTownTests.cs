/*
 * Plays the RoadTown scene through a simulated finger and checks the car, the street grid and the
 * camera against it. The constructor loads the scene before it takes the finger, and the tests
 * then let time pass in small steps and read the state in between. The car and the grid are looked
 * up in the scene at each use, so no test holds a stale one.
 */
namespace Wrenfold.Tests;

/// <summary>The toy town on the carpet: whoever taps a place sends the car there, round the blocks.</summary>
public sealed class RoadTownTests : IDisposable
{
    readonly Stage stage = new();
    readonly Finger finger;

    public RoadTownTests()
    {
        Places.Open(stage);
        Scenes.Load("RoadTown");
        stage.Wait(1);
        finger = stage.Finger();
    }

    public void Dispose() => stage.Dispose();

    static MapCar Car => Scenes.First<MapCar>()!;
    static vMapGrid Grid => Scenes.First<vMapGrid>()!;

    static bool IsInStreet(Vector2 place) => Grid.NodeFromWorldPoint(place).walkable;

    /// <summary>A tap on a block means the street before it.</summary>
    [Theory]
    [InlineData(13, 4, 13, 0)]
    [InlineData(0, -4, 0, -8)]
    [InlineData(-13, 4, -13, 0)]
    [InlineData(6.5, 8, 6.5, 8)]
    [InlineData(-19.5, 2, -19.5, 2)]
    public void ACarDrivesThroughTheStreetsToWhereAFingerTaps(float x, float y, float goalX, float goalY)
    {
        finger.Tap(new Vector2(x, y)).Rest(0.1f);
        Assert.True(Car.followPath);
        var isOnItsWay = true;
        // The car must stay on walkable nodes at each step of 0.1 seconds, not just at the end. If
        // 15 seconds pass first, isOnItsWay is still true and the check after the loop fails.
        for (var seconds = 0f; isOnItsWay && seconds < 15; seconds += 0.1f)
        {
            stage.Wait(0.1f);
            Assert.True(IsInStreet(Car.WorldPosition), $"It is at {Car.WorldPosition}.");
            isOnItsWay = Car.followPath;
        }
        Assert.False(isOnItsWay);
        // A tap at (13, 4) must end near (13, 0); a car that stopped at the tapped point would be
        // 4 away, well beyond 1.6.
        Assert.InRange(Vector2.Distance(Car.WorldPosition, new(goalX, goalY)), 0, 1.6f);
        Assert.Single([.. new[] { Car.forwardRenderer, Car.backwardRenderer, Car.frontRenderer, Car.backRenderer }.Where(static view => view!.Object.IsShown)]);
    }

    [Fact]
    public void WhatCannotBeReachedLeavesTheOldWay()
    {
        var finding = Scenes.First<vMapPathfinding>()!;
        finding.target!.Position = new(13, 0, 0);
        finding.FindPath();
        var way = Grid.path;
        Assert.True(Grid.newPath);
        Assert.All(way, static node => Assert.True(node.walkable));
        // Cleared by hand, so that a true value after the second search could come from that
        // search alone.
        Grid.newPath = false;

        finding.target.Position = new(13, 4, 0);
        finding.FindPath();
        Assert.False(Grid.newPath);
        Assert.Same(way, Grid.path);
    }

    /// <summary>A swipe looks around, and the camera comes back from beyond the carpet.</summary>
    [Fact]
    public void ASwipeMovesTheMapAndSendsNobody()
    {
        var camera = Engine.Cameras.Main!.Transform;
        finger.Down(new Vector2(10, 5)).Move(new Vector2(-12, 5));
        finger.Up().Rest(0.5f);
        Assert.False(Car.followPath);
        Assert.True(camera.Position.X > 5);
        // Swipe points are taken from the camera's present place, because it moves with each
        // swipe.
        for (var i = 0; i < 4; i++) finger.Down(camera.Position.Flat() + new Vector2(10, 0)).Move(camera.Position.Flat() - new Vector2(12, 0)).Up();
        stage.Wait(3);
        Assert.InRange(camera.Position.X, 10, Scenes.First<MapNavigator>()!.maxX.X + 0.1f);
    }

    /// <summary>Where taps don't send it, it goes after the finger that has taken hold of it.</summary>
    [Fact]
    public void ADraggedCarFollowsTheFinger()
    {
        Car.navigateByClick = false;
        finger.Down(Car.WorldPosition).Move(new Vector2(8, 0), 1).Rest(2);
        Assert.InRange(Car.WorldPosition.X, 5, 11);
        finger.Up().Rest(1);
        Assert.True(IsInStreet(Car.WorldPosition));
    }
}
