/*
 * Works the field with a simulated finger: hitching tools to the tractor, sowing, watering,
 * picking, and carrying things through doors into other rooms. The helpers build on each other:
 * LookAt turns the view, Bring takes hold of a thing and carries it, and Hitch, Load and Drive use
 * Bring and then let go. Bring and CarryOut leave the finger down, so their callers must lift it.
 * Opening a room again stands for a night, and the shortcuts for tractor, tow bar, holes and
 * seeder look their object up at each use, so they can be used across it.
 */
using Wrenfold.Custom.FarmHouse;

namespace Wrenfold.Tests;

public sealed class FieldTests() : InPlace("farm")
{
    /// <summary>
    /// Where the finger takes the tractor, relative to its position. Bring adds it at both ends of
    /// the way, so the tractor itself and not the finger arrives at the target.
    /// </summary>
    static readonly Vector2 Grip = new(1, 0.6f);

    static WFDraggableObject Tractor => The<WFDraggableObject>("tractor");

    static WFSocket TowBar => The<WFSocket>("tractor/tow-bar");

    /// <summary>
    /// The first hole has no number in its name: 1 gives "seedholes/seedhole", 4 gives
    /// "seedholes/seedhole 4".
    /// </summary>
    static WFESeedHole Hole(int number) => The<WFESeedHole>(number == 1 ? "seedholes/seedhole" : "seedholes/seedhole " + number);

    static WFCNewSeeder Seeder => The<WFCNewSeeder>("seeder");

    /// <summary>
    /// Read anew at each use, which lets the loops below notice that the camera has moved.
    /// </summary>
    static Rectangle View => WFCameraBounds.Instance!.Rect;

    void Night() => Open("Field", 0.2f);

    /// <summary>A finger that rests at the edge of the picture sees more of the room.</summary>
    void Bring(WFDraggableObject thing, Vector2 grip, Vector2 to)
    {
        LookAt(thing.WorldPosition);
        finger.Down(thing.WorldPosition + grip).Rest(0.6f);
        // While the target is beyond the view or within 1.5 of its side, the finger waits 0.2
        // inside the edge on that side. With a view 16 wide, this goes on while the target is more
        // than 6.5 from the centre. Sixty tries end it if the camera can go no further, and the
        // last move is made either way.
        for (var tries = 0; tries < 60 && MathF.Abs(to.X - View.center.X) > View.width / 2 - 1.5f; tries++)
            finger.Move(new(to.X > View.center.X ? View.xMax - 0.2f : View.xMin + 0.2f, to.Y + grip.Y)).Rest(0.2f);
        finger.Move(to + grip, 1);
    }

    void LookAt(Vector2 place)
    {
        var room = The<WFRoom>("Field").WorldPositionX;
        // Turns a place into the share of the way, 0 to 1, that Go expects, with the place in the
        // middle. With a view 16 wide, a place 20.5 right of the room's position gives (20.5 - 8)
        // / 25 = 0.5, and one at 5 gives -0.12, clamped to 0. The view must be narrower than 41,
        // or the divisor is no longer positive.
        Go("Field", Math.Clamp((place.X - room - View.width / 2) / (41 - View.width), 0, 1));
    }

    void Hitch(string tool)
    {
        // A tool that already hangs there is left alone, so a test may ask for it without knowing
        // what was hitched before.
        if (TowBar.FirstChild?.Name != tool)
        {
            Bring(The<WFDraggableObject>(tool), new(0, 0.55f), TowBar.WorldPosition);
            finger.Rest(0.3f).Up().Rest(1);
        }
        Assert.Equal(tool, TowBar.FirstChild?.Name);
    }

    /// <summary>Hitches a seeder and fills it.</summary>
    void Load(string seeder, string seeds, float wait = 1)
    {
        // Hitching comes first because it moves the seeder; the hopper's position is read only
        // afterwards.
        Hitch(seeder);
        Bring(The<WFDraggableObject>(seeds), new(0, 0.4f), At(seeder + "/hopper"));
        finger.Rest(0.3f).Up().Rest(wait);
    }

    /// <summary>The finger holds the tractor by its bonnet, and what it pulls is over the hole for a while.</summary>
    void Drive(WFESeedHole hole, float seconds)
    {
        // The tractor stops to the right of the hole, so that the tool it pulls is over it. For a
        // hole at x = 10 the tractor goes to 12.18 and the finger to 13.18.
        Bring(Tractor, Grip, hole.WorldPosition + new Vector2(2.18f, -0.1f));
        finger.Rest(seconds).Up().Rest(1);
    }

    /// <summary>Takes what the finger holds through the door at the left end of the room.</summary>
    void CarryOut(string from, string to)
    {
        var left = Cameras.currentRoom!.leftLimit;
        // Holding the finger near the left edge scrolls the room until its left limit is in view,
        // since the door has to be there to be reached.
        for (var tries = 0; tries < 60 && View.xMin > left + 0.1f; tries++) finger.Move(new(View.xMin + 0.2f, 4)).Rest(0.2f);
        // Both ends are compared, because several doors may lead to the same room.
        var door = Scenes.All<WFRoomNavigator>().Find(door => door.Object.FirstAbove<WFRoom>()?.Name == from && door.goToRoom?.RoomName == to)!;
        finger.Move(MiddleOf(door));
        // Waits up to 20 times 0.2 seconds for the room to change, with the finger resting on the
        // door.
        for (var tries = 0; tries < 20 && Cameras.currentRoom!.RoomName != to; tries++) finger.Rest(0.2f);
        Assert.Equal(to, Cameras.currentRoom!.RoomName);
        finger.Rest(1);
    }

    static List<WFDraggableObject> Crops(WFESeedHole hole) => hole.Object.AllBelow<WFDraggableObject>();

    [Fact]
    public void AFriendWhoComesBackFromAnotherPlaceStillHasTheSeeds()
    {
        Open("Field", 0.2f);
        // Only the name is kept; after each change of place the person is looked up again by it.
        var friend = WFECharacterController.characters.Find(static one => one.bodyType == CharacterBodyType.Adult)!.Name;
        Person(friend).PullOutFromMenu();
        Assert.True(Person(friend).socketData.rightHand!.Receive(The<WFDraggableObject>("carrot-seeds")));
        stage.Wait(1);
        Visit("mall", "Plaza");
        BringIn(Person(friend), View.center with { Y = 0.8f });
        Visit("farm", "Field", 0.2f);
        Assert.Equal("carrot-seeds", Person(friend).socketData.rightHand!.FirstChild?.Name);
    }

    [Fact]
    public void ANightAfterEachStepTheFieldIsHarvested()
    {
        Open("Field", 0.2f);
        Hitch("Plow");
        Drive(Hole(1), 2);
        Assert.True(Hole(1).isPlowed);

        Night();
        Load("seeder", "carrot-seeds");
        Night();
        // A full load is 10 seeds, and it has to outlast the night along with the hitch. Passing
        // over one hole then takes one seed, which leaves 9.
        Assert.Equal((10, true), (Seeder.numberOfSeeds, Seeder.attached));
        Drive(Hole(1), 0.1f);
        Night();
        Assert.Equal((true, 9), (Hole(1).hasPlant, Seeder.numberOfSeeds));

        Hitch("water_spray");
        // Half a second of water must start the growth without finishing it; five more seconds
        // after the night finish it. The sprayer is not hitched again in between, so the test also
        // needs it to stay on the tow bar.
        Drive(Hole(1), 0.5f);
        Assert.False(Hole(1).isGrown);
        Assert.InRange(Hole(1).currentGrowthSprite, 1, 3);
        Night();
        Drive(Hole(1), 5);
        Assert.True(Hole(1).isGrown);
        Night();
        Assert.Equal([true, true, true], Crops(Hole(1)).Select(static carrot => carrot.Object.First<WFEFoodItem>()!.IsReady));
    }

    [Fact]
    public void ATrailerHasAShadowAlsoBehindTheTractor()
    {
        Open("Field", 0.2f);
        Hitch("Plow");
        var shadow = The<SpriteDisplay>("tow-bar/shadow");
        Assert.True(shadow.Object.IsShown);
        // Taken off directly, without a finger, so that only the change in the socket can hide the
        // shadow.
        TowBar.Discard(TowBar.FirstChild!);
        Assert.False(shadow.Object.IsShown);
    }

    [Fact]
    public void OnTheFirstDaySomeHolesBearAndTheirBagsAreAway()
    {
        Open("Field", 0.2f);
        stage.Wait(1);
        // Compares the whole list, so a hole that bears too much or too little fails as well as a
        // missing one.
        Assert.Equal([4, 5, 6, 8, 9, 11], Enumerable.Range(1, 12).Where(static number => Crops(Hole(number)).Count == 3 && Hole(number).isPlowed));
        var bags = Scenes.All<SownBefore>();
        Assert.NotEmpty(bags);
        // While their crops stand, the bags are kept around -100 in height, far below the field;
        // once the corn of hole 4 is gone, its bag is back between 0 and 2.
        Assert.All(bags, static bag => Assert.InRange(bag.WorldPositionY, -101, -99));
        // Eaten up, they are seeds again.
        foreach (var corn in Crops(Hole(4))) corn.DestroyMe();
        stage.Wait(1);
        Assert.InRange(The<SownBefore>("corn-seeds 2").WorldPositionY, 0, 2);
    }

    [Fact]
    public void WhatIsHitchedOffLeavesTheNextOneInSight()
    {
        Open("Field", 0.2f);
        // Noted before hitching, since the plow is expected to end up on the spot that the seeder
        // has left.
        var parked = At("seeder-mint").X;
        Hitch("seeder-mint");
        Assert.Equal(parked, At("Plow").X, 0.1f);

        Drive(Hole(6), 0.1f);
        Hitch("water_spray");
        // The seeder taken off must stand clear of the tow bar, at least 2.2 away, but no more
        // than 8.
        Assert.InRange(MathF.Abs(At("seeder-mint").X - TowBar.WorldPositionX), 2.2f, 8);
    }

    [Fact]
    public void WhatIsHitchedOffBeforeRipeCornLeavesItToBePicked()
    {
        Open("Field", 0.2f);
        Hitch("seeder");
        // Brings the seeder in front of the ripe corn, so that changing tools there leaves it near
        // the ears. The tractor then drives off to hole 1 before picking begins.
        Drive(Hole(4), 0.1f);
        Hitch("water_spray");
        Drive(Hole(1), 0.1f);
        LookAt(Hole(4).WorldPosition);
        foreach (var ear in Crops(Hole(4)))
        {
            Carry(ear, ear.WorldPosition + new Vector2(0, -1.3f));
            Assert.Equal("area", ear.Object.Parent?.Name);
        }
    }

    [Fact]
    public void RipeFruitIsPickedByHandAndCarriedToTheBeltInTheYard()
    {
        Open("Field", 0.2f);
        LookAt(Hole(4).WorldPosition);
        // The list is kept because picked ears no longer hang below the hole, where Crops would
        // look for them.
        var corn = Crops(Hole(4));
        foreach (var ear in corn)
        {
            Carry(ear, ear.WorldPosition + new Vector2(0, -1.3f));
            Assert.Equal("area", ear.Object.Parent?.Name);
        }
        finger.Down(MiddleOf(corn[0])).Rest(0.2f);
        CarryOut("Field", "Market");
        CarryOut("Market", "Barn");
        CarryOut("Barn", "FarmYard");
        finger.Move(At("yard-belt/goods") + new Vector2(-1, 0.5f)).Rest(0.3f).Up().Rest(1);
        Assert.Equal("FarmYard/things/yard-belt/goods", corn[0].CurrentSocketParent?.Object.Path);
    }

    [Fact]
    public void OfSownCornTheGooseMakesPopcorn()
    {
        Open("Field", 0.2f);
        // Plowing and ripening are done by direct calls, which leaves only the sowing to the
        // tractor.
        Hole(1).Plow();
        Load("seeder", "corn-seeds");
        Drive(Hole(1), 0.1f);
        // Moves the tractor away from hole 1 before its corn is ripened and picked.
        Drive(Hole(4), 0.1f);
        Hole(1).Ripen();
        LookAt(Hole(1).WorldPosition);
        finger.Rest(1);

        var corn = Crops(Hole(1))[0];
        finger.Down(MiddleOf(corn)).Rest(0.2f);
        CarryOut("Field", "Market");
        CarryOut("Market", "Barn");
        finger.Move(At("goose/button/beakful")).Rest(0.3f).Up().Rest(1);
        // One comparison covers both the socket that took the ear and the word stored with it,
        // which has to be "corn".
        Assert.Equal("beakful corn", corn.CurrentSocketParent?.Name + " " + corn.Object.First<WFEDataHolder>()?.strings);
        finger.Tap(At("goose/button")).Rest(3);
        Assert.Contains(The<WFSocket>("barn-belt/goods").DraggablesList, static thing => thing.Name.StartsWith("popcorn"));
    }

    [Fact]
    public void ALoadedTractorThatSpendsTheNightInTheMarketSowsWithItsDriverTheNextDay()
    {
        Open("Field", 0.2f);
        Load("seeder", "carrot-seeds", 3);
        LookAt(Tractor.WorldPosition);
        finger.Down(Tractor.WorldPosition + Grip).Rest(0.6f);
        CarryOut("Field", "Market");
        finger.Move(View.center - new Vector2(0, 1)).Rest(0.5f).Up().Rest(1);

        Open("Market");
        Assert.Equal(("Market", "old-farmer", 10), (Tractor.Object.FirstAbove<WFRoom>()?.Name, The<WFSocket>("tractor/seat").FirstChild?.Name, Seeder.numberOfSeeds));
        // Hole 2 is plowed while the tractor is still in the market, so it is ready to be sown on
        // arrival.
        Hole(2).Plow();
        Go("Market", 0.5f);
        finger.Down(Tractor.WorldPosition + Grip).Rest(0.6f);
        var way = Scenes.All<WFRoomNavigator>().Find(static door => door.goToRoom?.RoomName == "Field" && door.Object.FirstAbove<WFRoom>()?.Name == "Market")!;
        // The mirror image of CarryOut: the way back to the field is at the right end, so the
        // finger waits at the right edge.
        for (var tries = 0; tries < 60 && View.xMax < Cameras.currentRoom!.rightLimit - 0.1f; tries++) finger.Move(new(View.xMax - 0.2f, 4)).Rest(0.2f);
        finger.Move(MiddleOf(way)).Rest(3).Move(View.center - new Vector2(0, 2), 0.5f).Up().Rest(1);
        Assert.Equal("Field", Tractor.Object.FirstAbove<WFRoom>()?.Name);
        Drive(Hole(2), 0.3f);
        Assert.Equal((true, 9), (Hole(2).hasPlant, Seeder.numberOfSeeds));
    }

    [Fact]
    public void ATapClosesNoPlotIntoWhichSeedsFall()
    {
        Open("Field", 1);
        var plot = The<WFCFarmHouseSeedArea>("plot 2/to-water/earth");
        var packet = Thing("flower-packet");
        // The packet is first put down left of the plot, so that a short carry brings it over the
        // earth and the tap can follow while seeds fall.
        packet.WorldPosition = plot.WorldPosition + new Vector2(-1.1f, 0.3f);
        stage.Wait(1);
        Carry(packet, plot.WorldPosition + new Vector2(0, 0.8f), 0.2f);
        Assert.Equal("earth", packet.CurrentSocketParent?.Name);
        finger.Tap(plot.WorldPosition + new Vector2(0.4f, 0.1f)).Rest(3);
        Assert.NotNull(plot.Object.FirstBelow<WFESprout>());
        Assert.True(plot.isPlowed);
    }

    [Fact]
    public void TheSpadeOpensTheSmallPlotBesideIt()
    {
        Open("Field", 1);
        var plot = The<WFCFarmHouseSeedArea>("plot/to-water/earth");
        Bring(Thing("garden-spade"), default, plot.WorldPosition);
        // The spade is held over the plot for four seconds and lifted only afterwards.
        finger.Rest(4).Up();
        Assert.True(plot.isPlowed);
    }

    [Fact]
    public void ThePacketOfTheOtherSeederSowsTheSmallPlotWhichTheWhaleWaters()
    {
        Open("Field", 0.2f);
        Load("seeder-mint", "flower-packet");
        Night();
        var plot = The<WFCFarmHouseSeedArea>("plot 2/to-water/earth");
        // The same distance as in Drive, written out because Drive takes only a seed hole and this
        // is a small plot.
        Bring(Tractor, Grip, plot.WorldPosition + new Vector2(2.18f, -0.2f));
        finger.Rest(0.5f).Up().Rest(1);
        Night();
        plot = The<WFCFarmHouseSeedArea>("plot 2/to-water/earth");
        Assert.NotNull(plot.Object.FirstBelow<WFESprout>());

        Hitch("water_spray");
        Bring(Tractor, Grip, plot.WorldPosition + new Vector2(2.18f, -0.2f));
        finger.Rest(12).Up().Rest(1);
        // Either sign of growth will do: something that can be picked below the sprout, or the
        // growing part at full height.
        Assert.True(plot.Object.FirstBelow<WFESprout>()!.Object.AllBelow<WFDraggableObject>().Count > 0 || plot.Object.FirstBelow<WFESprout>()!.growThis!.LocalScale.Y >= 1);
    }

    [Fact]
    public void ASeederThatIsPulledOffADrivenTractorLeavesNoPreviewOnTheField()
    {
        Open("Field", 0.2f);
        Hole(1).Plow();
        Load("seeder", "carrot-seeds", 3);
        LookAt(Tractor.WorldPosition);
        finger.Down(Tractor.WorldPosition + Grip).Rest(0.6f);
        // The preview has to be there first, or its absence at the end would prove nothing.
        Assert.True(Hole(1).plantPreview!.Object.Active);
        // A second finger pulls the seeder away while the first still holds the tractor; the
        // preview is checked once both are up.
        stage.Finger(1).Down(MiddleOf(The<WFDraggableObject>("seeder"))).Rest(0.3f).Move(Tractor.WorldPosition + new Vector2(-5, 1.5f)).Rest(0.3f).Up().Rest(0.5f);
        Assert.Equal(0, TowBar.Count);
        finger.Up().Rest(0.5f);
        Assert.False(Hole(1).plantPreview!.Object.Active);
    }

    [Fact]
    public void TheScarecrowLendsItsHatAndTakesItBack()
    {
        Night();
        var head = The<WFSocket>("scarecrow/head/hat");
        LookAt(head.WorldPosition);
        var hat = head.FirstChild!;
        Carry(hat, head.WorldPosition + new Vector2(2.5f, -3.5f));
        // The hat must really have left the head, otherwise finding one there after the night
        // would not show that it was put back.
        Assert.Null(hat.CurrentSocketParent);
        Carry(hat, head.WorldPosition);
        Night();
        Assert.NotNull(The<WFSocket>("scarecrow/head/hat").FirstChild);
    }

    /// <summary>On the ground before the plant, and not behind its stems.</summary>
    [Theory]
    [InlineData(-0.4f, 1.4f)]
    [InlineData(0, 1.4f)]
    [InlineData(0, 1.8f)]
    [InlineData(0.4f, 1.8f)]
    public void WhatIsLetGoOverRipeSunflowersCanBeTakenAgain(float beside, float above)
    {
        Open("Field", 0.2f);
        LookAt(Hole(8).WorldPosition);
        Places.ClearFloors();
        // The apple starts to the left of and below the hole and is then let go at four spots
        // above it, so it comes to rest from different heights and sides.
        var apple = Make<WFDraggableObject>("red-apple", Hole(8).WorldPosition + new Vector2(-2, -1));
        stage.Wait(1);
        Carry(apple, Hole(8).WorldPosition + new Vector2(beside, above), 2);
        Assert.True(CanBeTaken(apple), $"It lies at {apple.WorldPosition}.");
    }
}
