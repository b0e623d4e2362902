/*
 * Checks that pixels survive encoding, drawing and cutting. Textures are filled through their
 * indexer and uploaded before they serve as a source for drawing. Results are read from a
 * DrawTarget with ReadPixel, or through its indexer after ReadBack.
 */
namespace Wrenfold.Engine.Tests;

public sealed class TextureTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void FilesKeepEveryPixelInItsPlace()
    {
        // The half-transparent pixel has uneven parts, so PNG must keep colour and alpha exactly,
        // without rounding.
        var texture = new Texture(3, 2) { [0, 0] = Color.Red, [2, 0] = new ColorBytes(10, 200, 30, 100), [1, 1] = Color.Blue };
        var read = Texture.Decode(texture.EncodePng())!;
        Assert.Equal(texture.Pixels.ToArray(), read.Pixels.ToArray());
        // JPEG loses detail, so only its width is compared; the height comes from the PNG.
        Assert.Equal((3, 2), (Texture.Decode(texture.EncodeJpeg())!.Width, read.Height));
        Assert.Null(Texture.Decode("no picture"u8));
    }

    [Fact]
    public void ATargetKeepsWhatWasDrawnOnIt()
    {
        var board = new DrawTarget(30, 20);
        board.Clear(Color.Green);
        board.Fill(new(0, 0, 10, 5), Color.Red);
        var chalk = new Texture(2, 2) { [0, 0] = Color.White, [1, 0] = Color.White, [0, 1] = Color.Blue, [1, 1] = Color.Blue };
        chalk.Upload();
        // The chalk is stretched from 2 by 2 to 10 by 20, so its row 0 covers board rows 0 to 9
        // and row 1 covers 10 to 19.
        board.Draw(chalk, new(20, 0, 10, 20));

        Assert.Equal(Color.Red, board.ReadPixel(5, 2));
        Assert.Equal(Color.Green, board.ReadPixel(5, 8));
        Assert.Equal(Color.White, board.ReadPixel(25, 1));
        Assert.Equal(Color.Blue, board.ReadPixel(25, 18));

        board.Fill(new(0, 0, 30, 20), Color.White.Faded(0.5f));
        board.ReadBack();
        // Half white over green lifts red from 0 to about 127.5; the range allows for rounding.
        // Green is already full and stays 255.
        Assert.InRange(board[5, 8].R, 126, 129);
        Assert.Equal(255, board[5, 8].G);

        var part = board.Capture(new(20, 10, 10, 10));
        Assert.Equal((10, 10), (part.Width, part.Height));
        // Pixel (5, 8) of the part is (25, 18) of the board: blue under half white, so blue stays
        // 255.
        Assert.Equal(255, part[5, 8].B);
    }

    [Fact]
    public void AMaterialOfContentTakesASpriteAsItsPattern()
    {
        var page = new Texture(8, 8);
        for (var x = 4; x < 8; x++)
            for (var y = 4; y < 8; y++) page[x, y] = Color.Red;
        page.Upload();
        // The sprite covers only the red quarter of the page, and the last two numbers of Vector
        // become the scale.
        var content = new MaterialContent { Base = Material.Surface, Values = [new() { Name = "_Picture", Picture = new(page, new(4, 4, 4, 4), default), Vector = new(0, 0, 3, 1) }] };
        var (picture, _, scale) = content.Make("waves").Picture;
        Assert.Equal((4, 4, true, new Vector2(3, 1)), (picture!.Width, picture.Height, picture.Repeats, scale));
        // The picture is a 4 by 4 cutout, so its (2, 2) is (6, 6) of the page.
        Assert.Equal(Color.Red, ((DrawTarget)picture).ReadPixel(2, 2));
    }
}
