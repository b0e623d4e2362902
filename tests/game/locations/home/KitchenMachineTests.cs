/*
 * Works the dishwasher and the blender of the kitchen with a simulated finger on a stepped stage,
 * and compares what they hold and show with what is expected. The machines run on game time, so
 * the waits carry the meaning: a check soon after a tap looks into the middle of a run, a later
 * one at its end. A second Open stands for closing the game and coming back. The shared lookups
 * search the scenes anew at each use, so they stay right after such a reload, while a local
 * variable keeps the object it was given.
 */
using Wrenfold.Custom;

namespace Wrenfold.Tests;

/// <summary>Machines of the kitchen at work, also when the game is closed in the middle of it.</summary>
public sealed class KitchenMachineTests : AtHome
{
    /// <summary>
    /// Assert.Single hands back the one component and fails when there is none or more than one, so
    /// a doubled machine is noticed at the first access.
    /// </summary>
    static T Only<T>() where T : Component => Assert.Single(Scenes.All<T>());

    /// <summary>
    /// The rest after letting go gives the thing time to land or to be received before the caller
    /// checks anything.
    /// </summary>
    void Carry(Component thing, Vector2 to) => finger.Down(MiddleOf(thing)).Rest(0.15f).Move(to).Rest(0.2f).Up().Rest(0.8f);

    void AssertCanBeTaken(Component thing)
    {
        // The finger holds still here, so the press alone has to set the thing moving; letting go
        // leaves the finger free for the next step.
        finger.Down(MiddleOf(thing)).Rest(0.2f);
        Assert.True(thing.Object.First<WFDraggableObject>()!.IsMoving, $"{thing} can't be taken");
        finger.Up().Rest(0.5f);
    }

    static WFCDishWasher Dishwasher => Only<WFCDishWasher>();

    static Vector2 DishwasherDoor => Dishwasher.WorldPosition + new Vector2(0, 0.05f);

    static WFEPlate Breakfast => Scenes.All<WFEPlate>().Find(static one => one.Object.Path.Contains("breakfast"))!;

    static WFECup Tumbler => Thing("tumbler").Object.First<WFECup>()!;

    /// <summary>
    /// Leaves the dishwasher shut with dirty dishes in it. The tumbler goes in by finger, the plate
    /// by a direct Receive, so both ways into the rack are used.
    /// </summary>
    void FillDishwasher()
    {
        Open("Kitchen", 0.25f);
        Dishwasher.socket!.DiscardAll();
        Tumbler.Fill(0.3f, Color.Red);
        Carry(Tumbler, Dishwasher.WorldPosition + new Vector2(-0.3f, 0.6f));
        Dishwasher.socket!.Receive(Thing("breakfast"));
        stage.Wait(0.5f);
        // Two things in the rack, one still on the plate, and a tumbler that is not empty: without
        // this proof of dirt the later checks for clean dishes could pass though nothing was
        // washed.
        Assert.Equal((2, 1, true), (Dishwasher.socket.Count, Breakfast.PlateSocket!.Count, !Tumbler.IsEmpty));
        finger.Tap(DishwasherDoor).Rest(0.6f);
        Assert.False(Dishwasher.isOpen);
    }

    [Fact]
    public void DirtyDishesAreWashedBehindAClosedDoor()
    {
        FillDishwasher();
        Assert.Equal(82, Thing("breakfast").LocalRotation, 1f);
        // While the machine runs, the tap must not open the door, and the press after it must not
        // get hold of the tumbler inside.
        finger.Tap(DishwasherDoor).Rest(0.3f).Down(MiddleOf(Tumbler)).Rest(0.2f);
        Assert.Equal((false, false), (Dishwasher.isOpen, Thing("tumbler").IsMoving));
        finger.Up();
        stage.Wait(5.5f);
        // The rests since the door was shut add up to 6.6 (0.6 + 0.3 + 0.2 + 5.5). By then all is
        // clean but the door is still shut; it has to open by itself within the next 6.
        Assert.Equal((0, true, false), (Breakfast.PlateSocket!.Count, Tumbler.IsEmpty, Dishwasher.isOpen));
        stage.Wait(6);
        Assert.True(Dishwasher.isOpen);
        AssertCanBeTaken(Tumbler);
    }

    [Fact]
    public void CoffeeCupsAreWashedToo()
    {
        Open("Kitchen", 0.25f);
        Dishwasher.socket!.DiscardAll();
        var cup = Thing("coffee-cup");
        // The cup is taken out of the socket it stands in first, so that it leaves its old place
        // before the rack receives it.
        cup.CurrentSocketParent!.Remove(cup);
        cup.Object.First<WFECoffeeCup>()!.FillUp();
        Assert.True(Dishwasher.socket.Receive(cup));
        stage.Wait(0.5f);
        finger.Tap(DishwasherDoor).Rest(6);
        Assert.Equal((Dishwasher.socket, false), (cup.CurrentSocketParent, cup.Object.First<WFECoffeeCup>()!.IsReady));
    }

    /// <summary>
    /// The game is closed right after the door was shut, a little later, and past the 6.6 at which
    /// the test above finds the dishes clean (0.6 + 8). The morning must look the same in all three
    /// cases.
    /// </summary>
    [Theory]
    [InlineData(0), InlineData(3), InlineData(8)]
    public void WhatIsInTheDishwasherAtBedtimeIsCleanAndCanBeTakenInTheMorning(float seconds)
    {
        FillDishwasher();
        stage.Wait(seconds);
        Open("Kitchen", 0.25f);
        stage.Wait(0.5f);
        Assert.Equal((2, 0, true, true), (Dishwasher.socket!.Count, Breakfast.PlateSocket!.Count, Tumbler.IsEmpty, Dishwasher.isOpen));
        AssertCanBeTaken(Tumbler);
        // A second run after the reload shows that the restored machine still shuts, and opens by
        // itself at the end.
        finger.Tap(DishwasherDoor).Rest(1);
        Assert.False(Dishwasher.isOpen);
        stage.Wait(12);
        Assert.True(Dishwasher.isOpen);
    }

    [Fact]
    public void AnEmptyDishwasherRestsBehindItsDoorAlsoWhenTheGameWasHidden()
    {
        Open("Kitchen", 0.25f);
        Dishwasher.socket!.DiscardAll();
        finger.Tap(DishwasherDoor).Rest(0.6f);
        AssertRests();
        // Pausing and resuming stands for hiding the game; the two frames let the machine react
        // before it is looked at again.
        World.Pause(true);
        World.Pause(false);
        stage.Frames(2);
        AssertRests();
        Open("Kitchen", 0.25f);
        AssertRests();

        static void AssertRests() => Assert.Equal((false, true, false), (Dishwasher.isOpen, Dishwasher.offLight!.IsShown, Dishwasher.onLight!.IsShown));
    }

    [Fact]
    public void ThePileOfPlatesAndWhatIsNoDishFallOutOfTheDishwasher()
    {
        Open("Kitchen", 0.25f);
        var rack = Dishwasher.socket!;
        rack.DiscardAll();
        // Several stackables can share the ID "plate"; the pile is the one whose stack still holds
        // something.
        var pile = Scenes.All<WFEStackable>().Find(static one => one.ID == "plate" && one.stack.Count > 0)!.GetObject<WFDraggableObject>()!;
        foreach (var thing in new[] { pile, Thing("salt") })
        {
            // The tag is made to match the rack's own, so a mismatch of tags can't be the reason
            // why the thing ends up outside.
            rack.Receive(thing, new WFSocketTag { socketTag = rack.socketTag });
            stage.Wait(1);
            Assert.Equal((0, false), (rack.Count, thing.HaveASocketParent()));
        }
        Assert.True(pile.Object.First<WFEStackable>()!.Enabled);
    }

    static WFCSmoothieMachine Blender => Only<WFCSmoothieMachine>();

    /// <summary>
    /// Searched below the blender, so this finds the cup only while it belongs to the machine.
    /// </summary>
    static WFEBottle SmoothieCup => Blender.Object.FirstBelow<WFEBottle>()!;

    static SpriteDisplay Splash => Blender.Object.AllBelow<SpriteDisplay>().Find(static one => one.Name == "splash")!;

    void PutFruitIntoBlender()
    {
        var bowl = Scenes.All<WFClickSpawner>().Find(static one => one.Name == "fruit-bowl" && one.Object.Path.Contains("Kitchen"))!;
        finger.Down(bowl.WorldPosition + new Vector2(0, 0.4f)).Rest(0.2f).Move(Blender.WorldPosition + new Vector2(0, 1)).Rest(0.2f).Up().Rest(1);
        // Fails here when the fruit missed the cup, rather than later with a drink that never
        // comes.
        Assert.NotNull(SmoothieCup.Object.FirstBelow<WFEDataHolder>());
    }

    void TapBlender() => finger.Tap(Blender.WorldPosition + new Vector2(0, 0.25f)).Rest(0.3f);

    [Fact]
    public void FruitBecomesADrinkOfItsColourAndSplashesWithoutALid()
    {
        Open("Kitchen", 1);
        TapBlender();
        Assert.True(SmoothieCup.IsEmpty);
        PutFruitIntoBlender();
        // Has to be read before the tap, because blending takes the food item out of the cup at
        // once.
        var colour = SmoothieCup.Object.FirstBelow<WFEFoodItem>()!.eatParticleColor;
        TapBlender();
        Assert.Equal((0f, null), (Splash.Color.A, SmoothieCup.Object.FirstBelow<WFEFoodItem>()));
        finger.Down(MiddleOf(SmoothieCup)).Rest(0.2f);
        Assert.False(SmoothieCup.wfo!.IsMoving);
        finger.Up();
        stage.Wait(4);
        Assert.Equal((true, colour), (SmoothieCup.IsFilled, SmoothieCup.color));
        AssertCanBeTaken(SmoothieCup);

        var cup = SmoothieCup;
        // Takes off the draggable part that sits on the cup. With it in place the splash stayed at
        // alpha 0; without it the next run has to show the splash.
        Carry(cup.Object.FirstBelow<WFSimpleSensitiveTarget>()!.Object.FirstBelow<WFDraggableObject>()!, Blender.WorldPosition + new Vector2(-2, -3.5f));
        PutFruitIntoBlender();
        // The second fruit is made blue so that the mix can be foretold: the first drink is still
        // in the cup, and the result is the even blend of both colours.
        SmoothieCup.Object.FirstBelow<WFEFoodItem>()!.eatParticleColor = Color.Blue;
        TapBlender();
        Assert.True(Splash.Color.A > 0.9f);
        stage.Wait(15);
        Assert.Equal((true, Maths.Blend(Color.Blue, colour, 0.5f)), (SmoothieCup.IsFilled, SmoothieCup.color));
        Assert.Equal(0, Splash.Color.A);
    }

    [Fact]
    public void SeveralFruitsAreMixedTogether()
    {
        Open("Kitchen", 1);
        PutFruitIntoBlender();
        PutFruitIntoBlender();
        Assert.Equal(2, SmoothieCup.Object.AllBelow<WFEFoodItem>().Count);
        TapBlender();
        Assert.Empty(SmoothieCup.Object.AllBelow<WFEFoodItem>());
        stage.Wait(4);
        Assert.True(SmoothieCup.IsFilled);
    }

    [Fact]
    public void ADrinkThatIsMixedAtBedtimeIsReadyInTheMorning()
    {
        Open("Kitchen", 1);
        PutFruitIntoBlender();
        TapBlender();
        // There is no wait after the tap, so the mixing can't have run its time before the game is
        // closed; the filled cup must come from the reload.
        Open("Kitchen", 1);
        Assert.True(SmoothieCup.IsFilled);
        // Emptying and mixing once more shows that the restored blender isn't stuck and lets go of
        // its cup afterwards.
        SmoothieCup.Empty();
        PutFruitIntoBlender();
        TapBlender();
        stage.Wait(4);
        Assert.True(SmoothieCup.IsFilled);
        AssertCanBeTaken(SmoothieCup);
    }
}
