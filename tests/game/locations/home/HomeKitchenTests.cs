/*
 * Plays the kitchen with one or two fingers and checks the stove, oven, fridge, magnets and plates
 * by door index, by the socket a thing lies in, and by whether it can be taken. An index of 0
 * means a closed door throughout. Several tests open the kitchen a second time in the middle of an
 * action, to see what the next morning makes of it; things needed after that are looked up again.
 * Waits are chosen around the baking time, so lengthening or shortening it calls for a look at the
 * oven tests.
 */
using Wrenfold.Custom.Home;

namespace Wrenfold.Tests;

/// <summary>Stove, oven and fridge of the home, by day and after a night in the middle of it.</summary>
public sealed class HomeKitchenTests : AtHome
{
    static WFCHomeOvenButton Oven => Scenes.All<WFCHomeOvenButton>()[0];

    /// <summary>
    /// The path is compared as well as the name, so a door of the same name in another room is not
    /// taken.
    /// </summary>
    static WFEClickObjectAnimation Door(string name) => Scenes.All<WFEClickObjectAnimation>().Find(one => one.Name == name && one.Object.Path.Contains("Kitchen"))!;

    /// <summary>
    /// Takes whatever lies first in the oven, so it can be used just while the oven holds
    /// something. Where the pie has been carried out, the test keeps its own reference instead.
    /// </summary>
    static WFEFoodItem Pie => Oven.ovenSocket!.FirstChild!.Object.First<WFEFoodItem>()!;

    [Fact]
    public void TheOvenBakesBehindItsLockedDoorAndGoesOff()
    {
        Open("Kitchen", 0.45f);
        TapOn(Door("oven-door"), 0.1f);
        stage.Wait(0.5f);
        Assert.True(CanBeTaken(Thing("pie")));
        TapOn(Oven, 0.1f);
        // The oven is on by now, so this tap must not open the door: a second later the index is
        // still 0 and the pie is out of reach.
        TapOn(Door("oven-door"), 0.1f);
        stage.Wait(1);
        Assert.Equal((true, 0, false, false), (Oven.isOn, Door("oven-door").index, Pie.isCooked, CanBeTaken(Thing("pie"))));
        stage.Wait(3);
        Assert.Equal((false, true), (Oven.isOn, Pie.isCooked));
        TapOn(Door("oven-door"), 0.1f);
        stage.Wait(0.5f);
        Assert.True(CanBeTaken(Thing("pie")));
    }

    [Fact]
    public void NothingBakesBehindADoorThatWasStillOpening()
    {
        Open("Kitchen", 0.45f);
        finger.Tap(MiddleOf(Door("oven-door")));
        // The oven is pressed with no wait after the door, while that is still opening. It has to
        // close again, since a running oven must not leave the pie within reach.
        finger.Tap(MiddleOf(Oven));
        stage.Wait(1);
        Assert.Equal((true, false), (Oven.isOn, CanBeTaken(Thing("pie"))));
    }

    [Fact]
    public void AnOvenThatIsSwitchedOffAndOnBakesAsLongAsEver()
    {
        Open("Kitchen", 0.45f);
        TapOn(Oven, 0.1f);
        stage.Wait(2.5f);
        TapOn(Oven, 0.1f);
        TapOn(Oven, 0.1f);
        stage.Wait(2);
        // The pie has had about 2.5 seconds before the break and 2 after it, 4.5 together, yet the
        // whole bake fits into about 4.2 seconds after the restart. Still raw here therefore means
        // that the time began anew and was not added up.
        Assert.Equal((true, false), (Oven.isOn, Pie.isCooked));
        stage.Wait(2.2f);
        Assert.Equal((false, true), (Oven.isOn, Pie.isCooked));
    }

    [Fact]
    public void WhatIsTakenOutOfTheOvenInTimeStaysRaw()
    {
        Open("Kitchen", 0.45f);
        var pie = Thing("pie");
        TapOn(Oven, 0.1f);
        TapOn(Oven, 0.1f);
        TapOn(Door("oven-door"), 0.1f);
        stage.Wait(0.5f);
        // The oven was switched off at once, so the door opened and the pie can be carried out. It
        // then lies outside for three seconds, in which no leftover timer may finish it.
        Carry(pie, Oven.ovenSocket!.WorldPosition + new Vector2(3, -1.2f));
        Assert.Null(pie.CurrentSocketParent);
        stage.Wait(3);
        Assert.False(pie.Object.First<WFEFoodItem>()!.isCooked);
    }

    [Fact]
    public void WhatBakesAtBedtimeIsDoneInTheMorningAndTheDoorOpens()
    {
        Open("Kitchen", 0.45f);
        TapOn(Oven, 0.1f);
        stage.Wait(1);
        Open("Kitchen", 0.45f);
        // One second is too short for a bake, so the night completes it. The door stays closed
        // until it is tapped, which is why the finished pie cannot be taken yet.
        Assert.Equal((false, true, false), (Oven.isOn, Pie.isCooked, CanBeTaken(Thing("pie"))));
        TapOn(Door("oven-door"), 0.1f);
        stage.Wait(0.5f);
        Assert.True(CanBeTaken(Thing("pie")));
    }

    /// <summary>A ham is broader than the door.</summary>
    [Fact]
    public void WhatSticksOutOfTheClosedOvenStaysInItAndComesOutForANewOne()
    {
        Open("Kitchen", 0.45f);
        var ham = Resources.Get<Template>("museum/cave/ham")!.Copy(new Vector3(Oven.WorldPositionX + 4, 0.6f, 0)).First<WFDraggableObject>()!;
        TapOn(Door("oven-door"), 0.1f);
        stage.Wait(1);
        Carry(ham, Oven.ovenSocket!.WorldPosition + new Vector2(1, 0.2f));
        TapOn(Door("oven-door"), 0.1f);
        stage.Wait(0.6f);
        Assert.Equal((Oven.ovenSocket, 0), (ham.CurrentSocketParent, Door("oven-door").index));
        var touched = ham.Physics.DraggableCollider!;
        // The finger takes hold 0.05 inside the ham's right edge, where it reaches furthest out,
        // and pulls it well away. The closed door has to hold it all the same.
        finger.Drag(new Vector2(touched.Bounds.Right - 0.05f, touched.Bounds.Centre.Y), new(Oven.WorldPositionX + 4, 1)).Rest(1);
        Assert.Equal(Oven.ovenSocket, ham.CurrentSocketParent);

        Oven.ovenSocket.Remove(ham);
        ham.WorldPosition = new(Oven.WorldPositionX + 4, 0.6f);
        Assert.True(CanBeTaken(ham));
    }

    [Fact]
    public void SeveralThingsBakeSideBySide()
    {
        Open("Kitchen", 0.45f);
        TapOn(Door("oven-door"), 0.1f);
        stage.Wait(0.5f);
        var (pie, steak) = (Thing("pie"), Thing("steak"));
        steak.CurrentSocketParent?.Remove(steak);
        Assert.True(Oven.ovenSocket!.Receive(steak));
        stage.Wait(1);
        // The two must stand apart sideways and level at the bottom, rather than in one spot or
        // one upon the other.
        Assert.True(MathF.Abs(pie.WorldPositionX - steak.WorldPositionX) > 0.3f);
        Assert.Equal(pie.Physics.DraggableCollider!.Bounds.Bottom, steak.Physics.DraggableCollider!.Bounds.Bottom, 0.1f);
        TapOn(Oven, 0.1f);
        stage.Wait(4.5f);
        Assert.True(pie.Object.First<WFEFoodItem>()!.isCooked && steak.Object.First<WFEFoodItem>()!.isCooked);
    }

    /// <summary>Two children bake together.</summary>
    [Fact]
    public void WhatTwoHandsPutIntoTheOvenAtOnceStandsOnItsFloor()
    {
        Open("Kitchen", 0.45f);
        TapOn(Door("oven-door"), 0.1f);
        var (pie, steak, other) = (Thing("pie"), Thing("steak"), stage.Finger(1));
        var inside = Oven.ovenSocket!.WorldPosition;
        foreach (var (dish, place) in new[] { (pie, -3f), (steak, 3f) })
        {
            dish.CurrentSocketParent?.Remove(dish);
            dish.WorldPosition = inside + new Vector2(place, -1.2f);
            dish.BeginDrop();
        }
        stage.Wait(1);
        // Both dishes are held over the oven before either is let go, 0.6 to the left and right of
        // its middle. The second is still in the other hand when the first settles, and both must
        // end up at the same height.
        finger.Down(MiddleOf(pie)).Rest(0.2f).Move(inside + new Vector2(-0.6f, 0.5f)).Rest(0.2f);
        other.Down(MiddleOf(steak)).Rest(0.2f).Move(inside + new Vector2(0.6f, 0.5f)).Rest(0.2f);
        finger.Up().Rest(0.2f);
        other.Up().Rest(1.5f);
        Assert.Equal((Oven.ovenSocket, Oven.ovenSocket), (pie.CurrentSocketParent, steak.CurrentSocketParent));
        Assert.Equal(pie.Physics.DraggableCollider!.Bounds.Bottom, steak.Physics.DraggableCollider!.Bounds.Bottom, 0.05f);
    }

    [Fact]
    public void TheClosedOvenOpensForWhatIsPutBeforeItUnlessItBakes()
    {
        Open("Kitchen", 0.45f);
        var cake = Thing("drumstick");
        void Bring() => finger.Down(MiddleOf(cake)).Rest(0.2f).Move(Oven.ovenSocket!.WorldPosition + new Vector2(0.6f, 0.4f)).Rest(0.2f).Up().Rest(1.5f);
        cake.CurrentSocketParent?.Remove(cake);
        cake.WorldPosition = Oven.ovenSocket!.WorldPosition + new Vector2(3, -1.2f);
        cake.BeginDrop();
        stage.Wait(1);
        TapOn(Oven, 0.1f);
        Bring();
        Assert.False(cake.HaveASocketParent());
        // The first attempt rests for about 1.9 seconds, so with these three the bake is over. The
        // same movement, refused while the oven was on, now opens the door and puts the food in.
        stage.Wait(3);
        Bring();
        Assert.Equal((Oven.ovenSocket, true), (cake.CurrentSocketParent, Door("oven-door").index > 0));
        Assert.True(CanBeTaken(cake));
    }

    [Fact]
    public void AFingerOpensTheFridgeAndBothItsDoorsCloseTogether()
    {
        Open("Kitchen", 0.05f);
        var (door, glass) = (Door("door"), Door("glass-door"));
        var front = door.Object.FirstBelow<WFHovering>()!.WorldPosition;
        finger.Tap(front + new Vector2(-1.4f, 0.3f)).Rest(0.6f);
        // The outer door stands open at index 2, the glass one at index 1. The glass door is
        // reached after the outer one is open, and closing the outer one has to bring both back to
        // 0.
        Assert.Equal((2, 0), (door.index, glass.index));
        finger.Tap(front + new Vector2(-1.1f, 0.3f)).Rest(0.6f);
        Assert.Equal((2, 1), (door.index, glass.index));
        TapOn(door, 0.1f);
        stage.Wait(0.6f);
        Assert.Equal((0, 0), (door.index, glass.index));
        TapOn(Thing("magnet-beetle"), 0.1f);
        stage.Wait(0.6f);
        Assert.Equal((2, 0), (door.index, glass.index));
    }

    [Fact]
    public void NoGlassDoorStandsOpenBeforeAClosedFridgeWhenTwoHandsPressBothDoorsAtOnce()
    {
        Open("Kitchen", 0.05f);
        var (door, glass) = (Door("door"), Door("glass-door"));
        var front = door.Object.FirstBelow<WFHovering>()!.WorldPosition;
        finger.Tap(front + new Vector2(-1.4f, 0.3f)).Rest(0.6f);
        // No rest follows this tap, so the second finger presses the outer door while the glass
        // one is still on its way. Both have to end at 0.
        finger.Tap(front + new Vector2(-1.1f, 0.3f));
        stage.Finger(1).Tap(MiddleOf(door)).Rest(0.6f);
        Assert.Equal((0, 0), (door.index, glass.index));
    }

    [Theory]
    [InlineData(0, 0.6f, false)]
    [InlineData(0.8f, -0.3f, false)]
    [InlineData(-0.7f, -1.5f, false)]
    [InlineData(-0.2f, 0.6f, true)]
    public void TheClosedFridgeOpensForFoodThatIsPutBeforeIt(float x, float y, bool onlyGlassIsClosed)
    {
        Open("Kitchen", 0.05f);
        var cake = Thing("drumstick");
        var fridge = Scenes.First<WFCHomeFridgeMagnets>()!;
        void Bring(Vector2 place) => finger.Down(MiddleOf(cake)).Rest(0.2f).Move(place).Rest(0.2f).Up().Rest(1.5f);
        cake.WorldPosition = fridge.WorldPosition + new Vector2(2.2f, -1.2f);
        // A kinematic body is not moved by gravity, so this is switched off before the drumstick
        // is dropped beside the fridge.
        cake.Physics.Kinematic = false;
        cake.BeginDrop();
        stage.Wait(1);
        if (onlyGlassIsClosed) finger.Tap(fridge.WorldPosition + new Vector2(-0.7f, 0.6f)).Rest(0.6f);
        // The height is counted from 1.856 above the fridge's position, so the row with -1.5 lets
        // go 0.356 above it. The rows try different spots on the closed front; the last has the
        // outer door already open.
        Bring(fridge.WorldPosition + new Vector2(x, 1.856f + y));
        Assert.Equal((2, 1), (Door("door").index, Door("glass-door").index));
        Assert.Contains(cake.Object.Parent, fridge.fridgeSockets);
        Assert.True(CanBeTaken(cake));
        Open("Kitchen", 0.05f);
        cake = Thing("drumstick");
        Assert.StartsWith("shelf-", cake.Object.Parent!.Name);
        Assert.True(CanBeTaken(cake));
    }

    static WFCHomeOven Hob => Scenes.All<WFCHomeOven>().Find(static one => one.Name == "hob-1")!;

    static WFEOnReceiveRotation Kettle => Scenes.All<WFEOnReceiveRotation>().Find(static one => one.Name == "whistling-teapot")!;

    [Fact]
    public void TheKettleDancesAsLongAsThereIsFireUnderIt()
    {
        Open("Kitchen", 0.45f);
        stage.Wait(1.5f);
        Assert.False(Kettle.isRotating);
        TapOn(Hob, 0.1f);
        stage.Wait(1.5f);
        Assert.True(Kettle.isRotating);

        Open("Kitchen", 0.45f);
        stage.Wait(1.5f);
        Assert.True(Kettle.isRotating);
        TapOn(Hob, 0.1f);
        stage.Wait(1.5f);
        Assert.False(Kettle.isRotating);
        Assert.True(CanBeTaken(Thing("whistling-teapot")));
    }

    [Fact]
    public void FoodInAPanSteamsUntilTheFlameGoesOut()
    {
        Open("Kitchen", 0.45f);
        var hob = Scenes.All<WFCHomeOven>().Find(static one => one.Name == "hob-3")!;
        var pan = Thing("pan");
        finger.Down(MiddleOf(pan)).Rest(0.2f).Move(hob.WorldPosition + new Vector2(0, 1.8f)).Rest(0.2f).Up().Rest(0.6f);
        pan.Object.AllBelow<WFSocket>().Find(static one => one.Name == "place")!.Receive(Thing("pie"));
        TapOn(hob, 0.1f);
        stage.Wait(1.5f);
        Assert.Single(hob.psList);
        // A pause takes the steam out of the list, and it has to come back by itself afterwards,
        // without another tap on the hob.
        World.Pause(true);
        Assert.Empty(hob.psList);
        World.Pause(false);
        stage.Wait(1.5f);
        Assert.Single(hob.psList);
        Open("Kitchen", 0.45f);
        hob = Scenes.All<WFCHomeOven>().Find(static one => one.Name == "hob-3")!;
        stage.Wait(1.5f);
        Assert.Single(hob.psList);
        TapOn(hob, 0.1f);
        stage.Wait(3);
        Assert.Empty(hob.psList);
        // An empty list is not enough: the pie is searched as well, so that no effect stays behind
        // on the food.
        Assert.Empty(Thing("pie").Object.AllBelow<ParticleEffect>());
        // On and off again, faster than it gets hot.
        TapOn(hob, 0.1f);
        TapOn(hob, 0.1f);
        stage.Wait(1.5f);
        Assert.Empty(hob.psList);
    }

    [Fact]
    public void AMagnetAnswersAlsoOnTheFloor()
    {
        Open("Kitchen", 0.05f);
        var magnet = Thing("magnet-heart");
        Carry(magnet, new(Door("door").WorldPositionX + 1, 0.6f));
        TapOn(magnet, 0.1f);
        Assert.NotNull(Heard("pick-up"));
        Assert.NotEqual(0, magnet.Object.FirstBelow<SpriteDisplay>()!.Transform.LocalAngles.Z);
    }

    static bool ShowsMagnets => Scenes.All<WFDraggableObject>().Exists(static one => one.Name == "magnet-heart");

    /// <summary>
    /// The times say how long after the door was pressed the room is opened again. After 0.03 or
    /// 0.1 seconds just as after a full second, the morning must show a closed fridge with its
    /// magnets on.
    /// </summary>
    [Theory]
    [InlineData(0.03f), InlineData(0.1f), InlineData(1)]
    public void MagnetsHoldOnTheClosedDoorAndTheInsideIsReachedThroughBothDoors(float bedtime)
    {
        Open("Kitchen", 0);
        Assert.Equal((true, false), (ShowsMagnets, CanBeTaken(Thing("milk"))));
        TapOn(Door("door"), 0.1f);
        stage.Wait(0.5f);
        Assert.Equal((false, false), (ShowsMagnets, CanBeTaken(Thing("milk"))));
        // With the outer door open, the first press on the milk opens the glass door before it;
        // after that the milk can be taken.
        finger.Tap(MiddleOf(Thing("milk"))).Rest(0.5f);
        Assert.True(CanBeTaken(Thing("milk")));
        TapOn(Door("door"), 0.1f);
        stage.Wait(bedtime);

        Open("Kitchen", 0);
        stage.Wait(1);
        Assert.Equal((true, false), (ShowsMagnets, CanBeTaken(Thing("milk"))));
        TapOn(Door("door"), 0.1f);
        stage.Wait(0.5f);
        Assert.False(ShowsMagnets);

        // This time the outer door was left open, so a single press on the milk is enough to reach
        // it. A small move of 0.1 and 0.2 must then put it back on its shelf.
        Open("Kitchen", 0);
        finger.Tap(MiddleOf(Thing("milk"))).Rest(0.5f);
        var milk = Thing("milk");
        finger.Down(MiddleOf(milk)).Rest(0.2f).Move(MiddleOf(milk) + new Vector2(0.1f, 0.2f)).Rest(0.2f).Up().Rest(1);
        Assert.Contains("shelf-1", milk.Object.Path);
    }

    [Fact]
    public void FoodThatIsLetGoOverTheTableLandsOnAFreePlate()
    {
        Open("Kitchen", 0.85f);
        var table = Scenes.All<WFCHomeAddToPlate>()[0];
        var cheese = Thing("cheese");
        void Serve() => finger.Down(MiddleOf(cheese)).Rest(0.2f).Move(table.WorldPosition + new Vector2(-1.5f, 0.5f)).Rest(0.2f).Up().Rest(1.5f);

        // The only plate there is taken.
        cheese.WorldPosition = table.WorldPosition + new Vector2(-1.9f, 1);
        Serve();
        // With the plate taken the cheese is left without a socket. Once the plate's socket has
        // been emptied, the same movement has to lay it into the breakfast.
        Assert.False(cheese.HaveASocketParent());
        Thing("pancakes").DestroyMe();
        Thing("breakfast").Object.FirstBelow<WFEPlate>()!.PlateSocket!.RemoveAll();
        Serve();
        Assert.Contains("breakfast", cheese.Object.Path);
    }
}
