namespace Wrenfold.Tests;

public sealed class PhotographTests
{
    static SceneObject Picture(string name, Vector2 place, Vector2 size, Color color)
    {
        var thing = new SceneObject(name);
        thing.Transform.Position = place.At(0);
        var texture = new Texture((int)(size.X * 100), (int)(size.Y * 100));
        texture.Pixels.Fill(color);
        texture.Upload();
        thing.Add<SpriteDisplay>().Sprite = new(texture);
        return thing;
    }

    [Fact]
    public void ThePhotographedThingFillsThePictureAloneAndStaysWhereItIs()
    {
        using var location = new Location();
        var head = Picture("Head", new(110, 3), new(2, 1), Color.Red);
        Picture("Neighbour", new(110, 3.4f), new(4, 0.2f), Color.Blue);
        var photograph = (DrawTarget)WFEPhotograf.TakePhotograf(40, 40, head, Color.Clear, true, 1, 0, 0);
        Assert.Equal("photograph ofHead", photograph.Name);
        Assert.Equal(new(110, 3, 0), head.Transform.Position);
        // Twice as wide as high, it leaves a quarter of the picture free above and below.
        Assert.Equal(Color.Red, photograph.ReadPixel(1, 20));
        Assert.Equal(Color.Red, photograph.ReadPixel(38, 29));
        Assert.Equal(Color.Clear, photograph.ReadPixel(20, 5));
        Assert.Equal(Color.Clear, photograph.ReadPixel(20, 35));
    }
}
