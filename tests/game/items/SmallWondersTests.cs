namespace Wrenfold.Tests;

/// <summary>Small things of house and garden that answer where they are held, put or left.</summary>
public sealed class SmallWondersTests : AtHome
{
    [Fact]
    public void ACapsuleOpensOnceAndComesBackClosed()
    {
        Open("ChildrenRoom", 0.2f);
        WFEBallWithToy Capsule() => Thing("capsule").Object.First<WFEBallWithToy>()!;
        string Shown() => $"{Capsule().mainSprite!.Object.Active} {Capsule().toySprite!.Object.Active}";
        stage.Wait(0.3f);
        Assert.Equal("True False", Shown());
        finger.Tap(MiddleOf(Thing("capsule")));
        Assert.Equal("False True", Shown());

        // The toy stays as long as it would have stayed, counted anew.
        stage.Wait(60);
        Open("ChildrenRoom", 0.2f);
        stage.Wait(80);
        Assert.Equal("False True", Shown());
        stage.Wait(13);
        Assert.Equal("True False", Shown());
        // The present of the day comes another time.
        Scenes.First<WFDayReward>(inactiveToo: true)!.shouldNotShow += static () => true;
        stage.Wait(35);
        finger.Tap(MiddleOf(Thing("capsule")));
        Assert.Equal("False True", Shown());
    }

    [Fact]
    public void AToyOutOfACapsuleStaysInTheHandThatHoldsIt()
    {
        Open("ChildrenRoom", 0.2f);
        Scenes.First<WFDayReward>(inactiveToo: true)!.shouldNotShow += static () => true;
        stage.Wait(0.3f);
        var capsule = Thing("capsule");
        finger.Tap(MiddleOf(capsule)).Rest(85);
        finger.Down(MiddleOf(capsule)).Rest(8);
        Assert.True(capsule.IsMoving);
    }

    [Fact]
    public void ASnowballMeltsWhenNobodyTouchesIt()
    {
        Open("FrontYard", 0.2f);
        var heap = The<WFClickSpawner>("snow-heap");
        finger.Down(heap.WorldPosition + new Vector2(0, 0.5f)).Move(heap.WorldPosition + new Vector2(1.2f, 0.2f)).Up().Rest(1);
        Assert.Equal(2, heap.AvailItemsCount);
        var ball = Thing("snowball");
        Assert.True(ball.socketIgnoreInterogations.Invoke(Scenes.All<WFEBag>()[0].socket!));
        stage.Wait(15);
        finger.Down(MiddleOf(ball)).Rest(0.3f).Up().Rest(15);
        Assert.Equal(2, heap.AvailItemsCount);
        stage.Wait(7);
        Assert.Equal(3, heap.AvailItemsCount);
    }

    [Fact]
    public void EachBlockHasItsPlace()
    {
        Open("ChildrenRoom", 0.2f);
        var places = Scenes.All<WFSocket>().Where(static one => one.Object.Parent?.Name == "block-box").ToDictionary(static one => one.Name);
        bool Fits(string thing, string place) => Thing(thing).ContainsSocketTag(places[place].socketTag) != null && !places[place].draggableIgnoreInterogations.Invoke(Thing(thing), default);
        Assert.True(Fits("block-blue", "blue") && Fits("block-red", "red") && Fits("block-red", "roof") && Fits("block-lime", "lime"));
        Assert.False(Fits("block-blue", "red") || Fits("yo-yo", "blue") || Fits("yo-yo", "roof"));
        finger.Down(MiddleOf(Thing("block-blue"))).Rest(0.3f).Move(places["blue"].WorldPosition + new Vector2(0, 0.3f)).Rest(0.2f).Up().Rest(0.3f);
        Assert.Same(places["blue"], Thing("block-blue").CurrentSocketParent);
    }

    [Fact]
    public void TheLetterBoxKeepsOnlyMail()
    {
        Open("FrontYard", 0.8f);
        var mail = Place("letter-box", "mail");
        Assert.False(mail.Receive(Thing("sparkler")));
        Assert.True(mail.Receive(Thing("envelope")));
    }

    [Fact]
    public void AThermometerOutOfAHandClosesTheMouthUntilItIsTakenAlsoOvernight()
    {
        Open("Bedroom", 1);
        var brother = Person("big-brother");
        BringIn(brother, new(Thing("thermometer").WorldPositionX - 2, 0.6f));
        Carry(Thing("thermometer"), brother.socketData.leftHand!.WorldPosition);
        var mouth = brother.socketData.mouth!;
        finger.Down(MiddleOf(Thing("thermometer"))).Rest(0.3f).Move(mouth.WorldPosition).Rest(0.3f).Up().Rest(0.3f);
        Assert.Same(mouth.Object, Thing("thermometer").Object.Parent);

        Open("Bedroom", 1);
        mouth = Person("big-brother").socketData.mouth!;
        var thing = Thing("thermometer");
        Assert.Same(mouth.Object, thing.Object.Parent);
        Assert.False(mouth.Object.First<BoxCollider>() is IHoldable { Works: true });
        finger.Down(MiddleOf(thing)).Rest(0.3f).Move(MiddleOf(thing) + new Vector2(2, -1)).Up().Rest(1);
        Assert.NotSame(mouth.Object, thing.Object.Parent);
        Assert.True(mouth.Object.First<BoxCollider>() is IHoldable { Works: true });
    }

    [Fact]
    public void AFilmCameraTakesBothHands()
    {
        Open("LivingRoom", 1);
        var brother = Person("big-brother");
        var (left, right) = (brother.socketData.leftHand!, brother.socketData.rightHand!);
        TakeOut(brother, new(Thing("drumstick").WorldPositionX - 2.5f, 0.5f));
        Tray.HideMenu(true);
        Assert.True(right.Receive(Thing("drumstick")));
        Assert.True(left.Receive(Thing("video-camera")));
        Assert.Equal((0, false), (right.Count, right.Works));

        Open("LivingRoom", 1);
        brother = Person("big-brother");
        (left, right) = (brother.socketData.leftHand!, brother.socketData.rightHand!);
        Assert.False(right.Works);
        left.Remove(left.FirstChild);
        Assert.True(right.Works);
    }

    [Fact]
    public void WhoIsLaidInTheBunkBedFindsABlanket()
    {
        Open("Bedroom", 1);
        WFEAutoPositionBed Bed() => Scenes.All<WFEAutoPositionBed>()[0];
        string Blankets() => $"{Bed().firstBlanket!.Active} {Bed().secondBlanket!.Active}";
        var (up, down) = (Bed().WorldPosition + new Vector2(-0.5f, 2.9f), Bed().WorldPosition + new Vector2(-0.5f, 0.3f));
        Assert.Equal("False False", Blankets());
        TakeOut(Person("big-brother"), up);
        Assert.Equal("False True", Blankets());

        Open("Bedroom", 1);
        Assert.Equal("False True", Blankets());
        TakeOut(Person("little-sister"), down);
        Assert.Equal("True True", Blankets());
        TakeOut(Person("father"), down);
        Assert.NotEqual(CharState.Sleeping, Person("father").charState);
        Tray.HideMenu(true);
        stage.Wait(0.5f);

        Assert.Equal(CharState.Sleeping, Person("big-brother").charState);
        Carry(Person("big-brother"), Bed().WorldPosition + new Vector2(-4, -1.2f));
        Assert.Equal((CharState.Standing, "True False"), (Person("big-brother").charState, Blankets()));
    }

    [Fact]
    public void WhoeverIsPutOnTheUpperPillowHeadFirstSleepsThere()
    {
        Open("Bedroom", 1);
        var bed = Scenes.All<WFEAutoPositionBed>()[0];
        BringIn(Person("father"), bed.WorldPosition + new Vector2(-3.5f, -1.2f));
        finger.Drag(Person("father").Head!.Bounds.Centre.Flat(), bed.WorldPosition + new Vector2(-0.5f, 2.9f)).Rest(1);
        Assert.Equal((false, true), (bed.firstBlanket!.Active, bed.secondBlanket!.Active));
    }

    [Fact]
    public void ATapOnWhoeverSleepsInTheBunkBedLeavesThemThere()
    {
        Open("Bedroom", 1);
        BringIn(Person("big-brother"), Scenes.All<WFEAutoPositionBed>()[0].WorldPosition + new Vector2(-0.5f, 2.9f));
        for (var day = 1; day <= 2; day++)
        {
            finger.Tap(Person("big-brother").Head!).Rest(1);
            Assert.Equal((true, CharState.Sleeping), (Person("big-brother").Object.IsShown, Person("big-brother").charState));
            Open("Bedroom", 1);
        }
    }

    [Theory, InlineData(false), InlineData(true)]
    public void ABlanketCoversNobodyWhoHasGoneElsewhere(bool isFarAway)
    {
        Open("Bedroom", 1);
        WFEAutoPositionBed Bed() => Scenes.All<WFEAutoPositionBed>()[0];
        TakeOut(Person("big-brother"), Bed().WorldPosition + new Vector2(-0.5f, 2.9f));
        Tray.HideMenu(true);
        Assert.True(Bed().secondBlanket!.Active);
        Go("LivingRoom");
        if (isFarAway) Visit("mall", "Plaza");
        BringIn(Person("big-brother"), WFCameraBounds.Instance!.WorldPosition with { Y = 0.8f });
        if (isFarAway) Visit("home", "Bedroom", 1);
        else Go("Bedroom", 1);
        Assert.False(Bed().secondBlanket!.Active);
        BringIn(Person("little-sister"), Bed().WorldPosition + new Vector2(-0.5f, 2.9f));
        Assert.True(Bed().secondBlanket!.Active);
    }

    [Fact]
    public void ADogInTheBunkBedLiesUnderABlanketToo()
    {
        Open("Bedroom", 1);
        var bed = Scenes.All<WFEAutoPositionBed>()[0];
        var dog = Scenes.All<WFEPetController>(inactiveToo: true).Find(static pet => pet.bodyType == WFEPetController.PetBodyType.Dog)!;
        TakeOut(dog, bed.WorldPosition + new Vector2(-0.5f, 0.3f));
        Assert.Equal((true, bed.firstBlanket), (bed.firstBlanket!.Active, dog.DraggableObject.CurrentSocketParent?.Transform.Parent?.Object));
    }

    /// <summary>How far a thing turns to both sides within some seconds.</summary>
    (float Least, float Most) Turns(WFDraggableObject thing, float seconds = 3)
    {
        var (least, most) = (0f, 0f);
        for (var end = Clock.Now + seconds; Clock.Now < end; stage.Frames(1))
        {
            var turn = Maths.AngleBetween(0, thing.LocalRotation);
            (least, most) = (MathF.Min(least, turn), MathF.Max(most, turn));
        }
        return (MathF.Round(least), MathF.Round(most));
    }

    [Fact]
    public void ABagSwingsInTheHandAndRestsWithWhoeverWaitsInTheTray()
    {
        Open("Hall", 0.5f);
        var brother = Person("big-brother");
        BringIn(brother, new(Thing("Paper bag").WorldPositionX + 2.5f, 0.7f));
        Assert.True(brother.socketData.leftHand!.Receive(Thing("Paper bag")));
        Assert.Equal((-7, 7), Turns(Thing("Paper bag")));

        Open("Hall", 0.5f);
        Assert.Equal((-7, 7), Turns(Thing("Paper bag")));
        Go("LivingRoom", 1);
        var bag = Person("big-brother").socketData.leftHand!.FirstChild!;
        Assert.Equal((0, 0), Turns(bag));
        Go("Hall", 0.5f);
        Assert.Equal((-7, 7), Turns(bag));
        Person("big-brother").socketData.leftHand!.Discard(bag);
        stage.Wait(0.2f);
        Assert.Equal((0, 0), Turns(bag));
    }

    [Fact]
    public void ABackpackSwingsOnItsHookAndHangsStraightInTheMorning()
    {
        Open("Hall", 0.3f);
        var hook = Place("coat-hooks", "hook-4");
        var bag = Thing("backpack");
        bag.WorldPosition = hook.WorldPosition + new Vector2(0, -3.2f);
        stage.Frames(2);
        finger.Down(MiddleOf(bag)).Rest(0.3f).Move(hook.WorldPosition + new Vector2(0, -0.4f) + finger.Place - bag.WorldPosition).Rest(0.5f).Up().Rest(0.5f);
        Assert.Same(hook, bag.CurrentSocketParent);
        Assert.Equal((-6, 6), Turns(bag));
        Open("Hall", 0.3f);
        Assert.Equal((0, 0), Turns(Place("coat-hooks", "hook-4").FirstChild!));
    }

    [Theory]
    [InlineData("Paper bag", -2, "somebody calls")]
    [InlineData("backpack", -0.4f, "the hook does not take it")]
    public void ABagThatIsLetGoLiesStill(string name, float height, string end)
    {
        Open("Hall", 0.3f);
        var (bag, hook) = (Thing(name), Place("coat-hooks", "hook-4"));
        bag.WorldPosition = hook.WorldPosition + new Vector2(0, -3.2f);
        stage.Frames(2);
        finger.Down(MiddleOf(bag)).Rest(0.3f).Move(hook.WorldPosition + new Vector2(0, height) + finger.Place - bag.WorldPosition).Rest(0.5f);
        Assert.NotEqual((0, 0), Turns(bag));
        if (end == "somebody calls")
        {
            World.Pause(true);
            World.Pause(false);
        }
        else hook.OnBeforeReceivedObject += (_, thing) => hook.RemoveOnBeforeRecieveObject(thing);
        finger.Up().Rest(1.5f);
        Assert.Equal((null, (0, 0)), (bag.CurrentSocketParent, Turns(bag)));
    }

    [Fact]
    public void DyeTakesHairAndRollersAndIsWashedOut()
    {
        Open("Bathroom", 1);
        var brother = Person("big-brother");
        BringIn(brother, new(Thing("dye-blue").WorldPositionX - 3, 0.6f));
        var rollers = Thing("hair_rollers");
        Assert.True(brother.socketData.wig!.Receive(rollers));
        var natural = brother.visualData.hairRenderer!.Color;
        string Hair() => brother.visualData.hairRenderer!.Color == natural ? "natural" : "dyed";
        void Use(string tool) => finger.Down(MiddleOf(Thing(tool))).Rest(0.3f).Move(brother.socketData.hat!.WorldPosition).Rest(0.2f).Move(brother.WorldPosition + new Vector2(2, 0.3f)).Up().Rest(0.5f);

        Use("dye-blue");
        var blue = Thing("dye-blue").Object.First<WFEHairColor>()!.myColor;
        var colour = rollers.Object.AllBelow<SpriteDisplay>().Find(static one => one.Name == "rollers")!;
        Assert.Equal((blue, blue, true), (brother.visualData.hairRenderer!.Color, colour.Color, brother.visualData.isHairColorChanged));
        Use("dye-remover");
        Assert.Equal(("natural", false), (Hair(), brother.visualData.isHairColorChanged));
    }

    [Fact]
    public void ADandelionBlowsFadesInTheHandAndGrowsAnew()
    {
        Open("FrontYard", 0.4f);
        var flower = Thing("dandelion");
        var (home, brother) = (flower.WorldPosition, Person("big-brother"));
        finger.Tap(MiddleOf(flower)).Rest(0.1f);
        Assert.Single(flower.Object.AllBelow<ParticleEffect>(), static effect => effect.Object.Parent!.Name == "dandelion");
        stage.Wait(5);
        Assert.DoesNotContain(flower.Object.AllBelow<ParticleEffect>(), static effect => effect.Object.Parent!.Name == "dandelion");

        Assert.True(brother.socketData.leftHand!.Receive(flower));
        stage.Wait(6);
        Assert.InRange(flower.Sprites!.MainSprite!.Color.A, 0.1f, 0.9f);
        stage.Wait(40);
        Assert.Equal((0, 1f), (brother.socketData.leftHand!.Count, flower.Sprites!.MainSprite!.Color.A));
        Assert.InRange(Vector2.Distance(home, flower.WorldPosition), 0, 0.2f);
        Assert.True(flower.Physics.DraggableCollider!.Works && flower.Sprites.Object.Active);
    }

    [Fact]
    public void ASparklerGlowsInTheFingersAndSparksInAHandAndOnTheCake()
    {
        Open("FrontYard", 0.4f);
        var sparkler = Thing("sparkler");
        var (glow, sparks) = (sparkler.Object.First<WFEOnHoldObject>()!.myObject!, sparkler.Object.First<WFEOnReceiveParticleSystem>()!);
        Assert.False(glow.Active);
        finger.Down(MiddleOf(sparkler)).Rest(0.3f);
        Assert.True(glow.Active);
        finger.Up().Rest(0.2f);
        Assert.False(glow.Active);
        foreach (var place in new[] { Person("big-brother").socketData.rightHand!, Place("BigCake", "top") })
        {
            Assert.True(place.Receive(sparkler));
            stage.Wait(1);
            Assert.True(sparks.myPs!.particleSys!.IsEmitting);
            place.Discard(sparkler);
            Assert.False(sparks.myPs.particleSys.IsEmitting);
        }

        Assert.True(Place("BigCake", "top").Receive(sparkler));
        Open("FrontYard", 0.4f);
        Assert.True(Thing("sparkler").Object.First<WFEOnReceiveParticleSystem>()!.myPs!.particleSys!.IsEmitting);
        Assert.False(Place("cake-stand", "plate").draggableIgnoreInterogations.Invoke(Thing("BigCake"), default));
        Assert.True(Place("cake-stand", "plate").draggableIgnoreInterogations.Invoke(Thing("sparkler"), default));
    }
}
