/*
 * Plays the bathroom with a simulated finger and a stage clock: a room is opened, things are
 * tapped or dragged, time passes, and the scene is read back. Basin and Shower are looked up on
 * each use, so they can still be used after the room is opened a second time. The shower is
 * checked both for what it does and for what it must not do, dry or after its guest has left.
 */
using Wrenfold.Custom.Home;

namespace Wrenfold.Tests;

/// <summary>Running water of the home: it rises, stays overnight and washes faces.</summary>
public sealed class HomeBathroomTests : AtHome
{
    static WFCHomeWaterLevel Basin => The<WFCHomeWaterLevel>();

    /// <summary>
    /// Each layer counts from 0 to 1, so scales of 1, 1 and 0.4 give 2.4, and a layer stretched
    /// beyond 1 cannot make up for an empty one.
    /// </summary>
    static float Level => Basin.waters.Sum(static layer => Math.Clamp(layer.LocalScale.Y, 0, 1));

    void Turn(int tap) => finger.Tap(MiddleOf(Basin.clickables[tap])).Rest(0.2f);

    static WFCHomeShower Shower => The<WFCHomeShower>();

    Finger TurnShower() => finger.Tap(MiddleOf(Shower.switcher!));

    [Fact]
    public void WaterRisesWhileATapRunsAndGoesOnInTheMorning()
    {
        Open("Bathroom", 0.5f);
        Turn(0);
        stage.Wait(2);
        Assert.InRange(Level, 0.5f, 1.5f);

        Open("Bathroom", 0.5f);
        stage.Wait(5);
        Assert.Equal(3, Level, 0.01f);
        // Tap 1 goes on before tap 0 goes off, so one of them still runs and the level holds at 3.
        // It falls once both are off.
        Turn(1);
        Turn(0);
        stage.Wait(8);
        Assert.Equal(3, Level, 0.01f);
        Turn(1);
        stage.Wait(8);
        Assert.InRange(Level, 0.5f, 2.9f);
        stage.Wait(25);
        Assert.InRange(Level, 0, 0.1f);
    }

    [Fact]
    public void TheShowerWashesMakeUpOff()
    {
        Open("Bathroom", 0.1f);
        var father = Person("father");
        BringIn(father, Shower.place!.WorldPosition);
        father.visualData.isMakeupChanged = true;
        father.visualData.makeupRenderer!.Color = Color.Red;
        // Six seconds under the dry shower are the counter-test: standing there must not wash
        // anything off.
        stage.Wait(6);
        Assert.True(father.visualData.isMakeupChanged);
        TurnShower().Rest(0.5f);
        Assert.Equal((false, 0f), (father.visualData.isMakeupChanged, father.visualData.makeupRenderer.Color.A));
    }

    [Fact]
    public void APetComesOutOfTheShowerClean()
    {
        Open("Bathroom", 0.1f);
        var dog = Pet("dog");
        BringIn(dog, Shower.place!.WorldPosition);
        dog.SetDirtPatterns();
        TurnShower().Rest(5.5f);
        Assert.Null(dog.dirtPatterns);
    }

    [Fact]
    public void ATissueWipesClayOffAFaceAndItLiesFreshInItsPlace()
    {
        Open("Bathroom", 0.9f);
        var (grandma, clay) = (Person("grandma"), Thing("clay-mask"));
        var shelf = clay.Object.Parent!.Path;
        BringIn(grandma, new(441, 0.5f));
        finger.Drag(clay, grandma.socketData.glasses!.WorldPosition);
        stage.Wait(0.5f);
        Assert.Equal(("Bathroom/things/small-bath-shelf/board", clay), (shelf, grandma.socketData.glasses.FirstChild));
        finger.Down(Thing("tissue")).Rest(0.3f).Move(grandma.socketData.mask!.WorldPosition).Rest(3);
        Assert.Equal((0, shelf, 1f), (grandma.socketData.glasses.Count, clay.Object.Parent!.Path, clay.Sprites!.MainSprite!.Color.A));
    }

    [Fact]
    public void WhoeverIsOutOfViewIsNotShowered()
    {
        Open("Bathroom", 0.1f);
        var father = Person("father");
        BringIn(father, Shower.place!.WorldPosition);
        TurnShower().Rest(0.5f);
        Go("Hall");
        stage.Wait(3);
        Assert.True(father.IsInMenu());
        for (var left = 6; left > 0; left--)
        {
            stage.Wait(1);
            // If a link of this chain is missing, the pattern does not match, which counts as no
            // water running on him.
            Assert.False(father.Object.FirstBelow<WFEPolygon>()!.cleanParticle.Live()?.particleSys.Live() is { IsPlaying: true });
        }
    }
}
