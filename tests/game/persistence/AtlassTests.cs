/*
 * Checks how rectangles are cut from a free area and how pictures are gathered on shared textures.
 * The first test follows the packer's list of free rectangles by exact numbers; the second sees
 * the packing only through the texture and place of each sprite.
 */
namespace Wrenfold.Tests;

public sealed class AtlassTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    static GuillotinePacker.Place Insert(GuillotinePacker packer, int width, int height) =>
        packer.Insert(width, height, FreeRectChoiceHeuristic.RectBestAreaFit, GuillotineSplitHeuristic.SplitMinimizeArea);

    [Fact]
    public void ThePackerCutsWhatIsLeft()
    {
        var packer = new GuillotinePacker(1024, 1024);
        Assert.Equal(new(0, 0, 104, 54), Insert(packer, 104, 54));
        // What is left is a full-width part of height 1024 - 54 = 970 and a strip beside the piece
        // of width 1024 - 104 = 920.
        Assert.Equal([new(0, 54, 1024, 970), new(104, 0, 920, 54)], packer.FreeRectangles);
        // One row more than the 970 available: a height of 0 reports failure, and the free list
        // must stay as it was.
        Assert.Equal(0, Insert(packer, 1024, 971).Height);
        Assert.Equal(2, packer.FreeRectangles.Count);
        Assert.Equal(new(104, 0, 920, 54), Insert(packer, 920, 54));
    }

    [Fact]
    public void PicturesShareAnAtlasWhileThereIsRoom()
    {
        var sheet = new Texture(64, 32);
        for (var x = 0; x < 64; x++)
            for (var y = 0; y < 32; y++) sheet[x, y] = x < 32 ? Color.White : new Color(1, 0, 0, 1);
        sheet.Upload();
        var atlasses = new AtlassBuilder(128, 128);
        var right = atlasses.CreateSprite(sheet, new(32, 0, 32, 32), "right", new(0.5f), 100, default);
        var whole = atlasses.CreateSprite(sheet, new(0, 0, 64, 32), "whole", new(0.5f), 100, default);
        // The sprite starts at 2, 2 because of a margin of two pixels.
        Assert.Equal((new Rect(2, 2, 32, 32), "right"), (right.Rect, right.Name));
        Assert.Same(right.Texture, whole.Texture);

        // With the margin on both sides, 124 + 2 * 2 = 128 fills an empty atlas exactly, so a used
        // one cannot take it. At 125 no atlas can, and the sprite keeps its source texture.
        var filling = atlasses.CreateSprite(new(124, 124), new(0, 0, 124, 124), "filling", new(0.5f), 100, default);
        Assert.NotSame(right.Texture, filling.Texture);
        var tooLarge = new Texture(125, 10);
        Assert.Same(tooLarge, atlasses.CreateSprite(tooLarge, new(0, 0, 125, 10), "too large", new(0.5f), 100, default).Texture);
    }
}
