using System.Runtime.InteropServices;
using SkiaSharp;

namespace Wrenfold.Engine;

/// <summary>
/// A picture that sprites show parts of. Its pixels may also be in memory, where code reads and writes them; a change
/// shows after <see cref="Upload"/>. The lowest row comes first.
/// </summary>
public class Texture : EngineObject
{
    static Texture? white;
    ColorBytes[]? pixels;

    public Texture(int width, int height, bool repeats = false) => Stack = new(this, width, height) { Repeats = repeats };

    internal Texture(TextureStack stack, int page) => (Stack, Page) = (stack, page);

    /// <summary>One white pixel, for whatever has a colour but no picture.</summary>
    public static Texture White => white ??= Filled(Color.White);

    public TextureStack Stack { get; }
    public int Page { get; }
    public int Width => Stack.Width;
    public int Height => Stack.Height;
    public Vector2 Size => new(Width, Height);

    /// <summary>Whether there is a copy in memory.</summary>
    public bool HasPixels => pixels != null;

    /// <summary>The copy in memory, which the first use makes, all clear.</summary>
    public Span<ColorBytes> Pixels => pixels ??= new ColorBytes[Width * Height];

    public ColorBytes this[int x, int y]
    {
        get => Pixels[y * Width + x];
        set => Pixels[y * Width + x] = value;
    }

    /// <summary>Shows what is in memory.</summary>
    public void Upload(bool dropPixels = false)
    {
        GraphicsDevice.Current.Upload(this, Pixels);
        if (dropPixels) DropPixels();
    }

    public void DropPixels() => pixels = null;

    /// <summary>Reads a PNG or JPEG file; null when it is neither. It still has to be uploaded.</summary>
    public static Texture? Decode(ReadOnlySpan<byte> file)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        if (codec == null) return null;
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        var texture = new Texture(info.Width, info.Height);
        var rows = MemoryMarshal.AsBytes(texture.Pixels);
        unsafe
        {
            fixed (byte* begin = rows)
                if (codec.GetPixels(info, (nint)begin) is not (SKCodecResult.Success or SKCodecResult.IncompleteInput)) return null;
        }
        Flip(rows, info.RowBytes);
        return texture;
    }

    public byte[] EncodePng() => Encode(SKEncodedImageFormat.Png, 100);

    public byte[] EncodeJpeg(int quality = 75) => Encode(SKEncodedImageFormat.Jpeg, quality);

    byte[] Encode(SKEncodedImageFormat format, int quality)
    {
        var info = new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        var rows = MemoryMarshal.AsBytes(Pixels).ToArray();
        Flip(rows, info.RowBytes);
        using var image = SKImage.FromPixelCopy(info, rows);
        using var data = image.Encode(format, quality);
        return data.ToArray();
    }

    /// <summary>Files begin with the highest row, textures with the lowest.</summary>
    static void Flip(Span<byte> rows, int length)
    {
        Span<byte> kept = new byte[length];
        for (int low = 0, high = rows.Length - length; low < high; low += length, high -= length)
        {
            rows.Slice(low, length).CopyTo(kept);
            rows.Slice(high, length).CopyTo(rows[low..]);
            kept.CopyTo(rows[high..]);
        }
    }

    static Texture Filled(Color color)
    {
        var texture = new Texture(1, 1) { Name = "White", [0, 0] = color };
        texture.Upload();
        return texture;
    }

    private protected override void TakeAway()
    {
        base.TakeAway();
        if (Stack.Count == 1) Stack.Release();
        pixels = null;
    }
}
