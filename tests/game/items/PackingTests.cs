namespace Wrenfold.Tests;

/// <summary>Bags and suitcases of the home are packed, carried and unpacked, also on the next day.</summary>
public sealed class PackingTests : AtHome
{
    static WFEBag Bag(string name) => Thing(name).Object.First<WFEBag>()!;

    static WFEScannedSuitcase Suitcase => Thing("Suitcase").Object.First<WFEScannedSuitcase>()!;

    static Vector2 Opening(WFEBag bag) => bag.WorldPosition - new Vector2(0, 0.6f);

    static string Held(WFSocket socket) => string.Join(' ', socket.DraggablesList.Select(static held => held.Name));

    void Pack(string name, WFEBag bag)
    {
        var thing = Thing(name);
        finger.Down(MiddleOf(thing)).Rest(0.3f).Move(Opening(bag)).Rest(0.2f).Up();
    }

    [Theory]
    [InlineData("Paper bag")]
    [InlineData("backpack")]
    public void APackedBagGoesThroughTheDoorAndIsUnpackedTheNextDay(string name)
    {
        Open("Hall", 0.6f);
        Pack("key-heart", Bag(name));
        stage.Wait(1);
        Pack("envelope", Bag(name));
        // Closed while the letter still flies in.
        stage.Wait(0.3f);

        Open("Hall", 1);
        stage.Wait(1);
        var bag = Bag(name);
        Assert.Equal("key-heart envelope", Held(bag.socket!));
        foreach (var held in bag.socket!.DraggablesList)
        {
            Assert.InRange(MiddleOf(held).Y - bag.socket.WorldPositionY, bag.socketOffset - 0.2f, bag.socketOffset + 0.2f);
            Assert.InRange(held.Scale.X, 0.3f, 1);
        }
        Assert.True(bag.Object.First<WFDraggableObject>()!.canBeDestroyed);

        var door = Scenes.All<WFRoomNavigator>().Where(static way => way.goToRoom?.RoomName == "LivingRoom").MinBy(way => Vector2.Distance(way.WorldPosition, bag.WorldPosition))!;
        finger.Down(bag.WorldPosition - new Vector2(0, 0.85f)).Rest(0.3f).Move(door.WorldPosition + new Vector2(0, 0.6f)).Rest(2.5f);
        Assert.Equal("LivingRoom", Cameras.currentRoom!.RoomName);
        finger.Move(new(Cameras.currentRoom.leftLimit + 10.3f, 0.85f)).Rest(0.2f).Up().Rest(1);

        Open("LivingRoom", 0);
        stage.Wait(1);
        bag = Bag(name);
        Assert.Equal("key-heart envelope", Held(bag.socket!));
        var letter = bag.socket!.DraggablesList[1];
        finger.Down(MiddleOf(letter)).Rest(0.3f).Move(bag.WorldPosition + new Vector2(-1.4f, -1)).Up().Rest(1);
        Assert.Equal(("key-heart", Vector2.One), (Held(bag.socket), letter.Scale));
        Assert.InRange(letter.WorldPositionY, 0, 2.4f);
    }

    [Fact]
    public void WhatLiesInAHandbagDoesNotShrinkOvernightInAHand()
    {
        Open("LivingRoom");
        var person = Person("little-brother");
        var bag = Resources.Get<Template>("home/wardrobe/handbag")!.Copy(person.WorldPosition3).First<WFDraggableObject>()!;
        var cookie = Resources.Get<Template>("food/cookie")!.Copy(person.WorldPosition3).First<WFDraggableObject>()!;
        stage.Frames(5);
        Assert.True(bag.Object.FirstBelow<WFSocket>()!.Receive(cookie));
        Assert.True(person.socketData.rightHand!.Receive(bag));
        stage.Wait(1);
        var size = cookie.Transform.WorldScale.X;

        Open("LivingRoom");
        var packed = Person("little-brother").socketData.rightHand!.FirstChild!.Object.FirstBelow<WFSocket>()!.FirstChild!;
        Assert.Equal(size, packed.Transform.WorldScale.X, 0.01f);
    }

    [Fact]
    public void AFullBagSpitsOutWhatComesNext()
    {
        Open("Hall", 0.6f);
        var bag = Bag("Paper bag");
        bag.itemNum = 1;
        Pack("key-heart", bag);
        stage.Wait(1);
        Pack("envelope", bag);
        stage.Wait(0.2f);
        Assert.InRange(bag.socket!.LocalPositionY, -0.2f, -0.05f);
        stage.Wait(1.5f);
        Assert.Equal(("key-heart", 0f), (Held(bag.socket), bag.socket.LocalPositionY));
        var letter = Thing("envelope");
        Assert.Equal((null, Vector2.One), (letter.CurrentSocketParent, letter.Scale));

        // Thrown away, it takes along what it holds: the key lies in its old place again.
        bag.Object.First<WFDraggableObject>()!.DestroyMe();
        Assert.Equal((0, null), (bag.socket.Count, Thing("key-heart").CurrentSocketParent));
    }

    [Theory]
    [InlineData("backpack", "Paper bag", false)]
    [InlineData("Suitcase", "Paper bag", false)]
    [InlineData("little-brother", "Paper bag", false)]
    [InlineData("moon-lamp", "Paper bag", true)]
    [InlineData("Paper bag", "Suitcase", false)]
    [InlineData("little-brother", "Suitcase", false)]
    [InlineData("moon-lamp", "Suitcase", true)]
    public void PeopleAndBagsStayOutside(string thing, string into, bool fits)
    {
        Open("Hall");
        Suitcase.Open();
        var socket = into == "Suitcase" ? Suitcase.Object.FirstBelow<WFSocket>()! : Bag(into).socket!;
        Assert.Equal(!fits, socket.draggableIgnoreInterogations.Invoke(Thing(thing), default));
    }

    [Theory]
    [InlineData(2, 1, 1, 0.2, 1, true)]
    [InlineData(1, 1, 3, 0.5, 1 / 3.0, true)]
    [InlineData(1, 1, 2, 0.5, 0.5, false)]
    [InlineData(2, 1, 3, 6, 1 / 3.0, true)]
    [InlineData(2, 1, 3, 4, 0.25, false)]
    [InlineData(2, 1, 1, 4, 0.25, false)]
    [InlineData(2, 1, 8, 2, 0.25, false)]
    public void WhatIsTooLargeShrinksAndWhatIsLongStands(double width, double height, double itemWidth, double itemHeight, double scale, bool turns)
    {
        var bag = new WFEBag { width = (float)width, height = (float)height, socketOffset = 0.3f };
        var fit = bag.Fit((float)itemWidth, (float)itemHeight);
        Assert.Equal((scale, turns), (fit.Scale, fit.Turns), (a, b) => Math.Abs(a.Item1 - b.Item1) < 1e-5 && a.Item2 == b.Item2);
    }

    [Theory]
    [InlineData("globe")]
    [InlineData("candle")]
    public void WhatMovesByItselfMovesOnWhenItComesOutOfASuitcase(string name)
    {
        Open("Bedroom", 0.8f);
        void Tap() => finger.Tap(Suitcase.Object.First<WFDraggableObject>()!.WorldPosition + new Vector2(0.3f, 0.3f)).Rest(0.5f);
        Tap();
        var (thing, inside) = (Thing(name), Suitcase.Object.FirstBelow<WFSocket>()!);
        thing.WorldPosition = inside.WorldPosition + new Vector2(-2.5f, -0.2f);
        stage.Frames(2);
        finger.Down(MiddleOf(thing)).Rest(0.3f).Move(inside.WorldPosition).Rest(0.2f).Up().Rest(0.3f);
        Assert.Equal(name, Held(inside));
        Tap();
        Assert.Equal("", Held(inside));
        string Look() => string.Join(' ', thing.Object.AllBelow<SpriteDisplay>().Select(static part => $"{part.Sprite?.Name} {part.Transform.LocalScale}"));
        stage.Wait(1);
        var seen = Look();
        stage.Wait(0.2f);
        Assert.NotEqual(seen, Look());
    }

    [Fact]
    public void ASuitcaseIsPackedPictureByPictureAndUnpackedTheNextDay()
    {
        Open("Bedroom", 0.8f);
        void Tap() => finger.Tap(Suitcase.Object.First<WFDraggableObject>()!.WorldPosition + new Vector2(0.3f, 0.3f)).Rest(0.5f);
        string Pictures() => string.Concat(Suitcase.smallContent.Concat(Suitcase.largeContent).Select(static picture => picture.Active ? 'x' : '-'));
        WFSocket Inside() => Suitcase.Object.FirstBelow<WFSocket>(inactiveToo: true)!;

        Assert.False(Suitcase.isOpen);
        Tap();
        Assert.True(Suitcase.isOpen);
        foreach (var name in new[] { "slippers", "open-book" })
        {
            var thing = Thing(name);
            thing.WorldPosition = Inside().WorldPosition + new Vector2(-2.5f, -0.2f);
            stage.Frames(2);
            finger.Down(MiddleOf(thing)).Rest(0.3f).Move(Inside().WorldPosition).Rest(0.2f).Up().Rest(0.3f);
        }
        Assert.Equal(("slippers open-book", "x----x"), (Held(Inside()), Pictures()));

        for (var day = 2; day <= 3; day++)
        {
            Open("Bedroom", 0.8f);
            stage.Wait(0.5f);
            Assert.False(Suitcase.isOpen || Suitcase.topOpen!.Active || !Suitcase.topClosed!.Active);
            Assert.Equal(("slippers open-book", "x----x"), (Held(Inside()), Pictures()));
        }
        Tap();
        Assert.True(Suitcase.isOpen);
        Tap();
        var book = Thing("open-book");
        Assert.Equal(("slippers", "x-----", Vector2.One), (Held(Inside()), Pictures(), book.Scale));
        Assert.True(book.Physics.DraggableCollider!.Works && book.Physics.SupportCollider!.Works);
        Tap();
        Assert.Equal(("", "------", true), (Held(Inside()), Pictures(), Suitcase.isOpen));
        Tap();
        Assert.False(Suitcase.isOpen);
    }

    [Fact]
    public void ASuitcaseFromAnotherPlaceLeavesAloneAlsoWhenItIsClosed()
    {
        Open("Bedroom", 0.8f);
        var (suitcase, book) = (Suitcase, Thing("open-book"));
        suitcase.Open();
        Assert.True(suitcase.Object.FirstBelow<WFSocket>()!.Receive(book));
        suitcase.Close();
        suitcase.Object.First<WFShareItem>()!.shareInformations.originGame = "WfElsewhere";
        suitcase.Object.First<WFDraggableObject>()!.DestroyMe();
        stage.Wait(1);
        Assert.True(suitcase.IsRemoved);
        Assert.True(!book.IsRemoved && book.Object.IsShown && book.IsWhereItBegan);
    }
}
