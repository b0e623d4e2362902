namespace Wrenfold.Engine;

/// <summary>The sprites of an atlas file. Their pixels are read when they are seen: see <see cref="Pictures"/>.</summary>
public sealed class Atlas
{
    readonly Dictionary<string, Sprite> sprites = [];

    public Atlas(string path)
    {
        var file = AtlasFile.Open(path, out var list);
        foreach (var (index, sprite) in list.Index())
            sprites[sprite.Name] = new(new Picture(file, index, sprite.Width, sprite.Height), sprite.Rect, sprite.Pivot, sprite.PixelsPerUnit, sprite.Border)
            {
                Name = sprite.Name,
                Outline = sprite.Outline,
            };
    }

    public IReadOnlyDictionary<string, Sprite> Sprites => sprites;

    /// <summary>Gives the room of its pictures to others. Its sprites read as removed from then on.</summary>
    public void Remove()
    {
        foreach (var sprite in sprites.Values)
        {
            sprite.Texture.RemoveNow();
            sprite.RemoveNow();
        }
    }
}
