using System.Buffers;
using System.Buffers.Binary;
using System.Text;

namespace Wrenfold.Engine;

/// <summary>Takes some rows of a picture.</summary>
public delegate void RowTaker(int firstRow, int rows, ReadOnlySpan<uint> pixels);

/// <summary>
/// Pictures, each packed by itself: the list of sprites is read at once and left to the caller, pixels only when asked for. They are RGBA with
/// alpha already multiplied in, the lowest row first. Each picture is there in several sizes, so that one can be taken that
/// has hardly more pixels than the window shows of it.
/// </summary>
public sealed class AtlasFile
{
    /// <summary>Size 0 is the whole picture, size 1 has three quarters of its width and height, and each of the others half of that two before.</summary>
    public const int Sizes = 7;

    /// <summary>The size of half the width and height.</summary>
    public const int Half = 2;

    /// <summary>The sides of a whole picture with its rim are multiples of this, so that they are whole numbers in most sizes.</summary>
    public const int Grid = 8;

    /// <summary>So many are unpacked at once: they stay in the processor's cache and need no new memory.</summary>
    const int BandPixels = 1 << 15;

    const int Mark = 0x33414657; // "WFA3"

    readonly string path;

    /// <summary>Where each size of each sprite begins, and after the last one the end of the file.</summary>
    readonly int[] starts;

    /// <summary>The width and height of each.</summary>
    readonly (int Width, int Height)[] sides;

    AtlasFile(string path, int[] starts, AtlasSprite[] sprites) =>
        (this.path, this.starts, sides) = (path, starts, Array.ConvertAll(sprites, static sprite => (sprite.Width, sprite.Height)));

    /// <summary>Reads the list of sprites. A file that is no atlas, or a damaged one, gives an <see cref="InvalidDataException"/>.</summary>
    public static AtlasFile Open(string path, out AtlasSprite[] sprites)
    {
        using var reader = new BinaryReader(File.OpenRead(path), Encoding.UTF8);
        try
        {
            if (reader.ReadInt32() != Mark) throw Damaged(path);

            sprites = ReadList(reader, ReadSprite);
            var starts = new int[sprites.Length * Sizes + 1];
            for (var i = 1; i < starts.Length; i++) starts[i] = reader.ReadInt32();
            starts[0] = (int)reader.BaseStream.Position;
            for (var i = 1; i < starts.Length; i++) starts[i] = checked(starts[i] + starts[i - 1]);

            return starts[^1] == reader.BaseStream.Length ? new(path, starts, sprites) : throw Damaged(path);
        }
        catch (Exception e) when (e is EndOfStreamException or OverflowException or FormatException)
        {
            throw Damaged(path);
        }
    }

    /// <summary>Which part of its whole width and height a picture has in a size.</summary>
    public static float ShareOf(int size) => (size % 2 == 0 ? 1 : 0.75f) / (1 << size / 2);

    /// <summary>How long a side of a picture is in a size. Where that is no whole number, the rim has a pixel more.</summary>
    public static int SideIn(int size, int side) => (int)MathF.Ceiling(side * ShareOf(size));

    /// <summary>Unpacks a picture, band by band. May run on any thread.</summary>
    public void ReadPixels(int sprite, int size, RowTaker take)
    {
        var start = starts[sprite * Sizes + size];
        var length = starts[sprite * Sizes + size + 1] - start;
        var bytes = ArrayPool<byte>.Shared.Rent(length);
        var pixels = ArrayPool<uint>.Shared.Rent(BandPixels);
        try
        {
            using (var file = File.OpenHandle(path))
                if (RandomAccess.Read(file, bytes.AsSpan(0, length), start) != length) throw Damaged(path);

            ReadOnlySpan<byte> left = bytes.AsSpan(0, length);
            foreach (var (row, rows, width) in BandsOf(sides[sprite], size))
            {
                var band = left.Length < sizeof(int) ? -1 : BinaryPrimitives.ReadInt32LittleEndian(left);
                if (band < 0 || band > left.Length - sizeof(int)) throw Damaged(path);
                var unpacked = pixels.AsSpan(0, rows * width);
                if (!PixelRuns.Unpack(left.Slice(sizeof(int), band), unpacked, width)) throw Damaged(path);
                left = left[(sizeof(int) + band)..];
                take(row, rows, unpacked);
            }
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(bytes);
            ArrayPool<uint>.Shared.Return(pixels);
        }
    }

    /// <summary>The parts in which a picture is packed.</summary>
    static IEnumerable<(int Row, int Rows, int Width)> BandsOf((int Width, int Height) sides, int size)
    {
        var (width, height) = (SideIn(size, sides.Width), SideIn(size, sides.Height));
        var most = Math.Max(1, BandPixels / width);
        for (var row = 0; row < height; row += most) yield return (row, Math.Min(most, height - row), width);
    }

    /// <summary>Writes an atlas: of each sprite the pixels in every size.</summary>
    public static void Write(string path, AtlasSprite[] sprites, uint[][][] pixels)
    {
        var packed = new byte[sprites.Length * Sizes][];
        Parallel.For(0, packed.Length, i => packed[i] = Pack(sprites[i / Sizes], i % Sizes, pixels[i / Sizes][i % Sizes]));

        using var writer = new BinaryWriter(File.Create(path), Encoding.UTF8);
        writer.Write(Mark);
        WriteList(writer, sprites, sprite => WriteSprite(writer, sprite));
        foreach (var picture in packed) writer.Write(picture.Length);
        foreach (var picture in packed) writer.Write(picture);
    }

    static byte[] Pack(AtlasSprite sprite, int size, uint[] pixels)
    {
        var packed = new MemoryStream();
        using var writer = new BinaryWriter(packed);
        foreach (var (row, rows, width) in BandsOf((sprite.Width, sprite.Height), size))
        {
            var band = PixelRuns.Pack(pixels.AsSpan(row * width, rows * width), width);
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
        Outline = ReadList(reader, ReadPlace)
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
