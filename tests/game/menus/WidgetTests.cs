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
        Assert.Equal(1, given.X, 0.01f);
        Assert.Equal(middle.X, stick.joystick.Position.X, 0.5f);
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
        Assert.Equal(3, inventory.GetMaxPageNum());
        inventory.CurrentPage = -1;
        inventory.SetupCurrentPage();
        Assert.Equal((2, "slot 0"), (inventory.CurrentPage, inventory.objects[6].Parent!.Name));
        inventory.CurrentPage++;
        Assert.Equal(0, inventory.CurrentPage);
    }
}
