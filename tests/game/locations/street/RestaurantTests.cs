/*
 * Plays through the restaurant and its kitchen with a simulated finger and then reads sockets,
 * food and sprites to see what came of it. A test opens a room, makes its gestures, lets stage
 * time pass with Rest or Wait, and asserts in between, so the order of gestures and waits is part
 * of what is tested. Where a room is opened a second time, the checks after it ask what survived
 * leaving the game. Objects needed after that are looked up again by their path.
 */
using Wrenfold.Custom.Street;

namespace Wrenfold.Tests;

public sealed class RestaurantTests() : InPlace("street")
{
    const string Dragon = "dragon-oven";

    /// <summary>
    /// Null stands for an empty dish, which is how the tests tell a bowl before cooking from one
    /// after it.
    /// </summary>
    static WFEFoodItem? FoodOn(WFDraggableObject dish) => dish.Object.FirstBelow<WFEFoodItem>();

    /// <summary>
    /// Both cases must end alike: with true the room is opened again while the oven cooks, with
    /// false five seconds pass in the open room.
    /// </summary>
    [Theory, InlineData(false), InlineData(true)]
    public void TheDragonCooksWhatWasChosenAlsoWhenTheGameWasLeftMeanwhile(bool left)
    {
        Open("Restaurant", 0);
        TapOn($"{Dragon}/arrow-right", 0.5f);
        TapOn($"{Dragon}/button", 2);
        // The bowl is in the mouth but still empty here, so the noodles found later must have come
        // from the cooking.
        Assert.Null(FoodOn(The<WFSocket>($"{Dragon}/mouth").FirstChild!));
        // Its mouth is shut, also for a finger that wants the bowl back.
        finger.Down(At($"{Dragon}/mouth") + new Vector2(0, 0.3f)).Rest(0.1f).Move(At("long-counter") + new Vector2(0, 1.5f), 0.5f).Up().Rest(0.2f);
        // The drag above began on the bowl, so a count of one means that the shut mouth kept it.
        Assert.Equal(1, The<WFSocket>($"{Dragon}/mouth").Count);
        if (left) Open("Restaurant", 0);
        else stage.Wait(5);
        // Looked up after the branch, so that it is the bowl of the scene as it stands now,
        // whichever way the time passed.
        var bowl = The<WFSocket>($"{Dragon}/mouth").FirstChild!;
        Assert.Equal("shrimp-noodles", FoodOn(bowl)?.Name);
        // It opens and gives the bowl back, and cooks again.
        finger.Tap(At($"{Dragon}/mouth") + new Vector2(0, 0.5f)).Rest(1);
        // The same gesture target as before, but now the mouth is open and the bowl has to come
        // along with its food.
        Carry(bowl, At("long-counter") + new Vector2(0, 1.5f));
        Assert.Equal("shrimp-noodles", FoodOn(bowl)?.Name);
        Carry("dimsum-basket", At($"{Dragon}/mouth") + new Vector2(0, 0.1f));
        // The 7 seconds cover the whole cooking at once, which the first round split into 2, a
        // finger's gesture and 5.
        TapOn($"{Dragon}/button", 7);
        Assert.Equal("dim-dumplings", FoodOn(The<WFSocket>($"{Dragon}/mouth").FirstChild!)?.Name);
    }

    [Fact]
    public void TheNextPackageComesByItself()
    {
        Open("Restaurant", 0);
        stage.Wait(6);
        for (var i = 0; i < 5; i++)
        {
            // The targets run from x 186 to 188 in steps of 0.5, so no package is set down on the
            // exact spot of an earlier one.
            Carry(The<WFSocket>("package-stand/place").FirstChild!, new(180 + 6 + i * 0.5f, 0.7f));
            // Empty at first, so the one counted six seconds later has come in the meantime.
            Assert.Equal(0, The<WFSocket>("package-stand/place").Count);
            stage.Wait(6);
            Assert.Equal(1, The<WFSocket>("package-stand/place").Count);
        }
    }

    [Fact]
    public void AMalletStrikesTheGongAndFollowsTheFingerAgain()
    {
        // The second round opens the room anew, so a mallet left locked or squashed by the first
        // would show.
        for (var day = 1; day <= 2; day++)
        {
            Open("Restaurant", 1);
            var mallet = The<WFDraggableObject>("mallet");
            // No Up follows here: the finger holds on during the stroke, and the lock must take
            // the mallet from it all the same.
            finger.Down(MiddleOf(mallet)).Rest(0.3f).Move(At("gong/disc"), 0.5f).Rest(1);
            Assert.True(mallet.lockPosition);
            stage.Wait(3);
            // The lock has to end while the finger is still down, or the next Move would drag
            // nothing.
            Assert.False(mallet.lockPosition);
            finger.Move(new(180 + 21, 1.5f), 0.5f).Up().Rest(1);
            Assert.Equal(1, mallet.Sprites!.Scale.Y, 0.001f);
            // The finger let go at x 201, and the mallet may lie one unit to either side.
            Assert.InRange(mallet.WorldPositionX, 180 + 20, 180 + 22);
        }
    }

    [Fact]
    public void SixQuickTapsBreakTheWindowUntilTheNextMorning()
    {
        Open("Restaurant", 1);
        Break();
        // Just over a minute mends the pane in the open room; after the second Break it is the new
        // Open that has to do it.
        stage.Wait(61);
        Assert.True(The<SpriteDisplay>("noodle-window/pane").Enabled);
        Break();
        Open("Restaurant", 1);
        stage.Wait(1.5f);
        Assert.True(The<SpriteDisplay>("noodle-window/pane").Enabled);

        void Break()
        {
            var pane = The<SpriteDisplay>("noodle-window/pane");
            // Five taps in quick succession must leave the pane whole, so that the sixth alone
            // decides.
            for (var i = 0; i < 5; i++) finger.Tap(pane.Object.First<WFClickableObject>()!).Rest(0.1f);
            Assert.True(pane.Enabled);
            finger.Tap(pane.Object.First<WFClickableObject>()!).Rest(0.1f);
            Assert.False(pane.Enabled);
        }
    }

    [Theory, InlineData(false), InlineData(true)]
    public void DishesComeOutCleanAlsoWhenTheGameWasLeftMeanwhile(bool left)
    {
        Open("RestaurantKitchen", 0.3f);
        Carry(Thing("cup-mint"), At("bowl-washer/rack"));
        Carry("drying-rack/place/plate-mint", At("bowl-washer/rack"));
        var rack = The<WFSocket>("bowl-washer/rack");
        Assert.Equal(2, rack.Count);
        finger.Tap(At("bowl-washer") + new Vector2(0, 0.02f)).Rest(1);
        // While the washer runs its rack does not work as a holder, though both dishes are still
        // counted in it.
        Assert.False(((IHoldable)rack).Works);
        if (left) Open("RestaurantKitchen", 0.3f);
        else stage.Wait(10);
        rack = The<WFSocket>("bowl-washer/rack");
        Assert.Equal(2, rack.Count);
        // Working again is the sign that the washing has ended, also when the room was opened anew
        // in its midst.
        Assert.True(((IHoldable)rack).Works);
    }

    [Fact]
    public void FoodInAPanIsCookedOnAFlame()
    {
        Open("RestaurantKitchen", 0.6f);
        Carry("pan-hook/hook/pan", At("field-3/place"));
        var pan = The<WFSocket>("field-3/place").FirstChild!;
        var food = Thing("drumstick").Object.First<WFEFoodItem>()!;
        // The food is handed to the pan's socket directly, without a finger; a false here means
        // that the pan refused it, and nothing could cook.
        Assert.True(pan.Object.FirstBelow<WFSocket>()!.Receive(food.Object.First<WFDraggableObject>()!));
        finger.Tap(At("field-3") + new Vector2(0, 1.15f)).Rest(6);
        Assert.False(The<WFCStreetOven>("field-3").isOff);
        Assert.True(food.isCooked);
    }

    [Fact]
    public void TheStarsOfTheStoneWaitForTheirColour()
    {
        Open("Restaurant", 1);
        var stars = The<WFEInstantiateParticleSystem>("colour-stone").particleSys!;
        // The finger stays down for only 0.05 seconds, too short for the stars; they may play once
        // 0.9 seconds more have gone by.
        finger.Down(At("colour-stone") + new Vector2(0, 0.5f)).Rest(0.05f);
        Assert.False(stars.IsPlaying);
        finger.Up().Rest(0.9f);
        Assert.True(stars.IsPlaying);
    }

    [Fact]
    public void TwoDishesStandSideBySideBelowTheLamps()
    {
        Open("RestaurantKitchen", 1);
        Carry(Thing("ramen-bowl"), At("warm-board/dishes"));
        // Opened again, so that the distance is checked as it is after a return, not just after
        // the drop.
        Open("RestaurantKitchen", 1);
        var dishes = The<WFSocket>("warm-board/dishes").DraggablesList;
        Assert.Equal(2, dishes.Count);
        // The order in the list does not matter, hence the absolute distance, which must be one
        // unit.
        Assert.Equal(1, MathF.Abs(dishes[0].WorldPositionX - dishes[1].WorldPositionX), 0.01f);
    }
}
