using System.Text;

namespace Wrenfold.Engine;

/// <summary>Measures of one page of an atlas; each level is half as large as the one before.</summary>
public readonly record struct AtlasPage(int Width, int Height)
{
    /// <summary>Pictures keep so much distance that this many levels never mix two of them.</summary>
    public const int Levels = 4;

    /// <summary>Sides are multiples of this, so that every level has whole pixels.</summary>
    public const int Grid = 1 << (Levels - 1);

    public int Pixels(int level) => (Width >> level) * (Height >> level);
}

/// <summary>
/// Pictures packed together: the list of sprites is read at once, the pixels only when they are asked for.
/// Pixels are RGBA with alpha already multiplied in, rows from top to bottom.
/// </summary>
public sealed class AtlasFile
{
    const int Mark = 0x31414657; // "WFA1"

    readonly string path;
    readonly (long Start, int Length)[] packed;

    public AtlasPage[] Pages { get; }
    public AtlasSprite[] Sprites { get; }

    AtlasFile(string path, AtlasPage[] pages, (long, int)[] packed, AtlasSprite[] sprites)
    {
        this.path = path;
        this.packed = packed;
        Pages = pages;
        Sprites = sprites;
    }

    /// <summary>Reads the list of sprites. A file that is no atlas, or a damaged one, gives an <see cref="InvalidDataException"/>.</summary>
    public static AtlasFile Open(string path)
    {
        using var reader = new BinaryReader(File.OpenRead(path), Encoding.UTF8);
        try
        {
            if (reader.ReadInt32() != Mark) throw new InvalidDataException($"{path} is no atlas");

            var pages = new AtlasPage[reader.ReadInt32()];
            var packed = new (long Start, int Length)[pages.Length * AtlasPage.Levels];
            for (var i = 0; i < pages.Length; i++) pages[i] = new(reader.ReadInt32(), reader.ReadInt32());
            for (var i = 0; i < packed.Length; i++) packed[i].Length = reader.ReadInt32();

            var sprites = new AtlasSprite[reader.ReadInt32()];
            for (var i = 0; i < sprites.Length; i++) sprites[i] = ReadSprite(reader);

            var start = reader.BaseStream.Position;
            for (var i = 0; i < packed.Length; i++)
            {
                packed[i].Start = start;
                start += packed[i].Length;
            }

            if (start != reader.BaseStream.Length) throw new InvalidDataException($"{path} is damaged");
            return new(path, pages, packed, sprites);
        }
        catch (Exception e) when (e is EndOfStreamException or OverflowException or FormatException)
        {
            throw new InvalidDataException($"{path} is damaged", e);
        }
    }

    /// <summary>Unpacks one level of a page. May run on any thread.</summary>
    public void ReadPixels(int page, int level, Span<uint> pixels)
    {
        var (start, length) = packed[page * AtlasPage.Levels + level];
        var bytes = System.Buffers.ArrayPool<byte>.Shared.Rent(length);
        try
        {
            using var file = File.OpenHandle(path);
            if (RandomAccess.Read(file, bytes.AsSpan(0, length), start) != length) throw new InvalidDataException($"{path} is damaged");
            PixelRuns.Unpack(bytes.AsSpan(0, length), pixels[..Pages[page].Pixels(level)], Pages[page].Width >> level);
        }
        finally
        {
            System.Buffers.ArrayPool<byte>.Shared.Return(bytes);
        }
    }

    /// <summary>Writes an atlas; the pixels come page by page, each with its levels.</summary>
    public static void Write(string path, AtlasPage[] pages, uint[][] pixels, AtlasSprite[] sprites)
    {
        var packed = new byte[pixels.Length][];
        Parallel.For(0, pixels.Length, i =>
            packed[i] = PixelRuns.Pack(pixels[i], pages[i / AtlasPage.Levels].Width >> i % AtlasPage.Levels));

        using var writer = new BinaryWriter(File.Create(path), Encoding.UTF8);
        writer.Write(Mark);
        writer.Write(pages.Length);
        foreach (var page in pages)
        {
            writer.Write(page.Width);
            writer.Write(page.Height);
        }

        foreach (var level in packed) writer.Write(level.Length);
        writer.Write(sprites.Length);
        foreach (var sprite in sprites) WriteSprite(writer, sprite);
        foreach (var level in packed) writer.Write(level);
    }

    static AtlasSprite ReadSprite(BinaryReader reader) => new()
    {
        Name = reader.ReadString(),
        Page = reader.ReadInt32(),
        X = reader.ReadInt32(),
        Y = reader.ReadInt32(),
        Width = reader.ReadInt32(),
        Height = reader.ReadInt32(),
        PixelsPerUnit = reader.ReadSingle(),
        Corner = ReadPlace(reader),
        Border = new(ReadPlace(reader), reader.ReadSingle(), reader.ReadSingle()),
        Outline = ReadList(reader, ReadPlace),
        Points = ReadList(reader, r => (r.ReadString(), ReadPlace(r)))
    };

    static void WriteSprite(BinaryWriter writer, AtlasSprite sprite)
    {
        writer.Write(sprite.Name);
        writer.Write(sprite.Page);
        writer.Write(sprite.X);
        writer.Write(sprite.Y);
        writer.Write(sprite.Width);
        writer.Write(sprite.Height);
        writer.Write(sprite.PixelsPerUnit);
        WritePlace(writer, sprite.Corner);
        for (var side = 0; side < 4; side++) writer.Write(sprite.Border[side]);

        writer.Write7BitEncodedInt(sprite.Outline.Length);
        foreach (var point in sprite.Outline) WritePlace(writer, point);
        writer.Write7BitEncodedInt(sprite.Points.Length);
        foreach (var (name, place) in sprite.Points)
        {
            writer.Write(name);
            WritePlace(writer, place);
        }
    }

    static T[] ReadList<T>(BinaryReader reader, Func<BinaryReader, T> read)
    {
        var list = new T[reader.Read7BitEncodedInt()];
        for (var i = 0; i < list.Length; i++) list[i] = read(reader);
        return list;
    }

    static Vector2 ReadPlace(BinaryReader reader) => new(reader.ReadSingle(), reader.ReadSingle());

    static void WritePlace(BinaryWriter writer, Vector2 place)
    {
        writer.Write(place.X);
        writer.Write(place.Y);
    }
}
