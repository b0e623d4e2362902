/*
 * Tests the maternity room: the stork that brings a baby into its cradle when tapped, the dresses
 * that show who expects one, the scale and the counters. Expects reads the state from the dress
 * somebody wears, and a delivery takes seconds, so tests press, wait and then look at Cradle. Some
 * open the room or change the tray during those seconds, to see that the baby still arrives and
 * that it is the right one.
 */
using Wrenfold.Custom.Hospital;

namespace Wrenfold.Tests;

public sealed class MaternityTests() : InPlace("hospital")
{
    /// <summary>
    /// The switch belongs to the outfit and not to the person, so whoever is asked about must be
    /// wearing one; an empty outfit socket makes this throw.
    /// </summary>
    static bool Expects(WFECharacterController person) => person.socketData.outfit!.FirstChild!.Object.First<ContentMachine>()!.Find<SwitchVariable>("preg")!.Value;

    static WFSocket Cradle => The<WFSocket>("stork/cradle");

    void Press() => finger.Tap(At("stork") + new Vector2(0, 2));

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheStorkBringsOneBabyToWhoeverExpectsOne(bool isClosedMeanwhile)
    {
        Open("Maternity", 0.4f);
        Assert.True(Expects(Person("expectant-mother")));
        Press();
        finger.Rest(1);
        Assert.Equal(0, Cradle.Count);
        // After one second the cradle is still empty. Opening the room then must have the baby
        // there at once, without the wait of the other case.
        if (isClosedMeanwhile) Open("Maternity", 0.4f);
        else stage.Wait(6);
        var baby = Cradle.FirstChild!.Object.First<WFECharacterController>()!;
        Assert.Equal(CharacterBodyType.Baby, baby.bodyType);
        Assert.False(Expects(Person("expectant-mother")));

        // Nobody else comes until she expects again; her dress does as soon as the dummy has worn it.
        Carry(baby, new(At("stork").X + 2.5f, 0.5f));
        Press();
        stage.Wait(6);
        Assert.Equal(0, Cradle.Count);
        var mother = Person("expectant-mother");
        var dress = mother.socketData.outfit!.FirstChild!;
        mother.socketData.outfit.Remove(dress);
        var dummy = The<WFECharacterMannequin>("dress-rack/dummy").socketData.outfit!;
        dummy.Receive(dress);
        stage.Wait(0.5f);
        dummy.Remove(dress);
        mother.socketData.outfit.Receive(dress);
        Open("Maternity", 0.4f);
        Assert.True(Expects(Person("expectant-mother")));
        Press();
        stage.Wait(6.5f);
        Assert.Equal(1, Cradle.Count);
    }

    [Fact]
    public void AChildInAWideDressExpectsNone()
    {
        Open("Maternity", 0.4f);
        var (child, bed) = (Person("new-big-brother"), The<WFSocket>("ship-bed-lilac/lying/sleeper"));
        // The mother leaves first, as the child needs her place in the bed. The child then has
        // both the dress and the bed, and still no baby may come.
        bed.Discard(Person("expectant-mother").DraggableObject);
        stage.Wait(1);
        Assert.True(child.socketData.outfit!.Receive(Thing("denim-wide-dress")));
        Assert.True(bed.Receive(child.DraggableObject));
        stage.Wait(1);
        Assert.True(Expects(child));
        Press();
        stage.Wait(6.5f);
        Assert.Equal(0, Cradle.Count);
    }

    [Fact]
    public void ABabyThatIsFetchedMeanwhileStaysWhereItWasPut()
    {
        Open("Maternity", 0.4f);
        var babies = WFECharacterController.characters.FindAll(static one => one.bodyType == CharacterBodyType.Baby);
        var (fetched, waiting) = (babies[0], babies[1]);
        // Leaves the fetched one as the only baby in the tray when the stork is pressed. Half a
        // second later the waiting one takes its place there, and the fetched one, now in a baby
        // bed, must not end up in the cradle.
        foreach (var baby in babies)
            if (baby != fetched) baby.PullOutFromMenu();
        fetched.ForceAddToMenu(false, true, false);
        Press();
        finger.Rest(0.5f);
        waiting.ForceAddToMenu(false, true, false);
        fetched.PullOutFromMenu();
        Assert.True(Scenes.All<WFCBabybed>()[0].Object.First<WFSocket>()!.Receive(fetched.DraggableObject));
        stage.Wait(6);
        Assert.Equal((1, false), (Cradle.Count, Cradle.FirstChild == fetched.DraggableObject));
    }

    [Fact]
    public void WhoeverHasHadHerBabyExpectsNoOtherOnAVisit()
    {
        // A function and not a variable, so that she is looked up again after the visit has led to
        // another place.
        static WFECharacterController Mother() => Person("expectant-mother");

        Open("Maternity", 0.4f);
        Press();
        stage.Wait(6.5f);
        Mother().ForceAddToMenu(false, true, false);
        Visit("home", "Hall");
        BringIn(Mother(), WFCameraBounds.Instance!.WorldPosition with { Y = 0.8f });
        Assert.False(Expects(Mother()));
        Assert.False(Mother().socketData.outfit!.FirstChild!.Transform.Child("look/grown-standing/round")!.Object.Active);
    }

    [Fact]
    public void TheScaleKnowsEachBaby()
    {
        Open("Maternity", 1);
        var text = The<WorldText>("baby-scale/weight");
        Assert.Matches(@"^00[23]\.\d\d$", text.Text);
        var baby = Person("newborn");
        Carry(baby, new(At("baby-scale").X - 2, 0.5f));
        Assert.Equal("000.00", text.Text);
        // The rows agree with 2.30 plus the last two digits of the number as hundredths, its sign
        // left out: 199 gives 2.30 + 0.99 = 3.29, and 70 gives 2.30 + 0.70 = 3.00.
        foreach (var (id, shown) in new[] { (100, "002.30"), (-100, "002.30"), (199, "003.29"), (70, "003.00") })
        {
            baby.Object.First<WFIdentifier>()!.ID = id;
            The<WFCBabyWeight>("baby-scale").CalculateWeight(baby.DraggableObject);
            Assert.Equal(shown, text.Text);
        }
    }

    [Fact]
    public void WhoeverIsPutDownAtTheTailOfTheStorkStandsBeforeIt()
    {
        Open("Maternity", 0.4f);
        var (mother, stork) = (Person("expectant-mother"), At("stork"));
        Carry(mother, new(stork.X - 1.15f, 1.9f));
        Assert.Equal(CharState.Standing, mother.charState);
        Assert.True(mother.WorldPositionY < stork.Y);
    }

    [Theory]
    [InlineData(-0.6f)] // on to the next counter
    [InlineData(-0.8f)] // back to the end of this one
    public void ABabyLetGoAtATakenScaleStandsWhollyOnACounter(float higher)
    {
        Open("Maternity", 1);
        var weighed = Person("newborn");
        var baby = WFECharacterController.characters.Find(one => one != weighed && one.bodyType == CharacterBodyType.Baby)!;
        BringIn(baby, weighed.WorldPosition + new Vector2(0, higher));
        stage.Wait(1);
        // The counter is taken from wherever the baby ended up, so either one will do; its foot
        // may stick out by less than 0.01 on each side.
        var (foot, board) = (baby.DraggableObject.Physics.SupportCollider!.Bounds, baby.Object.Parent!.First<WFPlacementCollider>()!.Collider.Bounds);
        Assert.True(foot.Left > board.Left - 0.01f && foot.Right < board.Right + 0.01f, $"It stands from {foot.Left} to {foot.Right}, the counter goes from {board.Left} to {board.Right}.");
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ABabyOfAnotherPlaceComesOnlyWhenThereIsNoOtherAndStaysInTheCradle(bool isAnyOtherHere)
    {
        Open("Maternity", 0.4f);
        var own = Person("newborn");
        foreach (var baby in WFECharacterController.characters.FindAll(static one => one.bodyType == CharacterBodyType.Baby))
        {
            baby.ForceAddToMenu(false, true, false);
            // The mark of another place goes on each baby but the newborn, and with false on the
            // newborn too, so that none of this place is left.
            if (baby != own || !isAnyOtherHere) baby.Object.First<WFShareItem>()!.shareInformations.currentGame = "WfBakery";
        }
        Press();
        stage.Wait(3.5f);
        var born = Cradle.FirstChild!.Object.First<WFECharacterController>()!;
        Assert.Equal(isAnyOtherHere, born == own);
        // Opening the tray at the baby's own group must not draw it back out of the cradle.
        ShowTray(born.GetGroupString());
        Assert.Equal((true, false), (born.Transform.IsWithin(Cradle.Transform), born.IsInMenu()));
    }
}
