using System.Runtime.InteropServices;

namespace Wrenfold.Engine;

/// <summary>
/// Draws quads and holds textures. The window brings one that uses OpenGL; without a window pictures are drawn in
/// memory, and only those that someone may read.
/// </summary>
public abstract class GraphicsDevice
{
    /// <summary>Pictures are handed over in bands of so many pixels at most, which share one small array.</summary>
    static readonly uint[] band = new uint[1 << 14];

    public static GraphicsDevice Current { get; set; } = new MemoryDevice();

    /// <summary>Whether anyone sees the window's picture.</summary>
    public abstract bool HasWindow { get; }

    /// <summary>Takes a part, given in pixels; the rest stays. Four bytes a pixel, alpha multiplied in, lowest row first.</summary>
    public abstract void Upload(Texture texture, Rect part, ReadOnlySpan<byte> pixels);

    /// <summary>Takes a whole picture whose alpha is not multiplied in yet, and works out its smaller levels.</summary>
    internal void Upload(Texture texture, ReadOnlySpan<ColorBytes> pixels)
    {
        var most = band.Length / texture.Width;
        for (int row = 0, rows; row < texture.Height; row += rows)
        {
            rows = Math.Min(most, texture.Height - row);
            var part = pixels.Slice(row * texture.Width, rows * texture.Width);
            for (var i = 0; i < part.Length; i++) band[i] = Multiply(part[i]);
            Upload(texture, new(0, row, texture.Width, rows), MemoryMarshal.AsBytes(band.AsSpan(0, part.Length)));
        }
        texture.LevelsAreStale = true;
    }

    public abstract void Release(uint texture);

    /// <summary>Clears a part of a target, given in pixels.</summary>
    public abstract void Clear(DrawTarget target, Rect part, Color color);

    /// <summary>Draws quads into a part of a target. The view brings their places to -1 to 1 on both axes.</summary>
    public abstract void Draw(DrawTarget target, Rect part, in Matrix3x2 view, Batcher batcher);

    /// <summary>Repeats one column of the window's picture all over a part of it, given in pixels, in which it does not lie.</summary>
    public abstract void Spread(float column, Rect part);

    public abstract void Read(DrawTarget target, Rect part, Span<ColorBytes> pixels);

    static uint Multiply(ColorBytes pixel)
    {
        if (pixel.A == 255) return (uint)(pixel.R | pixel.G << 8 | pixel.B << 16) | 0xff000000;
        if (pixel.A == 0) return 0;
        return One(pixel.R) | One(pixel.G) << 8 | One(pixel.B) << 16 | (uint)pixel.A << 24;

        uint One(byte channel) => (uint)((channel * pixel.A + 127) / 255);
    }

    /// <summary>Brings a pixel of the device back to what code reads.</summary>
    private protected static ColorBytes Divide(uint pixel)
    {
        var alpha = pixel >> 24;
        return new(One(pixel), One(pixel >> 8), One(pixel >> 16), (byte)alpha);

        byte One(uint channel) => alpha == 0 ? (byte)0 : (byte)Math.Min(255, ((channel & 255) * 255 + alpha / 2) / alpha);
    }

    private protected static void Divide(Span<ColorBytes> pixels)
    {
        var packed = MemoryMarshal.Cast<ColorBytes, uint>(pixels);
        for (var i = 0; i < pixels.Length; i++)
            if (packed[i] >> 24 is not (0 or 255)) pixels[i] = Divide(packed[i]);
    }
}
