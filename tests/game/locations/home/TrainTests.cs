/*
 * Puts the toy train together on its rail, drives it with the lever and checks positions, order
 * and what can be touched on the way. The track is a socket that moves with the train, so its x
 * tells whether the train stands in the station or is under way, and its list tells which cars
 * belong to it. PutOnRail and PullLever are the two steps that lead into a ride; the waits after
 * them pick a point of the lap. Open closes the day, after which the cars are off the rail and the
 * track is back in the station.
 */
using Wrenfold.Custom;

namespace Wrenfold.Tests;

/// <summary>The toy train: put together in any order, driven round, and taken apart every night.</summary>
public sealed class TrainTests : AtHome
{
    /// <summary>
    /// The track rests at x Station and y Rail. Lap is a wait long enough for a train that was told
    /// to stop to be home again.
    /// </summary>
    const float Station = 276.75f, Rail = 1.35f, Lap = 10.2f;

    static WFCTrain Train => Scenes.All<WFCTrain>()[0];

    static WFSocket Track => Train.socket!;

    static WFDraggableObject Car(string name) => Thing(name);

    /// <summary>
    /// Rounded to two decimals so that the places can be compared exactly; they come in the order
    /// of the names given, not in that of the train.
    /// </summary>
    static float[] Places(params string[] cars) => [.. cars.Select(static name => MathF.Round(Car(name).WorldPositionX, 2))];

    void Open() => Open("ChildrenRoom", 0.45f);

    void PutOnRail(params string[] cars)
    {
        foreach (var name in cars)
        {
            var car = Car(name);
            // Each car is dropped at the same point, so its place in the train follows from when
            // it came and not from where it was let go.
            finger.Down(MiddleOf(car)).Rest(0.6f).Move(new Vector2(Station + 1, Rail + 0.4f)).Rest(0.2f).Up().Rest(0.5f);
            Assert.Contains(car, Track.DraggablesList);
        }
    }

    void PullLever() => finger.Tap(Train.Transform.Position.Flat() + new Vector2(0, 0.4f));

    [Fact]
    public void WagonsStandInTheOrderInWhichTheyCameAndCloseTheGapOfOneThatLeaves()
    {
        Open();
        PutOnRail("wagon-pink", "wagon-blue", "train_1", "wagon-lime", "wagon-violet");
        // The locomotive takes the front at 277.35 though it came third. The first wagon stands
        // 1.22 behind it, and each further one 1.10 behind the last.
        Assert.Equal([277.35f, 276.13f, 275.03f, 273.93f, 272.83f], Places("train_1", "wagon-pink", "wagon-blue", "wagon-lime", "wagon-violet"));
        finger.Down(MiddleOf(Car("wagon-pink"))).Rest(0.2f).Move(new Vector2(Station, 0.4f)).Rest(0.2f).Up().Rest(0.5f);
        // Each wagon moves up by one place: the blue one from 275.03 to 276.13, where the pink one
        // stood.
        Assert.Equal([276.13f, 275.03f, 273.93f], Places("wagon-blue", "wagon-lime", "wagon-violet"));
    }

    [Fact]
    public void ABlockThatFindsNoRoomInAWagonLiesBeforeIt()
    {
        Open();
        var wagon = Car("wagon-lime");
        foreach (var name in (string[])["block-blue", "block-red", "block-sun"])
            finger.Down(MiddleOf(Car(name))).Rest(0.2f).Move(MiddleOf(wagon) + new Vector2(-0.1f, 0.5f)).Rest(0.2f).Up().Rest(1);
        // The load has room for two; the third block, dropped at the same spot, must lie in front
        // of the wagon and not vanish behind it.
        Assert.Equal([Car("block-blue"), Car("block-red")], Place("wagon-lime", "load").DraggablesList);
        Assert.True(WFUtilities.IsAInFront(Car("block-sun").SortingGroup, wagon.SortingGroup));
    }

    [Fact]
    public void TheLeverDrivesTheTrainRoundUntilItIsPulledAgain()
    {
        Open();
        PutOnRail("wagon-lime");
        PullLever();
        stage.Wait(1);
        // A wagon without a locomotive doesn't move, so the track must stay at exactly the same x.
        Assert.Equal(Station, Track.WorldPositionX);

        PutOnRail("train_1");
        PullLever();
        stage.Wait(1);
        Assert.InRange(Track.WorldPositionX, Station + 1, 282);
        var wagon = Car("wagon-lime");
        finger.Down(MiddleOf(wagon)).Rest(0.2f).Up();
        // Pressing a wagon on the move must not take it off; the same press succeeds at the end,
        // when the train stands.
        Assert.Contains(wagon, Track.DraggablesList);
        // The wagon is still on its way to the tunnel while the locomotive is already below.
        stage.Wait(1.4f);
        Assert.True(Car("train_1").WorldPositionY < 0 && wagon.WorldPositionY > 1);
        stage.Wait(Lap);
        // Without another pull the train doesn't stop after a lap. The next pull lets it finish
        // the round and halt in the station.
        Assert.NotEqual(Station, Track.WorldPositionX);
        PullLever();
        stage.Wait(Lap);
        Assert.Equal([Station, 277.35f, 276.13f], [Track.WorldPositionX, .. Places("train_1", "wagon-lime")]);
        finger.Down(MiddleOf(wagon)).Rest(0.2f);
        Assert.DoesNotContain(wagon, Track.DraggablesList);
    }

    [Fact]
    public void WhoeverRidesAlongCanBeTakenOutOfTheTrayWhileTheTrainGoes()
    {
        Open();
        PutOnRail("wagon-lime", "train_1");
        var baby = Person("baby-brother");
        // The baby may be in the tray or in the room, and may sit somewhere already; both are
        // cleared up before the wagon receives him.
        if (baby.IsInMenu()) BringIn(baby, new(Station, 0.5f));
        baby.DraggableObject.CurrentSocketParent?.Remove(baby.DraggableObject);
        Assert.True(Place("wagon-lime", "passenger").Receive(baby.DraggableObject));
        PullLever();
        stage.Wait(1);
        Go("Kitchen");
        BringIn(baby, WFCameraBounds.Instance!.WorldPosition with { Y = 0.8f });
        Assert.False(baby.IsInMenu());
    }

    [Fact]
    public void ALocomotiveFromAnotherPlaceIsPulledAlongAndThenLeadsTheTrain()
    {
        Open();
        PutOnRail("train_1", "wagon-lime");
        var (own, guest) = (Car("train_1"), Resources.Get<Template>("train/locomotive")!.Copy(new Vector3(Station, 4, 0)).First<WFDraggableObject>()!);
        // Both locomotives now have the same name, so the train must tell them apart by something
        // else.
        guest.Object.Name = own.Name;
        stage.Frames(2);
        Assert.True(Track.Receive(guest));
        stage.Wait(1);
        // The own one keeps the lead, and the guest stands third at 275.03, behind the wagon. Once
        // the own one is gone, the guest moves to the front at 277.35 and must be able to drive.
        Assert.Equal((277.35f, 275.03f), (own.WorldPositionX, guest.WorldPositionX));
        finger.Down(MiddleOf(own)).Rest(0.6f).Move(new Vector2(Station, 0.4f)).Rest(0.2f).Up().Rest(0.5f);
        Assert.Equal((277.35f, 276.13f), (guest.WorldPositionX, Car("wagon-lime").WorldPositionX));
        PullLever();
        stage.Wait(1);
        Assert.InRange(Track.WorldPositionX, Station + 1, 282);
    }

    [Fact]
    public void TwoQuickPullsMakeOneLap()
    {
        Open();
        PutOnRail("train_1");
        PullLever();
        // The second pull comes before the train got anywhere; it must neither cancel the start
        // nor be lost, but end the ride after one lap.
        PullLever();
        stage.Wait(1);
        Assert.NotEqual(Station, Track.WorldPositionX);
        stage.Wait(Lap);
        // Being back isn't enough: the locomotive must also answer to the finger again.
        Assert.Equal((Station, true), (Track.WorldPositionX, Car("train_1").Physics.DraggableCollider!.Works));
    }

    [Fact]
    public void WhatStandsOnTheRailInTheMorningLeavesWhenTheLeverIsPulled()
    {
        using var days = new Days();
        for (var day = 1; day <= 2; day++)
        {
            // Each day has its own stage, and the finger must come from it, because the helpers
            // work with these two fields.
            stage = days.Open("ChildrenRoom", 0.45f);
            finger = stage.Finger();
            PullLever();
            stage.Wait(1);
            // Nothing was put on the rail here: all five cars stand on it from the start, on the
            // second day as well.
            Assert.Equal(5, Track.Count);
            Assert.True(Car("train_1").WorldPositionX > 278);
        }
    }

    [Fact]
    public void WhatWasPutBeforeAWagonStaysThereWhenTheTrainIsTakenApart()
    {
        Open();
        PutOnRail("train_1", "wagon-violet");
        finger.Drag(Thing("walkie-talkie-sun"), MiddleOf(Car("wagon-violet")) + new Vector2(0, 0.2f)).Rest(1);
        Open();
        Assert.True(WFUtilities.IsAInFront(Thing("walkie-talkie-sun").SortingGroup, Car("wagon-violet").SortingGroup));
    }

    /// <summary>While the lever turns, in the open, below the floor, and coming out of the other tunnel.</summary>
    [Theory]
    [InlineData(0.03f)]
    [InlineData(1.5f)]
    [InlineData(5)]
    [InlineData(8.5f)]
    public void ATrainOnItsWayInTheEveningCanBePutTogetherInTheMorning(float after)
    {
        Open();
        for (var day = 1; day <= 3; day++)
        {
            // The second day uses another order, so what is left of the day before would show in
            // the next build.
            PutOnRail(day == 2 ? ["train_1", "wagon-violet", "wagon-blue"] : ["wagon-blue", "train_1", "wagon-violet"]);
            PullLever();
            stage.Wait(after);
            Open();
            // Whatever point of the lap was cut off, the morning has an empty track at its resting
            // place and the lever back at 60.
            Assert.Equal((0, Station, Rail, 60f), (Track.Count, Track.WorldPositionX, Track.WorldPositionY, MathF.Round(Train.swich!.Transform.LocalAngles.Z)));
            foreach (var name in new[] { "train_1", "wagon-blue", "wagon-violet" })
            {
                // Between 271.75 and 277.75, and above the floor: each car lies within reach
                // before the station and not in a tunnel, so the next round can pick it up.
                Assert.InRange(Car(name).WorldPositionX, Station - 5, Station + 1);
                Assert.InRange(Car(name).WorldPositionY, 0, 1.5f);
            }
            Assert.True(Train.barierAnim1!.objects[0].Active && Train.barierAnim2!.objects[0].Active && !Train.barierAnim1.inverse);
        }
    }
}
