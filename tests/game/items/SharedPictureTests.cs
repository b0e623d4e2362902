using Wrenfold.Custom;

namespace Wrenfold.Tests;

public sealed class SharedPictureTests
{
    /// <summary>One leads on, the other back. Each goes on from what is shown, and tomorrow both begin with that.</summary>
    [Fact]
    public void TwoButtonsTurnOnePicture()
    {
        using var world = new SharedWorld();
        var app = world.Open();
        Sprite Picture(string name) => new(new Texture(100, 100)) { Name = name };
        Sprite[] row = [Picture("red"), Picture("green"), Picture("blue")];
        var picture = new SceneObject("picture", SharedWorld.Hierarchy()).Add<SpriteDisplay>();
        var on = Button<WFCHomeOnClickSprite>("on", 108, button => (button.sprites, button.spriteRenderer) = (row, picture));
        var back = Button<WFCMallOnClickSprite>("back", 112, button => (button.sprites, button.spriteRenderer) = ([row[0], row[2], row[1]], picture));
        app.stage.Frames(2);

        app.finger.Tap(on.WorldPosition).Rest(0.2f);
        Assert.Equal("green", picture.Sprite!.Name);
        app.finger.Tap(back.WorldPosition).Rest(0.2f);
        Assert.Equal("red", picture.Sprite!.Name);
        app.finger.Tap(back.WorldPosition).Rest(0.2f);
        Assert.Equal("blue", picture.Sprite!.Name);
        SharedWorld.Save();
        Assert.Equal((2, 1), (on.Object.First<WFCHomeOnClickSprite>()!.currentSprite, back.Object.First<WFCMallOnClickSprite>()!.currentSprite));

        static WFClickableObject Button<T>(string name, float x, Action<T> set) where T : Component =>
            Location.Clickable<WFClickableObject>(name, new(x, 3), button => set(button.Object.Add<T>()));
    }
}
