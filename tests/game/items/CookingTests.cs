namespace Wrenfold.Tests;

/// <summary>Cooking and eating with what the kitchen has, also when it is switched off, left, closed or emptied in the middle.</summary>
public sealed class CookingTests : AtHome
{
    static WFEStove Hob => The<WFEStove>("hob-3");

    static WFEFryingPan Pan => The<WFEFryingPan>("pan");

    static WFEEgg? Egg => Pan.Object.FirstBelow<WFEEgg>();

    static Vector2 MouthOf(string person) => Person(person).socketData.mouth!.WorldPosition;

    static WFEPlate Plate => Scenes.All<WFEPlate>().Find(static one => one.Object.Path.Contains("breakfast"))!;

    void ClearPlate() => Carry(Thing("pancakes"), new Vector2(Thing("pancakes").WorldPositionX - 2, 0.6f));

    void Carry(Component thing, Vector2 to) => finger.Down(MiddleOf(thing)).Rest(0.15f).Move(to).Rest(0.2f).Up().Rest(0.6f);

    /// <summary>A pan with an egg on the hob, which is still cold.</summary>
    void BeginToFry()
    {
        Open("Kitchen");
        Carry(Pan, Hob.WorldPosition + new Vector2(0, 1.8f));
        Assert.Equal(Hob.stoveCont, Pan.GetObject<WFDraggableObject>()!.CurrentSocketParent);
        var egg = Scenes.All<WFEEgg>().First(static one => one.GetObject<WFDraggableObject>()!.HaveASocketParent());
        Carry(egg, Pan.WorldPosition + new Vector2(0, 0.4f));
        Assert.Equal(egg, Egg);
    }

    [Fact]
    public void KnobsStandStillWhenTheGameComesBack()
    {
        Open("Kitchen");
        TapOn(Hob, 0.1f);
        stage.Wait(0.5f);
        var rests = Turned();
        Assert.Equal(1, rests.Count(static angle => angle != 0));

        World.Pause(true);
        World.Pause(false);
        for (var frame = 0; frame < 120; frame++)
        {
            stage.Frames(1);
            Assert.Equal(rests, Turned());
        }
    }

    static List<int> Turned() =>
        [.. Scenes.All<WFEStove>().Where(static one => one.Name.StartsWith("hob-")).OrderBy(static one => one.Name)
            .Select(static one => (int)MathF.Round(one.Object.AllBelow<SpriteDisplay>().Find(static part => part.Name == "knob")!.Transform.LocalAngles.Z))];

    [Fact]
    public void AnEggIsFriedSlidesOntoAPlateAndIsFedWithTheFork()
    {
        BeginToFry();
        stage.Wait(4);
        Assert.False(Egg!.isCooked);
        TapOn(Hob, 0.1f);
        stage.Wait(3.1f);
        Assert.Equal((true, true), (Egg.isCooked, Egg.fire!.fireHealth > 0));
        TapOn(Hob, 0.1f);

        // Over the plate long enough, not on the way there.
        var egg = Egg;
        Go("Kitchen", 0.8f);
        TakeOut(Person("grandma"), new(Thing("pancakes").WorldPositionX - 3, 0.5f));
        ClearPlate();
        var plate = Plate;
        finger.Down(MiddleOf(Pan)).Move(MiddleOf(plate)).Rest(0.4f).Move(MiddleOf(plate) + new Vector2(0, 2)).Rest(0.8f);
        Assert.Equal(egg, Egg);
        finger.Move(MiddleOf(plate)).Rest(1.3f);
        Assert.Equal((egg, null), (plate.Object.FirstBelow<WFEEgg>(), Egg));
        finger.Move(MiddleOf(plate) + new Vector2(3, -1)).Up().Rest(0.5f);

        var fork = Thing("fork");
        for (var bite = 0; bite < 4; bite++)
        {
            finger.Down(MiddleOf(fork)).Move(MiddleOf(plate) + new Vector2(0.2f, 0)).Rest(1.2f);
            Assert.True(fork.Object.First<WFEFork>()!.IsReady, $"bite {bite}");
            finger.Move(MouthOf("grandma")).Rest(0.3f);
            Assert.False(fork.Object.First<WFEFork>()!.IsReady);
            finger.Move(MiddleOf(plate) + new Vector2(-0.7f, 0.2f)).Up().Rest(0.3f);
            if (bite != 1) continue;
            Open("Kitchen", 0.8f);
            (plate, fork) = (Plate, Thing("fork"));
            Assert.Equal(0, plate.Object.FirstBelow<WFEEgg>()!.currState);
        }
        Assert.Null(plate.Object.FirstBelow<WFEEgg>());

        fork.Object.First<WFEFork>()!.egg!.Object.Active = true;
        fork.DestroyMe();
        Assert.False(fork.Object.First<WFEFork>()!.IsReady);
    }

    [Fact]
    public void APanHangsOnItsHookOnlyWhenNothingIsInIt()
    {
        BeginToFry();
        var hook = Scenes.All<WFSocket>().Find(static one => one.Object.Path.EndsWith("pan-rail/hook-1"))!;
        Carry(Pan, hook.WorldPosition);
        Assert.NotEqual(hook, Pan.GetObject<WFDraggableObject>()!.CurrentSocketParent);

        Egg!.GetObject<WFDraggableObject>()!.DestroyMe();
        stage.Wait(0.5f);
        Carry(Pan, hook.WorldPosition);
        Assert.Equal(hook, Pan.GetObject<WFDraggableObject>()!.CurrentSocketParent);
    }

    [Fact]
    public void APanFromItsHookIsWhereTheFingerIs()
    {
        Open("Kitchen");
        var to = MiddleOf(Pan) - new Vector2(0.5f, 0.7f);
        finger.Down(MiddleOf(Pan)).Rest(0.15f).Move(to).Rest(0.5f);
        Assert.True(Vector2.Distance(to, MiddleOf(Pan)) < 0.3f, $"{MiddleOf(Pan) - to}");
    }

    public static TheoryData<string, float, string> Interruptions
    {
        get
        {
            var all = new TheoryData<string, float, string>();
            foreach (var (state, seconds) in new[] { ("raw", 2f), ("burning", 5), ("burnt", 8) })
                foreach (var what in new[] { "switched off", "left", "saved", "emptied" }) all.Add(state, seconds, what);
            return all;
        }
    }

    [Theory]
    [MemberData(nameof(Interruptions))]
    public void WhateverHappensToTheStoveThePanCanBeTaken(string state, float seconds, string what)
    {
        BeginToFry();
        TapOn(Hob, 0.1f);
        stage.Wait(seconds);
        if (what == "switched off") TapOn(Hob, 0.1f);
        if (what == "left") Go("Hall");
        if (what == "saved") Open("Kitchen");
        if (what == "emptied") Egg?.GetObject<WFDraggableObject>()!.DestroyMe();
        stage.Wait(0.5f);
        if (what == "switched off") Assert.Equal(state switch { "raw" => false, "burning" => true, _ => null }, Egg?.isCooked);
        if (what == "left")
        {
            stage.Wait(9);
            Go("Kitchen");
            Assert.Null(Egg);
        }
        finger.Down(MiddleOf(Pan)).Rest(0.2f);
        Assert.True(Pan.GetObject<WFDraggableObject>()!.IsMoving);
        finger.Up().Rest(0.3f);
    }

    [Fact]
    public void AnEggThatFallsFromHighUpBreaksAndIsInItsBasketAgain()
    {
        Open("Kitchen");
        var egg = Scenes.All<WFEEgg>().First(static one => one.GetObject<WFDraggableObject>()!.HaveASocketParent());
        var place = MiddleOf(egg);
        finger.Down(place).Move(place + new Vector2(0.95f, 1.7f)).Up().Rest(1.5f);
        Assert.Contains("broken", egg.GetObject<WFDraggableObject>()!.Sprites!.MainSprite!.Sprite!.Name);
        stage.Wait(3);
        Assert.False(egg.Object.Active);
        Assert.Contains("egg-", egg.GetObject<WFDraggableObject>()!.Sprites!.MainSprite!.Sprite!.Name);
    }

    [Fact]
    public void ToastPopsUpTogetherAndStaysToasted()
    {
        Open("Kitchen", 0);
        var (box, toaster) = (The<WFClickSpawner>("bread-box"), Scenes.All<WFEToaster>()[0]);
        List<WFEToast> Slices() => toaster.Object.AllBelow<WFEToast>();
        static bool IsToasted(WFEToast slice) => slice.Object.First<WFEFoodItem>()!.foodSprites[0].Name.Contains("toasted");
        foreach (var x in new[] { -0.2f, 0.2f }) finger.Down(MiddleOf(box)).Move(toaster.WorldPosition + new Vector2(x, 0.8f)).Rest(0.2f).Up().Rest(2);
        Assert.Equal((2, false), (Slices().Count, Slices().Exists(IsToasted)));
        var slice = Slices()[0].GetObject<WFDraggableObject>()!;
        finger.Down(MiddleOf(slice) + new Vector2(0, 0.2f)).Rest(0.2f).Up();
        Assert.False(slice.IsMoving);
        Assert.True(ComesFromItsPlace("toaster"));
        stage.Wait(1);
        Assert.True(Slices().TrueForAll(IsToasted));

        // The next morning nothing is toasted once more.
        Open("Kitchen", 0);
        toaster = Scenes.All<WFEToaster>()[0];
        Assert.Equal((2, false), (Slices().Count, toaster.HasCalls(nameof(WFEToaster.PlayAnimation))));
        slice = Slices()[0].GetObject<WFDraggableObject>()!;

        // A bitten one stays toasted, and is bread again when it comes back.
        finger.Down(MiddleOf(slice) + new Vector2(0, 0.2f)).Move(toaster.WorldPosition + new Vector2(0.6f, -2.6f)).Up().Rest(1);
        var food = slice.Object.First<WFEFoodItem>()!;
        food.ConsumeFood(true);
        Open("Kitchen", 0);
        food = Scenes.All<WFEFoodItem>().Find(static one => one.Name.StartsWith("toast") && one.currentState == 2)!;
        Assert.EndsWith("toasted/bite-1", food.GetObject<WFDraggableObject>()!.Sprites!.MainSprite!.Sprite!.Name);
        toaster = Scenes.All<WFEToaster>()[0];
        Carry(food, toaster.WorldPosition + new Vector2(-0.2f, 0.8f));
        Assert.Single(Slices());
        food.GetObject<WFDraggableObject>()!.DestroyMe();
        Assert.EndsWith("slice", food.foodSprites[0].Name);
    }

    [Fact]
    public void SoupGoesFromTheLadleOntoAPlateAndByTheSpoonIntoAMouth()
    {
        Open("Kitchen", 0.8f);
        TakeOut(Person("grandma"), new(Thing("pancakes").WorldPositionX - 3, 0.5f));
        ClearPlate();
        var plate = Plate;
        var pot = Scenes.All<WFESoupLaddleSpawner>()[0];
        finger.Down(MiddleOf(pot)).Move(MiddleOf(plate)).Rest(0.3f).Up().Rest(0.5f);
        Assert.True(plate.hasSoup);
        Assert.Empty(Scenes.All<WFESoupLaddle>());
        Carry(Thing("pancakes"), MiddleOf(plate));
        Assert.Equal(0, plate.PlateSocket!.Count);

        var spoon = Thing("spoon").Object.First<WFESilverware>()!;
        for (var i = 1; i <= 5; i++)
        {
            finger.Down(MiddleOf(spoon)).Move(MiddleOf(plate) + new Vector2(0.2f, 2)).Rest(0.1f).Move(MiddleOf(plate) + new Vector2(0.2f, 0.1f), 0.1f).Rest(0.3f);
            Assert.True(spoon.isEmpty);
            finger.Rest(0.5f);
            Assert.Equal((false, i < 5), (spoon.isEmpty, plate.hasSoup));
            finger.Move(MouthOf("grandma")).Rest(0.8f);
            Assert.True(spoon.isEmpty);
            finger.Move(MiddleOf(plate) + new Vector2(-0.8f, 0.3f)).Up().Rest(0.3f);
        }
    }

    [Fact]
    public void ABowlHoldsSoupAndAlsoFood()
    {
        Open("Kitchen", 0.8f);
        var bowl = Thing("used-bowl");
        bowl.CurrentSocketParent!.Remove(bowl);
        bowl.WorldPosition = new(Thing("pancakes").WorldPositionX - 2, 0.6f);
        bowl.BeginDrop();
        stage.Wait(0.5f);
        var place = bowl.Object.FirstBelow<WFEPlate>()!;
        finger.Down(MiddleOf(Scenes.All<WFESoupLaddleSpawner>()[0])).Move(MiddleOf(bowl)).Rest(0.3f).Up().Rest(0.5f);
        Assert.True(place.hasSoup);
        Dishes.Clean(bowl);
        Carry(Thing("pancakes"), MiddleOf(bowl));
        Assert.Equal("pancakes", place.PlateSocket!.FirstChild?.Name);
    }

    [Fact]
    public void ALadleThatIsThrownAwayDoesNotLieBesideThePot()
    {
        Open("Kitchen", 0.8f);
        finger.Down(MiddleOf(Scenes.All<WFESoupLaddleSpawner>()[0])).Rest(0.3f);
        Go("Bathroom", 0.9f);
        finger.Move(At("Bathroom/things/waste-bin") + new Vector2(0, 1.2f)).Rest(0.4f).Up().Rest(1);
        Assert.Empty(Scenes.All<WFESoupLaddle>());
    }

    [Fact]
    public void CerealFillsABowlAndASpoonTakesSome()
    {
        Open("Kitchen", 0.9f);
        var bowl = Thing("cereal-bowl").Object.First<WFEBowl>()!;
        var (box, full) = (Thing("cereal-box"), 0);
        box.Object.First<WFECereal>()!.OnFinnished += _ => full++;
        finger.Down(MiddleOf(box)).Move(MiddleOf(bowl)).Rest(5);
        Assert.Equal((20, 1), (bowl.Count, full));
        // Somebody eats meanwhile.
        bowl.RemoveRandom();
        finger.Rest(1.5f).Up().Rest(0.5f);
        Assert.Equal((20, 2), (bowl.Count, full));

        Open("Kitchen", 0.9f);
        bowl = Thing("cereal-bowl").Object.First<WFEBowl>()!;
        Assert.Equal(20, bowl.Count);
        var spoon = Thing("spoon").Object.First<WFESilverware>()!;
        finger.Down(MiddleOf(spoon)).Move(MiddleOf(bowl) + new Vector2(0.2f, 0.2f)).Rest(0.8f);
        Assert.Equal((19, false), (bowl.Count, spoon.isEmpty));
    }

    [Fact]
    public void ASliceOfCakeIsCarriedToAPlate()
    {
        Open("Kitchen", 0.8f);
        ClearPlate();
        var plate = Plate;
        var cake = Scenes.All<WFEFoodItemNoSprite>()[0];
        finger.Down(MiddleOf(Thing("cake-slicer"))).Move(MiddleOf(cake)).Rest(0.8f);
        Assert.False(Thing("cake-slicer").Object.First<WFESilverware>()!.isEmpty);
        finger.Move(MiddleOf(plate) + new Vector2(0.2f, 0)).Rest(0.8f).Move(MiddleOf(plate) + new Vector2(0.9f, 1)).Up().Rest(0.5f);
        Assert.Equal("shortcake", plate.PlateSocket!.FirstChild?.Name);
    }

    [Fact]
    public void AFingerTakesAPieceOfCakeWithoutCutlery()
    {
        Open("Kitchen", 0.8f);
        var cake = Scenes.All<WFEFoodItemNoSprite>()[0];
        var wanted = MiddleOf(cake) + new Vector2(-1.5f, -3);
        finger.Down(MiddleOf(cake)).Move(wanted, 0.5f).Rest(0.2f).Up().Rest(0.6f);
        var piece = cake.Object.FirstBelow<WFClickableObject>()!.Object.First<WFClickSpawner>()!.SpawnedDraggable!;
        Assert.Equal(wanted.X, piece.WorldPositionX, 0.5f);
    }

    static WFECrafting Bowl => Scenes.All<WFECrafting>()[0];

    static WFDraggableObject? Mixed => Bowl.Object.First<MixedFood>()!.place!.FirstChild;

    void PutIn(string name)
    {
        var thing = Scenes.All<WFDraggableObject>().Find(one => one.Name == name && one.HaveASocketParent()) ?? Thing(name);
        finger.Down(MiddleOf(thing)).Rest(0.1f).Move(Bowl.WorldPosition + new Vector2(0.05f, 0.9f)).Rest(0.1f).Up().Rest(0.6f);
    }

    void PourIn(string name, float seconds) =>
        finger.Down(MiddleOf(Thing(name))).Rest(0.1f).Move(Bowl.WorldPosition + new Vector2(-0.1f, 0.9f)).Rest(seconds).Move(Bowl.WorldPosition + new Vector2(-2.2f, 1.2f)).Rest(0.6f).Up().Rest(0.5f);

    [Theory, InlineData("milk"), InlineData("milk-bottle")]
    public void MilkThatIsLetGoWhereItPoursRestsBesideTheBowlHoweverFastItCame(string from)
    {
        Open("Kitchen", 0.6f);
        var milk = Thing(from);
        milk.WorldPosition = Bowl.WorldPosition + new Vector2(-2.2f, 0.5f);
        milk.BeginDrop();
        finger.Rest(0.5f).Down(MiddleOf(milk)).Rest(0.2f).Move(Bowl.WorldPosition + new Vector2(0.05f, 0.9f), 0.1f).Rest(1.6f).Up().Rest(1.5f);
        Assert.InRange(MathF.Abs(milk.WorldPositionX - Bowl.WorldPositionX), 0, 1);
        Assert.Equal(Bowl.WorldPositionY, milk.Sprites!.MainSprite!.Bounds.Bottom, 0.1f);
    }

    [Fact]
    public void AnEggThatFallsIntoTheBowlIsHeardOnATabletToo()
    {
        const int lowest = 350;
        Open("Kitchen", 0.6f);
        PutIn("egg");
        var source = Scenes.All<SoundSource>().Find(one => one.IsPlaying && one.Object.Parent == Bowl.Object)!;
        var clip = source.Clip!;
        var values = new float[clip.Frames];
        clip.Read(values, 0);
        var turns = values.Zip(values.Skip(1)).Count(static pair => pair is { First: <= 0, Second: > 0 });
        Assert.InRange(turns / clip.Seconds * source.Pitch, lowest, 3 * lowest);
    }

    [Theory, InlineData("milk"), InlineData("milk-jug")]
    public void EggMilkAndFlourBecomeMuffinsAlsoWithANightInBetween(string from)
    {
        Open("Kitchen", 0.6f);
        var (milk, egg) = (Thing(from), Scenes.All<WFEEgg>().First(static one => one.GetObject<WFDraggableObject>()!.HaveASocketParent()));
        milk.WorldPosition = Bowl.WorldPosition + new Vector2(-2.2f, 0.5f);
        milk.BeginDrop();
        Assert.True(Bowl.IsEmptyInventory());
        PutIn(egg.Name);
        Assert.Equal((false, true), (Bowl.IsEmptyInventory(), Bowl.fillObject!.Active));

        // Too short to pour.
        PourIn(from, 0.4f);
        Assert.Single(Bowl.recipes[0].ingredients, static one => one.gotit);
        PourIn(from, 1.2f);
        Assert.Equal((2, 0), (Bowl.recipes[0].ingredients.Count(static one => one.gotit), (int)Thing(from).Sprites!.LocalRotation));

        Open("Kitchen", 0.6f);
        Assert.True(Bowl.fillObject!.Active);
        PourIn("flour", 1.2f);
        Assert.Equal(("muffin", false), (Mixed?.Name, Bowl.canCraft));
        Assert.True(Bowl.recipes[0].result!.Active);

        Open("Kitchen", 0.6f);
        Carry(Mixed!, Bowl.WorldPosition + new Vector2(-1.3f, 0.3f));
        Assert.Equal((true, false, false), (Bowl.canCraft, Bowl.fillObject!.Active, Bowl.recipes[0].result!.Active));
    }

    [Theory, InlineData("Flour_Orange"), InlineData("milk-carton")]
    public void WhatMakesMuffinsOnTheTerraceIsGoodForTheBowlToo(string name)
    {
        Open("Kitchen", 0.6f);
        var thing = The<WFDraggableObject>(name);
        thing.Object.Active = true;
        WFUtilities.SetParent(thing.Object, Bowl.Object.Parent);
        thing.WorldPosition = Bowl.WorldPosition + new Vector2(-2.2f, 0.5f);
        thing.BeginDrop();
        stage.Wait(0.5f);
        PourIn(name, 1.2f);
        Assert.Single(Bowl.recipes[0].ingredients, static one => one.gotit);
    }

    [Fact]
    public void TheFifthSaladIsAsGoodAsTheFirst()
    {
        Open("Kitchen", 0.6f);
        for (var i = 0; i < 5; i++)
        {
            foreach (var vegetable in new[] { "salad", "cucumber", "tomato" })
            {
                var picture = The<Pile>("vegetable-crate").Object.AllBelow<SpriteDisplay>().Find(one => one.Name == vegetable)!;
                finger.Down(picture.Bounds.Centre.Flat()).Rest(0.1f).Move(Bowl.WorldPosition + new Vector2(0.05f, 0.9f)).Rest(0.1f).Up().Rest(0.6f);
            }
            stage.Wait(0.5f);
            Assert.StartsWith("green-salad", Mixed?.Name);
            Carry(Mixed!, Bowl.WorldPosition + new Vector2(-1 - 0.6f * i, -2.8f));
        }
    }

    [Fact]
    public void ABoxOfPopcornHasFiveHandfuls()
    {
        Open("Kitchen", 0.2f);
        var box = Scenes.All<WFEPopcornBox>()[0];
        var height = box.popcorn!.Transform.LocalPosition.Y;
        for (var left = 4; left >= 0; left--)
        {
            finger.Down(MiddleOf(box.popcornSpawnerYellow!)).Move(box.WorldPosition + new Vector2(1.2f, -2.5f)).Up().Rest(0.5f);
            Assert.Equal(left, box.currLevel);
        }
        Assert.Equal(0.25f, height - box.popcorn.Transform.LocalPosition.Y, 0.01f);
        finger.Down(MiddleOf(box.popcornSpawnerYellow!)).Rest(0.2f).Up();
        Assert.Equal(5, Scenes.All<WFDraggableObject>().Count(static thing => thing.Name.StartsWith("popcorn") && !thing.Object.Has<WFEPopcornBox>()));
        box.popcornState(6);
        Assert.Equal(0, box.currLevel);
    }
}
