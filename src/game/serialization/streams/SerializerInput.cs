using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Wrenfold.Core;

/// <summary>Where a record ends, and where the one around it does.</summary>
public readonly record struct EndObject(long Position, long Limit);

/// <summary>
/// Reads what <see cref="SerializerOutput"/> wrote. Files may be damaged or come from other apps, so no size is trusted:
/// nothing is read, and nothing made, beyond the end of the record that is open.
/// </summary>
public sealed class SerializerInput
{
    const string PastEnd = "Trying to read pass the stream!";

    byte[] buffer;
    Stream? stream;

    /// <summary>Where in the stream the buffer begins, and where the open record ends.</summary>
    long origin, limit;

    /// <summary>In the buffer: the next byte, the end of what is there, and the end of what may be read of it.</summary>
    int position, available, readable;

    public SerializerInput(int capacity, Stream? stream = null)
    {
        buffer = new byte[capacity];
        SetStream(stream);
    }

    /// <summary>Notes what the objects lack, when somebody can make it good.</summary>
    public SaveGaps? Gaps { get; set; }

    /// <summary>How many pictures and other things were named that there are no more.</summary>
    internal int LostReferences;

    /// <summary>Where the next byte comes from, counted from the beginning of the stream.</summary>
    public long StreamPosition => origin + position;

    /// <summary>How many bytes the open record has left.</summary>
    public long Remaining => limit - StreamPosition;

    /// <summary>Begins to read where the stream stands.</summary>
    public void SetStream(Stream? from)
    {
        stream = from;
        (origin, limit) = from == null ? (0, 0) : (from.Position, from.Length);
        position = available = readable = 0;
    }

    /// <summary>Leaves the stream where reading ended, for others to go on.</summary>
    public void FinishRead()
    {
        if (stream == null) return;
        stream.Position = StreamPosition;
        SetStream(stream);
    }

    /// <summary>Has some more bytes in the buffer, or fails.</summary>
    public void EnsureNext(int count)
    {
        if ((uint)count > (uint)(readable - position)) Fill(count);
    }

    /// <summary>The next bytes, good until something else is read.</summary>
    public ReadOnlySpan<byte> Next(int count)
    {
        EnsureNext(count);
        position += count;
        return buffer.AsSpan(position - count, count);
    }

    void Fill(int count)
    {
        if (count < 0 || count > Remaining) throw new EndOfStreamException(PastEnd);
        var unread = buffer.AsSpan(position, available - position);
        if (count > buffer.Length) buffer = GC.AllocateUninitializedArray<byte>(Math.Max(count, 2 * buffer.Length));
        unread.CopyTo(buffer);
        origin += position;
        (position, available) = (0, unread.Length);

        stream!.Position = origin + available;
        while (available < count)
        {
            var read = stream.Read(buffer, available, buffer.Length - available);
            if (read == 0) throw new EndOfStreamException(PastEnd);
            available += read;
        }
        Limit(limit);
    }

    void Limit(long to)
    {
        limit = to;
        readable = (int)Math.Min(available, limit - origin);
    }

    /// <summary>Goes to another place of the open record.</summary>
    public void SetPosition(long to)
    {
        if (to < 0 || to > limit) throw new EndOfStreamException(PastEnd);
        if (to < origin || to > origin + available)
        {
            origin = to;
            position = available = 0;
        }
        else position = (int)(to - origin);
        Limit(limit);
    }

    public void Skip(int count)
    {
        if (count < 0) throw new ArgumentException("Skip needs to be positive!");
        SetPosition(StreamPosition + count);
    }

    /// <summary>Opens the record that begins with its size here; false when there is none. It is closed by <see cref="EndObject"/>.</summary>
    public bool BeginReadSize(out EndObject end)
    {
        var size = ReadInt();
        end = default;
        if (size == -1) return false;
        if (size < 0 || size > Remaining) throw new EndOfStreamException(PastEnd);
        end = new(StreamPosition + size, limit);
        Limit(end.Position);
        return true;
    }

    /// <summary>Goes behind the end of a record, however much of it was read.</summary>
    public void EndObject(EndObject end)
    {
        Limit(end.Limit);
        SetPosition(end.Position);
    }

    /// <summary>Turns to a record elsewhere in the stream. <see cref="EndObject"/> comes back from there.</summary>
    public EndObject GoTo(long place, int size)
    {
        var back = new EndObject(StreamPosition, limit);
        Limit(place + size);
        SetPosition(place);
        return back;
    }

    public byte ReadByte()
    {
        EnsureNext(1);
        return buffer[position++];
    }

    public bool ReadBool() => ReadByte() != 0;
    public short ReadInt16() => BinaryPrimitives.ReadInt16LittleEndian(Next(sizeof(short)));
    public ushort ReadUInt16() => BinaryPrimitives.ReadUInt16LittleEndian(Next(sizeof(ushort)));
    public int ReadInt() => BinaryPrimitives.ReadInt32LittleEndian(Next(sizeof(int)));
    public uint ReadUInt() => BinaryPrimitives.ReadUInt32LittleEndian(Next(sizeof(uint)));
    public long ReadInt64() => BinaryPrimitives.ReadInt64LittleEndian(Next(sizeof(long)));
    public ulong ReadUInt64() => BinaryPrimitives.ReadUInt64LittleEndian(Next(sizeof(ulong)));
    public float ReadFloat() => BinaryPrimitives.ReadSingleLittleEndian(Next(sizeof(float)));
    public double ReadDouble() => BinaryPrimitives.ReadDoubleLittleEndian(Next(sizeof(double)));
    public Vector2 ReadVector2() => new(ReadFloat(), ReadFloat());
    public Vector3 ReadVector3() => new(ReadFloat(), ReadFloat(), ReadFloat());
    public Vector4 ReadVector4() => new(ReadFloat(), ReadFloat(), ReadFloat(), ReadFloat());
    public Rect ReadRect() => new(ReadFloat(), ReadFloat(), ReadFloat(), ReadFloat());

    public int Read7BitEncodedInt()
    {
        uint value = 0;
        for (var shift = 0; shift < 35; shift += 7)
        {
            var part = ReadByte();
            value |= (uint)(part & 127) << shift;
            if (part < 128) return (int)value;
        }
        throw new FormatException("WTF");
    }

    /// <summary>A number of things that follow, each of which takes a byte at least.</summary>
    public int ReadCount()
    {
        var count = Read7BitEncodedInt();
        return count >= 0 && count <= Remaining ? count : throw new EndOfStreamException(PastEnd);
    }

    public string? ReadString()
    {
        var length = Read7BitEncodedInt() - 1;
        if (length == -1) return null;
        if (length < 0 || length > Remaining / sizeof(char)) throw new EndOfStreamException(PastEnd);
        return new(MemoryMarshal.Cast<byte, char>(Next(length * sizeof(char))));
    }

    public byte[] ReadBytes(int count) => Next(count).ToArray();

    public void ReadBytes(Span<byte> into) => Next(into.Length).CopyTo(into);
}
