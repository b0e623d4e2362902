namespace Wrenfold.Tests;

/// <summary>What has a knob opens, and something lies in it.</summary>
public sealed class CupboardTests : AtHome
{
    [Theory]
    [InlineData("LivingRoom", "media-board/left", "joystick")]
    [InlineData("LivingRoom", "media-board/right", "game-die")]
    [InlineData("LivingRoom", "fish-tank/left", "fish-food")]
    [InlineData("ChildrenRoom", "changing-table/drawer-1", "baby-romper")]
    [InlineData("ChildrenRoom", "changing-table/drawer-2", "hidden-bear")]
    [InlineData("Hall", "hall-console/drawer", "mittens")]
    [InlineData("FrontYard", "shed/door", "bucket")]
    public void WhatLiesBehindADoorComesOutAndStaysOutside(string room, string door, string held)
    {
        Open(room);
        var thing = Inside();
        Go(room, ShareOf(thing));
        Press();
        Assert.True(thing.Object.IsShown);

        var floor = new Vector2(thing.WorldPositionX + 1.2f, 0.8f);
        finger.Down(MiddleOf(thing)).Rest(0.3f).Move(floor).Rest(0.2f).Up().Rest(1.5f);
        Assert.DoesNotContain(door, thing.Object.Path);
        Press();
        Assert.True(thing.Object.IsShown);
        var place = thing.WorldPosition;

        Open(room);
        Assert.Contains(Scenes.All<WFDraggableObject>(), each => each.Name == held && Vector2.Distance(each.WorldPosition, place) < 0.2f);

        WFDraggableObject Inside() => Scenes.All<WFDraggableObject>(inactiveToo: true).Find(each => each.Name == held && each.Object.Path.Contains(door + "/board"))!;
        float ShareOf(WFBehaviour what) => WFGeneralGameManager.Instance!.ReturnReferencedRoom(room)!.ShareOf(what.WorldPositionX);
        void Press()
        {
            var pressed = Scenes.All<WFEDoor>().Find(each => each.Object.Path.Contains(door))!;
            finger.Tap(MiddleOf(pressed)).Rest(0.4f);
        }
    }

    [Theory]
    [InlineData("firestation", "StationKitchen", "station-fridge/board 2/cheese")]
    [InlineData("garage", "Tools", "garage-fridge/board/ice-cream")]
    [InlineData("hotel", "GuestRoom", "low-cupboard/left-board/juice")]
    public void WhatWasEatenComesBackBehindTheShutDoor(string place, string room, string path)
    {
        Visit(place, room);
        var food = The<WFDraggableObject>(path);
        var from = food.WorldPosition;
        food.DestroyMe();
        stage.Wait(60);
        Assert.EndsWith(path, food.Object.Path);
        Assert.Equal(0, Vector2.Distance(from, food.WorldPosition), 0.02f);
    }

    [Theory]
    [MemberData(nameof(Places.Turn), MemberType = typeof(Places))]
    public void ADoorIsTouchedWhereItIsSeenOpenOrShut(string place)
    {
        Visit(place, Places.RoomsOf(place).First());
        foreach (var room in WFGeneralGameManager.Instance!.rooms)
            foreach (var door in room.room.Live()?.Object.AllBelow<WFEDoor>(inactiveToo: true) ?? [])
                for (var state = 0; state < door.size.Length; state++)
                {
                    if (door.Transform.Child(state == 0 ? "closed" : "open")?.Object.First<SpriteDisplay>() is not { Sprite: { } picture } leaf) continue;
                    var apart = Vector2.Abs(leaf.Transform.LocalPosition.Flat() + picture.Local.Centre - door.offset[state]);
                    Assert.True(apart.X < door.size[state].X / 2 && apart.Y < door.size[state].Y / 2, door.Object.Path);
                }
    }

    /// <summary>What is wider than its cupboard reaches beyond the door that hides it.</summary>
    [Theory]
    [MemberData(nameof(Places.Turn), MemberType = typeof(Places))]
    public void NoFingerGetsWhatLiesBehindAShutDoor(string place)
    {
        Visit(place, Places.RoomsOf(place).First());
        List<string> reached = [];
        foreach (var room in WFGeneralGameManager.Instance!.rooms)
        {
            if (room.room.Live()?.Object.AllBelow<WFEOnDoorOpens>() is not { Count: > 0 } boards) continue;
            WFCameraManager.Instance!.GoToRoom(room.RoomName, 0, 0);
            stage.Wait(0.5f);
            foreach (var board in boards)
                if (board.currDoor.Live() is { open: false })
                    foreach (var thing in board.Object.AllBelow<WFDraggableObject>())
                        if (thing.Physics.DraggableCollider is { Works: true } touched && Grid(touched.Bounds).Any(at => WFCameraManager.Instance.GetObjectAtPosition(at) == (object)thing)) reached.Add(thing.Object.Path);
        }
        Assert.Empty(reached);

        static IEnumerable<Vector2> Grid(Box box) =>
            from x in Enumerable.Range(0, 21) from y in Enumerable.Range(0, 21) select new Vector2(float.Lerp(box.Left, box.Right, x / 20f), float.Lerp(box.Bottom, box.Top, y / 20f));
    }

    /// <summary>The open drawer above hangs right over what wakes in the one below. The handle shuts it, full or not.</summary>
    [Theory]
    [MemberData(nameof(Places.Turn), MemberType = typeof(Places))]
    public void WhatLiesInADrawerStaysThereWhenTheOneAboveIsOpen(string place)
    {
        Visit(place, Places.RoomsOf(place).First());
        foreach (var room in WFGeneralGameManager.Instance!.rooms)
        {
            foreach (var lower in room.room.Live()?.Object.AllBelow<WFEDoor>(inactiveToo: true) ?? [])
            {
                if (lower.Name != "lower" || lower.Transform.Parent!.Child("upper")?.Object.First<WFEDoor>() is not { } upper) continue;
                var (above, things) = (upper.Object.AllBelow<WFDraggableObject>(inactiveToo: true), lower.Object.AllBelow<WFDraggableObject>(inactiveToo: true));
                if (above.Count + things.Count == 0) continue;
                WFCameraManager.Instance!.GoToRoom(room.RoomName, room.ShareOf(lower.WorldPositionX), 0);
                stage.Wait(1);
                upper.NextState();
                stage.Wait(1);
                // Onto the counter it would jump, which is not far above.
                foreach (var thing in above) Assert.True(upper.Transform.Child("board") == thing.Transform.Parent, thing.Object.Path);
                lower.NextState();
                stage.Wait(1);
                foreach (var thing in things) Assert.Same(lower.Transform.Child("board"), thing.Transform.Parent);
                finger.Tap(lower.WorldPosition - new Vector2(0, 0.2f)).Rest(1);
                Assert.False(lower.isOpen, lower.Object.Path);
            }
        }
    }

    [Fact]
    public void WhatTwoFingersPutOntoAShelfAtOnceStaysThereWhenItsDoorShuts()
    {
        Open("Kitchen", 0.2f);
        var (door, other) = (The<WFEDoor>("sink-counter/cupboard/door"), stage.Finger(1));
        Press();
        WFDraggableObject[] things = [Thing("salt"), Thing("nesting-dolls")];
        var places = Array.ConvertAll(things, static thing => thing.WorldPosition + new Vector2(0.25f, 0));
        Finger[] fingers = [finger, other];
        for (var i = 0; i < 2; i++) fingers[i].Down(MiddleOf(things[i])).Rest(0.2f).Move(places[i] + new Vector2(0, 1.5f));
        for (var i = 0; i < 2; i++) fingers[i].Move(places[i] + fingers[i].Place - things[i].WorldPosition + new Vector2(0, 0.25f));
        foreach (var one in fingers) one.Up();
        stage.Wait(1);
        Press();
        for (var i = 0; i < 2; i++) Assert.InRange(Vector2.Distance(places[i], things[i].WorldPosition), 0, 0.1f);

        void Press() => finger.Tap(MiddleOf(door)).Rest(1);
    }

    [Fact]
    public void ABallThatBouncesInTheShedComesDownAgain()
    {
        Open("ChildrenRoom");
        var (friend, ball) = (Person("friend"), Thing("volleyball"));
        TakeAlong(friend, ball);
        Go("FrontYard");
        var board = The<WFPlacementCollider>("shed/door/board");
        finger.Tap(MiddleOf(The<WFEDoor>("shed/door/door"))).Rest(1);
        BringIn(friend, new(board.WorldPositionX + 3, 0.8f));
        Carry(Thing("bucket"), new(board.WorldPositionX - 3, 0.8f));
        Carry(ball, board.WorldPosition + new Vector2(0, 0.8f));
        Assert.Equal(board.Object, ball.Object.Parent);
        Assert.InRange(ball.Physics.SupportBottom - board.WorldPositionY, -0.03f, 0.03f);
    }

    [Fact]
    public void WhatIsTooTallForACupboardDoesNotLookOutAboveItsShutDoors()
    {
        Open("Kitchen");
        foreach (var board in Scenes.All<WFEFixEdgeColliderBehindDoor>(inactiveToo: true)) Assert.True(board.Object.First<SortGroup>()!.Window != null, board.Object.Path);
    }

    [Theory]
    [InlineData("home", "Wardrobe", 0.05f, "clothes-cupboard", "handbag")]
    [InlineData("cinema", "Foyer", 0.7f, "cinema-fridge", "red-apple")]
    [InlineData("cinema", "Foyer", 0.7f, "magazine-rack", "red-apple")]
    [InlineData("wedding", "Foyer", 0.7f, "rose-cabinet", "crown")]
    public void WhatIsLetGoAboveACupboardStandsOnTopOfIt(string place, string room, float share, string cupboard, string name)
    {
        Visit(place, room, share);
        var (thing, top) = (Thing(name), The<SpriteDisplay>(cupboard).Bounds.Top);
        Carry(thing, new(At(cupboard).X, top + 0.6f));
        Assert.InRange(thing.Physics.SupportBottom - top, -0.05f, 0.05f);
    }

    [Fact]
    public void WhatIsLetGoBeforeShutDoorsStaysInSight()
    {
        Open("Wardrobe", 0.05f);
        var bag = Thing("handbag");
        finger.Tap(MiddleOf(The<WFEDoor>("clothes-cupboard/left"))).Rest(0.6f);
        Carry(bag, At("clothes-cupboard") + new Vector2(0.3f, 2.25f));
        Assert.Equal((false, "line"), (The<WFEDoor>("clothes-cupboard/left").isOpen, bag.Object.Parent!.Name));
    }

    [Fact]
    public void NothingIsPutThroughAClosedGlassDoor()
    {
        Open("Terrace", 1);
        var milk = Thing("milk-carton");
        var glass = The<WFEDoor>("drinks-fridge/glass-door");
        foreach (var opens in new[] { false, true })
        {
            finger.Tap(MiddleOf(glass)).Rest(1);
            Carry(milk, At("drinks-fridge/shelf-1") + new Vector2(0, 0.3f));
            Assert.Equal((opens, opens), (glass.isOpen, milk.Object.Path.Contains("drinks-fridge")));
        }
    }

    [Theory]
    [InlineData("home", "Kitchen", 0, "fridge", "door/open/racks/middle", "bottle-to-fill")]
    [InlineData("home", "Terrace", 1, "drinks-fridge", "door/racks/middle", "milk-carton")]
    [InlineData("street", "RestaurantKitchen", 0, "noodle-fridge", "door/open/racks/middle", "cup-mint")]
    [InlineData("firestation", "StationKitchen", 1, "station-fridge", "door/second/upper", "strawberry")]
    public void WhatStandsInTheDoorOfAFridgeIsShutInWithIt(string place, string room, float share, string fridge, string rack, string name)
    {
        Visit(place, room, share);
        var board = $"{fridge}/{rack}/board";
        if (!The<Recess>(board).Object.IsShown) OpenIt();
        var thing = Thing(name);
        Carry(thing, At(board) + new Vector2(0.05f, 0.1f));
        Assert.EndsWith(board, thing.Object.Parent!.Path);
        var stands = thing.WorldPosition;
        finger.Tap(The<SpriteDisplay>($"{fridge}/{rack}/rail").Bounds.Centre.Flat()).Rest(1);
        Assert.False(thing.Object.IsShown);

        Open(room, share);
        OpenIt();
        thing = The<WFDraggableObject>($"{board}/{name}");
        Assert.True(thing.Object.IsShown);
        Assert.Equal(0, Vector2.Distance(stands, thing.WorldPosition), 0.02f);

        void OpenIt() => finger.Tap(At(fridge) + new Vector2(0, 0.5f)).Rest(1);
    }

    /// <summary>Its own tap has closed the glass door, and the next one on the fridge turns both.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(0)]
    public void BehindAClosedDoorNoOtherStaysOpen(float rest)
    {
        Open("Terrace", 1);
        Tap("glass-door").Rest(1);
        Tap("door").Rest(rest);
        if (rest == 0) Open("Terrace", 1);
        Assert.Equal((false, false), (Door("door").isOpen, Door("glass-door").isOpen));

        Finger Tap(string name) => finger.Tap(MiddleOf(Door(name)));
        static WFEDoor Door(string name) => The<WFEDoor>("drinks-fridge/" + name);
    }

    [Theory]
    [InlineData("friend")]
    [InlineData("hamster")]
    public void NobodyIsShutInADrawer(string name)
    {
        Open("ChildrenRoom", 0);
        var drawer = The<WFEDoor>("changing-table/drawer-2");
        Press();
        var guest = Creature.everybody.Find(one => one.Name == name)!;
        BringIn(guest, At("drawer-2/board") + new Vector2(0, 0.1f));
        Assert.Equal("board", guest.Object.Parent!.Name);
        Press();
        Assert.Equal((false, true), (drawer.isOpen, guest.Object.IsShown));

        void Press() => finger.Tap(MiddleOf(drawer)).Rest(0.6f);
    }

    [Theory]
    [InlineData("drawer-1", "baby-romper")]
    [InlineData("drawer-2", "hidden-bear")]
    public void AFingerOnTheFrontOfADrawerShutsItWhateverLiesBehind(string name, string held)
    {
        Open("ChildrenRoom");
        var drawer = Scenes.All<WFEDoor>().Find(each => each.Object.Path.Contains("changing-table/" + name))!;
        Go("ChildrenRoom", WFGeneralGameManager.Instance!.ReturnReferencedRoom("ChildrenRoom")!.ShareOf(drawer.WorldPositionX));
        finger.Tap(MiddleOf(drawer)).Rest(0.4f);
        Assert.True(drawer.isOpen);

        var thing = Scenes.All<WFDraggableObject>().Find(each => each.Name == held && each.Object.Path.Contains(name))!;
        finger.Tap(new Vector2(thing.WorldPositionX, drawer.Transform.Position.Y - 0.2f)).Rest(0.4f);
        Assert.False(drawer.isOpen);
    }
}
