namespace Wrenfold.Tests;

/// <summary>Pets are fed, dressed and washed.</summary>
public sealed class PetCareTests : AtHome
{
    [Fact]
    public void APetThatPlaysInTheSandIsMuddy()
    {
        Open("Garden");
        var (dog, pit) = (Pet("dog"), Scenes.All<MuddyGround>().Find(static one => one.Name == "sand-pit")!);
        LookAt(pit.WorldPositionX);
        dog.ResetDirtPatterns();
        BringIn(dog, new(pit.WorldPositionX + 3, 0.8f));
        stage.Wait(1);
        Assert.Null(dog.dirtPatterns);
        Carry(dog, pit.WorldPosition + new Vector2(0.3f, 0.9f));
        Assert.NotNull(dog.dirtPatterns);
    }

    [Fact]
    public void TheBrushDyesAPetUntilItIsWashed()
    {
        Open("Bathroom", 0.6f);
        var brush = Thing("fur-brush");
        BringIn(Pet("dog"), new(brush.WorldPositionX - 2, 0.8f));
        Color Pattern() => Pet("dog").visualData.bodyRenderers[1].Color;
        var own = Pattern();
        finger.Drag(brush, Pet("dog").socketData.hat!.WorldPosition).Rest(1);
        var dyed = Pattern();
        Assert.NotEqual(own, dyed);
        Open("Bathroom", 0.6f);
        Assert.Equal(dyed, Pattern());
        Pet("dog").Object.First<WFEPolygonPet>()!.ShowCleanParticle();
        BringIn(Pet("dog"), new(WFCameraBounds.Instance!.WorldPositionX, 0.8f));
        stage.Wait(5);
        Assert.Equal(own, Pattern());
    }

    static WFEPetFoodBowl Bowl => Thing("food-bowl").Object.First<WFEPetFoodBowl>()!;

    static int Portions(WFEPetFoodBowl bowl) => bowl.states.Count(static portion => portion.Object.Active);

    static int LeftIn(WFDraggableObject bag) => 3 - bag.Object.First<WFEPetFood>()!.states.FindIndex(static picture => picture.Object.Active);

    /// <summary>Holds a thing so that its middle is there.</summary>
    Finger Hold(WFDraggableObject thing, Vector2 place)
    {
        var middle = MiddleOf(thing);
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
        Assert.Equal((3, true, 1), (Portions(bowl), bowl.isFull, LeftIn(bag)));
        finger.Up().Rest(1);
        Assert.Equal(0, bag.Sprites!.LocalRotation);

        bowl.removeFood(Pet("dog").socketData.mouth!);
        Hold(bag, inside).Rest(1.7f);
        // Closed while it is being emptied, it is neither lost nor empty the next day.
        Open("LivingRoom", 0.8f);
        Assert.Equal((true, 3, 3), (Thing("food-bag").Active, LeftIn(Thing("food-bag")), Portions(Bowl)));
        Assert.InRange(Vector2.Distance(home, Thing("food-bag").WorldPosition), 0, 0.2f);
    }

    [Fact]
    public void ABagThatIsUsedUpOnAJourneyIsFullAgainWhereItWas()
    {
        Open("LivingRoom", 0.8f);
        Assert.True(Person("father").socketData.Hands.First().Receive(Thing("food-bag")));
        Person("father").ForceAddToMenu(false, true, false);
        Visit("museum", "SpaceRoom");
        BringIn(Person("father"), new(WFCameraBounds.Instance!.WorldPositionX, 0.8f));
        var bag = Person("father").socketData.Hands.First().FirstChild!;
        Carry(bag, WFCameraBounds.Instance!.WorldPosition with { Y = 0.8f } + new Vector2(2, 0));
        var place = bag.WorldPosition;
        bag.Object.First<WFEPetFood>()!.StartReset();
        stage.Wait(4);
        Assert.Equal((true, 3), (bag.Active, LeftIn(bag)));
        Assert.InRange(Vector2.Distance(place, bag.WorldPosition), 0, 1);
    }

    [Fact]
    public void ABowlIsEatenFromPortionByPortionWhileItIsHeldAtAMouth()
    {
        Open("LivingRoom", 0.7f);
        var (bowl, dog) = (Bowl, Pet("dog"));
        bowl.addFood(null);
        bowl.addFood(null);
        var place = Thing("food-bowl").WorldPosition;
        Hold(Thing("food-bowl"), dog.socketData.mouth!.WorldPosition).Rest(1.8f);
        Assert.Equal(2, Portions(bowl));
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

        // Another hand that pours some more in meanwhile makes nobody eat faster.
        finger.Rest(2);
        bowl.addFood(null);
        bowl.addFood(null);
        finger.Rest(0.5f);
        bowl.addFood(null);
        finger.Rest(2);
        Assert.Equal(2, Portions(bowl));
    }

    [Fact]
    public void ABowlOfWaterIsDrunkUpAndFillsByItself()
    {
        Open("LivingRoom", 0.7f);
        var bowl = Thing("water-bowl").Object.First<WFEPetWaterBowl>()!;
        Hold(Thing("water-bowl"), Pet("dog").socketData.mouth!.WorldPosition).Rest(1.2f);
        Assert.Equal((0.6f, true), (MathF.Round(bowl.scale, 3), bowl.drinkPS!.IsPlaying));
        finger.Rest(2);
        Assert.True(bowl.IsEmpty);
        finger.Up().Rest(1.9f);
        Assert.True(bowl.IsEmpty);
        finger.Rest(4);
        Assert.True(bowl.IsFilled);
    }

    [Fact]
    public void AMuddyPetIsScrubbedCleanAndStaysSo()
    {
        Open("LivingRoom", 0.7f);
        var dog = Pet("dog");
        dog.SetDirtPatterns();
        var sponge = Make<WFDraggableObject>("care/sponge", dog.WorldPosition - new Vector2(3, 0));
        var back = dog.WorldPosition + new Vector2(-0.2f, 0.5f);
        Hold(sponge, back);
        Rub(1);
        Assert.Equal((true, false), (dog.dirtPatterns != null, dog.visualData.AreEyesOpen()));
        Rub(1);
        Assert.Null(dog.dirtPatterns);
        finger.Up().Rest(0.3f);
        Assert.True(dog.visualData.AreEyesOpen());
        for (var day = 2; day <= 3; day++)
        {
            Open("LivingRoom", 0.7f);
            Assert.Null(Pet("dog").dirtPatterns);
        }

        void Rub(float seconds)
        {
            for (var time = 0f; time < seconds; time += 0.2f) finger.Move(back + new Vector2(0.1f, 0), 0.1f).Move(back, 0.1f);
        }
    }

    [Fact]
    public void AShowerLeavesWhoeverSitsInTheTubCleanAndBare()
    {
        Open("LivingRoom", 0.7f);
        var (dog, collar) = (Pet("dog"), Thing("collar-red"));
        Go("Garden", 0.85f);
        dog.SetDirtPatterns();
        TakeOut(dog, Place("dog-wash", "tub").WorldPosition + new Vector2(0, 0.2f));
        Assert.Equal("tub", dog.DraggableObject.CurrentSocketParent?.Name);

        // Too short.
        var shower = Thing("shower-head");
        Hold(shower, shower.WorldPosition).Rest(1).Up().Rest(2);
        Assert.Equal((true, dog.socketData.neck), (dog.dirtPatterns != null, collar.CurrentSocketParent));
        Hold(shower, shower.WorldPosition - new Vector2(0.5f, 0.3f)).Rest(2.2f);
        Assert.Equal((true, null, null), (shower.Object.FirstBelow<ParticleEffect>()!.IsEmitting, dog.dirtPatterns, collar.CurrentSocketParent));
        finger.Up().Rest(1);
        Assert.Equal((false, "hook"), (shower.Object.FirstBelow<ParticleEffect>()!.IsEmitting, shower.CurrentSocketParent?.Name));
        for (var day = 2; day <= 3; day++)
        {
            Open("Garden", 0.85f);
            Assert.Equal((null, "tub"), (Pet("dog").dirtPatterns, Pet("dog").DraggableObject.CurrentSocketParent?.Name));
        }
    }

    [Fact]
    public void TheWaterOfTheShowerEndsInTheTub()
    {
        Open("Garden", 0.85f);
        var (shower, front) = (Thing("shower-head"), The<Transform>("dog-wash/front"));
        The<Transform>("dog-wash/bubbles").Object.Active = false;
        var photo = new SceneObject("photo").Add<Camera>();
        (photo.Enabled, photo.Target, photo.HalfHeight) = (false, new(40, 10), 0.25f);
        photo.Transform.Position = front.Position + new Vector3(0, 0.4f, 0);
        var dry = Front();
        Hold(shower, shower.WorldPosition - new Vector2(0.5f, 0.5f)).Rest(1);
        Assert.True(shower.Object.FirstBelow<ParticleEffect>()!.IsEmitting);
        Assert.Equal(dry, Front());

        ColorBytes[] Front()
        {
            photo.DrawNow();
            photo.Target.ReadBack();
            return photo.Target.Pixels.ToArray();
        }
    }

    [Theory]
    [InlineData("dog")]
    [InlineData("bird")]
    public void FoamCoversCoatAndCrownButNotTheFace(string name)
    {
        Open("LivingRoom", 0.7f);
        var pet = Pet(name);
        pet.ChangeToStanding();
        pet.SetDirtPatterns();
        pet.addShampoo(Resources.Get<Template>("care/foam")!.Copy(null), null, 10);
        var (head, body) = (FoamOn(pet.visualData.headRenderers[0]), FoamOn(pet.visualData.bodyRenderers[0]));
        Assert.All(head.Living.ToArray(), bubble => Assert.True(bubble.Place.Y > pet.visualData.eyesOpenRenderer!.Bounds.Top));
        Assert.All(body.Living.ToArray(), bubble => Assert.InRange(bubble.Place.X, pet.WorldPositionX - 1, pet.WorldPositionX + 1));
        Assert.True(body.Object.First<SortGroup>()!.SortingOrder < pet.visualData.headTransform!.Object.First<SortGroup>()!.SortingOrder);
        stage.Wait(10.1f);
        Assert.Equal((false, null), (pet.hasShampooPS, pet.dirtPatterns));

        static ParticleEffect FoamOn(SpriteDisplay picture) => picture.Object.FirstBelow<ParticleEffect>()!;
    }

    [Fact]
    public void AHatFollowsItsPetThroughThePosturesAndTheNight()
    {
        Open("LivingRoom", 0.75f);
        var (cat, hat) = (Pet("cat"), Thing("cap"));
        cat.ChangeToStanding();
        Hold(hat, cat.socketData.hat!.WorldPosition);
        Assert.NotNull(cat.socketData.hat.Transform.Child("cap(Preview)"));
        finger.Up().Rest(0.5f);
        Assert.Equal((cat.socketData.hat, null), (hat.CurrentSocketParent, cat.socketData.hat.Transform.Child("cap(Preview)")));

        foreach (var posture in new[] { CharState.Standing, CharState.Sleeping, CharState.Sitting })
        {
            cat.ChangeState(posture, false);
            Assert.Equal((true, false), (Shows("worn"), Shows("picture")));
        }
        for (var day = 2; day <= 3; day++)
        {
            Open("LivingRoom", 0.75f);
            Assert.Same(Pet("cat").socketData.hat, Thing("cap").CurrentSocketParent);
            Pet("cat").ChangeToStanding();
            Assert.Equal((true, false), (Shows("worn"), Shows("picture")));
        }
        finger.Drag(MiddleOf(Thing("cap")), WFCameraBounds.Instance!.WorldPosition with { Y = 0.5f }).Rest(1);
        Assert.Equal((false, true, Vector2.One), (Shows("worn"), Shows("picture"), Thing("cap").Scale));

        static bool Shows(string picture) => Thing("cap").Sprites!.Transform.Child(picture)!.Object.Active;
    }

    [Fact]
    public void WhatIsCutForDogsFitsNoCat()
    {
        Open("LivingRoom", 0.75f);
        var (dog, cat) = (Pet("dog"), Pet("cat"));
        var coat = Make<WFEPetWearable>("pets/coat-teal", dog.WorldPosition + new Vector2(2, 0));
        coat.worn = [.. coat.worn.Where(static variant => variant.petType == WFEPetController.PetBodyType.Dog)];
        Assert.Equal((false, true), (coat.ShouldIgnoreSocket(dog.socketData.outfit!), coat.ShouldIgnoreSocket(cat.socketData.outfit!)));
    }

    [Fact]
    public void ADressedDogIsCarriedByTheHeadAndUndressedByTheCoat()
    {
        Open("LivingRoom", 0.75f);
        var dog = Pet("dog");
        var coat = Make<WFDraggableObject>("pets/coat-teal", dog.WorldPosition + new Vector2(2, 0));
        stage.Frames(2);
        Assert.True(dog.socketData.outfit!.Receive(coat));
        stage.Wait(0.5f);
        finger.Drag(dog.socketData.mouth!.WorldPosition, dog.WorldPosition + new Vector2(1, 0.5f)).Rest(1);
        Assert.Same(dog.socketData.outfit, coat.CurrentSocketParent);
        finger.Drag(MiddleOf(coat), dog.WorldPosition + new Vector2(2, 0)).Rest(1);
        Assert.Null(coat.CurrentSocketParent);
    }
}
