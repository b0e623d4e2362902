/*
 * Plays with the terrace's pool through a simulated finger and checks what ends up swimming,
 * standing on the bed or lying on the ground. A test typically opens the room, carries something
 * with LetGo to a place measured from the water line, lets the stage run for some seconds and then
 * looks at parents, heights and ripples. IsAfloat holds the common rule for a floating toy, and
 * Waves lists the ripples by which swimmers that came or went are noticed. Opening the room again
 * within a test plays the next day.
 */
namespace Wrenfold.Tests;

/// <summary>The pool on the terrace: what gets into it swims, today and tomorrow.</summary>
public sealed class WaterTests : AtHome
{
    static WFCWater Water => Scenes.First<WFCWater>()!;

    /// <summary>
    /// Sorted by name, so that two readings can be compared as lists. The scene is searched again
    /// at each use; who needs an earlier state has to keep it with ToList.
    /// </summary>
    static IEnumerable<string> Waves => Scenes.All<WFEObjectAnimation>().Select(static one => one.Name).Where(static name => name.EndsWith("_wave")).Order();

    static WFDraggableObject Board => Thing("surfboard");

    /// <summary>
    /// Afloat means hung under the water, kinematic, and sunk by a quarter of the seen height: a
    /// picture 2 high has its bottom 0.5 below the line. It also needs exactly one ripple named
    /// after the thing's number, and no ripple name twice in the whole scene.
    /// </summary>
    static void IsAfloat(WFDraggableObject thing)
    {
        var seen = thing.Sprites!.MainSprite!.Bounds;
        Assert.Equal((Water.Name, true), (thing.Object.Parent!.Name, thing.Physics.Kinematic));
        Assert.Equal(0.25f, (Water.WorldPositionY - seen.Bottom) / seen.Size.Y, 0.02f);
        Assert.Single(Waves, $"{(int)thing}_wave");
        Assert.Equal(Waves.Distinct(), Waves);
    }

    /// <summary>Its foot is so far from the middle of the water line when the finger lets go.</summary>
    void LetGo(WFDraggableObject thing, Vector2 at)
    {
        finger.Down(MiddleOf(thing)).Rest(0.4f);
        // The foot is measured after the rest, while the finger holds the thing, so whatever the
        // hold has moved is counted in. With the finger 0.4 above the foot and a height of 2.5,
        // the finger goes to 2.9 above the line and the foot to 2.5.
        var foot = new Vector2(thing.WorldPositionX, thing.Physics.SupportBottom);
        finger.Move(Water.WorldPosition + at + finger.Place - foot).Rest(0.2f).Up();
    }

    [Theory]
    [InlineData("thrown in from above", 2.5f)]
    [InlineData("held into the water", -0.6f)]
    [InlineData("only touched", null)]
    public void AToySwimsAndIsTakenOutAgain(string how, float? height)
    {
        Open("Terrace", 0.1f);
        var duck = Thing("beach-duck");
        // Null means a touch without a move, after which the duck has to swim as well.
        if (height is { } from) LetGo(duck, new(-1, from));
        else finger.Down(MiddleOf(duck)).Rest(0.5f).Up();
        stage.Wait(3.5f);
        for (var day = 1; day <= 3; day++)
        {
            Assert.True(Thing("beach-duck").Object.IsShown, how);
            IsAfloat(Thing("beach-duck"));
            Open("Terrace", 0.1f);
        }
        // 5.8 to the right is past the pool: the duck ends on the ground, and its ripple has to
        // go.
        LetGo(Thing("beach-duck"), new(5.8f, -1));
        stage.Wait(1);
        Assert.Equal("Ground", Thing("beach-duck").Object.Parent!.Parent!.Name);
        Assert.DoesNotContain($"{(int)Thing("beach-duck")}_wave", Waves);
    }

    [Fact]
    public void WhatIsLetGoBelowAStepOfThePoolSwims()
    {
        Open("Terrace", 0);
        var apple = Resources.Get<Template>("red-apple")!.Copy(new Vector3(613, 0.5f, 0)).First<WFDraggableObject>()!;
        stage.Wait(1);
        LetGo(apple, new(-4, -0.85f));
        stage.Wait(2);
        IsAfloat(apple);
    }

    [Fact]
    public void AToyThatLeavesPlayTakesItsRipplesAlongAndSwimsAgainWhenItIsBack()
    {
        Open("Terrace", 0.1f);
        var duck = Thing("beach-duck");
        var wave = $"{(int)duck}_wave";
        // Read before anything is moved, so the duck must already swim when the terrace opens;
        // without its ripple the lookup would fail here.
        var width = RippleWidth();
        duck.DestroyMe();
        stage.Wait(10);
        Assert.DoesNotContain(wave, Waves);
        stage.Wait(25);
        IsAfloat(duck);
        Assert.Equal(width, RippleWidth(), 0.01f);

        float RippleWidth() => Scenes.All<WFEObjectAnimation>().Find(one => one.Name == wave)!.objects[0].First<SpriteDisplay>()!.Size.X;
    }

    [Theory]
    [InlineData(0.2f)]
    [InlineData(0.45f)]
    [InlineData(0.55f)]
    [InlineData(0.7f)]
    public void ClosedInTheMiddleOfTheDiveItSwimsTheNextDay(float seconds)
    {
        Open("Terrace", 0.1f);
        LetGo(Thing("beach-duck"), new(-1, 2.5f));
        stage.Wait(seconds);
        // Opened again while the dive may still be going on; the duck must finish it in the water,
        // as far across the pool as it was let go.
        Open("Terrace", 0.1f);
        stage.Wait(3.5f);
        IsAfloat(Thing("beach-duck"));
        Assert.Equal(Water.WorldPositionX - 1, Thing("beach-duck").WorldPositionX, 0.1f);
    }

    [Theory]
    [InlineData(-1.9f, "bed")]
    [InlineData(-0.8f, "bed")]
    [InlineData(0.45f, "bed")]
    [InlineData(0.55f, "water")]
    public void PeopleStandInThePoolOrJumpIntoIt(float height, string ends)
    {
        Open("Terrace", 0.1f);
        var father = Person("father");
        TakeOut(father, Water.WorldPosition + new Vector2(2.4f, 2.5f));
        Assert.Equal("water", father.Object.Parent!.Name);
        LetGo(father.DraggableObject, new(1.6f, height));
        stage.Wait(3);
        // The foot's height over the water line is kept from the first landing and compared after
        // reopening. 0.45 still ends on the bed and 0.55 in the water, so the border lies between
        // them.
        var foot = father.DraggableObject.Physics.SupportBottom - Water.WorldPositionY;
        for (var day = 1; day <= 2; day++)
        {
            father = Person("father");
            Assert.Equal(ends, father.Object.Parent!.Name);
            Assert.Equal(foot, father.DraggableObject.Physics.SupportBottom - Water.WorldPositionY, 0.05f);
            Open("Terrace", 0.1f);
        }
        // The loop has opened the terrace once more by now. Only a swimmer is tried with the ring,
        // which has to lift his foot by 0.15.
        if (ends == "water") Assert.Equal(foot + 0.15f, FootWithRing(Person("father")), 0.05f);
    }

    [Theory]
    [InlineData(3, -0.4f)]
    [InlineData(2.5f, -1)]
    [InlineData(3, -1.9f)] // below the bottom, where the pool's wall is
    public void WhoeverIsLetGoInTheWaterStandsBehindIt(float x, float height)
    {
        Open("Terrace", 0.1f);
        var father = Person("father");
        TakeOut(father, Water.WorldPosition + new Vector2(6.3f, -1));
        LetGo(father.DraggableObject, new(x, height));
        stage.Wait(2);
        Assert.Equal("bed", father.Object.Parent!.Name);
    }

    [Fact]
    public void SmallChildrenSwimWhereTheyCannotStand()
    {
        Open("Terrace", 0.1f);
        var child = Person("little-brother");
        TakeOut(child, Water.WorldPosition + new Vector2(6.3f, -1));
        LetGo(child.DraggableObject, new(3, -1));
        stage.Wait(3);
        for (var day = 1; day <= 2; day++)
        {
            child = Person("little-brother");
            Assert.Equal("water", child.Object.Parent!.Name);
            Assert.True(child.socketData.mouth!.WorldPosition.Y > Water.WorldPositionY);
            Open("Terrace", 0.1f);
        }
    }

    float FootWithRing(WFECharacterController swimmer)
    {
        Assert.True(swimmer.socketData.accesory!.Receive(Thing("swim-ring")));
        // By the head: a finger on the belly takes the ring.
        finger.Down(swimmer.socketData.mouth!.WorldPosition).Rest(0.3f).Move(finger.Place + new Vector2(-1, 3)).Rest(0.2f).Up().Rest(3);
        return swimmer.DraggableObject.Physics.SupportBottom - Water.WorldPositionY;
    }

    [Fact]
    public void WithSomebodyOnItABoardSurfsAndStaysInTheWater()
    {
        Open("Terrace", 0.1f);
        TakeOut(Person("grandma"), Board.WorldPosition + new Vector2(0, 0.3f));
        Assert.Equal(Board.Object, Person("grandma").Object.Parent!.Parent);
        var height = Board.WorldPositionY;

        // Taken 1 right of its middle, the board still comes with its middle under the finger, and
        // though the finger goes 3 above the line, the board keeps its height.
        finger.Down(Board.WorldPosition + new Vector2(1, 0)).Rest(0.4f).Move(Water.WorldPosition + new Vector2(1, 3));
        Assert.Equal((Water.WorldPositionX + 1, 5), (MathF.Round(Board.WorldPositionX, 2), Board.Sprites!.LocalRotation));
        Assert.True(Board.Object.First<WFEDataHolder>()!.gameObjectsArray[1].IsShown);
        Assert.Equal(height, Board.WorldPositionY, 0.01f);
        // The finger goes far beyond the pool, but with a rider the board stops at the limit on
        // the right. Without her it can be put on the ground, as the end of the test shows.
        finger.Move(Water.WorldPosition + new Vector2(40, 3)).Rest(0.2f);
        Assert.Equal(Water.WorldPositionX + 4.35f - Water.rightLimit, Board.WorldPositionX, 0.01f);
        // The game closes while the finger still holds it.
        Open("Terrace", 0.1f);
        IsAfloat(Board);
        Assert.Equal(height, Board.WorldPositionY, 0.01f);
        Assert.Equal(0, Board.Sprites!.LocalRotation);

        Carry(Person("grandma"), new(Water.WorldPositionX + 6, 0.6f));
        LetGo(Board, new(6.5f, -1));
        stage.Wait(1);
        Assert.Equal("Ground", Board.Object.Parent!.Parent!.Name);
    }

    [Theory]
    [InlineData(2.5f, false)]
    [InlineData(2.5f, true)]
    [InlineData(-0.8f, false)]
    public void AFishSwimsAwayAndIsBackInItsBowlLater(float height, bool gameCloses)
    {
        Open("Terrace", 0.1f);
        LetGo(Thing("coral-fish"), new(1, height));
        if (gameCloses)
        {
            // The fourth ripple is the fish's own; waiting for it makes sure that the game closes
            // while the fish is in the water.
            stage.WaitUntil(static () => Waves.Count() == 4);
            Open("Terrace", 0.1f);
        }
        stage.Wait(40);
        Assert.Equal(3, Waves.Count());
        Assert.Equal("fishbowl", Thing("coral-fish").CurrentSocketParent?.Object.Parent!.Name);
    }

    /// <summary>Ripples without anybody in them would stay for the rest of the day.</summary>
    [Fact]
    public void WhoTurnsIntoAFrogAndBackTakesTheirRipplesAlong()
    {
        Open("Terrace", 0.1f);
        var (child, potion, before) = (Person("little-brother"), The<WFEPotion>("frog-potion"), Waves.ToList());
        BringIn(child, Water.WorldPosition + new Vector2(6.3f, -1));
        LetGo(child.DraggableObject, new(2, 2.5f));
        stage.Wait(3);
        Assert.Equal(before.Count + 1, Waves.Count());
        // TransformCharacter is called directly here, so the character to hide has to be set
        // first.
        potion.characterToHide = child;
        potion.TransformCharacter(potion);
        stage.Wait(0.1f);
        Assert.Equal(before, Waves);

        var frog = potion.objectToSpawn!;
        frog.WorldPosition = Water.WorldPosition + new Vector2(2, 2.5f);
        frog.BeginDrop();
        stage.Wait(3);
        IsAfloat(frog);
        potion.ReEnableCharacter();
        stage.Wait(0.1f);
        Assert.DoesNotContain($"{(int)frog}_wave", Waves);
    }

    [Theory]
    [InlineData("LivingRoom", "tank/swimming")]
    [InlineData("Bathroom", "bathtub/surface")]
    public void AFishOfTheTerraceSwimsIndoorsToo(string room, string water)
    {
        Open(room);
        var (fish, place) = (The<WFDraggableObject>("fishbowl/left/coral-fish"), The<WFSocket>(water));
        fish.CurrentSocketParent!.Remove(fish);
        Assert.True(place.Receive(fish));
    }

    [Fact]
    public void NowAndThenAHeartRisesWhereAFishWas()
    {
        var tries = 0;
        do
        {
            // Chance is seeded with 1, 2, 3 and so on after each opening, so that a run can be
            // repeated; without a heart after twelve tries the test fails.
            Assert.InRange(++tries, 1, 12);
            Open("Terrace", 0.1f);
            Chance.Seed(tries);
            LetGo(Thing("coral-fish"), new(1, 2.5f));
            stage.Wait(2);
        }
        while (Scenes.First<WFCHeart>() == null);
        var (heart, before) = (Scenes.First<WFCHeart>()!, WFHeartsUI.Instance!.heartCurrency!.Amount);
        Assert.True(heart.WorldPositionY > Water.WorldPositionY);
        finger.Tap(heart.WorldPosition).Rest(4);
        Assert.Equal(before + 1, WFHeartsUI.Instance.heartCurrency.Amount);
    }

    [Fact]
    public void AToyIsCarriedOutOfTheWaterIntoTheNextRoom()
    {
        Open("Terrace", 0.1f);
        // The long rest at the edge gives the room time to change. The camera's place is read only
        // after it, because C# runs the calls before Move first, so the ring is let go in the view
        // of the next room.
        finger.Down(MiddleOf(Thing("float-ring"))).Rest(0.4f).Move(new(600.85f, 3)).Rest(2.5f).Move(WFCameraBounds.Instance!.WorldPosition - new Vector2(0, 2.5f)).Rest(0.2f).Up();
        stage.Wait(1.5f);
        for (var day = 1; day <= 2; day++)
        {
            Assert.StartsWith("Garden", Scenes.All<WFDraggableObject>().Find(static one => one.Name == "float-ring")!.Object.Path);
            Open("Garden", 0.9f);
        }
        Open("Terrace", 0.1f);
        Assert.Equal(2, Waves.Count());
    }
}
