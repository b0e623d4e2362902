namespace Wrenfold.Tests;

/// <summary>Small hands rest where they do not mean to, tap twice and let go too early.</summary>
public sealed class SmallHandsTests : AtHome
{
    [Fact]
    public void AFingerThatStillRestsLeavesTheBubbleOpen()
    {
        Open("LivingRoom", 0.35f);
        var grandma = Person("grandma");
        var bubble = grandma.Object.FirstBelow<WFEEmotions>()!;
        Lift(grandma);
        finger.Move(finger.Place + new Vector2(0.05f, 0)).Rest(1);
        Assert.True(bubble.IsActive);
        finger.Rest(1.5f);
        Assert.True(bubble.IsActive);
        stage.Finger(1).Down(finger.Place + new Vector2(0, 3)).Rest(0.5f).Up();
        Assert.False(bubble.IsActive);
        finger.Up();
    }

    [Fact]
    public void WhoeverIsCarriedOnAfterARestTakesNoBubbleAlong()
    {
        Open("LivingRoom", 0.35f);
        var grandma = Person("grandma");
        var bubble = grandma.Object.FirstBelow<WFEEmotions>()!;
        Lift(grandma);
        finger.Rest(1);
        Assert.True(bubble.IsActive);
        finger.Move(finger.Place + new Vector2(2, 0)).Rest(0.3f);
        Assert.False(bubble.emotionsObjects.objectUI!.Active);
        finger.Up();
    }

    [Fact]
    public void TwoQuickTapsOpenTheBubbleOfWhoeverSitsToo()
    {
        Open("LivingRoom", 0.35f);
        var father = Person("father");
        var place = MiddleOf(father);
        for (var i = 0; i < 2; i++) finger.Down(place).Rest(0.07f).Up();
        stage.Wait(1);
        Assert.True(father.Object.FirstBelow<WFEEmotions>()!.IsActive);
    }

    [Fact]
    public void WhoIsTappedOnSkatesStaysThere()
    {
        Open("LivingRoom");
        var father = Person("father");
        BringIn(father, new(Cameras.CameraTransform!.Position.X, 0.8f));
        var skates = Make<WFDraggableObject>("clothes/roller-skates", father.WorldPosition);
        stage.Frames(1);
        Assert.True(father.socketData.shoes!.Receive(skates));
        stage.Wait(0.5f);
        var place = father.WorldPositionX;
        for (var i = 0; i < 2; i++) finger.Tap(MiddleOf(father));
        stage.Wait(1);
        Assert.Equal(place, father.WorldPositionX, 1);
    }

    [Fact]
    public void SkatesRollNobodyWhomNoFingerHasCarried()
    {
        Open("FrontYard");
        var father = Person("father");
        father.PullOutFromMenu();
        father.WorldPosition = new(Cameras.CameraTransform!.Position.X, 1);
        father.DraggableObject.BeginDrop();
        stage.Wait(2);
        Assert.True(father.socketData.shoes!.Receive(Make<WFDraggableObject>("clothes/roller-skates", father.WorldPosition)));
        stage.Wait(1);
        var place = father.WorldPositionX;
        Go("Hall");
        Go("FrontYard");
        stage.Wait(2);
        Assert.Equal(place, father.WorldPositionX, 1);
    }

    [Theory]
    [InlineData(0.3f, 1)]
    [InlineData(0.7f, -1)]
    public void WhatIsLetGoWhileTheRoomMovesStaysInView(float share, int way)
    {
        Open("LivingRoom", share);
        var ball = Thing("soccer-ball");
        var middle = WFCameraBounds.Instance!.WorldPosition;
        ball.WorldPosition = middle with { Y = 0.9f };
        stage.Frames(2);
        finger.Down(MiddleOf(ball)).Rest(0.2f).Move(middle + new Vector2(6.3f * way, 0.5f));
        var before = WFCameraBounds.Instance.WorldPositionX;
        finger.Rest(0.5f).Up().Rest(1.5f);
        var view = WFCameraBounds.Instance.Rect;
        Assert.True((WFCameraBounds.Instance.WorldPositionX - before) * way > 0.5f);
        Assert.InRange(ball.WorldPositionX, view.xMin, view.xMax);
    }

    [Fact]
    public void ADoorLeadsOnAgainWhoeverComesBackSoon()
    {
        Open("Hall");
        var door = Scenes.All<WFRoomNavigator>().Find(static door => door.goToRoom?.RoomName == "LivingRoom" && door.Object.FirstAbove<WFRoom>()?.Name == "Hall")!;
        for (var times = 0; times < 2; times++)
        {
            Cameras.GoToRoom("Hall", WFGeneralGameManager.Instance!.ReturnReferencedRoom("Hall")!.ShareOf(door.WorldPositionX), 0);
            stage.Frames(2);
            finger.Tap(MiddleOf(door));
            stage.Wait(0.6f);
            Assert.Equal("LivingRoom", Cameras.currentRoom!.RoomName);
        }
    }

    [Fact]
    public void AFaceIsNotTheParcelBehindIt()
    {
        using var room = new DressingRoom();
        var (person, parcel) = (room.Person("child-boy"), room.Thing("mall/toy-shop/gift-box"));
        Assert.True(person.socketData.leftHand!.Receive(parcel));
        room.stage.Wait(0.5f);
        var (face, box) = (person.visualData.headRenderer!.Bounds, parcel.Physics.DraggableCollider!.Bounds);
        var seen = new Vector2(MathF.Sign(box.Centre.X - face.Centre.X) * face.Size.X * 0.3f + face.Centre.X, face.Centre.Y - face.Size.Y * 0.15f);
        Assert.True(parcel.Physics.DraggableCollider.Contains(seen));
        Assert.Same(person.DraggableObject, Cameras.GetObjectAtPosition(seen));
        Assert.Same(parcel, Cameras.GetObjectAtPosition(box.Centre.Flat() with { Y = box.Bottom + 0.1f }));
    }

    [Fact]
    public void AChestIsNotTheUmbrellaBesideIt()
    {
        using var room = new DressingRoom();
        var (person, umbrella) = (room.Person("adult-man"), room.Thing("home/things/umbrella"));
        Assert.True(person.socketData.rightHand!.Receive(umbrella));
        room.stage.Wait(0.5f);
        var (body, touched) = (person.visualData.bodyRenderer!.Bounds, umbrella.Physics.DraggableCollider!.Bounds);
        var chest = new Vector2(touched.Right - 0.15f, body.Centre.Y);
        Assert.True(umbrella.Physics.DraggableCollider.Contains(chest));
        Assert.Same(person.DraggableObject, Cameras.GetObjectAtPosition(chest));
        Assert.Same(umbrella, Cameras.GetObjectAtPosition(new(touched.Centre.X, chest.Y)));
    }

    /// <summary>Drawn behind the face, it would keep no rain off.</summary>
    [Theory]
    [InlineData("adult-man")]
    [InlineData("adult-woman")]
    [InlineData("teenager-girl")]
    [InlineData("child-boy")]
    [InlineData("baby-girl")]
    public void AnOpenUmbrellaIsOverTheHead(string kind)
    {
        const float canopy = 1;
        using var room = new DressingRoom();
        var (person, umbrella) = (room.Person(kind), room.Thing("home/things/umbrella"));
        Assert.True(person.socketData.rightHand!.Receive(umbrella));
        room.stage.Wait(0.5f);
        Assert.InRange(umbrella.Object.First<WFEUmbrella>()!.flipThis!.Object.First<SpriteDisplay>()!.Bounds.Top - canopy, person.visualData.headRenderer!.Bounds.Top, 7);
    }

    /// <summary>Nor is it what lies in there.</summary>
    [Theory]
    [InlineData("backpack")]
    [InlineData("bags/backpack", "cap", "blue-wig")]
    public void TheMiddleOfAWearerIsNotTheBackpackBehind(string name, params string[] contents)
    {
        using var room = new DressingRoom();
        var (person, pack) = (room.Person(), room.Thing(name));
        foreach (var thing in contents) Assert.True(pack.Object.FirstBelow<WFSocket>()!.Receive(room.Thing(thing, -3)));
        room.stage.Wait(2);
        person.socketData.accesory!.Receive(pack);
        room.stage.Wait(0.5f);
        var bounds = pack.Physics.DraggableCollider!.Bounds;
        foreach (var height in (float[])[0.3f, 0.5f, 0.7f])
            Assert.Same(person.DraggableObject, Cameras.GetObjectAtPosition(new(bounds.Centre.X, bounds.Bottom + height * bounds.Size.Y)));
        Assert.Same(pack, Cameras.GetObjectAtPosition(new(bounds.Right - 0.1f, bounds.Centre.Y)));

        // It is behind what reaches there from a hand, too.
        var cookie = room.Thing("food/cookie", -3);
        Assert.True(person.socketData.rightHand!.Receive(cookie));
        room.stage.Wait(0.5f);
        var side = new Vector2(bounds.Right - 0.1f, bounds.Centre.Y);
        cookie.WorldPosition += side - MiddleOf(cookie);
        room.stage.Frames(1);
        Assert.Same(cookie, Cameras.GetObjectAtPosition(side));
    }

    static bool IsInView(WFDraggableObject thing)
    {
        var bounds = thing.Physics.DraggableCollider!.Bounds;
        return Enumerable.Range(0, 25).Count(i => Cameras.GetObjectAtPosition(new(bounds.Left + bounds.Size.X * (i % 5 + 0.5f) / 5, bounds.Bottom + bounds.Size.Y * (i / 5 + 0.5f) / 5)) == thing) > 8;
    }

    /// <summary>Also where something larger or somebody would hide it, from low and from high.</summary>
    [Theory]
    [InlineData("ChildrenRoom", "tunnel", 0.7f)]
    [InlineData("ChildrenRoom", "train", 0.7f)]
    [InlineData("ChildrenRoom", "little-sister", 3)]
    [InlineData("LivingRoom", "little-brother", 4)]
    [InlineData("Terrace", "fire-bowl", 1.6f)] // beside a pool, where the ground ends
    [InlineData("Garden", "picnic-basket", 3.4f)] // past a towel on the line
    [InlineData("Kitchen", "mother", 1.4f)] // who sits on a chair
    public void WhatIsLetGoLastLiesInFront(string room, string before, float height)
    {
        Open(room);
        var hider = Scenes.All<WFBehaviour>().Find(one => one is IInput && one.Name == before)!;
        LookAt(hider.WorldPositionX);
        var ball = Make<WFDraggableObject>("soccer-ball", new(hider.WorldPositionX - 3, 0.3f));
        stage.Frames(5);
        finger.Down(MiddleOf(ball)).Move(hider.WorldPosition + new Vector2(0, height)).Rest(0.2f).Up().Rest(1);
        Assert.True(IsInView(ball), $"It lies at {ball.WorldPosition}, {before} stands at {hider.WorldPosition}.");
    }

    [Theory]
    [InlineData(1.4f, true)]
    [InlineData(0.1f, false)]
    public void SomebodyTakesWhatIsLetGoOnTheBodyButNotAtTheFeet(float height, bool isTaken)
    {
        Open("Workshop", 0.3f);
        var (grandpa, hammer) = (Person("grandpa"), Thing("hammer"));
        finger.Drag(MiddleOf(hammer), grandpa.WorldPosition + new Vector2(0, height)).Rest(1);
        Assert.Equal(isTaken, hammer.Object.FirstAbove<WFECharacterController>() == grandpa);
    }

    /// <summary>A cup also when nothing is left in it.</summary>
    [Theory, InlineData("food/cookie"), InlineData("home/kitchen/cup")]
    public void FoodThatIsLetGoAtTheMouthStaysInAHand(string template)
    {
        Open("Workshop", 0.3f);
        var grandpa = Person("grandpa");
        var food = Make<WFDraggableObject>(template, grandpa.WorldPosition + new Vector2(1.5f, 1));
        stage.Wait(1);
        finger.Drag(MiddleOf(food), grandpa.socketData.mouth!.WorldPosition).Rest(1);
        Assert.Equal(grandpa, food.Object.FirstAbove<WFECharacterController>());
    }

    /// <summary>Its middle counts, not its foot.</summary>
    [Theory]
    [InlineData(0.08f, true)]
    [InlineData(-0.3f, false)]
    public void WhatIsLetGoAtTheEdgeOfAShelfStandsOnIt(float height, bool stands)
    {
        Open("Bathroom", 1);
        var shelf = Scenes.All<WFPlacementCollider>().Find(static one => one.Object.Parent?.Name == "small-bath-shelf")!;
        var ball = Make<WFDraggableObject>("soccer-ball", shelf.WorldPosition + new Vector2(0.4f, 1));
        stage.Wait(1);
        finger.Drag(MiddleOf(ball), new(shelf.WorldPositionX + 0.4f, shelf.Collider.Bounds.Top + height)).Rest(1);
        Assert.Equal(stands, ball.Object.Parent == shelf.Object);
    }

    [Theory]
    [InlineData("food/cookie")]
    [InlineData("home/terrace/ice-cone")]
    public void ADogSnapsAtFoodThatIsLetGoAtItsMouth(string kind)
    {
        Open("LivingRoom", 0.6f);
        var dog = Pet("dog");
        var thing = Make<WFDraggableObject>(kind, dog.WorldPosition + new Vector2(1.5f, 1));
        stage.Wait(1);
        // Of a cone the ice comes first.
        var ice = thing.Object.First<WFEIcecreamHandler>();
        ice?.FillIcecream(Color.White);
        var food = ice?.spritesIcecreamFoodItem ?? thing.Object.First<WFEFoodItem>()!;
        var whole = food.currentState;
        finger.Drag(MiddleOf(thing), dog.socketData.mouth!.WorldPosition).Rest(1);
        Assert.Equal(whole - 1, food.currentState);
    }

    /// <summary>A toothbrush is for the mouth, and no hand takes it.</summary>
    [Fact]
    public void NothingLandsBehindWhoeverStandsInTheMiddleOfTheFloor()
    {
        Open("Bathroom", 0.6f);
        var (boy, brush) = (Person("little-brother"), Thing("toothbrush"));
        BringIn(boy, new(brush.WorldPositionX + 2.5f, 1.2f));
        finger.Drag(MiddleOf(brush), MiddleOf(boy)).Rest(1);
        Assert.True(IsInView(brush), $"It lies at {brush.WorldPosition}, he stands at {boy.WorldPosition}.");
    }

    [Fact]
    public void NothingIsLostBehindTheAlarmClock()
    {
        Open("Bedroom", 0.2f);
        var (clock, teddy) = (Scenes.All<WFCHomeWakeUp>()[0].WorldPosition, Thing("teddy-bear"));
        finger.Drag(MiddleOf(teddy), clock + new Vector2(0, 0.4f)).Rest(1);
        Assert.True(IsInView(teddy), $"It lies at {teddy.WorldPosition}, the clock stands at {clock}.");
    }

    [Fact]
    public void ASleeperIsTouchedWhereHeIsSeen()
    {
        Open("Bedroom", 1);
        var (father, firefly) = (Person("father"), Thing("firefly"));
        BringIn(father, firefly.WorldPosition + new Vector2(2, 0)); // up in the bunk bed
        Assert.Equal(CharState.Sleeping, father.charState);
        Assert.Same(firefly, Cameras.GetObjectAtPosition(firefly.WorldPosition));
        Assert.Same(father.DraggableObject, Cameras.GetObjectAtPosition(father.WorldPosition + new Vector2(0.4f, 0)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ABallThatHasRolledBehindATunnelComesOut(bool canBePressed)
    {
        Open("ChildrenRoom");
        var tunnel = The<WFClickableObject>("tunnel");
        LookAt(tunnel.WorldPositionX);
        tunnel.SetCollider(canBePressed);
        var ball = Make<WFDraggableObject>("soccer-ball", new(tunnel.WorldPositionX, 1.7f));
        ball.RestOn(Scenes.All<WFPlacementCollider>().Find(one => one is { Name: "line", Object.Parent.Name: "Ground" } && one.Object.FirstAbove<WFRoom>() == tunnel.Object.FirstAbove<WFRoom>())!);
        Assert.True(ball.Physics.SupportBottom > tunnel.WorldPositionY);
        stage.Wait(3);
        Assert.True(ball.Physics.SupportBottom <= tunnel.WorldPositionY, $"It lies at {ball.WorldPosition}, the tunnel stands at {tunnel.WorldPosition}.");
    }

    [Fact]
    public void ADrawingHangsBeforeWhatWouldHideIt()
    {
        Open("ChildrenRoom");
        var tepee = Scenes.All<WFBehaviour>().Find(static one => one is IInput && one.Name == "tepee")!;
        LookAt(tepee.WorldPositionX);
        var drawing = Thing("drawing-house");
        finger.Down(MiddleOf(drawing)).Rest(0.2f).Move(tepee.WorldPosition + new Vector2(0, 1.2f)).Rest(0.2f).Up().Rest(1);
        Assert.True(IsInView(drawing), $"It hangs at {drawing.WorldPosition}, the tepee stands at {tepee.WorldPosition}.");
    }

    [Fact]
    public void AHatThatMakesRoomForAnotherLiesBeforeItsWearer()
    {
        Open("LivingRoom");
        var boy = Person("little-brother");
        LookAt(boy.WorldPositionX);
        var hats = new[] { "clothes/crown", "clothes/cap" }.Select(name => Make<WFDraggableObject>(name, boy.socketData.hat!.WorldPosition)).ToList();
        stage.Frames(1);
        Assert.All(hats, hat => Assert.True(boy.socketData.hat!.Receive(hat)));
        stage.Wait(2);
        Assert.Same(hats[1], boy.socketData.hat!.FirstChild);
        Assert.True(IsInView(hats[0]), $"It lies at {hats[0].WorldPosition}, he stands at {boy.WorldPosition}.");
    }

    /// <summary>More than there is room for at one side.</summary>
    [Fact]
    public void WhateverSomebodyTakesOffOneAfterTheOtherLiesInSight()
    {
        Open("LivingRoom");
        var boy = Person("little-brother");
        LookAt(boy.WorldPositionX);
        var body = boy.socketData;
        var takenOff = new List<WFDraggableObject>();
        foreach (var (place, old, other) in new[] { (body.hat, "cap", "top-hat"), (body.outfit, "dress", "raincoat"), (body.shoes, "trainers", "slippers"), (body.neck, "scarf", "bow-tie"), (body.accesory, "cape", "fairy-wings") })
            foreach (var name in new[] { old, other })
            {
                if (place!.FirstChild is { } worn) takenOff.Add(worn);
                Assert.True(place.Receive(Make<WFDraggableObject>("clothes/" + name, place.WorldPosition)));
                stage.Wait(1.5f);
            }
        // Folded clothes may lie on each other.
        takenOff.RemoveAll(static thing => thing.Object.Has<WFEClothing>());
        Assert.All(takenOff, thing => Assert.True(IsInView(thing), $"{thing.Name} lies at {thing.WorldPosition}, he stands at {boy.WorldPosition}."));
    }

    [Fact]
    public void AHatThatMakesRoomOverAFullFloorStaysInView()
    {
        Open("Wardrobe");
        var (head, wreath) = (The<WFSocket>("dummy-child/look/figure/hat"), Thing("flower-wreath"));
        for (var way = -4f; way <= 4; way += 0.8f) Resources.Get<Template>("clothes/trainers")!.Copy(new Vector3(head.WorldPositionX + way, 1.2f, 0));
        stage.Wait(1);
        Carry(Thing("cap"), head.WorldPosition);
        Assert.Equal("cap", head.FirstChild?.Name);
        Assert.True(MathF.Abs(wreath.WorldPositionX - head.WorldPositionX) < 4, $"It lies at {wreath.WorldPosition}, the dummy stands at {head.WorldPosition}.");
    }

    /// <summary>Rooms open with people before the things in their hands, which hear of it before they are ready.</summary>
    [Fact]
    public void WhateverIsInAHandFromTheBeginningIsHeldThere()
    {
        Open("Hall");
        var lost = new List<string>();
        foreach (var template in ((string[])["home", "food", "care", "clothes"]).SelectMany(Resources.All<Template>))
        {
            // Whatever begins with a capital is only there to build on.
            if (!template.Root.Has<WFDraggableObject>() || template.Root.Has<Creature>() || char.IsUpper(template.Name[0])) continue;
            var body = Resources.Get<Template>("people/child-girl")!.Copy(new Vector3(WFCameraBounds.Instance!.WorldPositionX, 1.1f, 0));
            var hand = body.AllBelow<WFSocket>().Find(static slot => slot.Name == "right-hand")!;
            var thing = template.Copy(hand.Object);
            stage.Frames(1);
            if (!thing.Transform.IsWithin(body.Transform)) lost.Add(template.Name);
            body.Remove();
        }
        Assert.Empty(lost);
    }

    /// <summary>One hand holds something at the lower edge while the other one taps the signpost.</summary>
    [Fact]
    public void WhatIsHeldWhenTheMapOpensStaysInItsRoom()
    {
        Open("Workshop", 0.3f);
        var board = Thing("skateboard");
        var place = board.WorldPositionX + 2;
        finger.Down(board).Rest(0.3f).Move(new(place, 0.15f)).Rest(0.2f);
        Cameras.GoToRoom(Custom.GPSMap.RoomName, 0.5f, 0);
        stage.Wait(2);
        finger.Up();
        Assert.Equal(place, board.WorldPositionX, 0.5f);
    }
}
