namespace Wrenfold.Tests;

/// <summary>Seven kinds of pet: each sits, sleeps, eats, drinks, dresses up and waits in the tray like all others.</summary>
public sealed class PetKindTests() : InPlace("petstore")
{
    static readonly string[] wear = ["coat-teal", "collar-red", "cap", "glasses"];

    public static TheoryData<string> Kinds => ["dog", "cat", "hamster", "bird", "lizard", "sloth", "bunny"];

    static Vector2 Middle => WFCameraBounds.Instance!.WorldPosition with { Y = 0.6f };

    /// <summary>A new one, with nobody else about.</summary>
    WFEPetController Bring(string kind, string room, float share = 0.5f)
    {
        Open(room, share);
        foreach (var other in Scenes.All<Creature>()) other.ForceAddToMenu(false, true, false);
        stage.Wait(0.5f);
        return Make<WFEPetController>(kind, "guest", Middle);
    }

    static T Make<T>(string template, string name, Vector2 place) where T : Component
    {
        var made = Resources.Get<Template>("pets/" + template)!.Copy(place.At(0), parent: Cameras.currentRoom!.room!.SaveHierarchy!);
        made.Name = name;
        return made.First<T>()!;
    }

    static WFSocket?[] Slots(WFEPetController pet) => [pet.socketData.outfit, pet.socketData.neck, pet.socketData.hat, pet.socketData.glasses];

    [Theory]
    [MemberData(nameof(Kinds))]
    public void EveryKindSitsWhereverPetsSitAndIsThereTheNextDay(string kind)
    {
        foreach (var (room, share, place) in ((string, float, string)[])
        [
            ("PetPlayground", 0, "bone-seesaw/sways/board/left-pet"), ("PetPlayground", 1, "carrot-seesaw/sways/board/left"), ("PetPlayground", 0.5f, "lift/basket-left/inside"),
            ("PetPlayground", 0.9f, "rope-swing/swings/seat"), ("PetShop", 0.4f, "wizardhat/inside"), ("PetShop", 0.5f, "booth/pet"), ("PetStreet", 0.2f, "pet-house/left-window"),
            ("PetClinic", 0.6f, "examtable/patient"), ("PetClinic", 1, "waitbench/first"),
        ])
        {
            var pet = Bring(kind, room, share);
            stage.Wait(0.5f);
            Carry(pet, The<WFSocket>(place).WorldPosition + new Vector2(0, 0.1f));
            var first = (pet.DraggableObject.CurrentSocketParent?.Object.Path, pet.charState, pet.visualData.bodyRenderers[0].Sprite?.Name);
            Assert.EndsWith(place, first.Path);
            Assert.Equal((CharState.Sitting, $"art/pets/{kind}/body-sitting"), (first.charState, first.Name));
            Open(room, share);
            stage.Wait(0.5f);
            pet = Pet("guest");
            Assert.Equal(first, (pet.DraggableObject.CurrentSocketParent?.Object.Path, pet.charState, pet.visualData.bodyRenderers[0].Sprite?.Name));
            pet.DraggableObject.CurrentSocketParent!.Discard(pet.DraggableObject);
            pet.Object.Remove();
        }
    }

    [Theory]
    [MemberData(nameof(Kinds))]
    public void EveryKindWearsAllThatPetsWearInEveryPosture(string kind)
    {
        var pet = Bring(kind, "PetClinic", 0.6f);
        for (var i = 0; i < wear.Length; i++)
        {
            var garment = Make<WFDraggableObject>(wear[i], wear[i], Middle + new Vector2(2.5f, 0));
            stage.Wait(0.3f);
            Carry(garment, Slots(pet)[i]!.WorldPosition);
        }
        // A hand may take hold of its collar.
        Assert.True(The<WFSocket>("examtable/patient").Receive(pet.DraggableObject));
        stage.Wait(1);
        LooksDressed(CharState.Sitting);
        Open("PetClinic", 0.6f);
        stage.Wait(0.5f);
        pet = Pet("guest");
        LooksDressed(CharState.Sitting);
        The<WFSocket>("examtable/patient").Discard(pet.DraggableObject);
        stage.Wait(1);
        LooksDressed(CharState.Standing);
        var basket = Make<Transform>("basket", "basket", Middle + new Vector2(-2.5f, 0));
        stage.Wait(0.5f);
        Assert.True(basket.Object.FirstBelow<WFSocket>()!.Receive(pet.DraggableObject));
        stage.Wait(1);
        LooksDressed(CharState.Sleeping);

        void LooksDressed(CharState posture)
        {
            Assert.Equal(posture, pet.charState);
            foreach (var (slot, name) in Slots(pet).Zip(wear))
            {
                Assert.Equal(name, slot!.FirstChild?.Name);
                Assert.Contains(slot.FirstChild!.Object.AllBelow<SpriteDisplay>(), static picture => picture is { Enabled: true, Sprite: not null } && picture.Object.IsShown);
            }
        }
    }

    [Theory]
    [MemberData(nameof(Kinds))]
    public void EveryKindPutsOnACollarThatIsLetGoAtItsFace(string kind)
    {
        var pet = Bring(kind, "PetClinic", 0.6f);
        var collar = Make<WFDraggableObject>("collar-red", "collar", Middle + new Vector2(2.5f, 0));
        Carry(collar, WFUtilities.CalculateBoundsFromRenderers(pet.visualData.headRenderers[0].Object).center);
        Assert.Same(pet.socketData.neck, collar.CurrentSocketParent);
    }

    [Fact]
    public void ADogOfWoodPutsOnACollarThatIsLetGoAtItsFace()
    {
        Open("PetShop", 0.5f);
        var collar = Make<WFDraggableObject>("collar-red", "collar", Middle + new Vector2(2.5f, 0));
        Carry(collar, At("booth/mannequins/mannequin/head"));
        Assert.Same(The<WFEPetMannequin>("booth/mannequins/mannequin").socketData.neck, collar.CurrentSocketParent);
    }

    [Theory]
    [MemberData(nameof(Kinds))]
    public void EveryKindKeepsItsCoatWhenLiftedAndLosesItFromBehindOrByTheHem(string kind)
    {
        var pet = Bring(kind, "PetClinic", 0.6f);
        var coat = Make<WFDraggableObject>("coat-teal", "coat", Middle + new Vector2(2.5f, 0));
        foreach (var isSeated in (bool[])[false, true])
        {
            Assert.True(pet.socketData.outfit!.Receive(coat));
            if (isSeated) Assert.True(The<WFSocket>("examtable/patient").Receive(pet.DraggableObject));
            stage.Wait(1);
            // In the middle of what it wears is its belly.
            Assert.Same(pet.DraggableObject, Cameras.GetObjectAtPosition(WFUtilities.CalculateBoundsFromRenderers(coat.Object).center));
            var bounds = coat.Physics.DraggableCollider!.Bounds;
            var free = new List<Vector2>();
            for (var x = bounds.Left; x < bounds.Right; x += 0.02f)
                for (var y = bounds.Bottom; y < bounds.Top; y += 0.02f)
                    if (Cameras.GetObjectAtPosition(new(x, y)) == (IInput)coat) free.Add(new(x, y));
            // As large as the tip of a small finger.
            Assert.True(free.Count > 100, $"{free.Count} points, seated: {isSeated}");
            finger.Drag(free[free.Count / 2], Middle + new Vector2(2.5f, 0)).Rest(1);
            Assert.Equal(0, pet.socketData.outfit!.Count);
        }
    }

    [Theory]
    [MemberData(nameof(Kinds))]
    public void EveryKindEatsFromABowlAndWaitsInItsOwnTray(string kind)
    {
        var pet = Bring(kind, "PetClinic", 0.6f);
        var bowl = Make<WFDraggableObject>("food-bowl", "bowl", Middle + new Vector2(2, 0));
        stage.Wait(0.5f);
        var food = bowl.Object.AllBelow<SpriteDisplay>().Find(static picture => picture.Name == "food-1")!;
        Assert.True(food.Object.IsShown);
        var mouth = pet.socketData.mouth!.WorldPosition;
        finger.Down(MiddleOf(bowl)).Rest(0.2f).Move(mouth, 0.5f).Rest(6).Move(mouth + new Vector2(2, 0), 0.3f).Up().Rest(1);
        Assert.False(food.Object.IsShown);

        ShowTray(kind[..1].ToUpperInvariant() + kind[1..]);
        Lift(pet);
        finger.Move(finger.Place with { Y = -1 }).Rest(0.2f).Up().Rest(1);
        Assert.True(pet.OwnedByMenu());
        // In another room it comes out again.
        Open("PetStreet", 0.5f);
        pet = Pet("guest");
        TakeOut(pet, Middle);
        Assert.Equal((false, "PetStreet"), (pet.IsInMenu(), pet.Object.FirstAbove<WFRoom>()?.Name));
    }
}
