namespace Wrenfold.Tests;

/// <summary>People drive from one place to the next, and back.</summary>
public sealed class JourneyTests : IDisposable
{
    readonly Days days = new();
    readonly Neighbours apps = new();
    Stage stage = null!;

    public void Dispose() => days.Dispose();

    void Open(string place, string room, string? expected = null, float share = 0.5f)
    {
        days.Place = place;
        days.Close();
        stage = days.Open(room, share, expected);
        Device.Apps = apps;
        GPSAppHandler.GetInstalledApplications();
    }

    static T Named<T>(string name) where T : Component => Scenes.All<T>(inactiveToo: true).Find(one => one.Name == name)!;

    static GPSMapCar Car => Named<GPSMapCar>("family-car");

    static WFSocket Seat(string name) => Car.Object.AllBelow<WFSocket>().Find(one => one.Name == name)!;

    static string Passengers() => string.Join(' ', Car.Object.AllBelow<Creature>().Select(static one => $"{one.DraggableObject.CurrentSocketParent!.Name}:{one.Name}").Order());

    GPSMapCar Call(string name = "family-car")
    {
        var car = Named<GPSMapCar>(name);
        car.ShowCar(null);
        WaitFor(car);
        return car;
    }

    void WaitFor(GPSMapCar car) => stage.WaitUntil(() => car.IsVisible && !car.IsDriving, 30);

    void Drive(string place)
    {
        Places.Go(stage, GPSMap.RoomName);
        stage.Wait(1);
        Named<GPSMapGameHandler>(place).gameButton!.SimulatePointerDown(default);
        stage.WaitUntil(static () => GPSMap.instance!.goButton!.Object.IsShown, 30);
        apps.Launched.Clear();
        stage.Finger().Tap(GPSMap.instance!.goButton!);
        stage.WaitUntil(() => apps.Launched.Count > 0, 30);
        Assert.Equal($"com.lanterby.{place}", apps.Launched[0]);
    }

    /// <summary>The family car comes in there.</summary>
    void Travel(string place, string room)
    {
        Drive(place);
        Open(place, room);
        WaitFor(Car);
    }

    [Fact]
    public void TheFamilyCarBringsItsPassengersToTheMuseumAndHome()
    {
        Open("home", "FrontYard");
        Call();
        Seat("driver").Receive(Named<WFECharacterController>("father").DraggableObject);
        var brother = Named<WFECharacterController>("big-brother");
        // Behind a hinged door there is room only while it is open.
        Assert.False(Seat("guest").Object.First<PhysicsBody>()!.Works);
        stage.Finger().Tap(Named<WFClickableObject>("door-rear").Object.FirstBelow<Collider>()!.Bounds.Centre.Flat());
        stage.Wait(0.5f);
        Assert.True(Seat("guest").Object.First<PhysicsBody>()!.Works);
        stage.Finger().Drag(brother.Head!, Seat("guest").WorldPosition + new Vector2(0, 1.2f));
        stage.Wait(1);
        var before = Passengers();
        Assert.Equal("driver:father guest:big-brother", before);
        foreach (var (place, room) in new[] { ("museum", "MuseumSteps"), ("home", "FrontYard"), ("museum", "MuseumSteps") })
        {
            Travel(place, room);
            Assert.Equal(before, Passengers());
        }
    }

    /// <summary>It saves at its end, when they are on their way already.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheFamilyArrivesWhereAForgottenWindowStillStood(bool isTouched)
    {
        Open("museum", "MuseumSteps");
        days.Close();
        var before = new SavedFiles(days.Folder);
        Open("home", "FrontYard");
        Call();
        Seat("driver").Receive(Named<WFECharacterController>("father").DraggableObject);
        Drive("museum");
        days.Close();
        var travelling = new SavedFiles(days.Folder);
        before.PutBack();
        Open("museum", "MuseumSteps");
        if (isTouched) stage.Finger().Tap(WFCameraBounds.Instance!.WorldPosition);
        travelling.PutBack();
        Open("museum", "MuseumSteps");
        WaitFor(Car);
        Assert.Equal(("driver:father", "luggage backpack"), (Passengers(), OnRoof()));
        Travel("home", "FrontYard");
        Assert.Equal(("driver:father", "luggage backpack"), (Passengers(), OnRoof()));
    }

    /// <summary>Two windows stood open, and the one in which a child filled the car is closed last.</summary>
    [Theory]
    [InlineData("big-brother", "driver", false)]
    [InlineData("big-brother", "driver", true)]
    [InlineData("dog", "driver", false)]
    [InlineData("dog", "driver", true)]
    [InlineData("torch", "luggage-rack", true)]
    public void WhatWentIntoACarIsStillThereWhenAnotherPlaceWasSavedMeanwhile(string name, string socket, bool isSentOff)
    {
        Open("museum", "MuseumSteps");
        Open("home", "FrontYard");
        days.Close();
        var before = new SavedFiles(days.Folder);
        Open("museum", "MuseumSteps");
        stage.Finger().Tap(WFCameraBounds.Instance!.WorldPosition);
        days.Close();
        var played = new SavedFiles(days.Folder);
        before.PutBack();
        Open("home", "FrontYard");
        Call();
        stage.Finger().Tap(WFCameraBounds.Instance!.WorldPosition);
        var count = Count();
        var one = Named<WFDraggableObject>(name);
        one.Object.First<Creature>()?.PullOutFromMenu();
        Seat(socket).Receive(one);
        stage.Wait(1);
        Assert.True(one.Transform.IsWithin(Car.Transform));
        if (isSentOff) Car.HideCar();
        stage.WaitUntil(static () => !Car.IsDriving, 30);
        played.PutBack();
        for (var day = 1; day <= 3; day++)
        {
            Open("home", "FrontYard");
            stage.Wait(1);
            Assert.Equal(count, Count());
        }

        int Count() => Scenes.All<WFDraggableObject>(inactiveToo: true).Count(one => one.Name == name);
    }

    [Fact]
    public void WhatStandsOnTheRoofOfTheFamilyCarIsTakenOffOrComesAlong()
    {
        Open("home", "FrontYard");
        Call();
        Assert.Equal("luggage backpack", OnRoof());
        // Nobody is ready to go yet.
        Assert.False(Car.HasPassengers);
        var backpack = Roof.DraggablesList[1];
        stage.Finger().Drag(backpack, new(Car.WorldPositionX + 5, 0.6f)).Rest(1);
        var apple = Resources.Get<Template>("food/red-apple")!.Copy(new Vector3(Car.WorldPositionX + 4, 0.6f, 0)).First<WFDraggableObject>()!;
        stage.Finger().Drag(apple, Roof.WorldPosition + new Vector2(0.8f, 0.6f)).Rest(1);
        var (before, backpacks) = (OnRoof(), Backpacks());
        Assert.Equal("luggage red-apple(Clone)", before);
        foreach (var (place, room) in new[] { ("museum", "MuseumSteps"), ("home", "FrontYard") })
        {
            Travel(place, room);
            Assert.Equal(before, OnRoof());
        }
        Assert.Equal(backpacks, Backpacks());

        static int Backpacks() => Scenes.All<WFDraggableObject>(inactiveToo: true).Count(static one => one.Name == "backpack");
    }

    static WFSocket Roof => Seat("luggage-rack");

    static string OnRoof() => string.Join(' ', Roof.Object.AllBelow<WFDraggableObject>().Select(static one => one.Name));

    [Theory]
    [InlineData("family-car", "door-rear")]
    [InlineData("bus", "door")]
    [InlineData("ambulance", "door")]
    [InlineData("ice-cream-van", "door")]
    public void ADoorOpensAtATapOnItsWindow(string name, string leaf)
    {
        Open("home", "FrontYard");
        var car = Call(name);
        var door = car.Object.AllBelow<WFClickableObject>().Find(one => one.Name == leaf)!;
        var shut = door.Object.FirstBelow<SpriteDisplay>()!.Bounds;
        stage.Finger().Tap(new Vector2(shut.Centre.X, Maths.Blend(shut.Bottom, shut.Top, 0.75f)));
        stage.Wait(0.8f);
        Assert.NotEqual(shut, door.Object.FirstBelow<SpriteDisplay>()!.Bounds);
        // There is room behind it only while it is open.
        if (car.Object.AllBelow<WFSocket>().Find(static one => one.Name == "guest") is { } seat) Assert.True(seat.Object.First<PhysicsBody>()!.Works);
    }

    [Fact]
    public void ATapOnAWindowMeansTheDoorOrWhoeverLooksOut()
    {
        Open("home", "FrontYard");
        Call();
        var window = Seat("driver").WorldPosition + new Vector2(0, 1.4f);
        var door = Car.Object.AllBelow<WFEClickObjectAnimation>().Find(static one => one.Name == "door")!;
        stage.Finger().Tap(window).Rest(0.8f);
        Assert.NotEqual(0, door.index);
        stage.Finger().Tap(window).Rest(0.8f);
        Assert.Equal(0, door.index);
        var brother = Named<WFECharacterController>("big-brother");
        stage.Finger().Drag(brother.Head!, window).Rest(1);
        Assert.Equal(Seat("driver"), brother.DraggableObject.CurrentSocketParent);
        stage.Finger().Tap(window).Rest(0.8f);
        Assert.Equal(0, door.index);
    }

    [Theory]
    [InlineData("family-car")]
    [InlineData("ambulance")]
    [InlineData("ice-cream-van")]
    public void AClosedCarDoorOpensForWhoeverIsLetGoBeforeIt(string name)
    {
        Open("home", "FrontYard");
        var car = Call(name);
        var seat = car.Object.AllBelow<WFSocket>().Find(static one => one.Name == "guest")!;
        var brother = Named<WFECharacterController>("big-brother");
        stage.Finger().Drag(brother.Head!, seat.WorldPosition + new Vector2(0, 1.2f));
        stage.Wait(1);
        Assert.Equal(seat, brother.DraggableObject.CurrentSocketParent);
        Assert.True(seat.Object.First<PhysicsBody>()!.Works);
    }

    [Fact]
    public void WhoeverSitsAtAnOpenCarDoorIsGivenABagAndTakenOut()
    {
        Open("home", "FrontYard");
        Call();
        var brother = Named<WFECharacterController>("big-brother");
        var bag = Resources.Get<Template>("bag-teal")!.Copy(new Vector3(Car.WorldPositionX + 4, 0.6f, 0)).First<WFDraggableObject>()!;
        stage.Finger().Drag(brother.Head!, Seat("guest").WorldPosition + new Vector2(0, 1.2f));
        stage.Wait(1);
        var hand = brother.socketData.Hands.First();
        stage.Finger().Drag(bag, hand.WorldPosition + new Vector2(0, 0.3f));
        stage.Wait(1);
        Assert.Contains(bag.CurrentSocketParent, brother.socketData.Hands);
        var belt = Seat("guest").WorldPosition + new Vector2(0, 0.3f);
        stage.Finger().Down(belt).Rest(0.2f).Move(belt + new Vector2(4, 0)).Up();
        stage.Wait(1);
        Assert.Equal("", Passengers());
    }

    [Fact]
    public void TheSideOfABusIsBeforeTheHandsOfItsRiders()
    {
        Open("home", "FrontYard");
        var bus = Call("bus");
        var brother = Named<WFECharacterController>("big-brother");
        bus.Object.AllBelow<WFSocket>().Find(static one => one.Name == "guest-2")!.Receive(brother.DraggableObject);
        stage.Wait(1);
        var bag = Resources.Get<Template>("bag-teal")!.Copy(new Vector3(bus.WorldPositionX, 0.3f, 0)).First<WFDraggableObject>()!;
        foreach (var hand in brother.socketData.Hands)
        {
            stage.Finger().Drag(bag, hand.WorldPosition);
            stage.Wait(1);
            Assert.Null(bag.CurrentSocketParent);
        }

        var apple = Resources.Get<Template>("food/red-apple")!.Copy(new Vector3(bus.WorldPositionX, 0.3f, 0)).First<WFDraggableObject>()!;
        var palm = brother.socketData.Hands.First();
        palm.Receive(apple);
        stage.Wait(1);
        stage.Finger().Drag(apple.WorldPosition, new(bus.WorldPositionX, 0.3f));
        Assert.Same(palm, apple.CurrentSocketParent);
    }

    /// <summary>The seat raises a baby, with what it holds.</summary>
    [Theory]
    [InlineData("baby-sister")]
    [InlineData("big-brother")]
    public void WhatAPassengerHoldsIsPutAwayUntilTheyGetOut(string name)
    {
        Open("home", "FrontYard");
        Call();
        var passenger = Named<WFECharacterController>(name);
        var apple = Resources.Get<Template>("food/red-apple")!.Copy(passenger.Transform.Position).First<WFDraggableObject>()!;
        var hand = passenger.socketData.rightHand!;
        Assert.True(hand.Receive(apple));
        Seat("driver").Receive(passenger.DraggableObject);
        stage.Wait(1);
        Assert.True(apple.LocalPositionY > 1000);
        Seat("driver").Remove(passenger.DraggableObject);
        Assert.Same(hand, apple.CurrentSocketParent);
        Assert.InRange(apple.LocalPositionY, -1, 1);
    }

    [Theory]
    [InlineData("family-car", "driver", 1.45f)]
    [InlineData("bus", "guest-4", 1.65f)]
    [InlineData("ambulance", "driver", 1.6f)]
    [InlineData("ice-cream-van", "driver", 1.6f)]
    public void ASmallPassengerIsTakenOutByTheChin(string name, string seat, float chin)
    {
        Open("home", "FrontYard");
        var car = Call(name);
        var baby = Named<WFECharacterController>("baby-sister").DraggableObject;
        var place = car.Object.AllBelow<WFSocket>().Find(one => one.Name == seat)!;
        place.Receive(baby);
        stage.Wait(1);
        var hold = new Vector2(place.WorldPositionX, car.WorldPositionY + chin);
        stage.Finger().Drag(hold, hold with { Y = 0.8f });
        stage.Wait(1);
        Assert.Equal(0, place.Count);
    }

    [Fact]
    public void NobodyLeavesACarThatLooksNewInTheMorning()
    {
        Open("home", "FrontYard");
        Call();
        Seat("driver").Receive(Named<WFECharacterController>("father").DraggableObject);
        stage.Wait(0.5f);
        Open("home", "FrontYard");
        var (place, before) = (Car.WorldPositionX, Passengers());
        Assert.Equal("driver:father", before);
        Days.Renew();
        Open("home", "FrontYard");
        stage.Wait(0.5f);
        Assert.Equal(before, Passengers());
        Assert.Equal(place, Car.WorldPositionX);

        Travel("museum", "MuseumSteps");
        Days.Renew();
        Open("museum", "MuseumSteps");
        Assert.Equal("luggage backpack", OnRoof());
    }

    [Fact]
    public void NobodyOnABenchDisappearsBehindACar()
    {
        Open("museum", "MuseumSteps");
        var sitter = Named<WFECharacterController>("pupil-curls");
        WFCameraManager.Instance!.SetCameraXPosition(sitter.WorldPositionX);
        stage.Wait(0.2f);
        Call();
        var car = WFUtilities.CalculateBoundsFromRenderers(Car.Object);
        Assert.False(car.xMin < sitter.WorldPositionX && sitter.WorldPositionX < car.xMax);
    }

    [Fact]
    public void NobodyInADoorwayBehindABusTakesWhatIsLetGoBeforeIt()
    {
        Open("fashion", "VanYard");
        var face = Named<WFECharacterController>("model-with-pink-hair").socketData.glasses!;
        WFCameraManager.Instance!.SetCameraXPosition(face.WorldPositionX);
        var bus = Call("bus");
        bus.WorldPositionX = face.WorldPositionX;
        var glasses = Resources.Get<Template>("clothes/round-glasses")!.Copy(new Vector3(face.WorldPositionX, 0.2f, 0)).First<WFDraggableObject>()!;
        stage.Wait(1);
        stage.Finger().Drag(MiddleOf(glasses), face.WorldPosition);
        stage.Wait(1);
        Assert.Null(face.FirstChild);
    }

    /// <summary>A finger lets something down on the pavement, so far below the wall.</summary>
    void PutDown(WFDraggableObject thing, float x, float way)
    {
        thing.WorldPosition = new(x, 3);
        var middle = MiddleOf(thing);
        stage.Finger().Drag(middle, middle - new Vector2(0, way));
        stage.Wait(1);
    }

    [Fact]
    public void WhoeverStandsWhereACarStopsComesBeforeIt()
    {
        Open("home", "FrontYard");
        var x = WFCameraManager.Instance!.CameraTransform!.Position.X - 4.5f;
        var people = new[] { Named<Creature>("big-brother"), Named<Creature>("dog") };
        foreach (var one in people)
        {
            one.PullOutFromMenu();
            PutDown(one.DraggableObject, x, 1.9f);
            x += 1.5f;
        }
        Assert.All(people, static one => Assert.True(one.WorldPosition.Y > 1));
        Call();
        stage.Wait(3);
        Assert.All(people, static one => Assert.InRange(one.WorldPosition.Y, 0, Car.WorldPosition.Y));
    }

    [Fact]
    public void WhoeverABusHidesAsItDrivesAwayStaysWhereTheyWere()
    {
        Open("home", "FrontYard");
        WFCameraManager.Instance!.SetCameraXPosition(7);
        var bus = Call("bus");
        WFCameraManager.Instance.SetCameraXPosition(bus.WorldPositionX + 6);
        stage.Wait(0.5f);
        var people = new[] { Named<Creature>("little-brother"), Named<Creature>("dog") };
        var x = bus.WorldPositionX + 7.5f;
        foreach (var one in people)
        {
            one.PullOutFromMenu();
            PutDown(one.DraggableObject, x, 1.6f);
            x += 1.6f;
        }
        var heights = Array.ConvertAll(people, static one => one.WorldPosition.Y);
        Assert.All(heights, height => Assert.True(height > bus.WorldPosition.Y));
        bus.HideCar();
        stage.WaitUntil(() => !bus.IsDriving, 30);
        stage.Wait(2);
        Assert.Equal(heights, Array.ConvertAll(people, static one => one.WorldPosition.Y));
    }

    [Fact]
    public void ACarBesideTheSignpostLeavesTheButtonToIt()
    {
        Open("hotel", "Driveway");
        var bus = Call("bus");
        bus.FindOtherSocket()!.Receive(WFECharacterController.characters[0].DraggableObject);
        var own = bus.Object.FirstBelow<GPSMapCarStart>(inactiveToo: true)!.go!.Object;
        var signpost = Named<WFClickableObject>("signpost").WorldPositionX;
        bus.WorldPositionX = signpost + 4;
        stage.Frames(2);
        Assert.True(own.Active);
        bus.WorldPositionX = signpost + 1.6f;
        stage.Frames(2);
        Assert.False(own.Active);
    }

    [Fact]
    public void WhatLiesAtTheKerbComesBeforeABusThatStopsThere()
    {
        Open("hotel", "Driveway");
        var bag = Named<WFDraggableObject>("handbag");
        PutDown(bag, WFCameraManager.Instance!.CameraTransform!.Position.X - 2.5f, 1.7f);
        Assert.True(bag.WorldPosition.Y > 1);
        var bus = Call("bus");
        stage.Wait(3);
        Assert.InRange(bag.WorldPositionX - bus.WorldPositionX, -4, 4);
        Assert.InRange(bag.WorldPosition.Y, 0, bus.WorldPosition.Y);
    }

    [Fact]
    public void NobodyIsLeftBehindABusWithNothingButACapInSight()
    {
        Open("mall", "Plaza", share: 0);
        var (bus, guard) = (Call("bus"), Named<Creature>("guard"));
        stage.Wait(3);
        Assert.InRange(guard.WorldPositionX - bus.WorldPositionX, -4, 4);
        Assert.InRange(guard.WorldPosition.Y, 0, bus.WorldPosition.Y);
    }

    [Fact]
    public void APatientTravelsInCastAndHatAndLeavesTheBedsideBehind()
    {
        Open("hospital", "Ward", share: 0.2f);
        var patient = Named<WFECharacterController>("boy-with-a-cast");
        patient.PullOutFromMenu();
        patient.DraggableObject.CurrentSocketParent?.Remove(patient.DraggableObject);
        Scenes.All<WFSocket>().Find(static one => one.Object.Path.EndsWith("ship-bed/lying/sleeper"))!.Receive(patient.DraggableObject);
        stage.Wait(1);
        var air = Scenes.All<Custom.Hospital.WFCHospitalMask>().Find(static one => one.Object.Path.EndsWith("air-cloud/air/hose"))!;
        var mask = Scenes.All<WFDraggableObject>().Find(static one => one.Object.Path.EndsWith("air-cloud/air/rest/air-mask"))!;
        stage.Finger().Down(mask.WorldPosition).Rest(0.2f).Move(patient.socketData.mouth!.WorldPosition, 0.5f).Rest(0.2f).Up();
        stage.Wait(1);
        Assert.True(air.isEquiped);

        patient.DraggableObject.CurrentSocketParent?.Remove(patient.DraggableObject);
        // In bed nobody wears a hat.
        var hat = Resources.Get<Template>("hospital/clothes/head-bandage")!.Copy(patient.Object.Parent).First<WFDraggableObject>()!;
        patient.socketData.hat!.Receive(hat);
        var worn = Worn(patient);
        Assert.Contains("leg-cast", worn);
        Assert.Contains("head-bandage", worn);
        Places.Go(stage, Places.RoomsOf("hospital").ElementAt(1));
        Call();
        Seat("driver").Receive(patient.DraggableObject);
        stage.Wait(1);
        Assert.False(air.isEquiped);
        Assert.Equal(air.StartPos, mask.WorldPosition);
        foreach (var place in (string[])["home", "hospital"])
        {
            Travel(place, Places.RoomsOf(place).ElementAt(1));
            Assert.Equal(worn, Worn(Named<WFECharacterController>("boy-with-a-cast")));
        }
        Assert.Single(Scenes.All<WFDraggableObject>(inactiveToo: true), static one => one.Object.Path.EndsWith("air-cloud/air/rest/air-mask"));

        static string Worn(WFECharacterController person) => string.Join(' ', person.Object.AllBelow<WFDraggableObject>(inactiveToo: true).Select(static one => one.Name).Order());
    }

    [Fact]
    public void WhoeverSitsInTheAmbulanceBeforeTheHospitalComesAlongToTheSchoolAndBack()
    {
        Open("hospital", "AmbulanceDrive");
        var grandpa = Named<WFECharacterController>("grandpa-in-pyjamas");
        grandpa.PullOutFromMenu();
        grandpa.DraggableObject.CurrentSocketParent?.Remove(grandpa.DraggableObject);
        Scenes.All<WFSocket>().Find(static one => one.Object.Path.EndsWith("parked-ambulance/guest"))!.Receive(grandpa.DraggableObject);
        stage.Wait(1);
        foreach (var (place, room) in new[] { ("school", "SchoolYard"), ("hospital", "AmbulanceDrive") })
        {
            Drive(place);
            Open(place, room);
            var ambulance = Named<GPSMapCar>("ambulance");
            WaitFor(ambulance);
            Assert.Same(ambulance, Named<WFECharacterController>("grandpa-in-pyjamas").Object.FirstAbove<GPSMapCar>());
        }
    }

    [Fact]
    public void TwoFriendsAPetAndAFullBagSeeAllPlacesAndComeHome()
    {
        Open("home", "FrontYard");
        var bus = Call("bus");
        var father = Named<WFECharacterController>("father");
        var bag = Resources.Get<Template>("bags/backpack")!.Copy(father.Object.Parent).First<WFDraggableObject>()!;
        foreach (var thing in (string[])["food/banana", "food/pear"]) bag.Object.AllBelow<WFSocket>().Find(static one => one.Name == "contents")!.Receive(Resources.Get<Template>(thing)!.Copy(father.Object.Parent).First<WFDraggableObject>()!);
        father.socketData.Hands.First().Receive(bag);
        foreach (var (seat, name) in new[] { ("guest-1", "father"), ("guest-2", "big-brother"), ("guest-4", "dog") })
            bus.Object.AllBelow<WFSocket>().Find(one => one.Name == seat)!.Receive(Named<Creature>(name).DraggableObject);
        stage.Wait(1);
        var before = InBus();
        Assert.Equal("guest-1:father guest-2:big-brother guest-4:dog; banana(Clone) pear(Clone)", before);

        var left = Places.Names.Where(static place => place != "home").ToHashSet();
        while (left.Count > 0) Visit(left.MinBy(Distance)!);
        Visit("home");

        void Visit(string place)
        {
            left.Remove(place);
            // They are in a hurry.
            GPSMap.instance!.animationSpeed = 100;
            Drive(place);
            Open(place, Places.RoomsOf(place).ElementAt(1), share: WFCameraManager.StayInRoom);
            bus = Named<GPSMapCar>("bus");
            bus.carSpeed = 100;
            var signpost = Named<WFClickableObject>("signpost");
            // It looks where the bus will stop.
            stage.WaitUntil(() => bus.IsVisible, 30);
            stage.Frames(2);
            var look = WFCameraManager.Instance!.CameraTransform!.Position.X;
            WFCameraManager.Instance.SetCameraXPosition(signpost.WorldPositionX);
            stage.Frames(1);
            Assert.Equal(signpost, Finger.TakenAt!(signpost.WorldPosition + new Vector2(0, 2)));
            WFCameraManager.Instance.SetCameraXPosition(look);
            stage.WaitUntil(() => bus.IsVisible && !bus.IsDriving, 60);
            Assert.Equal(before, InBus());
            var (outline, view) = (WFUtilities.CalculateBoundsFromRenderers(bus.Object), WFCameraBounds.Instance!.Rect);
            Assert.True(outline.xMin > view.xMin && outline.xMax < view.xMax, $"{place}: {outline.xMin} to {outline.xMax} in {view.xMin} to {view.xMax}");
            WFCameraManager.Instance.SetCameraXPosition(signpost.WorldPositionX);
            stage.Frames(1);
            var go = Named<WFRoomNavigator>("go");
            Assert.True(go.Object.IsShown, place);
            stage.Finger().Tap(go);
            stage.WaitUntil(static () => WFCameraManager.Instance!.currentRoom!.RoomName == GPSMap.RoomName, 5);
            stage.Press(Key.Back);
            stage.Wait(1);
            Assert.Equal(Places.RoomsOf(place).ElementAt(1), WFCameraManager.Instance!.currentRoom!.RoomName);
        }

        string InBus() => string.Join(' ', bus.Object.AllBelow<Creature>().Select(static one => $"{one.DraggableObject.CurrentSocketParent!.Name}:{one.Name}").Order())
            + "; " + string.Join(' ', bus.Object.AllBelow<WFDraggableObject>().Where(static one => one.Object.Parent!.Name == "contents").Select(static one => one.Name).Order());

        static float Distance(string place) => Vector2.Distance(Named<GPSMapGameHandler>(place).WorldPosition, GPSMap.instance!.currentPin!.Position.Flat());
    }

    /// <summary>They are left in two rooms, the bag beside them, and both places are opened in between.</summary>
    [Theory]
    [InlineData("haunted")]
    [InlineData("wedding")]
    public void FriendsPetAndBagThatWereLeftSomewhereAreFetchedTheNextDay(string place)
    {
        Open("home", "FrontYard");
        Call();
        var all = CountAll();
        var father = Named<WFECharacterController>("father");
        father.PullOutFromMenu();
        var bag = Named<WFDraggableObject>("backpack");
        foreach (var name in (string[])["torch", "cup", "spoon"]) bag.Object.AllBelow<WFSocket>().Find(static one => one.Name == "contents")!.Receive(Named<WFDraggableObject>(name));
        father.socketData.Hands.First().Receive(bag);
        Seat("driver").Receive(father.DraggableObject);
        Seat("guest").Receive(Named<Creature>("dog").DraggableObject);
        stage.Wait(1);
        var (before, things) = (Passengers(), Luggage());
        Assert.Contains("torch", things);
        Drive(place);

        var rooms = Places.RoomsOf(place).ToList();
        Open(place, rooms[1]);
        WaitFor(Car);
        foreach (var (name, room) in new[] { ("father", rooms[2]), ("dog", rooms[1]) })
        {
            Places.Go(stage, room);
            Leave(Named<Creature>(name).DraggableObject, 0);
            if (name == "father") Leave(Named<WFDraggableObject>("backpack"), 1.5f);
            stage.Wait(1);
        }

        Open("home", "Hall");
        stage.Wait(1);
        Assert.True(Named<WFECharacterController>("father").IsInMenu());
        Assert.Null(Scenes.All<Creature>(inactiveToo: true).Find(static one => one.Name == "dog"));

        Open(place, rooms[1]);
        father = Named<WFECharacterController>("father");
        father.PullOutFromMenu();
        father.socketData.Hands.First().Receive(Named<WFDraggableObject>("backpack"));
        Seat("driver").Receive(father.DraggableObject);
        Seat("guest").Receive(Named<Creature>("dog").DraggableObject);
        stage.Wait(1);
        Assert.Equal(before, Passengers());
        Travel("home", "FrontYard");
        Assert.Equal(before, Passengers());
        Assert.Equal(things, Luggage());
        Assert.Equal(all, CountAll());

        static string Luggage() => string.Join(' ', Car.Object.AllBelow<WFDraggableObject>(inactiveToo: true).Select(static one => one.Name).Order());

        static string CountAll() => string.Join(' ', ((string[])["father", "dog", "backpack", "torch"]).Select(static name => Scenes.All<WFDraggableObject>(inactiveToo: true).Count(one => one.Name == name)));

        static void Leave(WFDraggableObject thing, float aside)
        {
            thing.CurrentSocketParent?.Remove(thing);
            thing.WorldPosition = new(WFCameraBounds.Instance!.Rect.center.X + aside, 3);
            thing.DropSilently();
        }
    }

    /// <summary>What comes out of a thing is drawn for the place that it is from.</summary>
    [Fact]
    public void AThingFromHomeFoamsInAPlaceThatHasNoFoam()
    {
        Open("apartment", Places.RoomsOf("apartment").ElementAt(1));
        Assert.NotNull(Resources.Get<Template>("home/bathroom/warm-mist")!.Root.First<ParticleDisplay>()!.Sprite);
    }

    [Fact]
    public void APetRidesAlongInACarThatIsPulledOff()
    {
        Open("home", "FrontYard");
        Call();
        stage.Finger().Drag(Car.WorldPosition + new Vector2(0, 0.8f), Car.WorldPosition + new Vector2(2, 0.8f));
        stage.Wait(1);
        Assert.Equal("FrontYard", WFCameraManager.Instance!.currentRoom!.RoomName);

        var dog = Scenes.All<WFEPetController>().Find(static one => one.bodyType == WFEPetController.PetBodyType.Dog)!;
        Seat("guest").Receive(dog.DraggableObject);
        stage.Wait(1);
        var before = Passengers();
        stage.Finger().Drag(Car.WorldPosition + new Vector2(0, 0.8f), Car.WorldPosition + new Vector2(2, 0.8f));
        stage.WaitUntil(static () => WFCameraManager.Instance!.currentRoom!.RoomName == GPSMap.RoomName, 5);
        foreach (var (place, room) in new[] { ("museum", "MuseumSteps"), ("home", "FrontYard") })
        {
            Travel(place, room);
            Assert.Equal(before, Passengers());
            Assert.Single(Scenes.All<WFEPetController>(inactiveToo: true), one => one.Name == before.Split(':')[1]);
        }
    }

    [Fact]
    public void WhoeverSitsInACarThatIsElsewhereWaitsInTheTray()
    {
        Open("home", "FrontYard");
        Call();
        var (father, baby) = (Named<WFECharacterController>("father"), Named<WFECharacterController>("baby-sister"));
        Seat("driver").Receive(father.DraggableObject);
        stage.Wait(1);
        baby.PullOutFromMenu();
        father.socketData.Hands.First().Receive(baby.DraggableObject);
        Travel("museum", "MuseumSteps");
        Assert.Contains("driver:father", Passengers());
        Assert.InRange(Named<WFECharacterController>("baby-sister").WorldPosition.Y, 0, 4);

        Open("home", "FrontYard");
        stage.Wait(3);
        Assert.False(Car.IsVisible);
        Assert.True(Named<WFECharacterController>("father").IsInMenu());
        Call();
        stage.Wait(1);
        Assert.Contains("driver:father", Passengers());
        Places.Go(stage, "Hall");
        stage.Wait(2);
        Assert.False(Named<WFECharacterController>("father").IsInMenu());
        Places.Go(stage, "FrontYard");
        Car.HideCar();
        stage.WaitUntil(static () => !Car.IsDriving, 30);
        stage.Wait(2);
        Assert.True(Named<WFECharacterController>("father").IsInMenu());
    }

    [Fact]
    public void ACarStaysWhereItWasLeftWhileAnotherPlaceIsOpen()
    {
        Open("museum", "MuseumSteps");
        Call();
        var place = Car.WorldPosition;
        Open("home", "FrontYard");
        stage.Wait(1);
        Assert.False(Car.IsVisible);
        Open("museum", "MuseumSteps");
        stage.Wait(1);
        Assert.True(Car.IsVisible);
        Assert.Equal(place.X, Car.WorldPosition.X, 0.2f);
    }

    [Theory]
    [InlineData("home", "Hall")]
    [InlineData("mall", "GroundFloor")]
    public void TheCarButtonShowsTheCarsAndLeadsNowhere(string place, string room)
    {
        Open(place, room);
        Named<WFInterfaceButton>("cars").Clicked(default);
        stage.Wait(1);
        var row = Scenes.First<GPSCreateCarButtonsBehaviour>()!.carButtonParent!;
        Assert.True(row.IsVisible && row.elements.Count > 0);
        Assert.Empty(apps.Launched);

        // The faces of the people take their place.
        Named<WFInterfaceButton>("people").Clicked(default);
        stage.Wait(2);
        Assert.False(row.IsVisible);
    }

    [Fact]
    public void TheButtonOfTheCarsCallsOneAndTheSignpostLeadsToTheMap()
    {
        for (var day = 1; day <= 3; day++)
        {
            Open("home", "FrontYard");
            if (day == 2)
            {
                Assert.True(Car.IsVisible);
                Car.HideCar();
                stage.WaitUntil(static () => !Car.IsDriving, 30);
            }
            if (!Car.IsVisible)
            {
                Named<WFInterfaceButton>("cars").Clicked(default);
                stage.Wait(2);
                Assert.Empty(apps.Launched);
                Assert.True(Scenes.First<GPSCreateCarButtonsBehaviour>()!.carButtonParent!.IsVisible);
                Scenes.All<GPSCarButton>().Find(static one => one.MapCar == Car)!.Object.First<WFInterfaceButton>()!.Clicked(default);
                WaitFor(Car);
            }
            var go = Named<WFRoomNavigator>("go");
            stage.WaitUntil(() => go.Object.IsShown, 3);
            stage.Finger().Tap(go);
            stage.WaitUntil(static () => WFCameraManager.Instance!.currentRoom!.RoomName == GPSMap.RoomName, 5);
        }
    }

    [Fact]
    public void TheSignpostLeadsToTheMapAlsoWithoutACarAndTellsOfOneOnEveryDay()
    {
        Open("home", "FrontYard");
        stage.Finger().Tap(Named<WFClickableObject>("signpost"));
        stage.WaitUntil(static () => WFCameraManager.Instance!.currentRoom!.RoomName == GPSMap.RoomName, 5);

        Open("home", "FrontYard");
        Assert.False(Named<WFRoomNavigator>("go").Object.IsShown);
        Call();
        Assert.True(Named<WFRoomNavigator>("go").Object.IsShown);
    }

    void OpenMap()
    {
        Open("home", "FrontYard");
        Places.Go(stage, GPSMap.RoomName);
        stage.Wait(1);
    }

    [Theory]
    [InlineData(-0.9f, 1.2f, 0.03f)]
    [InlineData(0, 0.5f, 0.7f)]
    [InlineData(1.46f, 0.4f, 0.1f)]
    public void AnyPressOnAHouseOrItsPinDrawsTheWay(float x, float y, float seconds)
    {
        OpenMap();
        stage.Finger().Down(Shown("museum") + new Vector2(x, y)).Rest(seconds).Up();
        stage.WaitUntil(static () => GPSMap.instance!.goButton!.Object.IsShown, 30);
    }

    [Theory]
    [InlineData(1024, 768)]
    [InlineData(1280, 800)]
    [InlineData(1680, 720)]
    public void TheMapFillsAnyWindowWithItsButtonsInView(int width, int height)
    {
        Open("home", "FrontYard");
        (Screen.Width, Screen.Height) = (width, height);
        Places.Go(stage, GPSMap.RoomName);
        stage.Wait(0.5f);
        Assert.Equal(new(0, 0, 1, 1), WFCameraManager.Instance!.GameCamera!.ViewPart);
        var (map, view) = (GPSMap.instance!, WFCameraBounds.Instance!.Rect);
        Assert.All(map.buttons.Where(static button => button.Object.IsShown), button => Assert.InRange(button.Position.X, view.xMin + 0.5f, view.xMax));
        var land = map.Object.FirstBelow<GPSMapSlider>()!.ContentBounds;
        Assert.True(land.Left <= view.xMin && land.Right >= view.xMax);
    }

    [Fact]
    public void TheMapFollowsAFingerThatBeganOnAHouse()
    {
        OpenMap();
        var before = Shown("museum");
        stage.Finger().Down(before + new Vector2(0, 0.5f)).Move(before + new Vector2(-3, 0.5f)).Rest(0.1f).Up();
        stage.Wait(1);
        Assert.InRange(Shown("museum").X - before.X, -3.5f, -2);
        Assert.False(GPSMap.instance!.goButton!.Object.IsShown);
    }

    [Fact]
    public void AQuickSwipeThatBeginsOnAHouseMovesTheMapAsFarAsOneBesideIt()
    {
        OpenMap();
        var town = Named<GPSMapSlider>("town").Transform;
        var house = Shown("museum") + new Vector2(0, 0.5f);
        var meadow = At("duck") - new Vector2(0, 1);
        Assert.InRange(Swiped(house), Swiped(meadow) * 0.8f, Swiped(meadow));

        Vector2 At(string name) => MiddleOf(town.Child(name)!);

        float Swiped(Vector2 from)
        {
            var before = town.Position;
            stage.Finger().Down(from).Move(from - new Vector2(3, 0), 0.1f).Up().Rest(1);
            var way = before.X - town.Position.X;
            town.Position = before;
            return way;
        }
    }

    [Fact]
    public void WhoeverLeavesTheMapOnTheWayHearsNoArrival()
    {
        OpenMap();
        Named<GPSMapGameHandler>("museum").gameButton!.SimulatePointerDown(default);
        stage.WaitUntil(static () => GPSMap.instance!.goButton!.Object.IsShown, 30);
        stage.Finger().Tap(GPSMap.instance!.goButton!).Rest(1).Tap(GPSMap.instance!.exitButton!);
        stage.Wait(0.3f);
        Assert.Equal("FrontYard", WFCameraManager.Instance!.currentRoom!.RoomName);
        Assert.DoesNotContain(Scenes.All<SoundSource>(), static source => source.IsPlaying && source.Clip?.Name == "bicycle-bell");
    }

    /// <summary>Where a house stands, once the map lies so that it is in the picture.</summary>
    static Vector2 Shown(string house)
    {
        var town = Named<GPSMapSlider>("town").Transform;
        town.Position = town.Position with { Y = 0 };
        return Named<GPSMapGameHandler>(house).WorldPosition;
    }

    [Fact]
    public void TheWayToTheMapIsOpenAlsoBehindALongBus()
    {
        Open("mall", "Plaza");
        var (bus, go) = (Call("bus"), Named<WFRoomNavigator>("go"));
        bus.WorldPositionX = go.WorldPositionX;
        stage.Frames(2);
        stage.Finger().Tap(go);
        stage.WaitUntil(static () => WFCameraManager.Instance!.currentRoom!.RoomName == GPSMap.RoomName, 5);

        // The next day the map still shows which car waits.
        Open("mall", "Plaza");
        stage.Wait(1);
        Assert.Equal(Named<GPSMapCar>("bus").mapSprite, GPSMap.instance!.car!.Object.FirstBelow<SpriteDisplay>()!.Sprite);
    }

    [Fact]
    public void APlaceThatDoesNotOpenCostsNothing()
    {
        // Those in the tray. What stands on the cars, which all places share, belongs to the one that saved it last.
        static int Visitors() => Scenes.All<WFShareItem>(inactiveToo: true).Count(static one => !one.shareInformations.BelongToThisGame() && one.Object.FirstAbove<GPSMapCar>() == null);

        Open("museum", "MuseumSteps");
        Open("home", "FrontYard");
        Call();
        var visitors = Visitors();
        Assert.NotEqual(0, visitors);
        apps.Works = false;
        Drive("museum");
        stage.Wait(1);
        Assert.False(WFGameManager.Instance!.IsPaused);
        Assert.Equal(visitors, Visitors());
        Assert.Equal("FrontYard", WFCameraManager.Instance!.currentRoom!.RoomName);
        Open("home", "FrontYard");
        Assert.True(Car.IsVisible);
    }

    [Theory]
    [InlineData(null)]
    [InlineData("not a record")]
    [InlineData("""{ "Version": 10, "CarAppIdentifier": "com.lanterby.museum", "Car": "no such car" }""")]
    [InlineData("""{ "Version": 10, "CarAppIdentifier": "com.lanterby.park", "Car": "bus" }""")]
    public void ALetterThatIsMissingOrDamagedBringsNobodyAndHarmsNothing(string? letter)
    {
        Open("museum", "MuseumSteps");
        days.Close();
        var path = Directory.GetFiles(days.Folder, "GPSState.json", SearchOption.AllDirectories).Single();
        if (letter == null) File.Delete(path);
        else File.WriteAllText(path, letter);
        Open("museum", "MuseumSteps", letter is ['n', ..] ? "JsonReaderException" : null);
        stage.Wait(1);
        Assert.DoesNotContain(Scenes.All<GPSMapCar>(), static car => car.IsVisible);
        Assert.Equal(letter?.Contains("park") == true, File.Exists(path) && File.ReadAllText(path).Contains("com.lanterby"));
    }
}
