using System.Buffers;
using System.Text;

namespace Wrenfold.Engine;

/// <summary>
/// Pictures packed together on pages of one size: the list of sprites is read at once, pixels only when asked for.
/// Pixels are RGBA with alpha already multiplied in, the lowest row first. Each level is half as large as the one before.
/// </summary>
public sealed class AtlasFile
{
    /// <summary>Pictures keep so much distance that this many levels never mix two of them.</summary>
    public const int Levels = 4;

    /// <summary>The sides of a page are multiples of this, so that every level has whole pixels.</summary>
    public const int Grid = 1 << (Levels - 1);

    const int Mark = 0x31414657; // "WFA1"

    readonly string path;
    readonly (long Start, int Length)[] packed;

    AtlasFile(string path, int width, int height, (long, int)[] packed, AtlasSprite[] sprites) =>
        (this.path, Width, Height, this.packed, Sprites) = (path, width, height, packed, sprites);

    public int Width { get; }
    public int Height { get; }
    public int Pages => packed.Length / Levels;
    public AtlasSprite[] Sprites { get; }

    /// <summary>Reads the list of sprites. A file that is no atlas, or a damaged one, gives an <see cref="InvalidDataException"/>.</summary>
    public static AtlasFile Open(string path)
    {
        using var reader = new BinaryReader(File.OpenRead(path), Encoding.UTF8);
        try
        {
            if (reader.ReadInt32() != Mark) throw Damaged(path);

            var (width, height) = (reader.ReadInt32(), reader.ReadInt32());
            var packed = ReadList(reader, r => (Start: 0L, Length: r.ReadInt32()));
            var sprites = ReadList(reader, ReadSprite);
            var start = reader.BaseStream.Position;
            for (var i = 0; i < packed.Length; i++)
            {
                packed[i].Start = start;
                start += packed[i].Length;
            }

            return start == reader.BaseStream.Length ? new(path, width, height, packed, sprites) : throw Damaged(path);
        }
        catch (Exception e) when (e is EndOfStreamException or OverflowException or FormatException)
        {
            throw Damaged(path);
        }
    }

    /// <summary>How many pixels a level of a page has.</summary>
    public int Pixels(int level) => (Width >> level) * (Height >> level);

    /// <summary>Unpacks one level of a page. May run on any thread.</summary>
    public void ReadPixels(int page, int level, Span<uint> pixels)
    {
        var (start, length) = packed[page * Levels + level];
        var bytes = ArrayPool<byte>.Shared.Rent(length);
        try
        {
            using var file = File.OpenHandle(path);
            if (RandomAccess.Read(file, bytes.AsSpan(0, length), start) != length) throw Damaged(path);
            if (!PixelRuns.Unpack(bytes.AsSpan(0, length), pixels[..Pixels(level)], Width >> level)) throw Damaged(path);
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(bytes);
        }
    }

    /// <summary>Writes an atlas. The pixels are those of the first page, level by level, then those of the next.</summary>
    public static void Write(string path, int width, int height, uint[][] pixels, AtlasSprite[] sprites)
    {
        var packed = new byte[pixels.Length][];
        Parallel.For(0, pixels.Length, i => packed[i] = PixelRuns.Pack(pixels[i], width >> i % Levels));

        using var writer = new BinaryWriter(File.Create(path), Encoding.UTF8);
        writer.Write(Mark);
        writer.Write(width);
        writer.Write(height);
        WriteList(writer, packed, level => writer.Write(level.Length));
        WriteList(writer, sprites, sprite => WriteSprite(writer, sprite));
        foreach (var level in packed) writer.Write(level);
    }

    static AtlasSprite ReadSprite(BinaryReader reader) => new()
    {
        Name = reader.ReadString(),
        Page = reader.ReadInt32(),
        Rect = new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle()),
        Pivot = ReadPlace(reader),
        PixelsPerUnit = reader.ReadSingle(),
        Border = new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle()),
        Outline = ReadList(reader, ReadPlace),
        Points = ReadList(reader, r => (r.ReadString(), ReadPlace(r)))
    };

    static void WriteSprite(BinaryWriter writer, AtlasSprite sprite)
    {
        writer.Write(sprite.Name);
        writer.Write(sprite.Page);
        WritePlace(writer, sprite.Rect.Corner);
        WritePlace(writer, sprite.Rect.Size);
        WritePlace(writer, sprite.Pivot);
        writer.Write(sprite.PixelsPerUnit);
        for (var side = 0; side < 4; side++) writer.Write(sprite.Border[side]);
        WriteList(writer, sprite.Outline, place => WritePlace(writer, place));
        WriteList(writer, sprite.Points, point =>
        {
            writer.Write(point.Name);
            WritePlace(writer, point.Place);
        });
    }

    static T[] ReadList<T>(BinaryReader reader, Func<BinaryReader, T> read)
    {
        var list = new T[reader.ReadUInt16()];
        for (var i = 0; i < list.Length; i++) list[i] = read(reader);
        return list;
    }

    static void WriteList<T>(BinaryWriter writer, T[] list, Action<T> write)
    {
        writer.Write(checked((ushort)list.Length));
        foreach (var item in list) write(item);
    }

    static Vector2 ReadPlace(BinaryReader reader) => new(reader.ReadSingle(), reader.ReadSingle());

    static void WritePlace(BinaryWriter writer, Vector2 place)
    {
        writer.Write(place.X);
        writer.Write(place.Y);
    }

    static InvalidDataException Damaged(string path) => new($"{path} is damaged, or no atlas");
}
