namespace Wrenfold.Tests;

/// <summary>Whoever is put onto a taken place sits down on a free one beside it.</summary>
public sealed class SeatTests : AtHome
{
    [Theory]
    [InlineData("LivingRoom", "sofa", "places", 3)]
    [InlineData("Hall", "bench", "places", 2)]
    [InlineData("Bathroom", "bathtub", "places", 2)]
    [InlineData("Bedroom", "wide-bed", "edge-left", 2)]
    [InlineData("Bedroom", "wide-bed", "sleepers", 2)]
    public void EverybodyFindsAPlaceUntilAllAreTaken(string room, string furniture, string name, int places)
    {
        Open(room);
        var seat = Place(furniture, name);
        foreach (var sitting in seat.DraggablesList.ToList())
        {
            seat.Remove(sitting);
            sitting.WorldPosition = new(seat.WorldPositionX + (seat.Count == 0 ? 4 : -4), 1);
        }
        Go(room, Cameras.currentRoom!.ShareOf(seat.WorldPositionX));
        // Always at the same place.
        var lap = seat.WorldPosition with { X = seat.Collider!.Bounds.Centre.X - 0.1f };
        var people = new[] { "mother", "father", "grandma", "big-brother" }.Take(places + 1).Select(Person).ToList();
        foreach (var one in people)
        {
            if (one.IsInMenu()) TakeOut(one, lap);
            else Carry(one, lap);
            Tray.HideMenu(true);
            stage.Wait(0.5f);
        }
        Assert.Equal(people.Select((_, i) => i < places), people.Select(static one => one.charState != CharState.Standing));
        var taken = people.Take(places).Select(static one => one.WorldPosition).ToList();
        foreach (var one in taken) Assert.DoesNotContain(taken, other => other != one && Vector2.Distance(other, one) < 0.8f);
    }

    [Fact]
    public void WhoeverIsLetGoHighAboveABenchSitsDown()
    {
        Open("Garden");
        var seat = Place("garden-bench", "seat");
        Go("Garden", Cameras.currentRoom!.ShareOf(seat.WorldPositionX));
        BringIn(Person("mother"), seat.WorldPosition + new Vector2(0.1f, 1.9f));
        Assert.Equal(CharState.Sitting, Person("mother").charState);
        Assert.Equal(Person("mother").DraggableObject, seat.FirstChild);
    }

    /// <summary>The next one is furniture of its own. He stood on its cushion.</summary>
    [Fact]
    public void WhoeverIsPutOntoATakenCinemaSeatSitsDownOnTheNext()
    {
        Visit("cinema", "CinemaHall");
        var (taken, next) = (Place("front-bear-seat", "seat"), Place("front-rabbit-seat", "seat"));
        Go("CinemaHall", Cameras.currentRoom!.ShareOf(taken.WorldPositionX));
        WFDraggableObject Come() => Resources.Get<Template>("people/child-boy")!.Copy(new Vector3(taken.WorldPositionX, 0.4f, 0)).First<WFDraggableObject>()!;
        foreach (var seat in (ReadOnlySpan<WFSocket>)[taken, next])
        {
            var guest = Come();
            stage.Wait(0.5f);
            Carry(guest.Object.First<Creature>()!, taken.WorldPosition + new Vector2(0.1f, 0.3f));
            Assert.Equal(guest, seat.FirstChild);
        }
    }

    [Fact]
    public void WhoeverSitsOnSmallFurnitureIsNoSmallerTheNextDay()
    {
        Open("Hall");
        var seat = Place("bench", "places");
        seat.Object.Parent!.Transform.LocalScale = new(0.8f, 0.8f, 1);
        Go("Hall", Cameras.currentRoom!.ShareOf(seat.WorldPositionX));
        TakeOut(Person("mother"), seat.WorldPosition);
        for (var day = 1; day <= 2; day++)
        {
            var sitting = Person("mother");
            Assert.Equal((CharState.Sitting, 1), (sitting.charState, MathF.Round(MathF.Abs(sitting.Transform.WorldScale.X), 2)));
            Open("Hall");
        }
    }

    /// <summary>One picture of somebody standing in a sofa is a twitch that everybody sees.</summary>
    [Fact]
    public void WhoeverIsLiftedALittleAndPutBackSitsAllTheWhile()
    {
        Open("LivingRoom", 0);
        var sitter = Person("grandma");
        stage.Wait(1);
        Assert.Equal(CharState.Sitting, sitter.charState);
        finger.Down(MiddleOf(sitter));
        Assert.Equal(CharState.Sitting, sitter.charState);
        finger.Rest(0.3f).Move(finger.Place + new Vector2(0.1f, 0.5f)).Rest(0.2f);
        Assert.Equal(CharState.Sitting, sitter.charState);
        finger.Up();
        for (var frame = 0; frame < 15; frame++)
        {
            Assert.Equal((frame, CharState.Sitting), (frame, sitter.charState));
            stage.Frames(1);
        }
        Assert.True(sitter.DraggableObject.HaveASocketParent());
    }

    /// <summary>Where small people sit or stand higher than others, they come right there.</summary>
    [Fact]
    public void ASmallPersonWhoIsTappedDipsBehindNoCounter()
    {
        Visit("dance", "DanceStreet", 1);
        stage.Wait(1);
        var seller = Person("dancer-in-slippers");
        var height = seller.WorldPositionY;
        finger.Down(MiddleOf(seller)).Rest(0.1f).Up();
        for (var frame = 0; frame < 15; frame++)
        {
            Assert.Equal(height, seller.WorldPositionY, 0.1f);
            stage.Frames(1);
        }
    }

    /// <summary>The hands of small people lie below the edge of the table.</summary>
    [Fact]
    public void AtTheTableFoodLandsBeforeTheSitterAndNobodyStandsInTheWay()
    {
        Open("Kitchen", 0.85f);
        var (boy, father) = (Person("little-brother"), Person("father"));
        BringIn(boy, Scenes.All<WFSocket>().Find(static one => one.Object.Parent?.Name == "kitchen-chair 5")!.WorldPosition);
        Assert.Equal(CharState.Sitting, boy.charState);
        var apple = Resources.Get<Template>("red-apple")!.Copy(new Vector3(boy.WorldPositionX + 3, 0.8f, 0)).First<WFDraggableObject>()!;
        stage.Wait(1);
        finger.Drag(apple.Physics.DraggableCollider!.Bounds.Centre.Flat(), boy.socketData.rightHand!.WorldPosition).Rest(1);
        Assert.Null(apple.CurrentSocketParent?.Object.FirstAbove<Creature>());
        Assert.True(apple.Physics.SupportBottom > 1.5f, $"It lies at {apple.WorldPosition}.");

        BringIn(father, boy.WorldPosition with { Y = 0.6f });
        Assert.True(MathF.Abs(father.WorldPositionX - boy.WorldPositionX) > 0.9f, $"He stands at {father.WorldPosition}, he sits at {boy.WorldPosition}.");
    }

    /// <summary>A baby sits higher than others, and looks beside the pot and not beyond it for where its bear is seen.</summary>
    [Fact]
    public void WhatABabyBringsToTheTableIsHeldAsHighAsTheNextDay()
    {
        Open("Kitchen", 0.85f);
        var baby = Person("baby-sister");
        Assert.True(baby.socketData.rightHand!.Receive(Resources.Get<Template>("home/things/teddy-bear")!.Copy(baby.Transform.Position).First<WFDraggableObject>()!));
        BringIn(baby, Scenes.All<WFSocket>().Find(static one => one.Object.Parent?.Name == "kitchen-chair 4")!.WorldPosition);
        Assert.Equal(CharState.Sitting, baby.charState);
        var evening = Height();
        Open("Kitchen", 0.85f);
        Assert.Equal(evening, Height(), 0.05f);

        static float Height() => Person("baby-sister").socketData.rightHand!.FirstChild!.LocalPositionY;
    }

    [Theory, InlineData(-1), InlineData(1)]
    public void WhoeverStepsAsideFromASitterStaysInThePicture(int side)
    {
        Open("Kitchen", 0.85f);
        var (boy, father) = (Person("little-brother"), Person("father"));
        BringIn(boy, Scenes.All<WFSocket>().Find(static one => one.Object.Parent?.Name == "kitchen-chair 5")!.WorldPosition);
        var view = WFCameraBounds.Instance!;
        view.WorldPositionX = boy.WorldPositionX - side * (view.Rect.width / 2 - 0.8f);
        view.Refresh();
        father.WorldPosition = boy.WorldPosition with { Y = 0.6f };
        var way = StandingRoom.WayPastSitters(father);
        Assert.True(way * side < 0, $"He goes {way}.");
    }

    [Theory]
    [InlineData("father", "mother", -0.1f, true)]
    [InlineData("father", "mother", 0.1f, true)]
    [InlineData("father", "little-brother", -0.1f, true)]
    [InlineData("little-brother", "father", 0.1f, false)]
    public void WhoeverIsLetGoRightBeforeSomebodyStepsAsideWhereTheyWouldHideThem(string comer, string there, float higher, bool hides)
    {
        Open("Kitchen", 0.85f);
        var (one, other) = (Person(comer), Person(there));
        BringIn(other, new(Scenes.All<WFSocket>().Find(static one => one.Object.Parent?.Name == "kitchen-chair 5")!.WorldPositionX - 4, 0.6f));
        BringIn(one, other.WorldPosition + new Vector2(0.05f, higher));
        Assert.Equal(hides, MathF.Abs(one.WorldPositionX - other.WorldPositionX) > 0.6f);
    }

    [Fact]
    public void WhoeverIsTooSmallToHideTheCookAtTheWindowStaysBelowIt()
    {
        Visit("street", "StreetFront", 0);
        var (cook, girl) = (Person("restaurant-cook"), Resources.Get<Template>("people/child-girl")!.Copy(new Vector3(66, 0.5f, 0)).First<WFECharacterController>()!);
        stage.Wait(1);
        var place = new Vector2(cook.WorldPositionX + 0.2f, 0.2f);
        Carry(girl, place);
        Assert.Equal(place.X, girl.WorldPositionX, 0.1f);
    }

    /// <summary>What waits there from the first day on leaves even the smallest their smile.</summary>
    [Theory]
    [InlineData("airport", "ShopHall", "souvenirs/stand")]
    [InlineData("bakery", "Counter", "drinks-counter/stand")]
    [InlineData("dance", "PropsRoom", "swan-trolley/seat")]
    [InlineData("school", "Classroom", "school-chair/seat")]
    [InlineData("school", "Classroom", "school-chair 3/seat")]
    public void NothingStandsBeforeTheMouthOfABaby(string place, string room, string seat)
    {
        Visit(place, room);
        var (there, baby) = (The<WFSocket>(seat), Resources.Get<Template>("people/baby-girl")!.Copy(At(seat).At(0)).First<WFECharacterController>()!);
        foreach (var sitting in there.DraggablesList.ToList()) sitting.Object.Remove();
        stage.Frames(2);
        Assert.True(there.Receive(baby.DraggableObject));
        stage.Wait(1);
        var mouth = baby.socketData.mouth!.WorldPosition;
        Assert.DoesNotContain(Cameras.currentRoom!.room!.Object.AllBelow<WFDraggableObject>(), thing => !thing.Transform.IsWithin(baby.Transform)
            && thing.Physics.DraggableCollider is { Enabled: true } shape && shape.Bounds.Contains(mouth) && WFUtilities.IsAInFront(thing.SortingGroup, baby.DraggableObject.SortingGroup));
    }

    /// <summary>Their hands are behind its side.</summary>
    [Theory]
    [InlineData("food/red-apple")]
    [InlineData("home/bathroom/towel")]
    public void WhatARiderIsGivenCanBeTakenBack(string gift)
    {
        const string seat = "pedal-car/driver";
        Open("Workshop", 0.7f);
        var rider = Resources.Get<Template>("people/adult-man")!.Copy(At(seat).At(0)).First<WFECharacterController>()!;
        stage.Frames(2);
        Assert.True(The<WFSocket>(seat).Receive(rider.DraggableObject));
        stage.Wait(1);
        var (thing, hand) = (Resources.Get<Template>(gift)!.Copy(At(seat).At(0)).First<WFDraggableObject>()!, rider.socketData.rightHand!);
        stage.Frames(2);
        Assert.True(hand.Receive(thing));
        Assert.Equal(thing, Finger.TakenAt!(thing.Physics.DraggableCollider!.Bounds.Centre.Flat()));
        var above = thing.WorldPositionY - hand.WorldPositionY;
        rider.DraggableObject.CurrentSocketParent!.Discard(rider.DraggableObject);
        Assert.True(thing.WorldPositionY - hand.WorldPositionY < above - 0.1f, "The hand holds it again.");
    }
}
