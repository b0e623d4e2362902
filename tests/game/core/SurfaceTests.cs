namespace Wrenfold.Tests;

public sealed class SurfaceTests : IDisposable
{
    readonly Location location = new();

    public void Dispose() => location.Dispose();

    [Theory]
    [InlineData(0, 3, "Shelf")]
    [InlineData(0.9f, 3, "Shelf")]
    [InlineData(1.3f, 3, "Shelf")]
    [InlineData(5, 3, "Floor")]
    [InlineData(27.2f, 3, null)]
    public void ASurfaceHasToLieUnderBothCorners(float aside, float width, string? found)
    {
        var middle = location.Middle();
        Location.Surface("Shelf", null, middle - new Vector2(0, 1), width, "L_SHELF");
        var thing = Location.Thing("toy", middle + new Vector2(aside, 0));
        Assert.Equal(found, thing.Physics.PlacementHit(0)?.Name);
    }

    [Fact]
    public void AThingDroppedOnALowerOnePassesTheShelfBetweenThem()
    {
        var middle = location.Middle();
        var low = Location.Thing("low", new(middle.X, Location.Floor + 0.6f));
        var shelf = Location.Surface("Shelf", null, new(middle.X, Location.Floor + 1.6f), 3, "L_SHELF");
        shelf.SortingGroup!.SortingOrder = -5;
        var high = Location.Thing("high", new(middle.X + 3, Location.Floor + 0.6f));
        location.stage.Wait(1);
        location.finger.Drag(high, low.WorldPosition + new Vector2(0, 0.7f));
        location.stage.Wait(2);
        Assert.Equal("Floor", high.Object.Parent!.Name);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ABrokenThingKeepsNoOtherOneBelowTheFloor(bool losesFoot)
    {
        var lost = Location.Thing("lost", location.Middle());
        var broken = Location.Thing("broken", location.Middle() + Vector2.UnitX);
        foreach (var shape in broken.Object.AllBelow<Collider>())
            if (shape.IsTrigger != losesFoot) shape.Remove();
        location.stage.Wait(1);
        lost.WorldPositionY = broken.WorldPositionY = -5;
        location.stage.Wait(2);
        Assert.InRange(lost.WorldPositionY, Location.Floor, Location.Floor + 1);
    }

    [Fact]
    public void AThingThatComesToLieOnAnotherIsStillInTheRoom()
    {
        var middle = location.Middle();
        Area();
        var low = Location.Thing("low", new(middle.X - 0.5f, 0.7f));
        var other = Location.Thing("other", new(middle.X + 0.5f, 0.9f));
        low.SortingOrder = 9;
        low.Physics.Kinematic = other.Physics.Kinematic = true;
        var high = Location.Thing("high", middle);
        location.stage.Wait(1);
        location.finger.Drag(high, middle with { Y = 1.8f });
        location.stage.Wait(1);
        Assert.Equal("First", high.Object.FirstAbove<WFRoom>()?.Name);
    }

    /// <summary>Whether it was let go on the floor or fell onto its line, and whichever of its looks it shows there.</summary>
    [Theory]
    [InlineData(0.7f)]
    [InlineData(4)]
    [InlineData(4, true)]
    public void WhatStandsOnTheFloorHasAShadow(float height, bool hasChangedLook = false)
    {
        Area();
        var shadows = new SceneObject("shadows").Add<WFFootShadows>();
        var thing = Location.Thing("toy", location.Middle(), toy =>
        {
            if (!hasChangedLook) return;
            var set = toy.Object.FirstBelow<WFSprites>(inactiveToo: true)!;
            var picture = set.Object.First<SpriteDisplay>()!;
            set.mainSprite = new SceneObject("hangs", set.Object) { Active = false }.Add<SpriteDisplay>();
            new SceneObject("held", set.Object).Add<SpriteDisplay>().Sprite = picture.Sprite;
            picture.Remove();
        });
        location.stage.Wait(1);
        location.finger.Drag(thing, new(location.Middle().X + 1, height)).Rest(2);
        var oval = Assert.Single(shadows.Object.AllBelow<SpriteDisplay>(), static one => one.Enabled);
        Assert.Equal(thing.Physics.SupportBottom, oval.Transform.Position.Y, 0.1f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void NothingFallsOutOfTheWorldFromUnderItsLastLine(bool isThrown)
    {
        var area = Area();
        var thing = Location.Thing("toy", location.Middle());
        location.stage.Wait(1);
        location.finger.Down(thing).Move(location.Middle() with { Y = 0.7f });
        if (isThrown) location.finger.Move(location.Middle() + new Vector2(1, -2), 0.03f).Up();
        else
        {
            location.finger.Up();
            Assert.Same(area, thing.Object.Parent);
            thing.BeginDrop();
        }
        location.stage.Wait(3);
        Assert.InRange(thing.Physics.SupportCollider!.Bounds.Bottom, Location.Floor - 0.05f, Location.Floor + 0.05f);
    }

    [Theory]
    [InlineData(0, -40)]
    [InlineData(-20, 3)]
    [InlineData(40, 3)]
    [InlineData(-100, 3)]
    public void WhatIsUnderTheFloorOrOutsideEveryRoomComesBack(float aside, float height)
    {
        var thing = Location.Thing("toy", location.Middle());
        location.stage.Wait(1);
        thing.WorldPosition = new(location.Middle().X + aside, height);
        thing.BeginDrop();
        location.stage.Wait(3);
        Assert.Contains(location.rooms.rooms[1..], room => thing.WorldPositionX > room.leftLimit && thing.WorldPositionX < room.rightLimit);
        Assert.InRange(thing.Physics.SupportCollider!.Bounds.Bottom, Location.Floor - 0.05f, Location.Floor + 0.05f);
    }

    [Theory]
    [InlineData(-1.7f, -1.6f)]
    [InlineData(1.7f, 1.6f)]
    [InlineData(0.5f, 0.5f)]
    public void WhatIsLetGoAtTheEndOfABoardStandsOnItWithItsWholeFoot(float letGo, float stands)
    {
        Location.Surface("board", null, location.Middle(), 4, "L_SHELF");
        var thing = Location.Thing("toy", location.Middle() + new Vector2(0, -1));
        location.stage.Wait(1);
        location.finger.Drag(thing, location.Middle() + new Vector2(letGo, 1));
        location.stage.Wait(1);
        Assert.Equal("board", thing.CurrentPlacementParent?.Name);
        Assert.Equal(location.Middle().X + stands, thing.WorldPositionX, 1);

        // The same when it comes flying.
        thing.WorldPosition = location.Middle() + new Vector2(letGo, 2);
        thing.BeginDrop();
        location.stage.Wait(2);
        Assert.Equal(location.Middle().X + stands, thing.WorldPositionX, 1);
    }

    [Fact]
    public void NothingStandsOnTheFeetOfAnother()
    {
        var (low, high) = (Location.Thing("low", location.Middle()), Location.Thing("high", location.Middle() + new Vector2(0.1f, 2)));
        low.BeginDrop();
        high.BeginDrop();
        location.stage.Wait(2);
        Assert.Equal(low.Physics.SupportCollider!.Bounds.Bottom, high.Physics.SupportCollider!.Bounds.Bottom, 2);
        Assert.Equal(0.1f, high.WorldPositionX - low.WorldPositionX, 2);
    }

    [Theory]
    [InlineData(0.05f, 0.2f, 1)]
    [InlineData(0.05f, -0.1f, 1)]
    [InlineData(0.7f, 0.2f, 3)]
    public void NothingIsLetGoRightBeforeAnotherThatItHides(float aside, float higher, float broad)
    {
        Area();
        var (there, carried) = (Location.Thing("there", location.Middle() with { Y = 1.3f }), Location.Thing("carried", location.Middle() + new Vector2(3, -1.7f)));
        carried.Transform.LocalScale = new(broad, 1, 1);
        location.stage.Wait(1);
        location.finger.Drag(carried, there.WorldPosition + new Vector2(aside, higher));
        location.stage.Wait(1);
        Assert.True(MathF.Abs(carried.WorldPositionX - there.WorldPositionX) > 0.9f);
    }

    [Fact]
    public void WhatStepsAsideNextToAWallStaysInTheRoom()
    {
        var edge = WFCameraManager.Instance!.currentRoom!.rightLimit;
        var (there, carried) = (Location.Thing("there", new(edge - 1.1f, Location.Floor + 0.6f)), Location.Thing("carried", new(edge - 4, Location.Floor + 0.6f)));
        location.stage.Wait(1);
        location.finger.Drag(carried, there.WorldPosition + new Vector2(0.1f, 0.2f));
        location.stage.Wait(1);
        Assert.InRange(carried.WorldPositionX, edge - 3, there.WorldPositionX - 0.9f);
    }

    [Theory]
    [InlineData(-0.1f)]
    [InlineData(0.1f)]
    [InlineData(1)]
    public void WhatIsLetGoRightAboveALowCartStandsOnItAndNotBehindIt(float above)
    {
        Area();
        var cart = Location.Surface("cart", null, location.Middle() with { Y = 1.5f }, 4, "L_SHELF");
        var thing = Location.Thing("toy", location.Middle() + new Vector2(3, 0));
        location.stage.Wait(1);
        location.finger.Drag(thing, location.Middle() with { Y = 2 + above });
        location.stage.Wait(1);
        Assert.Same(cart.Object, thing.Object.Parent);
        // Also when it is only tapped by a finger that rolls.
        location.finger.Down(thing).Rest(0.4f).Move(thing.WorldPosition - new Vector2(0, 0.1f)).Up();
        location.stage.Wait(1);
        Assert.Same(cart.Object, thing.Object.Parent);
        Assert.Equal(1.5f, thing.Physics.SupportBottom, 0.03f);
    }

    /// <summary>Where things stand anywhere, also lower than the line that catches what falls.</summary>
    SceneObject Area()
    {
        var area = new SceneObject("area", location.rooms.ReturnReferencedRoom("First")!.room!.Object) { Active = false, Layer = Layers.Number("L_FLOOR") };
        area.Transform.Position = (location.Middle() with { Y = 0 }).At(0);
        area.Add<PolygonCollider>().Points = [new(-9, 0), new(9, 0), new(9, 2), new(-9, 2)];
        area.Add<WFPlacementCollider>();
        area.Active = true;
        return area;
    }

    [Fact]
    public void WhatLiesOnABareLineIsNoLongerDrawnBeforeTheRoom()
    {
        var line = Location.Surface("Line", null, location.Middle(), 4, "L_SHELF");
        line.SortingGroup!.RemoveNow();
        var thing = Location.Thing("toy", location.Middle() + new Vector2(3, 0));
        location.stage.Wait(1);
        location.finger.Drag(thing, location.Middle() + new Vector2(0, 1));
        location.stage.Wait(1);
        Assert.Same(line.Object, thing.Object.Parent);
        Assert.Equal(SortingLayer.S_INTERACTIVE, thing.SortingGroup.SortingLayer);
    }

    [Fact]
    public void WhateverFallsIsDrawnWhereItWillStand()
    {
        var floor = Location.Surface("Line", null, location.Middle() + new Vector2(0, -1), 9, "L_FLOOR");
        floor.dynamicOrder = true;
        var (first, second) = (Location.Thing("first", location.Middle()), Location.Thing("second", location.Middle() + new Vector2(3, 0)));
        location.stage.Wait(1);
        location.finger.Drag(second, first.WorldPosition + new Vector2(0, 3));
        location.stage.Wait(0.2f);
        Assert.True(second.IsFalling);
        Assert.InRange(second.SortingOrder, first.SortingOrder + 1, first.SortingOrder + 300);
        location.stage.Wait(2);
        Assert.True(second.SortingOrder > first.SortingOrder);
    }

    /// <summary>Many stand right where the line runs that catches what falls.</summary>
    [Theory]
    [InlineData(1.26f)]
    [InlineData(1.29f)]
    [InlineData(1.31f)]
    public void WhatIsLetGoAtSomebodyOnTheLineOfAFloorLandsBeforeThem(float foot)
    {
        var area = Area().First<WFPlacementCollider>()!;
        var line = Location.Surface("line", null, location.Middle() with { Y = 1.3f }, 9, "L_FLOOR");
        line.dynamicOrder = true;
        line.SortingGroup!.RemoveNow();
        var (person, toy) = (Location.Thing("person", location.Middle()), Location.Thing("toy", location.Middle() + new Vector2(3, 0)));
        location.stage.Wait(1);
        person.WorldPositionY += foot - person.Physics.SupportBottom;
        person.RestOn(area);
        location.finger.Drag(toy, person.WorldPosition + new Vector2(0.3f, 0.3f));
        location.stage.Wait(1);
        Assert.True(toy.SortingOrder > person.SortingOrder);
    }

    [Fact]
    public void ASurfaceThatRefusedAThingTakesItWhenThereIsRoom()
    {
        var socket = Location.Socket("basket", location.Middle() - new Vector2(0, 0.5f), socket =>
        {
            socket.RemoveIfDraggableIsBigger = true;
            socket.Object.Layer = 0;
        });
        var shelf = Location.Surface("Shelf", null, location.Middle(), 3, "L_SHELF");
        shelf.onCollisionGo = socket;
        var thing = Location.Thing("toy", location.Middle() + new Vector2(4, 0));
        location.stage.Wait(1);
        void DropOnShelf()
        {
            location.finger.Drag(thing, location.Middle() + new Vector2(0, 1));
            location.stage.Wait(2);
        }
        DropOnShelf();
        Assert.Equal("Floor", thing.Object.Parent!.Name);
        socket.Object.First<BoxCollider>()!.Size = new(3);
        var minds = true;
        socket.draggableIgnoreInterogations += (_, _) => minds;
        DropOnShelf();
        Assert.Equal("Floor", thing.Object.Parent!.Name);
        minds = false;
        DropOnShelf();
        Assert.Same(thing, socket.FirstChild);
    }

    [Fact]
    public void WhatLiesOnAShelfThatGoesAwayKeepsItsOrderBelow()
    {
        var middle = location.Middle();
        var shelf = Location.Surface("Shelf", null, middle, 4, "L_SHELF");
        WFDraggableObject[] things = [.. Enumerable.Range(0, 3).Select(i => Location.Thing($"toy {i}", middle + new Vector2(i - 1, 0.5f)))];
        foreach (var thing in things) thing.BeginDrop();
        location.stage.Wait(1);
        Assert.Equal(3, shelf.NumOfChilds);

        shelf.DisableCollider();
        location.stage.Wait(2);
        Assert.Equal([1, 2, 3], things.Select(thing => thing.SortingOrder));
        Assert.Equal("Floor", things[0].Object.Parent!.Name);
    }
}
