namespace Wrenfold.Tests;

/// <summary>Doors, bins, sand and paper, as a child uses them on the first day and on the next one.</summary>
public sealed class KitchenTests : AtHome
{
    static WFClickSpawner Bowl => Scenes.All<WFClickSpawner>().Find(static one => one.Name == "fruit-bowl" && one.Object.Path.Contains("Kitchen"))!;

    void Carry(WFDraggableObject thing, Vector2 to) => finger.Down(MiddleOf(thing)).Rest(0.2f).Move(to).Rest(0.3f).Up().Rest(2);

    [Fact]
    public void WhatIsThrownAwayLiesInItsBowlAgain()
    {
        Open("Kitchen", 1);
        var inBowl = Bowl.WorldPosition + new Vector2(0, 0.4f);
        finger.Down(inBowl).Move(inBowl + new Vector2(-1.2f, -3.2f)).Rest(0.2f).Up().Rest(1.5f);
        Assert.Equal(5, Bowl.AvailItemsCount);

        Open("Kitchen", 1);
        Assert.Equal(5, Bowl.AvailItemsCount);
        var fruit = Scenes.All<WFEFoodItem>().Find(static food => Bowl.templatesToSpawn.Contains((int)food))!.GetObject<WFDraggableObject>()!;
        Carry(fruit, MiddleOf(The<WFETrash>("inside")) with { X = The<WFClickableObject>("frog-bin").WorldPositionX });
        Assert.Equal((6, false), (Bowl.AvailItemsCount, fruit.Object.Active));

        Open("Kitchen", 1);
        Assert.Equal(6, Bowl.AvailItemsCount);
        finger.Down(inBowl).Move(inBowl + new Vector2(-1.2f, -3.2f)).Rest(0.2f).Up().Rest(1.5f);
        Assert.Equal(5, Bowl.AvailItemsCount);
        Assert.Equal(1, Bowl.SpawnedDraggable!.Scale.Y, 0.01f);
    }

    [Fact]
    public void ABinLiftsItsLidForWhatIsHeldOverIt()
    {
        Open("Kitchen", 1);
        var (bin, fruit) = (The<WFClickableObject>("frog-bin"), Bowl.WorldPosition + new Vector2(0, 0.4f));
        finger.Down(fruit).Move(MiddleOf(bin)).Rest(0.5f);
        Assert.True(Lid() > 40);

        // It waits for the last of two.
        var other = stage.Finger(1).Down(MiddleOf(Thing("milk-jug"))).Rest(0.2f).Move(MiddleOf(bin)).Rest(0.3f);
        other.Move(MiddleOf(bin) + new Vector2(-3, 1)).Rest(1.5f);
        Assert.True(Lid() > 40);
        finger.Up().Rest(2);
        Assert.Equal(0, Lid(), 0.1f);

        float Lid() => bin.Transform.Child("lid")!.LocalAngles.Z;
    }

    [Fact]
    public void DoubleDoorsOpenOnWhatStandsBehindThem()
    {
        Open("Kitchen", 0.25f);
        WFEDoor Leaf(string name) => Scenes.All<WFEDoor>().Find(door => door.Name == name && door.Object.Parent!.Name == "wall-cupboard")!;
        var plate = Thing("plate-honey");
        var place = plate.WorldPosition;
        Assert.True(Leaf("left").open && Leaf("right").open);
        TapOn(Leaf("left"), 0.5f);
        Assert.False(Leaf("left").open || Leaf("right").open);

        // The closed doors keep fingers off: that was a press on a door.
        finger.Down(MiddleOf(plate)).Move(place + new Vector2(0, -3)).Up().Rest(0.5f);
        Assert.Equal((place, true), (plate.WorldPosition, Leaf("left").open));

        // What is let go before closed ones falls down outside.
        TapOn(Leaf("right"), 0.5f);
        var cheese = Thing("cheese");
        Carry(cheese, place + new Vector2(-0.3f, 0.3f));
        Assert.DoesNotContain("wall-cupboard", cheese.Object.Path);

        Open("Kitchen", 0.25f);
        Assert.False(Leaf("left").open || Leaf("right").open);
        plate = Thing("plate-honey");
        Assert.Equal(place, plate.WorldPosition);
        TapOn(Leaf("right"), 0.5f);
        Assert.True(Leaf("left").open && Leaf("right").open);
        Carry(plate, new Vector2(plate.WorldPositionX + 1.5f, 0.9f));
        Assert.InRange(plate.WorldPositionY, 0.1f, 2);
        Carry(plate, place + new Vector2(0, 0.3f));
        TapOn(Leaf("left"), 0.5f);
        Assert.Equal(place.Y, plate.WorldPositionY, 0.05f);
    }

    /// <summary>The doors stand open, and a small hand is not exact.</summary>
    [Fact]
    public void NothingHangsInTheAirAtACupboard()
    {
        Open("Kitchen", 0.25f);
        var (bottle, kettle) = (Thing("bottle-to-fill"), Thing("whistling-teapot"));
        var board = Scenes.All<WFPlacementCollider>().Find(one => one is { Name: "lower", Object.Parent.Name: "wall-cupboard" })!.Collider.Bounds;

        Carry(bottle, board.Centre.Flat() + new Vector2(-0.4f, -0.15f));
        stage.Wait(1);
        Assert.Equal("sink-counter", bottle.Object.Parent!.Parent!.Name);
        Assert.Equal(bottle.Object.Parent.First<Collider>()!.Bounds.Top, bottle.Physics.SupportBottom, 0.05f);

        Carry(kettle, new(board.Left - 0.2f, board.Top + kettle.Physics.SeenBounds.Size.Y * 0.5f + 0.1f));
        stage.Wait(1);
        Assert.Equal("lower", kettle.Object.Parent!.Name);
        Assert.InRange(kettle.Physics.SupportCollider!.Bounds.Left, board.Left - 0.05f, board.Right);
    }

    [Fact]
    public void ABucketThatTurnsOverWhenTheGameClosesWorksTheNextDay()
    {
        Open("Garden", 0.6f);
        WFEFillAndSpawn Bucket() => Thing("sand-bucket").Object.First<WFEFillAndSpawn>()!;
        var place = Bucket().WorldPosition;
        TapOn(Bucket(), 0.5f);
        TapOn(Bucket(), 0.5f);
        Assert.Equal(2, Bucket().state);
        finger.Tap(MiddleOf(Bucket())).Rest(0.3f);
        Assert.NotNull(Bucket().coSpawn);
        Assert.NotEqual(place, Bucket().WorldPosition);

        Open("Garden", 0.6f);
        Assert.Equal(place.X, Bucket().WorldPositionX, 0.05f);
        Assert.Equal(place.Y, Bucket().WorldPositionY, 0.2f);
        Assert.Equal(2, Bucket().state);
        TapOn(Bucket(), 0.5f);
        stage.Wait(2);
        Assert.Equal(0, Bucket().state);
        Assert.Null(Bucket().coSpawn);
        Assert.Single(Scenes.All<SpriteDisplay>(), static one => one.Name == "SAND SHAPE");
        Assert.Equal(place.X, Bucket().WorldPositionX, 0.05f);

        // The shovel brings sand too, also from right behind the bucket, but no more than fits.
        var sand = new Vector2(place.X, MiddleOf(The<WFHovering>("dig-here")).Y);
        var shovel = Thing("sand-shovel").Object.First<WFESandShovel>()!;
        for (var load = 1; load <= 3; load++)
        {
            finger.Down(MiddleOf(shovel)).Rest(0.2f).Move(MiddleOf(Bucket())).Move(sand).Rest(0.2f);
            Assert.True(shovel.sand!.Active);
            finger.Move(MiddleOf(Bucket())).Rest(0.3f);
            Assert.Equal((Math.Min(load, 2), load == 3), (Bucket().state, shovel.sand.Active));
            finger.Move(shovel.WorldPosition + new Vector2(-2, 0)).Up().Rest(1);
        }
    }

    [Fact]
    public void PaperIsTornOffUntilTheTubeDropsOut()
    {
        Open("Bathroom", 0.6f);
        WFEToiletPaperHolder Holder() => The<WFEToiletPaperHolder>("holder");
        for (var left = 5; left > 0; left--)
        {
            Assert.Equal(left, Holder().maxPiece);
            var sheets = MiddleOf(Holder().paper_spawn!);
            finger.Down(sheets).Move(sheets + new Vector2(0.3f * left, -2)).Rest(0.1f).Up().Rest(1);
            // The roll hangs there over night.
            if (left == 3) Open("Bathroom", 0.6f);
        }
        Assert.Equal((0, 0), (Holder().maxPiece, Holder().paper_socket!.Count));
        var tube = Scenes.All<WFEToiletPaper>().Find(static roll => roll.isEmpty)!;
        Assert.InRange(tube.WorldPositionY, 0.1f, 2);

        // The holder throws it out again. Thrown away, it is a new roll.
        Carry(tube.GetObject<WFDraggableObject>()!, Holder().WorldPosition);
        Assert.Equal(0, Holder().paper_socket!.Count);
        Carry(tube.GetObject<WFDraggableObject>()!, MiddleOf(The<WFClickableObject>("waste-bin")));
        stage.Wait(35);
        Assert.Equal((false, 5), (tube.isEmpty, Holder().maxPiece));
    }

    [Fact]
    public void TheTubeIsSeenBesideTheSheetsThatWereTappedOff()
    {
        Open("Bathroom", 0.6f);
        var holder = The<WFEToiletPaperHolder>("holder");
        var (roll, sheets) = (holder.paper_socket!.FirstChild!, MiddleOf(holder.paper_spawn!));
        for (var left = holder.maxPiece; left > 0; left--) finger.Tap(sheets).Rest(1);
        var lying = WFDraggableObject.all.FindAll(static one => one.Name.StartsWith("paper-piece") && one.Object.IsShown);
        Assert.All(lying, sheet => Assert.True(MathF.Abs(sheet.WorldPositionX - roll.WorldPositionX) > 0.5f));
        Assert.Equal(lying.Count, lying.DistinctBy(static sheet => MathF.Round(5 * sheet.WorldPositionX)).Count());
    }

    [Fact]
    public void NothingGetsUnderTheLidOfADish()
    {
        Open("Kitchen", 1);
        var dish = The<WFEDish>("covered-dish");
        var cake = dish.food!.FirstChild!;
        Assert.False(dish.food.Collider!.Enabled);
        Carry(dish.cap!.FirstChild!, dish.WorldPosition + new Vector2(-6.8f, -3.4f));
        Assert.True(dish.food.Collider.Enabled);
        Carry(cake, dish.WorldPosition + new Vector2(-7.8f, -3.4f));
        Assert.Equal(0, dish.food.Count);
        Carry(cake, dish.WorldPosition + new Vector2(0, 0.5f));
        Assert.Equal(1, dish.food.Count);
    }
}
