using System.Runtime.InteropServices;

namespace Wrenfold.Engine;

/// <summary>The sprites of an atlas file, ready to be drawn. Without a window the pixels stay where they are.</summary>
public sealed class Atlas
{
    readonly Dictionary<string, Sprite> sprites = [];
    readonly List<TextureStack> stacks = [];

    public Atlas(string path)
    {
        var file = AtlasFile.Open(path);
        var textures = new Texture[file.Pages.Length];
        foreach (var same in Enumerable.Range(0, textures.Length).GroupBy(page => file.Pages[page]))
        {
            var stack = new TextureStack(same.Key.Width, same.Key.Height, same.Count(), AtlasPage.Levels) { IsTopFirst = true };
            stacks.Add(stack);
            foreach (var (at, page) in same.Index()) textures[page] = stack[at];
        }
        foreach (var sprite in file.Sprites) sprites[sprite.Name] = Make(sprite, textures[sprite.Page]);
        if (GraphicsDevice.Current.HasWindow) Upload(file, textures);
    }

    public IReadOnlyDictionary<string, Sprite> Sprites => sprites;

    /// <summary>Gives the memory of the pictures back. Its sprites read as removed from then on.</summary>
    public void Remove()
    {
        foreach (var sprite in sprites.Values) sprite.RemoveNow();
        foreach (var stack in stacks) stack.Release();
    }

    static Sprite Make(AtlasSprite from, Texture texture)
    {
        var rect = new Rect(from.X, texture.Height - from.Y - from.Height, from.Width, from.Height);
        return new(texture, rect, -from.Corner / from.Size, from.PixelsPerUnit, from.Border * from.PixelsPerUnit)
        {
            Name = from.Name,
            Outline = from.Outline,
            Points = from.Points,
        };
    }

    /// <summary>Several threads unpack, this one hands over what is ready.</summary>
    static void Upload(AtlasFile file, Texture[] textures)
    {
        var levels = Enumerable.Range(0, textures.Length * AtlasPage.Levels);
        foreach (var (page, level, pixels) in levels.AsParallel().AsOrdered().WithMergeOptions(ParallelMergeOptions.NotBuffered).Select(Unpack))
            textures[page].Stack.Upload(textures[page].Page, level, MemoryMarshal.AsBytes<uint>(pixels));

        (int, int, uint[]) Unpack(int number)
        {
            var (page, level) = (number / AtlasPage.Levels, number % AtlasPage.Levels);
            var pixels = new uint[file.Pages[page].Pixels(level)];
            file.ReadPixels(page, level, pixels);
            return (page, level, pixels);
        }
    }
}
