/*
 * Plays scenes in the rooms with a simulated finger and a stage clock, and checks who stands in
 * the room, who waits in the tray and who is gone. Open, Go, Person, Thing, Place, Lift, ShowTray
 * and TakeOut come from the base class and do the moving about; the assertions then read the
 * characters, Tray and Cameras. People fetched before a Go are used again after it, whereas after
 * an Open they are looked up anew. Much of what is checked slides or fades into place, so the
 * waits between a gesture and its assertion are part of the test.
 */
namespace Wrenfold.Tests;

/// <summary>Whoever is out of view waits in the tray below the rooms, and can be taken out of it anywhere.</summary>
public sealed class TrayTests : AtHome
{
    /// <summary>
    /// The tuple is compared by value, so two places are equal only if parent, order among
    /// siblings, exact local position, posture, physics and sorting order all agree.
    /// </summary>
    static object PlaceOf(WFECharacterController person) =>
        (person.Object.Parent?.Path, person.Transform.SiblingIndex, person.Transform.LocalPosition, person.charState, person.DraggableObject.Physics.Kinematic, person.DraggableObject.SortingOrder);

    [Fact]
    public void SomebodyGoesFromTheSofaThroughTheTrayIntoAnotherRoomAndIsFoundThere()
    {
        Open("LivingRoom", 0.35f);
        var (father, sofa) = (Person("father"), Place("sofa", "places"));
        var seat = PlaceOf(father);
        List<string> heard = [];
        father.OnBecameInvisible += _ => heard.Add("gone");
        father.OnBecameVisible += _ => heard.Add("back");

        // A visit by the camera alone raises neither event. Only the Go to the Hall further down
        // sends him to the tray, and the list is compared whole at the end, so a second "gone"
        // would fail as well.
        Cameras.GoToRoom("Hall", 0.5f, 0);
        stage.Wait(0.7f);
        Go("LivingRoom", 0.35f);
        Assert.Empty(heard);

        Go("Hall");
        // Being in the tray and being owned by it are two things: he waits there because his room
        // is out of view, but still belongs to the sofa. Somebody dropped in by hand is owned by
        // it.
        Assert.Equal((true, false, CharState.Standing), (father.IsInMenu(), father.OwnedByMenu(), father.charState));
        Go("LivingRoom", 0.35f);
        Assert.Equal(seat, PlaceOf(father));
        Assert.Equal(["gone", "back"], heard);

        // Taking him out here gives him a new home: from now on the LivingRoom finds him in the
        // tray and off the sofa's list, and the Bedroom gets him back where he was put.
        Go("Bedroom");
        TakeOut(father, Cameras.currentRoom!.room!.WorldPosition + new Vector2(12, 0.2f));
        Assert.False(father.IsInMenu());
        var place = PlaceOf(father);
        Go("LivingRoom", 0.35f);
        Assert.True(father.IsInMenu());
        Assert.DoesNotContain(father.DraggableObject, sofa.DraggablesList);
        Go("Bedroom");
        Assert.Equal(place, PlaceOf(father));

        Open("Bedroom");
        Assert.Equal("Bedroom", Person("father").Object.FirstAbove<WFRoom>()?.Name);
        // He was put down 12 to the right of the room's position, and must be found 12 from its
        // left limit, give or take 0.1, after the room has been opened afresh.
        Assert.InRange(Person("father").WorldPositionX - Cameras.currentRoom!.leftLimit, 11.9f, 12.1f);
    }

    /// <summary>An empty cot for the length of one picture looks as if the baby were put there by somebody.</summary>
    [Fact]
    public void WhoeverIsInTheNextRoomIsThereAsSoonAsItsDoorOpens()
    {
        Open("LivingRoom", 1);
        var sleeper = WFECharacterController.characters.Find(static one => one.IsAway && one.PostureInWorld == CharState.Sleeping)!;
        finger.Down(Scenes.All<WFRoomNavigator>().Find(static door => door.goToRoom?.RoomName == "ChildrenRoom")!);
        // The wait ends as soon as the room has changed and nothing follows it, so a sleeper who
        // arrived even a little later would still be in the tray at the assertion.
        stage.WaitUntil(static () => Cameras.currentRoom!.RoomName == "ChildrenRoom");
        Assert.False(sleeper.IsInMenu());
    }

    [Fact]
    public void OnlyWhoIsDroppedIntoTheDeletionTrayIsGone()
    {
        Open("LivingRoom", 0.35f);
        var (father, grandma) = (Person("father"), Person("grandma"));
        // The gap hangs below the person while it is not needed. It is fetched now because the
        // test follows it until both are removed.
        var gap = father.Transform.Child("menuEmpty")!.Object;
        ShowTray(BottomMenu.DeletionGroup);
        Lift(father);
        finger.Move(finger.Place with { Y = -1 }).Rest(0.2f);
        Assert.True(father.IsReadyToGoInMenu());
        finger.Move(finger.Place with { Y = 3 }).Rest(0.2f);
        // Back above the tray the gap must return to him, or it would go on holding a place in the
        // row.
        Assert.Same(father.Object, gap.Live()?.Parent);

        // Held at the edge, he moves the view along, and leaves her behind.
        finger.Move(new(WFCameraBounds.Instance!.Rect.xMax - 0.2f, 3));
        // The view has to leave her more than 1 beyond its left edge, so that she is out of sight
        // and not merely near the border.
        stage.WaitUntil(() => WFCameraBounds.Instance.Rect.xMin > grandma.WorldPositionX + 1);
        finger.Move(WFCameraBounds.Instance.WorldPosition).Rest(1.2f);
        Assert.True(Tray.IsVisible);
        // She comes into the tray while the deletion group is open, and must wait there alive:
        // only being dropped takes somebody away.
        Assert.True(grandma.Live() != null && grandma.IsInMenu());

        // Keeping his own x and changing only the height drops him straight down into the tray.
        // The gap must go with him.
        finger.Move(new(father.WorldPositionX, -1)).Rest(0.2f).Up().Rest(0.2f);
        Assert.Null(father.Live());
        Assert.Null(gap.Live());
    }

    [Fact]
    public void TheBabyInTheArmsOfWhoGoesStays()
    {
        Open("LivingRoom", 0.35f);
        var father = Person("father");
        var baby = Make<WFECharacterController>("people/baby-boy", father.WorldPosition + new Vector2(2, 0));
        stage.Frames(2);
        // Asserted because a refused baby would never be in his arms, and the rest would then
        // prove nothing.
        Assert.True(father.socketData.leftHand!.Receive(baby.DraggableObject));
        ShowTray(BottomMenu.DeletionGroup);
        father.ForceAddToMenu(true, false, true);
        stage.Wait(0.2f);
        Assert.Null(father.Live());
        // The baby does not go with the one who held it, but moves to the tray group of its own
        // kind. That group is made active before asking whether the baby is shown.
        Assert.Contains(baby.Object, Tray.GetMenuData()["BabyMale"]);
        Tray.SetActiveMenuGroup("BabyMale");
        Assert.True(baby.Object.IsShown);
    }

    [Fact]
    public void WhatWhoGoesHadInTheHandComesHome()
    {
        Open("LivingRoom", 0.35f);
        var (father, remote) = (Person("father"), Thing("remote"));
        // The place of the remote is read before the hand takes it, since afterwards its position
        // would be that of the hand.
        var (home, shirt) = (remote.WorldPosition, father.socketData.outfit!.FirstChild!);
        Assert.True(father.socketData.leftHand!.Receive(remote));
        ShowTray(BottomMenu.DeletionGroup);
        father.ForceAddToMenu(true, false, true);
        stage.Wait(32);
        // What is worn goes with the person, while what was held survives and returns. Precision 1
        // compares the two positions rounded to one decimal.
        Assert.Null(shirt.Live());
        Assert.Equal(home.X, remote.WorldPositionX, 1);
        Assert.True(remote.Object.IsShown);
    }

    [Fact]
    public void APortraitShowsItsPersonAnewOnlyWhenTheirLookHasChanged()
    {
        Open("LivingRoom", 0.35f);
        var row = Scenes.First<TrayButtons>()!.Object.First<WFButtonListPopup>()!;
        row.Show();
        stage.Wait(5);
        var face = Scenes.All<TrayPortrait>().Find(static face => face.Name == "man")!.photograph!;
        var before = face.Texture;
        Assert.True(face.Object.IsShown && before != null);
        stage.Wait(10);
        // The very same texture object must still be there after a further wait, which shows that
        // no new picture was taken in between. Taking off the outfit must then bring another one.
        Assert.Same(before, face.Texture);
        Person("father").socketData.outfit!.DiscardAll();
        stage.Wait(1);
        Assert.NotSame(before, face.Texture);

        ShowTray("AdultMale");
        // One click on the button of the row has to close the tray and the row together.
        row._button!.Clicked(default);
        stage.Wait(6);
        Assert.Equal((false, false), (Tray.IsVisible, row.IsVisible));
    }

    /// <summary>Every place opens in a window of the usual size.</summary>
    void Resize(int width)
    {
        // Call this after Open, which would set the width back. The wait lets the layout follow
        // the new width.
        Screen.Width = width;
        stage.Wait(1);
    }

    [Theory]
    [InlineData(1280)]
    [InlineData(960)]
    public void TheGiftLeavesRoomForTheWholeRowOfFaces(int width)
    {
        Open("LivingRoom");
        Resize(width);
        Scenes.First<TrayButtons>()!.Object.First<WFButtonListPopup>()!.Show();
        stage.Wait(3);
        var gift = WFHeartsUI.Instance!.Object.FirstBelow<WFESpriteAnimation>()!.spriteRenderer!.Bounds;
        var camera = WFGameManager.Instance!.gameCamera!;
        var bin = (LayoutRect)Scenes.First<WFDeleteCharacterButton>()!.Transform;
        // The right edge of the bin is turned from its own rectangle into world space, and must
        // lie between the middle of the view and the left edge of the gift.
        Assert.InRange(Vector3.Transform(new(bin.Area.Right, 0, 0), bin.Matrix).X, camera.Transform.Position.X, gift.Left);

        // Its bar slides out where they are.
        finger.Tap(gift.Centre.Flat()).Rest(3);
        Assert.False(Scenes.First<TrayButtons>()!.Object.First<WFButtonListPopup>()!.IsVisible);
    }

    [Fact]
    public void WhereSomebodyIsCarriedNoButtonShowsThroughThePaleFaces()
    {
        Open("LivingRoom", 0.35f);
        Scenes.First<TrayButtons>()!.Object.First<WFButtonListPopup>()!.Show();
        stage.Wait(3);
        // A hidden button is known by a scale of zero. While she is carried all three must be
        // hidden; afterwards one of them showing is enough.
        static bool AnyShows() => new[] { "TopCornerButtons/flower", "games/balloon", "list/cars" }.Any(static path => The<Transform>(path).WorldScale.X > 0);
        Lift(Person("grandma"));
        Assert.False(AnyShows());
        finger.Up().Rest(0.1f);
        Assert.True(AnyShows());
    }

    /// <summary>A narrow room fills only the middle of a wide window.</summary>
    [Fact]
    public void TheButtonOfThePeopleStandsBesideTheOthersInANarrowRoom()
    {
        Open("BootGame");
        Resize(1680);
        static float Middle(Component button) => ((LayoutRect)button.Transform).PointAt(new(0.5f)).X;
        var people = Scenes.First<TrayButtons>()!.Object.First<WFButtonListPopup>()!._button!;
        // Measured from centre to centre, with the button of the people on the left; a distance
        // below 0.5 or above 1.5 means that the two do not stand side by side.
        Assert.InRange(Middle(Scenes.First<RevovUvozStateBehaviour>()!) - Middle(people), 0.5f, 1.5f);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoIsDroppedIntoTheTrayIsThereTheNextDayWithAllThatTheyHold(bool travels)
    {
        Open("LivingRoom", 0.4f);
        var (father, ball) = (Person("father"), Thing("soccer-ball"));
        // Without this component he must still be kept in the tray together with what he holds, so
        // both cases end in the same assertions.
        if (!travels) father.Object.First<WFShareItem>()!.RemoveNow();
        finger.Drag(ball, father.socketData.leftHand!.WorldPosition);
        // The open group is not that of a grown man, and he is kept all the same.
        ShowTray("ChildMale");
        Lift(father);
        finger.Move(finger.Place with { Y = -1 }).Rest(0.2f).Up().Rest(1);
        // What he holds is taken out of the physics while he is in the tray, and must be simulated
        // again once he is taken out.
        Assert.Equal((true, false), (father.OwnedByMenu(), ball.Physics.Simulated));

        Open("Bedroom");
        // Opening another place leaves the old references behind, so both he and the ball in his
        // hand are looked up again.
        father = Person("father");
        Assert.True(father.IsInMenu());
        ball = father.socketData.leftHand!.FirstChild!;
        Assert.Equal("soccer-ball", ball.Name);
        TakeOut(father, Cameras.currentRoom!.room!.WorldPosition + new Vector2(12, 0.2f));
        Assert.True(ball.Physics.Simulated);
    }

    [Fact]
    public void WhoIsSentToTheTrayLeavesTheirSeatToOthers()
    {
        Open("LivingRoom", 0.35f);
        var (father, sofa) = (Person("father"), Place("sofa", "places"));
        father.ForceAddToMenu(false, true, false);
        // The sofa must drop him from its count at once, without any frame passing in between.
        Assert.Equal((true, 1), (father.OwnedByMenu(), sofa.Count));
    }

    [Fact]
    public void WhoIsGoneWhileHeldOverTheTrayLeavesNoGap()
    {
        Open("LivingRoom", 0.35f);
        ShowTray("AdultFemale");
        var standing = Tray.GetMenuData()["AdultFemale"].Count();
        Lift(Person("father"));
        finger.Move(finger.Place with { Y = -1 }).Rest(0.2f);
        // Held over the tray he already counts as one more in the open group, even before he is
        // let go. When he is removed in mid-air, that extra place must vanish too.
        Assert.Equal(standing + 1, Tray.GetMenuData()["AdultFemale"].Count());
        Person("father").Object.Remove();
        stage.Wait(0.2f);
        Assert.Equal(standing, Tray.GetMenuData()["AdultFemale"].Count());
    }

    [Fact]
    public void WhoIsDroppedIntoTheTrayStandsInLineWithTheOthers()
    {
        Open("LivingRoom", 0.35f);
        ShowTray("AdultFemale");
        Lift(Person("father"));
        finger.Move(finger.Place with { Y = -0.5f }).Rest(0.2f).Up().Rest(1.5f);
        var row = Tray.GetMenuData()["AdultFemale"].Select(static one => one.Transform.Position.X).Order().ToArray();
        // Sorted by x, each one is paired with the next: places at 1, 3 and 5 give the pairs (1,
        // 3) and (3, 5), and each difference has to be the tray's spacing.
        Assert.All(row.Zip(row.Skip(1)), pair => Assert.Equal(Tray.spaceBetwenObjects, pair.Second - pair.First, 0.01f));
    }

    [Fact]
    public void WhoIsDroppedBetweenTwoStandsBetweenThem()
    {
        Open("LivingRoom", 0.35f);
        // Whoever is sent last stands at the left end of the row, so "right" has to go in before
        // "left".
        foreach (var name in new[] { "right", "left" })
        {
            var guest = Resources.Get<Template>("people/adult-man")!.Copy(default).First<WFECharacterController>()!;
            guest.Object.Name = name;
            stage.Frames(2);
            guest.ForceAddToMenu(false, true, false);
        }
        ShowTray("AdultMale");
        var row = Person("left").Transform.Parent!;
        var middle = (Person("left").WorldPositionX + Person("right").WorldPositionX) / 2;
        Lift(Person("father"));
        // The finger does not hold him exactly at his position, so that offset is added. With the
        // middle at 4, the finger at 10.2 and him at 10, it moves to 4.2 and he comes to 4.
        finger.Move(new(middle + finger.Place.X - Person("father").WorldPositionX, -1)).Rest(0.5f).Up().Rest(1);
        Assert.Equal(["left", "father", "right", "grandpa"], WFECharacterController.characters.Where(person => person.Transform.Parent == row).OrderBy(static person => person.WorldPositionX).Select(static person => person.Name));
    }

    [Fact]
    public void TheWayBackDoesNotPeepOutFromUnderTheButtonsOfTheTray()
    {
        Open("FrontYard", 0);
        var way = Scenes.All<WFRoomNavigator>().Find(static way => way.Name == "way-to-menu")!;
        Assert.True(IsTouched());
        ShowTray("AdultMale");
        Assert.False(IsTouched());
        Tray.HideMenu(false);
        stage.Wait(0.6f);
        Assert.True(IsTouched());

        // Asks what a touch slightly to the right of the sign would reach. Anything other than
        // this very navigator, or nothing at all, counts as not touched.
        bool IsTouched() => Cameras.GetObjectAtPosition(way.WorldPosition + new Vector2(0.3f, 0)) as WFRoomNavigator == way;
    }

    [Fact]
    public void AThingThatIsCarriedClosesTheTray()
    {
        Open("LivingRoom");
        var height = WFCameraBounds.Instance!.WorldPositionY;
        ShowTray("AdultMale");
        // The open tray pushes the view down by more than 2; once it has closed, the view must be
        // back at exactly the height it had before.
        Assert.True(WFCameraBounds.Instance.WorldPositionY < height - 2);
        finger.Down(Thing("soccer-ball")).Rest(0.3f).Move(finger.Place + new Vector2(0, 1)).Rest(0.5f);
        Assert.Equal((false, height), (Tray.IsVisible, WFCameraBounds.Instance.WorldPositionY));
        // The ball is still held here, so asking for the tray must have no effect. The finger is
        // lifted only after that.
        Tray.ShowMenu();
        stage.Wait(0.5f);
        Assert.False(Tray.IsVisible);
        finger.Up();
    }

    /// <summary>
    /// The two durations let go at an early and at a late moment of the tray's closing.
    /// </summary>
    [Theory, InlineData(0.07f), InlineData(0.6f)]
    public void WhatIsOnlyTappedAsTheTrayClosesStaysInItsPlace(float seconds)
    {
        Open("Hall");
        var umbrella = Thing("umbrella-teal");
        LookAt(umbrella.WorldPositionX);
        var stand = umbrella.CurrentSocketParent!;
        ShowTray("AdultMale");
        // The height is read with the tray open. If the view has risen by 2 since then, the finger
        // is moved up by 2 as well and so stays on the same spot of the screen.
        var (view, height) = (WFCameraBounds.Instance!, WFCameraBounds.Instance!.WorldPositionY);
        finger.Down(umbrella).Rest(seconds);
        Assert.True(umbrella.IsMoving);
        // The finger rests on the glass, and the room moves below it.
        finger.Move(finger.Place + new Vector2(0, view.WorldPositionY - height), 0).Up().Rest(1);
        Assert.Equal((false, stand), (Tray.IsVisible, umbrella.CurrentSocketParent));
    }

    [Fact]
    public void OfTwoQuickTapsOnFacesTheSecondOneCounts()
    {
        Open("LivingRoom");
        ShowTray("AdultMale");
        var faces = Scenes.All<WFSelectCharacterButton>(inactiveToo: true);
        foreach (var gender in new[] { CharacterGender.Female, CharacterGender.Male })
        {
            faces.Find(face => face.characterType == CharacterBodyType.Child && face.characterGender == gender)!.Clicked(default);
            // The second click comes 0.15 after the first, and must not be swallowed by the change
            // of group that the first one began.
            stage.Wait(0.15f);
        }
        stage.Wait(1.5f);
        Assert.Equal((true, "ChildMale"), (Tray.IsVisible, Tray.CurrentMenuGroup));
    }

    [Fact]
    public void HoweverOftenSomebodyIsHiddenTheyBlinkAsBefore()
    {
        Open("LivingRoom", 0.35f);
        var father = Person("father");
        for (var i = 0; i < 10; i++)
        {
            father.HideCharacter();
            stage.Frames(2);
            father.ShowCharacter();
            stage.Frames(2);
        }
        var (blinks, open) = (0, true);
        for (var frame = 0; frame < 60 * 30; frame++)
        {
            stage.Frames(1);
            // Only the change from open to shut is counted, so a blink that lasts several frames
            // counts once.
            if (open && !father.visualData.AreEyesOpen()) blinks++;
            open = father.visualData.AreEyesOpen();
        }
        // The divisions are whole numbers, 6 - 1 and 12, so 5 to 12 blinks are allowed in 1800
        // frames. If every showing started a further round of blinking, ten rounds would go well
        // beyond that.
        Assert.InRange(blinks, 60 / 9 - 1, 60 / 5);
    }

    [Fact]
    public void OnlyParentsOpenTheTrayThatTakesPeopleAway()
    {
        Open("LivingRoom");
        var sum = Resources.Get<Template>("shell/messages")!.Copy().First<UICanvasMainScene>()!.screenParentalControl!;
        stage.Frames(2);
        var bin = Scenes.First<WFDeleteCharacterButton>(inactiveToo: true)!.Object.First<WFInterfaceButton>()!;
        bin.Clicked(default);
        stage.Wait(1);
        // The click brings up the sum instead of the tray. A tap in the middle leaves the sum
        // open, and only the right answer opens the deletion group.
        Assert.Equal((true, false), (sum.Object.Active, Tray.IsVisible));

        // It closes when somebody goes on with one of the buttons beside it.
        finger.Tap(Wrenfold.Engine.Cameras.Main!.View.Centre.Flat());
        Assert.True(sum.Object.Active);
        finger.Tap(((LayoutRect)Scenes.First<TrayButtons>()!.Object.FirstAbove<Canvas>()!.Transform.Child("people")!).PointAt(new(0.5f)).Flat());
        Assert.False(sum.Object.Active);
        bin.Clicked(default);
        sum.txtBtnAnswers.Find(static answer => answer.isCorrect)!.Clicked(default);
        stage.Wait(1);
        Assert.Equal((true, BottomMenu.DeletionGroup), (Tray.IsVisible, Tray.CurrentMenuGroup));
    }
}
