using System.Buffers;
using System.Buffers.Binary;
using System.Text;

namespace Wrenfold.Engine;

/// <summary>Takes some rows of one level of a picture.</summary>
public delegate void RowTaker(int level, int firstRow, int rows, ReadOnlySpan<uint> pixels);

/// <summary>
/// Pictures, each packed by itself: the list of sprites is read at once, pixels only when asked for. They are RGBA with
/// alpha already multiplied in, the lowest row first. Each level is half as large as the one before. A picture comes in
/// the size that the window needs: whole, three quarters or half of its own.
/// </summary>
public sealed class AtlasFile
{
    /// <summary>How many levels a picture is shown with. The file has one more, for pictures that come in half their size.</summary>
    public const int Levels = 4;

    /// <summary>The sides of a picture with its rim are multiples of this, so that every level has whole pixels.</summary>
    public const int Grid = 1 << Levels;

    /// <summary>So many are unpacked at once: they stay in the processor's cache and need no new memory.</summary>
    const int BandPixels = 1 << 17;

    const int Mark = 0x33414657; // "WFA3"

    readonly string path;

    /// <summary>Two for each sprite: the whole one, with a level more for half its size, and three quarters of it.</summary>
    readonly (long Start, int Length)[] packed;

    AtlasFile(string path, (long, int)[] packed, AtlasSprite[] sprites) => (this.path, this.packed, Sprites) = (path, packed, sprites);

    public AtlasSprite[] Sprites { get; }

    /// <summary>Reads the list of sprites. A file that is no atlas, or a damaged one, gives an <see cref="InvalidDataException"/>.</summary>
    public static AtlasFile Open(string path)
    {
        using var reader = new BinaryReader(File.OpenRead(path), Encoding.UTF8);
        try
        {
            if (reader.ReadInt32() != Mark) throw Damaged(path);

            var sprites = ReadList(reader, ReadSprite);
            var packed = new (long Start, int Length)[sprites.Length * 2];
            for (var i = 0; i < packed.Length; i++) packed[i].Length = reader.ReadInt32();
            var start = reader.BaseStream.Position;
            for (var i = 0; i < packed.Length; i++)
            {
                packed[i].Start = start;
                start += packed[i].Length;
            }

            return start == reader.BaseStream.Length ? new(path, packed, sprites) : throw Damaged(path);
        }
        catch (Exception e) when (e is EndOfStreamException or OverflowException or FormatException)
        {
            throw Damaged(path);
        }
    }

    /// <summary>How long a side of a picture is on one of its levels. Where that is no whole number, the rim has a pixel more.</summary>
    /// <param name="quarters">The size in which it comes: 4 is whole, 2 is half.</param>
    public static int SideAt(int side, int quarters, int level) => (side * quarters + (4 << level) - 1) >> (2 + level);

    /// <summary>Unpacks the levels of a picture, band by band. May run on any thread.</summary>
    /// <param name="quarters">The size in which it comes: 4 is whole, 2 is half.</param>
    public void ReadPixels(int sprite, int quarters, RowTaker take)
    {
        var (start, length) = packed[2 * sprite + quarters % 2];
        var bytes = ArrayPool<byte>.Shared.Rent(length);
        var pixels = ArrayPool<uint>.Shared.Rent(BandPixels);
        try
        {
            using (var file = File.OpenHandle(path))
                if (RandomAccess.Read(file, bytes.AsSpan(0, length), start) != length) throw Damaged(path);

            ReadOnlySpan<byte> left = bytes.AsSpan(0, length);
            var first = quarters == 2 ? 1 : 0;
            foreach (var (level, row, rows, width) in BandsOf(Sprites[sprite], quarters))
            {
                var size = left.Length < sizeof(int) ? -1 : BinaryPrimitives.ReadInt32LittleEndian(left);
                if (size < 0 || size > left.Length - sizeof(int)) throw Damaged(path);
                var band = left.Slice(sizeof(int), size);
                var unpacked = pixels.AsSpan(0, rows * width);
                left = left[(sizeof(int) + size)..];
                if (level < first || level >= first + Levels) continue;
                if (!PixelRuns.Unpack(band, unpacked, width)) throw Damaged(path);
                take(level - first, row, rows, unpacked);
            }
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(bytes);
            ArrayPool<uint>.Shared.Return(pixels);
        }
    }

    /// <summary>The parts in which a picture is packed, largest level first.</summary>
    static IEnumerable<(int Level, int Row, int Rows, int Width)> BandsOf(AtlasSprite sprite, int quarters)
    {
        var (size, levels) = quarters == 3 ? (3, Levels) : (4, Levels + 1);
        for (var level = 0; level < levels; level++)
        {
            var (width, height) = (SideAt(sprite.Width, size, level), SideAt(sprite.Height, size, level));
            var most = Math.Max(1, BandPixels / width);
            for (var row = 0; row < height; row += most) yield return (level, row, Math.Min(most, height - row), width);
        }
    }

    /// <summary>Writes an atlas.</summary>
    /// <param name="pixels">Of each sprite the levels of the whole picture, one more than it is shown with, and those of three quarters of it.</param>
    public static void Write(string path, AtlasSprite[] sprites, (uint[][] Whole, uint[][] ThreeQuarters)[] pixels)
    {
        var packed = new byte[sprites.Length * 2][];
        Parallel.For(0, sprites.Length, i =>
        {
            packed[2 * i] = Pack(sprites[i], 4, pixels[i].Whole);
            packed[2 * i + 1] = Pack(sprites[i], 3, pixels[i].ThreeQuarters);
        });

        using var writer = new BinaryWriter(File.Create(path), Encoding.UTF8);
        writer.Write(Mark);
        WriteList(writer, sprites, sprite => WriteSprite(writer, sprite));
        foreach (var picture in packed) writer.Write(picture.Length);
        foreach (var picture in packed) writer.Write(picture);
    }

    static byte[] Pack(AtlasSprite sprite, int quarters, uint[][] levels)
    {
        var packed = new MemoryStream();
        using var writer = new BinaryWriter(packed);
        foreach (var (level, row, rows, width) in BandsOf(sprite, quarters))
        {
            var band = PixelRuns.Pack(levels[level].AsSpan(row * width, rows * width), width);
            writer.Write(band.Length);
            writer.Write(band);
        }
        return packed.ToArray();
    }

    static AtlasSprite ReadSprite(BinaryReader reader) => new()
    {
        Name = reader.ReadString(),
        Width = reader.ReadInt32(),
        Height = reader.ReadInt32(),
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
        writer.Write(sprite.Width);
        writer.Write(sprite.Height);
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
