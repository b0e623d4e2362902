using System.Runtime.InteropServices;

namespace Wrenfold.Engine;

/// <summary>The sprites of an atlas file, ready to be drawn. Without a window the pixels stay where they are.</summary>
public sealed class Atlas
{
    readonly Dictionary<string, Sprite> sprites = [];
    readonly TextureStack pages;

    public Atlas(string path)
    {
        var file = AtlasFile.Open(path);
        pages = new(file.Width, file.Height, file.Pages, AtlasFile.Levels);
        foreach (var sprite in file.Sprites)
            sprites[sprite.Name] = new(pages[sprite.Page], sprite.Rect, sprite.Pivot, sprite.PixelsPerUnit, sprite.Border)
            {
                Name = sprite.Name,
                Outline = sprite.Outline,
                Points = sprite.Points,
            };
        if (GraphicsDevice.Current.HasWindow) Upload(file);
    }

    public IReadOnlyDictionary<string, Sprite> Sprites => sprites;

    /// <summary>Gives the memory of the pictures back. Its sprites read as removed from then on.</summary>
    public void Remove()
    {
        foreach (var sprite in sprites.Values) sprite.RemoveNow();
        pages.Release();
    }

    /// <summary>Several threads unpack, this one hands over what is ready.</summary>
    void Upload(AtlasFile file)
    {
        var levels = Enumerable.Range(0, file.Pages * AtlasFile.Levels);
        foreach (var (page, level, pixels) in levels.AsParallel().AsOrdered().WithMergeOptions(ParallelMergeOptions.NotBuffered).Select(Unpack))
            pages.Upload(page, level, MemoryMarshal.AsBytes<uint>(pixels));

        (int, int, uint[]) Unpack(int number)
        {
            var (page, level) = (number / AtlasFile.Levels, number % AtlasFile.Levels);
            var pixels = new uint[file.Pixels(level)];
            file.ReadPixels(page, level, pixels);
            return (page, level, pixels);
        }
    }
}
