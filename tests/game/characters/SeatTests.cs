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
        LookAt(seat.WorldPositionX);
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
        LookAt(seat.WorldPositionX);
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
        LookAt(taken.WorldPositionX);
        foreach (var seat in (ReadOnlySpan<WFSocket>)[taken, next])
        {
            var guest = Make<Creature>("people/child-boy", new(taken.WorldPositionX, 0.4f));
            stage.Wait(0.5f);
            Carry(guest, taken.WorldPosition + new Vector2(0.1f, 0.3f));
            Assert.Equal(guest.DraggableObject, seat.FirstChild);
        }
    }

    [Fact]
    public void WhoeverSitsOnSmallFurnitureIsNoSmallerTheNextDay()
    {
        Open("Hall");
        var seat = Place("bench", "places");
        seat.Object.Parent!.Transform.LocalScale = new(0.8f, 0.8f, 1);
        LookAt(seat.WorldPositionX);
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

    static Vector2 Chair(int number) => Scenes.All<WFSocket>().Find(one => one.Object.Parent?.Name == $"kitchen-chair {number}")!.WorldPosition;

    /// <summary>The hands of small people lie below the edge of the table.</summary>
    [Fact]
    public void AtTheTableFoodLandsBeforeTheSitterAndNobodyStandsInTheWay()
    {
        Open("Kitchen", 0.85f);
        var (boy, father) = (Person("little-brother"), Person("father"));
        BringIn(boy, Chair(5));
        Assert.Equal(CharState.Sitting, boy.charState);
        var apple = Make<WFDraggableObject>("red-apple", new(boy.WorldPositionX + 3, 0.8f));
        stage.Wait(1);
        finger.Drag(MiddleOf(apple), boy.socketData.rightHand!.WorldPosition).Rest(1);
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
        Assert.True(baby.socketData.rightHand!.Receive(Make<WFDraggableObject>("home/things/teddy-bear", baby.WorldPosition)));
        BringIn(baby, Chair(4));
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
        BringIn(boy, Chair(5));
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
        BringIn(other, new(Chair(5).X - 4, 0.6f));
        BringIn(one, other.WorldPosition + new Vector2(0.05f, higher));
        Assert.Equal(hides, MathF.Abs(one.WorldPositionX - other.WorldPositionX) > 0.6f);
    }

    [Fact]
    public void WhoeverIsTooSmallToHideTheCookAtTheWindowStaysBelowIt()
    {
        Visit("street", "StreetFront", 0);
        var (cook, girl) = (Person("restaurant-cook"), Make<WFECharacterController>("people/child-girl", new(66, 0.5f)));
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
        var (there, baby) = (The<WFSocket>(seat), Make<WFECharacterController>("people/baby-girl", At(seat)));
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
        var rider = Make<WFECharacterController>("people/adult-man", At(seat));
        stage.Frames(2);
        Assert.True(The<WFSocket>(seat).Receive(rider.DraggableObject));
        stage.Wait(1);
        var (thing, hand) = (Make<WFDraggableObject>(gift, At(seat)), rider.socketData.rightHand!);
        stage.Frames(2);
        Assert.True(hand.Receive(thing));
        Assert.Equal(thing, Finger.TakenAt!(MiddleOf(thing)));
        var above = thing.WorldPositionY - hand.WorldPositionY;
        rider.DraggableObject.CurrentSocketParent!.Discard(rider.DraggableObject);
        Assert.True(thing.WorldPositionY - hand.WorldPositionY < above - 0.1f, "The hand holds it again.");
    }
}
