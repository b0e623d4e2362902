/*
 * Feeds the dog in the living room with the bag and the bowl that belong to the home. Hold carries
 * a thing to a place and stays there, since pouring and eating go on portion by portion while it
 * is held. Portions and LeftIn turn the active pictures into numbers that the tests compare before
 * and after.
 */
namespace Wrenfold.Tests;

/// <summary>Pets are fed, dressed and washed.</summary>
public sealed class PetCareTests : AtHome
{
    static WFEPetFoodBowl Bowl => Thing("food-bowl").Object.First<WFEPetFoodBowl>()!;

    static int Portions(WFEPetFoodBowl bowl) => bowl.states.Count(static portion => portion.Object.Active);

    /// <summary>
    /// The first active picture tells how much is left: index 0 means 3, index 2 means 1.
    /// </summary>
    static int LeftIn(WFDraggableObject bag) => 3 - bag.Object.First<WFEPetFood>()!.states.FindIndex(static picture => picture.Object.Active);

    /// <summary>Holds a thing so that its middle is there.</summary>
    Finger Hold(WFDraggableObject thing, Vector2 place)
    {
        var middle = thing.Physics.DraggableCollider!.Bounds.Centre.Flat();
        // The argument is worked out after the press, so finger.Place is where the finger holds
        // the thing, and its distance from the middle is kept.
        return finger.Down(middle).Rest(0.2f).Move(place + finger.Place - middle);
    }

    [Fact]
    public void ABagFillsTheBowlAndIsFullAgainWhenItWasEmpty()
    {
        Open("LivingRoom", 0.8f);
        var (bag, bowl) = (Thing("food-bag"), Bowl);
        var (home, inside) = (bag.WorldPosition, Place<WFHovering>("food-bowl", "inside").WorldPosition);
        Assert.Equal((1, 3), (Portions(bowl), LeftIn(bag)));

        Hold(bag, inside).Rest(4.5f);
        // The bowl had one portion and takes two, so the bag goes down from 3 to 1 and stops
        // there, however long it is held.
        Assert.Equal((3, true, 1), (Portions(bowl), bowl.isFull, LeftIn(bag)));
        finger.Up().Rest(1);
        Assert.Equal(0, bag.Sprites!.LocalRotation);

        // Makes room for one more portion, which uses up the last of the bag.
        bowl.removeFood(Pet("dog").socketData.mouth!);
        Hold(bag, inside).Rest(1.7f);
        // Closed while it is being emptied, it is neither lost nor empty the next day.
        Open("LivingRoom", 0.8f);
        Assert.Equal((true, 3, 3), (Thing("food-bag").Active, LeftIn(Thing("food-bag")), Portions(Bowl)));
        Assert.InRange(Vector2.Distance(home, Thing("food-bag").WorldPosition), 0, 0.2f);
    }

    [Fact]
    public void ABowlIsEatenFromPortionByPortionWhileItIsHeldAtAMouth()
    {
        Open("LivingRoom", 0.7f);
        var (bowl, dog) = (Bowl, Pet("dog"));
        // Together with the portion it starts with, two make the bowl full at 3.
        bowl.addFood(null);
        bowl.addFood(null);
        var place = Thing("food-bowl").WorldPosition;
        Hold(Thing("food-bowl"), dog.socketData.mouth!.WorldPosition).Rest(1.8f);
        Assert.Equal(2, Portions(bowl));
        // Away from the mouth nothing is eaten; back there, the other two portions go.
        finger.Move(place).Rest(2);
        Assert.Equal(2, Portions(bowl));
        finger.Move(dog.socketData.mouth.WorldPosition).Rest(4);
        Assert.Equal(0, Portions(bowl));
        finger.Up();

        // Thrown away and filled again, it is eaten from at the first mouth.
        Thing("food-bowl").DestroyMe();
        stage.Wait(33);
        bowl.addFood(null);
        Hold(Thing("food-bowl"), dog.socketData.mouth.WorldPosition).Rest(2);
        Assert.Equal(0, Portions(bowl));
    }
}
