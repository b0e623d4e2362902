using System.Runtime.InteropServices;
using SkiaSharp;

namespace Wrenfold.Engine;

/// <summary>
/// A picture that sprites show parts of. Its pixels may also be in memory, where code reads and writes them; a change
/// shows after <see cref="Upload"/>. The lowest row comes first.
/// </summary>
public class Texture : EngineObject
{
    /// <summary>Pictures that come and go, as on a title page, share one array of up to so many pixels.</summary>
    const int MostSpare = 1 << 19;

    static Texture? white;
    static ColorBytes[]? spare;
    ColorBytes[]? pixels;

    public Texture(int width, int height, bool repeats = false)
    {
        (Width, Height, Repeats) = (width, height, repeats);
        Levels = 1 + BitOperations.Log2((uint)Math.Max(width, height));
    }

    ~Texture()
    {
        var handle = Handle;
        if (handle != 0) MainThread.Post(() => GraphicsDevice.Current.Release(handle));
    }

    /// <summary>One white pixel, for whatever has a colour but no picture.</summary>
    public static Texture White => white ??= Filled(Color.White);

    public int Width { get; }
    public int Height { get; }
    public Vector2 Size => new(Width, Height);

    /// <summary>Beyond its edges the picture starts anew instead of going on with its last pixels.</summary>
    public bool Repeats { get; }

    /// <summary>How many times the picture is kept, each half as large as the one before.</summary>
    public int Levels { get; init; }

    /// <summary>What the device knows it by; 0 before it was first used.</summary>
    internal uint Handle;

    /// <summary>The smaller levels no longer show what the first one does.</summary>
    internal bool LevelsAreStale;

    /// <summary>Whether it exists only since somebody made it, and no content has it.</summary>
    public bool IsMadeInPlay => this is not Picture;

    /// <summary>Whether there is a copy in memory.</summary>
    public bool HasPixels => pixels != null;

    /// <summary>The copy in memory, which the first use makes, all clear.</summary>
    public Span<ColorBytes> Pixels => (pixels ??= MakePixels(Width * Height)).AsSpan(0, Width * Height);

    public ColorBytes this[int x, int y]
    {
        get => Pixels[y * Width + x];
        set => Pixels[y * Width + x] = value;
    }

    /// <summary>Also of a picture that is not in memory; it is read anew each time.</summary>
    internal virtual Color ColorAt(int x, int y) => HasPixels ? this[x, y] : Color.Clear;

    /// <summary>Shows what is in memory.</summary>
    public void Upload(bool dropPixels = false)
    {
        GraphicsDevice.Current.Upload(this, Pixels);
        if (dropPixels) DropPixels();
    }

    public void DropPixels()
    {
        if (pixels is { Length: <= MostSpare } dropped && dropped.Length > (spare?.Length ?? 0)) spare = dropped;
        pixels = null;
    }

    /// <summary>For when no more of them come for a while.</summary>
    internal static void DropSpare() => spare = null;

    static ColorBytes[] MakePixels(int count)
    {
        // Pictures are also read on other threads.
        if (count > MostSpare || Interlocked.Exchange(ref spare, null) is not { } kept) return new ColorBytes[count];
        if (kept.Length < count) return new ColorBytes[count];
        Array.Clear(kept);
        return kept;
    }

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
        if (Handle != 0) GraphicsDevice.Current.Release(Handle);
        Handle = 0;
        pixels = null;
    }
}
