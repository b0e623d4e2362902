namespace Wrenfold.Engine;

/// <summary>A texture that can be drawn into, at any time. It keeps what is on it until it is cleared.</summary>
public sealed class DrawTarget : Texture
{
    static readonly Batcher batcher = new();

    /// <summary>The picture of the window. It is as large as <see cref="Engine.Screen"/> says.</summary>
    public static DrawTarget Window { get; } = new(1, 1) { Name = "Window" };

    public DrawTarget(int width, int height, bool repeats = false) : base(width, height, repeats) { }

    /// <summary>A copy of one sprite alone, which begins anew beyond its edges: the pattern of a surface.</summary>
    public static DrawTarget Tile(Sprite sprite)
    {
        var (part, size) = (sprite.Part, sprite.Rect.Size);
        var tile = new DrawTarget((int)size.X, (int)size.Y, repeats: true) { Name = sprite.Name };
        tile.Draw(sprite.Texture, new Rect(part.X, part.Y, part.Z - part.X, part.W - part.Y), new Rect(0, 0, size.X, size.Y));
        return tile;
    }

    public bool IsWindow => this == Window;

    /// <summary>Its size in pixels, which changes for the window.</summary>
    public Vector2 Extent => IsWindow ? Screen.Size : Size;

    public void Clear(Color color) => GraphicsDevice.Current.Clear(this, new(0, 0, Extent.X, Extent.Y), color);

    /// <summary>Draws a picture into a rectangle, in pixels from the lower left corner.</summary>
    public void Draw(Texture texture, Rect place, Color? color = null, Material? material = null) =>
        Draw(texture, new(0, 0, 1, 1), place, color, material);

    /// <summary>Draws a part of a picture, given in shares of its size.</summary>
    public void Draw(Texture texture, Rect part, Rect place, Color? color = null, Material? material = null)
    {
        batcher.Clear();
        ref var quad = ref batcher.Add(1, new(texture, material))[0];
        quad.SetPlace(place.Corner, new(place.Right, place.Y), new(place.Right, place.Top), new(place.X, place.Top));
        quad.SetPicture(new(part.X, part.Y, part.Right, part.Top));
        quad.SetColor(Quad.Pack(color ?? Color.White));
        Draw(batcher);
    }

    /// <summary>Draws quads whose places are pixels.</summary>
    public void Draw(Batcher quads) => GraphicsDevice.Current.Draw(this, new(0, 0, Extent.X, Extent.Y), PixelView, quads);

    /// <summary>Fills a rectangle with a colour.</summary>
    public void Fill(Rect place, Color color, Material? material = null) => Draw(White, place, color, material);

    /// <summary>Takes the picture into memory. It waits for the device: not for every frame.</summary>
    public void ReadBack() => GraphicsDevice.Current.Read(this, new(0, 0, Width, Height), Pixels);

    /// <summary>One pixel, as it was drawn last.</summary>
    public Color ReadPixel(int x, int y)
    {
        Span<ColorBytes> pixel = stackalloc ColorBytes[1];
        GraphicsDevice.Current.Read(this, new(x, y, 1, 1), pixel);
        return pixel[0];
    }

    /// <summary>A texture of its own with what is on this one now, or on a part of it in pixels.</summary>
    public Texture Capture(Rect? part = null)
    {
        var from = part ?? new(0, 0, Extent.X, Extent.Y);
        var copy = new Texture((int)from.Width, (int)from.Height);
        GraphicsDevice.Current.Read(this, from, copy.Pixels);
        copy.Upload();
        return copy;
    }

    /// <summary>Brings pixels to -1 to 1 on both axes.</summary>
    internal Matrix3x2 PixelView => Matrix3x2.CreateScale(2 / Extent.X, 2 / Extent.Y) * Matrix3x2.CreateTranslation(-1, -1);
}
