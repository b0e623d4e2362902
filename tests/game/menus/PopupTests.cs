/*
 * Covers the rows of buttons that pop out of a button, the rooms in which an interface button
 * shows, and the row of faces that opens the tray. Popup builds a row on its own canvas with an
 * opener, and the tests open it by a click or by Show and let time pass before they look.
 * FaceRowTests uses the real Hall instead and feeds pointer events at screen points.
 */
namespace Wrenfold.Tests;

public sealed class PopupTests
{
    static WFButtonListPopup Popup(int buttons)
    {
        // The canvas wakes up last, when the popup has its elements and its button.
        var canvas = new SceneObject("Canvas") { Active = false };
        canvas.Add<Canvas>();
        var popup = canvas.Add<WFButtonListPopup>();
        for (var i = 0; i < buttons; i++)
        {
            var button = new SceneObject($"{i}", canvas);
            button.Add<PictureElement>();
            var size = button.Add<LayoutSize>();
            // Starts at zero, so a width of 100 later on can only come from the popup opening.
            size.Width = size.Height = 0;
            popup.elements.Add(size);
        }
        var opener = new SceneObject("Opener", canvas);
        opener.Add<PictureElement>();
        popup._button = opener.Add<WFInterfaceButton>();
        // With None the opener shows in the start room and in the others, so a change of room
        // doesn't switch it off.
        popup._button.hideMoment = WFInterfaceButton.HideMoment.None;
        canvas.Active = true;
        return popup;
    }

    [Fact]
    public void ATapPopsTheButtonsOutAndHalfAMinuteWithoutAPressFoldsThemIn()
    {
        using var location = new Location();
        var popup = Popup(3);
        // A button that is switched off gets no room: its width stays 0 while the others grow to
        // 100.
        popup.elements[2].Object.Active = false;
        location.stage.Frames(2);

        popup._button!.Clicked(default);
        location.stage.Wait(3);
        Assert.True(popup.IsVisible);
        Assert.Equal([100, 100, 0], popup.elements.Select(static element => element.Width));

        location.stage.Wait(20);
        // The press starts the half minute anew. It comes 23 seconds after the click; 25 seconds
        // later, at 48, the row is still open, and 33 seconds after the press it is closed.
        NamedCalls.CallUp(popup.elements[0].Object, "ChildPressed");
        location.stage.Wait(25);
        Assert.True(popup.IsVisible);
        location.stage.Wait(8);
        Assert.False(popup.IsVisible);
        Assert.Equal([0, 0, 0], popup.elements.Select(static element => element.Width));
        Assert.All(popup.elements, static element => Assert.False(element.Object.First<PictureElement>()!.Enabled));
    }

    [Fact]
    public void TheWayBackToTheStartRoomClosesItAtOnce()
    {
        using var location = new Location();
        var popup = Popup(2);
        location.stage.Frames(2);
        popup.Show();
        location.stage.Wait(0.2f);
        location.cameras.GoToRoom("MainMenu", 0.5f, 0);
        // Comes 0.2 seconds after Show. Two frames later the row must be neither visible nor
        // animating, which leaves no time for folding in.
        location.stage.Frames(2);
        Assert.False(popup.IsVisible || popup.Animating);
    }

    [Fact]
    public void TheBackKeyFoldsAllRowsOfAButtonInBeforeItLeavesTheRoom()
    {
        using var location = new Location();
        var (people, pets) = (Popup(2), Popup(2));
        // Both rows now hang on one button, so a single click opens the two.
        pets._button = people._button;
        location.stage.Frames(2);
        var left = 0;
        // Stands for the room, with the order 0. Its count shows when a press of the key got past
        // the rows.
        BackButtonHandler.Handler.AddHandler(new OnBack(() => left++), 0);
        people._button!.Clicked(default);
        // In the first round both rows are open and the key folds them in; in the second both are
        // closed, and the key reaches the handler. The count is checked before the press, so it is
        // still 0 both times.
        for (var presses = 1; presses >= 0; presses--)
        {
            location.stage.Wait(3);
            Assert.Equal((presses == 1, presses == 1, 0), (people.IsVisible, pets.IsVisible, left));
            location.stage.Press(Key.Back);
        }
        Assert.Equal(1, left);
    }

    [Fact]
    public void OneRowClosesAnotherOrWaitsForIt()
    {
        using var location = new Location();
        var (first, second) = (Popup(2), Popup(1));
        second.Object.Add<WFButtonListPopupCloser>()._toClose = first;
        // The two links work in opposite ways: showing second closes first, but first doesn't show
        // while second is open.
        first.mustBeClosed.Add(second);
        location.stage.Frames(2);
        first.Show();
        location.stage.Wait(2);
        second.Show();
        location.stage.Wait(2);
        Assert.Equal((false, true), (first.IsVisible, second.IsVisible));
        first.Show();
        location.stage.Wait(2);
        Assert.False(first.IsVisible);
    }

    [Theory]
    [InlineData(WFInterfaceButton.HideMoment.HideInMain, false, true)]
    [InlineData(WFInterfaceButton.HideMoment.HideInGame, true, false)]
    [InlineData(WFInterfaceButton.HideMoment.None, true, true)]
    public void AButtonBelongsToTheStartRoomOrToTheOthers(WFInterfaceButton.HideMoment hides, bool inStartRoom, bool inOthers)
    {
        using var location = new Location();
        var button = new SceneObject("Button").Add<WFInterfaceButton>();
        button.hideMoment = hides;
        // Operands are evaluated from left to right, so the start room is visited before the other
        // one.
        bool ShowsIn(string room)
        {
            location.cameras.GoToRoom(room, 0.5f, 0);
            location.stage.Frames(3);
            return button.Object.Active;
        }
        Assert.Equal((inStartRoom, inOthers), (ShowsIn("MainMenu"), ShowsIn("Second")));
    }

    /// <summary>The first picture of a room stands for longer than the next ones.</summary>
    [Fact]
    public void NoButtonStaysForThePictureAfterItsRoom()
    {
        using var location = new Location();
        var button = new SceneObject("Button").Add<WFInterfaceButton>();
        location.cameras.GoToRoom("Second", 0.5f, 0);
        location.stage.Frames(3);
        location.cameras.GoToRoom("MainMenu", 0.5f, 0);
        // No frame passes after GoToRoom, so the button must be gone by the time that call
        // returns.
        Assert.False(button.Object.Active);
    }
}

/// <summary>The row of faces at the edge of the home, each of which opens the tray on its own kind of people.</summary>
public sealed class FaceRowTests : AtHome
{
    [Fact]
    public void AFaceOpensTheTrayOnItsPeopleAndClosesItAgain()
    {
        Open("Hall");
        var row = Scenes.All<WFButtonListPopup>()[0];
        // Presses and releases a face at its middle on the screen, with two frames in between so
        // that the press is seen before the release.
        void Press(string name)
        {
            var button = row.Object.AllBelow<PictureElement>(inactiveToo: true).Find(face => face.Name == name)!;
            Input.Feed(new(0, PointerPhase.Began, Middle(button)));
            stage.Frames(2);
            Input.Feed(new(0, PointerPhase.Ended, Middle(button)));
            stage.Wait(1.2f);
        }
        static Vector2 Middle(Component button) => WFGameManager.Instance!.gameCamera!.WorldToScreen(((LayoutRect)button.Transform).PointAt(new(0.5f)));

        row._button!.Clicked(default);
        stage.Wait(2);
        Press("woman");
        Assert.Equal((true, "AdultFemale"), (Tray.isVisible, Tray.CurrentMenuGroup));
        // Another face changes the group of the open tray; the same face pressed once more closes
        // it.
        Press("boy");
        Assert.Equal((true, "ChildMale"), (Tray.isVisible, Tray.CurrentMenuGroup));
        Press("boy");
        Assert.False(Tray.isVisible);
        // Opens the tray again, so that leaving for the start room has both the tray and the row
        // to close.
        Press("girl");
        Go("MainMenu");
        Assert.Equal((false, false), (Tray.isVisible, row.IsVisible));
    }
}
