namespace Wrenfold.Tests;

/// <summary>The hall of the knights: whatever rolls, swings or burns there does so again on the next day.</summary>
public sealed class KnightsTests() : InPlace("museum")
{
    void Open(float share) => Open("KnightsHall", share);

    Finger Press() => finger.Tap(The<WFEJoust>("joust").joust!);

    [Fact]
    public void WithARiderOnEachHorseTheyCharge()
    {
        Open(0.3f);
        var (left, right) = (At("left-horse"), At("right-horse"));
        Press().Rest(0.4f);
        Assert.Equal((left, right), (At("left-horse"), At("right-horse")));

        The<WFEJoust>("joust").leftHorseSocket!.Receive(The<WFDraggableObject>("pupil-cropped"));
        stage.Wait(0.5f);
        Press().Rest(0.4f);
        Assert.Equal(left, At("left-horse"));

        The<WFEJoust>("joust").rightHorseSocket!.Receive(The<WFDraggableObject>("pupil-pigtails"));
        stage.Wait(0.5f);
        Press().Rest(0.6f);
        Assert.InRange(At("right-horse").X - At("left-horse").X, 3, 5);
        Assert.True(The<Transform>("left-winner").Object.Active != The<Transform>("right-winner").Object.Active);

        // Closed in the middle of it, all stand at home.
        for (var day = 2; day <= 3; day++)
        {
            Open(0.3f);
            Assert.Equal((left, right), (At("left-horse"), At("right-horse")));
            Assert.False(The<Transform>("left-winner").Object.Active || The<Transform>("right-winner").Object.Active);
            Press().Rest(0.6f);
            Assert.InRange(At("right-horse").X - At("left-horse").X, 3, 5);
            if (day == 2) continue;
            stage.Wait(6);
            Assert.Equal((left.X, right.X), (At("left-horse").X, At("right-horse").X));
            Assert.False(The<Transform>("left-winner").Object.Active || The<Transform>("right-winner").Object.Active);
        }
    }

    [Fact]
    public void ATorchIsQuietWhileItsBearerWaitsInTheTray()
    {
        Open(0.5f);
        stage.Wait(1);
        Assert.NotNull(Heard("fire"));
        TakeAlong(Person("pupil-cropped"), The<WFDraggableObject>("ring/torch"));
        stage.Wait(0.5f);
        Assert.Null(Heard("fire"));

        Open(0.5f);
        stage.Wait(1);
        Assert.Null(Heard("fire"));
        Person("pupil-cropped").PullOutFromMenu();
        stage.Wait(0.5f);
        Assert.NotNull(Heard("fire"));
    }

    [Fact]
    public void RidersWhomNobodySeesAnyMoreAreInTheTrayAfterTheirRide()
    {
        Open(0.3f);
        The<WFEJoust>("joust").leftHorseSocket!.Receive(The<WFDraggableObject>("pupil-cropped"));
        The<WFEJoust>("joust").rightHorseSocket!.Receive(The<WFDraggableObject>("pupil-pigtails"));
        stage.Wait(0.5f);
        Press().Rest(0.3f);
        Go("MainMenu");
        Assert.False(Person("pupil-cropped").IsInMenu());
        stage.Wait(5);
        Assert.True(Person("pupil-cropped").IsInMenu() && Person("pupil-pigtails").IsInMenu());
        Go("KnightsHall", 0.3f);
        Assert.Equal(CharState.Sitting, Person("pupil-cropped").charState);
    }

    [Fact]
    public void APetRidesAgainstAPupilAndCanBeTakenDownAfterwards()
    {
        Open(0.3f);
        var cat = Resources.Get<Template>("pets/cat")!.Copy(The<WFEJoust>("joust").rightHorseSocket!.WorldPosition3).First<WFEPetController>()!;
        stage.Frames(3);
        The<WFEJoust>("joust").leftHorseSocket!.Receive(The<WFDraggableObject>("pupil-cropped"));
        Assert.True(The<WFEJoust>("joust").rightHorseSocket!.Receive(cat.DraggableObject));
        stage.Wait(0.5f);
        Press().Rest(0.6f);
        Assert.InRange(At("right-horse").X - At("left-horse").X, 3, 5);
        stage.Wait(4);
        Carry(cat, At("joust") + new Vector2(0, -0.7f));
        Assert.Null(cat.DraggableObject.CurrentSocketParent);
    }

    [Fact]
    public void ARiderJustOutOfViewRidesAlong()
    {
        Open(0.3f);
        The<WFEJoust>("joust").leftHorseSocket!.Receive(The<WFDraggableObject>("pupil-cropped"));
        The<WFEJoust>("joust").rightHorseSocket!.Receive(The<WFDraggableObject>("pupil-pigtails"));
        stage.Wait(0.5f);
        Go("KnightsHall", 0.6f);
        Assert.True(Person("pupil-cropped").IsInMenu());
        Press().Rest(0.4f);
        Assert.False(Person("pupil-cropped").IsInMenu());
        Assert.Equal(CharState.Sitting, Person("pupil-cropped").charState);
        stage.Wait(5);
        Assert.True(Person("pupil-cropped").IsInMenu());
    }

    [Fact]
    public void ALanceStandsUprightUntilItsKnightRides()
    {
        Open(0.3f);
        var (pupil, lance) = (The<WFDraggableObject>("pupil-cropped"), The<WFDraggableObject>("lance"));
        var hand = pupil.Object.AllBelow<WFSocket>().First(static hand => hand.HasTag(new("Default\\CharLeftHand")));
        finger.Drag(lance, hand.WorldPosition).Rest(1);
        Assert.Same(hand, lance.CurrentSocketParent);
        Assert.Equal(90, lance.LocalRotation, 0.1f);
        The<WFEJoust>("joust").leftHorseSocket!.Receive(pupil);
        stage.Wait(0.5f);
        Assert.Equal(8, lance.LocalRotation, 0.1f);
        Open(0.3f);
        Assert.Equal(8, The<WFEJoust>("joust").leftHorseSocket!.Object.AllBelow<WFEArmory>().First().LocalRotation, 0.1f);
    }

    [Fact]
    public void ThePieFliesAndTheChariotRolls()
    {
        for (var day = 1; day <= 3; day++)
        {
            Open(1);
            var pie = The<WFDraggableObject>("cream-pie");
            var bowl = The<WFSocket>("rock");
            if (pie.CurrentSocketParent != bowl) bowl.Receive(pie);
            stage.Wait(0.5f);
            var from = pie.WorldPosition;
            finger.Tap(At("catapult") + new Vector2(0.9f, 0.4f)).Rest(3);
            Assert.True(pie.WorldPosition.X > from.X + 1.5f || pie.WorldPosition.X < from.X - 1.5f, $"{day} {from} {pie.WorldPosition} {pie.Object.Path}");
            Assert.Equal(0, bowl.Count);

            var chariot = The<WFDraggableObject>("chariot");
            stage.Wait(1);
            foreach (var height in (ReadOnlySpan<float>)[0.8f, 3.5f])
            {
                finger.Down(chariot).Move(At("KnightsHall") + new Vector2(19.5f, height)).Rest(0.3f).Up().Rest(3);
                Assert.True(chariot.WorldPosition.X > At("KnightsHall").X + 21);
            }
        }
    }

    [Fact]
    public void ATorchThatWasElsewhereBurnsAgainInItsRing()
    {
        const string friend = "pupil-braids";
        Open(1);
        Assert.True(Person(friend).socketData.rightHand!.Receive(The<WFDraggableObject>("torch")));
        Visit("home", "LivingRoom");
        BringIn(Person(friend), WFCameraBounds.Instance!.WorldPosition with { Y = 0.8f });
        Visit("museum", "KnightsHall", 1);
        BringIn(Person(friend), At("torch-holder/ring") with { Y = 0.8f });
        // Another one burns there by now.
        Carry(The<WFSocket>("torch-holder/ring").FirstChild!, At("torch-holder/ring") with { Y = 0.8f });
        var fire = The<WFDraggableObject>("right-hand/torch").Object.FirstBelow<WFEFire>()!;
        Carry("right-hand/torch", At("torch-holder/ring"));
        Assert.Equal("ring", fire.Object.FirstAbove<WFSocket>()?.Name);
        Assert.Contains(fire.Object.AllBelow<ParticleEffect>(), static flames => flames is { Count: > 0, StartSize.X: > 0.9f });
    }

    [Fact]
    public void DoorsCandlesAndTheTorchAreAsTheyWereLeft()
    {
        Open(0.75f);
        Assert.False(The<Transform>("candle-1").Object.First<ParticleEffect>()?.Count > 0);
        finger.Tap(MiddleOf(The<WFCMuseumRightDoorFix>("left-door")) + new Vector2(0, 1)).Rest(1);
        var shield = The<WFCMuseumRightDoorFix>("left-door").Object.AllBelow<WFEArmory>().First(static thing => thing.itemType == WFEArmory.ArmoryType.shield);
        finger.Drag(shield, shield.WorldPosition + new Vector2(-3, 0)).Rest(1);
        Assert.Null(shield.GetObject<WFDraggableObject>()!.CurrentSocketParent);
        finger.Tap(The<WFCMuseumChandelier>("chandelier")).Rest(1);
        var torch = The<WFDraggableObject>("torch");
        Assert.True(torch.Object.AllBelow<WFEFire>().Single().fireHealth > 0.9f);
        finger.Drag(torch, torch.WorldPosition + new Vector2(-1.5f, -3)).Rest(1);
        for (var day = 2; day <= 3; day++)
        {
            Open(0.75f);
            Assert.True(The<WFCMuseumRightDoorFix>("left-door").isOpen);
            Assert.True(The<WFCMuseumChandelier>("chandelier").isOn);
            stage.Wait(1);
            Assert.Contains(The<WFDraggableObject>("torch").Object.AllBelow<WFEFire>().Single().Object.AllBelow<ParticleEffect>(), static flames => flames is { Count: > 0, StartSize.X: > 0.9f });
        }
    }
}
