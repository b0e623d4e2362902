/*
 * Opens the test pages of a debug build on a stage and works them through their buttons, lists and
 * sliders. Open prepares the rooms, the canvas and the wanted page, and the tests then let frames
 * pass so that the page can react. Copies made by the pages carry AUTOTEST in their names, which
 * is how the tests find them and check that none stays behind. The other pages covered set hearts
 * and days, fetch an extension, answer permission requests and write objects to a file.
 */
using Wrenfold.Harness;

namespace Wrenfold.Tests;

/// <summary>The pages for those who build the game, as a finger works them.</summary>
public sealed class AutoTestTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    T Open<T>() where T : Behaviour
    {
        // Has to come before the canvas is copied, because without a debug build the canvas
        // removes itself within two frames.
        Device.Facts = new TestDevice { IsDebugBuild = true };
        Places.Open(stage);
        WFCameraManager.Instance!.GoToRoom("LivingRoom", 0.5f, 0);
        stage.Frames(3);
        Resources.Get<Template>("harness/AutoTest Canvas")!.Copy();
        stage.Frames(2);
        AutoTest.instance!.menuButton!.Click();
        // The page may still be inactive after the menu is opened, so the search includes inactive
        // objects and the page is then switched on by hand.
        var page = Scenes.First<T>(inactiveToo: true)!;
        page.Object.Active = true;
        stage.Frames(3);
        return page;
    }

    [Fact]
    public void OnlyADevelopmentBuildHasThem()
    {
        // No debug device is set here, unlike in Open, so the canvas must be gone and its pages
        // with it.
        Places.Open(stage);
        var canvas = Resources.Get<Template>("harness/AutoTest Canvas")!.Copy();
        stage.Frames(2);
        Assert.True(canvas.IsRemoved);
        Assert.Null(Scenes.First<AutoTest_Gifts>(inactiveToo: true));
    }

    [Fact]
    public void EverythingCanBeTriedOnEverybodyAndNothingOfItStays()
    {
        var kinds = Open<AutoTest_Equipment>();
        // Tray and people are counted before anything is tried on, to compare with once the page
        // is hidden.
        var tray = BottomMenu.Instance!.Object.AllBelow<Creature>(inactiveToo: true).Count;
        var people = WFUtilities.FindAllComponentsOfType<WFECharacterController>().Count;
        var fitting = kinds.equipment!;
        for (var kind = 0; kind < kinds.cats.Length; kind++)
        {
            kinds.ButtonPressed(kind);
            // The page needs some frames after a press or a step before the new copy and what it
            // wears can be looked up.
            stage.Frames(6);
            fitting.AdvanceItem(1);
            stage.Frames(6);
            var copy = Assert.Single(Scenes.All<WFECharacterController>(), static one => one.Name.Contains("AUTOTEST"));
            var worn = copy.Object.AllBelow<WFDraggableObject>(inactiveToo: true).FindAll(static one => one.Name.Contains("AUTOTEST ITEM"));
            Assert.True(worn.Count > 0, kinds.cats[kind]);
            // The copy must stay out of the list of people to dress, or the page would go on to
            // copy its own copy.
            Assert.DoesNotContain(fitting.characters, one => one == copy);
            fitting.StateCharacters(CharState.Sitting);
            Assert.Equal(CharState.Sitting, copy.charState);
        }
        fitting.SlideShow(true);
        stage.Wait(20);
        fitting.SlideShow(false);

        // The save is made while the copies are still in the room. Loading it after the page is
        // hidden shows that they were not written into it.
        WFSharing.Instance.Save(this);
        fitting.Object.Active = false;
        stage.Frames(2);
        Assert.Equal((tray, people), (BottomMenu.Instance.Object.AllBelow<Creature>(inactiveToo: true).Count, WFUtilities.FindAllComponentsOfType<WFECharacterController>().Count));
        WFSharing.Instance.Load(this);
        stage.Frames(3);
        Assert.Empty(Copies());
    }

    [Fact]
    public void AShowThatBeginsAnewIsNoFaster()
    {
        const int OnlyPostures = 5;
        var kinds = Open<AutoTest_Equipment>();
        kinds.ButtonPressed(0);
        stage.Frames(6);
        var fitting = kinds.equipment!;
        fitting.ddnSlideShow0!.Chosen = OnlyPostures;
        fitting.SlideShow(true);
        stage.Wait(0.3f);
        fitting.SlideShow(false);
        // Stopping and starting at once must leave one show running. If the first went on beside
        // the second, the posture would change twice as often and be past Sitting after 1.2 s.
        fitting.SlideShow(true);
        stage.Wait(1.2f);
        Assert.Equal(CharState.Sitting, Scenes.All<WFECharacterController>().Find(static one => one.Name.Contains("AUTOTEST"))!.charState);
    }

    [Fact]
    public void OfAFastShowNothingIsLeftInTheRoom()
    {
        const int OnlyPeople = 3;
        var kinds = Open<AutoTest_Equipment>();
        var fitting = kinds.equipment!;
        // At the slider's highest value the people change fastest, so the show is cut off while
        // copies are still coming and going.
        fitting.sldSlideshow!.Value = fitting.sldSlideshow.Most;
        fitting.ddnSlideShow0!.Chosen = OnlyPeople;
        var hats = Hats();
        // All have their turn, some with hats of their own, and it ends with each of its steps once.
        for (var frames = 60; frames < 63; frames++)
        {
            kinds.ButtonPressed(Array.IndexOf(kinds.cats, "HATS"));
            stage.Frames(6);
            fitting.SlideShow(true);
            stage.Frames(frames);
            // Hiding the page is what cleans up: the copies go, and so do the hats they brought
            // along, which a search for AUTOTEST alone could miss.
            fitting.Object.Active = false;
            stage.Frames(2);
            Assert.Empty(Copies());
            Assert.Equal(hats, Hats());
        }

        static int Hats() => WFUtilities.FindAllComponentsOfType<WFEHat>().Count;
    }

    [Fact]
    public void ShoesAreNotLeftInTheRoomByACostumeWithFeetOfItsOwn()
    {
        var kinds = Open<AutoTest_Equipment>();
        var fitting = kinds.equipment!;
        kinds.ButtonPressed(Array.IndexOf(kinds.cats, "OUTFITS"));
        // The rows of the list appear over several frames, so the test waits for the dinosaur row
        // instead of a fixed number.
        stage.WaitUntil(() => Costume() != null);
        var shoes = Shoes();
        Costume()!.Click();
        stage.Frames(6);
        // One pair fewer: the shoes the costume replaces are removed, not dropped in the room,
        // where they would still be counted.
        Assert.Equal(shoes - 1, Shoes());

        // Searches the list anew at each call, so the wait sees rows that were added since.
        ButtonElement? Costume() => fitting.parent!.Object.AllBelow<ButtonElement>().Find(static row => row.Object.FirstBelow<LabelElement>()?.Text == "dinosaur");
        static int Shoes() => WFUtilities.FindAllComponentsOfType<WFEShoes>().Count;
    }

    [Fact]
    public void WhoStaysInTheListKeepsTheHatOn()
    {
        var kinds = Open<AutoTest_Equipment>();
        var fitting = kinds.equipment!;
        kinds.ButtonPressed(Array.IndexOf(kinds.cats, "HATS"));
        stage.Frames(6);
        fitting.AdvanceItem(1);
        stage.Frames(6);
        var dressed = Copies();
        // Filters are indexed by body type, so this takes the babies out of the list while
        // somebody else is wearing the hat.
        fitting.tglFilters[(int)CharacterBodyType.Baby].Chosen = false;
        stage.Frames(6);
        Assert.Equal(2, dressed.Count);
        // The same two objects must still be there, not new copies made when the list was rebuilt.
        Assert.Equal(dressed, Copies());
    }

    /// <summary>
    /// Looks through the draggable objects, so it finds worn items as well as the ones wearing
    /// them.
    /// </summary>
    static List<WFDraggableObject> Copies() => WFUtilities.FindAllComponentsOfType<WFDraggableObject>().FindAll(static one => one.Name.Contains("AUTOTEST"));

    [Fact]
    public void PetsAreDressedAndCome()
    {
        var kinds = Open<AutoTest_Wearables>();
        kinds.ButtonPressed(2);
        stage.Frames(8);
        kinds.wearables!.AdvanceItem(1);
        stage.Frames(6);
        Assert.Single(Scenes.All<WFEPetController>(), static one => one.Name.Contains("AUTOTEST"));
        Assert.Contains(Scenes.All<WFEPetWearable>(), static one => one.Name.Contains("AUTOTEST"));

        var list = Scenes.First<AutoTest_Pets>(inactiveToo: true)!;
        list.Object.Active = true;
        stage.Frames(2);
        list.ButtonPressed(0);
        stage.Wait(1);
        // A pet from this list is a real one without the AUTOTEST mark, and it must arrive within
        // 1 unit of the middle of the camera's view.
        Assert.Contains(Scenes.All<WFEPetController>(), static one => !one.Name.Contains("AUTOTEST") && MathF.Abs(one.WorldPositionX - WFCameraBounds.Instance!.WorldPositionX) < 1);
    }

    [Fact]
    public void HeartsAndDaysAreSetByHand()
    {
        var hearts = Open<AutoTest_Hearts>();
        hearts.ButtonPressed(2);
        hearts.ButtonPressed(3);
        hearts.ButtonPressed(1);
        // No frame passes after the last press, so the label has to be updated by the press
        // itself.
        Assert.Equal((6, "6"), (hearts.sharedHeartCurrency!.Amount, hearts.hearts!.Text));
        var days = Scenes.First<AutoTest_Gifts>(inactiveToo: true)!;
        days.Object.Active = true;
        // Starts from another day, so that the 1 shown afterwards is a change.
        WFSaveManager.Instance!.dailyGifts.currentWeekDay = 4;
        stage.Frames(2);
        days.ButtonPressed(1);
        Assert.Equal("1", days.gifts!.Text);
    }

    [Fact]
    public void AGameComesAlongToBeFetched()
    {
        var page = Open<AutoTest_Extensions>();
        page.Download("CharacterBuilder");
        // The button becomes usable when the download is over, however many frames that takes.
        stage.WaitUntil(() => page.btnOK!.Usable);
        Assert.Equal("OK", page.txtDlMessage!.Text);
    }

    [Fact]
    public void WhatWasRefusedForGoodCanBeAllowedInTheSettings()
    {
        const FrameworkAndroidPluginInterface.AndroidPermission Wanted = FrameworkAndroidPluginInterface.AndroidPermission.ADD_VOICEMAIL;
        var page = Open<PermissionPage>();
        page.ask!.Click();
        PermissionHandler.Instance!.PermissionUi!.Ok!.Click();
        // The answer buttons are indexed by PermissionAnswer, so their order on the page must
        // match the enum.
        page.answers[(int)PermissionAnswer.NeverAskAgain].Click();
        stage.Frames(2);
        Assert.Equal("denied, and never asked again", page.result!.Text);

        // This request goes straight to the device and not through the page's own button;
        // answering it with Allowed must lift the block left by the refusal.
        Device.Apps.Ask(FrameworkAndroidPluginInterface.GetPermissionStr(Wanted));
        page.answers[(int)PermissionAnswer.Allowed].Click();
        stage.Frames(2);
        Assert.False(FrameworkAndroidPluginInterface.IsBlocked(Wanted));
    }

    [Fact]
    public void ThingsGoIntoAFileAndBack()
    {
        var bench = Open<SerializeSceneObjectTest>();
        // Nothing has been written yet, so the first load reports this message, and it has to be
        // announced before the call.
        stage.Expect("Nothing to load!");
        bench.Deserialize();
        bench.Serialize();
        // Counted after writing and before reading, so the one toy more comes from the file.
        var toys = Toys();
        var sample = Assert.Single(bench.Deserialize())!;
        stage.Frames(2);
        Assert.Equal(toys + 1, Toys());
        // What is made with its scene, or says so itself, stays out of the file.
        Assert.Equal((2, "toy", "dummy"), (sample.Transform.Children.Count, sample.Transform.Children[0].Name, sample.Transform.Children[1].Name));

        static int Toys() => Scenes.All<SpriteDisplay>().FindAll(static one => one.Name == "toy").Count;
    }
}
