using System.Runtime.InteropServices;

namespace Wrenfold.Engine;

/// <summary>
/// The sprites of an atlas file. Their pixels are read when one is first seen, and go again when room is needed and none
/// was seen for long: of all the rooms of a location only a few lie in memory.
/// </summary>
public sealed class Atlas
{
    /// <summary>How many pixels all atlases together may hold; more only when more is seen at once.</summary>
    const long MostPixels = 12 << 20;

    static readonly List<Atlas> filled = [];

    readonly Dictionary<string, Sprite> sprites = [];
    readonly AtlasFile file;
    readonly TextureStack pages;

    public Atlas(string path)
    {
        file = AtlasFile.Open(path);
        pages = new(file.Width, file.Height, file.Pages, AtlasFile.Levels) { Fill = Fill };
        foreach (var sprite in file.Sprites)
            sprites[sprite.Name] = new(pages[sprite.Page], sprite.Rect, sprite.Pivot, sprite.PixelsPerUnit, sprite.Border)
            {
                Name = sprite.Name,
                Outline = sprite.Outline,
                Points = sprite.Points,
            };
    }

    public IReadOnlyDictionary<string, Sprite> Sprites => sprites;

    long Pixels => (long)file.Pages * file.Width * file.Height;

    /// <summary>Gives the memory of the pictures back. Its sprites read as removed from then on.</summary>
    public void Remove()
    {
        foreach (var sprite in sprites.Values) sprite.RemoveNow();
        Empty();
    }

    void Fill()
    {
        MakeRoom();
        filled.Add(this);
        for (var page = 0; page < file.Pages; page++) Upload(page);
    }

    void Empty()
    {
        filled.Remove(this);
        pages.Release();
    }

    void MakeRoom()
    {
        while (filled.Sum(atlas => atlas.Pixels) + Pixels > MostPixels)
        {
            var oldest = filled.MinBy(atlas => atlas.pages.LastShown);
            if (oldest == null || oldest.pages.LastShown >= Clock.FrameNumber - 1) return;
            oldest.Empty();
        }
    }

    /// <summary>Unpacks outside the managed memory, which would keep the room for long.</summary>
    unsafe void Upload(int page)
    {
        var pixels = (uint*)NativeMemory.Alloc((nuint)file.Pixels(0), sizeof(uint));
        try
        {
            for (var level = 0; level < AtlasFile.Levels; level++)
            {
                file.ReadPixels(page, level, new(pixels, file.Pixels(level)));
                pages.Upload(page, level, new(pixels, file.Pixels(level) * sizeof(uint)));
            }
        }
        finally
        {
            NativeMemory.Free(pixels);
        }
    }
}
