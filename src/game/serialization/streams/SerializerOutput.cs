using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Wrenfold.Core;

/// <summary>The place right behind a size that is filled in when its record is finished.</summary>
public readonly record struct SizeTracker(long Position);

/// <summary>
/// Writes numbers, texts and sized records to a stream, little-endian and without gaps. What is written waits in a
/// buffer, so that most sizes are filled in there.
/// </summary>
public sealed class SerializerOutput(int capacity, Stream? stream = null)
{
    const int NullMarker = -1;

    byte[] buffer = new byte[capacity];
    int position;
    Stream? stream = stream;

    /// <summary>Where the next byte goes, counted from the beginning of the stream.</summary>
    public long StreamPosition => Stream.Position + position;

    public ReadOnlySpan<byte> Buffer => buffer;

    Stream Stream => stream ?? throw new InvalidOperationException("There is no stream to write to.");

    public void SetStream(Stream? to) => stream = to;

    /// <summary>Hands over what waits. The stream itself is neither flushed nor closed.</summary>
    public void Flush()
    {
        Stream.Write(buffer, 0, position);
        position = 0;
    }

    /// <summary>Forgets what waits.</summary>
    public void Clear() => position = 0;

    /// <summary>Makes room for some more bytes.</summary>
    public void EnsureNext(int count)
    {
        if (count <= buffer.Length - position) return;
        Flush();
        if (buffer.Length < count) buffer = new byte[checked(2 * count)];
    }

    /// <summary>The next bytes, to be filled by the caller.</summary>
    public Span<byte> Next(int count)
    {
        EnsureNext(count);
        position += count;
        return buffer.AsSpan(position - count, count);
    }

    public void WriteByte(byte value)
    {
        EnsureNext(1);
        buffer[position++] = value;
    }

    public void WriteBool(bool value) => WriteByte(value ? (byte)1 : (byte)0);
    public void WriteInt16(short value) => BinaryPrimitives.WriteInt16LittleEndian(Next(sizeof(short)), value);
    public void WriteUInt16(ushort value) => BinaryPrimitives.WriteUInt16LittleEndian(Next(sizeof(ushort)), value);
    public void WriteInt(int value) => BinaryPrimitives.WriteInt32LittleEndian(Next(sizeof(int)), value);
    public void WriteUInt(uint value) => BinaryPrimitives.WriteUInt32LittleEndian(Next(sizeof(uint)), value);
    public void WriteInt64(long value) => BinaryPrimitives.WriteInt64LittleEndian(Next(sizeof(long)), value);
    public void WriteUInt64(ulong value) => BinaryPrimitives.WriteUInt64LittleEndian(Next(sizeof(ulong)), value);
    public void WriteFloat(float value) => BinaryPrimitives.WriteSingleLittleEndian(Next(sizeof(float)), value);
    public void WriteDouble(double value) => BinaryPrimitives.WriteDoubleLittleEndian(Next(sizeof(double)), value);

    public void WriteVector2(Vector2 value)
    {
        WriteFloat(value.X);
        WriteFloat(value.Y);
    }

    public void WriteVector3(Vector3 value)
    {
        WriteVector2(new(value.X, value.Y));
        WriteFloat(value.Z);
    }

    public void WriteVector4(Vector4 value)
    {
        WriteVector2(new(value.X, value.Y));
        WriteVector2(new(value.Z, value.W));
    }

    public void WriteRect(Rect value) => WriteVector4(new(value.X, value.Y, value.Width, value.Height));

    /// <summary>Small numbers take one byte, negative ones five.</summary>
    public void Write7BitEncodedInt(int value)
    {
        var rest = (uint)value;
        for (; rest > 127; rest >>= 7) WriteByte((byte)(rest | 128));
        WriteByte((byte)rest);
    }

    public void WriteString(string? value)
    {
        if (value == null)
        {
            WriteByte(0);
            return;
        }
        // At once, so that a long text does not come to lie in two buffers.
        EnsureNext(checked(value.Length * sizeof(char) + 5));
        Write7BitEncodedInt(value.Length + 1);
        WriteBytes(MemoryMarshal.AsBytes(value.AsSpan()));
    }

    public void WriteBytes(ReadOnlySpan<byte> bytes) => bytes.CopyTo(Next(bytes.Length));

    /// <summary>Stands where the size of a record would: there is none.</summary>
    public void WriteNull() => WriteInt(NullMarker);

    /// <summary>Leaves room for the size of the record that follows.</summary>
    public SizeTracker BeginSizeTrack()
    {
        Next(sizeof(int)).Clear();
        return new(StreamPosition);
    }

    /// <summary>Fills in the size of a record that ends here.</summary>
    public void WriteSizeTrack(SizeTracker begin)
    {
        var written = Stream.Position;
        var size = checked((int)(written + position - begin.Position));
        if (begin.Position > written)
        {
            BinaryPrimitives.WriteInt32LittleEndian(buffer.AsSpan((int)(begin.Position - written) - sizeof(int)), size);
            return;
        }
        Span<byte> bytes = stackalloc byte[sizeof(int)];
        BinaryPrimitives.WriteInt32LittleEndian(bytes, size);
        Stream.Position = begin.Position - sizeof(int);
        Stream.Write(bytes);
        Stream.Position = written;
    }
}
