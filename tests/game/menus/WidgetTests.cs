/*
 * Tests single widgets, mostly on objects built by hand: the joystick, the button to the character
 * builder, the inventory, the centring list, the long press and the order of back key handlers.
 * Most tests feed a widget directly or through pointer events, let frames pass, and compare what
 * its callbacks or properties give. Canvases are switched on after their children are set up.
 */
namespace Wrenfold.Tests;

public sealed class WidgetTests
{
    [Fact]
    public void AJoystickGivesTheSquareOfItsWay()
    {
        using var location = new Location();
        var canvas = new SceneObject("Canvas") { Active = false };
        canvas.Add<Canvas>();
        var stick = new SceneObject("Stick", canvas).Add<WFJoystick>();
        stick.Object.Add<PictureElement>();
        stick.joystick = new SceneObject("Knob", canvas).Add<LayoutRect>();
        var given = Vector3.Zero;
        stick.dragged += push => given = push;
        canvas.Active = true;
        location.stage.Frames(2);

        var middle = stick.Transform.Position.Flat();
        // The way is measured in radii of the stick and scaled to the world. Half a radius gives
        // 0.5 squared, 0.25; three radii are cut off at 1.
        void Push(float radii, float expected)
        {
            Input.Feed(new(0, PointerPhase.Moved, middle + new Vector2(radii * stick.radius * stick.Transform.WorldScale.X, 0)));
            location.stage.Wait(2);
            Assert.Equal(expected, given.X, 0.01f);
        }
        Input.Feed(new(0, PointerPhase.Began, middle));
        location.stage.Frames(2);
        Push(0.5f, 0.25f);
        Push(3, 1);
        Input.Feed(new(0, PointerPhase.Ended, middle));
        location.stage.Wait(1);
        // Letting go sends the knob back to the middle but reports no new push, so the last value
        // stays.
        Assert.Equal(1, given.X, 0.01f);
        Assert.Equal(middle.X, stick.joystick.Position.X, 0.5f);
    }

    [Fact]
    public void AButtonToAPlaceThatIsMissingMayBeTriedAgain()
    {
        using var location = new Location();
        location.stage.Expect("Scene not found");
        var button = new SceneObject("Button").Add<ButtonElement>();
        button.Object.Add<WFGoToCharacterBuilder>();
        var errors = 0;
        void Count(LogEntry entry) => errors += entry.IsFailure ? 1 : 0;
        Log.Written += Count;
        button.Click();
        // The second click must fail as loudly as the first; a button left blocked by the first
        // failure would give one error.
        button.Click();
        Log.Written -= Count;
        Assert.Equal(2, errors);
    }

    [Fact]
    public void AnInventoryTurnsItsPagesRound()
    {
        using var location = new Location();
        var canvas = new SceneObject("Canvas") { Active = false };
        canvas.Add<Canvas>();
        var row = new SceneObject("Row", canvas);
        var inventory = canvas.Add<WFInventory>();
        inventory.listContainer = row.Add<LayoutRect>();
        for (var i = 0; i < 3; i++) new SceneObject($"slot {i}", row).Add<LayoutSize>().Object.FirstOrAdd<LayoutRect>();
        inventory.objects = [.. Enumerable.Range(0, 7).Select(static i => new SceneObject($"{i}"))];
        canvas.Active = true;
        location.stage.Frames(2);
        Assert.Equal("slot 1", inventory.objects[1].Parent!.Name);
        // Seven objects in three slots need three pages, the last with one object.
        Assert.Equal(3, inventory.GetMaxPageNum());
        // Wraps round to the last page, 2, where object 6 is the first and so lies in slot 0.
        inventory.CurrentPage = -1;
        inventory.SetupCurrentPage();
        Assert.Equal((2, "slot 0"), (inventory.CurrentPage, inventory.objects[6].Parent!.Name));
        inventory.CurrentPage++;
        Assert.Equal(0, inventory.CurrentPage);
    }

    [Theory]
    [InlineData(5, 2, 0.5f)]
    [InlineData(5, 0, 1)]
    [InlineData(5, 3, 0.214f)]
    [InlineData(1, 0, 1)]
    public void AListBringsAnItemToTheMiddleIfThereIsAnythingToScroll(int items, int wanted, float expected)
    {
        using var location = new Location();
        var canvas = new SceneObject("Canvas") { Active = false };
        canvas.Add<Canvas>();
        var view = new SceneObject("List", canvas).Add<ScrollView>();
        view.Object.Add<PictureElement>();
        view.Layout.Size = new(100, 100);
        view.Content = new SceneObject("content", view.Object).Add<LayoutRect>();
        // Items are 50 high and 100 apart, without a gap after the last. Five make 450, which
        // leaves 350 to scroll in a view of 100; one makes 50, and there is nothing to scroll.
        view.Content.Size = new(100, items * 100 - 50);
        var centring = view.Object.Add<ScrollRectEnsureVisible>();
        centring.Viewport = view.Layout;
        canvas.Active = true;
        var item = new SceneObject("item", view.Content.Object).Add<LayoutRect>();
        item.Size = new(100, 50);
        // Places are measured from the middle of the content, upwards. For item 3 that is 225 - 25
        // - 300 = -100, so its middle lies 325 below the top; the view must start at 275, and 1 -
        // 275 / 350 gives 0.214. For item 0 the view can't go above the top, hence 1.
        item.Place = new(0, view.Content.Size.Y / 2 - 25 - wanted * 100);
        location.stage.Wait(1);
        var before = item.Position.Y;

        centring.CenterOnItem(item, 0.5f);
        location.stage.Frames(5);
        // Looked at early as well, since a short list must not even move for a moment.
        if (items == 1) Assert.Equal(before, item.Position.Y, 0.01f);
        location.stage.Wait(1);
        Assert.Equal(expected, view.Position.Y, 0.01f);
    }

    [Theory]
    [InlineData(1.2f, true, "down long up")]
    [InlineData(0.5f, true, "down up")]
    [InlineData(0.5f, false, "down up")]
    public void ALongPressIsToldApartFromAShortOne(float seconds, bool staysOn, string expected)
    {
        using var location = new Location();
        var button = new SceneObject("Button").Add<LongPressButton>();
        var heard = new List<string>();
        button.onPointerDown += _ => heard.Add("down");
        button.onLongPress += _ => heard.Add("long");
        button.onPointerUp += _ => heard.Add("up");
        location.stage.Frames(1);
        button.Pressed(default);
        location.stage.Wait(seconds);
        // Leaving the button ends the press just as releasing does, and is heard as "up".
        if (staysOn) button.Released(default);
        else button.Left(default);
        // Time enough for a long press to be told late, which must not happen once the press has
        // ended.
        location.stage.Wait(2);
        Assert.Equal(expected, string.Join(' ', heard));
    }

    [Fact]
    public void TheBackKeyReachesTheLastOfTheHighestOrder()
    {
        using var location = new Location();
        var heard = new List<string>();
        var handlers = new List<OnBack>();
        foreach (var (name, order) in new[] { ("room", 0), ("game", 5), ("panel", 5), ("late room", 0) })
        {
            handlers.Add(new(() => heard.Add(name)));
            BackButtonHandler.Handler.AddHandler(handlers[^1], order);
        }
        location.stage.Frames(1);
        // Takes away the handler that has just answered, so the next press must reach the one
        // behind it: the later of two with the same order, and the higher order first.
        foreach (var gone in new[] { 2, 1, 3, 0 })
        {
            location.stage.Press(Key.Back);
            BackButtonHandler.Handler.RemoveHandler(handlers[gone]);
        }
        // With no handler left, the key must pass without being heard.
        location.stage.Press(Key.Back);
        Assert.Equal(["panel", "game", "late room", "room"], heard);
    }
}
