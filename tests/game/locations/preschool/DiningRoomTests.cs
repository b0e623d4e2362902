/*
 * Orders meals, pours juice, empties the plate cupboard and seats guests in the dining room. Dish,
 * Meal and Press serve the tests of the food machine: Dish holds a plate, Meal finds the place for
 * food on that plate, and Press orders without waiting. Its door decides whether an order is
 * carried out, and the doors of the cupboard decide when plates are replaced, so the tests open
 * and shut them in a fixed order.
 */
namespace Wrenfold.Tests;

public sealed class DiningRoomTests() : InPlace("preschool")
{
    static WFSocket Dish => The<WFSocket>("food-machine/dish");

    /// <summary>
    /// A plate may have several sockets below it. Single throws unless exactly one of them bears
    /// the tag for food.
    /// </summary>
    static WFSocket Meal(WFDraggableObject plate) => plate.Object.AllBelow<WFSocket>().Single(static place => place.socketTag.name == WFEFoodItem.Plate);

    void Press(string button) => finger.Tap(The<WFCPreschoolDishButton>("food-machine/" + button));

    [Fact]
    public void TheCookServesWhatIsOrderedBehindHisShutMouth()
    {
        for (var day = 1; day <= 3; day++)
        {
            Open("DiningRoom", 0.1f);
            stage.Wait(1);
            // The place is looked up once a day, before the first order, and belongs to the plate
            // that lies in the machine then.
            var meal = Meal(Dish.FirstChild!);
            // More often than there are portions, and the last meal makes room.
            for (var i = 0; i < 7; i++)
            {
                Press(i % 2 == 0 ? "spaghetti" : "salad");
                for (var frame = 0; frame < 120; frame++)
                {
                    stage.Frames(1);
                    // Looked at after each of 120 frames, so a meal that flies in from elsewhere
                    // is caught on the way and not just at its end.
                    if (meal.FirstChild is { } served) Assert.InRange(Vector2.Distance(served.WorldPosition, meal.WorldPosition), 0, 0.3f);
                }
                Assert.StartsWith(i % 2 == 0 ? "spaghetti" : "green-salad", Assert.Single(meal.DraggablesList).Name);
            }
            var door = The<WFEClickObjectAnimation>("food-machine/door");
            finger.Tap(door).Rest(0.5f);
            Press("pancakes");
            stage.Wait(2);
            // With the door open the order is not served. The spaghetti of the seventh order still
            // lies there.
            Assert.StartsWith("spaghetti", meal.FirstChild!.Name);
            Assert.True(The<Transform>("lights/green").Object.Active || !The<Transform>("lights/blue").Object.Active);
            finger.Tap(door).Rest(0.5f);
            // The evening ends while he cooks.
            Press("pancakes");
        }
        Open("DiningRoom", 0.1f);
        // The order given just before the end of the last day is on the plate as the new day
        // opens, without any wait.
        Assert.StartsWith("pancakes", Meal(Dish.FirstChild!).FirstChild!.Name);
    }

    [Fact]
    public void AMealThatFindsNoRoomStaysInTheKitchen()
    {
        Open("DiningRoom", 0.1f);
        stage.Wait(1);
        var place = Meal(Dish.FirstChild!);
        var cake = Resources.Get<Template>("bakery/cakes/cut-cake")!.Copy(At("food-machine").At(0));
        place.Receive(cake.First<WFDraggableObject>()!);
        // Receive's answer is not read here. The count shows that the cake was taken and that
        // nothing else lay on the plate.
        Assert.Equal(1, place.Count);
        Press("pancakes");
        stage.Wait(2);
        Assert.Same(cake, Assert.Single(place.DraggablesList).Object);
        // The whole scene is searched, since a meal without a place could otherwise lie about
        // unnoticed outside the plate.
        Assert.DoesNotContain(Scenes.All<WFDraggableObject>(), static thing => thing.Name.StartsWith("pancakes"));
    }

    [Fact]
    public void TheTopOfAPileOfPlatesIsServed()
    {
        Open("DiningRoom", 0.1f);
        stage.Wait(4);
        var mouth = The<Transform>("food-machine/mouth");
        finger.Tap(The<WFEClickObjectAnimation>("food-machine/door")).Rest(0.5f);
        finger.Tap(The<WFCPreschoolSpawnOnlyWhenDoorClosed>("plate-cupboard/doors")).Rest(0.5f);
        var plate = The<WFSocket>("plate-cupboard/plate-1").FirstChild!;
        // The new plate is let go slightly above the one that lies in the dish, so that it comes
        // to rest on top.
        Carry(plate, Dish.FirstChild!.WorldPosition + new Vector2(0, 0.3f));
        stage.Wait(0.5f);
        // Open, it shuts wherever it is touched beside the plates.
        finger.Tap(mouth.Position.Flat() + new Vector2(0.6f, -0.5f)).Rest(0.5f);
        Press("pancakes");
        stage.Wait(2);
        // Asks the plate that was carried there, not the one beneath it.
        Assert.StartsWith("pancakes", Assert.Single(Meal(plate).DraggablesList).Name);
    }

    [Fact]
    public void JuiceRunsOnlyIntoACupAlsoOnTheNextDay()
    {
        Open("DiningRoom", 0.2f);
        // Opened twice on purpose: the machine is tried on the second day, when its cup has been
        // through a change of day.
        Open("DiningRoom", 0.2f);
        stage.Wait(1);
        var cup = The<WFSocket>("orange-press/place").FirstChild!;
        finger.Tap(The<WFCPreschoolJuiceMachine>("orange-press/button")).Rest(3);
        Assert.False(cup.Object.First<Vessel>()!.IsEmpty);
        Carry(cup, new(At("orange-press").X, 0.4f));
        // Without a cup the button's collider is off, so no tap can start the juice.
        Assert.False(The<BoxCollider>("orange-press/button").Works);
    }

    [Fact]
    public void TheCupboardHasAllThatFourGuestsNeed()
    {
        Open("DiningRoom", 0.5f);
        stage.Wait(4);
        var places = Scenes.All<WFCPreschoolEatRoomCabinet>().ConvertAll(static place => place.Object.First<WFSocket>()!);
        // Twelve filled places make three for each of four guests.
        Assert.Equal(12, places.Count(static place => place.Count == 1));
        var doors = The<WFCPreschoolSpawnOnlyWhenDoorClosed>("plate-cupboard/doors");
        finger.Tap(doors).Rest(0.5f);
        var plate = The<WFSocket>("plate-cupboard/plate-1").FirstChild!;
        Carry(plate, new(At("plate-cupboard").X, 0.4f));
        plate.DestroyMe();
        stage.Wait(2);
        // Two seconds with open doors bring no new plate. Only after the doors are shut by a touch
        // beside them is the place filled again.
        Assert.Equal(0, The<WFSocket>("plate-cupboard/plate-1").Count);
        finger.Tap(The<Transform>("doors/open").Position.Flat() + new Vector2(1.55f, 0)).Rest(3);
        Assert.Equal(1, The<WFSocket>("plate-cupboard/plate-1").Count);
    }

    [Fact]
    public void TheCupboardIsFullAgainHoweverManyPlatesLieAbout()
    {
        Open("DiningRoom", 0.5f);
        stage.Wait(4);
        var places = Enumerable.Range(1, 4).Select(static i => The<WFSocket>("plate-cupboard/plate-" + i)).ToArray();
        for (var round = 0; round < 4; round++)
        {
            finger.Tap(The<WFCPreschoolSpawnOnlyWhenDoorClosed>("plate-cupboard/doors")).Rest(0.5f);
            // Nothing is destroyed here, so the plates add up to sixteen on the floor. Each round
            // lays its four 0.3 higher than the last, at 0.2, 0.5, 0.8 and 1.1.
            for (var i = 0; i < places.Length; i++) Carry(places[i].FirstChild!, new(At("plate-cupboard").X - 2 + i, 0.2f + 0.3f * round));
            finger.Tap(The<Transform>("doors/open").Position.Flat() + new Vector2(1.55f, 0)).Rest(4);
            Assert.All(places, static place => Assert.Equal(1, place.Count));
        }
    }

    [Fact]
    public void ABabyIsFedAtTableBehindItsPlate()
    {
        Open("DiningRoom", 0.6f);
        stage.Wait(1);
        var meal = Thing("spaghetti");
        var baby = Resources.Get<Template>("people/baby-girl")!.Copy(At("low-chair").At(0)).First<WFECharacterController>()!;
        stage.Frames(2);
        Assert.True(The<WFSocket>("low-chair/seat").Receive(baby.DraggableObject));
        stage.Wait(1);
        finger.Down(meal).Move(baby.socketData.mouth!.WorldPosition).Rest(1.7f);
        // The last six letters of the sprite's name tell how far the meal is eaten. The finger
        // still holds it, so the bite is taken at the mouth and not after letting go.
        Assert.Equal("bite-1", meal.Sprites!.MainSprite!.Sprite!.Name[^6..]);
    }

    [Fact]
    public void GuestsHaveFreeHandsAtTable()
    {
        Open("DiningRoom", 0.6f);
        stage.Wait(1);
        var (cook, cup) = (Person("preschool-cook"), The<WFSocket>("orange-press/place").FirstChild!);
        WFSocket[] hands = [cook.socketData.leftHand!, cook.socketData.rightHand!];
        Carry(cup, hands[0].WorldPosition);
        // Either hand may take the cup, though it is brought to the left one.
        Assert.Contains(hands, static hand => hand.Count == 1);
        Carry(cook, At("low-chair-honey/seat"));
        Assert.Equal(CharState.Sitting, cook.charState);
        // Sitting down must empty both hands. Once the cook stands again, both must be able to
        // take things.
        Assert.All(hands, static hand => Assert.Equal(0, hand.Count));
        Carry(cook, new(At("low-chair-honey").X - 4, 0.5f));
        Assert.All(hands, static hand => Assert.True(hand.Works));
    }
}
