namespace Wrenfold.Tests;

/// <summary>Things to wear and to hold that leave no room for others.</summary>
public sealed class CostumeTests : AtHome
{
    WFECharacterController sister = null!;

    WFECharacterController.CharacterSocketData Slots => sister.socketData;

    void Begin(string room)
    {
        Open(room);
        sister = Person("big-sister");
    }

    WFDraggableObject Give(string template, WFSocket slot, bool fits = true)
    {
        var thing = Make<WFDraggableObject>(template, sister.WorldPosition + new Vector2(3, 1));
        stage.Frames(2);
        Assert.Equal(fits, !thing.socketIgnoreInterogations.Invoke(slot) && slot.Receive(thing));
        stage.Frames(2);
        return thing;
    }

    [Fact]
    public void ADinosaurHasItsOwnFeetAndNoRoomForABackpackUntilItIsTakenOff()
    {
        Begin("Wardrobe");
        var (shoes, backpack) = (Slots.shoes!.FirstChild!, Give("clothes/backpack", Slots.accesory!));
        var costume = Give("clothes/dinosaur", Slots.outfit!);
        costume.Name = "costume";
        Assert.Equal((false, false, false), (shoes.HaveASocketParent(), Slots.shoes.Active, backpack.Object.IsShown));

        Begin("Wardrobe");
        Assert.Equal((false, false), (Slots.shoes!.Active, Slots.accesory!.Active));
        Slots.outfit!.Discard(Thing("costume"));
        stage.Frames(2);
        Assert.Equal((true, 0, true), (Slots.shoes.Active, Slots.shoes.Count, Slots.accesory.FirstChild!.Object.IsShown));
    }

    [Theory]
    [InlineData("outfit", "grown-standing")]
    [InlineData("shoes", "left right")]
    [InlineData("hat", "hat")]
    public void AMermaidsTailIsAlsoFinsOrAHatUntilItIsTakenOffTheNextDay(string place, string form)
    {
        Begin("Wardrobe");
        WFSocket Slot() => Slots.Slots.First(slot => slot.Name == place);
        static string Shown(WFDraggableObject thing) => string.Join(' ', thing.Object.AllBelow<SpriteDisplay>().Where(static part => part.Enabled && part.Sprite != null).Select(static part => part.Name));
        Slot().DiscardAll();
        Give("clothes/mermaid", Slot()).Name = "costume";
        stage.Wait(0.5f);
        Assert.Equal((form, place != "outfit"), (Shown(Slot().FirstChild!), Slots.shoes!.Active));

        Begin("Wardrobe");
        var costume = Slot().FirstChild!;
        Assert.Equal(("costume", form, place != "outfit"), (costume.Name, Shown(costume), Slots.shoes!.Active));
        sister.ChangeState(CharState.Sitting, false);
        Assert.Equal(form.Replace("standing", "sitting"), Shown(costume));
        Slot().Discard(costume);
        stage.Frames(2);
        Assert.Equal(("lying", true), (Shown(costume), Slots.shoes.Active));
    }

    [Fact]
    public void AKnightHasNoHandFreeAlsoTheNextDay()
    {
        Begin("Wardrobe");
        var yoYo = Give("yo-yo", Slots.leftHand!);
        Give("clothes/knight", Slots.outfit!).Name = "costume";
        Assert.Equal((false, false, false), (yoYo.HaveASocketParent(), Slots.leftHand!.Active, Slots.rightHand!.Active));
        var seat = Location.Socket("seat", sister.WorldPosition + new Vector2(-2, 1), static place => place.socketTag = new(@"Default\CharSitArea"));
        Carry(sister, seat.WorldPosition);
        Assert.Equal((CharState.Sitting, false, false), (sister.charState, Slots.leftHand.Active, Slots.rightHand.Active));
        Begin("Wardrobe");
        Assert.Equal((false, false), (Slots.leftHand!.Active, Slots.rightHand!.Active));
        Slots.outfit!.Discard(Thing("costume"));
        stage.Frames(2);
        Assert.Equal((true, true), (Slots.leftHand.Active, Slots.rightHand.Active));
    }

    [Fact]
    public void FormsStandBehindWhatSwitchesThemOnOrTheyMissThatTheyArePutOn()
    {
        Begin("Wardrobe");
        var things = Resources.All<Template>().SelectMany(static template => template.Root.AllBelow<WFEPolyInteractive>(inactiveToo: true)).ToList();
        Assert.NotEmpty(things);
        Assert.Empty(things.Where(static thing => thing.Object.First<WFInteractive>() != thing).Select(static thing => thing.Object.Path));
    }

    /// <summary>Several things may hide the same place of a body.</summary>
    [Fact]
    public void ANapLeavesClosedWhatACostumeCloses()
    {
        Begin("Wardrobe");
        var costume = Give("clothes/dinosaur", Slots.outfit!);
        foreach (var posture in (ReadOnlySpan<CharState>)[CharState.Sleeping, CharState.Standing]) sister.ChangeState(posture, false);
        Assert.False(Slots.shoes!.Active);
        costume.Object.Remove();
        stage.Frames(2);
        Assert.True(Slots.shoes.Active);
    }

    [Fact]
    public void AFluteTakesBothHands()
    {
        Begin("Wardrobe");
        var yoYo = Give("yo-yo", Slots.leftHand!);
        Give("flute", Slots.rightHand!, fits: false);
        Slots.leftHand!.Discard(yoYo);
        var flute = Give("flute", Slots.rightHand!);

        // Packed into a bag, it takes none.
        Slots.rightHand!.Discard(flute);
        var bag = Give("bags/backpack", Slots.leftHand);
        Assert.True(bag.Object.First<WFEBag>()!.socket!.Receive(flute));
        stage.Wait(1);
        var lies = flute.LocalRotation;
        sister.ChangeState(CharState.Sitting, false);
        stage.Frames(2);
        Assert.Equal((true, true, lies), (bag.HaveASocketParent(), flute.HaveASocketParent(), flute.LocalRotation));
    }

    [Fact]
    public void ACrutchLiesAcrossTheLapOfWhoSitsAlsoTheNextDay()
    {
        Begin("LivingRoom");
        var crutch = Give("hospital/gifts/crutch", Slots.rightHand!);
        crutch.Name = "held";
        var upright = crutch.LocalRotation;
        sister.ChangeState(CharState.Sitting, false);
        Assert.Equal(67.8f, Maths.AngleBetween(crutch.LocalRotation, upright), 0.1f);
        sister.ChangeState(CharState.Standing, false);
        Assert.Equal(0, Maths.AngleBetween(crutch.LocalRotation, upright), 0.1f);

        Begin("LivingRoom");
        sister.ChangeState(CharState.Sitting, false);
        Assert.Equal(67.8f, Maths.AngleBetween(Thing("held").LocalRotation, upright), 0.1f);
    }

    [Fact]
    public void AParachuteWornOverNightStillOpensAndFoldsAgainWhenTakenOff()
    {
        Begin("Wardrobe");
        Give("clothes/parachute", Slots.accesory!).Name = "folded";
        Begin("Wardrobe");
        var thing = Thing("folded");
        var (fixer, slot) = (thing.Object.First<WFEParachuteFixer>()!, Slots.accesory!);
        stage.Frames(2);
        string Shown() => string.Join(' ', thing.Object.AllBelow<SpriteDisplay>().Select(static picture => picture.Name));
        Assert.Equal("worn", Shown());
        fixer.OpenParachute();
        Assert.Equal(("worn open", false, false), (Shown(), thing.Object.First<SortGroup>()!.Enabled, slot.Object.First<SortGroup>()!.Enabled));
        fixer.LetDownParachute();
        Assert.Equal("worn fallen", Shown());
        // No canopy floats around the knees of somebody who is carried on.
        finger.Tap(sister.socketData.mask!.WorldPosition);
        Assert.Equal("worn", Shown());
        fixer.LetDownParachute();
        Begin("Wardrobe");
        stage.Frames(2);
        (thing, slot) = (Thing("folded"), Slots.accesory!);
        Assert.Equal(("worn", true), (Shown(), thing.Object.First<SortGroup>()!.Enabled));
        slot.Discard(thing);
        Assert.Equal(("picture", true, true), (Shown(), thing.Object.First<SortGroup>()!.Enabled, slot.Object.First<SortGroup>()!.Enabled));
    }

    [Theory]
    [InlineData("baby-brother", -1, false)]
    [InlineData("baby-brother", 0, false)]
    [InlineData("big-sister", -1, true)]
    public void APlaceForChildrenRefusesOnlyOthersHoweverManyItTakes(string name, int capacity, bool refused)
    {
        Begin("ChildrenRoom");
        var tent = Place("tepee", "seat");
        tent.maxAcceptedItems = capacity;
        Assert.Equal(refused, tent.draggableIgnoreInterogations.Invoke(Person(name).DraggableObject, Vector2.Zero));
        Assert.False(tent.draggableIgnoreInterogations.Invoke(Thing("teddy-bear"), Vector2.Zero));
    }

    [Fact]
    public void TwoInTheBathBothHaveTheirShoesBack()
    {
        Begin("Bathroom");
        var bath = Place("bathtub", "places");
        bath.DiscardAll();
        WFECharacterController[] two = [sister, Person("father")];
        for (var i = 0; i < two.Length; i++)
        {
            two[i].DraggableObject.WorldPosition = bath.WorldPosition + new Vector2(2 * i - 1, 0);
            Assert.True(bath.Receive(two[i].DraggableObject));
        }
        stage.Wait(0.3f);
        Assert.All(two, static bather => Assert.False(bather.socketData.shoes!.Active));
        bath.DiscardAll();
        Assert.All(two, static bather => Assert.True(bather.socketData.shoes!.Active));
    }

    [Fact]
    public void ShoesAreOffInTheBathAndOnInTheTray()
    {
        Begin("Bathroom");
        var bath = Place("bathtub", "places");
        var share = Cameras.currentRoom!.ShareOf(bath.WorldPositionX);
        bath.DiscardAll();
        Go("Bathroom", share);
        TakeOut(sister, bath.WorldPosition + new Vector2(3, -2));
        Assert.True(bath.Receive(sister.DraggableObject));
        stage.Wait(0.3f);
        Assert.False(Slots.shoes!.Active);
        World.Pause(true);
        World.Pause(false);
        stage.Wait(4);
        Go("Bathroom", share);
        Assert.False(Slots.shoes!.Active);

        Go("Hall");
        Assert.True(Slots.shoes.Active);
        WFSharing.Instance.Save(this);
        stage.Wait(1.5f);
        Assert.True(sister.IsInMenu() && Slots.shoes.Active);
        Go("Bathroom", share);
        Assert.Equal((bath, false), (sister.DraggableObject.CurrentSocketParent, Slots.shoes.Active));
    }
}
