namespace Wrenfold.Tests;

/// <summary>Pets sit, stand and sleep, are carried about, and are found the next day as they were.</summary>
public sealed class PetTests : AtHome
{
    static object LookOf(WFEPetController pet) => (pet.charState, pet.Object.Parent?.Name, pet.WorldPosition, pet.dirtPatterns?.First<SpriteDisplay>()!.Sprite?.Name,
        pet.visualData.bodyRenderers[0].Sprite!.Name, pet.visualData.bodyRenderers[1].Color, pet.visualData.headTransform!.LocalPosition, pet.socketData.hat!.LocalPosition);

    /// <summary>Not all kinds live here.</summary>
    static WFEPetController Visitor(string name)
    {
        var pet = Make<WFEPetController>("pets/" + name, WFCameraBounds.Instance!.WorldPosition with { Y = 0.5f });
        pet.Object.Name = name;
        return pet;
    }

    [Theory]
    [InlineData("dog", null, null, CharState.Standing, "body")]
    [InlineData("dog", "sofa", "places", CharState.Sitting, "body-sitting")]
    [InlineData("cat", "basket", "right", CharState.Sleeping, "body")]
    [InlineData("bird", "perch", "top", CharState.Sitting, "body-sitting")]
    [InlineData("lizard", "sofa", "places", CharState.Sitting, "body-sitting")]
    [InlineData("bunny", "basket", "right", CharState.Sleeping, "body")]
    public void APetIsFoundInItsPostureTheNextDay(string name, string? owner, string? place, CharState posture, string picture)
    {
        Open("LivingRoom", owner == "sofa" ? 0.35f : 0.9f);
        var pet = Pet(name) ?? Visitor(name);
        if (pet.IsInMenu()) TakeOut(pet, WFCameraBounds.Instance!.WorldPosition with { Y = 0.5f });
        foreach (var person in WFECharacterController.characters.ToArray()) person.ForceAddToMenu(false, true, false);
        pet.hatOffset = new(0, 0.1f);
        pet.ForceUpdatePositions();
        pet.SetDirtPatterns();
        pet.Dye(1, 3);
        Carry(pet, owner == null ? WFCameraBounds.Instance!.WorldPosition with { Y = 0.4f } : Place(owner, place!).WorldPosition + new Vector2(0, 0.1f));
        Assert.Equal((posture, $"art/pets/{name}/{picture}", place), (pet.charState, pet.visualData.bodyRenderers[0].Sprite!.Name, pet.DraggableObject.CurrentSocketParent?.Name));
        stage.Wait(10);
        Assert.Equal(posture != CharState.Sleeping, pet.visualData.AreEyesOpen());

        var look = LookOf(pet);
        for (var day = 2; day <= 3; day++)
        {
            Open("LivingRoom", owner == "sofa" ? 0.35f : 0.9f);
            Assert.Equal(look, LookOf(Pet(name)));
        }
    }

    [Fact]
    public void ADogSitsDownBetweenTwoOnTheSofaAndGoesOnlyIntoTheHandAtWhichItIsHeld()
    {
        Open("LivingRoom", 0.35f);
        var (dog, seat, hand) = (Pet("dog"), Place("sofa", "places"), Person("father").socketData.rightHand!);
        foreach (var place in new[] { seat, hand })
        {
            finger.Down(MiddleOf(dog.DraggableObject)).Rest(0.3f).Move(place.WorldPosition + new Vector2(0, 0.6f)).Rest(0.3f);
            finger.Move(finger.Place + new Vector2(place.WorldPositionX - dog.DraggableObject.Physics.DraggableCollider!.Bounds.Centre.X, 0)).Rest(0.3f).Up().Rest(1);
            Assert.Equal(place, dog.DraggableObject.CurrentSocketParent);
        }
    }

    [Fact]
    public void ASlothHangsByItsFeetWhereABirdSat()
    {
        Open("LivingRoom", 0.7f);
        Place("perch", "top").DiscardAll();
        var sloth = Visitor("sloth");
        stage.Wait(1);
        Carry(sloth, Place("perch", "top").WorldPosition);
        for (var day = 1; day <= 2; day++)
        {
            Assert.Equal((CharState.Sitting, 180), (sloth.charState, MathF.Round(MathF.Abs(sloth.LocalRotation))));
            Assert.True(sloth.Head!.Bounds.Top < Place("perch", "top").WorldPositionY);
            Open("LivingRoom", 0.7f);
            sloth = Pet("sloth");
        }
        Carry(sloth, WFCameraBounds.Instance!.WorldPosition with { Y = 0.5f });
        Assert.Equal((CharState.Standing, 0), (sloth.charState, MathF.Round(sloth.LocalRotation)));
    }

    [Fact]
    public void APetInBedHasItsHeadOnThePillow()
    {
        Open("Bedroom");
        var bed = Place("bunk-bed", "sleeper");
        LookAt(bed.WorldPositionX);
        bed.DiscardAll();
        var pet = Visitor("dog");
        stage.Wait(0.5f);
        Assert.True(bed.Receive(pet.DraggableObject));
        stage.Wait(1.5f);
        Assert.Equal(bed.socketTag.name.EndsWith("Left"), pet.Head!.Bounds.Centre.X < pet.WorldPositionX);
    }

    [Fact]
    public void AHamsterLooksOutOfTheDogWash()
    {
        Open("Garden");
        var tub = Place("dog-wash", "tub");
        LookAt(tub.WorldPositionX);
        tub.DiscardAll();
        var hamster = Visitor("hamster");
        stage.Wait(0.5f);
        Assert.True(tub.Receive(hamster.DraggableObject));
        stage.Wait(1.5f);
        Assert.True(hamster.Head!.Bounds.Centre.Y > The<SpriteDisplay>("dog-wash/foam").Bounds.Top);
    }

    [Fact]
    public void NoPetIsLeftInTheHandsOfADummy()
    {
        Open("Wardrobe", 0.5f);
        var hand = The<WFSocket>("dummy-grown/look/figure/left-hand");
        LookAt(hand.WorldPositionX);
        var cat = Visitor("cat");
        stage.Wait(1);
        Carry(cat, hand.WorldPosition);
        Assert.Null(cat.DraggableObject.CurrentSocketParent);
    }

    [Fact]
    public void APetGoesThroughTheTrayIntoAnotherRoomAndIsFoundThere()
    {
        Open("LivingRoom", 0.6f);
        var dog = Pet("dog");
        var place = (dog.Object.Parent, dog.WorldPosition);
        Go("Hall");
        Assert.Equal((true, false), (dog.IsInMenu(), dog.OwnedByMenu()));
        Go("LivingRoom", 0.6f);
        Assert.Equal(place, (dog.Object.Parent, dog.WorldPosition));

        Go("Bedroom");
        TakeOut(dog, Cameras.currentRoom!.room!.WorldPosition + new Vector2(12, 0.2f));
        Open("Bedroom");
        Assert.Equal((false, "Bedroom"), (Pet("dog").IsInMenu(), Pet("dog").Object.FirstAbove<WFRoom>()?.Name));
    }

    [Fact]
    public void APetThatIsDroppedIntoTheTrayWaitsThereUntilItIsTakenOut()
    {
        Open("LivingRoom", 0.6f);
        ShowTray("AdultFemale");
        Lift(Pet("dog"));
        Assert.False(Tray.IsVisible);
        // Down on the floor, where no button covers it.
        finger.Move(finger.Place with { Y = 1 }).Up().Rest(0.5f);

        ShowTray("Dog");
        Lift(Pet("dog"));
        finger.Move(finger.Place with { Y = -1 }).Rest(0.2f);
        Assert.True(Pet("dog").IsReadyToGoInMenu());
        finger.Up().Rest(1);
        Assert.True(Pet("dog").OwnedByMenu());

        for (var day = 2; day <= 3; day++)
        {
            Open("LivingRoom", 0.6f);
            Assert.True(Pet("dog").IsInMenu());
        }
        TakeOut(Pet("dog"), WFCameraBounds.Instance!.WorldPosition with { Y = 0.5f });
        Assert.False(Pet("dog").IsInMenu());
    }

    [Fact]
    public void APetInSomebodysHandIsHeardWhileTheyAreHere()
    {
        Open("LivingRoom", 0.5f);
        var (dog, brother) = (Pet("dog"), Person("little-brother"));
        Assert.True(brother.socketData.leftHand!.Receive(dog.DraggableObject));
        var voice = dog.Object.AllBelow<WFAudioController>().Find(static one => one.IsPlaying)!;
        Assert.Equal((CharState.Sitting, "dog-happy"), (dog.charState, voice.Source!.Clip!.Name.Split('/')[^1]));
        stage.Wait(1);
        brother.ForceAddToMenu(false, true, false);
        brother.VisibilityStatusChanged(false);
        dog.HandleInvisible(brother);
        var heard = voice.Source.Place;
        stage.Wait(6);
        Assert.Equal((false, heard), (voice.IsPlaying, voice.Source.Place));
        dog.HandleVisible(brother);
        stage.Wait(4.5f);
        Assert.True(voice.IsPlaying);
        stage.Wait(1);
        Assert.False(voice.IsPlaying);
    }

    [Fact]
    public void BirdsAndDogsLookWhereTheyAreCarried()
    {
        Open("LivingRoom", 0.7f);
        foreach (var (name, right) in new[] { ("dog", 1), ("bird", -1) })
        {
            var pet = Pet(name);
            Lift(pet);
            finger.Move(finger.Place + new Vector2(3, 0.5f));
            Assert.Equal(right, pet.Scale.X);
            finger.Move(finger.Place + new Vector2(0.01f, 0.3f)).Move(finger.Place - new Vector2(0.02f, 0));
            Assert.Equal(right, pet.Scale.X);
            finger.Move(finger.Place - new Vector2(1, 0));
            Assert.Equal(-right, pet.Scale.X);
            finger.Up();
            Assert.Equal(1, pet.Scale.X);
        }
    }

    [Fact]
    public void ANewDyeWinsOverAnOldOneThatStillFades()
    {
        Open("LivingRoom", 0.6f);
        var (dog, pattern) = (Pet("dog"), Pet("dog").visualData.bodyRenderers[1]);
        var changes = 0;
        dog.OnChangeColor += _ => changes++;
        var own = pattern.Color;
        dog.Dye(1, 6);
        dog.ResetDye(true);
        stage.Wait(0.5f);
        dog.Dye(1, 3);
        dog.Dye(1, 99);
        stage.Wait(6);
        Assert.Equal((WFEPetDataHolder.Instance!.colorPalette[3], pattern.Color, 2), (pattern.Color, dog.visualData.headRenderers[1].Color, changes));
        dog.ResetDye(true);
        stage.Wait(6);
        Assert.True(Vector4.Distance(new(own.R, own.G, own.B, own.A), new(pattern.Color.R, pattern.Color.G, pattern.Color.B, pattern.Color.A)) < 0.01f);
    }

    [Fact]
    public void ADyeThatIsWashedOutIsGoneTheNextDay()
    {
        Open("LivingRoom", 0.6f);
        var dog = Pet("dog");
        dog.Dye(1, 3);
        dog.ResetDye(true);
        stage.Wait(0.2f);
        Open("LivingRoom", 0.6f);
        Assert.Equal(dog.colorShades[1], Pet("dog").visualData.bodyRenderers[1].Color);
    }
}
