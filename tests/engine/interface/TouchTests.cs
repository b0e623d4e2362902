/*
 * Checks how fingers reach interface elements and things in the world, and what buttons, lists,
 * sliders, toggles and choices make of them. Make places elements on a shared canvas, and Touch
 * feeds one phase and runs a frame, so each phase is handled before the next. Tap is a press and
 * release at one spot. TouchListener records the calls it receives, so tests can compare their
 * order, and Asker requests a test button in every frame it runs.
 */
namespace Wrenfold.Engine.Tests;

public sealed class TouchTests : IDisposable
{
    readonly Stage stage = new();
    readonly Canvas canvas = new SceneObject("canvas").Add<Canvas>();

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Touch places and most element places count from here. It is taken once for the class, so the
    /// window must keep its size while these tests run.
    /// </summary>
    static readonly Vector2 Middle = Screen.Size / 2;

    T Make<T>(string name, Vector2 place, Vector2 size, SceneObject? under = null) where T : Element
    {
        var made = new SceneObject(name, under ?? canvas.Object).Add<T>();
        (made.Layout.Size, made.Layout.Place) = (size, place);
        return made;
    }

    void Touch(PointerPhase phase, Vector2 fromMiddle, int id = 0)
    {
        Input.Feed(new(id, phase, Middle + fromMiddle));
        stage.Frames(1);
    }

    /// <summary>
    /// A null means that nothing is hit. A clear front still takes the touch, so being invisible is
    /// not enough to let it through; it has to be hidden, off, shrunk to nothing, behind, or told
    /// to.
    /// </summary>
    [Theory]
    [InlineData("nothing", "front")]
    [InlineData("front lets touches through", "back")]
    [InlineData("front is hidden", "back")]
    [InlineData("front is off", "back")]
    [InlineData("front is scaled to nothing", "back")]
    [InlineData("front is behind", "back")]
    [InlineData("front is clear", "front")]
    [InlineData("canvas lets touches through", null)]
    [InlineData("canvas is off", null)]
    public void TheForemostElementThatTakesTouchesIsHit(string change, string? hit)
    {
        Make<PictureElement>("back", default, new(200, 200));
        var front = Make<PictureElement>("front", default, new(100, 100));
        switch (change)
        {
            case "front lets touches through": front.TakesTouches = false; break;
            case "front is hidden": front.Object.Active = false; break;
            case "front is off": front.Enabled = false; break;
            case "front is scaled to nothing": front.Transform.LocalScale = default; break;
            // Later siblings lie in front, so index 0 puts the front behind the back.
            case "front is behind": front.Transform.SiblingIndex = 0; break;
            case "front is clear": front.Color = Color.Clear; break;
            case "canvas lets touches through": canvas.TakesTouches = false; break;
            case "canvas is off": canvas.Enabled = false; break;
        }
        Touch(PointerPhase.Began, new(20, 20));
        Assert.Equal(hit, Interface.ElementAt(Middle)?.Name);
        Assert.Equal(hit != null, Interface.IsOver(0));
        // The back reaches only 100 from the middle, so 300 lies outside both.
        Assert.Null(Interface.ElementAt(Middle + new Vector2(300, 0)));
    }

    [Theory]
    [InlineData(CanvasKind.InView)]
    [InlineData(CanvasKind.InWorld)]
    public void ElementsAmongTheSpritesAreHitWhereTheCameraShowsThem(CanvasKind kind)
    {
        var camera = new SceneObject("camera").Add<Camera>();
        camera.HalfHeight = 5;
        canvas.Kind = kind;
        // At a scale of 0.01 the element's place of 100 is 1 unit in the world, just where the
        // camera goes below.
        if (kind == CanvasKind.InWorld) (canvas.Transform.Position, canvas.Transform.LocalScale) = (default, new(0.01f, 0.01f, 1));
        var element = Make<PictureElement>("element", new(100, 0), new(50, 50));
        camera.Transform.Position = new(kind == CanvasKind.InView ? 700 : 1, 0, 0);
        // Brings the elements up to date with the moved camera without running a frame.
        Interface.Arrange();

        var place = camera.WorldToScreen(element.Transform.Position);
        Assert.Equal(element, Interface.ElementAt(place));
        Assert.Null(Interface.ElementAt(place + new Vector2(60, 0)));
        // Where the element is, seen from the middle: it moves with the view, or stays in the world.
        Assert.Equal(kind == CanvasKind.InView ? 100 : 0, place.X - Middle.X, 0.1f);
    }

    [Fact]
    public void AThingOfTheWorldHearsOfAFingerThatTheGameSeesToo()
    {
        new SceneObject("camera").Add<Camera>();
        var ball = new SceneObject("ball");
        ball.Add<CircleCollider>();
        var heard = ball.Add<TouchListener>().Heard;
        Touch(PointerPhase.Began, default);
        // A thing in the world does not count as interface, so the game may use the same finger.
        Assert.False(Interface.IsOver(0));
        Touch(PointerPhase.Moved, new(400, 0));
        Touch(PointerPhase.Ended, new(400, 0));
        // The release arrives though the finger is far off, and it is no click. Unlike an element,
        // the ball is not told that the finger left.
        Assert.Equal(["pressed 0", "released 0"], heard);

        heard.Clear();
        Make<PictureElement>("panel", default, new(200, 200));
        Touch(PointerPhase.Began, default);
        // The panel lies over the ball and takes the press.
        Assert.Empty(heard);
    }

    [Fact]
    public void APressIsFollowedUntilTheFingerIsGone()
    {
        var button = Make<PictureElement>("button", default, new(200, 100));
        var heard = button.Object.Add<TouchListener>().Heard;
        // The caption covers the middle of the button but has no listener, so the press must pass
        // up to its parent.
        Make<LabelElement>("caption", default, new(100, 50), button.Object);

        Touch(PointerPhase.Began, default, 3);
        Touch(PointerPhase.Moved, new(50, 0), 3);
        Touch(PointerPhase.Ended, new(50, 0), 3);
        // A click needs the release to happen over the button, and it is told after the release.
        Assert.Equal(["pressed 3", "released 3", "clicked 3"], heard);

        heard.Clear();
        Touch(PointerPhase.Began, default);
        Touch(PointerPhase.Moved, new(150, 0));
        Touch(PointerPhase.Moved, new(160, 0));
        // The button reaches 100 to the side and the finger is at 160, but the press began on it,
        // so the finger still belongs to the interface.
        Assert.True(Interface.IsOver(0));
        Touch(PointerPhase.Ended, new(160, 0));
        // Leaving is told once, though the finger moved twice outside.
        Assert.Equal(["pressed 0", "left 0", "released 0"], heard);
        stage.Frames(1);
        Assert.False(Interface.IsOver(0));

        // A finger that began in the world stays the world's.
        heard.Clear();
        Touch(PointerPhase.Began, new(150, 0));
        Touch(PointerPhase.Moved, default);
        Assert.False(Interface.IsOver(0));
        Touch(PointerPhase.Ended, default);
        Assert.Empty(heard);

        Touch(PointerPhase.Began, default);
        Touch(PointerPhase.Cancelled, default);
        // A cancelled press is released without a click.
        Assert.Equal(["pressed 0", "released 0"], heard);
    }

    [Fact]
    public void AButtonOfNoUseIsNotClicked()
    {
        var button = Make<PictureElement>("button", default, new(100, 100)).Object.Add<ButtonElement>();
        var clicks = 0;
        button.Clicked += () => clicks++;
        Tap();
        button.Usable = false;
        Tap();
        button.Usable = true;
        button.ForgetClicks();
        Tap();
        // Only the first tap counts: the second meets an unusable button, and the third comes
        // after its handlers were forgotten.
        Assert.Equal(1, clicks);
    }

    void Tap(Vector2 at = default)
    {
        Touch(PointerPhase.Began, at);
        Touch(PointerPhase.Ended, at);
    }

    /// <summary>
    /// The content is once as wide as the view and once narrower; pulling up and down must work the
    /// same.
    /// </summary>
    [Theory]
    [InlineData(100)]
    [InlineData(60)]
    public void PullingAListMovesItAndClicksNothing(float width)
    {
        var view = Make<PictureElement>("list", default, new(100, 200)).Object.Add<ScrollView>();
        view.Content = Make<PictureElement>("content", default, new(width, 600), view.Object).Layout;
        // Position 1 is the top. The content then runs from 100 down to -500, and the view shows
        // only -100 to 100.
        view.Position = new(0, 1);
        var last = Make<PictureElement>("last", new(0, -250), new(100, 100), view.Content.Object);
        var clicks = 0;
        last.Object.Add<ButtonElement>().Clicked += () => clicks++;

        // It lies below the visible part.
        Tap(new(0, -350));
        Assert.Equal(0, clicks);
        Assert.False(Interface.IsOver(0));

        Touch(PointerPhase.Began, default);
        Touch(PointerPhase.Moved, new(0, 100));
        Assert.True(view.IsPulled);
        // The content is 600 high and the view 200, so 400 are hidden and a pull of 100 moves 100
        // / 400 = 0.25.
        Assert.Equal(0.75f, view.Position.Y, 0.01f);
        // Holding still takes the speed out of the pull, so the list does not glide on after the
        // release.
        stage.Wait(0.5f);
        Touch(PointerPhase.Ended, new(0, 100));
        stage.Wait(1);
        Assert.Equal(0.75f, view.Position.Y, 0.01f);
        Touch(PointerPhase.Began, default);
        Touch(PointerPhase.Moved, new(0, 900));
        Touch(PointerPhase.Ended, new(0, 900));
        stage.Wait(3);
        // A pull of 900 goes far past the 300 that are left, and the list must come to rest at its
        // end.
        Assert.Equal(0, view.Position.Y, 0.01f);

        var heard = last.Object.Add<TouchListener>().Heard;
        // At the end of the list the last element spans -100 to 0, so both -80 and -40 lie on it.
        // The 40 between them is enough to turn the press into a pull.
        Touch(PointerPhase.Began, new(0, -80));
        Touch(PointerPhase.Moved, new(0, -40));
        Touch(PointerPhase.Ended, new(0, -40));
        Assert.Equal(0, clicks);
        // It is under the finger all the time, but no longer pressed.
        Assert.Equal(["pressed 0", "left 0", "released 0"], heard);
        stage.Wait(3);
        Tap(new(0, -50));
        Assert.Equal(1, clicks);
        // The finger of a child rolls while it taps.
        Touch(PointerPhase.Began, new(0, -50));
        Touch(PointerPhase.Moved, new(0, -50 + 0.025f * Screen.Height));
        Touch(PointerPhase.Ended, new(0, -50 + 0.025f * Screen.Height));
        // A movement of 0.025 of the window height is still a tap, so rolling does not cost the
        // click.
        Assert.Equal(2, clicks);
    }

    [Fact]
    public void AFingerOnAButtonStopsTheListThatGlidesWithIt()
    {
        var view = Make<PictureElement>("list", default, new(100, 200)).Object.Add<ScrollView>();
        view.Content = Make<PictureElement>("content", default, new(100, 2000), view.Object).Layout;
        // The button covers the whole content, so the finger lands on it rather than on the list
        // itself.
        view.Content.Object.Add<ButtonElement>();
        view.Position = new(0, 1);
        view.Speed = new(0, 500);
        stage.Wait(0.2f);
        Touch(PointerPhase.Began, default);
        var there = view.Position.Y;
        // At 500 a second, 0.2 seconds cover at most about 100 of the 1800 hidden, so the list is
        // still under way and not at either end.
        Assert.InRange(there, 0.01f, 0.99f);
        stage.Wait(0.5f);
        // Compared exactly: with the finger down the list may not creep at all.
        Assert.Equal(there, view.Position.Y);
    }

    [Fact]
    public void SlidersTogglesAndChoicesTakeWhatTheFingerSets()
    {
        var slider = Make<PictureElement>("slider", default, new(200, 20)).Object.Add<SliderElement>();
        (slider.Most, slider.WholeNumbers) = (10, true);
        Touch(PointerPhase.Began, new(-100, 0));
        Touch(PointerPhase.Moved, new(42, 50));
        Touch(PointerPhase.Ended, new(42, 50));
        // The finger is 142 of 200 along, which gives 7.1 and is rounded to 7. At a height of 50
        // it is off the slider, but the press is still followed.
        Assert.Equal(7, slider.Value);

        var toggle = Make<PictureElement>("toggle", new(0, 100), new(50, 50)).Object.Add<ToggleElement>();
        Tap(new(0, 100));
        Assert.True(toggle.Chosen);

        var choice = Make<PictureElement>("choice", new(-300, 0), new(100, 20)).Object.Add<ChoiceElement>();
        choice.Fill(["one", "two", "three"]);
        Tap(new(-300, 0));
        // The first tap opened the list; 60 down is three times the height of the box, which is
        // the third entry, index 2.
        Tap(new(-300, -60));
        Assert.Equal(2, choice.Chosen);
        stage.Frames(1);
        Assert.Null(Interface.ElementAt(Middle + new Vector2(-300, -60)));

        // Beside the open list, a tap closes it and sets nothing.
        Tap(new(-300, 0));
        Tap(new(0, 100));
        stage.Frames(1);
        Assert.Null(Interface.ElementAt(Middle + new Vector2(-300, -60)));
        // The toggle was on before, so had the tap reached it, it would now be off.
        Assert.True(toggle.Chosen);
    }

    [Fact]
    public void TestButtonsAreThereAsLongAsTheyAreAskedFor()
    {
        var asker = new SceneObject("asker").Add<Asker>();
        stage.Frames(2);
        // The button's area counts from the upper left, but touches count from below, so 20 under
        // the upper edge is Height - 20. Middle is subtracted because Touch adds it.
        Tap(new Vector2(50, Screen.Height - 20) - Middle);
        // The click is reported by the next call of Show, which needs one more frame.
        stage.Frames(1);
        Assert.Equal(1, asker.Clicks);
        asker.Enabled = false;
        // Once nobody asks for it, the button goes away, and the tap meets no interface.
        stage.Frames(2);
        Tap(new Vector2(50, Screen.Height - 20) - Middle);
        Assert.False(Interface.IsOver(0));
    }
}

/// <summary>
/// Writes down each call with the pointer's id, in order of arrival, so a test can check both what
/// was told and what was not. Tests clear Heard between steps.
/// </summary>
public sealed class TouchListener : Behaviour, ITakePresses, ITakeClicks
{
    internal readonly List<string> Heard = [];

    void ITakePresses.Pressed(Touch touch) => Heard.Add($"pressed {touch.PointerId}");

    void ITakePresses.Released(Touch touch) => Heard.Add($"released {touch.PointerId}");

    void ITakePresses.Left(Touch touch) => Heard.Add($"left {touch.PointerId}");

    void ITakeClicks.Clicked(Touch touch) => Heard.Add($"clicked {touch.PointerId}");
}

public sealed class Asker : Behaviour
{
    internal int Clicks;

    /// <summary>
    /// Show both keeps the button alive and returns whether it was clicked, so it has to be called
    /// in every frame.
    /// </summary>
    protected internal override void Frame()
    {
        if (TestButtons.Show(new(10, 10, 100, 40), "again")) Clicks++;
    }
}
