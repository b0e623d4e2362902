namespace Wrenfold.Tests;

/// <summary>Toys that do one thing well, and are whole when the game was closed in the middle of it.</summary>
public sealed class ToyTests : AtHome
{
    [Fact]
    public void ACarDrivesOffWhenItIsTappedAndStandsStillInTheMorning()
    {
        Open("ChildrenRoom", 0.9f);
        var car = Thing("toy-car").Object.First<WFECar>()!;
        (car.randomDirection, car.damp) = (false, 1.5f);
        car.WorldPositionX -= 1;
        var (start, told) = (car.WorldPosition, "");
        car.OnStarted += _ => told += "starts ";
        car.OnStopped += _ => told += "stops ";
        finger.Tap(MiddleOf(Thing("toy-car"))).Rest(1);
        Assert.True(car is { isMoving: true } && car.wheels[0].Transform.LocalAngles.Z != 0);
        Assert.True(car.Object.FirstBelow<WFESpriteAnimation>()!.IsPlaying);
        stage.Wait(1.1f);
        Assert.Equal((false, "starts "), (car.isMoving, told));
        Assert.InRange(car.WorldPositionX - start.X, 2.8f, 3.2f);

        // At the edge of the view, and when a finger takes it.
        (car.damp, car.Scale) = (0, new(-1, 1));
        finger.Tap(MiddleOf(Thing("toy-car"))).Rest(0.5f);
        finger.Down(MiddleOf(Thing("toy-car"))).Rest(0.1f);
        Assert.False(car.isMoving);
        finger.Rest(0.5f);
        finger.Up().Rest(0.5f).Tap(MiddleOf(Thing("toy-car"))).Rest(5);
        Assert.Equal("starts starts starts stops ", told);

        car.Scale = Vector2.One;
        finger.Tap(MiddleOf(Thing("toy-car"))).Rest(0.5f);
        Open("ChildrenRoom", 0.9f);
        car = Thing("toy-car").Object.First<WFECar>()!;
        var place = car.WorldPosition;
        stage.Wait(1);
        Assert.Equal((false, place), (car.isMoving, car.WorldPosition));
        Assert.Null(car.Object.FirstBelow<WFESpriteAnimation>());
        finger.Tap(MiddleOf(Thing("toy-car"))).Rest(0.2f);
        Assert.True(car.isMoving);
    }

    [Fact]
    public void APresentOpensInAHandOnceAndForAll()
    {
        Open("ChildrenRoom", 0.2f);
        string Shown() => Thing("gift-parcel").Object.First<WFEGiftBox>()! is var parcel ? $"{parcel.wraper!.Active} {parcel.gift!.Active}" : "";
        BringIn(Person("big-brother"), new(Thing("gift-parcel").WorldPositionX + 3, 0.8f));
        Assert.True(Person("big-brother").socketData.hat!.CanRecieve(Thing("gift-parcel")));
        Assert.Equal("True False", Shown());
        var hand = Person("big-brother").socketData.rightHand!;
        Carry(Thing("gift-parcel"), hand.WorldPosition);
        Assert.Same(hand, Thing("gift-parcel").CurrentSocketParent);

        // Closed before the paper has come off.
        Open("ChildrenRoom", 0.2f);
        Assert.Equal("False True", Shown());
        Carry(Thing("gift-parcel"), new(Thing("gift-parcel").WorldPositionX - 2, 0.8f));
        Assert.Equal("False True", Shown());
    }

    [Fact]
    public void TheGripperTakesOneToyAndTapsGoThroughToIt()
    {
        Open("ChildrenRoom", 0.85f);
        var gripper = Thing("gripper");
        var jaws = gripper.Object.FirstBelow<WFSocket>()!;
        var (first, second) = (Thing("toy-dinosaur"), Thing("volleyball"));
        finger.Down(MiddleOf(gripper)).Rest(0.4f).Move(MiddleOf(first) + finger.Place - jaws.WorldPosition).Rest(0.2f);
        Assert.Same(first, jaws.FirstChild);
        finger.Move(MiddleOf(second) + finger.Place - jaws.WorldPosition).Rest(0.2f).Move(new Vector2(jaws.WorldPositionX - 3, 0.8f)).Up().Rest(1);
        Assert.Equal([first], jaws.DraggablesList);

        var taps = 0;
        first.OnTapped += (_, _) => taps++;
        finger.Tap(gripper.WorldPosition + new Vector2(0, 0.2f)).Rest(0.3f);
        Assert.Equal(1, taps);
        Open("ChildrenRoom", 0.85f);
        Assert.Equal("toy-dinosaur", Thing("gripper").Object.FirstBelow<WFSocket>()!.FirstChild?.Name);
    }

    [Fact]
    public void AShowcaseTurnsToTheNextThingAndKeepsWhatIsPutIntoIt()
    {
        Open("ChildrenRoom", 0.1f);
        WFEScroller Case() => The<WFEScroller>("showcase");
        string Shown() => string.Join(" ", Case().objects.Where(static set => set.Active).Select(static set => set.FirstBelow<WFDraggableObject>()?.Name));
        void Press(WFClickableObject arrow) => finger.Tap(MiddleOf(arrow));
        Assert.Equal("teddy-bear", Shown());
        Press(Case().leftButton!);
        stage.Frames(3);
        Assert.Equal("teddy-bear picture-cube", Shown());
        Press(Case().rightButton!);
        stage.Wait(0.6f);
        Assert.Equal("picture-cube", Shown());

        // Each look at the cube shows another picture; the last one stays.
        var cube = The<WFEEnableRandomObject>("picture-cube");
        var pictures = ((Component)cube.enableChild!)!.Transform.Children;
        Assert.Single(Enumerable.Range(0, pictures.Count), i => pictures[i].LocalPosition.Y == 0);
        var seen = new HashSet<int>();
        for (var looks = 0; looks < 12; looks++)
        {
            finger.Down(MiddleOf(Thing("picture-cube"))).Rest(0.1f).Up().Rest(0.3f);
            seen.Add(cube.EnableChild());
        }
        Assert.InRange(seen.Count, 3, 6);
        var last = cube.EnableChild();
        Press(Case().rightButton!);
        stage.Frames(5);

        Open("ChildrenRoom", 0.1f);
        Assert.Equal(("teddy-bear", 0), (Shown(), Case().activeSet));
        var place = Case().current!.Transform.Position;
        Press(Case().leftButton!);
        stage.Wait(0.6f);
        Assert.Equal(("picture-cube", place.Flat()), (Shown(), Case().current!.Transform.Position.Flat()));
        Assert.Equal(last, The<WFEEnableRandomObject>("picture-cube").EnableChild());
        Carry(Thing("picture-cube"), new(Thing("picture-cube").WorldPositionX + 2, 0.8f));
        Carry(Thing("yo-yo"), Case().current!.Transform.Position.Flat() + new Vector2(0, 0.4f));
        Assert.Equal("yo-yo", Shown());
    }

    [Fact]
    public void APuzzlePieceShowsItsPlaceSnapsInCloseToItAndElseGoesBackIntoTheTray()
    {
        Open("ChildrenRoom", 0.95f);
        WFSocket Picture() => Place("puzzle-box", "picture");
        int Previews() => Scenes.All<SpriteDisplay>().Count(static display => display.Object.FirstAbove<WFSocket>()?.Name == "picture" && display.Color.A == 0.5f);
        var (piece, place) = (Thing("piece-3"), Picture().Object.AllBelow<WFSimpleSensitiveTarget>().Find(static one => one.Name == "place-3")!);
        Assert.Equal((2, "tray"), (Picture().Count, piece.CurrentSocketParent?.Name));
        finger.Down(MiddleOf(piece)).Rest(0.3f);
        Assert.Equal(1, Previews());
        finger.Move(new Vector2(piece.WorldPositionX - 2, 0.5f)).Up().Rest(1);
        Assert.Equal((0, "tray"), (Previews(), piece.CurrentSocketParent?.Name));

        // The far end of the picture is too far away.
        Carry(piece, place.WorldPosition + new Vector2(-1.01f, -0.3f));
        Assert.Equal("tray", piece.CurrentSocketParent?.Name);
        Carry(piece, place.WorldPosition + new Vector2(-0.5f, -0.3f));
        Assert.Equal((Picture(), 3), (piece.CurrentSocketParent, Picture().Count));
        Assert.InRange(Vector2.Distance(piece.WorldPosition, place.WorldPosition), 0, 0.01f);

        finger.Down(MiddleOf(Thing("piece-6"))).Rest(0.3f);
        Open("ChildrenRoom", 0.95f);
        Assert.Equal((0, 3, "tray"), (Previews(), Picture().Count, Thing("piece-6").CurrentSocketParent?.Name));
        foreach (var name in new[] { "piece-6", "piece-4", "piece-2" })
            Carry(Thing(name), Picture().Object.AllBelow<WFSimpleSensitiveTarget>().Find(one => one.Name == name.Replace("piece", "place"))!.WorldPosition);
        Assert.Equal(6, Picture().Count);
    }

    [Fact]
    public void ABallBouncesAndDropsIntoTheBasketThatCatchesIt()
    {
        Open("ChildrenRoom", 0.85f);
        var (ball, basket) = (Thing("volleyball"), The<WFLimitsEffector>("mouth").Transform.Position.Flat());
        List<string> heard = [];
        void Listen(float seconds)
        {
            heard.Clear();
            for (var end = Clock.Now + seconds; Clock.Now < end; stage.Frames(1))
                foreach (var source in Scenes.All<SoundSource>())
                    if (source is { IsPlaying: true, Clip.Name: "bounce" or "hoop" } && !heard.Contains(source.Clip.Name)) heard.Add(source.Clip.Name);
        }
        finger.Down(MiddleOf(ball) + new Vector2(0, 0.3f)).Rest(0.3f).Move(new Vector2(basket.X + 1.35f, 3.8f)).Rest(0.5f).Up();
        Listen(1.5f);
        Assert.Equal(["bounce"], heard);
        Assert.InRange(ball.WorldPositionY, 1.6f, 2.4f);

        finger.Down(MiddleOf(ball)).Rest(0.3f).Move(basket + new Vector2(0.2f, 0.9f)).Rest(0.5f).Up();
        Listen(2);
        Assert.Contains("hoop", heard);
        Assert.Equal("things", ball.Object.Parent?.Name);
        Assert.Equal("toy-basket", ball.Object.Parent?.Parent?.Name);
    }

    [Fact]
    public void BlocksRideInAWagon()
    {
        Open("ChildrenRoom", 0.4f);
        var load = Thing("wagon-lime").Object.FirstBelow<WFSocket>()!;
        foreach (var name in new[] { "block-blue", "block-red", "block-sun" }) Carry(Thing(name), load.WorldPosition + new Vector2(0, 0.1f));
        Assert.Equal(["block-blue", "block-red"], load.DraggablesList.Select(static one => one.Name));
        Assert.NotEqual(load.FirstChild!.WorldPositionX, load.GetDraggableAtIndex(1).WorldPositionX);
        Assert.False(load.Receive(Thing("yo-yo")));

        Open("ChildrenRoom", 0.4f);
        Assert.Equal(2, Thing("wagon-lime").Object.FirstBelow<WFSocket>()!.Count);
    }

    [Theory]
    [InlineData("dancing-penguin")]
    [InlineData("capsule")]
    [InlineData("carousel-horse")]
    [InlineData("toy-car")]
    public void SmallToysRideInAWagon(string toy)
    {
        Open("ChildrenRoom", 0.4f);
        var place = Thing("wagon-lime").Object.AllBelow<WFSocket>().First(static one => one.Name == "toy");
        Carry(Thing(toy), place.WorldPosition + new Vector2(0, 0.1f));
        Assert.Same(place, Thing(toy).CurrentSocketParent);
    }

    [Fact]
    public void TheCompassPointsAtAnEmptyHookAndEachKeyHasItsOwn()
    {
        Open("Hall", 0.45f);
        var compass = Thing("pocket-compass");
        var pictures = compass.Sprites!;
        Vector2 Hook(string key) => Place("key-board", key).WorldPosition;
        void Put(string key) => Carry(Thing("key-" + key), Hook(key) + new Vector2(0, -0.3f));

        // Where its needle points.
        Vector2 Needle() => Vector2.Normalize((pictures.Transform.ToWorld(Vector3.UnitX) - pictures.Transform.Position).Flat());
        float Misses(string key) => Vector2.Distance(Needle(), Vector2.Normalize(Hook(key) - pictures.WorldPosition));

        // Past all the empty ones, from one to the next.
        finger.Down(MiddleOf(compass)).Rest(0.3f).Move(Hook("round") + new Vector2(-3, -1.6f)).Rest(0.3f).Move(Hook("flower") + new Vector2(3, -1.6f), 2).Rest(0.3f).Move(new Vector2(Hook("star").X - 6, 0.5f)).Rest(0.5f);
        Assert.InRange(Vector2.Distance(Needle(), Vector2.UnitX), 0, 0.01f);
        finger.Up().Rest(0.5f);

        Put("square");
        Put("heart");
        Carry(Thing("key-star"), Hook("round") + new Vector2(0, -0.3f));
        Assert.Equal(("square", "heart", null), (Thing("key-square").CurrentSocketParent?.Name, Thing("key-heart").CurrentSocketParent?.Name, Thing("key-star").CurrentSocketParent));
        foreach (var side in new[] { -1.5f, 1.5f })
        {
            finger.Down(MiddleOf(compass)).Rest(0.3f).Move(Hook("star") + new Vector2(side, -1.6f)).Rest(1.5f);
            Assert.InRange(Misses("star"), 0, 0.1f);
            finger.Move(new Vector2(Hook("star").X - 6, 0.5f)).Rest(0.5f);
            Assert.InRange(Vector2.Distance(Needle(), Vector2.UnitX), 0, 0.1f);
            finger.Up().Rest(0.5f);
        }
        Put("star");
        Assert.Equal("star", Thing("key-star").CurrentSocketParent?.Name);
        finger.Down(MiddleOf(compass)).Rest(0.3f).Move(Hook("star") + new Vector2(-1.5f, -1.6f)).Rest(0.5f);
        Open("Hall", 0.45f);
        pictures = Thing("pocket-compass").Sprites!;
        Assert.Equal((Vector2.One, 0f), (pictures.Scale, pictures.LocalRotation));
    }

    [Fact]
    public void ABigCartonFitsThroughNoDoor()
    {
        Open("Hall", 1);
        var (carton, key) = (Thing("wardrobe-carton"), Thing("envelope"));
        var door = Scenes.All<WFRoomNavigator>().Find(static one => one.goToRoom?.RoomName == "LivingRoom" && one.Object.FirstAbove<WFRoom>()?.Name == "Hall")!.WorldPosition + new Vector2(0, 1.5f);
        finger.Down(MiddleOf(carton)).Rest(0.4f).Move(door).Rest(2);
        Assert.Equal("Hall", Cameras.currentRoom!.RoomName);
        finger.Up().Rest(0.5f).Down(MiddleOf(key)).Rest(0.4f).Move(door).Rest(2);
        Assert.Equal("LivingRoom", Cameras.currentRoom!.RoomName);
        finger.Up();

        // Somebody else opens the door meanwhile.
        Go("Hall", 1);
        finger.Down(MiddleOf(carton)).Rest(0.4f).Move(carton.WorldPosition + new Vector2(-4, 1));
        Go("LivingRoom", 0);
        finger.Up().Rest(0.3f);
        Assert.InRange(carton.WorldPositionX, 120, 140.5f);

        // Whoever held it would take it along into the tray.
        Go("Hall", 1);
        var guest = Resources.Get<Template>("people/adult-woman")!.Copy(carton.WorldPosition3 + new Vector3(-2.5f, 0.5f, 0)).First<WFECharacterController>()!;
        stage.Wait(0.5f);
        finger.Down(MiddleOf(carton)).Rest(0.6f).Move(guest.socketData.rightHand!.WorldPosition).Rest(0.2f).Up().Rest(1);
        Assert.True(carton.IsLoose);
    }

    [Fact]
    public void ABellRingsOnceAtATimeAndAPhoneShakesAndHangsStraightAgain()
    {
        Open("Hall", 0);
        Vector2 Button(string name) => MiddleOf(The<WFClickableObject>(name));
        var rings = 0;
        The<WFCClickCooldown>("door-bell").click!.OnPointerDown += (_, _) => rings++;
        for (var presses = 0; presses < 4; presses++) finger.Tap(Button("door-bell")).Rest(0.1f);
        Assert.Equal(1, rings);
        finger.Rest(0.8f).Tap(Button("door-bell")).Rest(0.2f);
        Assert.Equal(2, rings);

        Open("Hall", 0);
        finger.Tap(Button("door-bell"));
        Assert.True(The<WFCClickCooldown>("door-bell").onCooldown);
        Go("Hall", 0.8f);
        var phone = The<WFCTweenShake>("wall-phone");
        finger.Tap(Button("wall-phone") + new Vector2(0, -0.2f)).Rest(0.2f);
        Assert.NotEqual(0, phone.LocalRotation);
        Open("Hall", 0.8f);
        Assert.Equal(0, The<WFCTweenShake>("wall-phone").LocalRotation);
    }

    [Fact]
    public void BallsKnockEachOtherByTurnsUntilTheNextPress()
    {
        Open("Attic", 0.4f);
        var balls = The<WFEMovingBalls>("knocking-balls");
        string Moving() => $"{balls.firstBallMoving} {balls.endBallMoving}";
        float Angle(SpriteDisplay ball) => MathF.Round(Maths.AngleBetween(0, ball.Transform.LocalAngles.Z));
        finger.Tap(balls.WorldPosition + new Vector2(0.4f, 0.3f)).Rest(0.1f);
        Assert.Equal("False True", Moving());
        Assert.InRange(Angle(balls.endBall!), 10, 45);
        // Too early to count.
        finger.Tap(balls.WorldPosition + new Vector2(0.4f, 0.3f)).Rest(0.5f);
        Assert.Equal(("True False", 0f), (Moving(), Angle(balls.endBall!)));
        stage.Wait(0.6f);
        finger.Tap(balls.WorldPosition + new Vector2(0.4f, 0.3f)).Rest(1.1f);
        Assert.Equal("False False", Moving());

        finger.Tap(balls.WorldPosition + new Vector2(-0.4f, 0.3f)).Rest(0.2f);
        Assert.Equal("True False", Moving());
        Open("Attic", 0.4f);
        balls = The<WFEMovingBalls>("knocking-balls");
        Assert.Equal(("False False", 0f), (Moving(), Angle(balls.firstBall!)));
        finger.Tap(balls.WorldPosition + new Vector2(-0.4f, 0.3f)).Rest(0.2f);
        Assert.Equal("True False", Moving());
    }

    [Fact]
    public void ALampReachesForTheFireflyThatStaysInTheAir()
    {
        Open("Bedroom", 1);
        WFEInverseKinematic Arm() => The<WFEInverseKinematic>("shoulder");
        Vector2 Tip() => Arm().Firstchild!.ToWorld(new(Arm().d2, 0, 0)).Flat();
        var room = Arm().Transform.Position.Flat();
        foreach (var (place, isReached) in new[] { (new Vector2(-1.2f, 0.9f), true), (new Vector2(1, -0.3f), true), (new Vector2(-0.5f, 3.6f), false) })
        {
            Carry(Thing("firefly"), room + place);
            stage.Wait(1);
            var firefly = Thing("firefly").WorldPosition;
            Assert.InRange(Vector2.Distance(firefly, room + place), 0, 0.01f);
            Assert.Equal(!isReached, Arm().outOfRange);
            Assert.InRange(Vector2.Distance(Tip(), firefly), isReached ? 0 : 0.5f, isReached ? 0.02f : 1.5f);
            var glow = The<WFEFollowing>("glow").Transform;
            Assert.InRange(Vector3.Distance(glow.Position, ((Component)The<WFEFollowing>("glow").followObject!)!.Transform.Position), 0, 0.01f);
        }
        var (last, tip) = (Thing("firefly").WorldPosition, Tip());
        Open("Bedroom", 1);
        stage.Wait(1);
        Assert.InRange(Vector2.Distance(last, Thing("firefly").WorldPosition) + Vector2.Distance(tip, Tip()), 0, 0.05f);
    }

    [Fact]
    public void WhatFliesBeforeABedStaysThere()
    {
        Open("Bedroom", 1);
        Carry(Thing("firefly"), Thing("firefly").WorldPosition + new Vector2(2.5f, -1.6f));
        stage.Wait(1);
        var place = Thing("firefly").WorldPosition;
        Open("Bedroom", 1);
        stage.Wait(10);
        Assert.InRange(Vector2.Distance(place, Thing("firefly").WorldPosition), 0, 0.05f);
    }

    /// <summary>Others with the same drawing do so.</summary>
    [Theory]
    [InlineData("home/things/books", "page")]
    [InlineData("home/things/open-book", "page")]
    [InlineData("home/things/kite", "whoosh")]
    [InlineData("street/library/orange-book", "page")]
    [InlineData("garage/tools/tool-box", "drop-metal")]
    public void BooksKitesAndToolBoxesAnswerATap(string template, string clip)
    {
        Open("LivingRoom");
        Places.ClearFloors();
        var thing = Resources.Get<Template>(template)!.Copy(new Vector2(WFCameraBounds.Instance!.WorldPositionX, 0.9f).At(0)).First<WFDraggableObject>()!;
        stage.Wait(1);
        finger.Tap(MiddleOf(thing)).Rest(0.1f);
        Assert.NotNull(Heard(clip));
        Assert.NotEqual(0, thing.Object.FirstBelow<SpriteDisplay>()!.Transform.LocalAngles.Z);
    }

    [Fact]
    public void WhatFallsOntoABedIsNotHeard()
    {
        Open("Bedroom", 0.1f);
        var bed = The<WFCDraggableMuteTrigger>("soft").WorldPosition;
        var book = Thing("books");
        finger.Down(MiddleOf(book)).Rest(0.3f).Move(bed + new Vector2(1, 1.4f)).Rest(0.3f).Up().Rest(0.8f);
        Assert.Equal((0f, "wide-bed"), (book.dropSoundVolume, book.Object.Parent?.Parent?.Name));
    }

    [Fact]
    public void ACurtainFollowsTheFingerAndAWheelTurnsAfterAPush()
    {
        Open("LivingRoom", 0.3f);
        WFECurtainSliding Curtain(string name) => The<WFECurtainSliding>(name);
        void Pull(string name, float way) => finger.Down(Curtain(name).WorldPosition + new Vector2(MathF.Sign(way) * 0.2f, -0.4f)).Rest(0.1f).Move(finger.Place + new Vector2(way, 0)).Up();
        var before = Curtain("curtain-left").Scale.X;
        Pull("curtain-left", 1.5f);
        Pull("curtain-right", -1.5f);
        Assert.True(Curtain("curtain-left").Scale.X > before + 0.2f && Curtain("curtain-right").Scale.X > before + 0.2f);
        var width = Curtain("curtain-left").Scale.X;
        Open("LivingRoom", 0.3f);
        Assert.Equal(width, Curtain("curtain-left").Scale.X);
        finger.Down(Curtain("curtain-left").WorldPosition + new Vector2(0.3f, -0.4f)).Rest(0.1f).Move(finger.Place + new Vector2(-1.5f, 0)).Up();
        Assert.True(Curtain("curtain-left").Scale.X < width);

        Go("FrontYard", 1);
        var wheel = The<WFEForceClick>("wheel");
        finger.Tap(wheel.WorldPosition + new Vector2(0.3f, 0.2f)).Rest(0.5f);
        var (place, angle) = (wheel.WorldPosition, wheel.LocalRotation);
        Assert.NotEqual(0, angle);
        Open("FrontYard", 1);
        wheel = The<WFEForceClick>("wheel");
        angle = wheel.LocalRotation;
        stage.Wait(0.5f);
        Assert.Equal((place, angle), (wheel.WorldPosition, wheel.LocalRotation));
    }

    [Fact]
    public void ASandShapeIsPattedFlatAndConfettiIsGoneWhenTheGameComesBack()
    {
        Open("Garden", 0.6f);
        var bucket = Thing("sand-bucket");
        // The second castle takes the place of the first.
        for (var castles = 0; castles < 2; castles++)
        {
            for (var taps = 0; taps < 3; taps++) finger.Tap(MiddleOf(bucket)).Rest(0.8f);
            stage.Wait(3);
        }
        SceneObject? Shape() => Scenes.All<WFEDestroyObject>().Find(static one => one.Name == "SAND SHAPE")?.Object;
        finger.Tap(Shape()!.First<Collider>()!.Bounds.Centre.Flat()).Rest(0.5f);
        Assert.Null(Shape());

        Go("ChildrenRoom", 0.2f);
        var gift = Thing("gift-parcel");
        Assert.True(Person("little-sister").socketData.leftHand!.Receive(gift));
        stage.Wait(0.5f);
        Assert.Single(Scenes.All<WFCDestroyObjectBeforeSave>());
        World.Pause(true);
        World.Pause(false);
        stage.Frames(1);
        Assert.Empty(Scenes.All<WFCDestroyObjectBeforeSave>());
    }

    [Fact]
    public void AButtonLetsTheClownOutAndAPenguinDancesToItsMusic()
    {
        Open("ChildrenRoom", 0.55f);
        var penguin = Thing("dancing-penguin").Object.First<WFEClickObjectAnimation>()!;
        string Shown() => string.Join(' ', Thing("jack-in-the-box").Object.FirstBelow<WFEClickObjectAnimation>()!.objects.Where(static frame => frame.Active).Select(static frame => frame.Name));
        Assert.Equal("shut", Shown());
        finger.Tap(The<WFEClickableOpensDoor>("button").WorldPosition).Rest(1);
        Assert.Equal("out", Shown());
        var music = penguin.Object.First<WFEPlaySoundWithClickObjectAnimation>()!;
        finger.Tap(MiddleOf(Thing("dancing-penguin"))).Rest(1);
        Assert.Equal((true, true), (penguin.isPlaying, music.isPlaying));

        Open("ChildrenRoom", 0.55f);
        Assert.Equal("out", Shown());
        finger.Tap(The<WFEClickableOpensDoor>("button").WorldPosition).Rest(1);
        Assert.Equal("shut", Shown());
        penguin = The<WFEClickObjectAnimation>("dancing-penguin");
        music = penguin.Object.First<WFEPlaySoundWithClickObjectAnimation>()!;
        Assert.Equal((true, true), (penguin.isPlaying, music.isPlaying));
        stage.Wait(6);
        Assert.Equal((false, false), (penguin.isPlaying, music.isPlaying));
    }
}
