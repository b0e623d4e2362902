using Wrenfold.Custom;

namespace Wrenfold.Tests;

public sealed class SpawnerTests : IDisposable
{
    readonly SharedWorld world = new();

    public void Dispose() => world.Dispose();

    /// <summary>A box with three balls in it, which takes them back.</summary>
    static WFClickSpawner Box(SceneObject? room, Vector2 place, Action<WFClickSpawner>? set = null)
    {
        WFClickSpawner spawner = null!;
        Location.Clickable<WFClickableObject>("box", place, button =>
        {
            button.actAsBackground = false;
            button.Object.Add<WFIdentifier>().ID = 1000;
            var socket = button.Object.Add<WFSocket>();
            socket.socketTag = new(Location.Tag);
            spawner = button.Object.Add<WFClickSpawner>();
            (spawner.generateInPointer, spawner.TimeBetweenSpawnsEnd) = (true, 0);
            Fill(spawner, 1001);
            set?.Invoke(spawner);
            if (room != null) WFUtilities.SetParent(button.Object, room);
        });
        return spawner;
    }

    static void Fill(WFSpawnerBase spawner, int firstNumber)
    {
        var pool = new SceneObject("pool", spawner.Object);
        spawner.poolTransform = pool.Transform;
        for (var i = 0; i < 3; i++)
            Location.Thing($"ball {i + 1}", spawner.WorldPosition, ball =>
            {
                ball.TapDelay = 0;
                ball.Object.Add<WFIdentifier>().ID = firstNumber + i;
                ball.Object.Add<WFShareItem>().enabledSharing = true;
                WFUtilities.SetParent(ball.Object, pool);
            });
    }

    static List<WFDraggableObject> Balls() => [.. Scenes.All<WFDraggableObject>().Where(static thing => thing.Name.StartsWith("ball")).OrderBy(static ball => ball.Name)];

    static WFClickSpawner TheBox => Scenes.All<WFClickSpawner>()[0];

    [Fact]
    public void AThingGoesIntoTheHandOntoTheFloorAndBack()
    {
        using var location = new Location();
        var box = Box(null, location.Middle());
        var events = new List<string>();
        box.OnDraggableSpawned += (_, ball) => events.Add("out " + ball.Name);
        box.OnDraggableAdded += (_, ball) => events.Add("back " + ball.Name);
        box.OnRanOutOfItems += _ => events.Add("none");
        box.OnHaveItemsAgain += _ => events.Add("again");
        location.stage.Frames(2);
        Assert.Equal((3, 0), (box.AvailItemsCount, Balls().Count));

        var finger = location.finger;
        for (var i = 0; i < 3; i++) finger.Down(box).Move(box.WorldPosition + new Vector2(3 + i * 2, 0)).Up().Rest(1.5f);
        Assert.Equal((0, 3), (box.AvailItemsCount, Balls().Count));
        Assert.All(Balls(), ball => Assert.Equal(Location.Floor + 0.5f, ball.WorldPositionY, 0.1f));
        finger.Tap(box);
        Assert.Equal(3, Balls().Count);

        // One is put back, one is thrown away, one lies in its place still.
        finger.Drag(Balls()[1], box.WorldPosition);
        Balls()[0].DestroyMe();
        Assert.Equal((2, 1), (box.AvailItemsCount, Balls().Count));
        Assert.Equal(["out ball 1", "out ball 2", "none", "out ball 3", "again", "back ball 2", "back ball 1"], events);
        finger.Down(box).Move(box.WorldPosition + new Vector2(-3, 0)).Up();
        Assert.Equal(["ball 1", "ball 3"], Balls().Select(static ball => ball.Name));
    }

    [Fact]
    public void AQuickTapLeavesNothingInTheAir()
    {
        using var location = new Location();
        var box = Box(null, location.Middle() + new Vector2(0, 1), box => box.Object.First<WFSocket>()!.RemoveNow());
        location.stage.Frames(2);
        location.finger.Tap(box).Rest(2);
        Assert.Equal(Location.Floor + 0.5f, Balls()[0].WorldPositionY, 0.1f);
    }

    [Fact]
    public void WhatBeginsToWaitLeavesNoPuff()
    {
        using var location = new Location();
        var puff = new SceneObject("puff") { Active = false };
        Box(null, location.Middle(), box =>
        {
            foreach (var ball in box.poolTransform!.Children) ball.Object.Add<WFEDestroyEffect>().effectObject = puff;
        });
        location.stage.Frames(3);
        Assert.Single(Scenes.All<Transform>(inactiveToo: true), static one => one.Name.StartsWith("puff"));
        location.finger.Drag(TheBox, TheBox.WorldPosition + new Vector2(3, 0));
        Balls()[0].DestroyMe();
        Assert.Equal(2, Scenes.All<Transform>(inactiveToo: true).Count(static one => one.Name.StartsWith("puff")));
    }

    [Fact]
    public void QuickTapsLayThingsSideBySide()
    {
        using var location = new Location();
        var box = Box(null, location.Middle() + new Vector2(0, 1), box => box.Object.First<WFSocket>()!.RemoveNow());
        location.stage.Frames(2);
        for (var i = 0; i < 3; i++) location.finger.Tap(box).Rest(2);
        var places = Balls().Select(static ball => ball.WorldPositionX).Order().ToArray();
        Assert.Equal(3, places.Length);
        Assert.All(places.Zip(places.Skip(1)), static pair => Assert.InRange(pair.Second - pair.First, 0.5f, 1.5f));
    }

    [Fact]
    public void HandOutsCanBeCountedAndRefilled()
    {
        using var location = new Location();
        var box = Box(null, location.Middle(), static box => (box.generateInPointer, box.itemsLeft) = (false, 2));
        location.stage.Frames(2);
        bool[] came = [box.GenerateNewItem(), box.GenerateNewItem(), box.GenerateNewItem()];
        Assert.Equal([true, true, false], came);
        foreach (var ball in Balls()) ball.DestroyMe();
        box.Refill(1);
        Assert.True(box.GenerateNewItemOffsetedAndDrop(0, 0));
        location.stage.Wait(2);
        Assert.Equal(Location.Floor + 0.5f, box.SpawnedDraggable!.WorldPositionY, 0.1f);
        // What has no limit keeps none.
        box.itemsLeft = -1;
        box.Refill(1);
        Assert.Equal(-1, box.itemsLeft);
    }

    [Fact]
    public void ABoxKeepsItsThingsForThreeDaysAlsoWhenTheGameClosesWhileOneIsInTheHand()
    {
        static void Furnish(SceneObject room) => Box(room, new(110, 3));

        var app = world.Open(furnish: Furnish);
        app.finger.Down(TheBox).Move(new(114, 3));
        for (var day = 2; day <= 4; day++)
        {
            // The day before ended with one ball in the hand.
            World.Pause(true);
            SharedWorld.Save();
            app = world.Open(furnish: Furnish);
            Assert.Equal((2, 1), (TheBox.AvailItemsCount, Balls().Count));
            app.stage.Wait(1);
            Assert.Equal(Location.Floor + 0.5f, Balls()[0].WorldPositionY, 0.1f);

            var finger = app.finger;
            finger.Drag(Balls()[0], TheBox.WorldPosition);
            Assert.Equal((3, 0), (TheBox.AvailItemsCount, Balls().Count));
            for (var i = 0; i < 4; i++) finger.Down(TheBox).Move(new(104 + i * 2, 3)).Up().Rest(0.5f);
            Assert.Equal((0, 3), (TheBox.AvailItemsCount, Balls().Count));
            foreach (var ball in Balls()) ball.DestroyMe();
            finger.Down(TheBox).Move(new(114, 3));
        }
    }

    /// <summary>Somebody carries it away, and there it is thrown into a bin.</summary>
    [Fact]
    public void WhatIsThrownAwayInAnotherPlaceLiesInItsBoxAtHome()
    {
        static void Home(SceneObject room)
        {
            Box(room, new(110, 3));
            SharingTests.Person(room);
        }

        world.Open("WfHere", Home);
        Assert.True(TheBox.GenerateNewItem());
        var anna = Scenes.All<WFECharacterController>()[0];
        WFUtilities.SetParent(Balls()[0].Object, anna.Object);
        SharedWorld.Save();

        world.Open("WfThere", static _ => { });
        SharingTests.TakeIn("Anna");
        SharedWorld.Save();
        var ball = Balls()[0];
        ball.DestroyMe();
        world.App!.stage.Frames(2);
        Assert.Empty(Balls());
        SharedWorld.Save();

        for (var day = 0; day < 2; day++)
        {
            world.Open("WfHere", Home);
            Assert.Equal((3, 0), (TheBox.AvailItemsCount, Balls().Count));
            SharedWorld.Save();
        }
    }

    [Theory, InlineData(2, false), InlineData(2, true), InlineData(3, false), InlineData(3, true)]
    public void WhoCarriesOffASupplyLeavesAsMuchForTheNextDays(int count, bool isCyclic)
    {
        void Home(SceneObject room)
        {
            Box(room, new(110, 3), box =>
            {
                if (isCyclic) box.Object.Add<WFCMallCyclicSpawner>();
            });
            SharingTests.Person(room);
        }

        world.Open("WfHere", Home);
        for (var i = 0; i < count; i++) Assert.True(TheBox.GenerateNewItem());
        var anna = Scenes.All<WFECharacterController>()[0];
        count = Balls().Count;
        foreach (var ball in Balls()) WFUtilities.SetParent(ball.Object, anna.Object);
        SharedWorld.Save();

        world.Open("WfThere", static _ => { });
        SharingTests.TakeIn("Anna");
        foreach (var ball in Balls()) WFUtilities.SetParent(ball.Object, SharedWorld.Hierarchy());
        SharedWorld.Save();

        for (var day = 0; day < 3; day++)
        {
            world.Open("WfHere", Home);
            world.App!.stage.Frames(3);
            Assert.Equal((3, 0), (TheBox.AvailItemsCount, Balls().Count));
            SharedWorld.Save();
        }
        world.Open("WfThere", static _ => { });
        Assert.Equal(count, Balls().Count);
        Balls()[0].DestroyMe();
        SharedWorld.Save();
        world.Open("WfHere", Home);
        Assert.Equal((3, 0), (TheBox.AvailItemsCount, Balls().Count));

        // Whoever has one with her adds nothing to the supply.
        Assert.True(TheBox.GenerateNewItem());
        var left = Balls()[0];
        left.Object.Copy(SharedWorld.Hierarchy());
        foreach (var ball in Balls()) ball.DestroyMe();
        world.App!.stage.Frames(2);
        Assert.Equal(3, TheBox.poolTransform!.Children.Count);
    }

    [Fact]
    public void CopiesThatWereMadeInPlayStayTwoThings()
    {
        world.Open("WfHere", static room => SharedWorld.Put("photo", 50, room, 5).Object.Add<WFShareItem>());
        var photo = Scenes.All<WFShareItem>()[0];
        photo.Object.Copy(SharedWorld.Hierarchy());
        SharedWorld.Save();
        Assert.Equal(2, Scenes.All<WFShareItem>().Select(static item => item.shareInformations.objectID).Distinct().Count());
        Assert.Equal(50, photo.shareInformations.objectID);
    }

    static WFConstantSpawner Nest(SceneObject? room, bool withSockets)
    {
        var nest = new SceneObject("nest") { Active = false };
        nest.Transform.Position = new(110, 3, 0);
        var spawner = nest.Add<WFConstantSpawner>();
        (spawner.TimeBetweenSpawnsStart, spawner.TimeBetweenSpawnsEnd) = (1.5f, 1.5f);
        Fill(spawner, 2001);
        spawner.spawnTargets = [.. Enumerable.Range(0, 2).Select(i =>
        {
            var place = withSockets ? Location.Socket($"place {i}", new(110 + 2 * i, 3), static socket => socket.Object.Add<WFIdentifier>().ID = 2010 + (int)socket.WorldPositionX).Object : new SceneObject($"place {i}");
            place.Transform.Position = new(110 + 2 * i, 3, 0);
            WFUtilities.SetParent(place, nest);
            return place.Transform;
        })];
        if (room != null) WFUtilities.SetParent(nest, room);
        nest.Active = true;
        return spawner;
    }

    /// <summary>The last one out sends another back, which may leave its place free again.</summary>
    [Fact]
    public void StockingEndsWhileAChildHoldsOne()
    {
        var app = world.Open(furnish: static room =>
        {
            var nest = Nest(room, withSockets: false);
            nest.Object.Add<WFCMallCyclicSpawner>();
        });
        app.stage.Frames(5);
        app.finger.Down(Balls()[0].WorldPosition);
        app.finger.Move(new(105, 4));
        app.stage.Frames(3);
        Scenes.All<WFConstantSpawner>()[0].SpawnAll();
        Assert.InRange(Balls().Count, 2, 3);
        app.finger.Up();
    }

    /// <summary>Small children press long, and their fingers roll. The next one would have taken its place meanwhile, and it fell to the floor.</summary>
    [Fact]
    public void WhatIsOnlyPressedStaysInItsPlaceHoweverLongThatTakes()
    {
        var app = world.Open(furnish: static room => Nest(room, withSockets: true));
        app.stage.Wait(1);
        var pressed = Balls()[0];
        var place = pressed.CurrentSocketParent;
        app.finger.Down(pressed.WorldPosition).Rest(0.5f).Move(pressed.WorldPosition + new Vector2(0.2f, 0.1f)).Rest(4).Up().Rest(1);
        Assert.Equal((place, 2), (pressed.CurrentSocketParent, Balls().Count));
        // What is carried off leaves room for the next.
        app.finger.Down(pressed.WorldPosition).Move(new(105, 4)).Rest(3);
        Assert.Equal(3, Balls().Count);
        app.finger.Up();
    }

    /// <summary>The last one is out while a child holds another: nothing goes to and fro then, and the next hand finds something all the same.</summary>
    [Fact]
    public void AShelfKeepsWhatStandsInItAndIsNeverEmpty()
    {
        var app = world.Open(furnish: static room => Nest(room, withSockets: false).Object.Add<WFCMallCyclicSpawner>());
        var nest = Scenes.All<WFConstantSpawner>()[0];
        WFDraggableObject[] Standing() => [.. Balls().Where(nest.Shows)];

        app.stage.Wait(1);
        app.finger.Down(Standing()[0].WorldPosition).Move(new(104, 4)).Rest(2);
        var stock = Standing();
        Assert.Equal(2, stock.Length);
        for (var second = 0; second < 5; second++)
        {
            app.stage.Wait(1);
            Assert.Equal(stock, Standing());
        }
        app.finger.Up();
        for (var i = 0; i < 5; i++)
        {
            app.finger.Drag(Standing()[0], new(105 + i, 3)).Rest(2);
            Assert.Equal(2, Standing().Length);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void APlaceIsFilledAgainForThreeDays(bool withSockets)
    {
        void Furnish(SceneObject room) => Nest(room, withSockets);

        for (var day = 1; day <= 3; day++)
        {
            var app = world.Open(furnish: Furnish);
            var nest = Scenes.All<WFConstantSpawner>()[0];
            app.stage.Frames(5);
            // Saved while they grow, they have their own size.
            if (day == 1)
            {
                Assert.InRange(Balls()[0].Scale.X, 0.001f, 0.9f);
                SharedWorld.Save();
            }
            Assert.Equal((1, 2), (nest.AvailItemsCount, Balls().Count));
            app.stage.Wait(1);
            Assert.All(Balls(), static ball => Assert.Equal(Vector2.One, ball.Scale));

            app.finger.Drag(Balls()[0], new(105, 3));
            Assert.Equal((1, 2), (nest.AvailItemsCount, Balls().Count));
            app.stage.Wait(2);
            Assert.Equal((0, 3), (nest.AvailItemsCount, Balls().Count));
            // Whatever goes out of play waits again, until a place is free.
            Balls().Find(static ball => ball.WorldPositionX < 107)!.DestroyMe();
            app.stage.Wait(2);
            Assert.Equal((1, 2), (nest.AvailItemsCount, Balls().Count));
            SharedWorld.Save();
        }
    }

    [Fact]
    public void WhatSomebodyHidesElsewhereStaysThereWhenTheRoomShowsAgain()
    {
        using var location = new Location();
        var nest = Nest(null, withSockets: false);
        location.stage.Wait(1);
        var pan = new SceneObject("pan");
        void Hide()
        {
            var ball = Balls()[0];
            WFUtilities.SetParent(ball.Object, pan);
            ball.Object.Active = false;
            location.stage.Wait(2);
        }
        Hide();
        Hide();
        nest.Object.Active = false;
        nest.Object.Active = true;
        location.stage.Wait(3);
        Assert.Equal((2, 1), (pan.Transform.Children.Count, Balls().Count));
    }

    [Fact]
    public void WhatHasNoSpawnerComesBackToItsPlaceAfterAWhile()
    {
        var app = world.Open();
        var thing = Scenes.All<WFDraggableObject>().Find(static thing => thing.Name == "thing2")!;
        var place = thing.WorldPositionX;
        app.finger.Drag(thing, new(112, 3), 1);
        thing.DestroyMe();
        app.stage.Wait(29);
        Assert.False(thing.Sprites!.Object.IsShown);
        app.finger.Drag(thing, new(112, 3), 1);
        Assert.Equal(place, thing.WorldPositionX, 0.1f);
        app.stage.Wait(3);
        Assert.Equal((true, Vector2.One), (thing.Sprites.Object.IsShown, thing.Sprites.Scale));
        app.finger.Drag(thing, new(112, 3), 1);
        Assert.Equal(112, thing.WorldPositionX, 0.5f);

        // A save does not wait for it.
        thing.DestroyMe();
        SharedWorld.Save();
        Assert.True(thing.Sprites.Object.IsShown);
        app.finger.Drag(thing, new(112, 3), 1);
        Assert.Equal(112, thing.WorldPositionX, 0.5f);
    }

    [Theory]
    [InlineData(8, -1, 3)]
    [InlineData(7, -1, 3)]
    [InlineData(5, -1, 2)]
    [InlineData(1, -1, 0)]
    [InlineData(0, -1, -1)]
    [InlineData(8, 2, 0)]
    public void AStateStandsForWhatIsLeft(int available, int itemsLeft, int state)
    {
        using var location = new Location();
        Transform states = null!;
        var box = Box(null, location.Middle(), box =>
        {
            box.poolTransform = new SceneObject("pool", box.Object).Transform;
            foreach (var number in Enumerable.Range(1, 8))
            {
                var thing = Location.Thing("ball", box.WorldPosition, ball => ball.Object.Add<WFIdentifier>().ID = number);
                WFUtilities.SetParent(thing.Object, box.poolTransform.Object);
            }
            (box.generateInPointer, box.itemsLeft) = (false, (short)itemsLeft);
            states = new SceneObject("states", box.Object).Transform;
            for (var i = 0; i < 4; i++) new SceneObject($"state {i}", states.Object);
            var display = box.Object.Add<WFESpawnerContentDisplay>();
            (display.stateObjectsParent, display.emptyState) = (states, new SceneObject("empty", box.Object).Transform);
        });
        location.stage.Frames(2);
        for (var i = 8; i > available; i--) box.GenerateNewItem();
        Assert.Equal(state, Enumerable.Range(0, 4).FirstOrDefault(i => states.Children[i].Object.Active, -1));
        Assert.Equal(state < 0, box.Object.First<WFESpawnerContentDisplay>()!.emptyState!.Object.Active);
    }
}
